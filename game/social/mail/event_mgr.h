#pragma once
#include "game/core/manager.h"

namespace ns_event {

struct event_enum {
    enum class routine_type : int { NONE = -1, DUNGEON_DAY, PVP };
};

// The end of an event's season on the device. No event keeps tokens here, so there is nothing to settle.
class event_mgr : public manager<event_mgr> {
  public:
    bool check_do_process_season_end() const { return false; }
    bool do_process_season_end_token_all() { return true; }
    bool do_process_season_end_token() { return true; }
    bool do_process_season_end_token_roulette() { return true; }
    bool do_process_season_end_token_special() { return false; }
};

}  // namespace ns_event
