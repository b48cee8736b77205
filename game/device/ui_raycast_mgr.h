#pragma once
#include "game/core/manager.h"

namespace ns_raycast {

// Knows whether a touch is for the screens or for the world behind them.
// to be built with game/device
class ui_raycast_mgr : public manager<ui_raycast_mgr> {
  public:
    void reset();
    bool is_collision_current_pos() const;
};

}  // namespace ns_raycast
