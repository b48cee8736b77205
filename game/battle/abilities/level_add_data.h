#pragma once
#include "game/economy/reward_data.h"

// What several levels at once cost: 10, 100 and as many as the player can pay. What isn't offered is no valid
// cost.
struct level_add_data {
    ns_reward::reward_data cost_add_1, cost_add_2, cost_max;
    int lv_add_max = -1;
};
