#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/drag_target.h"
#include "engine/ui/press_target.h"
#include "game/backpack/model/shop/inven_shop_goods_list.h"

class btn_buy;
class group;
class label;

namespace ns_inventory {

class inven_equipment_obj_normal;

// The lock toggle of an offer. Parts: "locked", "unlocked".
class obj_lock : public component {
  public:
    event<bool> event_lock_change;  // only when the player flips it

    void bind(binder& b) override;
    void init() override { set_is_lock(false); }
    bool is_lock() const { return is_lock_; }
    void set_is_lock(bool in_is_lock);

  private:
    void onClick();

    ref<node> game_obj_lock_, game_obj_unlock_;
    bool is_lock_ = false;
};

// The card of one offer. The player buys it with its button or by dragging its goods onto the buy area, and a
// tap opens its detail. Template: backpack/offer.
class obj_inven_shop_abstract : public component, public press_target, public drag_target {
  public:
    static constexpr float DRAG_ALPHA = 0.7f;

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_inactive() override;
    void update() override;
    void click(const pointer& in_finger) override;
    float drag_begins() const override;
    bool begin_drag(const pointer& in_finger) override;
    void drag(const pointer& in_finger) override;
    void end_drag(const pointer& in_finger) override;

    virtual void set_info(offer_ptr in_offer);
    const offer_ptr& goods_data() const { return goods_data_; }
    void set_btn_buy();  // shows the price, and whether the player can pay it
    void play_refresh_effect(float in_delay);

    // For tutorials. The first two are null while they are hidden.
    node* shown_btn_buy() const;
    node* shown_lock() const;
    node* game_obj_for_guide() const { return goods_.get(); }

  protected:
    virtual void show_info_popup() {}
    virtual void set_dragging(bool in_is_dragging);

  private:
    void onBuyClick();
    void onLockChange(bool in_is_lock);

    ref<btn_buy> btn_buy_;
    ref<obj_lock> obj_lock_;
    ref<node> goods_;  // what follows the finger; the card stays on the shelf
    vec2 goods_home_;
    offer_ptr goods_data_;
    bool is_dragging_ = false;
    tween tweener_move_;
};

class obj_inven_shop_equipment final : public obj_inven_shop_abstract {
  public:
    void bind(binder& b) override;
    void set_info(offer_ptr in_offer) override;

  private:
    void show_info_popup() override;
    void set_dragging(bool in_is_dragging) override;

    ref<inven_equipment_obj_normal> item_;
};

class obj_inven_shop_slot_add final : public obj_inven_shop_abstract {
  public:
    void bind(binder& b) override;
    void init() override;

  private:
    ref<label> txt_count_;
};

}  // namespace ns_inventory
