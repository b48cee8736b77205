#pragma once
#include "game/core/manager.h"

namespace ns_camera {

// Shakes the battle's camera.
// to be built with game/battle/scene_objects
class camera_shake_mgr : public manager<camera_shake_mgr> {
  public:
    bool stop_shake_all();
};

}  // namespace ns_camera
