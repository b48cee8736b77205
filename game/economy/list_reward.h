#pragma once
#include "engine/scene/component.h"

namespace ns_reward {

class reward_data;

// Shows one reward as a row.
// to be built with game/economy
class list_reward : public component {
  public:
    bool set_info(const reward_data& in_reward, bool in_show_have,
                  bool in_show_value);  // false for no valid one
};

}  // namespace ns_reward
