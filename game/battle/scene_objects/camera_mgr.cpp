/*
 * Looks up the engine's main camera on each call and holds no zoom state.
 */
#include "game/battle/scene_objects/camera_mgr.h"

#include "engine/render/camera.h"

namespace ns_camera {

::camera* camera_mgr::camera() const { return ::camera::main(); }

void camera_mgr::re_init() {}

bool camera_mgr::reset_attack_zoom() { return false; }

}  // namespace ns_camera
