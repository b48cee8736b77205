#pragma once

#include "tests/bot/pilot.h"
#include "tests/bot/player.h"

namespace bot {

// Reads on, or does what the tutorial's hand shows. No move while it shows neither.
move tutorial_move(player& inout_player);

}  // namespace bot
