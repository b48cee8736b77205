/*
 * Builds an item_action from a battle entry and delivers it along one of two paths. The normal
 * path checks the action, waits a frame, checks it again, announces it through the events of
 * inventory_mgr and then offers a strike to a view. The skip path raises a single effect event at
 * once. Both rely on find_target, whose null makes the action invalid, so an item with nothing to
 * do is turned down before anything starts.
 */
#include "game/backpack/model/battle/util_action.h"

#include "game/backpack/model/battle/equipment_battle_data.h"
#include "game/backpack/model/battle/equipment_strike.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/hits/util_target.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/time/timer_helper.h"

namespace ns_inventory {

namespace {

using ns_battle::battle_info_mgr;
using ns_battle::battle_mgr;
using ns_equipment::item_action;

// Hero and target may come out null here; callers must test is_valid() before using the result.
item_action make_item_action(const util_action::battle_data& in_entry, bool in_is_again) {
    return {.team = in_entry.team(),
            .item = in_entry.equipment_info(),
            .value = in_entry.value(),
            .hero = ns_unit::unit_mgr::get_hero(in_entry.team()),
            .target = util_action::find_target(in_entry),
            .is_again = in_is_again};
}

// Runs a frame after do_action, so the team and its entry are looked up afresh by inventory index,
// and either may be gone. A missing entry doesn't stop the strike; it is just not recorded
// anywhere.
void start_item_action(const item_action& in_action) {
    const auto* team = battle_mgr::instance().get_team(in_action.team);
    auto* entry = team ? team->get_equipment_battle_data(in_action.item.inventory_index()) : nullptr;
    if (!in_action.is_valid()) {  // the target has gone since the last frame
        // do_action has already returned by now, so this call is what tells the entry that no
        // strike will follow.
        if (entry) entry->do_action_end();
        return;
    }
    inventory_mgr& hub = inventory_mgr::instance();
    const auto& layout = battle_info_mgr::instance().bg;
    vec2 pos_start = in_action.team == team_type::ENEMY_TEAM ? layout.pos_bag_enemy : layout.pos_bag_my;
    hub.event_action_ready.raise(in_action, pos_start);
    hub.event_action_start.raise(in_action);

    const auto strike =
        std::allocate_shared<ns_equipment::equipment_strike>(pool_allocator<void>(), in_action, pos_start);
    // The entry gets the strike before the event goes out, so it already holds it while listeners
    // run.
    if (entry) entry->set_strike(strike);
    hub.event_strike.raise(strike);
    // Listeners have to call take() during the raise above. One that waits until later finds the
    // effect and the completion already done, and each of them works only once.
    if (strike->taken()) return;
    // With no view to supply a firing point, projectiles leave from the bag position.
    strike->do_effect(pos_start);
    strike->do_complete();
}

}  // namespace

ns_unit::unit* util_action::find_target(const battle_data& in_entry) {
    ns_unit::unit* hero = ns_unit::unit_mgr::get_hero(in_entry.team());
    if (!hero) return nullptr;
    const ns_equipment::equipment_info& item = in_entry.equipment_info();
    switch (item.main_type()) {
        case equipment_enum::main_type::WEAPON:
            // Only weapons depend on the hero's state; shields, armour and potions find their
            // target even while the hero cannot act.
            if (!hero->is_action_enable_state()) return nullptr;
            return ns_unit::util_target::find_target_using_equipment(*hero, *item.equipment_data());
        case equipment_enum::main_type::SHIELD:
        case equipment_enum::main_type::ARMOR: return hero;
        case equipment_enum::main_type::POTION:
            return battle_mgr::instance()
                .get_util_team(in_entry.team())
                ->find_soldier_for_heal_using_equipment();
        default: return nullptr;
    }
}

// Returns false without starting anything when the battle is not in its normal running state or
// the action has no hero, target or positive value.
bool util_action::do_action(const battle_data& in_entry, bool in_is_again) {
    if (!battle_info_mgr::instance().is_battle_normal_ing()) return false;
    const item_action action = make_item_action(in_entry, in_is_again);
    if (!action.is_valid()) return false;
    // The lambda holds its own copy of the action, so it doesn't depend on in_entry still existing
    // in the next frame.
    return ns_timer::timer_helper::instance().start_using_frame(
        ns_timer::timer_enum::type::INVENTORY_ACTION_READY, 1, *action.hero,
        [action] { start_item_action(action); });
}

// Doesn't test the battle state, unlike do_action. The result is false for an invalid action,
// otherwise whatever the event returns.
bool util_action::do_action_skip(const battle_data& in_entry) {
    const item_action action = make_item_action(in_entry, false);
    return action.is_valid() && inventory_mgr::instance().event_action_effect.raise(action);
}

}  // namespace ns_inventory
