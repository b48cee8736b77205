#pragma once
#include "engine/base/ref.h"

class node;

// The fill of a bar, which the template shows full. A picture fills according to its `fill_kind`; anything
// else grows from its left edge.
class bar_fill {
  public:
    ref<node> part;  // bound by its owner

    void init();
    void show(float in_ratio);  // 0 to 1

  private:
    float left_ = 0, right_ = 0;  // its insets from the parent's edges when full
};
