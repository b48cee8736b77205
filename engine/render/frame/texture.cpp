/*
 * Puts images on a texture with a border of repeated edge texels, and shrinks colour images on the
 * CPU first. upload() reads an image into one shared buffer, pads it there, halves it once per
 * level and hands the result to the rasterizer. uv_of() finds the image again only if it gets the
 * same level and corner as upload().
 */
#include "engine/render/frame/texture.h"

#include <algorithm>
#include <cstring>
#include <memory>

namespace {

// Holds any padded image. It is reused, because fresh memory costs more than the decoding.
uint32_t* upload_buffer() {
    constexpr size_t SIDE = image::LARGEST_SIDE + (1 << image::LEVELS);
    static uint32_t* const buffer = new uint32_t[SIDE * SIDE];
    return buffer;
}

// Spreads the rows out to the padded size in place, and repeats the edge texels all round.
template <class Texel>
void add_padding(Texel* inout_texels, texture::size in_image, texture::size in_padded, int in_padding) {
    auto row = [&](int in_y) { return inout_texels + in_y * in_padded.width; };
    // Starts at the last row, because each row moves to a place at or behind its old one. From the
    // top, it would overwrite rows that are not read yet.
    for (int y = in_image.height - 1; y >= 0; --y) {
        Texel* to = row(y + in_padding) + in_padding;
        std::memmove(to, inout_texels + y * in_image.width, sizeof(Texel) * in_image.width);
        std::fill(to - in_padding, to, to[0]);
        std::fill(to + in_image.width, row(y + in_padding + 1), to[in_image.width - 1]);
    }
    const int last = in_padding + in_image.height - 1;
    for (int y = 0; y < in_padding; ++y) std::copy_n(row(in_padding), in_padded.width, row(y));
    for (int y = last + 1; y < in_padded.height; ++y) std::copy_n(row(last), in_padded.width, row(y));
}

// Averages each 2 x 2 block of colours in place, two channels at a time.
void shrink_to_half(uint32_t* inout_texels, texture::size in_half) {
    constexpr uint32_t EVEN = 0x00ff00ff, ROUNDING = 0x00020002;
    uint32_t half_row[image::LARGEST_SIDE];
    for (int y = 0; y < in_half.height; ++y) {
        const uint32_t *above = inout_texels + 4 * y * in_half.width, *below = above + 2 * in_half.width;
        for (int x = 0; x < in_half.width; ++x) {
            const uint32_t a = above[2 * x], b = above[2 * x + 1], c = below[2 * x], d = below[2 * x + 1];
            // Every second byte is masked out, which gives each sum of four the room to exceed
            // 255. The 2 added per channel rounds to nearest: 10, 11, 12 and 12 give 47 >> 2 = 11.
            const uint32_t even = (a & EVEN) + (b & EVEN) + (c & EVEN) + (d & EVEN) + ROUNDING;
            const uint32_t odd =
                (a >> 8 & EVEN) + (b >> 8 & EVEN) + (c >> 8 & EVEN) + (d >> 8 & EVEN) + ROUNDING;
            half_row[x] = (even >> 2 & EVEN) | (odd >> 2 & EVEN) << 8;
        }
        std::copy_n(half_row, in_half.width, inout_texels + y * in_half.width);
    }
}

}  // namespace

texture::size texture::padded(image_level in_image) {
    auto side = [level = in_image.level](int in_pixels) {
        // Rounds up: 5 pixels at level 1 take 3 texels, and 5 with the padding.
        return ((in_pixels - 1) >> level) + 1 + 2 * PADDING;
    };
    return {side(in_image.source->width), side(in_image.source->height)};
}

texture::texture(rasterizer& in_owner, image::format in_kind, size in_size)
    : owner_(&in_owner),
      number_(in_owner.add_texture(in_kind, in_size.width, in_size.height)),
      kind_(in_kind),
      size_(in_size) {}

void texture::upload(image_level in_image, int in_x, int in_y) const {
    const auto& [source, level] = in_image;
    uint32_t* colors = upload_buffer();
    auto* bytes = reinterpret_cast<uint8_t*>(colors);
    source->read({bytes, source->bytes()});

    const size part = padded(in_image);
    auto before_halving = [&](int in_times) { return size{part.width << in_times, part.height << in_times}; };
    // The padding is scaled up too, so that PADDING texels are left after the halvings. A side of
    // 5 at level 2 is padded to 16, then halved to 8 and 4. The loop below works on 32-bit
    // colours, so COVERAGE has to come at level 0, where it doesn't run.
    if (kind_ == image::format::COLOR)
        add_padding(colors, {source->width, source->height}, before_halving(level), PADDING << level);
    else
        add_padding(bytes, {source->width, source->height}, part, PADDING);
    for (int left = level - 1; left >= 0; --left) shrink_to_half(colors, before_halving(left));

    owner_->upload(number_, {kind_, in_x, in_y, part.width, part.height, bytes});
}

area texture::uv_of(image_level in_image, int in_x, int in_y) const {
    auto part = [](int in_texels, int in_all) {
        return static_cast<float>(in_texels) / static_cast<float>(in_all);
    };
    const auto& [source, level] = in_image;
    // Leaves out the rounding of padded(): a width of 5 at level 1 spans 2.5 texels here, not 3.
    return {part(in_x + PADDING, size_.width), part(in_y + PADDING, size_.height),
            part(source->width, size_.width << level), part(source->height, size_.height << level)};
}
