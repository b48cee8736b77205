/*
 * Gives a unit its battle-start bonuses and later answers how long the team-wide ones still run.
 * use_ability reads the ability ratios, adds shields and buffs to the unit, and stores the buff
 * ids in the unit's data so that the next start can cancel what is left over. The two bonuses of
 * the first seconds are also kept as countdowns in the team's cooltime list, which the is_ and
 * get_..._remain_time functions read. The HP bonus works through a flag in the unit's data:
 * add_hp_max sets it and calc_hp_max_add_battle_start obeys it.
 */
#include "game/battle/abilities/triggers/util_ability_battle_start.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/bonuses/util_value.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/cooltime/cooltime.h"
#include "game/battle/abilities/triggers/trigger_effects.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"

namespace ns_unit::util_ability_battle_start {

using namespace trigger_effects;
using enum ability_index;
using cooltime_type = ns_cooltime::cooltime_enum::type;

namespace {

constexpr int ATK_SPEED_ADD_BATTLE_START_ATTACK_COUNT = 3;
// In a dungeon a share of 0.2 of the HP maximum becomes 0.1.
constexpr double SHIELD_ADD_TO_ALL_TARGET_WHEN_BATTLE_START_DUNGEON_HALF_RATIO = 0.5;
// Seconds.
constexpr float ATK_ADD_ALL_BATTLE_START_TIMES_DURATION = 5;
constexpr float DAMAGE_HURT_REDUCE_ADD_ALL_BATTLE_START_TIMES_DURATION = 5;
// This bonus has no team marker; it exists just as a buff on each soldier.
constexpr float ATK_ADD_SOLDIER_BATTLE_START_TIMES_DURATION = 20;

// Team countdowns that mark the first seconds of a battle for the damage formula.
constexpr auto ATTACK_MARKER = cooltime_type::ABILITY_ATK_ADD_ALL_AFTER_BATTLE_START_TIMES;
constexpr auto REDUCTION_MARKER = cooltime_type::ABILITY_DAMAGE_HURT_REDUCE_ADD_ALL_AFTER_BATTLE_START_TIMES;

// Null when the battle has no such team. The helpers below then start nothing and report a marker
// that isn't running, with 0 seconds left.
ns_cooltime::cooltime* team_cooltime(team_type in_team) {
    auto* team = ns_battle::battle_mgr::instance().get_team(in_team);
    return team ? &team->cooltime() : nullptr;
}

// Several units of a team call this for the same marker. The unique item with a forced reset keeps
// that to one countdown, set back to its full duration, instead of one per unit.
void restart_marker(team_type in_team, cooltime_type in_marker, float in_duration) {
    if (auto* list = team_cooltime(in_team))
        list->add_item(in_marker, in_duration, {.is_unique = true, .is_reset_force = true});
}

bool is_marker_running(team_type in_team, cooltime_type in_marker) {
    const auto* list = team_cooltime(in_team);
    return list && list->is_exist(in_marker);
}

float marker_remain_time(team_type in_team, cooltime_type in_marker) {
    const auto* list = team_cooltime(in_team);
    return list ? list->remain_time(in_marker) : 0;
}

// Returns the buff's countdown id, or -1.
int buff_self(unit& in_unit, buff_index in_buff, BBNumber in_fraction, float in_duration) {
    int id = -1;
    // do_buff reports the id through the pointer. The id is passed on only if the buff landed, so
    // callers can take any value from 0 up as a buff they own.
    const bool has_landed = util_buff::do_buff(
        {.buff_index = in_buff, .ratio = static_cast<float>(in_fraction), .duration = in_duration}, in_unit,
        &in_unit, &id);
    return has_landed ? id : -1;
}

// The grants are independent and add up. They differ in what they are a share of: the unit's HP
// maximum, the HP that its armor gives, or the shield total of the backpack.
void add_shields(unit& in_unit) {
    using ns_equipment::util_value;
    shield_unit(in_unit, own_fraction(in_unit, SHIELD_ADD_TO_MYSELF_WHEN_BATTLE_START_MYSELF), in_unit);

    BBNumber of_hp_max = team_ratio(in_unit, SHIELD_ADD_TO_ALL_WHEN_BATTLE_START_DUNGEON_HALF);
    if (ns_scene::scene_mgr::instance().is_current_scene_dungeon())
        of_hp_max *= SHIELD_ADD_TO_ALL_TARGET_WHEN_BATTLE_START_DUNGEON_HALF_RATIO;
    shield_unit(in_unit, of_hp_max, in_unit);

    const BBNumber of_armor = team_ratio(in_unit, SHIELD_ADD_ALL_USING_ARMOR_WHEN_BATTLE_START);
    if (!of_armor.IsZeroOrBelow()) {
        // The unit's HP stat is rounded up to a whole number before the armor part is worked out.
        // If that part is 200, a team ratio of 0.1 gives a shield of 20.
        const BBNumber armor_hp =
            util_value::calc_hp_max_armor_only(in_unit, BBNumber::Ceiling(in_unit.stat().hp()));
        in_unit.add_shield(armor_hp * of_armor, true, {&in_unit});
    }
    const BBNumber of_shields =
        team_ratio(in_unit, SHIELD_ADD_TO_ALL_USING_BACKPACK_SHIELD_WHEN_BATTLE_START);
    // The backpack total is computed only for a team that holds the ability.
    if (!of_shields.IsZeroOrBelow())
        in_unit.add_shield(util_value::calc_shield_backpack_total(in_unit) * of_shields, true, {&in_unit});
}

// The burst ends by count, not by time. A speed bonus of r divides the interval by 1 + r.
void set_atk_speed_add_battle_start(unit& in_unit) {
    // The buff is permanent, so one left from an earlier battle would stay on if it weren't
    // cancelled here. Buff and count are reset before the ability is checked, which also covers a
    // unit that has lost it.
    in_unit.cancel_atk_speed_add_battle_start_buff();
    unit_data& data = in_unit.data();
    data.atk_speed_add_battle_start_count = 0;
    const BBNumber bonus = own_fraction(in_unit, ATK_SPEED_ADD_AFTER_BATTLE_START_TIMES_MYSELF);
    if (bonus.IsZero()) return;
    // The buff takes a share of the interval, not the speed bonus itself. A bonus of 0.5 becomes
    // 0.5 / 1.5, about 0.33, and an interval shortened by a third means 1.5 times the speed.
    data.atk_speed_add_battle_start_buff_id =
        buff_self(in_unit, buff_index::ATK_SPEED_ADD, bonus / (BBNumber::One + bonus),
                  ns_buff::buff_enum::DURATION_PERMANENT);
    // The count is set only if the buff landed, so a count above 0 implies a valid buff id.
    if (data.atk_speed_add_battle_start_buff_id >= 0)
        data.atk_speed_add_battle_start_count = ATK_SPEED_ADD_BATTLE_START_ATTACK_COUNT;
}

// Soldiers get these as stat buffs; the hero gets the first through the team's marker.
void set_soldier_atk_buffs(unit& in_soldier) {
    unit_data& data = in_soldier.data();
    // Cancelled before the ratio is read, so the old buff goes even if the team no longer has the
    // ability.
    in_soldier.cancel_atk_add_all_battle_start_times_buff();
    // The team ratio is a factor, with 0 for no ability, while the buff wants the part above 1: a
    // factor of 1.2 gives a buff of 0.2.
    if (const BBNumber factor = team_ratio(in_soldier, ATK_ADD_ALL_AFTER_BATTLE_START_TIMES);
        !factor.IsZeroOrBelow()) {
        // Marker and buff get the same duration, so the hero's bonus and the soldiers' end
        // together.
        restart_marker(in_soldier.team(), ATTACK_MARKER, ATK_ADD_ALL_BATTLE_START_TIMES_DURATION);
        data.atk_add_all_battle_start_times_buff_id = buff_self(
            in_soldier, buff_index::ATK_ADD, factor - BBNumber::One, ATK_ADD_ALL_BATTLE_START_TIMES_DURATION);
    }
    // Kept under an id of its own, because this buff outlasts the one above and must be cancelled
    // separately.
    in_soldier.cancel_atk_add_soldier_battle_start_times_buff();
    if (const BBNumber factor = team_ratio(in_soldier, ATK_ADD_SOLDIER_AFTER_BATTLE_START_TIMES);
        !factor.IsZeroOrBelow()) {
        data.atk_add_soldier_battle_start_times_buff_id =
            buff_self(in_soldier, buff_index::ATK_ADD, factor - BBNumber::One,
                      ATK_ADD_SOLDIER_BATTLE_START_TIMES_DURATION);
    }
}

// Also takes the bonus away again when the ability is gone.
void add_hp_max(unit& in_unit) {
    // std::exchange stores the new state and returns the old one, so the maximum is refreshed only
    // on a change. The flag has to be written first, since calc_hp_max_add_battle_start reads it.
    const bool is_held = !get_hp_max_add_battle_start_ratio(in_unit).IsZero();
    if (std::exchange(in_unit.data().hp_max_add_battle_start_activated, is_held) != is_held)
        in_unit.refresh_hp_max();
}

}  // namespace

// Returns false if the unit was passed over. It can be called again for each battle: earlier buffs
// are cancelled and markers restarted.
bool use_ability(unit& in_unit) {
    if (in_unit.is_dead() || in_unit.is_hero()) return false;
    add_shields(in_unit);
    set_atk_speed_add_battle_start(in_unit);
    if (in_unit.is_soldier()) set_soldier_atk_buffs(in_unit);
    // Unlike the attack bonus, this one has no buff on the units. The marker alone carries it, and
    // any unit that gets this far can start it, not just a soldier.
    if (!team_ratio(in_unit, DAMAGE_HURT_REDUCE_ADD_ALL_AFTER_BATTLE_START_TIMES).IsZeroOrBelow())
        restart_marker(in_unit.team(), REDUCTION_MARKER,
                       DAMAGE_HURT_REDUCE_ADD_ALL_BATTLE_START_TIMES_DURATION);
    // Comes after the shields, so a maximum raised here doesn't enlarge them.
    add_hp_max(in_unit);
    return true;
}

// Takes off a share of the time still left, not of the full countdown: 2 seconds left and a share
// of 0.25 remove 0.5 seconds. Without the ability or a running countdown the result is false.
bool sub_first_attack_cooltime(unit& in_unit) {
    if (in_unit.is_dead() || in_unit.is_hero()) return false;
    const auto share = static_cast<float>(own_fraction(in_unit, ATK_COOLTIME_FIRST_SUB_RATIO_MYSELF));
    const float seconds = in_unit.attack_remain_cooltime() * share;
    return seconds > 0 && in_unit.sub_attack_cooltime_remain(seconds);
}

// Says what the unit's ability offers, whether or not the bonus has been activated.
BBNumber get_hp_max_add_battle_start_ratio(const unit& in_unit) {
    return own_fraction(in_unit, HP_MAX_ADD_WHEN_BATTLE_START_MYSELF);
}

// Until add_hp_max has set the flag, the base comes back unchanged, even if the unit holds the
// ability. The result is rounded up: a base of 1001 with a bonus of 0.1 gives 1101.1, so 1102.
BBNumber calc_hp_max_add_battle_start(const unit& in_unit, BBNumber in_hp_max_base) {
    if (!in_unit.data().hp_max_add_battle_start_activated) return in_hp_max_base;
    const BBNumber bonus = get_hp_max_add_battle_start_ratio(in_unit);
    return bonus.IsZero() ? in_hp_max_base : BBNumber::Ceiling(in_hp_max_base * (BBNumber::One + bonus));
}

// make_atk_ability_list asks this for the hero alone, as soldiers already carry the bonus in their
// attack stat.
bool is_atk_add_all_battle_start_times_active(team_type in_team) {
    return is_marker_running(in_team, ATTACK_MARKER);
}

bool is_damage_hurt_reduce_add_all_battle_start_times_active(team_type in_team) {
    return is_marker_running(in_team, REDUCTION_MARKER);
}

float get_atk_add_all_battle_start_times_remain_time(team_type in_team) {
    return marker_remain_time(in_team, ATTACK_MARKER);
}

float get_damage_hurt_reduce_add_all_battle_start_times_remain_time(team_type in_team) {
    return marker_remain_time(in_team, REDUCTION_MARKER);
}

}  // namespace ns_unit::util_ability_battle_start
