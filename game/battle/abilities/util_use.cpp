/*
 * Carries out an ability record at the moment it is gained, by changing the player's run: food,
 * coins, HP, a revived soldier, a relic, or an ability stored with one soldier. A record is
 * offered to the direct, random and target groups in turn, and the first that reports success ends
 * the search. The groups share the helpers in run_effects, which check their input, change the run
 * or the units, and answer whether the record took effect. Helpers that change HP finish with the
 * HP backup, while a lasting ability goes into the soldier's info, followed by a stat reset, a
 * save and a refresh event.
 */
#include "game/battle/abilities/util_use.h"

#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/unit.h"
#include "game/core/numbers/amounts.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_ability {

namespace {

namespace run_effects {

using ns_stage::stage_info_mgr;
using ns_team::util_team_my;
using ns_unit::unit;
using ns_unit::soldier::soldier_mgr;
using ns_unit_obj::unit_obj_mgr;

constexpr auto SOLDIER = ns_unit::unit_enum::unit_type::SOLDIER;

// Soldiers carry their HP from battle to battle through this backup.
bool keep_hp() {
    soldier_mgr::instance().set_play_stat_backup();
    return true;
}

// in_sign is +1 to give and -1 to take, and in_amount carries the size alone, so zero or a
// negative amount is refused.
bool change_food(int in_amount, int in_sign) {
    if (in_amount <= 0) return false;
    auto& run = stage_info_mgr::instance();
    run.set_food(run.food() + in_sign * in_amount);
    return true;
}

bool do_coin_add(int in_amount) {
    if (in_amount <= 0) return false;
    auto& run = stage_info_mgr::instance();
    run.set_coin(run.coin() + in_amount);
    return true;
}

// The loss is rounded up, so even a tiny share costs one coin: 0.25 of 10 coins is 2.5, which
// takes 3 and leaves 7. A fraction above 1 stops at zero coins.
bool do_coin_sub_ratio(BBNumber in_fraction) {
    auto& run = stage_info_mgr::instance();
    if (in_fraction.IsZeroOrBelow() || run.coin() <= 0) return false;
    run.set_coin(std::max(0, run.coin() - static_cast<int>(BBNumber::Ceiling(in_fraction * run.coin()))));
    return true;
}

// The shield takes its part first.
void lose_hp(unit& in_unit, BBNumber in_loss) {
    // do_hp_sub_all arrives here with zero for a unit that has 1 HP left. Such a unit must neither
    // lose HP nor show a hurt effect.
    if (in_loss.IsZeroOrBelow()) return;
    in_unit.sub_hp(in_loss, true);
    unit_obj_mgr::instance().event_hurt_effect.raise(in_unit, ns_unit::unit_enum::unit_type::NONE, in_loss,
                                                     false);
}

// Never kills.
bool do_hp_sub_all(BBNumber in_fraction, BBNumber (unit::*in_base)() const) {
    // in_base selects the HP that the share is taken from, current or maximum. The rounded loss is
    // capped at the current HP less one: a unit with 30 of 200 HP and a fraction of 0.25 of the
    // maximum would lose 50, so it loses 29 at most.
    const auto units = util_team_my::instance().get_unit_list();
    for (unit* each : units)
        lose_hp(*each, BBNumber::Min(BBNumber::Ceiling((each->*in_base)() * in_fraction),
                                     each->hp() - BBNumber::One));
    // The backup comes after the whole loop, so it holds the losses of all units. An empty team
    // reports false and makes no backup.
    return !units.empty() && keep_hp();
}

bool do_hp_sub_soldier_random(BBNumber in_fraction) {
    unit* soldier = util_team_my::instance().find_unit_random(SOLDIER);
    if (!soldier) return false;
    // Unlike do_hp_sub_all, this loss has no cap at the HP that is left, so the soldier can die of
    // it.
    lose_hp(*soldier, BBNumber::Ceiling(soldier->hp_max() * in_fraction));
    // The death is dealt with before the backup is taken, so the backup describes the party
    // without him.
    if (soldier->is_dead()) {
        soldier->dead();
        ns_stage::stage_mgr::instance().event_unit_dead_after_move.raise();  // he may have been the last
    }
    return keep_hp();
}

bool do_heal(unit* in_unit, BBNumber in_fraction) {
    // The callers pass on whatever their search found, so null means that no unit matched and the
    // record had no effect.
    if (!in_unit) return false;
    in_unit->add_hp_ratio(in_fraction, false);
    return keep_hp();
}

bool do_heal_soldier(BBNumber in_fraction) {
    // The result does not depend on how much was healed: keep_hp answers true, so the record
    // counts as used even at full HP.
    util_team_my::instance().heal_units(in_fraction);
    return keep_hp();
}

bool do_revival_soldier(BBNumber in_fraction) {
    unit* fallen = util_team_my::instance().get_dead_unit();
    // The event is raised only when a fallen unit was found and the HP was really added; otherwise
    // the record reports no effect.
    if (!fallen || !fallen->add_hp_ratio(in_fraction, true)) return false;
    unit_obj_mgr::instance().event_revival.raise(*fallen);
    return keep_hp();
}

bool do_adventure_item_add() {
    auto& relics = ns_maze_obj::adventure_item::adventure_item_mgr::instance();
    auto& run = stage_info_mgr::instance();
    const int id = relics.make_random_id();
    // A negative id means that no relic could be drawn. The popup needs the item as the run holds
    // it, hence the lookup by id after the add.
    if (id < 0 || !run.add_item_adventure_item(id)) return false;
    const auto* held = run.get_item_adventure_item(id);
    return held && relics.show_take_popup(*held);
}

// The soldier keeps the ability for the rest of the run.
bool add_ability_backup(unit* in_soldier, ability_index in_index, BBNumber in_ratio) {
    // A null soldier and a soldier without info both end as a null info, so one test covers them,
    // and nothing is changed before it.
    auto* info = in_soldier ? soldier_mgr::get_soldier_info(*in_soldier) : nullptr;
    if (!info || in_ratio.IsZeroOrBelow()) return false;
    info->add_ability_backup({in_index, in_ratio, ability_stat_data::target::TEAM_MY});
    // The reset has to follow the add, or the new ability would be missing from the stats.
    // Listeners are told last, when the stats are up to date.
    in_soldier->reset_stat(true);
    ns_unit::soldier::soldier_info_mgr_my::instance().save();
    unit_obj_mgr::instance().event_ability_refresh.raise(in_soldier);
    return true;
}

}  // namespace run_effects

}  // namespace

