#pragma once
#include "game/core/manager.h"

namespace ns_dungeon {

// Leads from the lobby into the arena and the two dungeons.
// to be built with game/modes/dungeons
class dungeon_mgr : public manager<dungeon_mgr> {
  public:
    bool show_select() { return false; }
};

}  // namespace ns_dungeon
