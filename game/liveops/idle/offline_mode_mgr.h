#pragma once
#include "game/core/manager.h"

namespace ns_offline_mode {

// Idle rewards.
// to be built with game/liveops
class offline_mode_mgr : public manager<offline_mode_mgr> {
  public:
    bool do_process_after_ad(int /*in_bonus_minute*/) { return false; }
};

}  // namespace ns_offline_mode
