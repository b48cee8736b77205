#pragma once
#include "game/commerce/shop_enum.h"
#include "game/core/manager.h"

namespace ns_shop {

// All shops but those of a run.
// to be built with game/commerce
class shop_mgr : public manager<shop_mgr> {
  public:
    void reset_items(shop_enum::reset_type in_reset_type);
};

}  // namespace ns_shop
