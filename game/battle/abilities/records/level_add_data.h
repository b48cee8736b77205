#pragma once
#include "game/economy/rewards/reward_data.h"

// The costs of buying 10, 100 and the most affordable extra levels. A cost that is not offered is invalid.
struct level_add_data {
    ns_reward::reward_data cost_add_1, cost_add_2, cost_max;
    int lv_add_max = -1;
};
