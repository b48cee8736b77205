/*
 * Answers three separate questions: how much a heal is worth to its receiver, which team-wide
 * kinds feed one stat of a unit, and whether a backpack item acts a second time. A heal passes
 * through the team's abilities, then the receiver's own, then its share of received healing, each
 * step working on the result of the one before. The stat filter walks the ability table and keeps
 * the rows whose stat, target and scene fit. The repeat roll takes its chance from the team's
 * buffs and starts the action itself.
 */
#include "game/battle/abilities/util_buff_calc.h"

#include "game/backpack/model/battle/equipment_battle_data.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/util_condition.h"
#include "game/battle/abilities/util_operation.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/units/hits/util_unit.h"
#include "game/battle/units/unit.h"
#include "game/core/numbers/random.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_ability::util_buff_heal {

using enum ability_index;

namespace {

// Both limits are inclusive and independent. A receiver at 0.4 of its health gets its own
// low-health bonus alone, and one at 0.25 can get the team's as well.
constexpr float HEAL_RATIO_ADD_WHEN_HP_LOW_MYSELF_HP_RATIO = 0.5f;
constexpr float HEAL_RATIO_ADD_IF_TARGET_HP_LOW_HP_RATIO = 0.3f;

ability_list make_team_heal_list(const ns_unit::unit& in_receiver, bool in_is_potion) {
    constexpr auto POTION = ns_equipment::equipment_enum::type::POTION;
    constexpr int MERGE_LV_MAX = ns_equipment::equipment_enum::COMPOSE_LV_MAX;
    const auto& backpack = ns_equipment::equipment_mgr::instance();
    // Owning a potion and being healed by one are different facts: has_potion looks at the
    // backpack, in_is_potion at this heal. One kind below needs both.
    const bool has_potion = backpack.is_exist_type(in_receiver.team(), POTION);

    ability_list list{HEAL_RATIO_ADD_ALL};
    // Without a soldier row the soldier, weapon and faction kinds are left out, while the general
    // ones below still count.
    if (const auto* row = ns_unit::util_unit::get_soldier_data(in_receiver)) {
        list.add(HEAL_RATIO_ADD_SOLDIER);
        list.add_if(in_is_potion, HEAL_RATIO_ADD_SOLDIER_USING_PER_POTION);
        list.add(converter_ability_heal_add::get_ability_soldier(row->equipment_type));
        // The faction bonus needs a potion heal; the weapon bonus above applies to any heal of a
        // soldier.
        list.add_if(in_is_potion, converter_ability_heal_add::get_ability_soldier(row->faction));
    }
    list.add_if(has_potion, HEAL_RATIO_ADD_ALL_WHEN_POTION_EXIST_IN_BACKPACK);
    list.add_if(in_is_potion, HEAL_RATIO_ADD_POTION);
    list.add_if(in_is_potion && has_potion, HEAL_RATIO_ADD_POTION_WHEN_POTION_EXIST_IN_BACKPACK);
    // Counts potions of the highest merge level, so three lower ones do not qualify.
    list.add_if(backpack.calc_count(in_receiver.team(), POTION, MERGE_LV_MAX) >= 3,
                HEAL_RATIO_ADD_ALL_WHEN_POTION_LV_MAX_3_IN_BACKPACK);
    list.add_if(in_receiver.hp_ratio() <= HEAL_RATIO_ADD_IF_TARGET_HP_LOW_HP_RATIO,
                HEAL_RATIO_ADD_IF_TARGET_HP_LOW);
    return list;
}

bool apply_ability_myself(ability_index in_index, const ns_unit::unit& in_receiver, BBNumber& inout_heal) {
    const BBNumber factor = in_receiver.ability_container().get_ratio_convert(in_index, true, true);
    return util_operation::calc_operation_real(in_index, factor, inout_heal);
}

}  // namespace

bool calc_buff(const ns_unit::unit& in_receiver, BBNumber& inout_heal, bool in_is_potion) {
    // A receiver that is neither soldier nor monster keeps the heal unchanged.
    if (!in_receiver.is_soldier() && !in_receiver.is_monster()) return false;

    bool is_changed = util_operation::calc_operation_real(inout_heal, in_receiver.team(),
                                                          make_team_heal_list(in_receiver, in_is_potion));
    // The call stands on the right of |=, so it runs whether or not a team ability has already
    // changed the heal.
    is_changed |= apply_ability_myself(HEAL_RATIO_ADD_MYSELF, in_receiver, inout_heal);
    if (in_receiver.hp_ratio() <= HEAL_RATIO_ADD_WHEN_HP_LOW_MYSELF_HP_RATIO)
        is_changed |= apply_ability_myself(HEAL_RATIO_ADD_WHEN_HP_LOW_MYSELF, in_receiver, inout_heal);

    const float received_share = in_receiver.data().heal_receive_multiply();
    // The share can lower a heal but not raise it: at 0.6 a heal of 100 becomes 60, at 1.2 it
    // stays 100. A cut counts as a change even if no ability applied.
    if (received_share >= 1) return is_changed;
    inout_heal *= BBNumber(received_share);
    return true;
}

