#pragma once
#include <cstdint>
#include <vector>

#include "engine/base/area.h"

// Where drawings gather once they are seen, as letters do: so the graphics card holds what the screen shows
// and lately showed, however many drawings the game has.
class picture_pages {
  public:
    static constexpr int SIDE = 1024;
    static constexpr int PADDING =
        4;  // keeps neighbours apart, also on the smaller copies that the card makes
    static constexpr int LARGEST = SIDE - 2 * PADDING;

    struct piece {
        int page = 0;  // as the painter counts them
        area uv;       // 0 to 1, the page's top left is (0, 0)
        uint32_t filling = 0;
        bool is_opaque = false;
    };
    // False before it was put anywhere, and once the pages were emptied.
    static bool holds(const piece& in_piece);
    static piece put(int in_width, int in_height, const std::vector<uint8_t>& in_pixels);

    // By the renderer, before a picture. True: the pages became too many and are empty, so all that is seen
    // has to be painted again.
    static bool begin_anew();
    static void unload_unused();  // the next frame keeps only the drawings that it shows
    static void forget();         // with all pages
};
