#include "game/liveops/mission/mission_daily_info_mgr.h"

namespace ns_mission::daily {

void mission_daily_info_mgr::reset_items() {}

}  // namespace ns_mission::daily
