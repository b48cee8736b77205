#pragma once

#include <cstdint>

#include "engine/base/vec.h"

// The off-screen copy of the game's screen. A window's buffer is undefined after it was presented; this one
// keeps its pixels, so that a frame redraws only what changed.
class screen_buffer {
  public:
    bool bind(vec2 in_pixels);           // for drawing and reading; false if its contents are new
    void present(vec2 in_window) const;  // centred in the window, with dark bars around it
    void release();

  private:
    uint32_t frame_buffer_ = 0, color_ = 0;
    vec2 size_;
};
