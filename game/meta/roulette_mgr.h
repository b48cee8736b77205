#pragma once
#include "game/core/manager.h"

namespace ns_roulette {

struct roulette_enum {
    enum class type : int { NONE = -1, TYPE_1, TYPE_2, END };
    enum class cost_type : int { FREE, AD };
};

// The wheel of the day.
// to be built with game/meta
class roulette_mgr : public manager<roulette_mgr> {
  public:
    bool do_spin(roulette_enum::type, roulette_enum::cost_type) { return false; }
    std::string str_name_brief(roulette_enum::type) const { return {}; }
    bool is_spin_ing() const;
};

}  // namespace ns_roulette
