#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/battle/abilities/buffs/buff_data.h"
#include "game/battle/abilities/util_buff_calc.h"

namespace ns_ability {
class ability_container;
}

namespace ns_unit {

class unit;
class unit_stat;

// Puts buffs and debuffs on units. Each application is one countdown on the target, and what it changed is
// recorded under that countdown's id.
namespace util_buff {

// True when the effect landed. The maker may be null, except for poison and burn. out_cooltime_id receives
// the countdown's id, or -1.
//     util_buff::do_buff({.buff_index = ATK_SUB, .ratio = 0.2f, .duration = 5}, target, &maker);
bool do_buff(const ns_buff::buff_effect_data& in_effect, unit& in_target, unit* in_maker,
             int* out_cooltime_id = nullptr);

// BLEED or BURN, replacing the earlier instance: a target has one bleed, and one burn per maker and source
// id.
bool do_buff_dot(const ns_buff::buff_effect_data& in_effect, unit& in_target, unit& in_maker,
                 int in_source_id = -1);

// A debuff's duration on this target: an ability shortens it for soldiers of the Order faction.
float apply_debuff_duration_sub_using_faction_order(const unit& in_target, float in_duration);

}  // namespace util_buff

namespace util_buff_restore {
// Undoes one instance after its countdown ended or was cancelled.
bool status_restore(unit& in_target, ns_buff::buff_enum::index in_index, int in_cooltime_id);
}  // namespace util_buff_restore

namespace util_buff_stat {
// Pushes the battle-long bonuses of a unit's own and team-wide abilities onto its stats.
bool buff_stat(const ns_ability::ability_container& in_own, unit_stat& inout_stat,
               ns_scene::scene_enum::index in_scene, int in_unit_id,
               const ns_ability::buff_stat_target& in_target);
}  // namespace util_buff_stat

}  // namespace ns_unit
