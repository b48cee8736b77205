/*
 * Tries row lengths from all items in one row down to one item per row, and keeps the arrangement
 * that can be drawn largest in the room, never above full size.
 */
#include "game/backpack/screens/grid/table_layout.h"

namespace ns_inventory {

namespace {

struct unscaled_rows {
    std::vector<vec2> centers;
    vec2 size;
};

unscaled_rows arrange_in_rows(std::span<const vec2> in_sizes, size_t in_per_row) {
    unscaled_rows made;
    for (size_t first = 0; first < in_sizes.size(); first += in_per_row) {
        const auto row = in_sizes.subspan(first, std::min(in_per_row, in_sizes.size() - first));
        // Starts one gap below zero because each item adds a gap: widths 100 and 50 give -16 + 116
        // + 66 = 166.
        vec2 extent{-table_layout::GAP, 0};
        for (const vec2 size : row)
            extent = {extent.x + size.x + table_layout::GAP, std::max(extent.y, size.y)};
        if (first > 0) made.size.y += table_layout::GAP;

        float left = -extent.x / 2;
        for (const vec2 size : row) {
            made.centers.push_back({left + size.x / 2, -made.size.y - extent.y / 2});
            left += size.x + table_layout::GAP;
        }
        made.size = {std::max(made.size.x, extent.x), made.size.y + extent.y};
    }
    return made;
}

}  // namespace

table_layout::table_layout(std::span<const vec2> in_sizes, vec2 in_room) {
    for (size_t per_row = in_sizes.size(); per_row > 0; --per_row) {
        unscaled_rows rows = arrange_in_rows(in_sizes, per_row);
        const float fitting = std::min({1.0f, in_room.x / rows.size.x, in_room.y / rows.size.y});
        // On a tie the earlier try wins, which is the one with longer rows.
        if (!centers.empty() && fitting <= scale) continue;
        scale = fitting;
        centers = std::move(rows.centers);
        // Rows run from 0 down to -height, so half the height centres them.
        for (vec2& center : centers) center = (center + vec2{0, rows.size.y / 2}) * scale;
    }
}

}  // namespace ns_inventory
