/*
 * Takes one rewarded ad at a time through the ads service, as a state machine. A show request
 * plays a loaded ad after a short delay, or waits in RESERVED until the load is reported. Reports
 * then lead from PLAYING to REWARD_RESERVED or AD_CLOSED, and grant_and_close() pays out if due,
 * ends the watch, returns to IDLE and loads the next ad. ad_watch_mgr must already have a watch
 * running, or the request is refused.
 */
#include "game/commerce/ads/ad_obj_mobile_ads.h"

#include "engine/device/rewarded_ads.h"
#include "game/commerce/ads/ad_watch_mgr.h"
#include "game/device/sound/sound_bgm_mgr.h"
#include "game/save/logs/log_event_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_ad {

using ns_sound::sound_bgm_mgr;

namespace {

constexpr char AD_UNIT_ID[] = "tavi/rewarded";
constexpr char AD_NETWORK_NAME[] = "mobile_ads";

void send_ad_revenue(const ad_report& in_paid) {
    if (in_paid.text.empty()) return;
    // Revenue arrives in millionths: 1500 is logged as 0.0015.
    ns_log::log_event_mgr::instance().send_ad_revenue(
        {.platform = AD_NETWORK_NAME,
         .currency = in_paid.text,
         .revenue = static_cast<double>(in_paid.millionths) / 1e6,
         .ad_type = "Rewarded",
         .precision = in_paid.precision,
         .ad_unit_id = AD_UNIT_ID});
}

}  // namespace

ad_obj_mobile_ads::ad_obj_mobile_ads(ad_watch_mgr& in_watch, rewarded_ads& in_service)
    : owner(true), watch_(in_watch), service_(in_service) {
    // Subscribes before start(), so that a report raised during the start isn't missed.
    on(service_.event_report, &ad_obj_mobile_ads::onReport);
    service_.start();
}

bool ad_obj_mobile_ads::show_rewarded_ad() {
    // A new request clears an earlier failure and begins with a full set of retries.
    if (state_ == state::FAIL) {
        load_fail_count_ = 0;
        state_ = state::IDLE;
    }
    if (!watch_.is_playing() || (state_ != state::IDLE && state_ != state::RESERVED)) return false;
    if (did_init_ad_ && service_.is_ready()) {
        // The state doesn't change during the delay, so a second request can get here. It replaces
        // the pending show instead of adding another.
        stop(show_);
        show_ = start(show_after_delay());
    } else {
        set_state_reserved();
    }
    return true;
}

void ad_obj_mobile_ads::set_state_reserved() {
    watch_.show_loading();
    // Only the step from IDLE loads; a repeated request in RESERVED keeps the load under way.
    // Before the service has started, the STARTED report makes the first load instead.
    if (std::exchange(state_, state::RESERVED) == state::IDLE && did_init_ad_) make_rewarded_ad();
}

void ad_obj_mobile_ads::make_rewarded_ad() {
    stop(retry_);
    if (state_ != state::FAIL) load_ = service_.load(AD_UNIT_ID);
}

void ad_obj_mobile_ads::onReport(const ad_report& in_report) {
    using enum ad_report::kind;
    switch (in_report.what) {
        case STARTED:
            if (!std::exchange(did_init_ad_, true)) make_rewarded_ad();
            break;
        case LOADED:
            // Only the latest load counts; a report for an earlier one is ignored.
            if (in_report.load != load_) break;
            load_fail_count_ = 0;
            if (state_ == state::RESERVED && !show_rewarded_ad())
                state_ = state::IDLE;  // no watch is waiting for the ad
            break;
        case LOAD_FAILED:
            if (in_report.load == load_) set_load_fail();
            break;
        case OPENED:
            if (state_ == state::PLAYING) sound_bgm_mgr::instance().pause();
            break;
        // Leaving PLAYING here makes a later CLOSED report do nothing, so the watch ends once and
        // keeps its reward. CLOSED while still PLAYING ends it without one.
        case EARNED:
            if (state_ == state::PLAYING) finish(state::REWARD_RESERVED);
            break;
        case CLOSED:
            if (state_ == state::PLAYING) finish(state::AD_CLOSED);
            break;
        case SHOW_FAILED: set_fail(); break;
        case PAID: send_ad_revenue(in_report); break;
    }
}

void ad_obj_mobile_ads::set_load_fail() {
    if (state_ == state::PLAYING) return set_fail();
    // The count rises before the test. If the maximum were 3, failures 1 to 3 would each start a
    // retry and the 4th would give up.
    if (++load_fail_count_ <= LOAD_FAIL_COUNT_MAX) {
        retry_ = start(retry_load());
        return;
    }
    load_fail_count_ = 0;
    // No request is waiting, so there is no watch to end.
    if (state_ != state::RESERVED) return;
    state_ = state::IDLE;
    if (!watch_.is_playing()) return;  // granted without an ad, or ended by a relogin
    watch_.ad_watch_end(true);
    ns_notice::refuse();
}

// An ad that breaks off through no fault of the player's is still rewarded.
void ad_obj_mobile_ads::set_fail() {
    if (state_ == state::PLAYING) return finish(state::REWARD_RESERVED);
    // grant_and_close() is already ending this watch, so a late failure must not end it again.
    if (state_ == state::REWARD_RESERVED || state_ == state::AD_CLOSED) return;
    stop(show_);
    watch_.ad_watch_end(true);
    // FAIL also keeps make_rewarded_ad() from loading until the next show request clears it.
    state_ = state::FAIL;
}

void ad_obj_mobile_ads::finish(state in_state) {
    state_ = in_state;
    start(grant_and_close());
}

routine ad_obj_mobile_ads::retry_load() {
    co_await real_seconds(LOAD_RETRY_SEC);
    make_rewarded_ad();
}

routine ad_obj_mobile_ads::show_after_delay() {
    co_await real_seconds(SHOW_DELAY_SEC);
    if (!watch_.is_playing()) {  // ended by a relogin
        state_ = state::IDLE;
        co_return;
    }
    // Set before the show, because OPENED, EARNED and CLOSED are ignored in other states.
    state_ = state::PLAYING;
    sound_bgm_mgr::instance().pause();
    watch_.hide_loading();
    service_.show();
}

routine ad_obj_mobile_ads::grant_and_close() {
    if (state_ == state::REWARD_RESERVED) {
        while (watch_.is_ad_view_on_screen()) co_await next_frame();
        // Grants while the watch is still open, before ad_watch_end() below. A start in AD_CLOSED
        // skips this block.
        watch_.ad_watch_complete();
        state_ = state::AD_CLOSED;
    }
    co_await next_frame();
    watch_.ad_watch_end(true);
    state_ = state::IDLE;
    make_rewarded_ad();
}

}  // namespace ns_ad
