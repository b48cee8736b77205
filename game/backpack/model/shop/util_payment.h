#pragma once

#include <string_view>

#include "game/economy/rewards/reward_data.h"

namespace ns_shop_equipment {

// Moves the shop's prices through the economy, which refuses an amount of 0. Here 0 is free and succeeds.
struct util_payment {
    static bool can_pay(const ns_reward::reward_data& in_price);  // shows the shortage notice if not
    static bool pay(const ns_reward::reward_data& in_price, std::string_view in_reason);
    static bool grant(const ns_reward::reward_data& in_coins, std::string_view in_reason);
};

}  // namespace ns_shop_equipment
