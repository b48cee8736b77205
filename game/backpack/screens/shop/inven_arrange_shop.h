#pragma once
#include "game/backpack/screens/inven_arrange_abstract.h"

class skeleton;

namespace ns_shop_equipment {
class btn_ad_coin;
class btn_refresh;
class btn_refresh_free;
}  // namespace ns_shop_equipment

namespace ns_inventory::arrange_shop {

class inven_shop_contents;

// The shop between the fights of a stage, arena or dungeon run: the backpack screen with offers, refresh
// buttons and the start button. Only that button closes it, and the run then goes on.
class inven_arrange_shop final : public arrange::inven_arrange_abstract {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;
    bool set_info(const args& in_args) override;

    inven_shop_contents* shop() const;
    node* shown_btn_refresh() const;  // the paid or the free one; null for neither

  private:
    void on_hide() override;
    bool is_hud_restored() const override;

    void check_shop_goods_make();
    void make_shop(bool in_is_refresh_all);
    void refresh_btn_refresh();
    void onShopEquipmentRefresh(bool in_is_refresh_all);
    void onShopEquipmentCoinRefresh();
    void onStartClick();
    void onRateInfoClick();

    ref<inven_shop_contents> shop_;
    ref<ns_shop_equipment::btn_refresh> btn_refresh_;
    ref<ns_shop_equipment::btn_refresh_free> btn_refresh_free_;
    ref<ns_shop_equipment::btn_ad_coin> btn_ad_coin_;
    ref<skeleton> keeper_;
};

}  // namespace ns_inventory::arrange_shop
