#pragma once
#include "game/commerce/ad_enum.h"
#include "game/core/manager.h"

namespace ns_ad {

struct ad_data {
    int value = -1;  // the amount that the placement grants
};

// Ads that the player watches for a reward, and the stamps that they give.
// to be built with game/commerce
class ad_mgr : public manager<ad_mgr> {
  public:
    folded_event<ad_enum::index> event_refresh;  // NONE: every placement
    event<ad_enum::index> event_watch_complete;
    event<> event_stamp_refresh;

    bool show_stamp();
    bool show_stamp_get();
    bool is_stamp_reward_take_enable() const;
    const ad_data* get_data(ad_enum::index) const { return nullptr; }
    std::string str_count(ad_enum::index) const { return {}; }  // "2/3"
    bool check_show_ad(ad_enum::index, int /*in_sub_index*/, int /*in_value*/, bool /*in_is_direct*/) {
        return false;
    }
};

}  // namespace ns_ad
