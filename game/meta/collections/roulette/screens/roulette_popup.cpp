#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/commerce/ads/screens/ad_widgets.h"
#include "game/core/node_helpers.h"
#include "game/core/time/time_mgr.h"
#include "game/meta/collections/roulette/roulette_info_mgr.h"
#include "game/meta/collections/roulette/roulette_mgr.h"
#include "game/meta/collections/roulette/screens/wheel.h"
#include "game/ui/popups/popup.h"

namespace ns_roulette::popup {

// The lucky wheel with its spin button and the time until the next free spin. Whichever wheel it is opened
// with, it shows the one that is open.
class roulette_popup : public ns_popup::popup {
  public:
    static constexpr auto TYPE = roulette_enum::type::TYPE_1;

    void bind(binder& b) override {
        popup::bind(b);
        b.part("wheel", wheel_);
        b.part("bottom", bottom_);
        b.part("txt_reset", txt_cooltime_);
        b.part("btn_spin", btn_spin_);
        b.part("btn_spin_ad", btn_spin_ad_);
        b.part("txt_ad_count", txt_ad_count_);
        b.part("ad_cooltime", obj_cooltime_);
        b.part("ad_alarm", alarm_);
        b.action("onSpinClick", &roulette_popup::onSpinClick);
        b.action("onSpinAdClick", &roulette_popup::onSpinAdClick);
    }

    void listen() override {
        auto& roulette = roulette_mgr::instance();
        on(roulette.event_spin, &roulette_popup::onRouletteSpin);
        on(roulette.event_spin_complete, &roulette_popup::show_buttons);
        on(reset_daily_cooltime_mgr::instance().event_cooltime_refresh,
           &roulette_popup::onResetDailyCooltimeRefresh);
    }

    bool set_info(const args&) override {
        set_is_hide_when_click_dark_layer(false);
        roulette_mgr::instance().reset_spin_ing();
        set_visible_obj(txt_cooltime_, false);
        wheel_->set_items(TYPE);
        wheel_->reset();
        show_buttons();
        return true;
    }

  private:
    bool hide_internal() override {
        roulette_mgr::instance().reset_spin_ing();
        return popup::hide_internal();
    }

    void show_buttons() {
        set_visible_obj(bottom_, true);
        set_btn_spin_state();
    }

    void set_btn_spin_state() {
        const bool is_free = !roulette_info_mgr::instance().did_free_use(TYPE);
        set_visible_obj(btn_spin_, is_free);
        set_visible_obj(btn_spin_ad_, !is_free);
        if (is_free) return;

        const auto placement = roulette_mgr::convert_ad_index(TYPE);
        const auto& ads = ns_ad::ad_mgr::instance();
        set_text(txt_ad_count_, ads.str_count(placement));
        set_visible_obj(txt_ad_count_, ads.str_cooltime_remain(placement, true).empty());
        obj_cooltime_->set_info(placement);
        alarm_->set_ad_index(placement);
        btn_spin_ad_->set_gray(!roulette_mgr::instance().spin_enable(TYPE));
    }

    void onRouletteSpin(roulette_enum::type in_type, int in_slot,
                        const ns_reward::reward_data_list& in_rewards) {
        if (in_type != TYPE) return;
        wheel_->spin(in_slot, in_rewards);
        set_visible_obj(bottom_, false);
    }

    // Also brings the free button back when the day turns while the popup is open.
    void onResetDailyCooltimeRefresh(float in_remain_sec) {
        set_visible_obj(txt_cooltime_, in_remain_sec >= 1);
        set_text(txt_cooltime_,
                 ns_time::time_mgr::str_time(ns_time::time_enum::type::NUM, static_cast<int>(in_remain_sec),
                                             "ROULETTE_RESET_COOLTIME", false, false));
        set_btn_spin_state();
    }

    void onSpinClick() { roulette_mgr::instance().do_spin(TYPE, roulette_enum::cost_type::FREE); }
    void onSpinAdClick() {
        ns_ad::ad_mgr::instance().check_show_ad(roulette_mgr::convert_ad_index(TYPE), -1, -1, false);
    }

    ref<wheel> wheel_;
    ref<node> bottom_, btn_spin_;
    ref<button> btn_spin_ad_;
    ref<label> txt_cooltime_, txt_ad_count_;
    ref<ns_ad::obj_cooltime> obj_cooltime_;
    ref<ns_ad::alarm_ad> alarm_;
};

}  // namespace ns_roulette::popup

REGISTER_COMPONENT(ns_roulette::popup::roulette_popup);
