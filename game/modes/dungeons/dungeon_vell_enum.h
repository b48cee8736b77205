#pragma once

#include <array>

namespace ns_dungeon_vell {

// Constants of the floor tower.
struct dungeon_vell_enum {
    static constexpr int SHOP_LEVEL_MIN = 1;
    static constexpr int SHOP_LEVEL_MAX = 7;
    // Percent odds of item tiers 0 to 3, from the lowest shop level on.
    static constexpr std::array<float, 4> SHOP_LEVEL_TIER_PROB[SHOP_LEVEL_MAX] = {
        {60, 40, 0, 0},  {50, 45, 5, 0}, {45, 45, 9, 1}, {37, 50, 10, 3},
        {15, 65, 15, 5}, {0, 73, 20, 7}, {0, 65, 25, 10}};
};

}  // namespace ns_dungeon_vell
