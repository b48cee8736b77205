#pragma once
#include "game/core/manager.h"
#include "game/liveops/event_season/event_routine_enum.h"

namespace ns_event_routine {

// The seasons that come again and again.
// to be built with game/liveops
class event_routine_mgr : public manager<event_routine_mgr> {
  public:
    void do_season_end(event_routine_enum::type in_type);
    void reset_all();
};

// Which of them run now.
// to be built with game/liveops
class event_routine_info_mgr : public manager<event_routine_info_mgr> {
  public:
    bool is_playing(event_routine_enum::type) const { return false; }
};

}  // namespace ns_event_routine