bool is_blocked(ns_team::team_enum::team_type in_team) {
    // Just the presence of the gift matters, not its size. calc_buff does not ask this, so a
    // caller that must respect the block has to test it separately.
    return !ns_global_buff::global_buff_mgr::instance()
                .get_team_buff_ratio(HEAL_BLOCK_SOLDIER, in_team)
                .IsZeroOrBelow();
}

}  // namespace ns_ability::util_buff_heal

namespace ns_ability::util_buff_stat_filter {

namespace {

template <class Tie>
bool is_tied_to(Tie in_kinds_tie, Tie in_units_tie) {
    // NONE must not match NONE, or a unit without a faction would fit each kind that is tied to no
    // faction.
    return in_units_tie != Tie::NONE && in_kinds_tie == in_units_tie;
}

bool is_proper_stat_type(const ability_data& in_row, const buff_stat_target& in_target) {
    using type = ability_enum::buff_stat_type;
    if (in_row.buff_stat_type == type::ALL || in_row.buff_stat_type == in_target.type) return true;
    // For a SPECIAL row one matching tie is enough: the weapon, the faction or the formation.
    return in_row.buff_stat_type == type::SPECIAL &&
           (is_tied_to(converter_ability_to_equipment::get_equipment_type(in_row.index),
                       in_target.equipment_type) ||
            is_tied_to(converter_ability_to_faction::get_faction(in_row.index), in_target.faction) ||
            is_tied_to(converter_ability_to_formation::get_formation_type(in_row.index),
                       in_target.formation_type));
}

bool is_proper(const ability_data& in_row, ability_enum::buff_stat_scene in_scene,
               const buff_stat_target& in_target) {
    if (!is_proper_stat_type(in_row, in_target)) return false;
    if (in_row.buff_stat_scene != ability_enum::buff_stat_scene::ALL && in_row.buff_stat_scene != in_scene)
        return false;
    // This is the one kind whose condition is tested here. Other conditional kinds are listed even
    // while their condition is not met.
    return in_row.index != ability_index::ATK_ADD_SOLDIER_IF_FACTION_ALL_EXIST ||
           util_condition_state::is_ok(in_target.team, in_row.index);
}

}  // namespace

std::vector<ability_index> make_ability_list_for_buff_stat(ns_unit::stat_enum::index in_stat,
                                                           ability_enum::buff_stat_scene in_scene,
                                                           const buff_stat_target& in_target) {
    std::vector<ability_index> kinds;
    // Without this test a NONE stat would match the rows whose own stat is NONE.
    if (in_stat == ns_unit::stat_enum::index::NONE || in_target.type == ability_enum::buff_stat_type::NONE ||
        in_target.team == ns_team::team_enum::team_type::NONE)
        return kinds;
    const auto& table = local_data::instance();
    for (int position = 0; position < ABILITY_COUNT; ++position) {
        const ability_data* row = table.row(static_cast<ability_index>(position));
        // A position in the table may have no row, so the pointer is tested before its fields are
        // read.
        if (row && row->buff_stat_index == in_stat && is_proper(*row, in_scene, in_target))
            kinds.push_back(row->index);
    }
    return kinds;
}

}  // namespace ns_ability::util_buff_stat_filter

namespace ns_unit::util_equipment_use_again {

float calc_prob(ns_team::team_enum::team_type in_team, ns_equipment::equipment_enum::type in_type) {
    // Items other than short swords have no chance to repeat, whatever the team's buffs are.
    if (in_type != ns_equipment::equipment_enum::type::SWORD_SHORT) return 0;
    const BBNumber chance = ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio(
        ability_index::ATTACK_AGAIN_SWORD_SHORT_AFTER_ATTACK, in_team);
    // Keeps a negative ratio from being returned as a chance.
    return std::max(0.0f, static_cast<float>(chance));
}

bool check_use(const unit& in_unit, int in_inventory_index, bool in_is_again) {
    // A repeat is given no team, so a repeat, an absent team and an absent item all end at the
    // same test below. This limits a use to one repeat.
    const auto* team = in_is_again ? nullptr : ns_battle::battle_mgr::instance().get_team(in_unit.team());
    auto* item = team ? team->get_equipment_battle_data(in_inventory_index) : nullptr;
    if (!item) return false;
    const float chance = calc_prob(in_unit.team(), item->equipment_info().type());
    // The action starts only after the roll has succeeded, and its own result is returned, so a
    // won roll can still give false.
    return chance > 0 && is_random_prob_ok(chance) && item->do_action(true);
}

}  // namespace ns_unit::util_equipment_use_again
