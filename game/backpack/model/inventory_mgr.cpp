#include "game/backpack/model/inventory_mgr.h"

namespace ns_inventory {

void inventory_mgr::reset_equipment(ns_scene::scene_enum::index, bool) {}

}  // namespace ns_inventory
