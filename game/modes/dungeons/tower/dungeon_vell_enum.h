#pragma once
#include <array>

#include "game/commerce/ad_enum.h"
#include "game/economy/goods/goods_enum.h"
#include "game/economy/goods/goods_type.h"

namespace ns_dungeon_vell {

// Constants of the floor tower.
struct dungeon_vell_enum {
    enum class recover_type : int { NONE, FREE, GOODS, AD };

    static constexpr int FLOOR_MIN = 1;
    static constexpr int MAIN_STAGE_PER_FLOOR = 2;  // for a floor whose row names no reference stage
    static constexpr int MAIN_STAGE_SUB_FLOOR_FOR_STAT = 4;
    static constexpr int BOSS_FLOOR_UNIT = 5;
    static constexpr int PARTY_COUNT = 4;  // a try or a sweep needs a full lineup

    static constexpr int ESSENCE_BASE = 10, ESSENCE_FLOOR_UNIT = 10;
    static constexpr int COIN_DEFAULT = 100;  // once a season
    static constexpr int COIN_FLOOR_CLEAR_BASE = 30, COIN_FLOOR_CLEAR_ADD = 5, COIN_FLOOR_CLEAR_UNIT = 10;

    static constexpr auto RECOVER_GOODS_TYPE = ns_goods::goods_enum::goods_type::SAND_VELL;
    static constexpr int RECOVER_GOODS_COST = 3;
    static constexpr auto RECOVER_AD_INDEX = ns_ad::ad_enum::index::DUNGEON_VELL_SAND;
    static constexpr int RECOVER_COIN_BASE = 100, RECOVER_COIN_ADD = 20;  // the latter per shop level above 1

    static constexpr int SHOP_LEVEL_MIN = 1;
    static constexpr int SHOP_LEVEL_MAX = 7;
    // Percent odds of item tiers 0 to 3, from the lowest shop level on.
    static constexpr std::array<float, 4> SHOP_LEVEL_TIER_PROB[SHOP_LEVEL_MAX] = {
        {60, 40, 0, 0},  {50, 45, 5, 0}, {45, 45, 9, 1}, {37, 50, 10, 3},
        {15, 65, 15, 5}, {0, 73, 20, 7}, {0, 65, 25, 10}};
};

}  // namespace ns_dungeon_vell
