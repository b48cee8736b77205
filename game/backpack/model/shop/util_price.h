#pragma once

#include <optional>

#include "game/backpack/model/backpack_fwd.h"
#include "game/economy/rewards/reward_data.h"

namespace ns_shop_equipment {

// The shop's prices in run coins, with the player's abilities applied. None means that there is no price.
struct util_price {
    using price = std::optional<ns_reward::reward_data>;

    static price calc_buy_cost(int in_equipment_index, int in_compose_lv = 0);
    static ns_reward::reward_data cost_data_slot_add();
    static price calc_sell_cost(const ns_equipment::equipment_info& in_item);  // the refund while cancellable
    static price calc_refresh_cost();                                          // in the current scene
};

}  // namespace ns_shop_equipment
