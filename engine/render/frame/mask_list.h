#pragma once
#include <vector>

#include "engine/base/area.h"
#include "engine/render/rasterizer.h"

class mask;

// The masks of a frame, indexed, in the shader's format.
class mask_list {
  public:
    void begin_frame();
    int add(const mask& in_mask, int in_around);  // in_around is the enclosing mask, or -1

    // World bounds of what it and all masks around it leave visible.
    const area& opening(int in_index) const { return at(in_index).opening; }
    bool is_new(int in_index) const { return at(in_index).is_new; }  // changed since the last frame
    bool leaves_whole(int in_index, const area& in_world) const;  // neither it nor those around it cut that
    // A world rectangle that neither it nor those around it cut; empty if one of them is rotated.
    area interior(int in_index) const;
    bool has_changed() const { return has_changed_; }
    const std::vector<rasterizer::packed_mask>& all() const { return masks_; }

  private:
    struct known {
        area opening;
        bool is_new = true;
    };

    const known& at(int in_index) const { return known_[static_cast<size_t>(in_index)]; }
    int add(const rasterizer::packed_mask& in_packed, const area& in_opening);

    std::vector<rasterizer::packed_mask> masks_;
    std::vector<known> known_;
    int count_ = 0;  // in this frame
    bool has_changed_ = false;
};
