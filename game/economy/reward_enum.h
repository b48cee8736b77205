#pragma once
// Moved; this file goes once nothing includes it.
#include "game/economy/rewards/reward_enum.h"
