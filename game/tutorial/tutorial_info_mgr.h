#pragma once

#include "game/core/manager.h"
#include "game/tutorial/tutorial_enum.h"

namespace ns_tutorial {

// The tutorials that the player has finished.
// to be built with game/tutorial
class tutorial_info_mgr : public manager<tutorial_info_mgr> {
  public:
    bool is_exist(tutorial_enum::index) const { return false; }
};

}  // namespace ns_tutorial
