#pragma once

#include "tests/bot/pilot.h"
#include "tests/bot/player.h"

namespace bot {

// A tap on the first of these paths that can be tapped; no move if none can.
move tap_move(player& inout_player, std::initializer_list<std::string_view> in_paths);

// From a start of the game to the lobby, or into the saved run.
move sign_in_move(player& inout_player, bool in_keeps_tutorials);

// Closes an ad, a purchase or a web page, which lie over everything.
move close_device_screen_move(player& inout_player);

// Closes a popup that no pilot has a use for.
move dismiss_move(player& inout_player);

// Gives up a run in this scene, into which random taps can stray from another mode.
move leave_run_move(player& inout_player, std::string_view in_scene);

// Whether random taps have led to another account, for which this card of the dungeon page is still closed.
bool has_lost_mode(std::string_view in_card);

// The enemies' health and shields, so that a fight in which nobody falls for long counts as progress.
std::string enemy_health();

// A tap, a drag or the back key, on anything.
void play_random_gesture(player& inout_player);

}  // namespace bot
