#include "game/ui/popups/common_confirm_popup.h"

#include "engine/render/shape.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/styles.h"
#include "engine/ui/button.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/rewards/reward_data_list.h"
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

bool common_confirm_popup::set_question(const args& in_args) {
    if (!dialog_abstract::set_question(in_args)) return false;
    closed_ = no_;
    show_offer(convert_to_type<ns_reward::reward_data_list>(in_args, 7),
               convert_to_type<ns_reward::reward_data>(in_args, 8));
    set_is_hide_when_click_dark_layer(false);
    const auto label = convert_to_type<std::string>(in_args, 4, "@CONFIRM");
    set_text(btn_yes_, label);
    btn_buy_->set_title(label);
    set_is_hide_using_back_btn(convert_to_type<bool>(in_args, 5, true));
    color fill;
    styles::read_color(convert_to_type<bool>(in_args, 6) ? "coral" : "teal", fill);
    if (auto* face = btn_yes_->body().get<shape>()) face->set_fill(fill);
    return true;
}

void common_confirm_popup::show_offer(const ns_reward::reward_data_list& in_goods,
                                      const ns_reward::reward_data& in_cost) {
    const bool is_purchase = in_goods.is_valid();
    const bool has_price = is_purchase && btn_buy_->set_info(in_cost);
    set_visible_obj(speaker_, !is_purchase);
    set_visible_obj(keeper_, is_purchase);
    set_visible_obj(reward_, is_purchase && reward_->set_info(in_goods.items().front()));
    set_visible_obj(purse_, has_price && show_remaining(in_cost));
    set_visible_obj(btn_buy_, has_price);
    set_visible_obj(btn_yes_, !has_price);
}

// False for a price that doesn't come from the purse.
bool common_confirm_popup::show_remaining(const ns_reward::reward_data& in_cost) {
    if (in_cost.type() != ns_reward::reward_enum::type::GOODS || in_cost.value() < 1) return false;
    const BBNumber owned =
        ns_goods::goods_mgr::instance().get_value_infinity(in_cost.type(), in_cost.index());
    if (owned < in_cost.value()) return false;
    return remains_->set_info({in_cost.type(), in_cost.index(), owned - in_cost.value()});
}

}  // namespace ns_popup
