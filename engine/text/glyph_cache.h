#pragma once
#include <cstdint>

#include "engine/base/area.h"
#include "engine/render/image.h"

class typeface;

// Each glyph is rasterised once for its pixel size, into an image that all texts share.
class glyph_cache {
  public:
    struct picture {
        image pixels;  // of width 0 for a blank glyph
        area box;      // in pixels, relative to the glyph's origin
    };
    struct request {
        const typeface* face;
        uint32_t glyph;
        float size;         // pixels, up to LARGEST
        float outline = 0;  // above 0: the glyph stroked by this width, drawn beneath it
        int quarters = 0;   // subpixel offset in quarter pixels
    };
    static constexpr float LARGEST = 160;

    static const picture& find(const request& in_request);

    // Whether it holds more than any screen needs, so that the cache should be cleared.
    static bool is_crowded();
    static void empty();  // every text must then be repainted before the next frame is drawn
};
