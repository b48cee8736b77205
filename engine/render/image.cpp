#include "engine/render/image.h"

#include <png.h>

#include <algorithm>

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

    int step = (longest + LARGEST_SIDE - 1) / LARGEST_SIDE;  // downscale factor
    std::vector<uint8_t> premultiplied;
    for (int top = 0; top < height; top += step) {
        for (int left = 0; left < width; left += step) {
            int sum[4] = {}, count = 0;
            for (int y = top; y < std::min(top + step, height); ++y) {
                for (int x = left; x < std::min(left + step, width); ++x, ++count) {
                    const uint8_t* pixel =
                        &pixels[(static_cast<size_t>(y) * file.width + static_cast<size_t>(x)) * 4];
                    for (int i = 0; i < 4; ++i) sum[i] += (i < 3 ? pixel[i] : 255) * pixel[3];
                }
            }
            for (int each : sum) premultiplied.push_back(static_cast<uint8_t>(each / (255 * count)));
        }
    }
    return from_pixels(format::COLOR, (width + step - 1) / step, (height + step - 1) / step,
                       std::move(premultiplied));
}
