#pragma once
#include "game/battle/flow/battle_enum.h"
#include "game/economy/rewards/reward_data_list.h"

namespace ns_stage {

// How a run ended. It outlives the run record's values and is what the result popup shows.
struct stage_data_result {
    ns_battle::battle_enum::result result = ns_battle::battle_enum::result::NONE;
    int stage = -1;
    int floor = -1;
    int soldier_index_mvp = -1;
    int monster_index_victor = -1;       // who beat the party; -1 for nobody in particular
    bool did_victor_win_before = false;  // also at the last defeat
    bool did_starve = false;             // the last step without food felled the party
    ns_reward::reward_data_list reward_data_list;
};

}  // namespace ns_stage
