/*
 * Connects a team's backpack to its hero in battle. init() subscribes to the backpack's two
 * events: the start of a weapon action puts the hero into its attack state, and the effect of an
 * action then attacks, heals or adds a shield. Each handler first filters out actions that belong
 * to another hero. Stats come from the team's hero_info through reset_stat(), not from the battle
 * unit itself.
 */
#include "game/roster/hero/hero.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/brain/unit_attack_normal.h"
#include "game/roster/hero/hero_info_mgr.h"
#include "game/roster/hero/hero_list.h"
#include "game/roster/hero/hero_mgr.h"

namespace ns_unit::hero {

using item_main_type = ns_equipment::equipment_enum::main_type;

bool hero::init(const unit_make_data& in_make_data, bool in_is_reuse) {
    auto* make_data = dynamic_cast<const hero_make_data*>(&in_make_data);
    auto* row = hero_mgr::instance().get_data(in_make_data.unit_index);
    // The make data and table row are checked first, so unit::init() does not run when either is
    // missing.
    if (!make_data || !row || !unit::init(in_make_data, in_is_reuse)) return false;
    skin_index_ = make_data->skin_index;
    // A reused hero keeps its table data and its subscriptions. Subscribing again would make it
    // handle each action twice. Only the skin, set above, may change.
    if (in_is_reuse) return true;

    data().set_table_info(*row);
    stat().set_using_base_stat(row->base_stat);
    auto& backpack = ns_inventory::inventory_mgr::instance();
    on(backpack.event_action_start, &hero::onInventoryActionStart);
    on(backpack.event_action_effect, &hero::onInventoryActionEffect);
    return true;
}

bool hero::reset_stat(bool) {
    auto& scenes = ns_scene::scene_mgr::instance();
    hero_info* info = hero_info_mgr::get_hero(team());
    // An enemy team has a hero of its own only in the arena; elsewhere its reset fails and leaves
    // the stats unchanged.
    if (!info || (team() == team_type::ENEMY_TEAM && !scenes.is_current_scene_pvp())) return false;
    // The order matters: the info is refreshed for the current battle scene, then its stats and
    // abilities are copied, and only then is the health filled from the new maximum.
    info->refresh_stat(true, scenes.get_current_battle_scene_index(), id());
    stat() = info->stat();
    ability_container().clone(info->ability_container());
    play_stat().reset_hp(stat().hp());
    play_stat().reset_shield();
    return true;
}

// In the arena both heroes receive the actions of both teams.
bool hero::is_own_action(const ns_equipment::item_action& in_action) const {
    // A dead hero ignores even its own actions, so an effect that arrives after its death does
    // nothing.
    return in_action.is_valid() && in_action.hero.get() == this && !is_dead();
}

void hero::onInventoryActionStart(const ns_equipment::item_action& in_action) {
    // Only the attack state starts here; the damage follows with the effect event. Potions and
    // shields leave the state alone.
    if (is_own_action(in_action) && in_action.item.main_type() == item_main_type::WEAPON) set_state_attack();
}

void hero::onInventoryActionEffect(const ns_equipment::item_action& in_action) {
    auto* soldiers = ns_battle::battle_mgr::instance().get_util_team(team());
    // The team helper is required for weapons too, although only potions and shields use it.
    if (!is_own_action(in_action) || !soldiers) return;
    switch (in_action.item.main_type()) {
        case item_main_type::WEAPON:
            // Weapons and potions act on the action's target, while a shield needs only the item.
            attack_using_equipment(*in_action.target, in_action.value, in_action.item, in_action.is_again);
            break;
        case item_main_type::POTION:
            soldiers->heal_hp_soldier_using_equipment(*in_action.target, in_action.item);
            break;
        case item_main_type::SHIELD: soldiers->add_shield_soldier_using_equipment(in_action.item); break;
        default: break;
    }
}

bool hero::attack_using_equipment(unit& in_target, BBNumber in_attack,
                                  const ns_equipment::equipment_info_abstract& in_item, bool in_is_again) {
    // Returns false without attacking if the hero is dead, has no attack component, or the attack
    // value is zero or negative.
    if (is_dead() || in_attack.IsZeroOrBelow() || !unit_attack()) return false;
    // The attack value comes from the action and not from the hero's own stats. The item's index,
    // level, slot and splash range travel with it, so the attack can be traced to the item that
    // caused it.
    return unit_attack()->attack_start({}, {},
                                       {.attack = in_attack,
                                        .equipment_index = in_item.equipment_index(),
                                        .equipment_lv = in_item.compose_lv(),
                                        .inventory_index = in_item.inventory_index(),
                                        .range_splash = in_item.range_splash(),
                                        .is_again = in_is_again},
                                       &in_target);
}

}  // namespace ns_unit::hero
