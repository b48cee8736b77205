#pragma once
#include <span>
#include <vector>

#include "game/commerce/shop_enum.h"
#include "game/economy/rewards/screens/reward_tap_target.h"

class label;
class picture;

namespace ns_goods {

// Shows how much of one currency the player owns, and follows every change. It needs the parts "picture" and
// "count", as the kit's counter has them:  <counter component="ns_goods::goods_item" goods="RUBY"/>
class goods_abstract : public ns_reward::reward_tap_target {
  public:
    void bind(binder& b) override;
    void init() override { set_goods_type(goods_type_); }
    void listen() override;
    void became_active() override { set_goods_type(goods_type_); }

    goods_enum::goods_type goods_type() const { return goods_type_; }
    void set_goods_type(goods_enum::goods_type in_type);
    virtual void refresh();

  protected:
    goods_enum::goods_type goods_type_ = goods_enum::NONE;

  private:
    ref<picture> img_;
    ref<label> txt_;
};

class goods_infinity : public goods_abstract {};

class goods_pick_key_soldier : public goods_abstract {
  public:
    goods_pick_key_soldier();
};

// With shop_link, the number of a shop category, a tap opens that shop in place of the details.
class goods_item : public goods_abstract {
  public:
    void bind(binder& b) override;

  private:
    void onClick() override;

    ns_shop::shop_enum::category shop_category_link_ = ns_shop::shop_enum::category::NONE;
};

// The player's diamonds. It is hidden while there is no way to own any.
class goods_dia : public goods_item {
  public:
    goods_dia();
    void refresh() override;
};

// A row of displays, its parts "goods", of which each screen shows the ones that matter to it.
class goods_hud_list : public component {
  public:
    void bind(binder& b) override;
    void init() override { reset(); }

    void reset();  // hides all
    bool refresh(std::span<const goods_enum::goods_type> in_types);
    goods_abstract* get_item(goods_enum::goods_type in_type) const;

  private:
    std::vector<ref<goods_abstract>> items_;
};

// Opens the list of all goods:  <button component="ns_goods::btn_goods_list" click="onClick"/>
class btn_goods_list : public component {
  public:
    void bind(binder& b) override;

  private:
    void onClick();
};

}  // namespace ns_goods
