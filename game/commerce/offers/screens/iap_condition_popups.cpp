// The two screens of a milestone offer: its announcement, and the choice of a result.
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/app/game_mgr.h"
#include "game/commerce/offers/iap_condition_mgr.h"
#include "game/commerce/purchases/iap_connect_mgr.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/core/time/time_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/economy/rewards/screens/reward_list.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup.h"

namespace ns_iap_condition {

// Shows how long its offer stays open, and closes with it.
class offer_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_time", txt_time_);
    }

  protected:
    // On false nothing has changed: the former offer and its countdown stay as they were. Derived
    // screens return this result from set_info or stop there.
    bool set_offer(offer_key in_offer) {
        const auto* offer = iap_condition_info_mgr::instance().get_item(in_offer);
        if (!offer || offer->did_expire()) return false;
        offer_ = in_offer;
        // A popup given a second offer would otherwise run two countdowns, and the older one could
        // hide it too early.
        stop(countdown_);
        // The countdown works on its own copy of the end time and does not notice an offer being
        // taken. close_offer hides the choice screen itself.
        countdown_ = start(count_down(offer->cooltime_end_sec));
        return true;
    }
    offer_key offer() const { return offer_; }

  private:
    routine count_down(int64_t in_end_sec) {
        for (;;) {
            // Without the server's time, during an outage, the offer stays open.
            const int64_t now = game_mgr::instance().current_time_sec();
            // Meaningless while now is below 1, which is why both the end of the loop and the
            // visibility of the text test now.
            const int remain_sec = static_cast<int>(in_end_sec - now);
            // With an end of 1600, the text still shows 1 second at 1599, and the popup closes at
            // 1600.
            if (now >= 1 && remain_sec < 1) break;
            set_visible_obj(txt_time_, now >= 1);
            set_text(txt_time_,
                     ns_time::time_mgr::str_time(ns_time::time_enum::type::NUM, remain_sec, "TIME_REMAIN"));
            co_await real_seconds(1);
        }
        hide();
    }

    ref<label> txt_time_;
    offer_key offer_;
    routine_handle countdown_;
};

// Opened with the offer_key, by the lobby's popup queue.
class iap_condition_overview : public offer_popup {
  public:
    void bind(binder& b) override {
        offer_popup::bind(b);
        b.action("onShowClick", &iap_condition_overview::onShowClick);
    }
    // Argument 0 is the key that show_overview passes. An offer that has run out while waiting in
    // the queue gives false.
    bool set_info(const args& in_args) override { return set_offer(convert_to_type<offer_key>(in_args, 0)); }

  private:
    void onShowClick() {
        // show_story asks for more than an open offer: the family's default product must be on
        // sale too. If it fails, this popup stays and the player gets a refusal.
        if (iap_condition_mgr::instance().show_story(offer()))
            hide();
        else
            ns_notice::refuse();
    }
};

// A product of the offer, with its contents and its price in DIA.
class offer_product : public component {
  public:
    void bind(binder& b) override {
        b.part("txt_name", txt_name_);
        b.part("contents", contents_);
        b.part("btn_buy", btn_buy_);
        b.action("onBuyClick", &offer_product::onBuyClick);
    }

    // False, and hidden, for an offer without such a product.
    bool set_info(offer_key in_offer, iap_condition_enum::result_type in_result) {
        // Kept for onBuyClick, which hands both back to the manager.
        offer_ = in_offer;
        result_ = in_result;
        const auto* product = ns_iap::iap_mgr::instance().get_data(
            iap_condition_mgr::find_iap_index(in_offer.condition_type, in_result));
        // Buying goes through purchase_using_dia, so a product without a DIA price counts as not
        // on sale.
        const bool is_on_sale = product && product->terms().cost_dia > 0;
        set_visible_obj(this, is_on_sale);
        // Leaves before the parts are filled, since product may be null here.
        if (!is_on_sale) return false;
        set_text(txt_name_, product->title());
        contents_->make_items(product->terms().reward_list);
        btn_buy_->set_info(ns_goods::goods_enum::goods_type::DIA, product->terms().cost_dia);
        return true;
    }

