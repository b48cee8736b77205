#pragma once
#include "game/scenes/battle/scene_with_states.h"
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
class brain : public ns_scene_ingame::brain_with_states<scene_game, state_type> {
  public:
    explicit brain(scene_game& in_scene);

    // Waits in BRIDGE, then goes on to in_next_type. Origin time is real time.
    bool set_bridge_state(state_type in_next_type, float in_seconds, bool in_use_origin_time);
};

}  // namespace ns_scene_game
