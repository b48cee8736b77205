#pragma once
#include "game/battle/abilities/ability_enum.h"
#include "game/battle/flow/team_enum.h"
#include "game/core/numbers/BBNumber.h"

// Team-wide abilities that stack with battle time, floors or kills. No stack is stored: each is computed from
// the team's battle clock, the run's floor or the battle's kill count.
namespace ns_unit::util_ability_per_sec {

using team_type = ns_team::team_enum::team_type;

constexpr float ATK_ADD_ALL_PER_SEC_INTERVAL = 5;  // seconds per stack
constexpr int ATK_ADD_ALL_PER_SEC_STACK_MAX = 6;
constexpr float ATK_SPEED_ADD_ALL_PER_SEC_INTERVAL = 3;
constexpr int ATK_SPEED_ADD_ALL_PER_SEC_STACK_MAX = 6;
constexpr int ATK_ADD_ALL_AFTER_ENEMY_KILL_STACK_MAX = 2;
constexpr int FLOOR_PIONEER_MAX = 5;  // last floor of the first-floors bonus

int get_atk_add_all_per_sec_stack(team_type in_team);
int get_atk_speed_add_all_per_sec_stack(team_type in_team);
int get_atk_add_all_after_enemy_kill_stack(team_type in_team);  // always 0 for the enemy team
int get_floor_stack();  // of the stage run, also while it waits; 0 without one
bool is_floor_pioneer_active();

// Factors: a team ratio of 1.05 with 4 stacks gives 1.2. No bonus gives 0.
BBNumber calc_stack_ratio(ability_index in_index, team_type in_team, int in_stack);
BBNumber get_atk_add_all_per_sec_ratio(team_type in_team);
BBNumber get_atk_add_all_per_floor_ratio(team_type in_team);
BBNumber get_atk_add_all_after_enemy_kill_ratio(team_type in_team);
BBNumber get_atk_speed_add_all_per_sec_ratio(team_type in_team);

}  // namespace ns_unit::util_ability_per_sec
