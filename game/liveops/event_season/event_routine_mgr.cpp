#include "game/liveops/event_season/event_routine_mgr.h"

namespace ns_event_routine {

void event_routine_mgr::do_season_end(event_routine_enum::type) {}

void event_routine_mgr::reset_all() {}

}  // namespace ns_event_routine
