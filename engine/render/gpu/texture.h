#pragma once
#include <cstdint>

#include "engine/base/area.h"
#include "engine/render/image.h"

// A GL texture that holds images of one format. It is a plain handle, and only release() frees it. It has no
// mipmaps: an image that is shown small is uploaded small.
class texture {
  public:
    static constexpr int PADDING = 1;  // texels round each image, enough for linear filtering

    struct size {
        int width = 0, height = 0;
        int texels() const { return width * height; }
    };
    // The room that an image takes, with the padding that keeps its neighbours from bleeding into it.
    static size padded(image_level in_image);

    texture(image::format in_kind, size in_size);
    void release();

    // x and y are the upper left corner of the image's padding.
    void upload(image_level in_image, int in_x, int in_y) const;
    area uv_of(image_level in_image, int in_x, int in_y) const;

    uint32_t name() const { return name_; }

  private:
    uint32_t name_ = 0;
    image::format kind_ = image::format::COLOR;
    size size_;
};
