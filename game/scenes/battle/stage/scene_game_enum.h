/*
 * Names the states of the stage run's brain; counting starts at NONE = -1, so IDLE is 0 and END is
 * 12.
 */
#pragma once

namespace ns_scene_game {

struct enums {
    enum class state_type : int {
        NONE = -1,
        IDLE,
        BRIDGE,
        MAKE_MY_TEAM,
        MAKE_ENEMY_TEAM,
        MAKE_ETC,
        MOVE_SELECT,
        MEET_MONSTER,
        BATTLE_READY,
        BATTLE,
        CLEAR,
        FAIL,
        SETTING,
        END
    };
};

using state_type = enums::state_type;

}  // namespace ns_scene_game
