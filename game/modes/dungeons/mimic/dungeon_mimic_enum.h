#pragma once
#include "game/economy/goods/goods_enum.h"
#include "game/economy/goods/goods_type.h"

namespace ns_dungeon_mimic {

// Constants of the mimic dungeon. Its floors are called stages in code.
struct dungeon_mimic_enum {
    static constexpr int STAGE_MIN = 1;
    static constexpr int MAIN_STAGE_PER_FLOOR = 5;  // floor N takes its numbers from main stage 5 N
    static constexpr int MAIN_STAGE_SUB_FLOOR_FOR_STAT = 4;

    static constexpr int TILE_COUNT = 10;
    static constexpr int TILE_INDEX_BOSS = 0;  // the top row
    static constexpr float MIMIC_PROB = 0.2f;  // per cell, the top one included
    static constexpr int MIMIC_MAX = 3;        // below the top cell
    static constexpr int BOSS_MIMIC_PITY = 5;  // the boss mimic comes with this roll at the latest

    static constexpr int BOSS_REWARD_MULTIPLIER = 2;
    static constexpr float GOLD_OFFSET = 0.5f;  // factor on all gold
    static constexpr float BONUS_RATIO_PER_HERO = 0.05f;
    static constexpr float BONUS_RATIO_MAX = 0.2f;
    static constexpr int BONUS_HERO_COUNT_MAX = 4;

    static constexpr auto GOODS_TYPE_KEY = ns_goods::goods_enum::goods_type::KEY_DUNGEON_MIMIC;
    static constexpr int COIN_DEFAULT = 300;  // for the shop at the entrance
};

// What one or several runs opened and defeated.
struct take_counts {
    int chest = 0, mimic = 0;
    int chest_boss = 0, mimic_boss = 0;
    int boss_misses = -1;  // rolls since the last boss mimic, after these runs; -1: none was made
};

}  // namespace ns_dungeon_mimic
