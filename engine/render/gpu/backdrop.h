#pragma once
#include <cstdint>

#include "engine/base/vec.h"

// What is drawn so far. Something fades as one picture when it is drawn over that as if it didn't, and then
// that comes back over it.
class backdrop {
  public:
    void take(vec2 in_screen);
    void bind() const;  // as the only page of pictures, its rows from below
    void forget();

  private:
    uint32_t texture_ = 0;
    vec2 size_;
};
