/*
 * Puts images into GL textures, each with a padded border and, for colours, two smaller levels.
 * padded() tells the caller how much room to reserve, upload() fills that room at a place the
 * caller chose, and uv_of() finds the image inside its padding. Sizes and places are multiples of
 * a block, so that they stay whole when halved for the smaller levels. Uploads share one static
 * buffer without a lock, so they must not run at the same time.
 */
#include "engine/render/gpu/texture.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <bit>
#include <cstring>
#include <memory>

namespace {

struct texel_format {
    GLenum stored, uploaded;
    int bytes;
    int levels;

    // Texels that become one in the last level. Padding, sizes and places are multiples of it.
    int block() const { return 1 << (levels - 1); }
};
// The table is indexed by image::format, so its rows must keep the order of that enum.
const texel_format& texel_format_of(image::format in_kind) {
    static constexpr texel_format FORMATS[] = {{GL_RGBA8, GL_RGBA, 4, 3}, {GL_R8, GL_RED, 1, 1}};
    return FORMATS[static_cast<size_t>(in_kind)];
}

// Holds any padded image. It is reused, because fresh memory costs more than the decoding.
uint32_t* upload_buffer() {
    // The largest colour image has 1016 texels a side, and a block of 4 on either side makes 1024.
    constexpr size_t SIDE = image::LARGEST_SIDE + 8;
    static uint32_t* const buffer = new uint32_t[SIDE * SIDE];
    return buffer;
}

// Spreads the rows out to the padded size in place, and repeats the edge texels all round.
template <class Texel>
void add_padding(Texel* inout_texels, texture::size in_image, texture::size in_padded, int in_padding) {
    auto row = [&](int in_y) { return inout_texels + in_y * in_padded.width; };
    // The last row moves first: each row lands at or beyond its old place, so going up never
    // overwrites a row that is still to be moved. A row can overlap itself, hence memmove.
    for (int y = in_image.height - 1; y >= 0; --y) {
        Texel* to = row(y + in_padding) + in_padding;
        std::memmove(to, inout_texels + y * in_image.width, sizeof(Texel) * in_image.width);
        std::fill(to - in_padding, to, to[0]);
        std::fill(to + in_image.width, row(y + in_padding + 1), to[in_image.width - 1]);
    }
    const int last = in_padding + in_image.height - 1;
    // The side padding is already filled, so copying whole rows fills the corners too.
    for (int y = 0; y < in_padding; ++y) std::copy_n(row(in_padding), in_padded.width, row(y));
    for (int y = last + 1; y < in_padded.height; ++y) std::copy_n(row(last), in_padded.width, row(y));
}

// Averages each 2 x 2 block of colours in place, two channels at a time.
void shrink_to_half(uint32_t* inout_texels, texture::size in_half) {
    // Each channel gets 16 bits, and four of them add up to at most 1020 + 2, so no sum spills
    // into its neighbour. The 2 rounds to nearest: 10, 10, 11 and 11 give (42 + 2) / 4 = 11.
    constexpr uint32_t EVEN = 0x00ff00ff, ROUNDING = 0x00020002;
    uint32_t half_row[image::LARGEST_SIDE];
    for (int y = 0; y < in_half.height; ++y) {
        // The source is twice as wide and two of its rows make one, so row y starts at 2 * y * 2 *
        // width.
        const uint32_t *above = inout_texels + 4 * y * in_half.width, *below = above + 2 * in_half.width;
        for (int x = 0; x < in_half.width; ++x) {
            const uint32_t a = above[2 * x], b = above[2 * x + 1], c = below[2 * x], d = below[2 * x + 1];
            const uint32_t even = (a & EVEN) + (b & EVEN) + (c & EVEN) + (d & EVEN) + ROUNDING;
            const uint32_t odd =
                (a >> 8 & EVEN) + (b >> 8 & EVEN) + (c >> 8 & EVEN) + (d >> 8 & EVEN) + ROUNDING;
            half_row[x] = (even >> 2 & EVEN) | (odd >> 2 & EVEN) << 8;
        }
        // Row y ends before the source of row y + 1 begins, so no unread texel is overwritten.
        std::copy_n(half_row, in_half.width, inout_texels + y * in_half.width);
    }
}

}  // namespace

texture::size texture::padded(const image& in_image) {
    const int block = texel_format_of(in_image.kind).block();
    // Rounds up to whole blocks, then adds one on either side. A colour side of 10 becomes 12 + 8
    // = 20, with 4 texels of padding before the image and 6 after it.
    auto side = [block](int in_pixels) { return (in_pixels + block - 1) / block * block + 2 * block; };
    return {side(in_image.width), side(in_image.height)};
}

size_t texture::bytes(image::format in_kind, size in_size) {
    const texel_format& format = texel_format_of(in_kind);
    size_t all = 0;
    // Each level has a quarter of the texels of the one before: 8 x 8 colours take 256 + 64 + 16 =
    // 336 bytes.
    for (int level = 0; level < format.levels; ++level) all += in_size.texels() * format.bytes >> 2 * level;
    return all;
}

texture::texture(image::format in_kind, size in_least) : kind_(in_kind), size_(in_least) {
    const texel_format& format = texel_format_of(kind_);
    // A software renderer compiles each shader anew for textures with a side that is a power of two.
    for (int* side : {&size_.width, &size_.height}) {
        while (std::has_single_bit(static_cast<unsigned>(*side))) *side += format.block();
    }
    glGenTextures(1, &name_);
    glBindTexture(GL_TEXTURE_2D, name_);
    // This storage can't be resized later, and its texels are undefined until they are uploaded.
    glTexStorage2D(GL_TEXTURE_2D, format.levels, format.stored, size_.width, size_.height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                    format.levels > 1 ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

void texture::release() {
    glDeleteTextures(1, &name_);
    *this = {};
}

void texture::upload(const image& in_image, int in_x, int in_y) const {
    const texel_format& format = texel_format_of(kind_);
    uint32_t* colors = upload_buffer();
    auto* bytes = reinterpret_cast<uint8_t*>(colors);
    // The rows arrive packed, without padding, and add_padding() then spreads them out in the same
    // buffer.
    in_image.read({bytes, in_image.bytes()});
    size part = padded(in_image);
    if (kind_ == image::format::COLOR)
        add_padding(colors, {in_image.width, in_image.height}, part, format.block());
    else
        add_padding(bytes, {in_image.width, in_image.height}, part, format.block());

    glBindTexture(GL_TEXTURE_2D, name_);
    // Coverage rows may have a width that isn't a multiple of 4, which GL's default alignment
    // would misread.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    for (int level = 0; level < format.levels; ++level) {
        // Each level is made from the one before, in the same buffer, so the larger one must be
        // uploaded first.
        if (level > 0) shrink_to_half(colors, part = {part.width / 2, part.height / 2});
        glTexSubImage2D(GL_TEXTURE_2D, level, in_x >> level, in_y >> level, part.width, part.height,
                        format.uploaded, GL_UNSIGNED_BYTE, bytes);
    }
}

area texture::uv_of(const image& in_image, int in_x, int in_y) const {
    const int padding = texel_format_of(kind_).block();
    auto part = [](int in_texels, int in_all) {
        return static_cast<float>(in_texels) / static_cast<float>(in_all);
    };
    // Divides by size_, which the constructor may have made larger than was asked for.
    return {part(in_x + padding, size_.width), part(in_y + padding, size_.height),
            part(in_image.width, size_.width), part(in_image.height, size_.height)};
}
