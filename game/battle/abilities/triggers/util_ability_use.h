#pragma once
#include "game/battle/abilities/ability_container.h"
#include "game/battle/abilities/cooltime/cooltime_enum.h"

namespace ns_unit {

class unit;

// Turns an ability record into buffs or debuffs. Only the kinds of converter_ability_buff carry one.
namespace util_ability_use {
// Uses a BUFF or DEBUFF kind on the units that its target type selects.
bool use_ability(unit& in_user, const ns_ability::ability_stat_data& in_record);
// Uses the record on one living target, at once.
bool use_buff(unit& in_user, unit& in_target, const ns_ability::ability_stat_data& in_record);
// True when the countdown belonged to a periodic ability, which is then used and restarted.
bool use_ability_when_cooltime_end(unit& in_user, ns_cooltime::cooltime_enum::type in_type);
}  // namespace util_ability_use

// Takes back what one unit granted.
namespace util_ability {
bool remove_ability(ns_ability::ability_container& inout_container, ns_ability::ability_maker in_maker);
void remove_stat(unit& in_holder, ns_ability::ability_maker in_maker);  // its lasting stat buffs
}  // namespace util_ability

}  // namespace ns_unit
