#pragma once
#include "game/commerce/shop_enum.h"
#include "game/core/manager.h"

namespace ns_shop {

// All shops but those of a run.
// to be built with game/commerce
class shop_mgr : public manager<shop_mgr> {
  public:
    void reset_items(shop_enum::reset_type in_reset_type);
    bool check_unlock(shop_enum::category, bool /*in_need_notice*/) { return false; }
    bool show_shop_all(shop_enum::category) { return false; }
    void hide_popup_before_shop_show() {}
};

}  // namespace ns_shop
