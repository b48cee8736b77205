/*
 * Turns a shape and its rotation into cell offsets, their bounding box, and positions in a view
 * centred on that box.
 */
#include "game/backpack/screens/items/item_footprint.h"

#include "game/backpack/model/grid/util_appear_data.h"

namespace ns_inventory {

item_footprint::item_footprint(equipment_enum::appearance_type in_shape, int in_rot_index)
    : cells(util_appear_data::get_offsets(in_shape, in_rot_index)) {
    for (const row_col_data cell : cells) {
        rows = std::max(rows, cell.row + 1);
        cols = std::max(cols, cell.col + 1);
    }
}

bool item_footprint::covers(row_col_data in_cell) const {
    return std::ranges::find(cells, in_cell) != cells.end();
}

vec2 item_footprint::size() const {
    return SLOT_SIZE * vec2{static_cast<float>(cols), static_cast<float>(rows)};
}

vec2 item_footprint::center_of(row_col_data in_cell) const {
    // Rows count downwards while y grows upwards, so the row term is reversed: with 2 columns,
    // column 0 lies half a slot left of the centre.
    return SLOT_SIZE * vec2{in_cell.col - (cols - 1) / 2.0f, (rows - 1) / 2.0f - in_cell.row};
}

}  // namespace ns_inventory
