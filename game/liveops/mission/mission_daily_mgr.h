#pragma once
#include "game/core/manager.h"

namespace ns_mission::daily {

// Today's missions.
// to be built with game/liveops
class mission_daily_mgr : public manager<mission_daily_mgr> {
  public:
    folded_event<std::string> event_refresh;  // a mission's id; empty: all
};

}  // namespace ns_mission::daily
