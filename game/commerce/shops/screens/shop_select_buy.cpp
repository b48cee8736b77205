/*
 * Lets an amount be chosen for one shop row and buys that many in a single call. set_info finds
 * the row and opens the popup only if at least one purchase is possible, then reset_slider sets
 * the range from 1 to the most that can be bought. Moving the slider updates the price on the
 * button, and the button buys the slider's current value. The row belongs to shop_mgr and is only
 * pointed to here.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/core/containers/args.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/economy/rewards/screens/amount_slider.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/popups/popup.h"

namespace ns_shop::select_buy {

// Lets the player buy a row several times at once. Opened with the row's category and index.
class shop_select_buy : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("reward", list_reward_);
        b.part("txt_name", txt_name_);
        b.part("txt_desc", txt_desc_);
        b.part("amount", amount_slider_);
        b.part("btn_buy", btn_buy_);
        b.action("onBuyClick", &shop_select_buy::onBuyClick);
    }

    void listen() override {
        // The slider is tested first because its event is a member of it.
        if (amount_slider_) on(amount_slider_->event_value_changed, &shop_select_buy::set_cost);
        // A purchase lowers what can still be bought, so the slider gets a new range and starts at
        // 1 again. The popup closes when nothing is left to buy.
        on(ns_iap::iap_mgr::instance().event_buy_succ, [this](int) {
            if (!reset_slider()) hide();
        });
    }

    // Each return of false keeps the popup from opening: an unknown row, a used-up limit, a reward
    // that can't be shown, or too few goods for one purchase. A missing index is read as -1.
    bool set_info(const args& in_args) override {
        auto& shops = shop_mgr::instance();
        shop_data_ = shops.get_data(convert_to_type(in_args, 0, shop_enum::category::NONE),
                                    convert_to_type(in_args, 1, -1));
        if (!shop_data_ || !list_reward_ || shops.is_buy_count_limit(*shop_data_)) return false;
        const ns_reward::reward_data reward = shop_data_->reward_data();
        // The card hides its own amount because the slider shows the total.
        if (!list_reward_->set_info(reward, {.show_value = false})) return false;
        const auto& rewards = ns_reward::reward_mgr::instance();
        set_text(txt_name_, rewards.str_reward(reward, false));
        // Soldiers have a job instead of a description.
        const auto* soldier = reward.type() == ns_reward::reward_enum::type::SOLDIER
                                  ? ns_unit::soldier::soldier_mgr::instance().get_data(reward.index())
                                  : nullptr;
        set_text(txt_desc_, soldier ? soldier->job() : rewards.str_desc(reward.type(), reward.index()));
        // The price of one purchase is checked before the slider is set up, so a player who can't
        // pay is turned away there.
        return ns_goods::goods_mgr::instance().has_goods(shop_data_->cost_data(), true) && reset_slider();
    }

  private:
    // The slider counts purchases, and shows the amount that they bring.
    bool reset_slider() {
        if (!shop_data_ || !amount_slider_) return false;
        const int count_max = shop_mgr::instance().calc_buy_count_max(*shop_data_);
        if (count_max < 1) return false;
        // If one purchase brings 50, the slider at 3 shows 150, while value_current stays the 3
        // that buy and set_cost need.
        amount_slider_->set_value_show_offset(static_cast<float>(shop_data_->reward_data().value()));
        amount_slider_->set_info(count_max);
        amount_slider_->set_value_current(1);
        // Set directly, so the price is right even if putting the slider at 1 raises no change
        // event.
        set_cost(1);
        return true;
    }

    void set_cost(int in_count) {
        if (shop_data_ && btn_buy_) btn_buy_->set_info(shop_data_->cost_data(in_count));
    }

    void onBuyClick() {
        // The popup closes only if buy reports success. Otherwise it stays open with the chosen
        // amount.
        if (amount_slider_ && shop_mgr::instance().buy(shop_data_, amount_slider_->value_current(),
                                                       {.need_show_confirm = true}))
            hide();
    }

    ref<ns_reward::list_reward> list_reward_;
    ref<label> txt_name_, txt_desc_;
    ref<ns_item::amount_slider> amount_slider_;
    ref<btn_buy> btn_buy_;
    const shop_data* shop_data_ = nullptr;
};

}  // namespace ns_shop::select_buy

REGISTER_COMPONENT(ns_shop::select_buy::shop_select_buy);
