/*
 * Gives standard_data_event_mgr a reset with an empty body.
 */
#include "game/liveops/event_season/standard_data_event_mgr.h"

namespace ns_event_routine {

void standard_data_event_mgr::reset() {}

}  // namespace ns_event_routine
