#pragma once
#include "game/battle/units/unit_enum.h"
#include "game/core/manager.h"
#include "game/modes/stage/maze/maze_info.h"

namespace ns_stage {
struct stage_data_maze;
}

namespace ns_dungeon_mimic {

// Plays the mimic dungeon.
// to be built with game/modes/dungeons
class dungeon_mimic_mgr : public manager<dungeon_mimic_mgr> {
  public:
    bool is_bonus(ns_unit::unit_enum::faction) const { return false; }  // today's favoured faction
    const ns_stage::stage_data_maze* get_maze_data(int /*in_stage*/) const { return nullptr; }
    static constexpr int key_count_refresh = 5;  // given every day
    static constexpr int key_count_max = 5;
    bool do_move_maze(game_enum::dir) { return false; }
    bool do_take_chest(ns_maze::maze_obj_info&, bool /*in_is_boss*/) { return false; }
    bool do_action_in_exit() { return false; }
};

}  // namespace ns_dungeon_mimic
