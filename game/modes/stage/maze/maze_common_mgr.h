#pragma once
#include "game/core/manager.h"
#include "game/modes/stage/maze/maze_info.h"

namespace ns_maze {

// Routes the maze widgets to the mode on screen: the stage run or the mimic dungeon. In any other scene every
// query returns false, null or 0, and every action does nothing.
class maze_common_mgr : public manager<maze_common_mgr> {
  public:
    ns_maze::maze_info* maze_info() const;
    row_col_data current_pos_maze() const;
    int current_floor() const;
    bool did_use_shop() const;

    maze_obj_info* current_pos_maze_obj() const;  // null on an empty cell
    maze_enum::maze_obj_type current_pos_maze_obj_type() const;
    bool is_current_pos_move_enable() const;
    bool is_current_pos_battle_enable() const;
    bool is_current_pos_action_enable() const;
    bool is_current_pos_enter() const;
    bool is_current_pos_exit_reward_enable() const;
    bool is_current_pos_next_floor_enable() const;
    bool is_current_pos_boss() const;
    bool is_current_floor_boss() const;
    bool is_current_pos_chapter_boss() const;
    bool is_current_floor_chapter_boss() const;

    bool is_move_maze_enable(game_enum::dir in_dir) const;
    bool is_move_maze_enable(row_col_data in_pos, game_enum::dir in_dir) const;

    // Whether the party follows the player: it is free in a refreshed room, and no reward, popup or backpack
    // lies over the map.
    // The buttons of the maze's HUD ask this, because they take taps until they have faded out.
    bool may_act() const;
    // Those that open a window ask this instead. A reward doesn't matter, unless a popup follows it.
    bool may_open_window() const;
    bool do_move_maze(game_enum::dir in_dir);
    bool do_take_chest(maze_obj_info* in_obj);
    bool do_action_exit_after_battle();
    void sub_trap_turn();

  private:
    void check_talk_after_move() const;
};

}  // namespace ns_maze
