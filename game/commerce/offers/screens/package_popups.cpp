// What each package holds, and the question before the web shop. No package is on sale yet.
#include "engine/scene/binder.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_shop {

// Its template holds the contents; the button leads to the shop's package tab.
class package_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.action("onPackagesClick", &package_popup::onPackagesClick);
    }
    bool set_info(const args&) override { return true; }

  private:
    void onPackagesClick() {
        using page = shop_enum::page_type;
        if (!shop_mgr::check_unlock(page::SHOP, true)) return;
        auto& shops = shop_mgr::instance();
        shops.hide_popup_before_shop_show();
        shops.show_shop_page(page::SHOP, shop_enum::part_shop_type::PACKAGE);
    }
};

class web_shop_move_confirm : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.action("onYesClick", &web_shop_move_confirm::onYesClick);
    }
    bool set_info(const args&) override { return true; }

  private:
    void onYesClick() {
        hide();
        shop_mgr::instance().show_web_shop();
    }
};

}  // namespace ns_shop

REGISTER_COMPONENT(ns_shop::package_popup);
REGISTER_COMPONENT(ns_shop::web_shop_move_confirm);
