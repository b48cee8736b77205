#include "engine/render/image.h"

#include <png.h>

#include <algorithm>

namespace {
void premultiply(std::span<uint8_t> inout_pixels) {
    for (size_t at = 0; at < inout_pixels.size(); at += 4) {
        uint8_t* pixel = &inout_pixels[at];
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
            for (int each : sum) scaled.push_back(static_cast<uint8_t>(each / count));
        }
    }
    return scaled;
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
    png_image file{};
    file.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&file, in_bytes.data(), in_bytes.size())) return {};
    file.format = PNG_FORMAT_RGBA;
    int width = static_cast<int>(file.width), height = static_cast<int>(file.height);
    int longest = std::max(width, height);
    std::vector<uint8_t> pixels(longest <= LARGEST_SIDE_IN_FILE ? PNG_IMAGE_SIZE(file) : 0);
    bool is_read = !pixels.empty() && png_image_finish_read(&file, nullptr, pixels.data(), 0, nullptr);
    png_image_free(&file);
    if (!is_read) return {};

    premultiply(pixels);
    const int step = (longest + LARGEST_SIDE - 1) / LARGEST_SIDE;
    if (step > 1) pixels = scaled_down(pixels, width, height, step);
    return from_pixels(format::COLOR, (width + step - 1) / step, (height + step - 1) / step,
                       std::move(pixels));
}
