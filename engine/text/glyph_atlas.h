#pragma once
#include <cstdint>

#include "engine/base/area.h"

class typeface;

// Pictures of letters, each drawn once for its size on the screen, on pages that all texts share.
class glyph_atlas {
  public:
    struct picture {
        int page = 0;  // 0: there is nothing to see, as of a space
        area uv;
        area box;  // pixels, from the place where the letter stands
    };
    struct wish {
        const typeface* face;
        uint32_t glyph;
        float size;         // pixels, up to LARGEST
        float outline = 0;  // above 0: the form that a stroke of this width makes of it, for laying under it
        int quarters = 0;   // of a pixel to the right of a whole one
    };
    static constexpr float LARGEST = 160;

    static const picture& find(const wish& in_wish);

    // More pages are full than any screen needs. Emptying makes room when nothing of them will be drawn
    // again.
    static bool is_crowded();
    static void empty();
};
