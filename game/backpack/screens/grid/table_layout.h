#pragma once
#include <span>
#include <vector>

#include "engine/base/vec.h"

namespace ns_inventory {

// Lines up the unplaced items on the table. When they don't fit they shrink, and break into more rows once
// that keeps them larger, so that none ever covers another.
struct table_layout {
    static constexpr float GAP = 16;

    table_layout(std::span<const vec2> in_sizes, vec2 in_room);

    std::vector<vec2> centers;  // from the middle of the table
    float scale = 1;
};

}  // namespace ns_inventory
