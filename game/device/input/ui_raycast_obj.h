#pragma once
#include "engine/scene/component.h"

namespace ns_raycast {

// Marks a part of a screen that keeps touches from the world behind it.
class ui_raycast_obj : public component {};

}  // namespace ns_raycast
