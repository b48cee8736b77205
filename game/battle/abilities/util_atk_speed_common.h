#pragma once
#include "game/battle/abilities/ability_enum.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/flow/team_enum.h"
#include "game/core/numbers/BBNumber.h"

// The steps that the attack intervals of units and the cooldowns of backpack items share. Speed bonuses add
// up as fractions (0.2 is 20% faster); only positive terms count.
namespace ns_ability::util_atk_speed_common {

using team_type = ns_team::team_enum::team_type;

// Its row decides how the summed bonus is applied to an interval.
constexpr ability_index ABILITY_INDEX_ATK_SPEED_ADD_BASE = ability_index::ATK_SPEED_ADD_SOLDIER_REALTIME;

bool add_sum_team(ability_index in_index, team_type in_team, BBNumber& inout_sum);
bool add_sum_multiply(BBNumber in_multiply, BBNumber& inout_sum);  // adds the factor's excess over 1
bool add_sum_fraction(BBNumber in_fraction, BBNumber& inout_sum);
BBNumber make_multiply(BBNumber in_sum);  // 1 + sum, or 0 for no bonus

// The bonus that everything on the team gets, as a fraction and as a factor.
BBNumber calc_common_add_sum(team_type in_team);
BBNumber calc_common_add_ratio(team_type in_team);

void apply_sub_all_debuff(team_type in_team, BBNumber& inout_cooltime);  // the team-wide slow
void clamp_min(BBNumber in_min, BBNumber& inout_cooltime);

}  // namespace ns_ability::util_atk_speed_common
