#pragma once

namespace ns_roulette {

struct roulette_enum {
    enum class type : int { NONE = -1, TYPE_1, TYPE_2, END };
    enum class cost_type : int { FREE, AD };

    // The second wheel is complete, but closed.
    static constexpr bool is_open(type in_type) { return in_type == type::TYPE_1; }
};

}  // namespace ns_roulette
