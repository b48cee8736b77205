#pragma once

namespace ns_jewel {

struct jewel_enum {
    // Counted from 0, unlike the gear's tiers. Saves and reward indexes hold the numbers.
    enum class tier : int { NONE = -1, TIER_1, TIER_2, TIER_3, TIER_4, TIER_5, TIER_6, END };

    static constexpr int TIER_COUNT = static_cast<int>(tier::END);
    static constexpr tier TIER_MAX = tier::TIER_6;
    static constexpr tier TIER_PICK_10_CONFIRMED = tier::TIER_4;  // what a ten-draw guarantees
    static constexpr int COMPOSE_COUNT = 5;                       // jewels that make one of the next tier

    static constexpr bool is_tier(tier in_tier) { return in_tier >= tier::TIER_1 && in_tier < tier::END; }
};

using jewel_tier = jewel_enum::tier;

}  // namespace ns_jewel
