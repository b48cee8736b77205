#pragma once

#include "game/backpack/model/backpack_fwd.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_equipment {

// Everything an item gains from its neighbours. Rune and tier-4 ratios are summed and applied once: a value
// is multiplied by 1 + ratio, a cooldown divided by 1 + ratio.
struct util_placement_bonus {
    static float calc_value_ratio(const backpack_layout& in_layout, const placed_item& in_item);
    static float calc_cooltime_ratio(const backpack_layout& in_layout, const placed_item& in_item);

    static BBNumber to_factor(float in_ratio);  // 1 + ratio

    // For the item where it lies now. False when there is no bonus.
    static bool apply_rune_bonus_value(const equipment_info_abstract& in_item, BBNumber& inout_value);
    static bool apply_rune_bonus_cooltime(const equipment_info_abstract& in_item, BBNumber& inout_cooltime);
};

}  // namespace ns_equipment
