#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/core/manager.h"

namespace ns_inventory {

// What every view of the backpack listens to.
// to be built with game/backpack/model
class inventory_mgr : public manager<inventory_mgr> {
  public:
    event<bool, bool, int> event_inven_hud_visible;  // visible, at once, team; -1 for both teams

    void reset_equipment(ns_scene::scene_enum::index in_scene, bool in_is_reset_slot);
};

}  // namespace ns_inventory
