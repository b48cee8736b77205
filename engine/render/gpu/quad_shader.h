#pragma once
#include <cstddef>
#include <cstdint>
#include <vector>

#include "engine/base/area.h"
#include "engine/base/transform.h"
#include "engine/render/packed_quad.h"

// The shader that draws quads, with the buffers that it reads: quads, masks and cameras. It is compiled in a
// few variants, because a pixel pays for every feature of its shader, used or not. A quad looks the same in
// every variant that can draw it.
class quad_shader {
  public:
    static constexpr int MOST_CAMERAS = 8;

    enum class variant : uint8_t {
        OPAQUE_FILL,  // the interior of a shape; opaque variants draw without blending
        FILL,
        GRADIENT,
        SHAPE,
        OPAQUE_PICTURE,
        PICTURE,  // in one tint
        GLYPH,
        MIXED,  // any of the above
        FULL,   // also masks, materials and partial turns
    };
    static constexpr size_t VARIANTS = 9;
    static variant covering(variant a, variant b);  // the cheapest that draws both
    static int cost(variant in_variant);            // of a pixel, relative to the cheapest

    // A mask as the shader takes it.
    struct packed_mask {
        transform into;  // from world space to the mask's centre
        vec2 half;
        float radius;
        float around;  // number of the mask around it; -1 for none
        float scale;   // mask units per world unit
        float unused = 0;

        bool operator==(const packed_mask&) const = default;
    };

    struct view {
        area seen;         // of the world
        float pixels = 0;  // for one unit of it
        bool is_new = true;
    };

    struct textures {  // what a draw call samples
        uint32_t pictures = 0, glyphs = 0;
    };

    bool start();  // the reason is logged
    void stop();

    void set_quads(const std::vector<packed_quad>& in_quads);
    void set_masks(const std::vector<packed_mask>& in_masks);
    void set_views(const std::vector<view>& in_views, vec2 in_screen);
    void draw(variant in_variant, const textures& in_textures, size_t in_first_quad, size_t in_count);

  private:
    struct program {
        uint32_t id = 0;
        int cameras_place = -1, half_screen_place = -1;
        bool has_views = false;
    };

    program& program_for(variant in_variant);  // compiled on first use
    void compile_all();

    program programs_[VARIANTS];
    uint32_t attributes_ = 0, quads_ = 0, masks_ = 0;
    size_t quads_capacity_ = 0;
    float cameras_[MOST_CAMERAS][4] = {};
    vec2 screen_;
};
