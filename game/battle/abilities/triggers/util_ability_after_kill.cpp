/*
 * Rewards a unit for a kill with an attack stack, a heal for its team, a flag for added damage and
 * a shorter attack cooltime. The effects that must wait are left as pending flags in the unit's
 * data.
 */
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/triggers/trigger_effects.h"
#include "game/battle/abilities/triggers/util_ability_triggers.h"

namespace ns_unit::util_ability_after_kill {

using namespace trigger_effects;
using enum ability_index;

namespace {

// Several kills by one attack cut a running countdown once. Without one the cut waits for the next.
void use_atk_cooltime_sub(unit& in_killer, int in_attack_group_id) {
    const BBNumber seconds = own_ratio(in_killer, ATK_COOLTIME_SUB_AFTER_ENEMY_KILL_MYSELF);
    if (seconds.IsZero()) return;
    unit_data& data = in_killer.data();
    if (!in_killer.is_exist_cooltime(unit::cooltime_type::ATTACK))
        data.atk_cooltime_sub_after_enemy_kill_pending.set();
    else if (data.atk_cooltime_sub_after_enemy_kill_immediate_slot.consume(in_attack_group_id))
        in_killer.sub_attack_cooltime_remain(static_cast<float>(seconds));
}

}  // namespace

void use_ability_after_kill(unit& in_killer, int in_attack_group_id) {
    stack_attack(in_killer, own_fraction(in_killer, ATK_ADD_IF_ENEMY_KILL_MYSELF),
                 unit_enum::ATK_ADD_IF_ENEMY_KILL_STACK_MAX);
    // The killer's own share and the team's are added into one heal: 0.05 and 0.03 give each ally
    // 8% of its maximum HP.
    heal_allies(in_killer, own_fraction(in_killer, HEAL_ALL_IF_ENEMY_KILL_MYSELF) +
                               team_ratio(in_killer, HEAL_ALL_IF_ENEMY_KILL));
    // No ability is read here, so the flag says only that a kill happened.
    in_killer.data().damage_add_if_enemy_kill_pending.set();
    use_atk_cooltime_sub(in_killer, in_attack_group_id);
}

}  // namespace ns_unit::util_ability_after_kill
