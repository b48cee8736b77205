#pragma once
#include <utility>

#include "engine/render/cpu/bitmap.h"
#include "engine/render/frame/pixel_box.h"
#include "engine/render/packed_quad.h"

// A quad on the screen: what quad_shader's vertex shader works out. Pixels count from the lower left, and
// colours are premultiplied.
struct placed_quad {
    struct opening {  // of a mask
        transform from_pixels;
        vec2 half;
        float radius, sharpness;
    };

    placed_quad(const packed_quad& in_quad, const rasterizer::view& in_view,
                const std::vector<rasterizer::packed_mask>& in_masks);

    // Draw that part of it. The first is for a fill or an image in one tint. They make up nearly all pixels
    // of a frame, so it blends integers, two pixels at a time. The other does all that the fragment shader
    // does, for four pixels at a time.
    bool is_tinted() const;
    void draw_tinted(const bitmap& in_texture, const pixel_box& in_part, bitmap& inout_screen) const;
    void draw_shaded(const bitmap& in_texture, const pixel_box& in_part, bitmap& inout_screen) const;

    // Calls in_draw(x, y, count, pixels) for each of its rows there.
    void for_rows(const pixel_box& in_part, const bitmap& in_screen, auto in_draw) const {
        const pixel_box drawn = covered.common(in_part);
        for (int y = drawn.bottom; y < drawn.top; ++y) {
            auto [x, end] = is_upright ? std::pair{drawn.left, drawn.right} : columns_in(y);
            x = std::max(x, drawn.left), end = std::min(end, drawn.right);
            uint32_t* row = in_screen.pixels.get() + (in_screen.height - 1 - y) * in_screen.width;
            if (x < end) in_draw(x, y, end - x, row + x);
        }
    }
    std::pair<int, int> columns_in(int in_row) const;
    transform texels_from_pixels(const bitmap& in_texture) const;

    packed_quad quad;
    vec2 sharpness;  // pixels for one of its units
    vec2 slope;      // how much of its edge lies in a unit across it
    bool is_upright;
    transform from_pixels;  // from the centre of a pixel to its units, from its middle
    area drawn;             // the part of its box that is drawn, in its units
    pixel_box covered;      // all of its pixels
    color fill, fill_below, line_color;
    color change;         // the material's offset and multiplier
    opening openings[2];  // of the nearest mask, and of the one around it
    int opening_count = 0;
};
