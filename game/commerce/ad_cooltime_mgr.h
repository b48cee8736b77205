#pragma once
#include "game/core/manager.h"

namespace ns_ad {

// How long each ad has to wait.
// to be built with game/commerce
class ad_cooltime_mgr : public manager<ad_cooltime_mgr> {
  public:
    void reset();
    void refresh_all() {}
};

}  // namespace ns_ad
