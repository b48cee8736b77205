#pragma once

namespace ns_jewel {

struct jewel_enum {
    enum class tier : int { NONE = -1, TIER_1, TIER_2, TIER_3, TIER_4, TIER_5, TIER_6, END };

    static constexpr tier TIER_PICK_10_CONFIRMED = tier::TIER_4;  // what a ten-draw guarantees
};

}  // namespace ns_jewel
