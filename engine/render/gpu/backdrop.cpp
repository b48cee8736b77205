/*
 * Copies the framebuffer's lower left part into a texture, which is kept until the size changes.
 */
#include "engine/render/gpu/backdrop.h"

#include <GLES3/gl3.h>

void backdrop::take(vec2 in_screen) {
    auto width = static_cast<int>(in_screen.x), height = static_cast<int>(in_screen.y);
    if (texture_ == 0 || !(size_ == in_screen)) {
        // Storage from glTexStorage2D can't be resized, so a new size needs a new texture.
        release();
        size_ = in_screen;
        glGenTextures(1, &texture_);
        glBindTexture(GL_TEXTURE_2D, texture_);
        glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, width, height);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    }
    glBindTexture(GL_TEXTURE_2D, texture_);
    glCopyTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 0, 0, width, height);
}

void backdrop::release() {
    // OpenGL ignores the name 0 here, so a repeated release is harmless.
    glDeleteTextures(1, &texture_);
    texture_ = 0;
}
