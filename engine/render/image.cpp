/*
 * Makes images from raw pixels or PNG files, and delays the decoding until the pixels are wanted.
 * from_png() reads just the header, to learn the size and choose a step for scaling down, and
 * keeps a copy of the compressed bytes. Each call of read() then decodes them anew, premultiplies,
 * and averages if the step is above 1.
 */
#include "engine/render/image.h"

#include <png.h>

#include <algorithm>
#include <string>

namespace {
void premultiply(std::span<uint8_t> inout_pixels) {
    for (size_t at = 0; at < inout_pixels.size(); at += 4) {
        uint8_t* pixel = &inout_pixels[at];
        // Opaque pixels are skipped, as they wouldn't change. A channel of 200 with an alpha of
        // 128 becomes 100.
        for (int i = 0; i < 3 && pixel[3] < 255; ++i)
            pixel[i] = static_cast<uint8_t>(pixel[i] * pixel[3] / 255);
    }
}

// Averages each square of that many pixels a side.
std::vector<uint8_t> scaled_down(std::span<const uint8_t> in_pixels, int in_width, int in_height,
                                 int in_step) {
    std::vector<uint8_t> scaled;
    for (int top = 0; top < in_height; top += in_step) {
        for (int left = 0; left < in_width; left += in_step) {
            int sum[4] = {}, count = 0;
            for (int y = top; y < std::min(top + in_step, in_height); ++y) {
                for (int x = left; x < std::min(left + in_step, in_width); ++x, ++count) {
                    for (int i = 0; i < 4; ++i)
                        sum[i] += in_pixels[static_cast<size_t>((y * in_width + x) * 4 + i)];
                }
            }
            // Squares at the right and bottom edges may be cut short, so the sum is divided by the
            // pixels really added.
            for (int each : sum) scaled.push_back(static_cast<uint8_t>(each / count));
        }
    }
    return scaled;
}

// False if the bytes don't start as a PNG. The caller frees it.
bool begin_png(std::string_view in_bytes, png_image& out) {
    out = {.version = PNG_IMAGE_VERSION};
    const bool is_png = png_image_begin_read_from_memory(&out, in_bytes.data(), in_bytes.size());
    // Set after the header is read, because libpng stores the file's own format there.
    out.format = PNG_FORMAT_RGBA;
    return is_png;
}

void decode_png(std::string_view in_bytes, int in_step, std::span<uint8_t> out) {
    png_image file;
    const bool is_png = begin_png(in_bytes, file);
    std::vector<uint8_t> full_size(in_step > 1 ? PNG_IMAGE_SIZE(file) : 0);
    const std::span<uint8_t> pixels = in_step > 1 ? full_size : out;
    // A failed decode may leave some rows written, so everything is cleared to transparent.
    if (!is_png || !png_image_finish_read(&file, nullptr, pixels.data(), 0, nullptr))
        std::ranges::fill(pixels, 0);
    png_image_free(&file);
    // Comes before the averaging, so that the hidden colour of transparent pixels doesn't tint
    // their neighbours.
    premultiply(pixels);
    if (in_step > 1)
        std::ranges::copy(
            scaled_down(pixels, static_cast<int>(file.width), static_cast<int>(file.height), in_step),
            out.begin());
}
}  // namespace

uint64_t image::next_id() {
    static uint64_t last = 0;
    return ++last;
}

image image::from_pixels(format in_kind, int in_width, int in_height, std::vector<uint8_t> in_pixels) {
    return {.kind = in_kind,
            .width = in_width,
            .height = in_height,
            .read = [pixels = std::move(in_pixels)](auto out) { std::ranges::copy(pixels, out.begin()); }};
}

std::optional<image> image::from_png(std::string_view in_bytes) {
    constexpr int LARGEST_SIDE_IN_FILE = 4096;
    png_image file;
    const bool is_png = begin_png(in_bytes, file);
    png_image_free(&file);
    const int width = static_cast<int>(file.width), height = static_cast<int>(file.height);
    const int longest = std::max(width, height);
    // A PNG ends with an IEND chunk, so a file without one was cut off.
    if (!is_png || longest > LARGEST_SIDE_IN_FILE || in_bytes.rfind("IEND") == in_bytes.npos) return {};

    // A longest side of 2000 gives step 2, and 4096 gives 5.
    const int step = (longest + LARGEST_SIDE - 1) / LARGEST_SIDE;
    // Rounds up as scaled_down() does, so that its output fills bytes() exactly: 4096 in steps of
    // 5 gives 820.
    return image{.width = (width + step - 1) / step,
                 .height = (height + step - 1) / step,
                 .read = [bytes = std::string(in_bytes), step](auto out) { decode_png(bytes, step, out); }};
}
