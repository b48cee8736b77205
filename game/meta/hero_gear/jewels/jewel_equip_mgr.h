#pragma once
#include "engine/base/event.h"
#include "game/core/manager.h"

namespace ns_jewel_equip {

// Puts jewels into the sockets of the hero's gear and takes them out.
// to be built with game/meta/hero_gear
class jewel_equip_mgr : public manager<jewel_equip_mgr> {
  public:
    event<> event_equip_succ, event_unequip_succ;
};

}  // namespace ns_jewel_equip
