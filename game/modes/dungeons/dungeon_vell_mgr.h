#pragma once
#include "game/core/manager.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_stage {
struct stage_data_maze;
}

namespace ns_dungeon_vell {

struct dungeon_vell_floor_data {
    float atk_mul = 0;  // factors for the floor's monster, when above 0
    float hp_mul = 0;
};

// The rules of the floor tower.
// to be built with game/modes/dungeons
class dungeon_vell_mgr : public manager<dungeon_vell_mgr> {
  public:
    bool check_unlock(bool in_need_notice) const;
    bool is_soldier_enable(int /*in_soldier_index*/) const { return true; }  // false while it must rest
    event<> event_enter_game;                                                // the floor's battle was entered
    const dungeon_vell_floor_data* get_data_using_floor_clamped(int /*in_floor*/) const { return nullptr; }
    void set_monster_hp_battle_start(BBNumber /*in_hp*/, BBNumber /*in_hp_max*/) {}
    const ns_stage::stage_data_maze* get_maze_data(int /*in_floor*/) const { return nullptr; }
    int get_reference_stage(int /*in_floor*/) const { return -1; }
    bool is_boss_floor(int /*in_floor*/) const { return false; }
    bool is_chapter_boss_floor(int /*in_floor*/) const { return false; }
};

}  // namespace ns_dungeon_vell
