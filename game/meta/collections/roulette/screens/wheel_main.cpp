/*
 * Joins a wheel to its buttons and the countdown to the daily reset. A tap only asks roulette_mgr
 * for a spin or the ad manager for an ad; the wheel starts to turn when event_spin comes back. The
 * button area is hidden from then until event_spin_complete, which also chooses the button anew.
 */
#include "game/meta/collections/roulette/screens/wheel_main.h"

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

REGISTER_COMPONENT(ns_roulette::popup::wheel_main);

namespace ns_roulette::popup {

void wheel_main::bind(binder& b) {
    b.part("wheel", wheel_);
    b.part("bottom", bottom_);
    b.part("txt_reset", txt_cooltime_);
    b.part("btn_spin", btn_spin_);
    b.part("btn_spin_ad", btn_spin_ad_);
    b.part("txt_ad_count", txt_ad_count_);
    b.part("ad_cooltime", obj_cooltime_);
    b.part("ad_alarm", alarm_);
    b.action("onSpinClick", &wheel_main::onSpinClick);
    b.action("onSpinAdClick", &wheel_main::onSpinAdClick);
}

void wheel_main::listen() {
    auto& roulette = roulette_mgr::instance();
    on(roulette.event_spin, &wheel_main::onRouletteSpin);
    // This event names no wheel, so every wheel_main that listens refreshes its buttons.
    on(roulette.event_spin_complete, &wheel_main::show_buttons);
    on(reset_daily_cooltime_mgr::instance().event_cooltime_refresh, &wheel_main::onResetDailyCooltimeRefresh);
}

void wheel_main::set_info(roulette_enum::type in_type) {
    type_ = in_type;
    // The countdown stays hidden until the next cooltime event brings a time to show.
    set_visible_obj(txt_cooltime_, false);
    wheel_->set_items(type_);
    wheel_->reset();
    show_buttons();
}

void wheel_main::show_buttons() {
    set_visible_obj(bottom_, true);
    set_btn_spin_state();
}

void wheel_main::set_btn_spin_state() {
    // Just one of the two buttons is visible. While the free spin is left, the ad parts are hidden
    // and needn't be brought up to date.
    const bool is_free = !roulette_info_mgr::instance().did_free_use(type_);
    set_visible_obj(btn_spin_, is_free);
    set_visible_obj(btn_spin_ad_, !is_free);
    if (is_free) return;

    const auto placement = roulette_mgr::convert_ad_index(type_);
    const auto& ads = ns_ad::ad_mgr::instance();
    set_text(txt_ad_count_, ads.str_count(placement));
    // The count gives way while a cooltime remains: it shows only when the remaining time comes
    // back as empty text.
    set_visible_obj(txt_ad_count_, ads.str_cooltime_remain(placement, true).empty());
    obj_cooltime_->set_info(placement);
    alarm_->set_ad_index(placement);
    // The free spin is used at this point, so for an open wheel spin_enable comes down to whether
    // the ad can be watched.
    btn_spin_ad_->set_gray(!roulette_mgr::instance().spin_enable(type_));
}

void wheel_main::onRouletteSpin(roulette_enum::type in_type, int in_slot,
                                const ns_reward::reward_data_list& in_rewards) {
    // The event goes out for any wheel, and another wheel's spin must not turn this one.
    if (in_type != type_) return;
    wheel_->spin(in_slot, in_rewards);
    set_visible_obj(bottom_, false);
}

// Also brings the free button back when the day turns while the popup is open.
void wheel_main::onResetDailyCooltimeRefresh(float in_remain_sec) {
    // Under one second the text is hidden, since the cast below would cut 0.4 down to 0.
    set_visible_obj(txt_cooltime_, in_remain_sec >= 1);
    set_text(txt_cooltime_,
             ns_time::time_mgr::str_time(ns_time::time_enum::type::NUM, static_cast<int>(in_remain_sec),
                                         "ROULETTE_RESET_COOLTIME"));
    // Safe to run in the middle of a spin: it changes the buttons inside the bottom area but
    // doesn't make that area visible.
    set_btn_spin_state();
}

// The result can be ignored, because a spin that goes ahead reports itself through event_spin.
void wheel_main::onSpinClick() { roulette_mgr::instance().do_spin(type_, roulette_enum::cost_type::FREE); }

void wheel_main::onSpinAdClick() {
    // No spin begins here; this only asks for the ad that belongs to the wheel's placement.
    ns_ad::ad_mgr::instance().check_show_ad(roulette_mgr::convert_ad_index(type_), -1, -1, false);
}

}  // namespace ns_roulette::popup
