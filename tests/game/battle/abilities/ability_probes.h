/*
 * Reads single numbers out of a prepared battle or run, so that an ability's effect can be
 * compared as a plain double. A probe is a callable that takes the trial: simple ones are inline
 * functions, while those that need a setting, such as a stat or a cooldown type, are lambdas
 * returned by a builder function. The values come from the game's own calculations on the trial's
 * subject, ally, hero, foe and item, or from the stage, shop and team buff code. Some probes
 * change the trial as they read: shield_gained adds a shield, and the shield and potion probes
 * replace the scenario's item through item_of.
 */
#pragma once
#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/battle/equipment_battle_list.h"
#include "game/backpack/model/bonuses/backpack_layout.h"
#include "game/backpack/model/bonuses/util_rune.h"
#include "game/backpack/model/bonuses/util_value.h"
#include "game/backpack/model/shop/util_make.h"
#include "game/backpack/model/shop/util_price.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/cooltime/cooltime.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/units/stats/util_stat_formula.h"
#include "game/core/time/timer_helper.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/soldiers/soldier_stat_display.h"
#include "tests/game/battle/abilities/ability_trial.h"

// The numbers that ability texts speak of, read from the game's own rules.
namespace probes {

using namespace ns_unit;
using probe = std::function<double(ability_trial&)>;
using ns_equipment::util_value;
using cooltime_type = unit::cooltime_type;
using trial = ability_trial;

inline double number(BBNumber in_value) { return static_cast<double>(in_value); }
// A total of zero means no buff and reads as the neutral factor 1. Another total is taken as the
// whole factor, so foe_attack_cut turns 0.7 into a cut of 0.3.
inline double buff_factor(const unit& in_unit, stat_enum::index in_stat) {
    const BBNumber total = in_unit.stat().get_buff_ratio_total(in_stat);
    return total.IsZero() ? 1 : number(total);
}

// ---- damage
inline double soldier_damage(trial& t) {
    return number(
        util_damage::calc_damage_battle(t.scenario.damage_scene, t.subject(), t.foe(), t.scenario.hit));
}
// The hero deals this blow, not the subject. It works on a copy of the scenario's hit, so the
// item's index and attack do not leak into a later probe of the same trial.
inline double weapon_damage(trial& t) {
    damage_input hit = t.scenario.hit;
    hit.equipment_index = t.item().equipment_index();
    hit.equipment_atk = t.item().value() * 10;
    return number(util_damage::calc_damage_battle(t.scenario.damage_scene, t.hero(), t.foe(), hit));
}
inline double next_strike(trial& t) { return t.strike(); }
// The foe strikes the subject and the damage is inverted, so less damage reads as more resistance:
// 100 down to 80 moves it from 0.01 to 0.0125, a factor of 1.25. The blow must do some damage,
// since it is the divisor.
inline double resistance(trial& t) {
    damage_input hit = t.scenario.hit;
    hit.skill_ratio = 1000;
    return 1 / number(util_damage::calc_damage_battle(t.scenario.damage_scene, t.foe(), t.subject(), hit));
}
inline double penetration(trial&) { return util_damage::calc_penetration_ratio(trial::MY_TEAM); }
// A std::function that passes just the trial cannot use the default argument, so this is called
// from inside lambdas instead of being listed as a probe itself.
inline double foe_hp_lost(trial& t, int in_foe = 0) {
    return number(t.foe(in_foe).hp_max() - t.foe(in_foe).hp());
}

// ---- rolls
inline double crit_chance(trial& t) {
    // The -1 stands where weapon_crit_chance passes an equipment index, so no item is named here.
    return util_damage::calc_critical_rate(t.subject(), t.foe(), 0.3f, -1);
}
inline double weapon_crit_chance(trial& t) {
    return util_damage::calc_critical_rate(t.hero(), t.foe(), 0.3f, t.item().equipment_index());
}
inline double crit_damage(trial& t) { return number(util_damage::calc_critical_multiplier(t.subject(), -1)); }
inline double weapon_crit_damage(trial& t) {
    return number(util_damage::calc_critical_multiplier(t.hero(), t.item().equipment_index()));
}
inline double hit_chance(trial& t) { return util_damage::calc_hit_rate(t.subject(), t.foe()); }
inline double dodge_chance(trial& t) { return 1 - util_damage::calc_hit_rate(t.foe(), t.subject()); }

// ---- stats
inline double attack(trial& t) { return number(t.subject().stat().attack()); }
inline double ally_attack(trial& t) { return number(t.ally().stat().attack()); }
inline double shown_attack(trial& t) {  // on the soldier's page
    return number(soldier::make_stat_display(t.subject().unit_index(), trial::MY_TEAM)->attack);
}
inline double max_hp(trial& t) { return number(t.subject().hp_max()); }
inline double base_hp(trial& t) {
    return number(t.subject().stat().get_stat_origin_value(stat_enum::index::HP));
}
inline double defence(trial& t) { return buff_factor(t.subject(), stat_enum::index::DEFENSE); }
inline double defence_level(trial& t) {  // the effective level behind the share that defence removes
    using namespace util_stat_formula;
    // Solves share = anchor + sensitivity * (level - opponent level) for the level. With a
    // sensitivity of 0.01, a share 0.02 above the anchor lies two levels above the opponent.
    const float above_anchor =
        util_damage::calc_damage_reduce_ratio(t.subject(), t.foe()) - ANCHOR_DAMAGE_REDUCE;
    return above_anchor / SENSITIVITY_CRITICAL_DEFENSE + util_damage::calc_opponent_lv(t.foe());
}
// The stat is captured by value, so the returned probe can outlive this call.
inline probe rating(stat_enum::index in_stat) {
    return [=](trial& t) { return number(t.subject().stat().get_stat_value(in_stat)); };
}
inline double ally_dodge_rating(trial& t) { return buff_factor(t.ally(), stat_enum::index::DODGE); }
inline double foe_attack(trial& t) { return number(t.foe().stat().attack()); }
inline double foe_attack_cut(trial& t) { return 1 - buff_factor(t.foe(), stat_enum::index::ATTACK); }
inline double foe_cooldown(trial& t) { return t.foe().attack_cooltime(); }

// ---- time
inline double cooldown(trial& t) { return t.subject().attack_cooltime(); }
// The inverse makes a gain in speed a factor above 1: a cooldown cut from 2 to 1.6 moves this from
// 0.5 to 0.625.
inline double speed(trial& t) { return 1 / cooldown(t); }
inline double cooldown_left(trial& t) { return t.subject().attack_remain_cooltime(); }
// Read this right after an attack has started the cooldown: 2 in full with 1.5 left gives 0.5.
inline double cooldown_saved(trial& t) { return cooldown(t) - cooldown_left(t); }
inline double item_cooldown(trial& t) {
    return t.battle.my_team().equipment_battle_list().calc_cooltime(t.item());
}
inline double item_speed(trial& t) { return 1 / item_cooldown(t); }

// ---- HP and shields, as shares of the maximum
inline double hp_share(trial& t) { return t.subject().hp_ratio(); }
inline double hp_lost_share(trial& t) { return 1 - hp_share(t); }
inline double ally_hp_share(trial& t) { return t.ally().hp_ratio(); }
inline double shield_share(trial& t) { return number(t.subject().shield() / t.subject().hp_max()); }
inline double ally_shield_share(trial& t) { return number(t.ally().shield() / t.ally().hp_max()); }
// Reading this changes the subject. It returns the total shield, so a shield held beforehand would
// be counted on top of the 1000 and its bonus.
inline double shield_gained(trial& t) {
    t.subject().add_shield(1000);
    return number(t.subject().shield());
}
inline double healing(trial& t) {
    BBNumber heal = 1000;
    ns_ability::util_buff_heal::calc_buff(t.subject(), heal);
    return number(heal);
}

// ---- items
inline double item_value(trial& t) { return number(t.item().value()); }
// Overwrites the scenario's item, so a later t.item() in the same trial returns this kind and no
// longer the one that was set up.
inline ns_equipment::equipment_info item_of(trial& t, ability_scenario::item_type in_type) {
    t.scenario.item = {in_type, 2};
    return t.item();
}
inline double item_shield(trial& t) {
    return number(util_value::calc_shield(item_of(t, ability_scenario::item_type::SHIELD), t.subject()));
}
inline double potion_heal(trial& t) {
    return number(util_value::calc_heal(item_of(t, ability_scenario::item_type::POTION), t.subject()));
}
inline double armour_hp(trial& t) { return number(util_value::calc_hp_max_armor_only(t.subject(), 1)); }

// ---- damage over time on the first foe
inline int running_id(const unit& in_unit, cooltime_type in_type) {
    const auto* entry = in_unit.cooltime().get_item(in_type);
    return entry ? entry->id : -1;
}
inline probe tick_share(cooltime_type in_type) {  // of the subject's attack
    return [=](trial& t) {
        return number(t.foe().data().get_poison_damage(running_id(t.foe(), in_type)).value_or(0)) /
               t.plain_strike();
    };
}

// ---- the run
inline double coins(trial&) { return ns_stage::stage_info_mgr::instance().coin(); }
inline double food(trial&) { return ns_stage::stage_info_mgr::instance().food(); }
inline probe clear_reward(int in_position) {
    return [=](trial&) {
        return number(ns_stage::stage_mgr::instance().get_data(20)->reward_list().at(in_position).value());
    };
}

inline double relic_count(trial&) {
    return ns_stage::stage_info_mgr::instance().items_adventure_item().size();
}
inline probe shop_odds(int in_tier) {
    return [=](trial&) {
        // The rules are made anew at each read, so they reflect the abilities held at that moment.
        // The tiers are kept in a local, which keeps the iterator valid, and a tier that is not
        // offered has odds of 0.
        const auto tiers = ns_shop_equipment::util_make::make_rules(ns_scene::scene_enum::index::GAME).tiers;
        const auto found = std::ranges::find(tiers, in_tier, &tier_prob_data::tier);
        return found == tiers.end() ? 0 : found->prob;
    };
}

// For the kinds that their feature reads from the team and uses as they are.
inline double team_ratio(trial& t) {
    return number(ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio(t.kind));
}
inline double team_flag(trial& t) {
    return ns_global_buff::global_buff_mgr::instance().has_ability_bool(t.kind);
}

}  // namespace probes
