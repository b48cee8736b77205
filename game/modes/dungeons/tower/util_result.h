#pragma once
#include <vector>

#include "game/battle/flow/battle_enum.h"
#include "game/economy/rewards/reward_data_list.h"

namespace ns_dungeon_vell {

// What the result popup shows.
struct dungeon_vell_data_result {
    ns_battle::battle_enum::result result = ns_battle::battle_enum::result::NONE;
    int floor = -1;
    std::vector<int> party_list;
    ns_reward::reward_data_list reward_data_list;  // as granted
    float monster_hp_ratio_before = -1;            // 0 to 1; -1 without a battle
    float monster_hp_ratio_after = -1;
};

namespace util_result {

// Books a try or a sweep in one atomic save and opens its result. A clear pays and opens the next floor, a
// fail keeps the monster's remaining HP, and all three use up the party. False when nothing was booked.
bool do_result(ns_battle::battle_enum::result in_result, int in_floor, std::vector<int> in_party,
               BBNumber in_monster_hp_remain);

}  // namespace util_result

// Once every floor is cleared, a fresh party collects the top floor's rewards without a battle.
namespace util_sweep {

bool is_sweep_mode();
bool is_sweep_enable(bool in_need_notice);
bool do_sweep();

}  // namespace util_sweep

}  // namespace ns_dungeon_vell
