/*
 * Holds the atlas pages in one list, where a page's number is its index plus one. read_png()
 * decodes an image into a page with premultiplied colours but doesn't list it; add() does that and
 * gives it its number.
 */
#include "engine/render/atlas_pages.h"

#include <png.h>

#include "engine/render/picture_pages.h"

namespace {
std::vector<atlas_pages::page>& all_pages() {
    static std::vector<atlas_pages::page> all;
    return all;
}
constexpr int LARGEST_SIDE = picture_pages::LARGEST, LARGEST_SIDE_IN_FILE = 4096;
}  // namespace

std::optional<atlas_pages::page> atlas_pages::read_png(std::string_view in_bytes) {
    png_image file{};
    file.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&file, in_bytes.data(), in_bytes.size())) return {};
    file.format = PNG_FORMAT_RGBA;
    int width = static_cast<int>(file.width), height = static_cast<int>(file.height);
    int longest = std::max(width, height);
    // The size is checked before anything is allocated. A larger image leaves this empty, which
    // counts as unreadable.
    std::vector<uint8_t> pixels(longest <= LARGEST_SIDE_IN_FILE ? PNG_IMAGE_SIZE(file) : 0);
    bool is_read = !pixels.empty() && png_image_finish_read(&file, nullptr, pixels.data(), 0, nullptr);
    png_image_free(&file);
    if (!is_read) return {};

    // Rounded up: a side of LARGEST_SIDE gives 1, one pixel more gives 2.
    int step = (longest + LARGEST_SIDE - 1) / LARGEST_SIDE;  // downscale factor
    // Rounded up too, for the partial blocks at the edges: a width of 5 with step 2 gives 3.
    page made{format::COLOR, (width + step - 1) / step, (height + step - 1) / step, {}};
    for (int top = 0; top < height; top += step) {
        for (int left = 0; left < width; left += step) {
            int sum[4] = {}, count = 0;
            for (int y = top; y < std::min(top + step, height); ++y) {
                for (int x = left; x < std::min(left + step, width); ++x, ++count) {
                    const uint8_t* pixel =
                        &pixels[(static_cast<size_t>(y) * file.width + static_cast<size_t>(x)) * 4];
                    // Colours are weighted by alpha, so transparent pixels add none. A single
                    // pixel with red 200 and alpha 128 gives 200 * 128 / 255 = 100, and its alpha
                    // stays 128.
                    for (int i = 0; i < 4; ++i) sum[i] += (i < 3 ? pixel[i] : 255) * pixel[3];
                }
            }
            for (int each : sum) made.pixels.push_back(static_cast<uint8_t>(each / (255 * count)));
        }
    }
    return made;
}

int atlas_pages::add(page in_page) {
    in_page.changed_to = in_page.height;
    all_pages().push_back(std::move(in_page));
    return count();
}

// The pointer is valid only until the next add() or clear(), as the vector may move its pages.
atlas_pages::page* atlas_pages::get(int in_number) {
    return in_number > 0 && in_number <= count() ? &all_pages()[static_cast<size_t>(in_number - 1)] : nullptr;
}

int atlas_pages::count() { return static_cast<int>(all_pages().size()); }
// Numbers given out before lose their meaning, as the next page is 1 again.
void atlas_pages::clear() {
    all_pages().clear();
    picture_pages::forget();
}
