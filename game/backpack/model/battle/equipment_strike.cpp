/*
 * Carries one item action from its start to its end. The constructor picks a weapon's targets,
 * do_effect applies the effect at most once, and do_complete ends the item's action and checks for
 * a repeat. Weapons send a bullet to each target, while other items hand the action to the
 * listeners of an inventory event. The cooldown entry also calls do_effect when the action takes
 * too long, so the effect must not depend on who calls first.
 */
#include "game/backpack/model/battle/equipment_strike.h"

#include "game/backpack/model/battle/equipment_battle_data.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/abilities/util_buff_calc.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/bullets/bullet_obj_data.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/units/brain/util_attack.h"
#include "game/battle/units/hits/util_target.h"
#include "game/battle/units/unit.h"
#include "game/device/sound/sound_helper.h"

namespace ns_equipment {

namespace {

// The bow is tested first, so it gets its team's arrow and never the fireball. NONE means that the
// weapon has no projectile, and hit_targets then asks for the hurt animation.
ns_bullet::bullet_enum::index projectile_of(const item_action& in_action) {
    using enum ns_bullet::bullet_enum::index;
    const equipment_enum::type type = in_action.item.type();
    if (type == equipment_enum::type::BOW)
        return in_action.team == team_type::ENEMY_TEAM ? ARROW_ENEMY : ARROW_MY;
    return equipment_enum::is_ranged(type) ? PARTICLE_FIREBALL_PINK : NONE;
}

}  // namespace

equipment_strike::equipment_strike(item_action in_action, vec2 in_pos_start)
    : action_(std::move(in_action)), pos_start_(in_pos_start) {
    // For anything but a weapon the list stays empty, and unit_target answers with the action's
    // own target instead.
    if (!is_weapon() || !action_.hero) return;
    for (ns_unit::unit* target :
         ns_unit::util_target::make_target_list(*action_.hero, *action_.item.equipment_data())) {
        target_list_.emplace_back(target);
    }
}

ns_unit::unit* equipment_strike::unit_target() const {
    if (!is_weapon()) return action_.target.get();
    return target_list_.empty() ? nullptr : target_list_.front().get();
}

bool equipment_strike::do_effect(vec2 in_pos_fire) {
    if (did_effect_ || !action_.hero || !ns_battle::battle_info_mgr::instance().is_battle_normal_ing())
        return false;
    // Set only after the checks, so a call refused for a missing hero or a halted battle doesn't
    // use up the effect. It is set before the effect runs, so a nested call can't apply it twice.
    did_effect_ = true;
    ns_sound::sound_helper::instance().play_effect_attack_equipment_obj(action_.item.type());
    if (is_weapon()) return hit_targets(in_pos_fire);
    return action_.is_valid() && ns_inventory::inventory_mgr::instance().event_action_effect.raise(action_);
}

bool equipment_strike::hit_targets(vec2 in_pos_fire) {
    const equipment_info& item = action_.item;
    const auto projectile = projectile_of(action_);
    // Built once for all targets, so their bullets share one attack group id. Exactly one target
    // makes a single hit, and two or more make an area hit.
    const ns_bullet::bullet_obj_data shot{
        .bullet_index = projectile,
        .start_pos = in_pos_fire,
        .use_hurt_ani = projectile == ns_bullet::bullet_enum::index::NONE,
        .is_area = target_list_.size() != 1,
        .attack_group_id = action_.hero->data().make_attack_group_id(),
        .equipment = {.attack = action_.value,
                      .equipment_index = item.equipment_index(),
                      .equipment_lv = item.compose_lv(),
                      .inventory_index = item.inventory_index(),
                      .range_splash = item.range_splash(),
                      .is_again = action_.is_again},
        .is_equipment_obj = true,
    };
    for (const ref<ns_unit::unit>& target : target_list_) {
        // Tested for each target, so one that died after the list was made is skipped and the rest
        // are still hit.
        if (action_.hero && target && !target->is_dead())
            ns_unit::util_attack::make_bullet(*action_.hero, *target, shot);
    }
    // True if targets had been chosen, even when all of them were skipped.
    return !target_list_.empty();
}

bool equipment_strike::do_complete() {
    if (std::exchange(did_complete_, true)) return false;
    const int index = action_.item.inventory_index();
    const auto* team = ns_battle::battle_mgr::instance().get_team(action_.team);
    // Looked up by index, since the list may have been rebuilt during the action and the entry may
    // be gone.
    equipment_battle_data* entry = team ? team->get_equipment_battle_data(index) : nullptr;
    // After its window has closed, the item may be in a later action, which this one must not end.
    if (entry && entry->strike().get() == this) entry->do_action_end();
    if (action_.hero) ns_unit::util_equipment_use_again::check_use(*action_.hero, index, action_.is_again);
    return true;
}

}  // namespace ns_equipment
