#pragma once
#include "game/battle/flow/battle_enum.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_enum.h"

namespace ns_dungeon_mimic {

// What the result popup shows.
struct dungeon_mimic_data_result {
    ns_battle::battle_enum::result result = ns_battle::battle_enum::result::NONE;
    int stage = -1;
    int play_count = 1;  // the keys of a sweep
    bool is_giveup = false;
    bool is_clear_boss = false;                    // the boss mimic fell, so the next floor opened
    ns_reward::reward_data_list reward_data_list;  // as granted
};

namespace util_result {

// Books a run and opens its result. A clear or a sweep trades one key per run for the rewards, in one atomic
// save; a fail costs and pays nothing. False when nothing was booked.
bool do_result(ns_battle::battle_enum::result in_result, int in_stage, const take_counts& in_counts,
               int in_play_count = 1);

}  // namespace util_result

// Books whole runs of the highest cleared floor without playing them. A sweep never opens a floor.
namespace util_sweep {

bool is_sweep_enable(bool in_need_notice);
bool do_sweep(int in_key_count);

}  // namespace util_sweep

}  // namespace ns_dungeon_mimic
