#pragma once

#include <vector>

#include "game/backpack/model/backpack_fwd.h"
#include "game/battle/abilities/records/row_col_data.h"

namespace ns_equipment {

// What a screen shows of a tier-4 weapon's condition.
struct t4_cell_state {
    bool is_condition_ok = false;
    std::vector<row_col_data> cells;  // may lie outside the grid
    std::vector<bool> cell_on;        // for each cell, whether it contributes
};

// A weapon of the highest tier gains a bonus when the cells around it are arranged as its type asks.
struct util_t4_condition {
    static bool is_target(const equipment_data& in_row);
    static bool is_bonus_value_type(equipment_enum::type in_type);
    static bool is_bonus_cooltime_type(equipment_enum::type in_type);

    // The cells that the condition looks at; empty for other items.
    static std::vector<row_col_data> make_condition_cell_list(const equipment_data& in_row, int in_rot_index,
                                                              int in_base_row, int in_base_col);
    static t4_cell_state calc_cell_state(const backpack_layout& in_layout, const placed_item& in_item);
    static bool is_condition_ok(const equipment_info_abstract& in_item);  // where it lies now

    static float calc_bonus_value_ratio(const backpack_layout& in_layout, const placed_item& in_item);
    static float calc_bonus_cooltime_ratio(const backpack_layout& in_layout, const placed_item& in_item);
};

}  // namespace ns_equipment
