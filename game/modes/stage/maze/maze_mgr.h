#pragma once
#include "game/app/game_enum.h"
#include "game/core/manager.h"

namespace ns_reward {
class reward_data_list;
}

namespace ns_maze {

// The event hub between the rules, the scene and the HUD of a maze, for the stage run and the mimic dungeon.
class maze_mgr : public manager<maze_mgr> {
  public:
    folded_event<> event_maze_refresh;         // the state of the current cell changed
    event<> event_maze_obj_appear_inven_shop;  // the floor starts with its shop
    event<> event_maze_obj_appear;             // the party arrived at an object
    event<> event_mimic_show;
    event<game_enum::dir> event_maze_move_ani;  // a listener must raise event_maze_move_succ when it is done
    event<game_enum::dir> event_maze_move_ask;  // a neighbour was tapped on the minimap
    folded_event<> event_maze_move_succ;        // the new cell is on screen
    event<bool> event_navigation_visible;       // minimap, arrows and stairs button
    event<> event_stage_clear;                  // a battle was won
    event<> event_stage_clear_after;            // and the party is back in the maze
    event<> event_rest_succ;
    event<const ns_reward::reward_data_list&> event_reward_battle_result_show;
    folded_event<> event_reward_battle_result_hide_succ;
    event<const std::string&, bool> event_battle_notice;  // true adds a line, false replaces all lines
    event<> event_battle_notice_reset;
    event<float> event_btn_action_refresh;  // seconds for which the button stays locked
    event<> event_btn_action_hide;
    folded_event<> event_monster_make_state_set;
    event<> event_obj_next_floor_refresh;

    bool dispatch_battle_notice(const std::string& in_text, bool in_is_add);  // refuses an empty text
    // After a delay in real seconds, or in the next frame. Another call restarts the wait.
    bool dispatch_monster_make_state_set(float in_delay_sec);

    bool is_action_click_enable() const { return is_action_click_enable_; }
    void set_is_action_click_enable(bool in_is) { is_action_click_enable_ = in_is; }
    bool is_reward_battle_showing() const { return is_reward_battle_showing_; }
    void set_is_reward_battle_showing(bool in_is);  // a change refreshes the action button
    bool is_rest_ing() const { return is_rest_ing_; }
    void set_is_rest_ing(bool in_is) { is_rest_ing_ = in_is; }
    // From the start of a step until the event of the new cell gives the controls back.
    bool is_step_ing() const { return is_step_ing_; }
    void set_is_step_ing(bool in_is) { is_step_ing_ = in_is; }

    void set_visible_hud_btm_normal(bool in_is_visible);  // the backpack button and the navigation
    void do_action_after_move_event_end();                // the event of the cell just entered is over
    bool has_trap_remove() const;

  private:
    bool is_action_click_enable_ = false;
    bool is_reward_battle_showing_ = false;
    bool is_rest_ing_ = false;
    bool is_step_ing_ = false;
};

}  // namespace ns_maze
