#pragma once
#include <cstdint>
#include <functional>

#include "engine/base/area.h"

// Packs sprites onto atlas pages when they are first drawn, so that the GPU holds only what was recently
// shown, however much art the game has.
class picture_pages {
  public:
    static constexpr int SIDE = 1024;
    static constexpr int PADDING = 4;  // prevents bleeding between neighbours, also in the mipmaps
    static constexpr int LARGEST = SIDE - 2 * PADDING;

    struct piece {
        int page = 0;  // an atlas_pages number
        area uv;       // 0 to 1, the page's top left is (0, 0)
        uint32_t filling = 0;
        bool is_opaque = false;
    };
    // False if it was never packed, or the pages were cleared since.
    static bool holds(const piece& in_piece);
    // Reserves a place. The loader is called when the page is uploaded, and returns premultiplied RGBA rows.
    static piece put(int in_width, int in_height, std::function<const uint8_t*()> in_loader);

    // Called by the renderer before and after painting. Returns true if the pages were over budget and have
    // been cleared, so that everything must be repainted. The call after that repaint sets the new budget and
    // reserves its pages: the texture array then grows only while it holds nothing that must be copied.
    static bool repack();
    static void clear();          // every sprite is packed again when it is next drawn
    static void unload_unused();  // the next frame keeps only the drawings that it shows
    static void forget();         // together with atlas_pages::clear
};
