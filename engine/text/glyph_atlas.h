#pragma once
#include <cstdint>

#include "engine/base/area.h"

class typeface;

// The glyph cache: each glyph is rasterised once for its pixel size, onto atlas pages that all texts share.
class glyph_atlas {
  public:
    struct picture {
        int page = 0;  // 0 for a blank glyph
        area uv;
        area box;  // in pixels, relative to the glyph's origin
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

    // Whether more pages are in use than any screen needs, so that the cache should be cleared.
    static bool is_crowded();
    static void empty();
};
