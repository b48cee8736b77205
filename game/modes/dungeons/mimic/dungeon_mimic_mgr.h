#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/app/scenes/scene_index.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/manager.h"
#include "game/modes/stage/maze/maze_info.h"

namespace ns_stage {
struct stage_data;
struct stage_data_maze;
}  // namespace ns_stage

namespace ns_dungeon_mimic {

struct dungeon_mimic_data_result;

// The mimic dungeon's entry, its steps through the corridor and its popups. The state is in
// dungeon_mimic_info_mgr, the amounts are in util_reward, and util_result books runs and sweeps.
// See docs/dungeons.md.
class dungeon_mimic_mgr : public manager<dungeon_mimic_mgr> {
  public:
    static constexpr auto SCENE_INDEX = ns_scene::scene_enum::index::DUNGEON_MIMIC;
    static constexpr int key_count_refresh = 5;  // given every day
    static constexpr int key_count_max = 5;

    folded_event<> event_take_count_refresh;  // the run's chest or mimic counter changed

    bool is_giveup = false;  // set by the scene before it books the fail; every result clears it

    bool check_unlock(bool in_need_notice) const;
    int64_t key_count() const;
    bool has_key() const { return key_count() >= 1; }
    bool is_bonus(ns_unit::unit_enum::faction in_faction) const;  // favoured today

    // ---- the rows of the main stage that a floor stands for; null below floor 1
    const ns_stage::stage_data* get_stage_data(int in_stage) const;
    const ns_stage::stage_data_maze* get_maze_data(int in_stage) const;

    // ---- a run. A key must be held to enter, but only the result takes it; chests and mimics only show
    // their share of that result.
    bool is_play_enable(int in_stage, bool in_need_notice) const;
    bool enter_game(int in_stage);  // also false when no scene listens
    bool do_move_maze(game_enum::dir in_dir);
    bool do_take_chest(ns_maze::maze_obj_info& inout_chest, bool in_is_boss);
    bool do_kill(bool in_is_boss);  // the mimic of the current cell is defeated
    bool do_action_in_exit();       // opens the top cell's chest, which may be the boss mimic

    bool do_party_equip_auto() const;  // prefers today's faction

    bool show_lobby();
    bool show_enter();
    bool show_help();
    bool show_result(const dungeon_mimic_data_result& in_result);
};

}  // namespace ns_dungeon_mimic
