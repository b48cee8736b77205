#include "game/scenes/battle/stage/brain.h"

#include "game/scenes/battle/stage/states.h"

namespace ns_scene_game {

brain::brain(scene_game& in_scene) : state_helper_(in_scene) {
    using enum enums::state_type;
    state_helper_.add_state(IDLE, std::make_unique<state_idle>());
    state_helper_.add_state(BRIDGE, std::make_unique<state_bridge>());
    state_helper_.add_state(MAKE_MY_TEAM, std::make_unique<state_make_my_team>());
    state_helper_.add_state(MAKE_ENEMY_TEAM, std::make_unique<state_make_enemy_team>());
    state_helper_.add_state(MAKE_ETC, std::make_unique<state_make_etc>());
    state_helper_.add_state(MOVE_SELECT, std::make_unique<state_move_select>());
    state_helper_.add_state(MEET_MONSTER, std::make_unique<state_meet_monster>());
    state_helper_.add_state(BATTLE_READY, std::make_unique<state_battle_ready>());
    state_helper_.add_state(BATTLE, std::make_unique<state_battle>());
    state_helper_.add_state(CLEAR, std::make_unique<state_clear>());
    state_helper_.add_state(FAIL, std::make_unique<state_fail>());
    state_helper_.add_state(SETTING, std::make_unique<state_setting>());
}

bool brain::set_bridge_state(state_type in_next_type, float in_seconds, bool in_use_origin_time) {
    auto& bridge = static_cast<state_bridge&>(*state_helper_.get_state(state_type::BRIDGE));
    bridge.next_state = in_next_type;
    bridge.time = in_seconds;
    bridge.use_origin_time = in_use_origin_time;
    return state_helper_.change_state(state_type::BRIDGE);
}

}  // namespace ns_scene_game
