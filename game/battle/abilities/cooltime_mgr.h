#pragma once
#include "game/core/manager.h"

namespace ns_cooltime {

// Stops every countdown of a scene that ends.
// to be built with game/battle/abilities
class cooltime_mgr : public manager<cooltime_mgr> {
  public:
    event<> event_stop;
};

}  // namespace ns_cooltime
