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
    bool show_shop_page(shop_enum::page_type in_page);
    bool show_shop_page(shop_enum::page_type, shop_enum::part_shop_type) { return false; }
    bool show_shop_page(shop_enum::page_type in_page, shop_enum::part_pick_type in_tab);
};

}  // namespace ns_shop
