#pragma once
// Moved; this file goes once nothing includes it.
#include "game/economy/goods/goods_enum.h"
