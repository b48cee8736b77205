#pragma once
#include "game/core/manager.h"
#include "game/economy/rewards/reward_data.h"

namespace ns_iap_condition {

struct iap_condition_enum {
    enum class condition_type : int { NONE = -1, STAGE_CLEAR = 0 };
};

// Offers that open when the player reaches something, for a while.
// to be built with game/commerce
class iap_condition_mgr : public manager<iap_condition_mgr> {
  public:
    static ns_reward::reward_data reward_ad() { return {}; }
    bool do_process_after_reward_not_iap(const ns_reward::reward_data&, bool) { return false; }
    bool show_overview(int in_index);
    bool check_start(iap_condition_enum::condition_type, int /*in_sub_type*/, int /*in_sub_index*/,
                     int /*in_value*/) {
        return false;
    }
};

}  // namespace ns_iap_condition
