/*
 * Turns an item's stored value into the amount it has in play: shield, healing or extra maximum HP
 * for a given unit, or a general effect that depends on no unit. The amounts for a unit start from
 * the value with its rune bonus, are multiplied by the receiver's growth or the arena ratio, and
 * then pass through the team's abilities. Rounding up comes late and at different points for each
 * kind, so the order of the steps affects the result. The debug texts run through the same helpers
 * and show the number after each stage. Item, team and scene data come from the managers on each
 * call.
 */
#include "game/backpack/model/bonuses/util_value.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/bonuses/util_placement_bonus.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/triggers/util_ability_condition.h"
#include "game/battle/abilities/util_buff_calc.h"
#include "game/battle/abilities/util_operation.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/unit.h"
#include "game/core/numbers/random.h"
#include "game/modes/arena/util_battle_ratio_pvp.h"
#include "game/roster/soldiers/battle/util_growth_mul.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_equipment {

namespace {

using ns_unit::unit;
using item_kind = equipment_enum::main_type;

BBNumber team_ratio(ability_index in_ability, team_type in_team) {
    return ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio(in_ability, in_team);
}

// The receiver's maximum HP only gates the amount; it doesn't scale it.
BBNumber calc_value_base(const equipment_info_abstract& in_item, item_kind in_kind, BBNumber in_hp_max) {
    // A wrong kind of item gives 0 instead of an error, and callers rely on that to stop early.
    if (in_item.main_type() != in_kind || in_hp_max.IsZeroOrBelow()) return 0;
    BBNumber value = in_item.value();
    util_placement_bonus::apply_rune_bonus_value(in_item, value);
    return value;
}

// A result of 0 stays 0 through the multiplication, so callers can test it once for both a wrong
// kind and a receiver without HP.
BBNumber calc_value_for_unit(const equipment_info_abstract& in_item, item_kind in_kind, const unit& in_unit) {
    return calc_value_base(in_item, in_kind, in_unit.hp_max()) * util_value::calc_hero_mul(in_unit, in_kind);
}

void add_if_backpack_allows(ns_ability::ability_list& inout_list, team_type in_team,
                            ability_index in_ability) {
    // The backpack's condition is asked while the list is being built. A list kept while items
    // move may hold abilities that no longer apply, so build it anew for each calculation.
    inout_list.add_if(equipment_mgr::instance().is_ability_condition_ok(in_team, in_ability), in_ability);
}

void buff_shield(const unit& in_unit, BBNumber& inout_amount) {
    const auto* soldier = in_unit.is_soldier()
                              ? ns_unit::soldier::soldier_mgr::instance().get_data(in_unit.unit_index())
                              : nullptr;
    // Units that aren't soldiers, and soldiers without data, keep the amount they came with.
    if (!soldier) return;
    // Two of the abilities depend on who receives the shield: one is chosen by the soldier's
    // equipment type, the other by faction.
    ns_ability::ability_list abilities{
        ability_index::SHIELD_RATIO_ADD_SOLDIER_USING_PER_SHIELD,
        converter_ability_shield_add::get_ability_soldier(soldier->equipment_type),
        converter_ability_shield_add::get_ability_soldier(soldier->faction)};
    add_if_backpack_allows(abilities, in_unit.team(),
                           ability_index::SHIELD_RATIO_ADD_ALL_WHEN_SHIELD_LV_MAX_2_IN_BACKPACK);
    ns_ability::util_operation::calc_operation_real(inout_amount, in_unit.team(), abilities);
}

// Shared by the calculation for a real unit and by the general effect, so an ability added here
// changes both.
ns_ability::ability_list make_armor_abilities(team_type in_team, bool in_is_soldier) {
    using enum ns_ability::ability_enum::index;
    ns_ability::ability_list abilities{ATK_AND_HP_MAX_ADD_ALL, HP_MAX_ADD_ALL,
                                       HP_MAX_ADD_ALL_PER_FLOOR_CLEAR};
    add_if_backpack_allows(abilities, in_team, HP_MAX_ADD_ALL_WHEN_ARMOR_EXIST_IN_BACKPACK);
    add_if_backpack_allows(abilities, in_team, HP_MAX_ADD_ALL_WHEN_COMPOSE_LV_MAX_EXIST_IN_BACKPACK);
    add_if_backpack_allows(abilities, in_team, HP_MAX_ADD_ALL_WHEN_ARMOR_LV_MAX_2_IN_BACKPACK);
    abilities.add_if(in_is_soldier, HP_MAX_ADD_SOLDIER_USING_PER_ARMOR);
    return abilities;
}

void buff_hp_max_armor(const unit& in_unit, BBNumber& inout_sum) {
    // Without armour there is nothing to raise, so no ability list is built.
    if (inout_sum.IsZeroOrBelow()) return;
    ns_ability::util_operation::calc_operation_real(
        inout_sum, in_unit.team(), make_armor_abilities(in_unit.team(), in_unit.is_soldier()));
}

// What the team adds to such items at all times, whoever is hit or helped.
ns_ability::ability_list make_lasting_abilities(team_type in_team, item_kind in_kind) {
    using enum ns_ability::ability_enum::index;
    // Kinds without a case below end with an empty list, so no ability is applied to them.
    const equipment_mgr& items = equipment_mgr::instance();
    ns_ability::ability_list abilities;
    switch (in_kind) {
        case item_kind::WEAPON:
            // This assignment replaces the whole list, so it has to come before the additions that
            // follow it.
            abilities = ns_unit::util_ability_condition::make_atk_lasting_ability_list(
                in_team, ns_unit::unit_enum::unit_type::HERO);
            abilities.add(DAMAGE_ADD_ALL);
            abilities.add(DAMAGE_ADD_ALL_PER_MIMIC_KILL);
            items.append_damage_add_ability_backpack(in_team, abilities);
            break;
        case item_kind::SHIELD:
            abilities = {SHIELD_RATIO_ADD_ALL, SHIELD_RATIO_ADD_SOLDIER,
                         SHIELD_RATIO_ADD_SOLDIER_USING_PER_SHIELD};
            add_if_backpack_allows(abilities, in_team, SHIELD_RATIO_ADD_ALL_WHEN_SHIELD_EXIST_IN_BACKPACK);
            add_if_backpack_allows(abilities, in_team, SHIELD_RATIO_ADD_ALL_WHEN_SHIELD_LV_MAX_2_IN_BACKPACK);
            break;
        // There is no unit to ask here, so the soldier's armour ability is always included.
        case item_kind::ARMOR: return make_armor_abilities(in_team, true);
        case item_kind::POTION:
            abilities = {HEAL_RATIO_ADD_ALL, HEAL_RATIO_ADD_SOLDIER, HEAL_RATIO_ADD_POTION,
                         HEAL_RATIO_ADD_SOLDIER_USING_PER_POTION};
            add_if_backpack_allows(abilities, in_team, HEAL_RATIO_ADD_ALL_WHEN_POTION_EXIST_IN_BACKPACK);
            add_if_backpack_allows(abilities, in_team, HEAL_RATIO_ADD_POTION_WHEN_POTION_EXIST_IN_BACKPACK);
            add_if_backpack_allows(abilities, in_team, HEAL_RATIO_ADD_ALL_WHEN_POTION_LV_MAX_3_IN_BACKPACK);
            break;
        default: break;
    }
    return abilities;
}

// Repeats the steps of the real calculation and prints the number after each one. The caller
// supplies the buff step, which changes the amount in place and must match the one used for that
// kind of item.
template <class Buff>
std::string str_debug_steps(std::string_view in_what, std::string_view in_kind_name, item_kind in_kind,
                            const equipment_info_abstract& in_item, const unit& in_unit, Buff in_buff) {
    if (in_item.main_type() != in_kind) {
        return format_text("{0} : main_type is not {1} ({2})", in_what, in_kind_name, in_item.main_type());
    }
    const BBNumber scaled = calc_value_for_unit(in_item, in_kind, in_unit);
    // A copy, so that the amount before and after the abilities can both be printed.
    BBNumber buffed = scaled;
    in_buff(in_unit, buffed);
    // The label shows compose_lv_view while the lookup uses compose_lv; keep the two apart when
    // changing this line.
    return format_text("raw base (lv {0})      : {1}\n", in_item.compose_lv_view(),
                       in_item.equipment_data()->get_base_value(in_item.compose_lv()).ToString()) +
           format_text("+ backpack buff        : {0}\n", in_item.value().ToString()) +
           format_text("+ rune bonus           : {0}\n",
                       calc_value_base(in_item, in_kind, in_unit.hp_max()).ToString()) +
           format_text("x hero_mul             : {0} = {1}\n",
                       util_value::calc_hero_mul(in_unit, in_kind).ToString(), scaled.ToString()) +
           format_text("x ability buff         : {0} -> {1}\n", scaled.ToString(), buffed.ToString()) +
           std::string(30, '-') +
           format_text("\n[RESULT] {0} {1}", in_what, BBNumber::RoundUp(buffed).ToString());
}

}  // namespace

