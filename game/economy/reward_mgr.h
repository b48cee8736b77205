#pragma once
#include "game/core/manager.h"
#include "game/core/numbers/BBNumber.h"
#include "game/economy/reward_enum.h"

struct sprite;

namespace ns_reward {

class reward_data;

// Gives rewards, and tells how each of them looks.
// to be built with game/economy
class reward_mgr : public manager<reward_mgr> {
  public:
    const sprite* get_pic(reward_enum::type in_type, int in_index) const;  // null for none
    const sprite* get_pic(const reward_data& in_reward) const;
    std::string str_reward(const reward_data& in_reward, bool in_use_value) const;  // with how much of it
    std::string str_value(reward_enum::type in_type, int in_index, BBNumber in_value) const;
    bool is_infinity_goods(reward_enum::type in_type, int in_index) const;  // kept as a big number
};

}  // namespace ns_reward
