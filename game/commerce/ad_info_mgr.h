#pragma once
#include "game/commerce/ad_enum.h"
#include "game/core/manager.h"

namespace ns_ad {

// What the player has watched, today and ever.
// to be built with game/commerce
class ad_info_mgr : public manager<ad_info_mgr> {
  public:
    bool is_watch_enable(ad_enum::index) { return false; }
    void reset_items();
    void reset_stamp_daily();
};

}  // namespace ns_ad
