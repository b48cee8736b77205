#pragma once

#include "tests/bot/player.h"

namespace bot {

// Tries to get from any screen to the lobby as a lost player would: first by the usual ways out, then by
// every other control. False if there is none. These ends count as well: a tutorial that goes on, a fatal
// message whose button quits the game, and the demand for an update.
bool find_way_home(player& inout_player, bool in_traces = false);

}  // namespace bot
