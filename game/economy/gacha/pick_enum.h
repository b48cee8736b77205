/*
 * Defines the numbers of draw pages, draw sizes, states and odds channels, and sorts pages into
 * groups. The conversion functions compare positions within index, so a page's place in the enum
 * decides its group. Inserting a page in the middle would shift the numbers after it, which saved
 * data relies on.
 */
#pragma once

namespace ns_pick {

// The draw pages and the states of a draw. Saves, tables and the server hold the numbers.
struct pick_enum {
    enum class index : int {
        // Pages count from 0 because of this -1: SOLDIER_PICKUP_1 is 4 and JEWEL_NORMAL is 10.
        NONE = -1,
        SOLDIER_NORMAL,
        SOLDIER_A,
        SOLDIER_A_ABOVE,
        SOLDIER_S,
        SOLDIER_PICKUP_1,
        SOLDIER_PICKUP_2,
        SOLDIER_PICKUP_3,
        SOLDIER_PICKUP_4,
        SOLDIER_PICKUP_5,
        // Closes the range of soldier pages. It takes the number 9 but is no page, and both range
        // checks leave it out.
        SOLDIER_PICKUP_END,
        JEWEL_NORMAL,
        END
    };
    enum class count_type : int { NONE = -1, COUNT_1, COUNT_10, COUNT_BATCH, AD, KEY, END };
    // pick_mgr accepts a new draw in IDLE and RESULT only.
    enum class pick_state : int { IDLE, PACKET_SEND, PACKET_RECEIVED, ANI, RESULT };
    enum class main_type : int { NONE = -1, SOLDIER, JEWEL, END };
    enum class pick_soldier_type : int { NONE = -1, NORMAL, PICKUP, EPIC, EPIC_ABOVE, LEGEND };
    enum class prob_channel : int {
        NONE = -1,
        SOLDIER_NORMAL,
        SOLDIER_CONFIRMED,  // the guarantee of a ten-draw
        JEWEL_NORMAL,
        JEWEL_CONFIRMED,
        END
    };

    static constexpr int PICK_COST_SOLDIER = 300, PICK_COST_JEWEL = 300;  // rubies per draw
    static constexpr int PICK_COUNT_MULTI = 10;
    static constexpr int PICK_COUNT_BATCH_MAX = 1000;
    static constexpr float PICK_RESULT_CLOSE_DELAY = 0.5f,
                           PICK_RESULT_ANI_PIECE_DELAY = 0.5f;  // real seconds
};

constexpr bool is_type_soldier(pick_enum::index in_page) {
    return in_page >= pick_enum::index::SOLDIER_NORMAL && in_page < pick_enum::index::SOLDIER_PICKUP_END;
}

constexpr bool is_pickup_page(pick_enum::index in_page) {
    return in_page >= pick_enum::index::SOLDIER_PICKUP_1 && in_page < pick_enum::index::SOLDIER_PICKUP_END;
}

constexpr pick_enum::main_type convert_to_main_type(pick_enum::index in_page) {
    if (is_type_soldier(in_page)) return pick_enum::main_type::SOLDIER;
    // NONE, SOLDIER_PICKUP_END and END belong to no main type.
    return in_page == pick_enum::index::JEWEL_NORMAL ? pick_enum::main_type::JEWEL
                                                     : pick_enum::main_type::NONE;
}

constexpr pick_enum::pick_soldier_type convert_to_pick_soldier_type(pick_enum::index in_page) {
    using type = pick_enum::pick_soldier_type;
    switch (in_page) {
        case pick_enum::index::SOLDIER_NORMAL: return type::NORMAL;
        case pick_enum::index::SOLDIER_A: return type::EPIC;
        case pick_enum::index::SOLDIER_A_ABOVE: return type::EPIC_ABOVE;
        case pick_enum::index::SOLDIER_S: return type::LEGEND;
        // The five pickup pages share one type, so they are matched by range instead of by a case
        // each.
        default: return is_pickup_page(in_page) ? type::PICKUP : type::NONE;
    }
}

}  // namespace ns_pick
