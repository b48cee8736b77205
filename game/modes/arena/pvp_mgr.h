#pragma once
#include "game/core/manager.h"

namespace ns_pvp {

// Plays the arena's runs.
// to be built with game/modes/arena
class pvp_mgr : public manager<pvp_mgr> {
  public:
    static constexpr int key_count_refresh = 4;  // given every day
    static constexpr int key_count_max = 5;
};

}  // namespace ns_pvp
