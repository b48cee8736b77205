#pragma once

namespace ns_day {

// The game's week begins on Monday.
struct day_enum {
    enum class day : int { NONE = -1, MON, TUE, WED, THU, FRI, SAT, SUN, END };
};

}  // namespace ns_day
