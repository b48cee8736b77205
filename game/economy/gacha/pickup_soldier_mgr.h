#pragma once
#include "game/core/manager.h"

namespace ns_pick {

// The soldiers who are easier to draw for a while.
// to be built with game/economy
class pickup_soldier_mgr : public manager<pickup_soldier_mgr> {
  public:
    void reset();
};

}  // namespace ns_pick
