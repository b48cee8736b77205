#pragma once
#include <cstddef>
#include <cstdint>
#include <vector>

#include "engine/render/frame/batch_list.h"

// The shader that draws quads, with the buffers that it reads: quads, masks and cameras. It is compiled in a
// few variants, because a pixel pays for every feature of its shader, used or not.
class quad_shader {
  public:
    bool start();  // the reason is logged
    void stop();

    void set_quads(const std::vector<packed_quad>& in_quads);
    void set_masks(const std::vector<rasterizer::packed_mask>& in_masks);
    void set_views(const std::vector<rasterizer::view>& in_views, vec2 in_screen);
    void draw(rasterizer::variant in_variant, const batch_list::textures& in_textures, size_t in_first_quad,
              size_t in_count);

  private:
    using variant = rasterizer::variant;
    struct program {
        uint32_t id = 0;
        int cameras_place = -1, half_screen_place = -1;
        bool has_views = false;
    };

    program& program_for(variant in_variant);  // compiled on first use
    void compile_all();

    program programs_[rasterizer::VARIANTS];
    uint32_t attributes_ = 0, quads_ = 0, masks_ = 0;
    size_t quads_capacity_ = 0;
    float cameras_[rasterizer::MOST_CAMERAS][4] = {};
    vec2 screen_;
};
