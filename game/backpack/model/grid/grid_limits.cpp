/*
 * Picks the grid bounds that belong to a scene and converts between a cell's row and column and
 * its slot index.
 */
#include "game/backpack/model/grid/grid_limits.h"

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"

namespace ns_inventory {

const grid_limits& grid_limits::of(scene_enum::index in_scene) {
    static constexpr grid_limits NORMAL{
        .row_min = 3, .col_min = 4, .row_max = 4, .col_max = 7, .row_base = 0, .col_base = 1};
    static constexpr grid_limits INTRO_BATTLE{
        .row_min = 3, .col_min = 7, .row_max = 3, .col_max = 7, .row_base = 0, .col_base = 0};
    // Bounds the number of cells: the normal grid has 4 * 7 = 28, the intro battle's 3 * 7 = 21.
    static_assert(NORMAL.row_max * NORMAL.col_max == CELL_COUNT_MAX);

    if (in_scene == scene_enum::index::NONE)
        in_scene = ns_scene::scene_mgr::instance().get_current_battle_scene_index();
    return ns_scene::scene_mgr::is_scene_intro_battle(in_scene) ? INTRO_BATTLE : NORMAL;
}

int grid_limits::calc_slot_index(int in_row, int in_col) const {
    return contains(in_row, in_col) ? in_row + row_max * in_col : -1;
}

// Undoes calc_slot_index. With four rows, row 2 and column 3 give slot 2 + 4 * 3 = 14, and 14 % 4
// = 2, 14 / 4 = 3 lead back.
row_col_data grid_limits::calc_row_col(int in_slot_index) const {
    if (in_slot_index < 0) return {};
    return {in_slot_index % row_max, in_slot_index / row_max};
}

}  // namespace ns_inventory
