#include "game/economy/rewards/reward_data.h"

#include "game/economy/rewards/reward_mgr.h"

namespace ns_reward {

std::string reward_data::str_reward() const { return reward_mgr::instance().str_reward(*this, true); }

std::string reward_data::str_debug() const {
    return str_reward() + (type_ == reward_enum::type::SOLDIER_PIECE ? "(piece)" : "");
}

}  // namespace ns_reward
