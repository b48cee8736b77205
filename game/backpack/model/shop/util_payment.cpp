/*
 * Each call tests for 0 first and reaches the goods or reward manager only when there is an amount
 * to move; the result tells the caller whether it may go on.
 */
#include "game/backpack/model/shop/util_payment.h"

#include "game/economy/goods/goods_mgr.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"

namespace ns_shop_equipment {

bool util_payment::can_pay(const ns_reward::reward_data& in_price) {
    return in_price.value().IsZero() || ns_goods::goods_mgr::instance().has_goods(in_price, true);
}

bool util_payment::pay(const ns_reward::reward_data& in_price, std::string_view in_reason) {
    return in_price.value().IsZero() || ns_goods::goods_mgr::instance().sub_goods(in_price, in_reason);
}

bool util_payment::grant(const ns_reward::reward_data& in_coins, std::string_view in_reason) {
    // take requires a list to write to; its content is not used here.
    ns_reward::reward_data_list given;
    return in_coins.value().IsZero() ||
           ns_reward::reward_mgr::instance().take(in_coins, in_reason, false, given);
}

}  // namespace ns_shop_equipment
