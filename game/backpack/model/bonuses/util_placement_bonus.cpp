/*
 * Adds up what runes and tier-4 conditions give an item and applies the sum as one factor. The
 * ratio methods work on any layout, including a preview; the two apply methods build a layout of
 * the item's saved backpack first and then use those same ratio methods, so both routes agree.
 */
#include "game/backpack/model/bonuses/util_placement_bonus.h"

#include "game/backpack/model/bonuses/backpack_layout.h"
#include "game/backpack/model/bonuses/util_rune.h"
#include "game/backpack/model/bonuses/util_t4_condition.h"

namespace ns_equipment {

namespace {

// Copies the whole backpack at each call, so code that handles many items should build one layout
// and call the ratio methods itself. An item that isn't placed gets 0.
float ratio_where_it_lies(const equipment_info_abstract& in_item,
                          float (*in_calc)(const backpack_layout&, const placed_item&)) {
    const backpack_layout layout(in_item.team(), in_item.preset());
    const placed_item* placed = layout.find(in_item.inventory_index());
    return placed ? in_calc(layout, *placed) : 0;
}

}  // namespace

float util_placement_bonus::calc_value_ratio(const backpack_layout& in_layout, const placed_item& in_item) {
    return util_rune::calc_value_ratio_total(in_layout, in_item) +
           util_t4_condition::calc_bonus_value_ratio(in_layout, in_item);
}

float util_placement_bonus::calc_cooltime_ratio(const backpack_layout& in_layout,
                                                const placed_item& in_item) {
    return util_rune::calc_cooltime_ratio_total(in_layout, in_item) +
           util_t4_condition::calc_bonus_cooltime_ratio(in_layout, in_item);
}

// Rounds away the float's noise, which would otherwise lift 60 * 1.15 to 70 when a result is rounded up.
BBNumber util_placement_bonus::to_factor(float in_ratio) {
    constexpr double PRECISION = 1e5;
    // A float 0.15 is really about 0.150000006; times 1e5 it rounds to 15000, which gives exactly
    // the double nearest 0.15 before 1 is added.
    return 1 + std::round(in_ratio * PRECISION) / PRECISION;
}

// Leaves the value untouched when it returns false.
bool util_placement_bonus::apply_rune_bonus_value(const equipment_info_abstract& in_item,
                                                  BBNumber& inout_value) {
    const float ratio = ratio_where_it_lies(in_item, calc_value_ratio);
    if (ratio <= 0) return false;
    inout_value *= to_factor(ratio);
    return true;
}

bool util_placement_bonus::apply_rune_bonus_cooltime(const equipment_info_abstract& in_item,
                                                     BBNumber& inout_cooltime) {
    // An item without a cooldown leaves here, before the cost of building a layout.
    if (inout_cooltime.IsZeroOrBelow()) return false;
    const float ratio = ratio_where_it_lies(in_item, calc_cooltime_ratio);
    if (ratio <= 0) return false;
    // Dividing by a factor above 1 shortens the wait without ever reaching 0: a ratio of 0.25
    // turns 5 seconds into 4.
    inout_cooltime /= to_factor(ratio);
    return true;
}

}  // namespace ns_equipment
