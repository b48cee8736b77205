#pragma once
#include <functional>
#include <string_view>

#include "game/economy/rewards/reward_data_list.h"

// Pays for something. The payment and what it bought reach the disk in one write, so a killed game keeps both
// or neither. A payment that the player cannot afford takes nothing and shows the shortage popup.
namespace ns_goods {

bool can_pay(const ns_reward::reward_data_list& in_costs, bool in_use_shortage_popup);  // true for no costs

// Takes all costs, and then runs in_apply, which changes and saves what was paid for.
bool pay(const ns_reward::reward_data_list& in_costs, std::string_view in_reason,
         const std::function<void()>& in_apply);
bool pay(const ns_reward::reward_data& in_cost, std::string_view in_reason,
         const std::function<void()>& in_apply);  // false for an invalid cost

enum class buy_result { OK, NOT_PAID, NOT_GRANTED };

// Takes a price in goods, grants the rewards and runs in_record_purchase. When nothing could be granted, the
// price is refunded.
buy_result buy(const ns_reward::reward_data& in_price, const ns_reward::reward_data_list& in_rewards,
               std::string_view in_reason, ns_reward::reward_data_list& out_given,
               const std::function<void()>& in_record_purchase);

}  // namespace ns_goods
