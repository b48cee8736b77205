/*
 * Reports a take count of 0, and its reset changes nothing.
 */
#include "game/liveops/mission_daily_info_mgr.h"

namespace ns_mission::daily {

int mission_daily_info_mgr::record_take_count() const { return 0; }

void mission_daily_info_mgr::reset_items() {}

}  // namespace ns_mission::daily
