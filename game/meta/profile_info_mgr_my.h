#pragma once
#include "game/core/manager.h"

namespace ns_profile {

// The pictures that the player can show.
// to be built with game/meta
class profile_info_mgr_my : public manager<profile_info_mgr_my> {
  public:
    int count() const;
};

}  // namespace ns_profile
