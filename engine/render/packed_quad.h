#pragma once
#include <algorithm>
#include <array>
#include <cstdint>
#include <vector>

#include "engine/base/color.h"
#include "engine/base/transform.h"
#include "engine/render/material.h"
#include "engine/render/painter.h"
#include "engine/render/rasterizer.h"

// A quad in the shader's instance format: in world space, with its drawable's tint, material and mask
// applied.
struct packed_quad {
    // What all quads of a drawable have in common.
    struct owner {
        transform place;  // local to world
        color tint;
        const material* look;
        int camera;
        int mask_index;  // index of its mask; -1 for none
        area whole;      // the local bounds that a shine sweeps
    };
    using bytes = uint8_t[4];
    static constexpr float CORNER_BULGE = 0.3f;  // how far a round corner reaches into its box, in radii

    packed_quad() = default;
    packed_quad(const quad& in_quad, const owner& in_owner);
    // Appends the packed quad; for a large outline, only its four sides, because the empty middle would cost
    // fill rate.
    static void add(const quad& in_quad, const owner& in_owner, std::vector<packed_quad>& out);

    vec2 x_axis, y_axis;  // its local axes in the world
    vec2 center, size;
    uint16_t uv[4];  // left, top, right, bottom: the part of its image, or of a shape's box, that is drawn
    bytes fill, fill_below, line_color, tint;
    float radius, radius_below, line, softness;
    float light, amount;
    bytes looks;     // gray, whiten, fade, a quarter of glow
    float shine[3];  // the sweep's offset at the centre, and its gradient in x and y
    // Left, bottom, right and top in pixels. It cuts only an upright quad.
    int16_t clip[4] = {0, 0, INT16_MAX, INT16_MAX};
    uint16_t kind, mask_number, camera;  // masks count from 1; 0 for none
    // Not for the shader. The record is hashed, so it has no padding.
    rasterizer::variant variant{};  // set in the frame plan: the cheapest that draws it
    const image* shown;

    bool is_shape() const { return kind == static_cast<uint16_t>(quad::kind::SHAPE); }
    bool has_gradient() const { return !std::equal(fill, fill + 4, fill_below); }
    bool has_looks() const;  // its material changes it
    bool has_shine() const;
    area uv_area() const;     // of its image, 0 to 1 from the upper left
    area shape_part() const;  // of its box, 0 to 1 from the lower left
    // What is drawn of it, in its units from its middle. The fringe pads a shape's outer edges, as it does in
    // the vertex shader.
    area drawn_area(vec2 in_fringe) const;
    // The four parts of a shape, as arguments of set_uv, that leave its middle out.
    static std::array<std::array<float, 4>, 4> sides(float in_width, float in_height);
    void set_uv(float in_left, float in_top, float in_right, float in_bottom);
};
