#pragma once

// What a step in the maze leads to: a battle, an object's appearance or the stairs.
namespace ns_scene_ingame::util_action_after_move {

enum class event_type : int {
    NONE,
    MONSTER,
    CHEST,
    SHRINE,
    BLESSING,
    DESTINY,
    MERCHANT,
    TRAP,
    EXIT,
    EXIT_MONSTER,
    EXIT_REWARD
};

event_type find_event();  // of the current cell

// Call it after every successful move: counts down the traps and starts the cell's event. False when there
// was none.
bool do_action();

}  // namespace ns_scene_ingame::util_action_after_move
