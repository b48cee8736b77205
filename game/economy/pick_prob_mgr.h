#pragma once
// Moved; this file goes once nothing includes it.
#include "game/economy/gacha/pick_prob_mgr.h"
