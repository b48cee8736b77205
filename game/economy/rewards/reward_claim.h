#pragma once
#include <functional>
#include <string_view>

#include "game/economy/rewards/reward_data_list.h"
#include "game/ui/popups/popup_enum.h"

namespace ns_reward {

// Grants rewards and, if anything was given, runs in_record_claim. Both changes are written together, so
// neither a failed grant nor a killed game can separate a reward from its "taken" mark. What a store refuses
// beside others that it takes, such as a copy of a full card, is lost.
bool claim(const reward_data_list& in_rewards, std::string_view in_reason, reward_data_list& out_given,
           const std::function<void()>& in_record_claim);
bool claim(const reward_data& in_reward, std::string_view in_reason, reward_data_list& out_given,
           const std::function<void()>& in_record_claim);

// Shows what a response brought that may come late: at once while the screen that asked is open, and
// otherwise as soon as the player is free in the lobby.
void show_late_result(const reward_data_list& in_rewards, ns_popup::popup_enum::index in_asking_screen,
                      bool in_is_from_mailbox = false);

}  // namespace ns_reward
