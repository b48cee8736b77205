#pragma once
#include <functional>
#include <string_view>

#include "game/economy/rewards/reward_data_list.h"
#include "game/ui/notices/refuse.h"

// What the growth actions share: paying a list of costs, and refusing with a notice.
namespace ns_unit::soldier::growth_action {

bool has_cost(const ns_reward::reward_data_list& in_cost, bool in_show_shortage);  // false for an empty list
// ns_goods::pay, except that an empty list, which means that a table has no price, is refused.
bool sub_cost(const ns_reward::reward_data_list& in_cost, std::string_view in_reason,
              const std::function<void()>& in_grow);

using ns_notice::refuse;
void show_notice(std::string_view in_lang_key);

}  // namespace ns_unit::soldier::growth_action
