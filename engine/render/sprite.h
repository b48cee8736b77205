#pragma once
#include <span>
#include <string_view>
#include <vector>

#include "engine/base/area.h"
#include "engine/base/color.h"
#include "engine/base/edges.h"

struct image;

// A drawing from content/art/ or a downloaded image. It lives as long as the process; its pixels are in
// memory only while it is in use.
struct sprite {
    // Finds "common/coin": an atlas folder and a drawing. Returns null and logs an error once if it is
    // missing. The first use of an atlas reads its index; `load` does that in advance.
    static const sprite* find(std::string_view in_path);
    static bool exists(std::string_view in_path);  // for optional drawings
    static bool load(std::string_view in_atlas);
    // Registers a downloaded PNG under a name, decoding it only once. Returns null and logs an error for
    // invalid data.
    static const sprite* add(std::string_view in_name, std::string_view in_png);

    // The same drawing in another light: multiplied by a tint, with drawings of the same frame laid over it
    // in turn. The pixels are mixed when they are read, so that it takes no more frame time.
    const sprite* baked(color in_tint, const std::vector<const sprite*>& in_over) const;

    const image* pixels = nullptr;
    vec2 size;     // as drawn, in canvas units
    edges border;  // the nine-slice borders, in canvas units

    // The part that is left after trimming transparent edges, 0 to 1 from the lower left.
    area held{0, 0, 1, 1};
    // Where the trimmed part goes when the whole drawing fills a box.
    area place_in(const area& in_box) const {
        return {in_box.x + held.x * in_box.width, in_box.y + held.y * in_box.height,
                held.width * in_box.width, held.height * in_box.height};
    }

    // A drawing that is too large for an image is cut into tiles, each a sprite that holds a part of the
    // whole.
    std::span<const sprite> tiles() const {
        return large_tiles.empty() ? std::span(this, 1) : std::span(large_tiles);
    }
    std::vector<sprite> large_tiles;
};