// Describes the item without a receiver, so neither a unit's growth nor its HP plays a part. The
// result isn't rounded. An item without table data counts as 0.
BBNumber util_value::calc_effect(const equipment_info_abstract& in_item) {
    const equipment_data* row = in_item.equipment_data();
    if (!row) return 0;
    BBNumber effect = in_item.value() * calc_share_per_target(*row);
    // Runes come before the abilities, so the abilities work on the amount that runes have already
    // raised.
    util_placement_bonus::apply_rune_bonus_value(in_item, effect);
    ns_ability::util_operation::calc_operation_real(effect, in_item.team(),
                                                    make_lasting_abilities(in_item.team(), row->main_type()));
    return effect;
}

// With a correction of 0.5 and an arena ratio of 0.8, a target's share is 0.4. Outside the arena
// the correction stands alone.
BBNumber util_value::calc_share_per_target(const equipment_data& in_row) {
    return BBNumber(static_cast<double>(in_row.target_correction)) * calc_arena_ratio(in_row.main_type());
}

BBNumber util_value::calc_arena_ratio(item_kind in_main_type) {
    using ns_pvp::util_battle_ratio_pvp;
    // Outside the arena, and for kinds without a ratio of their own, the factor is 1 and changes
    // nothing.
    if (!ns_scene::scene_mgr::instance().is_current_scene_pvp()) return 1;
    switch (in_main_type) {
        case item_kind::WEAPON: return BBNumber(util_battle_ratio_pvp::stage_weapon());
        case item_kind::SHIELD: return BBNumber(util_battle_ratio_pvp::stage_shield());
        case item_kind::ARMOR: return BBNumber(util_battle_ratio_pvp::stage_armor());
        case item_kind::POTION: return BBNumber(util_battle_ratio_pvp::stage_potion());
        default: return 1;
    }
}

