#pragma once
#include <cstdint>

#include "engine/base/area.h"
#include "engine/render/rasterizer.h"

// A texture that holds images of one format, and lives as long as its rasterizer. It has no mipmaps: an image
// that is shown small is uploaded small.
class texture {
  public:
    static constexpr int PADDING = 1;  // texels round each image, enough for linear filtering

    struct size {
        int width = 0, height = 0;
        int texels() const { return width * height; }
    };
    // The room that an image takes, with the padding that keeps its neighbours from bleeding into it.
    static size padded(image_level in_image);

    texture(rasterizer& in_owner, image::format in_kind, size in_size);

    // x and y are the upper left corner of the image's padding.
    void upload(image_level in_image, int in_x, int in_y) const;
    area uv_of(image_level in_image, int in_x, int in_y) const;

    uint32_t number() const { return number_; }  // in the rasterizer

  private:
    rasterizer* owner_;
    uint32_t number_;
    image::format kind_;
    size size_;
};
