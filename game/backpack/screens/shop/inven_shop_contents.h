#pragma once
#include "engine/scene/rows.h"
#include "game/backpack/model/shop/inven_shop_goods_list.h"

class label;
class picture;

namespace ns_inventory {

class obj_inven_shop_abstract;

namespace arrange_shop {

// The row of offer cards, named offer_0 to offer_2 from the left. New offers pop in one after another; after
// a purchase the remaining ones slide together. Rows: "offer_equipment", "offer_slot_add". Attribute:
// card_step.
class inven_shop_contents : public component {
  public:
    void bind(binder& b) override;

    void make_items(bool in_is_refresh_all);
    void refresh_btn_buy();
    const std::vector<ref<obj_inven_shop_abstract>>& items() const { return items_; }

  private:
    row_maker template_item_equipment_, template_item_slot_add_;
    float card_step_ = 0;  // between the centres of two cards
    std::vector<ref<obj_inven_shop_abstract>> items_;
};

// Where a dragged offer is dropped to buy it; shown only during that drag. Parts: "img_cost", "txt_cost".
class buy_rect : public component {
  public:
    void bind(binder& b) override;
    void init() override { hide(); }
    void listen() override;

  private:
    void show(const offer_ptr& in_offer);
    void hide() { body().set_active(false); }
    void onShopEquipmentCheckBuy(vec2 in_world, const offer_ptr& in_offer);

    ref<picture> img_cost_;
    ref<label> txt_cost_;
};

// Says where the run stands: the floor of a stage, or the arena's round. Parts: "txt_info", and "txt_place"
// for the stage or the mode.
class obj_game_info : public component {
  public:
    void bind(binder& b) override;
    void init() override;

  private:
    ref<label> txt_place_, txt_info_;
};

}  // namespace arrange_shop
}  // namespace ns_inventory
