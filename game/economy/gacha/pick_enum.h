#pragma once

namespace ns_pick {

// What can be drawn, and how far a draw is. Saves, tables and the server hold the numbers.
struct pick_enum {
    enum class index : int {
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
        SOLDIER_PICKUP_END,
        JEWEL_NORMAL,
        END
    };
    enum class count_type : int { NONE = -1, COUNT_1, COUNT_10, COUNT_BATCH, AD, KEY, END };
    enum class pick_state : int { IDLE, PACKET_SEND, PACKET_RECEIVED, ANI, RESULT };
    enum class main_type : int { NONE = -1, SOLDIER, JEWEL, END };
    enum class pick_soldier_type : int { NONE = -1, NORMAL, PICKUP, EPIC, EPIC_ABOVE, LEGEND };
    enum class prob_channel : int {
        NONE = -1,
        SOLDIER_NORMAL,
        SOLDIER_CONFIRMED,
        JEWEL_NORMAL,
        JEWEL_CONFIRMED,
        END
    };
};

}  // namespace ns_pick
