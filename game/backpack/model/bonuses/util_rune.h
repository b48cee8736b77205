#pragma once

#include "game/backpack/model/backpack_fwd.h"
#include "game/battle/abilities/records/row_col_data.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_equipment {

// Runes strengthen the items on their four sides. Force and resonance raise a weapon's value; speed and twins
// shorten a cooldown. Each rune counts once for an item, however many cells they share a side with.
struct util_rune {
    using rune_type = equipment_enum::rune_type;

    static float get_ratio(rune_type in_rune);
    static float calc_ratio(rune_type in_rune, team_type in_team);  // with what abilities add to every rune
    static equipment_enum::rune_range get_range(rune_type in_rune);
    static bool is_rune_effect_adjacent(equipment_enum::type in_type);
    static bool is_target_proper(const equipment_data& in_row, rune_type in_rune);
    static bool is_same_equipment(const equipment_data& in_a, const equipment_data& in_b);  // twins
    // Whether a rune in that cell strengthens an item that touches it. Neither has to be in the layout, so it
    // also serves a drag's preview.
    static bool does_strengthen(const backpack_layout& in_layout, rune_type in_rune,
                                row_col_data in_rune_cell, const equipment_data& in_row,
                                int in_inventory_index);

    // What the runes of one kind give the item; 0 if it is no proper target.
    static float calc_rune_bonus_ratio(const backpack_layout& in_layout, const placed_item& in_item,
                                       rune_type in_rune);
    static float calc_value_ratio_total(const backpack_layout& in_layout, const placed_item& in_item);
    static float calc_cooltime_ratio_total(const backpack_layout& in_layout, const placed_item& in_item);

    // For the item where it lies now, without its tier-4 bonus. False when the number stays as it is.
    static bool apply_ratio(rune_type in_rune, const equipment_info_abstract& in_item,
                            BBNumber& inout_number);
    static bool apply_bonus_value_total(const equipment_info_abstract& in_item, BBNumber& inout_value);
    static bool apply_bonus_cooltime_total(const equipment_info_abstract& in_item, BBNumber& inout_cooltime);
    static bool is_rune_applied(const equipment_info_abstract& in_item, rune_type in_rune);
    static int count_rune_equipped(rune_type in_rune, team_type in_team, int in_preset);
};

}  // namespace ns_equipment
