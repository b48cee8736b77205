#pragma once
#include <vector>

#include "engine/render/gpu/page_packer.h"
#include "engine/render/gpu/texture.h"

// Keeps the images that are on screen, and some that recently were, on the GPU. Glyphs and small sprites
// share an atlas page for each format, so that they batch. A large sprite has a texture of its own, and the
// least recently seen of those make room for new ones.
//
// In a frame, keep() every visible image first, and then place() those that are drawn.
class texture_cache {
  public:
    // Of the textures that hold one image each. Only a frame that shows more at once exceeds it.
    static constexpr size_t BUDGET_BYTES = 18 << 20;

    struct placement {
        uint32_t texture;
        area uv;  // the texture's top left is (0, 0)
    };

    void begin_frame();
    void keep(image_level in_image);
    placement place(image_level in_image);  // uploads it if needed; valid for this frame
    void end_frame();

    void unload_unused() { is_unload_due_ = true; }  // when the next frame ends, what it doesn't show
    void release();                                  // everything, before the GL context goes

    uint32_t shared_texture(image::format in_kind);
    size_t own_bytes() const { return own_bytes_; }

  private:
    struct shared_page {
        texture texels;
        page_packer packer;
        uint32_t generation = 0;  // changes when it is emptied
        int visible_texels = 0;   // of this frame's images that belong on it
        bool is_full = false;     // an image found no room, and got a texture of its own
    };
    struct own_texture {
        uint64_t image_id;
        int level;
        texture texels;
        uint32_t seen_in;
    };

    shared_page& page_for(image::format in_kind);
    void empty_page(image::format in_kind);
    bool add_to_page(image_level in_image);
    own_texture* find_own(image_level in_image);
    own_texture& add_own(image_level in_image);
    void shrink_to(size_t in_bytes);

    shared_page pages_[2];
    std::vector<own_texture> own_;
    size_t own_bytes_ = 0;
    uint32_t frame_ = 0, last_generation_ = 0;
    bool is_unload_due_ = false;
};
