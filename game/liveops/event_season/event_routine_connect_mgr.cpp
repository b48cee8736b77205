#include "game/liveops/event_season/event_routine_connect_mgr.h"

namespace ns_event_routine {

bool event_routine_connect_mgr::reward_take() { return false; }

bool event_routine_connect_mgr::reset_complete(event_routine_enum::type) { return false; }

}  // namespace ns_event_routine
