#pragma once
#include <vector>

#include "engine/base/block_pool.h"
#include "game/battle/abilities/ability_enum.h"
#include "game/battle/abilities/buffs/buff_data.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit.h"

// The reads and effects that all triggers share. A read gives 0 for an absent ability, and every effect does
// nothing for an amount of 0, so a trigger can pass one straight to the other.
namespace ns_unit::trigger_effects {

using team_type = ns_team::team_enum::team_type;
using buff_index = ns_buff::buff_enum::index;

// A unit's own abilities. Each read of a PROB kind rolls its probability.
BBNumber own_ratio(const unit& in_holder, ability_index in_index);  // as written: percent, seconds or a count
BBNumber own_fraction(const unit& in_holder, ability_index in_index);  // 30% gives 0.3
BBNumber team_ratio(const unit& in_member, ability_index in_index);

// The living units of a team without its hero, in team order.
pooled_vector<unit*> allies_of(team_type in_team);
team_type opponent_team(const unit& in_unit);

// Shields and heals are fractions of the receiver's HP maximum. Heals include the receiver's heal bonuses.
bool shield_unit(unit& in_receiver, BBNumber in_fraction, unit& in_source, float in_duration = 0);
void shield_allies(unit& in_source, BBNumber in_fraction, float in_duration = 0);
void shield_weakest_ally(unit& in_source, BBNumber in_fraction);
void heal_unit(unit& in_receiver, BBNumber in_fraction, unit& in_source);
void heal_allies(unit& in_source, BBNumber in_fraction);
void heal_weakest_ally(unit& in_source, BBNumber in_fraction);
void heal_self_by_amount(unit& in_unit, BBNumber in_amount);

// True when it landed, on anybody.
bool buff_unit(unit& in_target, unit& in_maker, buff_index in_buff, BBNumber in_fraction, float in_duration,
               int in_stack_max = -1);
bool buff_team(team_type in_team, unit& in_maker, buff_index in_buff, BBNumber in_fraction,
               float in_duration);
// One more stack of attack for the rest of the battle. The limit counts all attack buffs on the unit.
void stack_attack(unit& in_unit, BBNumber in_fraction, int in_stack_max);

void record_damage(const unit& in_source, const unit& in_target, const hurt_result& in_result);

}  // namespace ns_unit::trigger_effects
