#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <string_view>
#include <vector>

// The CPU side of the texture atlas pages for pictures and glyphs. Pages are numbered from 1; 0 means none. A
// writer marks what changed, and the renderer uploads it to the GPU before drawing.
class atlas_pages {
  public:
    enum class format : int {
        COLOR,     // premultiplied RGBA
        COVERAGE,  // one byte each
    };
    struct patch {
        int x, y, width, height;
        // Produces the pixels at upload time, in a shared buffer that the next call overwrites. Queuing the
        // pixels themselves would hold a whole screen's art in memory twice.
        std::function<const uint8_t*()> pixels;
    };
    struct page {
        format kind;
        int width, height;
        std::vector<uint8_t>
            pixels;  // rows from the top; freed after the upload unless the page is still growing
        int changed_from = 0, changed_to = 0;  // the rows to upload
        bool is_growing = false;               // glyphs are still being added
        std::vector<patch> patches;            // pending uploads of a page that keeps no CPU copy
        bool is_discarded = false;  // what the GPU holds of it is no longer needed; reset by the next upload
    };

    // Decodes a PNG; nullopt if it isn't one. A large image is downscaled, because all pages share one
    // texture array.
    static std::optional<page> read_png(std::string_view in_bytes);

    static int add(page in_page);
    static page* get(int in_number);  // null for none
    static int count();
    static void clear();
};
