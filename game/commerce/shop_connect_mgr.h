#pragma once
#include "game/core/manager.h"

namespace ns_shop {

// Asks the server what the shops sell.
// to be built with game/commerce
class shop_connect_mgr : public manager<shop_connect_mgr> {
  public:
    bool config_get_after_delay();
};

}  // namespace ns_shop
