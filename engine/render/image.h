#pragma once
#include <cstddef>
#include <cstdint>
#include <functional>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

// The pixels that a quad shows: a sprite, a tile of a large one, or a glyph. They are read only when they are
// drawn (frame/texture_cache), and must never change. An image must outlive the quads that point to it.
struct image {
    enum class format : uint8_t {
        COLOR,     // premultiplied RGBA
        COVERAGE,  // one byte a pixel
    };
    static constexpr int LARGEST_SIDE = 1016;
    static constexpr int LEVELS = 3;  // it is drawn from its full, half or quarter size

    // A PNG, scaled down to LARGEST_SIDE if it is larger; nullopt if it isn't one or is cut off. It stays
    // compressed until it is read, and shows nothing if it turns out to be damaged.
    static std::optional<image> from_png(std::string_view in_bytes);
    static image from_pixels(format in_kind, int in_width, int in_height, std::vector<uint8_t> in_pixels);

    size_t bytes() const { return static_cast<size_t>(width * height) * (kind == format::COLOR ? 4 : 1); }

    format kind = format::COLOR;
    int width = 0, height = 0;
    bool is_opaque = false;  // no pixel is translucent
    bool is_hollow = false;  // of a nine-slice sprite: its middle is empty, and need not be drawn
    std::function<void(std::span<uint8_t> out)> read;  // fills bytes() with the rows, from the top
    uint64_t id = next_id();                           // never reused, unlike its address

    // The texture cache's entry for one level.
    struct cache_entry {
        uint32_t page = 0, page_generation = 0;
        int x = 0, y = 0;
        uint32_t seen_in = 0;  // the last frame in which it was visible
    };
    mutable cache_entry cached[LEVELS];

  private:
    static uint64_t next_id();
};

// An image, halved `level` times. Only colours have levels above 0.
struct image_level {
    const image* source;
    int level;
};
