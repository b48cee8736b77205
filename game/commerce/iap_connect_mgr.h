#pragma once
#include "game/core/manager.h"

namespace ns_iap {

// Asks the server what has been bought.
// to be built with game/commerce
class iap_connect_mgr : public manager<iap_connect_mgr> {
  public:
    bool purchase_info_get_after_delay();
};

}  // namespace ns_iap
