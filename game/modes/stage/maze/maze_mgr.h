#pragma once
#include "engine/base/clocks.h"
#include "game/app/game_enum.h"
#include "game/core/manager.h"

namespace ns_reward {
class reward_data_list;
}

namespace ns_maze {

// What the party is doing. The controls of a maze follow it:
//
//            arrows   map, stairs button   backpack, rest, relics   they take touches
//     FREE     x              x                      x                     x
//     STEP                    x                      x
//     BUSY
//     REST
//     OVER
enum class party_state {
    BUSY,  // loading, the floor's shop, a fight or a room's event; whoever sets it sets FREE again
    FREE,  // it waits for the player
    STEP,  // until the event of the new cell begins or there is none
    REST,  // at the campfire
    OVER   // the run has ended, and only the next one changes that
};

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
    event<bool> event_navigation_visible;  // minimap and stairs button; the arrows also need a FREE party
    event<> event_stage_clear;             // a battle was won
    event<> event_stage_clear_after;       // and the party is back in the maze
    event<> event_rest_succ;
    event<> event_run_over;  // whatever still plays in the room ends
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

    party_state party() const { return party_; }
    void set_party(party_state in_party);  // and shows or hides the controls
    bool is_rest_ing() const { return party_ == party_state::REST; }
    // The refresh that comes with the party's freedom arrives a frame later. After a quicker step, it would
    // show the next room's chest, button or backpack in this one, and it closes the backpack over the map.
    bool is_room_refreshed() const { return clocks::frame() > freed_in_frame_ + 1; }
    void reset();    // when a scene starts
    void end_run();  // with a result; the controls stay away behind it

    // Either of these takes the navigation's place, whatever the party does.
    bool is_reward_battle_showing() const { return is_reward_battle_showing_; }
    void set_is_reward_battle_showing(bool in_is);  // a change refreshes the action button
    bool is_backpack_over_map() const { return is_backpack_over_map_; }
    void set_is_backpack_over_map(bool in_is);

    bool is_navigation_visible() const;
    void do_action_after_move_event_end();  // the event of the current cell is over, so the party is free
    bool has_trap_remove() const;

  private:
    bool is_hud_visible() const;

    bool is_action_click_enable_ = false;
    party_state party_ = party_state::BUSY;
    int64_t freed_in_frame_ = 0;
    bool is_reward_battle_showing_ = false;
    bool is_backpack_over_map_ = false;
};

}  // namespace ns_maze
