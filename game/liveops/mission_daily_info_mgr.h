#pragma once
#include "game/core/manager.h"

namespace ns_mission::daily {

// How far the player is with today's missions.
// to be built with game/liveops
class mission_daily_info_mgr : public manager<mission_daily_info_mgr> {
  public:
    void reset_items();
};

}  // namespace ns_mission::daily
