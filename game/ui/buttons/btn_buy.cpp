/*
 * Shows a price and makes the button look enabled or disabled by whether the player can pay.
 * set_info() checks the cost, then sets the icon, the text and the state in turn. The text and the
 * state both rely on can_be_paid(), so the colour of the price and the look of the button follow
 * the same test.
 */
#include "game/ui/buttons/btn_buy.h"

#include "engine/render/picture.h"
#include "engine/render/shape.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/app/game_enum.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_data.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"

REGISTER_COMPONENT(btn_buy);

using ns_goods::goods_mgr;
using ns_reward::reward_data;
using ns_reward::reward_enum;
using ns_reward::reward_mgr;

namespace {
// Real-money prices are paid in the store.
bool can_be_paid(const reward_data& in_cost) {
    return in_cost.is(btn_buy::goods_type::CASH) || goods_mgr::instance().has_goods(in_cost, false);
}
}  // namespace

void btn_buy::bind(binder& b) {
    b.part("picture", img_cost_);
    b.part("price", txt_cost_);
    b.optional_part("title", txt_title_);
}

void btn_buy::init() {
    btn_ = body().get<button>();
    // Kept before any disabled look is applied, because set_interactable() builds each later style
    // from this copy.
    if (txt_cost_) style_ = txt_cost_->style();
}

bool btn_buy::set_info(const reward_data& in_cost, bool in_show_current) {
    // Checked before anything is touched, so a rejected cost leaves the earlier price on display.
    if (in_cost.type() == reward_enum::type::NONE || in_cost.index() < 0 || in_cost.value() < 0) return false;
    set_cost_img(reward_mgr::instance().get_pic(in_cost));
    set_cost_text(str_cost(in_cost, in_show_current));
    check_shortage(in_cost);
    return true;
}

bool btn_buy::set_info(goods_type in_type, BBNumber in_amount, bool in_show_current) {
    return set_info(reward_data(in_type, in_amount), in_show_current);
}

bool btn_buy::set_cost_img(const sprite* in_sprite) { return set_img(img_cost_, in_sprite); }
bool btn_buy::set_cost_img(goods_type in_type) {
    return set_cost_img(goods_mgr::instance().get_pic_goods(in_type));
}
void btn_buy::set_cost_text(std::string_view in_text) { set_text(txt_cost_, in_text); }
void btn_buy::set_title(std::string_view in_text) { set_text(txt_title_, in_text); }

std::string btn_buy::str_cost(const reward_data& in_cost, bool in_show_current) const {
    constexpr std::string_view STR_COLOR_SHORT = game_enum::STR_COLOR_STAT_DOWN;
    // Comes before the balance is considered, so a free price never shows one.
    if (in_cost.is(goods_type::AD) || in_cost.value() < 1) return lang_mgr::instance().get_text("FREE_ENG");

    auto& rewards = reward_mgr::instance();
    // Cash has no balance to compare, so in_show_current has no effect on it.
    if (in_cost.is(goods_type::CASH)) return str_num(static_cast<int64_t>(in_cost.value()));
    std::string cost = rewards.str_value(in_cost.type(), in_cost.index(), in_cost.value());
    bool is_enough = can_be_paid(in_cost);
    // With 100 owned and a price of 150, this gives a coloured "150"; with the balance shown, the
    // result is "100/150" and only the "100" is coloured.
    if (!in_show_current) return is_enough ? cost : str_color(cost, STR_COLOR_SHORT);
    BBNumber owned = goods_mgr::instance().get_value_infinity(in_cost.type(), in_cost.index());
    std::string has = rewards.str_value(in_cost.type(), in_cost.index(), owned);
    return format_text("{}/{}", is_enough ? has : str_color(has, STR_COLOR_SHORT), cost);
}

void btn_buy::check_shortage(const reward_data& in_cost) {
    // A cost of zero or less is enabled without asking for the balance.
    set_interactable(in_cost.value().IsZeroOrBelow() || can_be_paid(in_cost));
}

void btn_buy::set_interactable(bool in_is) {
    is_interactable_ = in_is;
    if (btn_) btn_->set_gray(!in_is);
    // Runs after set_gray() and in both states, so the icon and the texts return to the default
    // look while the button's own shape keeps what set_gray() gave it.
    for (auto* each : body().all_below<drawable>()) {
        if (each != body().get<shape>()) each->set_look({});  // only the face darkens
    }
    if (!txt_cost_) return;
    // Works on a copy, so the disabled fill and outline vanish when the button is enabled again.
    text_style style = style_;
    if (!in_is) {
        color::read(STR_COLOR_DISABLE, style.fill);
        style.outline = 0.22f;
    }
    txt_cost_->set_style(style);
}
