#pragma once
#include <span>
#include <string_view>
#include <vector>

#include "engine/base/edges.h"
#include "engine/render/picture_pages.h"

// A drawing of content/art/, or a picture that came from elsewhere. Lives as long as the process; its pixels
// are on a page while it is seen.
struct sprite {
    // "common/coin": the atlas and the drawing, as they lie in content/art/. Null when there is none, which
    // the log tells once. The first of an atlas reads its index; `load` does so ahead.
    static const sprite* find(std::string_view in_path);
    static bool exists(std::string_view in_path);  // for drawings that may be missing
    static bool load(std::string_view in_atlas);
    // One that came from elsewhere, as a PNG file: a downloaded banner. It keeps its name, so that the same
    // one isn't read twice. Null for anything but a picture, which the log tells.
    static const sprite* add(std::string_view in_name, std::string_view in_png);

    const picture_pages::piece& on_page() const;  // for painting; reads its pixels where need be
    vec2 size;                                    // as drawn, in canvas units
    edges border;  // what a stretched picture keeps at its sides, in canvas units

    // Pages leave out a drawing's empty sides: what they hold of it, 0 to 1 from its lower left.
    area held{0, 0, 1, 1};
    // Where the page's piece goes when the whole drawing is to fill a box.
    area place_in(const area& in_box) const {
        return {in_box.x + held.x * in_box.width, in_box.y + held.y * in_box.height,
                held.width * in_box.width, held.height * in_box.height};
    }

    // A drawing that is too large for a page is cut into tiles, each a sprite that holds a part of the whole.
    std::span<const sprite> tiles() const {
        return large_tiles.empty() ? std::span(this, 1) : std::span(large_tiles);
    }
    std::vector<sprite> large_tiles;

    picture_pages::piece own;  // of one that has a page for itself
    struct source;             // where the pixels of the others are
    source* drawn = nullptr;
};
