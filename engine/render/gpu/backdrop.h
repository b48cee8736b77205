#pragma once
#include <cstdint>

#include "engine/base/vec.h"

// A copy of the frame so far. A group fades as one picture by being drawn opaque, after which this copy is
// blended back over it.
class backdrop {
  public:
    void take(vec2 in_screen);
    void bind() const;  // as the only page of pictures, its rows from below
    void forget();

  private:
    uint32_t texture_ = 0;
    vec2 size_;
};
