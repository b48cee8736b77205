#pragma once
#include "game/app/state_helper.h"
#include "game/scenes/battle/brain_abstract.h"
#include "game/scenes/battle/stage/scene_game_enum.h"

namespace ns_scene_game {

class scene_game;

// The state machine of one floor:
//
//     SETTING > MAKE_MY_TEAM > MAKE_ETC > MOVE_SELECT > (BRIDGE) > MAKE_ENEMY_TEAM > MEET_MONSTER >
//     BATTLE_READY > BATTLE
//
// A battle ends in FAIL or CLEAR; CLEAR returns to MOVE_SELECT except after the boss. The controller starts
// the changes that follow from events.
class brain : public ns_scene_ingame::brain_abstract {
  public:
    explicit brain(scene_game& in_scene);

    void update_state(float in_time_elapsed) override { state_helper_.update(in_time_elapsed); }
    bool is_battle_mode() const override { return current_state_type() == state_type::BATTLE; }
    bool is_result_mode() const override {
        return current_state_type() == state_type::CLEAR || current_state_type() == state_type::FAIL;
    }

    state_type current_state_type() const { return state_helper_.current_type(); }
    state_type prev_state_type() const { return state_helper_.prev_type(); }
    bool change_state(state_type in_type, state_type in_check_current_type) {
        return state_helper_.change_state(in_type, in_check_current_type);
    }
    // Waits in BRIDGE, then goes on to in_next_type. Origin time is real time.
    bool set_bridge_state(state_type in_next_type, float in_seconds, bool in_use_origin_time);

  private:
    state_helper<scene_game, state_type> state_helper_;
};

}  // namespace ns_scene_game
