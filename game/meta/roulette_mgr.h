#pragma once
#include "game/core/manager.h"

namespace ns_roulette {

// The wheel of the day.
// to be built with game/meta
class roulette_mgr : public manager<roulette_mgr> {
  public:
    bool is_spin_ing() const;
};

}  // namespace ns_roulette