BBNumber util_value::calc_hero_mul(const unit& in_unit, item_kind in_main_type) {
    if (!in_unit.is_soldier()) return 1;
    // In the arena the fixed ratio takes the place of the soldier's growth; the two are never
    // multiplied together. This check therefore has to stay ahead of the growth lookup.
    if (ns_scene::scene_mgr::instance().is_current_scene_pvp()) return calc_arena_ratio(in_main_type);
    const auto* soldier = ns_unit::soldier::soldier_info_mgr::get_item(in_unit.team(), in_unit.unit_index());
    // A soldier who is missing from the team's data or no longer alive falls back to the neutral
    // factor.
    if (!soldier || !soldier->is_alive()) return 1;
    return ns_unit::soldier::util_growth_mul::calc_growth_mul(in_unit.lv(),
                                                              soldier->transcendence_and_awakening());
}

BBNumber util_value::calc_shield(const equipment_info_abstract& in_item, const unit& in_unit) {
    BBNumber amount = calc_value_for_unit(in_item, item_kind::SHIELD, in_unit);
    if (amount.IsZeroOrBelow()) return 0;
    buff_shield(in_unit, amount);
    // Rounded only after the abilities, so that they work on the exact amount.
    return BBNumber::RoundUp(amount);
}

BBNumber util_value::calc_shield_backpack_total(const unit& in_unit) {
    BBNumber total;
    for (const auto* shield :
         equipment_mgr::instance().make_equipment_list(true, item_kind::SHIELD, in_unit.team())) {
        // Each shield is already rounded up, so the total can exceed the rounded sum: two shields
        // of 10.2 give 11 + 11 = 22, not 21.
        total += calc_shield(*shield, in_unit);
    }
    return total;
}

