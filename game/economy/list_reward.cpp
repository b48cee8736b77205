#include "game/economy/list_reward.h"

#include "engine/scene/component_kind.h"

namespace ns_reward {

REGISTER_COMPONENT(ns_reward::list_reward);

bool list_reward::set_info(const reward_data&, bool, bool) { return false; }

}  // namespace ns_reward