bool util_use::do_use(const ability_stat_data& in_record) {
    // The || stops at the first success, so a record takes effect in one group at most.
    return util_use_direct::do_use(in_record) || util_use_random::do_use(in_record) ||
           util_use_target::do_use(in_record);
}

bool util_use_direct::do_use(const ability_stat_data& in_record) {
    using enum ability_index;
    using namespace run_effects;
    // Only this group asks for the ONCE type; the other two decide by the kind alone.
    if (!in_record.is_valid() || in_record.effect_type() != ability_enum::effect_type::ONCE) return false;

    // Two kinds are handled before the check of ratio_real: the relic needs no ratio, and the food
    // and coin kind reads two separate numbers.
    if (in_record.index == ADVENTURE_ITEM_ADD_DIRECT) return do_adventure_item_add();
    if (in_record.index == FOOD_SUB_AND_COIN_SUB_PERCENT_DIRECT) {
        // Both losses are tried and their results ignored, so the record counts as used even when
        // the player has no coins. ratio_sub is a percentage and becomes the fraction that
        // do_coin_sub_ratio expects.
        change_food(in_record.ratio_int(), -1);
        do_coin_sub_ratio(percent_to_decimal(in_record.ratio_sub));
        return true;
    }

    // Its meaning depends on the kind: an amount for gaining or losing food and for gaining coins,
    // a fraction for the coin loss and for everything that touches HP, where 0.2 is a fifth.
    const BBNumber value = in_record.ratio_real();
    if (value.IsZeroOrBelow()) return false;
    auto& team = util_team_my::instance();
    switch (in_record.index) {
        case FOOD_ADD_DIRECT: return change_food(static_cast<int>(value), +1);
        case FOOD_SUB_DIRECT: return change_food(static_cast<int>(value), -1);
        case COIN_ADD_DIRECT_USING_FORMULA: return do_coin_add(static_cast<int>(value));
        case COIN_SUB_DIRECT: return do_coin_sub_ratio(value);
        case HP_CURRENT_SUB_ALL_USING_CURRRENT_DIRECT: return do_hp_sub_all(value, &unit::hp);
        case HP_CURRENT_SUB_ALL_USING_MAX_DIRECT: return do_hp_sub_all(value, &unit::hp_max);
        case HP_CURRENT_SUB_SOLDIER_RANDOM_1_DIRECT: return do_hp_sub_soldier_random(value);
        case HEAL_SOLDIER_DIRECT: return do_heal_soldier(value);
        case HEAL_SOLDIER_RANDOM_1_DIRECT:
            return do_heal(team.find_unit_random(SOLDIER, {.hurt_only = true}), value);
        case HEAL_SOLDIER_MIN_HP_RATIO_DIRECT:
            return do_heal(util_use_target::find_target(in_record.index), value);
        case REVIVAL_SOLDIER_DIRECT: return do_revival_soldier(value);
        default: return false;
    }
}

