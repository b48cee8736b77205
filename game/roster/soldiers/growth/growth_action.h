#pragma once
#include <string_view>

#include "game/economy/goods/goods_enum.h"
#include "game/economy/rewards/reward_data_list.h"

// What the growth actions share: paying a list of costs, and refusing with a notice.
namespace ns_unit::soldier::growth_action {

ns_reward::reward_data make_goods(ns_goods::goods_enum::goods_type in_goods, BBNumber in_amount);

bool has_cost(const ns_reward::reward_data_list& in_cost, bool in_show_shortage);  // false for an empty list
// Takes every entry or, with the shortage popup, none.
bool sub_cost(const ns_reward::reward_data_list& in_cost, std::string_view in_reason);

bool refuse(std::string_view in_lang_key = "ERROR_NONE");  // shows the error notice; always false
void show_notice(std::string_view in_lang_key);

}  // namespace ns_unit::soldier::growth_action
