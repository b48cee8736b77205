#include "game/device/ui_raycast_mgr.h"

namespace ns_raycast {

void ui_raycast_mgr::reset() {}

bool ui_raycast_mgr::is_collision_current_pos() const { return false; }

}  // namespace ns_raycast
