/*
 * Turns a drawing into real items in the team's current preset. It empties the preset, opens the
 * drawn cells, then adds and places one item per letter and compares the cells it covers with the
 * drawing.
 */
#include "tests/support/drawn_backpack.h"

#include <gtest/gtest.h>

#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"

drawn_backpack::drawn_backpack(const drawing& in_rows, const legend& in_legend,
                               ns_equipment::team_type in_team)
    : team_(in_team) {
    auto& items = *ns_equipment::equipment_info_mgr::get_info_mgr(in_team);
    auto& grids = *ns_equipment_equip::equipment_equip_info_mgr::get_info_mgr(in_team);
    const int preset = grids.current_preset();
    items.remove_using_preset(preset);

    auto& grid = *grids.get_item(preset);
    grid = {};
    grid.repair(preset);  // no items and no open cells
    std::map<char, std::vector<row_col_data>> cells;
    for (int row = 0; row < std::ssize(in_rows); ++row) {
        for (int col = 0; col < std::ssize(in_rows[row]); ++col) {
            const char letter = in_rows[row][col];
            if (letter != ' ') grid.add_slot(grid.limits().calc_slot_index(row, col));
            // Cells are collected row by row, so the first one lies in the top row. The comparison
            // below depends on this order as well.
            if (letter != ' ' && letter != '.') cells[letter].push_back({row, col});
        }
    }

    for (const auto& [letter, covered] : cells) {
        // A letter missing from the legend throws; a legend entry that isn't drawn is ignored.
        const item& drawn = in_legend.at(letter);
        const int index =
            items.add_item({drawn.equipment_index, in_team, preset, drawn.compose_lv})->inventory_index();
        // The anchor is the corner of the bounding box, which the item may not cover. For the rows
        // ".s" and "ss" it is (0, 0), although the top cell of the item is (0, 1).
        const int left = std::ranges::min(covered, {}, &row_col_data::col).col;
        grid.equip_set(index, drawn.equipment_index, grid.limits().calc_slot_index(covered.front().row, left),
                       drawn.rot_index);
        EXPECT_TRUE(grid.get_arrange_data(index)->cells(grid.scene_index()) == covered)
            << "the shape of '" << letter << "'";
        inventory_indices_[letter] = index;
    }
}

// Looks the item up again at each call, and throws for a letter that wasn't drawn.
const ns_equipment::equipment_info& drawn_backpack::operator[](char in_letter) const {
    return *ns_equipment::equipment_info_mgr::get_info(team_, index(in_letter));
}
