#pragma once
#include "game/economy/rewards/reward_data.h"

// Resting costs food and heals the party. A run has two rests; the second one also costs an ad.
namespace ns_stage::util_rest {

bool do_rest(bool in_is_ad);

ns_reward::reward_data make_cost();
BBNumber calc_heal_ratio();

}  // namespace ns_stage::util_rest
