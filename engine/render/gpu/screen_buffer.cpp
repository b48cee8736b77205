/*
 * Draws a frame into a texture of its own and copies it to the window. bind() creates or reuses
 * the buffer and makes it the target, drawing follows, and present() copies the result out.
 * present() leaves the window as the draw target, so more drawing here needs bind() again. The
 * rows are stored from the top, the reverse of GL's window, which is why present() and read() turn
 * them over.
 */
#include "engine/render/gpu/screen_buffer.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cstring>

namespace {
// Gives the bound frame buffer this texture, in a format. False if the driver can't draw into it.
bool attach_color(GLuint in_texture, GLenum in_format, int in_width, int in_height) {
    glBindTexture(GL_TEXTURE_2D, in_texture);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    glTexImage2D(GL_TEXTURE_2D, 0, static_cast<GLint>(in_format), in_width, in_height, 0, in_format,
                 GL_UNSIGNED_BYTE, nullptr);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, in_texture, 0);
    return glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE;
}

bool has_blue_first_format() {
    const auto* extensions = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
    return extensions && std::strstr(extensions, "GL_EXT_texture_format_BGRA8888");
}
}  // namespace

bool screen_buffer::bind(vec2 in_pixels) {
    const bool is_kept = frame_buffer_ != 0 && size_ == in_pixels;
    if (!is_kept) {
        // This clears size_ too, so the new size is set after it.
        release();
        size_ = in_pixels;
        glGenTextures(1, &color_);
        glGenFramebuffers(1, &frame_buffer_);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, frame_buffer_);
    constexpr GLenum BLUE_FIRST = 0x80e1;  // GL_BGRA_EXT
    // RGBA replaces the storage of the same texture if blue first is missing or can't be drawn
    // into.
    if (!is_kept && !(has_blue_first_format() && attach_color(color_, BLUE_FIRST, width(), height())))
        attach_color(color_, GL_RGBA, width(), height());
    glViewport(0, 0, width(), height());
    return is_kept;
}

void screen_buffer::present(vec2 in_window) const {
    // A buffer 900 wide in a window of 1000 gets left = 50.
    const int left = (static_cast<int>(in_window.x) - width()) / 2,
              bottom = (static_cast<int>(in_window.y) - height()) / 2;
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    if (in_window != size_) {
        constexpr float BAR_COLOR[4] = {0.09f, 0.07f, 0.13f, 1};
        glClearBufferfv(GL_COLOR, 0, BAR_COLOR);
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame_buffer_);
    // The source runs from height() to 0, which flips the picture upright.
    glBlitFramebuffer(0, height(), width(), 0, left, bottom, left + width(), bottom + height(),
                      GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

void screen_buffer::copy_to(screen_buffer& out) {
    out.bind(size_);
    // out.bind() took over reading as well as drawing, so reading is set back to this buffer.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame_buffer_);
    glBlitFramebuffer(0, 0, width(), height(), 0, 0, width(), height(), GL_COLOR_BUFFER_BIT, GL_NEAREST);
    bind(size_);
}

void screen_buffer::read(int in_x, int in_y, int in_width, int in_height, std::span<uint8_t> out) const {
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    // This reads whichever frame buffer is bound, so bind() must come first. With a height of 100,
    // y = 10 and 20 rows, it starts at row 70.
    glReadPixels(in_x, height() - in_y - in_height, in_width, in_height, GL_RGBA, GL_UNSIGNED_BYTE,
                 out.data());
    auto row = [&](int in_row) { return out.begin() + 4 * in_width * in_row; };
    for (int y = 0; y < in_height / 2; ++y) std::swap_ranges(row(y), row(y + 1), row(in_height - 1 - y));
}

void screen_buffer::release() {
    glDeleteFramebuffers(1, &frame_buffer_);
    glDeleteTextures(1, &color_);
    *this = {};
}
