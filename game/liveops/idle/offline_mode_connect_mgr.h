#pragma once
#include "game/core/manager.h"

namespace ns_offline_mode {

// Asks the server how long the player has been away.
// to be built with game/liveops
class offline_mode_connect_mgr : public manager<offline_mode_connect_mgr> {
  public:
    bool time_get(bool /*in_need_take_reward*/) { return false; }
};

}  // namespace ns_offline_mode
