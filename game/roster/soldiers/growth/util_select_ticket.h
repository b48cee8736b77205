#pragma once
#include <optional>
#include <vector>

#include "game/economy/goods/goods_enum.h"
#include "game/economy/rewards/reward_data.h"

namespace ns_unit::soldier {
struct soldier_data;
}

// The two grade S tickets: one lets the player choose the soldier, the other draws at random. A soldier that
// is owned already comes as pieces. Refusals show their notice and change nothing.
namespace ns_unit::soldier::util_select_ticket {

using goods_type = ns_goods::goods_enum::goods_type;

// ---- PICK_KEY_SOLDIER_S_SELECT
bool show_popup(goods_type in_ticket);
std::vector<const soldier_data*> make_soldier_list(goods_type in_ticket);
std::optional<ns_reward::reward_data> make_reward(goods_type in_ticket,
                                                  int in_index);  // none if not on offer
bool do_select(goods_type in_ticket, int in_index);

// ---- PICK_KEY_SOLDIER_S
bool show_summon_popup(goods_type in_ticket);
int get_summon_count_max(goods_type in_ticket);
bool do_summon(goods_type in_ticket, int in_count);

}  // namespace ns_unit::soldier::util_select_ticket
