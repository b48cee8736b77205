/*
 * Works out how strong the growing team bonuses are at this moment. The _stack functions count
 * intervals, kills or floors, and the _ratio functions hand that count with the matching ability
 * to calc_stack_ratio, which turns it into a factor.
 */
#include "game/battle/abilities/triggers/util_ability_per_sec.h"

#include <algorithm>

#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/modes/stage/stage_info_mgr.h"

namespace ns_unit::util_ability_per_sec {

namespace {

// Counts full intervals: with 5 seconds and a limit of 6, 14 seconds give 2 stacks, and from 30
// seconds on it stays at 6. A missing team has none.
int battle_time_stack(team_type in_team, float in_interval_sec, int in_stack_max) {
    const auto* team = ns_battle::battle_mgr::instance().get_team(in_team);
    return team ? std::min(static_cast<int>(team->battle_elapsed_time() / in_interval_sec), in_stack_max) : 0;
}

}  // namespace

int get_atk_add_all_per_sec_stack(team_type in_team) {
    return battle_time_stack(in_team, ATK_ADD_ALL_PER_SEC_INTERVAL, ATK_ADD_ALL_PER_SEC_STACK_MAX);
}

int get_atk_speed_add_all_per_sec_stack(team_type in_team) {
    return battle_time_stack(in_team, ATK_SPEED_ADD_ALL_PER_SEC_INTERVAL,
                             ATK_SPEED_ADD_ALL_PER_SEC_STACK_MAX);
}

// The kill count belongs to the battle, not to a team, hence the check.
int get_atk_add_all_after_enemy_kill_stack(team_type in_team) {
    if (in_team != team_type::MY_TEAM) return 0;
    return std::min(ns_battle::battle_info_mgr::instance().enemy_kill_count(),
                    ATK_ADD_ALL_AFTER_ENEMY_KILL_STACK_MAX);
}

// Has no upper limit, so the per-floor bonus keeps growing with the floor.
int get_floor_stack() { return std::max(0, ns_stage::stage_info_mgr::instance().current_floor()); }

bool is_floor_pioneer_active() {
    const int floor = get_floor_stack();
    // The lower bound excludes 0, the value without a run.
    return floor >= 1 && floor <= FLOOR_PIONEER_MAX;
}

// Stacks add up and don't compound: 1.1 with 3 stacks gives 1.3, not 1.331. Having no bonus yields
// 0 and not 1, so a caller must check for zero before multiplying.
BBNumber calc_stack_ratio(ability_index in_index, team_type in_team, int in_stack) {
    if (in_stack <= 0) return {};
    const BBNumber per_stack =
        ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio(in_index, in_team);
    if (per_stack <= BBNumber::One) return {};
    return BBNumber::One + (per_stack - BBNumber::One) * in_stack;
}

BBNumber get_atk_add_all_per_sec_ratio(team_type in_team) {
    return calc_stack_ratio(ability_index::ATK_ADD_ALL_STACK_PER_SEC, in_team,
                            get_atk_add_all_per_sec_stack(in_team));
}

BBNumber get_atk_add_all_per_floor_ratio(team_type in_team) {
    return calc_stack_ratio(ability_index::ATK_ADD_ALL_PER_FLOOR_STACK, in_team, get_floor_stack());
}

BBNumber get_atk_add_all_after_enemy_kill_ratio(team_type in_team) {
    return calc_stack_ratio(ability_index::ATK_ADD_ALL_AFTER_ENEMY_KILL_STACK_2, in_team,
                            get_atk_add_all_after_enemy_kill_stack(in_team));
}

BBNumber get_atk_speed_add_all_per_sec_ratio(team_type in_team) {
    return calc_stack_ratio(ability_index::ATK_SPEED_ADD_ALL_STACK_PER_SEC, in_team,
                            get_atk_speed_add_all_per_sec_stack(in_team));
}

}  // namespace ns_unit::util_ability_per_sec
