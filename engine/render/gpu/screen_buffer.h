#pragma once

#include <cstdint>
#include <span>

#include "engine/base/vec.h"

// An off-screen copy of the game's screen. A window's buffer is undefined after it was presented; this one
// keeps its pixels, so that a frame redraws only what changed.
//
// It is laid out as a desktop window is, with its rows from the top and blue first, so that presenting it is
// a plain copy for a software renderer.
class screen_buffer {
  public:
    bool bind(vec2 in_pixels);           // for drawing and reading; false if its contents are new
    void present(vec2 in_window) const;  // centred in the window, with dark bars around it
    void copy_to(screen_buffer& out);    // this one stays bound
    // RGBA, with y and the rows from below.
    void read(int in_x, int in_y, int in_width, int in_height, std::span<uint8_t> out) const;
    uint32_t texture() const { return color_; }
    int height() const { return static_cast<int>(size_.y); }
    void release();

  private:
    int width() const { return static_cast<int>(size_.x); }

    uint32_t frame_buffer_ = 0, color_ = 0;
    vec2 size_;
};
