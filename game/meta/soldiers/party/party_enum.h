#pragma once

namespace ns_party {

struct party_enum {
    enum class equip_result : int { NONE = -1, OK, FAIL_NOT_EXIST, FAIL_ALREADY_EQUIPPED, END };

    static constexpr int SLOT_COUNT_MAX = 4;            // 0 and 1 stand in front, 2 and 3 at the back
    static constexpr float LONG_PRESS_DURATION = 0.5f;  // seconds
};

}  // namespace ns_party
