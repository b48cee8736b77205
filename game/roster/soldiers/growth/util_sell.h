#pragma once
#include <optional>

#include "game/core/containers/data_struct.h"
#include "game/economy/rewards/reward_data.h"
#include "game/roster/soldiers/soldier_enum.h"

// Sells the player's soldier pieces for soldier powder.
namespace ns_unit::soldier::util_sell {

using sale_map = data_struct<int, int>;  // soldier index to pieces

// Everything is sold or, with a notice, nothing.
bool do_sell(const sale_map& in_sale);
bool do_sell(int in_index, int in_count);

// None when nothing would be paid.
std::optional<ns_reward::reward_data> calc_reward(soldier_enum::grade in_grade, int in_count = 1);
std::optional<ns_reward::reward_data> calc_reward(const sale_map& in_sale);

}  // namespace ns_unit::soldier::util_sell
