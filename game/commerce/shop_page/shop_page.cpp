#include "engine/scene/binder.h"
#include "game/commerce/shop_page/part_pick.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_shop::page {

// Opened with the shop_enum::page_type and, optionally, that page's tab.
// to be built with game/commerce: the goods page, the tabs between the two pages, and the music
class shop_page : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("partPick", part_pick_);
        b.action("onShopAllClick", &shop_page::onShopAllClick);
    }
    void init() override { set_is_hide_when_click_dark_layer(false); }

    bool set_info(const args& in_args) override {
        if (!part_pick_) return false;
        part_pick_->reset_did_refresh();
        part_pick_->refresh({convert_to_type(in_args, 1, shop_enum::part_pick_type::SOLDIER_NORMAL)});
        return true;
    }

  private:
    void onShopAllClick() { ns_pick::pick_mgr::instance().show_mileage_shop(); }

    ref<pick::part_pick> part_pick_;
};

}  // namespace ns_shop::page

REGISTER_COMPONENT(ns_shop::page::shop_page);
