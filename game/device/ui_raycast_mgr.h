#pragma once
#include "game/core/manager.h"

namespace ns_raycast {

// Knows whether a touch is for the screens or for the world behind them. It is for a popup, and for whatever
// carries a ui_raycast_obj, with all that stands on it. Other things on a screen let it through.
class ui_raycast_mgr : public manager<ui_raycast_mgr> {
  public:
    bool is_collision_current_pos() const;
};

}  // namespace ns_raycast
