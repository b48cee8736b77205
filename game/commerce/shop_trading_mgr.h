#pragma once
#include "game/core/manager.h"

namespace ns_shop_trading {

// The trading shop.
// to be built with game/commerce
class shop_trading_mgr : public manager<shop_trading_mgr> {
  public:
    bool buy(int /*in_index*/, int /*in_count*/, bool /*in_need_confirm*/, bool /*in_is_show_result*/) {
        return false;
    }
};

}  // namespace ns_shop_trading
