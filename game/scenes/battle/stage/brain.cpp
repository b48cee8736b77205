/*
 * Fills the stage mode's state machine with one object per state and offers a timed way between
 * two states. The objects live as long as the brain, so whatever a state stores in its fields
 * lasts from one visit to the next.
 */
#include "game/scenes/battle/stage/brain.h"

#include "game/scenes/battle/stage/states.h"

namespace ns_scene_game {

brain::brain(scene_game& in_scene) : brain_with_states(in_scene) {
    using enum enums::state_type;
    states.add_state(IDLE, std::make_unique<state_idle>());
    states.add_state(BRIDGE, std::make_unique<state_bridge>());
    states.add_state(MAKE_MY_TEAM, std::make_unique<state_make_my_team>());
    states.add_state(MAKE_ENEMY_TEAM, std::make_unique<state_make_enemy_team>());
    states.add_state(MAKE_ETC, std::make_unique<state_make_etc>());
    states.add_state(MOVE_SELECT, std::make_unique<state_move_select>());
    states.add_state(MEET_MONSTER, std::make_unique<state_meet_monster>());
    states.add_state(BATTLE_READY, std::make_unique<state_battle_ready>());
    states.add_state(BATTLE, std::make_unique<state_battle>());
    states.add_state(CLEAR, std::make_unique<state_clear>());
    states.add_state(FAIL, std::make_unique<state_fail>());
    states.add_state(SETTING, std::make_unique<state_setting>());
}

bool brain::set_bridge_state(state_type in_next_type, float in_seconds, bool in_use_origin_time) {
    // The cast relies on the constructor having registered a state_bridge under BRIDGE.
    auto& bridge = static_cast<state_bridge&>(*states.get_state(state_type::BRIDGE));
    // Must come before the change, since entering the bridge reads these values: with 0 seconds it
    // moves on to the next state at once.
    bridge.set(in_next_type, in_seconds, in_use_origin_time);
    return states.change_state(state_type::BRIDGE);
}

}  // namespace ns_scene_game
