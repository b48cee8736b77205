/*
 * Gathers a team's attack speed bonus and holds the steps that change a cooldown. Each source adds
 * its fraction to one running sum, and the sum becomes a factor once, at the end. Bonuses
 * therefore add up instead of compounding: 20% and 30% give 1.5, not 1.56. The slow and the lower
 * limit work on the interval itself.
 */
#include "game/battle/abilities/util_atk_speed_common.h"

#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/triggers/util_ability_per_sec.h"
#include "game/core/numbers/amounts.h"

namespace ns_ability::util_atk_speed_common {

using ns_global_buff::global_buff_mgr;

bool add_sum_team(ability_index in_index, team_type in_team, BBNumber& inout_sum) {
    const BBNumber percent = global_buff_mgr::instance().get_team_buff_ratio_sum_raw(in_index, in_team);
    // The raw team sum is a percentage, so 25 goes into the sum as 0.25.
    return add_sum_fraction(percent_to_decimal(percent), inout_sum);
}

bool add_sum_multiply(BBNumber in_multiply, BBNumber& inout_sum) {
    // A factor of 1.3 adds 0.3. A factor of 0, which make_multiply returns for no bonus, becomes
    // -1 and is dropped.
    return add_sum_fraction(in_multiply - BBNumber::One, inout_sum);
}

bool add_sum_fraction(BBNumber in_fraction, BBNumber& inout_sum) {
    if (in_fraction.IsZeroOrBelow()) return false;
    inout_sum += in_fraction;
    return true;
}

BBNumber make_multiply(BBNumber in_sum) {
    // Test the result for 0 before scaling with it, because 0 stands for "no bonus" and is not a
    // usable factor.
    return in_sum.IsZeroOrBelow() ? BBNumber::Zero : BBNumber::One + in_sum;
}

BBNumber calc_common_add_sum(team_type in_team) {
    using enum ability_index;
    using item_type = ns_equipment::equipment_enum::type;
    const auto& backpack = ns_equipment::equipment_mgr::instance();

    BBNumber sum;
    add_sum_team(ATK_SPEED_ADD_ALL_REALTIME, in_team, sum);
    // The backpack is asked on each call, so the bonus is gone from the next calculation once no
    // wand is left.
    if (backpack.is_exist_type(in_team, item_type::WAND))
        add_sum_team(ATK_SPEED_ADD_ALL_WHEN_WAND_EXIST_IN_BACKPACK, in_team, sum);
    if (backpack.is_exist_type(in_team, item_type::SWORD_SHORT))
        add_sum_team(ATK_SPEED_ADD_ALL_WHEN_SWORD_SHORT_EXIST_IN_BACKPACK, in_team, sum);
    if (backpack.calc_count_melee(in_team) >= 2)
        add_sum_team(ATK_SPEED_ADD_ALL_WHEN_MELEE_WEAPON_2_IN_BACKPACK, in_team, sum);
    add_sum_team(ATK_SPEED_ADD_ALL_PER_CHEST_OPEN, in_team, sum);
    // This bonus arrives as a factor, unlike the percentages above, and so takes the other way
    // into the sum.
    add_sum_multiply(ns_unit::util_ability_per_sec::get_atk_speed_add_all_per_sec_ratio(in_team), sum);
    return sum;
}

BBNumber calc_common_add_ratio(team_type in_team) { return make_multiply(calc_common_add_sum(in_team)); }

void apply_sub_all_debuff(team_type in_team, BBNumber& inout_cooltime) {
    const BBNumber factor =
        global_buff_mgr::instance().get_team_buff_ratio(ability_index::ATK_SPEED_SUB_ALL, in_team);
    // Zero means that no slow is active; multiplying by it would wipe out the interval.
    if (!factor.IsZeroOrBelow()) inout_cooltime *= factor;
}

void clamp_min(BBNumber in_min, BBNumber& inout_cooltime) {
    // The limit holds if this is the last step; a later factor below 1 could take the value under
    // it again.
    inout_cooltime = BBNumber::Max(inout_cooltime, in_min);
}

}  // namespace ns_ability::util_atk_speed_common
