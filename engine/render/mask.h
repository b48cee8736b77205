#pragma once
#include "engine/scene/component.h"

// Clips its subtree to its rectangle. Masks may be nested and rotated. For a window in a panel with an
// outline of 4, write radius="18" inset="4".
class mask : public component {
  public:
    mask() : component(role::MASK) {}

    void bind(binder& b) override;

    float radius() const { return radius_; }  // of the rectangle, before the inset
    float inset() const { return inset_; }
    area opening() const;  // in the node's space
    bool contains(vec2 in_world) const;

  private:
    float radius_ = 0;
    float inset_ = 0;
};
