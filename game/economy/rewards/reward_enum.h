#pragma once
#include <span>

#include "engine/base/names.h"

namespace ns_reward {

// What a reward or a cost can be, and how its row is marked. Saves and tables hold the numbers.
struct reward_enum {
    enum class type : int;  // its members are in reward_type.h
    static constexpr type NONE{-1};
    friend std::span<const member_name<type>> names_of(type);

    enum class receive_type : int {
        NONE,
        FIRST,
        CONFIRMED,
        CLEAR,
        TRY,
        PROB,
        EVENT_REBIRTH,
        EVENT,
        EVENT_X2
    };
};

}  // namespace ns_reward
