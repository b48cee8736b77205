#pragma once
#include "game/commerce/ad_enum.h"

class label;

// The buttons below the shop's offers. refresh() redraws one and returns whether it is available; the screen
// hides it otherwise. Each offers the action "onClick".
namespace ns_shop_equipment {

// Coins for a rewarded ad, once in a stage run. Part: "txt_coins".
class btn_ad_coin : public component {
  public:
    static constexpr auto AD_INDEX = ns_ad::ad_enum::index::INVEN_SHOP_COIN;

    static bool is_enable();
    void bind(binder& b) override;
    bool refresh();

  private:
    void onClick();

    ref<label> txt_coins_;
};

// A paid refresh; it shares its node with the btn_buy that shows the price.
class btn_refresh : public component {
  public:
    static bool is_enable();
    void bind(binder& b) override;
    bool refresh();

  private:
    void onClick();
};

// One of the current mode's free refreshes. Part: "txt_count".
class btn_refresh_free : public component {
  public:
    void bind(binder& b) override;
    bool refresh();

  private:
    void onClick();

    ref<label> txt_count_;
};

}  // namespace ns_shop_equipment
