// The questions before a draw: how many, and whether to watch an ad for it.
#include <algorithm>

#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/rewards/screens/amount_slider.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/popups/popup.h"

namespace ns_pick {

// Lets the player choose a number of draws, in tens. Opened with the page; raises event_batch_count_select.
class pick_select_amount : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("amount", amount_slider_);
        b.part("btn_pick", btn_pick_);
        b.action("onPickClick", &pick_select_amount::onPickClick);
    }
    void listen() override { on(amount_slider_->event_value_changed, &pick_select_amount::refresh); }

    bool set_info(const args& in_args) override {
        page_ = convert_to_type(in_args, 0, pick_enum::index::NONE);
        // A page without a price for ten draws has nothing to offer, so the popup doesn't open.
        if (!make_request(pick_enum::PICK_COUNT_MULTI).get_cost()) return false;
        // Up to what the player can pay for.
        int tens = 1;
        // Tests one step ahead and stops at the batch limit or the first number the player can't
        // pay for. With enough for 34 draws, 20 and 30 pass, 40 fails and tens ends at 3. One ten
        // is offered without a test, so the popup also opens for a player who can't pay; the tap
        // on the button checks that.
        while ((tens + 1) * pick_enum::PICK_COUNT_MULTI <= pick_enum::PICK_COUNT_BATCH_MAX &&
               make_request((tens + 1) * pick_enum::PICK_COUNT_MULTI).has_cost(false))
            ++tens;
        amount_slider_->set_value_show_offset(pick_enum::PICK_COUNT_MULTI);
        amount_slider_->set_info(1, tens);
        // Prices the button for the starting amount, without relying on the slider to report its
        // first value as a change.
        refresh();
        return true;
    }

  private:
    // The slider counts tens, not draws: a value of 3 means 30 draws. Prices and the event need
    // the converted number.
    int count() const { return amount_slider_->value_current() * pick_enum::PICK_COUNT_MULTI; }

    pick_request make_request(int in_count) const {
        pick_request request{
            .page = page_, .count_type = pick_enum::count_type::COUNT_BATCH, .count = in_count};
        // Runs after the count is filled in, so the currency is chosen for this very number of
        // draws. Requests are built anew for each question, and none keeps an outdated choice.
        request.choose_currency();
        return request;
    }

    void refresh() { pick_mgr::set_pick_btn(*btn_pick_, make_request(count())); }

    void onPickClick() {
        // The slider's range was worked out when the popup opened, and the player's goods may have
        // changed since, so the cost is checked again.
        if (did_click() || !make_request(count()).has_cost(true)) return;
        // The popup only reports the choice; the draw itself is left to whoever listens to the
        // event.
        pick_mgr::instance().event_batch_count_select.raise(page_, count());
        hide();
    }

    ref<ns_item::amount_slider> amount_slider_;
    ref<btn_buy> btn_pick_;
    pick_enum::index page_ = pick_enum::index::NONE;
};

// Opened with the page, its ad and the number of draws that the ad pays for.
class pick_ad_confirm : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_desc", txt_desc_);
        b.action("onWatchClick", &pick_ad_confirm::onWatchClick);
    }

    bool set_info(const args& in_args) override {
        page_ = convert_to_type(in_args, 0, pick_enum::index::NONE);
        ad_ = convert_to_type(in_args, 1, ns_ad::ad_enum::index::NONE);
        count_ = convert_to_type(in_args, 2, 0);
        set_text(txt_desc_,
                 format_text(lang_mgr::instance().get_text("PICK_AD_CONFIRM_DESC"), str_num(count_)));
        // Absent arguments fall back to NONE, NONE and 0, and each of these is refused here, so
        // onWatchClick can count on a real page, a real ad and at least one draw.
        return page_ != pick_enum::index::NONE && ad_ != ns_ad::ad_enum::index::NONE && count_ >= 1;
    }

  private:
    void onWatchClick() {
        if (did_click()) return;
        // The page and the number of draws travel with the ad request, because this popup hides
        // right after the call and doesn't look at the outcome.
        ns_ad::ad_mgr::instance().check_show_ad(ad_, static_cast<int>(page_), count_, true);
        hide();
    }

    ref<label> txt_desc_;
    pick_enum::index page_ = pick_enum::index::NONE;
    ns_ad::ad_enum::index ad_ = ns_ad::ad_enum::index::NONE;
    int count_ = 0;
};

}  // namespace ns_pick

REGISTER_COMPONENT(ns_pick::pick_select_amount);
REGISTER_COMPONENT(ns_pick::pick_ad_confirm);
