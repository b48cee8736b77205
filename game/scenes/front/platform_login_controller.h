#pragma once
#include "engine/scene/component.h"

namespace ns_scene_login {

// Lets the player choose how to sign in.
// to be built with game/scenes/front
class platform_login_controller : public component {
  public:
    void show_select();
};

}  // namespace ns_scene_login
