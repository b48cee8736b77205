#pragma once

namespace ns_parade {

// Reward tracks, and how their rewards are taken. Saves and tables store these numbers.
struct parade_enum {
    enum class type : int { NONE = -1, STAGE, END };
    enum class buy_type : int { NONE = -1, FREE, AD, DIA };
};

}  // namespace ns_parade
