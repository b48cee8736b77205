/*
 * Works out how many seconds a unit waits between two attacks. calc_cooltime() takes the attack
 * speed stat as the interval and applies the summed speed bonuses, a soldier's cooltime
 * reductions, the debuffs, a soldier's share cut and finally the flat seconds. Each step works on
 * what the previous one left, so the order affects the result. The helpers gather their values at
 * each call from the unit, its team and the backpack, and store nothing.
 */
#include "game/battle/units/brain/util_attack_cooltime.h"

#include <array>

#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/ability_container.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/util_atk_speed_common.h"
#include "game/battle/abilities/util_operation.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/units/hits/util_unit.h"
#include "game/battle/units/unit.h"
#include "game/roster/soldiers/tables/soldier_data.h"

namespace ns_unit::util_attack_cooltime {

namespace {

namespace speed = ns_ability::util_atk_speed_common;
using ns_global_buff::global_buff_mgr;

// The speed bonuses add up as fractions: 0.1 is 10 % more attacks.
BBNumber calc_speed_bonus(const unit& in_unit) {
    const auto& own = in_unit.ability_container();
    const auto team = in_unit.team();

    BBNumber sum;
    speed::add_sum_fraction(own.get_ratio_convert(ability_index::ATK_SPEED_ADD_MYSELF), sum);
    speed::add_sum_fraction(speed::calc_common_add_sum(team), sum);
    // The bonus already counts when the HP ratio is exactly at the threshold.
    if (in_unit.hp_ratio() <= ATK_SPEED_ADD_WHEN_HP_LOW_MYSELF_HP_RATIO)
        speed::add_sum_fraction(own.get_ratio_convert(ability_index::ATK_SPEED_ADD_WHEN_HP_LOW_MYSELF), sum);
    // What follows are team bonuses for soldiers, so other kinds are finished here.
    if (!in_unit.is_soldier()) return sum;

    ns_ability::ability_list bonuses{ability_index::ATK_SPEED_ADD_SOLDIER_REALTIME};
    // Only the player's team has this bonus, from the first kill on; further kills do not add it
    // again.
    bonuses.add_if(
        team == unit::team_type::MY_TEAM && ns_battle::battle_info_mgr::instance().enemy_kill_count() > 0,
        ability_index::ATK_SPEED_ADD_SOLDIER_AFTER_ENEMY_KILL);
    // A soldier gets both the bonus of its faction and that of its equipment type. Without soldier
    // data these two are left out and the others still apply.
    if (const auto* soldier = util_unit::get_soldier_data(in_unit)) {
        bonuses.add(converter_ability_atk_speed_add::get_ability_soldier(soldier->faction));
        bonuses.add(converter_ability_atk_speed_add::get_ability_soldier(soldier->equipment_type));
    }
    bonuses.add_if(in_unit.formation_type() == unit_enum::formation_type::BACK,
                   ability_index::ATK_SPEED_ADD_SOLDIER_BACK);
    for (ability_index bonus : bonuses) speed::add_sum_team(bonus, team, sum);
    return sum;
}

// The team's cooltime reductions for a soldier, combined into one factor; 0 for none.
BBNumber calc_soldier_cooltime_sub(const unit& in_unit) {
    const auto& backpack = ns_equipment::equipment_mgr::instance();
    const auto team = in_unit.team();

    ns_ability::ability_list reductions;
    if (const auto* soldier = util_unit::get_soldier_data(in_unit))
        reductions.add(converter_ability_cooltime_sub_add::get_ability_soldier(soldier->faction));
    reductions.add(ability_index::COOLTIME_SUB_SOLDIER);
    // Two ranged weapons are enough, and more of them do not add the reduction again.
    reductions.add_if(backpack.calc_count_ranged(team) >= 2,
                      ability_index::COOLTIME_SUB_SOLDIER_WHEN_RANGED_WEAPON_2_IN_BACKPACK);
    reductions.add_if(backpack.is_exist_type(team, ns_equipment::equipment_enum::type::STAFF),
                      ability_index::COOLTIME_SUB_SOLDIER_WHEN_STAFF_EXIST_IN_BACKPACK);

    BBNumber total;
    for (ability_index reduction : reductions) {
        // calc_operation_similar() takes a list of ratios, so each reduction is wrapped in an
        // array of one and merged into the total in turn.
        const std::array ratio{global_buff_mgr::instance().get_team_buff_ratio(reduction, team)};
        ns_ability::util_operation::calc_operation_similar(speed::ABILITY_INDEX_ATK_SPEED_ADD_BASE, total,
                                                           ratio);
    }
    return total;
}

// The share that a soldier's interval is shortened by: the first in a battle, or by chance a later one.
BBNumber calc_soldier_share_cut(const unit& in_unit, bool in_is_init) {
    const auto& team_buffs = global_buff_mgr::instance();
    // The first interval of a battle uses only the battle start share; the skill share is not
    // consulted for it.
    if (in_is_init)
        return team_buffs.get_team_buff_ratio(ability_index::COOLTIME_SUB_SOLDIER_WHEN_BATTLE_START,
                                              in_unit.team());
    const auto* record =
        team_buffs.get_ability_stat_data(ability_index::COOLTIME_SUB_WHEN_SKILL_USE_SOLDIER, in_unit.team());
    // is_enable_use() is asked at each call, so the share can differ from one interval to the
    // next. A missing record means no cut.
    return record && record->is_enable_use() ? record->ratio_real() : BBNumber::Zero;
}

// The unit's own flat reductions, in seconds.
BBNumber calc_flat_cut(const unit& in_unit, const options& in_options) {
    ns_ability::ability_list cuts;
    // The flags are independent, so up to three cuts can add up in one interval.
    cuts.add_if(in_options.sub_once, ability_index::ATK_COOLTIME_SUB_ONCE_AFTER_ATTACK_MYSELF);
    cuts.add_if(in_options.sub_after_attack_multi, ability_index::ATK_COOLTIME_SUB_AFTER_ATTACK_MULTI_MYSELF);
    cuts.add_if(in_options.sub_after_enemy_kill, ability_index::ATK_COOLTIME_SUB_AFTER_ENEMY_KILL_MYSELF);

    BBNumber seconds;
    // A negative value counts as 0, so that it cannot lengthen the interval: 0.5 and -0.2 give 0.5
    // seconds.
    for (ability_index cut : cuts) seconds += BBNumber::Max(in_unit.ability_container().get_ratio(cut), 0);
    return seconds;
}

}  // namespace

float calc_cooltime(const unit& in_unit, const options& in_options) {
    BBNumber interval = in_unit.stat().attack_speed();
    // A stat of zero or below gives no interval to work on. Returning here keeps the -1 from being
    // raised to the minimum at the end.
    if (interval.IsZeroOrBelow()) return -1;

    // Changes interval in place, so a second call builds on the result of the first.
    auto speed_up = [&](BBNumber in_factor) {
        ns_ability::util_operation::calc_operation_real(speed::ABILITY_INDEX_ATK_SPEED_ADD_BASE, in_factor,
                                                        interval);
    };
    speed_up(speed::make_multiply(calc_speed_bonus(in_unit)));
    if (in_unit.is_soldier()) speed_up(calc_soldier_cooltime_sub(in_unit));
    speed::apply_sub_all_debuff(in_unit.team(), interval);
    if (in_unit.is_soldier()) {
        const BBNumber share = calc_soldier_share_cut(in_unit, in_options.is_init);
        // A share of 0.25 turns 4 seconds into 3; zero or below leaves the interval as it is.
        if (!share.IsZeroOrBelow()) interval *= BBNumber::One - share;
    }
    // Subtracted last, so none of the factors above scale these seconds: 2 seconds with a cut of
    // 0.5 become 1.5. A cut larger than the interval gives a negative number, which the next line
    // lifts to ATK_COOLTIME_MIN.
    interval -= calc_flat_cut(in_unit, in_options);
    return std::max(static_cast<float>(interval), ATK_COOLTIME_MIN);
}

}  // namespace ns_unit::util_attack_cooltime
