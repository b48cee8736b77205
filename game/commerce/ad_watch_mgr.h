#pragma once
#include "game/core/manager.h"

namespace ns_ad {

// Shows the ads.
// to be built with game/commerce
class ad_watch_mgr : public manager<ad_watch_mgr> {
  public:
    bool is_playing() const;
    void init_ads() {}  // starts the ads service; the boot calls it after the permission request
};

}  // namespace ns_ad
