#pragma once
// Moved; this file goes once nothing includes it.
#include "game/economy/gacha/pickup_soldier_mgr.h"
