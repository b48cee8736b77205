#pragma once
#include "game/core/manager.h"

namespace ns_roulette {

// What the player has spun today.
// to be built with game/meta
class roulette_info_mgr : public manager<roulette_info_mgr> {
  public:
    void reset_free_use();
};

}  // namespace ns_roulette
