#pragma once
#include <string_view>

#include "engine/base/area.h"
#include "engine/base/edges.h"

// A picture on an atlas page. Lives as long as the process.
struct sprite {
    // "common/coin": the page's name and the drawing's. Null when there is none, which the log tells once.
    static const sprite* find(std::string_view in_path);

    int page = 0;  // as the painter counts them
    area uv;       // 0 to 1, the page's top left is (0, 0)
    vec2 size;     // as drawn, in canvas units
    edges border;  // what a stretched picture keeps at its sides, in canvas units
};
