#pragma once
#include "game/core/manager.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_dungeon_vell {

// How far the player has come in the floor tower.
// to be built with game/modes/dungeons
class dungeon_vell_info_mgr : public manager<dungeon_vell_info_mgr> {
  public:
    int floor() const { return -1; }
    int floor_using_max() const { return floor(); }  // capped at the top floor
    int monster_index() const { return -1; }         // of the current floor; -1 until one is chosen
    bool has_monster_index() const { return monster_index() != -1; }
    void set_monster_index(int /*in_index*/) {}
    BBNumber monster_hp() const { return 0; }  // left after a failed try; 0 for none
    void reset_daily();
    void reset_season();
};

}  // namespace ns_dungeon_vell
