#pragma once

// Books the outcome of a battle: the loot of an ordinary win, the clear of the stage, or the defeat.
namespace ns_stage::util_result {

// Both return false when the win could not be booked or the result popup did not open. A boss win may start a
// story scene, which holds back only the popup: its end calls show_held_result.
bool set_clear(bool in_is_boss);
bool set_clear_real();    // without a story
bool show_held_result();  // false when there is none
bool set_fail();          // ends the run; false when the result popup did not open

int calc_coin_monster_kill(int in_floor, int in_monster_count);

}  // namespace ns_stage::util_result
