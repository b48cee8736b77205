#pragma once
// Moved; this file goes once nothing includes it.
#include "game/economy/gacha/pick_mgr.h"
