/*
 * Holds no shakes, so stopping them all reports false.
 */
#include "game/battle/scene_objects/camera_shake_mgr.h"

namespace ns_camera {

bool camera_shake_mgr::stop_shake_all() { return false; }

}  // namespace ns_camera