  private:
    // Only the kind of result is passed on. do_process checks the offer again and finds the
    // product itself, so it may refuse although the card is still on display.
    void onBuyClick() { iap_condition_mgr::instance().do_process(offer_, result_); }

    ref<label> txt_name_;
    ref<ns_reward::reward_list> contents_;
    ref<btn_buy> btn_buy_;
    offer_key offer_;
    iap_condition_enum::result_type result_ = iap_condition_enum::result_type::NONE;
};

// Shows the manager's viewed offer. The third answer brings out the two products.
class iap_condition_select : public offer_popup {
  public:
    using result = iap_condition_enum::result_type;

    void bind(binder& b) override {
        offer_popup::bind(b);
        b.parts("txt_expect", txt_expect_);
        b.parts("btn_answer", btn_answers_);
        b.part("reward_free", reward_free_);
        b.part("reward_ad", reward_ad_);
        b.part("obj_products_hidden", obj_products_hidden_);
        b.part("product", product_);
        b.part("product_premium", product_premium_);
        b.action("onFreeClick", &iap_condition_select::onFreeClick);
        b.action("onAdClick", &iap_condition_select::onAdClick);
        b.action("onProductsClick", &iap_condition_select::onProductsClick);
    }

    void listen() override {
        // The event folds the product cards away again and checks anew whether there is a base
        // product.
        on(ns_iap::iap_mgr::instance().event_reward_get_succ, &iap_condition_select::refresh);
    }

    bool set_info(const args&) override {
        const auto& offers = iap_condition_mgr::instance();
        // The popup's arguments are ignored: show_story has already set the viewed offer. Nothing
        // is filled in if that offer has closed.
        if (!set_offer(offers.viewing_offer())) return false;
        // Texts and buttons are walked in step, so there must be at least as many btn_answer parts
        // as txt_expect parts. Choices count from 1: the part at position 0 shows choice 1.
        for (size_t i = 0; i < txt_expect_.size(); ++i) {
            const int choice = static_cast<int>(i) + 1;
            set_text(txt_expect_[i], offers.str_expect(choice));
            btn_answers_[i]->set_text(offers.str_select(choice));
        }
        ns_iap::iap_connect_mgr::instance().purchase_reward_get();
        reward_free_->set_info(iap_condition_mgr::reward_free());
        reward_ad_->set_info(iap_condition_mgr::reward_ad());
        // Called directly as well, so the screen starts out right without waiting for the event.
        refresh();
        return true;
    }

  private:
    void refresh() {
        // Testing the base product is enough, because a premium one is found only when a base
        // exists. Index 0 is a real product; -1 means none.
        const bool has_products = iap_condition_mgr::find_iap_index(offer().condition_type, result::IAP) >= 0;
        set_visible_obj(obj_products_hidden_, has_products);
        set_visible_obj(product_, false);
        set_visible_obj(product_premium_, false);
    }

    void onFreeClick() { iap_condition_mgr::instance().do_process(offer(), result::FREE); }
    void onAdClick() { iap_condition_mgr::instance().do_process(offer(), result::AD); }
    void onProductsClick() {
        // Both cards are set before either result is tested. Joining the calls with || would skip
        // the premium card whenever the base one is on sale.
        const bool has_base = product_->set_info(offer(), result::IAP);
        const bool has_premium = product_premium_->set_info(offer(), result::IAP_PREMIUM);
        // One card is enough to replace the third answer. If neither can be sold, for instance for
        // want of a DIA price, the answer stays in view.
        if (has_base || has_premium)
            set_visible_obj(obj_products_hidden_, false);
        else
            ns_notice::refuse();
    }

    std::vector<ref<label>> txt_expect_;
    std::vector<ref<button>> btn_answers_;
    ref<ns_reward::list_reward> reward_free_, reward_ad_;
    ref<node> obj_products_hidden_;
    ref<offer_product> product_, product_premium_;
};

}  // namespace ns_iap_condition

// offer_popup is not registered, as it serves only as the base of the two screens.
REGISTER_COMPONENT(ns_iap_condition::iap_condition_overview);
REGISTER_COMPONENT(ns_iap_condition::offer_product);
REGISTER_COMPONENT(ns_iap_condition::iap_condition_select);
