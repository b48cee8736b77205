#pragma once
#include "game/core/manager.h"

namespace ns_pick {

// The chances of each draw, as the server gives them out.
// to be built with game/economy
class pick_prob_mgr : public manager<pick_prob_mgr> {
  public:
    void reset();
};

}  // namespace ns_pick