// The result can differ between calls with the same input because of the random doubling. Call it
// once for each use of a potion and pass the result on.
BBNumber util_value::calc_heal(const equipment_info_abstract& in_item, const unit& in_unit) {
    BBNumber amount = calc_value_for_unit(in_item, item_kind::POTION, in_unit);
    if (amount.IsZeroOrBelow()) return 0;
    ns_ability::util_buff_heal::calc_buff(in_unit, amount, true);
    const auto double_prob =
        static_cast<float>(team_ratio(ability_index::HEAL_RATIO_ADD_USING_POTION_PROB, in_unit.team()));
    // The roll is skipped when the team has no such chance. Doubling comes before rounding: 10.2
    // becomes 20.4 and then 21, whereas rounding first would give 22.
    if (double_prob > 0 && is_random_prob_ok(double_prob)) amount *= 2;
    return BBNumber::RoundUp(amount);
}

// False means that nothing was shared: no such ability, no healing, or no team. True doesn't
// promise that somebody was healed, since the list of allies may be empty.
bool util_value::buff_heal_all_after_potion_use(unit& in_healed, const equipment_info_abstract& in_item,
                                                BBNumber in_heal) {
    const BBNumber ratio = team_ratio(ability_index::HEAL_ALL_AFTER_POTION_USE, in_healed.team());
    const auto* team = ns_battle::battle_mgr::instance().get_util_team(in_healed.team());
    if (ratio.IsZeroOrBelow() || in_heal.IsZeroOrBelow() || !team) return false;
    // Each ally receives this full share; it isn't split among them. A heal of 50 with a ratio of
    // 0.1 gives 5 to every ally on the list.
    const BBNumber share = BBNumber::RoundUp(in_heal * ratio);
    for (unit* ally : team->get_unit_list({.except = &in_healed}))
        ally->add_hp(share, {.equipment = &in_item});
    return true;
}

// The bonus of one piece of armour, before the unit's multiplier and the abilities. The default
// maximum HP isn't part of the result.
BBNumber util_value::calc_hp_max(const equipment_info_abstract& in_item, BBNumber in_hp_max_default) {
    return BBNumber::RoundUp(calc_value_base(in_item, item_kind::ARMOR, in_hp_max_default));
}

BBNumber util_value::calc_hp_max(const unit& in_unit, BBNumber in_hp_max_default) {
    const BBNumber armor = calc_hp_max_armor_only(in_unit, in_hp_max_default);
    // Without an armour bonus the default is returned exactly as it came, unrounded. Otherwise the
    // sum of both is rounded up.
    return armor.IsZeroOrBelow() ? in_hp_max_default : BBNumber::RoundUp(in_hp_max_default + armor);
}

// Every piece is rounded up first, and only their sum is scaled and buffed. Pieces worth 10.2 and
// 5.5 give 11 + 6 = 17, which a multiplier of 2 turns into 34. The final sum isn't rounded here;
// calc_hp_max does that after adding the default.
BBNumber util_value::calc_hp_max_armor_only(const unit& in_unit, BBNumber in_hp_max_default) {
    BBNumber sum;
    for (const auto* armor :
         equipment_mgr::instance().make_equipment_list(true, item_kind::ARMOR, in_unit.team())) {
        sum += calc_hp_max(*armor, in_hp_max_default);
    }
    sum *= calc_hero_mul(in_unit, item_kind::ARMOR);
    buff_hp_max_armor(in_unit, sum);
    return sum;
}

std::string util_value::str_debug_shield(const equipment_info_abstract& in_item, const unit& in_unit) {
    return str_debug_steps("shield", "SHIELD", item_kind::SHIELD, in_item, in_unit, buff_shield);
}

// Leaves out the random doubling, so the text shows the amount of an undoubled heal and stays the
// same from call to call.
std::string util_value::str_debug_heal(const equipment_info_abstract& in_item, const unit& in_unit) {
    return str_debug_steps("heal", "POTION", item_kind::POTION, in_item, in_unit,
                           [](const unit& receiver, BBNumber& amount) {
                               ns_ability::util_buff_heal::calc_buff(receiver, amount, true);
                           });
}

// Scales, buffs and rounds this one piece by itself, while the unit's real bonus does so for the
// sum. The printed results of several pieces therefore needn't add up to that bonus.
std::string util_value::str_debug_hp_max(const equipment_info_abstract& in_item, const unit& in_unit) {
    return str_debug_steps("hp_max", "ARMOR", item_kind::ARMOR, in_item, in_unit, buff_hp_max_armor);
}

}  // namespace ns_equipment
