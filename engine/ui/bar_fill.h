#pragma once
#include "engine/base/ref.h"

class node;

// What shows how far a bar is filled. It stands in the template as it looks when full. A picture fills the
// way its `fill_kind` says, anything else grows from its left edge.
class bar_fill {
  public:
    ref<node> part;  // bound by its owner

    void init();
    void show(float in_ratio);  // 0 to 1

  private:
    float left_ = 0, right_ = 0;  // how far it stands off its parent's edges when full
};
