#pragma once
#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/area.h"
#include "engine/base/transform.h"
#include "engine/render/image.h"

class frame_plan;

// Fills the pixels that a frame plan asks for, and keeps them between frames. There are two, which draw the
// same picture: gpu_rasterizer with OpenGL, and cpu_rasterizer on computers without a GPU.
class rasterizer {
  public:
    static constexpr int MOST_CAMERAS = 8;

    // What the pixels of a quad need, from the cheapest to the costliest. A quad looks the same in every
    // variant that can draw it.
    enum class variant : uint16_t {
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

    struct patch {  // of a texture
        image::format kind;
        int x, y, width, height;  // from the upper left
        const uint8_t* texels;
    };

    virtual ~rasterizer() = default;

    // Returns its number. Textures live as long as the rasterizer.
    virtual uint32_t add_texture(image::format in_kind, int in_width, int in_height) = 0;
    virtual void upload(uint32_t in_texture, const patch& in_patch) = 0;

    virtual void set_masks(const std::vector<packed_mask>& in_masks) = 0;
    // False if the screen's pixels are new, so that the plan can't build on the last frame.
    virtual bool begin_frame(const std::vector<view>& in_views, vec2 in_screen) = 0;
    virtual void draw(const frame_plan& in_plan, bool in_clears) = 0;
    virtual void copy_screen() = 0;            // from now on, a picture without an image shows the copy
    virtual void present(vec2 in_window) = 0;  // centred in the window, with dark bars around it
    // RGBA, with y and the rows from below.
    virtual void read(int in_x, int in_y, int in_width, int in_height, std::span<uint8_t> out) = 0;
    virtual void finish() {}  // waits until all is drawn
};
