#pragma once
#include "game/core/manager.h"

namespace ns_dungeon_vell {

// How far the player has come in the floor tower.
// to be built with game/modes/dungeons
class dungeon_vell_info_mgr : public manager<dungeon_vell_info_mgr> {
  public:
    void reset_daily();
    void reset_season();
};

}  // namespace ns_dungeon_vell
