#pragma once
#include "game/core/manager.h"

namespace ns_pvp {

// Asks the server about the arena.
// to be built with game/modes/arena
class pvp_connect_mgr : public manager<pvp_connect_mgr> {
  public:
    bool season_reward_take_all();
};

}  // namespace ns_pvp
