#pragma once
#include <cstdint>

#include "engine/base/vec.h"

// A copy of the frame so far. A group fades as one picture by being drawn opaque, after which this copy is
// blended back over it.
class backdrop {
  public:
    void take(vec2 in_screen);
    uint32_t texture() const { return texture_; }  // its rows are from below
    void release();

  private:
    uint32_t texture_ = 0;
    vec2 size_;
};
