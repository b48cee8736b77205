/*
 * Shows a question as a plain confirmation or as a purchase. dialog_abstract::set_info has to come
 * first, since it stores the question that everything after it reads through asked(). show_offer
 * then chooses the figure, the goods and one of two buttons, depending on whether there are goods
 * and whether btn_buy_ accepts the price.
 */
#include "game/ui/popups/common_confirm_popup.h"

#include "engine/render/shape.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/styles.h"
#include "engine/ui/button.h"
#include "game/core/node_helpers.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/buttons/obj_cost.h"

namespace ns_popup {

REGISTER_COMPONENT(ns_popup::common_confirm_popup);

void common_confirm_popup::bind(binder& b) {
    dialog_abstract::bind(b);
    b.part("speaker", speaker_);
    b.part("keeper", keeper_);
    b.part("reward", reward_);
    b.part("purse", purse_);
    b.part("remains", remains_);
    b.part("btn_buy", btn_buy_);
}

bool common_confirm_popup::set_info(const args& in_args) {
    if (!dialog_abstract::set_info(in_args)) return false;
    // Closing without a choice counts as a no. This must follow the base's set_info, which empties
    // closed_.
    closed_ = asked().no;
    show_offer(asked().goods, asked().cost);
    set_is_hide_when_click_dark_layer(false);
    set_text(btn_yes_, asked().label);
    // Both buttons get the label, whichever of them show_offer made visible.
    btn_buy_->set_title(asked().label);
    color fill;
    styles::read_color(asked().is_loss ? "coral_ink" : "teal", fill);
    if (auto* face = btn_yes_->body().get<shape>()) face->set_fill(fill);
    return true;
}

void common_confirm_popup::show_offer(const ns_reward::reward_data_list& in_goods,
                                      const ns_reward::reward_data& in_cost) {
    const bool is_purchase = in_goods.is_valid();
    // Goods alone don't bring the buy button: if it refuses the price, the yes button stays, under
    // the keeper and the goods. Without goods the price is not even looked at.
    const bool has_price = is_purchase && btn_buy_->set_info(in_cost);
    set_visible_obj(speaker_, !is_purchase);
    set_visible_obj(keeper_, is_purchase);
    // Only the first of the goods is shown. The check for a purchase stands before it, so an
    // invalid list is never asked for its front.
    set_visible_obj(reward_, is_purchase && reward_->set_info(in_goods.items().front()));
    set_visible_obj(purse_, has_price && show_remaining(in_cost));
    set_visible_obj(btn_buy_, has_price);
    set_visible_obj(btn_yes_, !has_price);
}

// False for a price that doesn't come from the purse.
bool common_confirm_popup::show_remaining(const ns_reward::reward_data& in_cost) {
    // A value below 1 leaves nothing to subtract, so the purse stays hidden.
    if (in_cost.type() != ns_reward::reward_enum::type::GOODS || in_cost.value() < 1) return false;
    const BBNumber owned =
        ns_goods::goods_mgr::instance().get_value_infinity(in_cost.type(), in_cost.index());
    // Owning 500 at a price of 120 shows 380, and owning exactly 120 passes on 0. With 100 the
    // rest would be negative, so the purse is hidden.
    if (owned < in_cost.value()) return false;
    return remains_->set_info({in_cost.type(), in_cost.index(), owned - in_cost.value()});
}

}  // namespace ns_popup
