#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/render/frame/batch_list.h"
#include "engine/render/frame/mask_list.h"
#include "engine/render/frame/texture_cache.h"
#include "engine/render/packed_quad.h"

// Decides which pixels a frame has to shade, and with which shader variants. Pixels are what costs time and
// battery, so it redraws only the screen cells whose quads changed, skips quads that opaque ones hide, and
// gives each quad the cheapest variant that draws it exactly. Only the images that can be seen are loaded.
class frame_plan {
  public:
    struct region {  // cleared and redrawn under one scissor rectangle
        pixel_box box;
        size_t first_batch, end_batch;
    };
    struct scene {
        std::span<const packed_quad> quads;
        const std::vector<rasterizer::view>& views;
        const mask_list& masks;
        vec2 screen;
        texture_cache& textures;
    };

    // For a target that still shows the last planned frame, unless invalidate() was called since.
    void plan_changes(const scene& in_scene);
    // All of the quads over what the target shows, for a frame that is drawn in several passes.
    void plan_all(const scene& in_scene);
    void invalidate() { previous_hashes_.clear(); }

    const std::vector<packed_quad>& quads() const { return batches_.quads(); }
    const std::vector<batch_list::batch>& batches() const { return batches_.batches(); }
    const std::vector<region>& regions() const { return regions_; }

  private:
    static constexpr int CELL = 32;  // pixels

    struct item {
        packed_quad quad;
        rasterizer::variant variant;
        pixel_box bounds;  // every pixel that it may touch
        pixel_box solid;   // pixels that it hides completely
        uint64_t hash;
        int level = 0;  // of its image
    };

    struct tiled_area {  // opaque pictures that make one rectangle
        area on_screen;
        size_t first_item;
    };

    void collect_items(const scene& in_scene);
    void add_item(packed_quad in_quad, const scene& in_scene);
    bool add_split_at_mask(const packed_quad& in_quad, const pixel_box& in_bounds, const scene& in_scene);
    void add_split_shape(const item& in_whole, const scene& in_scene, vec2 in_pixels_per_unit);
    void add_opaque_picture(item in_item, const area& in_screen);
    void hash_cells();
    void find_regions(size_t in_most);
    bool is_visible_in(size_t in_item, const pixel_box& in_box) const;
    void load_visible_images(texture_cache& inout_textures);
    void add_batches(const texture_cache& in_textures);

    pixel_box screen_;
    int columns_ = 0;
    std::vector<item> items_;
    std::vector<tiled_area> tiled_;
    std::vector<uint64_t> hashes_, previous_hashes_;  // of the visible quads of each cell
    std::vector<uint32_t> first_visible_;             // for each cell: the topmost item that hides all below
    std::vector<image_level> visible_images_;
    batch_list batches_;
    std::vector<region> regions_;
};
