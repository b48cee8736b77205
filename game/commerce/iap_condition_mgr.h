#pragma once
#include "game/core/manager.h"

namespace ns_iap_condition {

// Offers that open when the player reaches something, for a while.
// to be built with game/commerce
class iap_condition_mgr : public manager<iap_condition_mgr> {
  public:
    bool show_overview(int in_index);
};

}  // namespace ns_iap_condition
