#pragma once
#include "game/core/manager.h"

namespace ns_iap {

// Asks the server what has been bought.
// to be built with game/commerce
class iap_connect_mgr : public manager<iap_connect_mgr> {
  public:
    bool purchase_info_get_after_delay();
    bool purchase_info_get(bool /*in_is_force*/) { return false; }
    bool purchase_reward_get() { return false; }
    bool purchase_free(std::string_view /*in_product_id*/, bool /*in_is_force*/) { return false; }
};

}  // namespace ns_iap
