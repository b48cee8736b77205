#pragma once
#include "game/core/manager.h"

namespace ns_dungeon_vell {

// The rules of the floor tower.
// to be built with game/modes/dungeons
class dungeon_vell_mgr : public manager<dungeon_vell_mgr> {
  public:
    int get_reference_stage(int /*in_floor*/) const { return -1; }
    bool is_boss_floor(int /*in_floor*/) const { return false; }
    bool is_chapter_boss_floor(int /*in_floor*/) const { return false; }
};

}  // namespace ns_dungeon_vell
