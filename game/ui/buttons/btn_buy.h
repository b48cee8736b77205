#pragma once
#include <string_view>

#include "engine/scene/component.h"
#include "engine/text/text_style.h"
#include "game/core/numbers/BBNumber.h"
#include "game/economy/goods/goods_enum.h"
#include "game/economy/rewards/reward_enum.h"

class button;
class label;
class picture;
struct sprite;
namespace ns_reward {
class reward_data;
}

// A button with a price, which looks disabled while the player can't pay. It still clicks, so that the screen
// can say what is missing.
//
//     <buy part="btn_buy" title="@BUY" click="onBuyClick"/>      of the kit, as <price>, which has no title
//
// With repeats="true" it repeats while held. Parts: "picture" and "price" show the cost; "title" is optional.
class btn_buy : public component {
  public:
    using goods_type = ns_goods::goods_enum::goods_type;
    static constexpr std::string_view STR_COLOR_DISABLE = "#FF5A5A";

    void bind(binder& b) override;
    void init() override;

    // With in_show_current it also shows the balance: "100/150". Returns false and changes nothing for an
    // invalid cost; the screen should then hide the button. A zero or ad cost shows as free.
    bool set_info(const ns_reward::reward_data& in_cost, bool in_show_current = false);
    bool set_info(goods_type in_type, BBNumber in_amount, bool in_show_current = false);

    // For custom prices.
    bool set_cost_img(const sprite* in_sprite);  // null hides it
    bool set_cost_img(goods_type in_type);
    void set_cost_text(std::string_view in_text);
    void set_title(std::string_view in_text);

    // Overridden by the next set_info.
    bool interactable() const { return is_interactable_; }
    void set_interactable(bool in_is);
    void check_shortage(const ns_reward::reward_data& in_cost);  // sets it by whether the player can pay

  private:
    std::string str_cost(const ns_reward::reward_data& in_cost, bool in_show_current) const;

    ref<button> btn_;
    ref<picture> img_cost_;
    ref<label> txt_cost_, txt_title_;
    text_style style_;  // of the price while it is affordable
    bool is_interactable_ = true;
};
