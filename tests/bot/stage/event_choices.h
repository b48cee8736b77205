#pragma once

#include "tests/bot/pilot.h"
#include "tests/bot/player.h"

namespace bot {

// The choice in whichever maze event is open: a shrine, blessing, destiny, merchant, relic or trap.
move maze_event_move(player& inout_player);

}  // namespace bot
