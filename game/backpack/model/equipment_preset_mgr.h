#pragma once
#include "game/core/manager.h"

namespace ns_equipment_preset {

// One backpack for each mode of the game.
// to be built with game/backpack/model
class equipment_preset_mgr : public manager<equipment_preset_mgr> {
  public:
    void reset();  // none is chosen any more
};

}  // namespace ns_equipment_preset
