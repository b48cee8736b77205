#include "game/economy/reward_mgr.h"

namespace ns_reward {

const sprite* reward_mgr::get_pic(reward_enum::type, int) const { return nullptr; }

const sprite* reward_mgr::get_pic(const reward_data&) const { return nullptr; }

std::string reward_mgr::str_reward(const reward_data&, bool) const { return {}; }

std::string reward_mgr::str_value(reward_enum::type, int, BBNumber) const { return {}; }

bool reward_mgr::is_infinity_goods(reward_enum::type, int) const { return false; }

}  // namespace ns_reward
