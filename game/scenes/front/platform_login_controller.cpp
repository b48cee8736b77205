/*
 * Registers platform_login_controller with the engine as a component of the login namespace.
 */
#include "game/scenes/front/platform_login_controller.h"

#include "engine/scene/component_kind.h"

namespace ns_scene_login {

REGISTER_COMPONENT(ns_scene_login::platform_login_controller);

void platform_login_controller::show_select() {}

}  // namespace ns_scene_login
