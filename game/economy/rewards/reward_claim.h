#pragma once
#include <functional>
#include <string_view>

#include "game/economy/rewards/reward_data_list.h"

namespace ns_reward {

// Grants rewards and, only if that succeeded, runs in_record_claim. Both changes are written together, so
// neither a failed grant nor a killed game can separate a reward from its "taken" mark.
bool claim(const reward_data_list& in_rewards, std::string_view in_reason, reward_data_list& out_given,
           const std::function<void()>& in_record_claim);
bool claim(const reward_data& in_reward, std::string_view in_reason, reward_data_list& out_given,
           const std::function<void()>& in_record_claim);

}  // namespace ns_reward
