/*
 * Defines the numbers that the strip's code shares for text categories, feats and kinds of
 * requested data.
 */
#pragma once

namespace ns_lobby_strip {

struct lobby_strip_enum {
    // NOTICE to TIP index the array that END sizes, so they must run from 0 without gaps.
    enum class category : int { NONE = -1, NOTICE, FEED, TIP, END };
    // The server stores these numbers.
    enum class feed_type : int {
        NONE = -1,
        SOLDIER_GRADE_S,
        TRANSCENDENCE_MAX,
        JEWEL_LEGEND,
        PVP_PERFECT,
        END
    };
    enum class data_type : int { NONE = -1, TEXT, FEED, END };

    static constexpr int TIP_TYPE_MAX = 50;
};

}  // namespace ns_lobby_strip
