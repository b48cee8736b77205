#pragma once
#include "game/core/manager.h"

namespace ns_pick {

// What the player has drawn so far.
// to be built with game/economy
class pick_info_mgr : public manager<pick_info_mgr> {
  public:
    void reset_ad_count_daily();
};

}  // namespace ns_pick
