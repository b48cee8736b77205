#pragma once
#include "game/commerce/shops/shop_data.h"

// The purchase of a shop row, the same in every category. Screens start it through shop_mgr::buy.
namespace ns_shop::util_buy {

bool buy_confirm(const shop_data& in_row, int in_count, bool in_need_result);
// A row priced in DIA only sends its request here; iap_connect_mgr completes it.
bool buy_internal(const shop_data& in_row, int in_count, bool in_need_result);

// The first copy of a soldier that the player lacks stays a soldier; every other copy becomes pieces.
ns_reward::reward_data_list convert_soldier_owned(const ns_reward::reward_data_list& in_rewards);

}  // namespace ns_shop::util_buy
