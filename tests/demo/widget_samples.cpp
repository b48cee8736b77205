/*
 * Demonstrates price buttons, effects, a level-up button and a selector with real game widgets.
 * widget_samples sets fixed balances of gold and rubies when it becomes active, and the level-up
 * sample pays from the same gold. Both redraw on the goods refresh event, so their prices and
 * states follow the shared balance. The selector stands apart and keeps just its own index.
 */
#include "tests/demo/widget_samples.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/gauge.h"
#include "game/battle/abilities/records/level_add_data.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_type.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/buttons/obj_cost.h"
#include "game/ui/effects/PalmStrikeEffect.h"
#include "game/ui/effects/canvas_bright.h"
#include "game/ui/effects/ui_fade.h"
#include "game/ui/util_ui_mgr.h"

REGISTER_COMPONENT(widget_samples);
REGISTER_COMPONENT(levelup_sample);
REGISTER_COMPONENT(select_sample);

using ns_goods::goods_enum;
using ns_goods::goods_mgr;
using ns_reward::reward_data;
using ns_reward::reward_enum;
using ns_user::user_info_mgr;

namespace {
reward_data sample_cost(goods_enum::goods_type in_type, BBNumber in_amount) {
    return {reward_enum::type::GOODS, static_cast<int>(in_type), in_amount};
}
}  // namespace

void widget_samples::bind(binder& b) {
    b.parts("buy", buys_);
    b.parts("cost", costs_);
    b.part("fading", fading_);
    b.part("strike", strike_);
    b.part("gold", txt_gold_);
    b.action("onFadeClick", &widget_samples::onFadeClick);
    b.action("onLockClick", &widget_samples::onLockClick);
    b.action("onFlashClick", &widget_samples::onFlashClick);
    b.action("onStrikeClick", &widget_samples::onStrikeClick);
}

void widget_samples::became_active() {
    auto& texts = lang_mgr::instance();
    // Texts that are already loaded stay, so a language chosen earlier is not replaced by the
    // system's.
    if (!texts.did_init_asset()) texts.init_asset_using_resource(lang_mgr::convert_system_to_lang_type());
    // Set anew at each activation, so whatever was spent before is restored.
    user_info_mgr::instance().set_goods(goods_enum::goods_type::GOLD, BBNumber(25'000), "sample");
    user_info_mgr::instance().set_goods(goods_enum::goods_type::RUBY, int64_t{100}, "sample");
    refresh();
}

void widget_samples::listen() { on(goods_mgr::instance().event_goods_refresh, &widget_samples::refresh); }

void widget_samples::refresh() {
    using goods = goods_enum::goods_type;
    set_text(txt_gold_, user_info_mgr::instance().gold().ToString());
    // With 25,000 gold and 100 rubies the first price can be paid and the second cannot, so both
    // looks appear.
    const reward_data COSTS[] = {sample_cost(goods::GOLD, 1500), sample_cost(goods::RUBY, 150),
                                 sample_cost(goods::AD, 1)};
    for (size_t i = 0; i < buys_.size(); ++i) {
        // The prices repeat after three buttons, and the flag is set from the second round on:
        // button 4 gets the ruby price, as 4 % 3 is 1, with the flag true.
        if (buys_[i]) buys_[i]->set_info(COSTS[i % std::size(COSTS)], i >= std::size(COSTS));
    }
    for (size_t i = 0; i < costs_.size(); ++i) {
        // Uses just the gold and ruby prices, with the flag set from the third entry on.
        if (costs_[i]) costs_[i]->set_info(COSTS[i % 2], i >= 2);
    }
}

void widget_samples::onFadeClick() {
    // A toggle: when hide() returns false, the element is shown instead.
    if (fading_ && !fading_->hide()) fading_->show();
}

void widget_samples::onLockClick() { util_ui_mgr::instance().set_input_lock(this, 1); }

void widget_samples::onFlashClick() { canvas_bright::instance().start(0.1f, 0.05f, 0.5f); }

void widget_samples::onStrikeClick() {
    if (strike_) strike_->Fire();
}

// ---- levels

void levelup_sample::bind(binder& b) {
    // The base class binds its own parts first, and those of the sample are added to them.
    btn_container_abstract::bind(b);
    b.value("level", lv_);
    b.part("level", txt_lv_);
    b.part("progress", progress_);
}

void levelup_sample::listen() { on(goods_mgr::instance().event_goods_refresh, &levelup_sample::refresh); }

void levelup_sample::refresh() {
    set_text(txt_lv_, format_text("Lv {}", lv_));
    if (progress_) {
        // The bar starts again every 40 levels: level 85 gives 5 / 40, so 0.125.
        progress_->glide_to(static_cast<float>(lv_ % 40) / 40);
        progress_->set_text(format_text("{} / 40", lv_ % 40));
    }
    set_btn_levelup(lv_);
}

// Each level costs ten more than the one before.
reward_data levelup_sample::calc_levelup_cost(int in_lv, int in_lv_add) const {
    // The sum of 10 * level over the levels bought, in closed form. Two levels from level 3 cost
    // 60 + 10 = 70, the same as 30 + 40, and zero levels cost nothing.
    return sample_cost(goods_enum::goods_type::GOLD,
                       10 * in_lv * in_lv_add + 5 * in_lv_add * (in_lv_add - 1));
}

level_add_data levelup_sample::calc_levelup_add_data() const {
    // Counts up to the first total that cannot be paid; the loop ends because the total grows with
    // each level. From level 1 with 25,000 gold it stops at 70 levels for 24,850, as 71 would cost
    // 25,560. If not even one level can be paid, the count and its price are 0.
    int most = 0;
    while (goods_mgr::instance().has_goods(calc_levelup_cost(lv_, most + 1), false)) ++most;
    return {calc_levelup_cost(lv_, 10), calc_levelup_cost(lv_, 100), calc_levelup_cost(lv_, most), most};
}

bool levelup_sample::do_levelup_internal(int in_lv_add, bool) {
    // The price depends on lv_, so it is worked out before the level rises. If the payment fails,
    // the level stays as it was.
    BBNumber cost = calc_levelup_cost(lv_, in_lv_add).value();
    if (!user_info_mgr::instance().sub_goods(goods_enum::goods_type::GOLD, cost, "sample")) return false;
    lv_ += in_lv_add;
    refresh();
    return true;
}

// ---- selector

void select_sample::turn(int in_by) {
    constexpr std::string_view TIERS[] = {"Stone", "Leaf", "Water", "Violet"};
    // Adding 4 keeps the index from going negative on a step back: from 0 by -1 it gives 3,
    // "Violet". This holds for steps down to -4.
    chosen_ = (chosen_ + in_by + 4) % 4;
    set_text(TIERS[chosen_]);
}
