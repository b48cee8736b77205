#pragma once
#include <array>

#include "engine/base/area.h"
#include "engine/scene/component.h"

// A node's rectangle, defined by anchors on its parent's rectangle and offsets from them. Changes apply
// immediately to the node and its descendants.
//
// Lengths are in canvas units, y up. In templates:
//
//     size="620 840"  at="0 -40"  anchor="top"  pivot="0.5 1"       anchored to a point: a size of its own
//     anchor="fill"  margin="16 28"                                 stretched: margins to the parent's edges
//     share="1"  ignore_layout="true"                               in a row or column: see line_layout
class rectangle : public component {
  public:
    void bind(binder& b) override;

    vec2 size() const { return size_; }
    area local_area() const;                    // about the pivot, without its own scale
    std::array<vec2, 4> world_corners() const;  // lower left, upper left, upper right, lower right
    vec2 world_center() const;
    bool contains(vec2 in_world) const;

    vec2 anchor_min() const { return anchor_min_; }
    vec2 anchor_max() const { return anchor_max_; }
    void set_anchors(vec2 in_min, vec2 in_max);
    vec2 pivot() const { return pivot_; }
    void set_pivot(vec2 in_pivot);

    // The pivot's offset from its anchor point.
    vec2 anchored_position() const { return anchored_position_; }
    void set_anchored_position(vec2 in_position);
    void set_size(vec2 in_size);  // regardless of the anchors
    void set_width(float in_width);
    void set_height(float in_height);
    // From the lower left anchor to the lower left corner, and from the upper right one to the upper right.
    vec2 offset_min() const { return anchored_position_ - size_delta_ * pivot_; }
    vec2 offset_max() const { return anchored_position_ + size_delta_ * (vec2{1, 1} - pivot_); }
    void set_offsets(vec2 in_min, vec2 in_max);

    // ---- in layouts
    // An explicit width or height is its preferred size. Otherwise that is the size of its content, or 0.
    bool has_own_width() const { return own_size_.x >= 0; }
    bool has_own_height() const { return own_size_.y >= 0; }
    float preferred_width() const;
    float preferred_height(float in_width) const;
    float share() const { return share_; }  // its weight in the remaining space; 0 for none
    bool ignores_layout() const { return ignores_layout_; }
    void set_ignore_layout(bool in_does);
    // For layouts: sets the size without making it explicit. The corner is the upper left one, relative to
    // the parent's.
    void lay(vec2 in_corner, vec2 in_size);
    void fit(vec2 in_size);

  private:
    friend class node;

    vec2 anchor_point() const;  // in the parent's space
    vec2 stretch() const;       // between its anchors
    void change_size(vec2 in_delta, vec2 in_own_size);
    void notify_parent() const;
    void follow_parent();
    void follow_node();  // the node's position was set directly

    vec2 anchor_min_{0.5f, 0.5f}, anchor_max_{0.5f, 0.5f}, pivot_{0.5f, 0.5f};
    vec2 anchored_position_, size_delta_{100, 100};
    vec2 size_{100, 100};
    vec2 own_size_{-1, -1};  // the explicit size, whatever a layout does; -1 for none
    float share_ = 0;
    bool ignores_layout_ = false;
};
