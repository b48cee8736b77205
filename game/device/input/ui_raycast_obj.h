#pragma once
#include "engine/scene/component.h"

namespace ns_raycast {

// Marks UI that blocks touches to the world behind it.
class ui_raycast_obj : public component {};

}  // namespace ns_raycast
