#pragma once

namespace ns_quest {

// What guides the player through the first days, one quest at a time.
struct quest_enum {
    enum class state : int { NONE = 0, ING = 2, COMPLETE = 3 };
    enum class guide : int { NONE = -1, NICKNAME_CHANGE = 25 };
    enum class step : int { NONE = -1, NICKNAME_CHANGE_TAB_1 = 230, NICKNAME_CHANGE_BTN_POPUP = 232 };
};

}  // namespace ns_quest
