#pragma once
#include "game/liveops/mission/mission_enum.h"

// The content gate and the popup that daily missions and achievements share.
namespace ns_mission::mission_mgr {

bool check_unlock(mission_enum::type in_type, bool in_need_notice);  // NONE: either of the two
bool show_manage(mission_enum::type in_type);                        // NONE: the first tab that is open

}  // namespace ns_mission::mission_mgr
