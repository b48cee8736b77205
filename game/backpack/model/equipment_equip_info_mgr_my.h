#pragma once
#include "game/core/manager.h"

namespace ns_equipment_equip {

// Where the player's things lie in the backpack.
// to be built with game/backpack/model
class equipment_equip_info_mgr_my : public manager<equipment_equip_info_mgr_my> {
  public:
    void check_exception();  // takes out what can't lie there
};

}  // namespace ns_equipment_equip
