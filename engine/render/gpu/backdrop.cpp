#include "engine/render/gpu/backdrop.h"

#include <GLES3/gl3.h>

void backdrop::take(vec2 in_screen) {
    auto width = static_cast<int>(in_screen.x), height = static_cast<int>(in_screen.y);
    if (texture_ == 0 || !(size_ == in_screen)) {
        forget();
        size_ = in_screen;
        glGenTextures(1, &texture_);
        bind();
        glTexStorage3D(GL_TEXTURE_2D_ARRAY, 1, GL_RGB8, width, height, 1);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    }
    bind();
    glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, 0, 0, 0, width, height);
}

void backdrop::bind() const {
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture_);
}

void backdrop::forget() {
    glDeleteTextures(1, &texture_);
    texture_ = 0;
}
