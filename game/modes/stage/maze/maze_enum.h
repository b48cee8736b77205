/*
 * Holds the kinds of maze object and the constants for the maze's timing and chances.
 */
#pragma once

namespace ns_maze {

struct maze_enum {
    // Saved as numbers.
    enum class maze_obj_type : int {
        // The values run from 0 to EXIT at 11. Add a new kind after EXIT: one put in between would
        // shift those behind it, and existing saves would load as other objects.
        NONE,
        ENTER,
        MONSTER,
        CHEST,
        MIMIC,
        SHRINE,
        MERCHANT,
        BLESSING,
        DESTINY,
        TRAP_THORN,
        TRAP_POISON,
        EXIT
    };

    static constexpr int SHRINE_SELECT_COUNT = 3;
    // A share of 1, so 0.05 is one in twenty.
    static constexpr float PROB_SOLDIER_TALK_AFTER_MOVE = 0.05f;

    // Seconds.
    static constexpr float DELAY_BATTLE_SKIP_BTN_SHOW = 4;
    static constexpr float DELAY_BATTLE_NOTICE_MAZE_OBJ = 0.5f;
    static constexpr float DELAY_BATTLE_NOTICE_MAZE_OBJ_LONG = 0.7f;
    static constexpr float DELAY_BATTLE_NOTICE_HIDE = 2;
    static constexpr float SEC_PER_CHAR_BATTLE_NOTICE = 0.03f;
    static constexpr float DELAY_STATE_CHANGE_EXIT = 0.7f;
    static constexpr float DELAY_BTN_ACTION_LOCK = 0.2f;
};

}  // namespace ns_maze
