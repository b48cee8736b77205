#pragma once
#include "game/core/manager.h"

namespace ns_stage {
struct stage_data_maze;
}

namespace ns_dungeon_vell {

// The rules of the floor tower.
// to be built with game/modes/dungeons
class dungeon_vell_mgr : public manager<dungeon_vell_mgr> {
  public:
    const ns_stage::stage_data_maze* get_maze_data(int /*in_floor*/) const { return nullptr; }
    int get_reference_stage(int /*in_floor*/) const { return -1; }
    bool is_boss_floor(int /*in_floor*/) const { return false; }
    bool is_chapter_boss_floor(int /*in_floor*/) const { return false; }
};

}  // namespace ns_dungeon_vell
