#pragma once
#include "game/core/manager.h"
#include "game/liveops/event_season/event_routine_enum.h"

namespace ns_event_routine {

// Asks the server about the seasons.
// to be built with game/liveops
class event_routine_connect_mgr : public manager<event_routine_connect_mgr> {
  public:
    bool reward_take();
    bool reset_complete(event_routine_enum::type in_type);
};

}  // namespace ns_event_routine