bool util_use_random::do_use(const ability_stat_data& in_record) {
    using enum ability_index;
    using namespace run_effects;
    // The record's kind says how the soldier is chosen, but he stores the matching MYSELF kind. He
    // is drawn inside the lambda, so a record of another kind draws nobody.
    const auto grant = [&](ability_index in_own_kind) {
        return add_ability_backup(util_team_my::instance().find_unit_random(SOLDIER), in_own_kind,
                                  in_record.ratio);
    };
    switch (in_record.index) {
        case ATK_ADD_SOLDIER_RANDOM_1: return grant(ATK_ADD_MYSELF);
        case CRITICAL_PROB_ADD_SOLDIER_RANDOM_1: return grant(CRITICAL_PROB_ADD_MYSELF);
        case ATK_SPEED_ADD_SOLDIER_RANDOM_1: return grant(ATK_SPEED_ADD_MYSELF);
        default: return false;
    }
}

bool util_use_target::do_use(const ability_stat_data& in_record) {
    using enum ability_index;
    if (!ability_mgr::is_target_rule(in_record.index)) return false;
    // Each target rule other than ATK_ADD_SOLDIER_MAX_ATK_1 gets the damage reduction. A new rule
    // therefore needs its own choice here as well as a case in find_target.
    const auto own_kind =
        in_record.index == ATK_ADD_SOLDIER_MAX_ATK_1 ? ATK_ADD_MYSELF : DAMAGE_HURT_REDUCE_ADD_MYSELF;
    return run_effects::add_ability_backup(find_target(in_record.index), own_kind, in_record.ratio);
}

ns_unit::unit* util_use_target::find_target(ability_index in_index) {
    using enum ability_index;
    // The direct heal uses this search too. Its rule names no unit type, while the other two look
    // at soldiers only.
    const auto& team = ns_team::util_team_my::instance();
    switch (in_index) {
        case HEAL_SOLDIER_MIN_HP_RATIO_DIRECT: return team.find_unit_min_hp_ratio();
        case ATK_ADD_SOLDIER_MAX_ATK_1: return team.find_unit_max_attack(run_effects::SOLDIER);
        case DAMAGE_HURT_REDUCE_ADD_SOLDIER_MAX_HP_1: return team.find_unit_max_hp_max(run_effects::SOLDIER);
        default: return nullptr;
    }
}

}  // namespace ns_ability
