#pragma once
#include <span>
#include <vector>

#include "engine/render/frame/page_packer.h"
#include "engine/render/frame/texture.h"

// Keeps the images that are on screen, and some that recently were, on atlas pages. Glyphs, small
// sprites and large sprites have separate pages, so that the small ones batch.
//
// When an image finds no room, the page that the frame needs least is emptied. A page is added only if all
// are in good use, and is never freed: textures that come and go would fragment the heap under a software
// renderer.
class texture_cache {
  public:
    struct placement {
        uint32_t texture;  // its number
        area uv;           // the texture's top left is (0, 0)
    };

    // Forgets all images, and keeps new ones in that rasterizer's textures.
    void use(rasterizer& in_owner);

    // In a frame of several passes, a pass doesn't know what the later ones show.
    void begin_frame(bool in_has_passes);
    void load(std::span<image_level> inout_visible);  // once a pass; it reorders them
    placement place(image_level in_image) const;      // of one that the last load() was given
    // Loads images that will soon be visible, one at the end of each frame. They replace those before.
    void load_ahead(std::vector<image_level> in_images);
    void end_frame();

    // When the next frame ends, empties the pages that it doesn't show.
    void unload_unused() { is_unload_due_ = true; }

    size_t large_sprite_bytes() const;

  private:
    enum class pool : uint8_t { GLYPHS, SMALL_SPRITES, LARGE_SPRITES };
    struct page {
        pool kind;
        texture texels;
        page_packer packer;
        uint32_t generation = 0;               // changes when it is emptied
        uint32_t seen_in = 0, emptied_in = 0;  // frames
        int used_texels = 0;
        int visible_texels = 0, visible_texels_before = 0;  // in this frame, and in the last one
    };

    static pool pool_for(image_level in_image);
    bool holds(image_level in_image) const;
    void mark_visible(image_level in_image);
    bool add_to(page& inout_page, image_level in_image);
    page& make_room(pool in_pool);
    page& add_page(pool in_pool);
    void empty(page& inout_page);

    rasterizer* owner_ = nullptr;
    std::vector<page> pages_;
    uint32_t frame_ = 0, last_generation_ = 0;
    bool has_passes_ = false;
    bool is_unload_due_ = false;
    std::vector<image_level> ahead_;
    size_t ahead_loaded_ = 0;
};
