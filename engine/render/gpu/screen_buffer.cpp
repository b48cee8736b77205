#include "engine/render/gpu/screen_buffer.h"

#include <GLES3/gl3.h>

bool screen_buffer::bind(vec2 in_pixels) {
    const auto width = static_cast<int>(in_pixels.x), height = static_cast<int>(in_pixels.y);
    const bool is_kept = frame_buffer_ != 0 && size_ == in_pixels;
    if (!is_kept) {
        release();
        size_ = in_pixels;
        glGenRenderbuffers(1, &color_);
        glBindRenderbuffer(GL_RENDERBUFFER, color_);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, width, height);
        glGenFramebuffers(1, &frame_buffer_);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, frame_buffer_);
    if (!is_kept) glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, color_);
    glViewport(0, 0, width, height);
    return is_kept;
}

void screen_buffer::present(vec2 in_window) const {
    const auto width = static_cast<int>(size_.x), height = static_cast<int>(size_.y);
    const int left = (static_cast<int>(in_window.x) - width) / 2,
              bottom = (static_cast<int>(in_window.y) - height) / 2;
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    if (in_window != size_) {
        constexpr float BAR_COLOR[4] = {0.09f, 0.07f, 0.13f, 1};
        glClearBufferfv(GL_COLOR, 0, BAR_COLOR);
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame_buffer_);
    glBlitFramebuffer(0, 0, width, height, left, bottom, left + width, bottom + height, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
}

void screen_buffer::release() {
    glDeleteFramebuffers(1, &frame_buffer_);
    glDeleteRenderbuffers(1, &color_);
    *this = {};
}
