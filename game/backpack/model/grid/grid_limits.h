#pragma once

#include "game/backpack/model/backpack_fwd.h"
#include "game/battle/abilities/records/row_col_data.h"

namespace ns_inventory {

// The steps to a cell's four neighbours: above, below, left, right.
constexpr row_col_data CELL_SIDES[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};

// The bounds of a scene's backpack grid and the numbering of its cells. Row 0 is at the top, column 0 at the
// left. A slot index numbers the cells of the full grid column by column: row + row_max * col.
struct grid_limits {
    static constexpr int CELL_COUNT_MAX = 28;  // of any scene

    int row_min, col_min;    // size of the base grid, which is open from the start
    int row_max, col_max;    // size of the full grid
    int row_base, col_base;  // the base grid's top-left cell

    // NONE means the current battle scene.
    static const grid_limits& of(scene_enum::index in_scene = scene_enum::NONE);

    int slot_add_max_left() const { return col_base; }
    int slot_add_max_right() const { return col_max - col_base - col_min; }
    int slot_add_max_up() const { return row_base; }
    int slot_add_max_down() const { return row_max - row_base - row_min; }
    int count_slot_max() const { return row_max * col_max; }

    bool contains(int in_row, int in_col) const {
        return in_row >= 0 && in_row < row_max && in_col >= 0 && in_col < col_max;
    }
    int calc_slot_index(int in_row, int in_col) const;   // -1 outside the full grid
    row_col_data calc_row_col(int in_slot_index) const;  // (-1, -1) for a negative index
};

}  // namespace ns_inventory
