/*
 * Takes one ad watch from its checks to the paid reward. ad_watch_start checks the request and
 * either opens the confirmation popup or goes on to ad_watch_start_real, which stores the watch in
 * watch_, starts a timer and asks the ad object for an ad. The ad object or the timer then calls
 * ad_watch_complete, which grants the reward and calls ad_watch_end. A watch_ whose index is not
 * NONE marks a running watch, so the checks come before it is stored and clearing it allows the
 * next start.
 */
#include "game/commerce/ads/ad_watch_mgr.h"

#include "engine/device/device.h"
#include "game/app/game_connect_mgr.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/commerce/ads/ad_obj_mobile_ads.h"
#include "game/commerce/offers/iap_condition_mgr.h"
#include "game/commerce/purchases/iap_info_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_bgm_mgr.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/net/session/session.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/logs/log_enum.h"
#include "game/save/logs/log_event_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/social/mail/message_box_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_ad::ad_watch_mgr)

namespace ns_ad {

using ns_notice::notice_mgr;
using ns_notice::refuse;

namespace {

constexpr float LOADING_NOTE_SEC = 10;

// The other placements show their reward themselves: a draw, a spin, a new offer.
bool has_result_popup(ad_enum::index in_index) {
    using enum ad_enum::index;
    // The range covers whatever ad_enum declares between its two ends, so a placement inserted
    // there counts as a parade too.
    const bool is_parade = (in_index >= PARADE_STAGE && in_index <= PARADE_EVENT_PVP) ||
                           in_index == PARADE_NEWBIE_REWARD || in_index == PARADE_FISHING;
    return is_parade || in_index == DUNGEON_VELL_SAND || in_index == INVEN_SHOP_COIN ||
           in_index == STAGE_FOOD_HELP || in_index == KEY_GUILD_RAID;
}

}  // namespace

// Defined here because the header only declares ad_obj_mobile_ads, and unique_ptr needs the
// complete type to delete it.
ad_watch_mgr::ad_watch_mgr() = default;
ad_watch_mgr::~ad_watch_mgr() = default;

void ad_watch_mgr::init() {
    // Another player may sign in, and what the reward was for is gone.
    on(game_event_mgr::instance().event_relogin, [this] {
        if (is_playing()) ad_watch_end(true);
    });
}

void ad_watch_mgr::init_ads() {
    // Later calls keep the first object. ad_watch_start_real calls this right before it uses
    // ad_obj_, so an earlier call is optional.
    if (!ad_obj_) ad_obj_ = std::make_unique<ad_obj_mobile_ads>(*this, device::ads());
}

// ---- starting

bool ad_watch_mgr::ad_watch_start(ad_watch in_watch, ad_start_options in_options) {
    // A running watch must be turned away before check_start, whose failure path calls
    // ad_watch_end and would clear it.
    if (!game_info_mgr::instance().is_process_enable() || is_playing() || !in_watch.is_valid()) return false;
    if (!check_start(in_watch, in_options.is_show_error)) return false;
    // The checks have just passed and no popup lets time go by, so they are not repeated.
    if (in_options.is_direct || ns_iap::iap_info_mgr::instance().has_ad_free())
        return ad_watch_start_real(std::move(in_watch), false);
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::AD_WATCH_CONFIRM, {in_watch});
}

bool ad_watch_mgr::ad_watch_start_real(ad_watch in_watch, bool in_is_check_exception) {
    if (!game_info_mgr::instance().is_process_enable() || is_playing() || !in_watch.is_valid()) return false;
    // While the popup was open, the connection, the watch count or the cooltime may have changed.
    if (in_is_check_exception && !check_start(in_watch, true)) return false;

    watch_ = std::move(in_watch);
    game_info_mgr::instance().set_is_pause_but_time_passed(true);
    // Started before the ad is requested, so that a service that never answers still leads to an
    // end.
    complete_timer_ = start(force_complete());
    if (!ns_iap::iap_info_mgr::instance().has_ad_free()) {
        show_loading();
        init_ads();
        // True means here that an ad is on its way; below, it means that the reward was delivered.
        if (ad_obj_->show_rewarded_ad()) return true;
    }
    return ad_watch_complete();
}

bool ad_watch_mgr::check_start(const ad_watch& in_watch, bool in_is_show_error) {
    auto& session = ns_network::session::instance();
    if (!session.is_online()) {
        session.disconnect("ad_watch_start error. not online");
        return false;
    }
    if (is_watch_enable(in_watch, in_is_show_error)) return true;
    // No watch runs here, so listeners get event_refresh with NONE. The false keeps hide_loading
    // out of it.
    ad_watch_end(false);
    return false;
}

bool ad_watch_mgr::is_watch_enable(const ad_watch& in_watch, bool in_is_show_error) const {
    // With in_is_show_error false, the && stops before refuse(), so a quiet check shows no notice.
    if (!ns_platform::platform_mgr::instance().is_ad_enable() || is_playing() || !in_watch.is_valid())
        return in_is_show_error && refuse();
    if (!ad_info_mgr::instance().is_watch_count_ok(in_watch.index))
        return in_is_show_error && refuse("AD_PICK_ERROR_MAX");
    return is_cooltime_ok(in_watch.index, in_is_show_error);
}

bool ad_watch_mgr::is_cooltime_ok(ad_enum::index in_index, bool in_is_show_error) {
    if (!ns_network::session::instance().is_online()) return in_is_show_error && refuse();
    // A clock below 1 counts as not yet known. The time is requested and this attempt refused; a
    // later one can pass.
    if (game_mgr::instance().current_time_sec() < 1) {
        game_connect_mgr::instance().time_get();
        return in_is_show_error && refuse();
    }
    const int remaining = ad_mgr::instance().get_cooltime_remain(in_index, false);
    // With 90 seconds remaining the watch is refused, with a notice if wanted; 0 or less passes.
    if (remaining > 0 && in_is_show_error) {
        notice_mgr::instance().show_error_notice_using_str(ns_time::time_mgr::str_time(
            ns_time::time_enum::type::BRIEF_LV_1, remaining, "AD_PICK_ERROR_COOLTIME"));
    }
    return remaining <= 0;
}

// ---- ending

bool ad_watch_mgr::is_ad_view_on_screen() const { return is_playing() && !device::has_focus(); }

// The focus is looked at only when a wait of 15 seconds ends. If an ad covers the game from second
// 10 to 40, the checks at 15 and 30 wait again and the one at 45 completes the watch.
routine ad_watch_mgr::force_complete() {
    do {
        co_await real_seconds(AD_COMPLETE_FORCE_TIME);
    } while (is_ad_view_on_screen());
    ad_watch_complete();
}

bool ad_watch_mgr::ad_watch_complete() {
    hide_loading();
    // A second report for the same watch finds watch_ cleared and stops here, so one watch pays
    // once.
    if (!is_playing()) return false;
    // A copy, because ad_watch_end clears watch_ while the event and the log still need the index.
    const ad_watch watch = watch_;
    bool is_delivered = false;
    if (watch.msg_no >= 0) {
        is_delivered = ns_message_box::message_box_mgr::instance().take(watch.msg_no);
    } else {
        // A kill must not separate the reward from the view that paid for it, its stamp and its mission.
        ns_save_data::save_data_mgr::instance().write_together([&] {
            is_delivered = grant(watch);
            if (is_delivered) count_watch(watch.index);
        });
    }
    // Runs after a failed delivery too, or is_playing() would stay true and block later starts.
    ad_watch_end(true);
    if (!is_delivered) return refuse();
    ns_save_data::save_data_mgr::instance().save_auto({.force = true});
    ad_mgr::instance().event_watch_complete.raise(watch.index);
    ns_log::log_connect_mgr::instance().ad_watch_log(static_cast<int>(watch.index));
    ns_log::log_event_mgr::instance().send(ns_log::log_enum::EVENT_FB_AD);
    return true;
}

bool ad_watch_mgr::grant(const ad_watch& in_watch) {
    // This reward goes out by mail through the offer's own manager; in_watch.rewards is not used.
    if (in_watch.index == ad_enum::index::IAP_CONDITION)
        return ns_iap_condition::iap_condition_mgr::instance().take_reward_by_mail(
            ns_message_box::message_box_enum::SUB_TYPE_AD);

    auto& rewards = ns_reward::reward_mgr::instance();
    ns_reward::reward_data_list given;
    if (!rewards.take(in_watch.rewards, "ad", false, given)) return false;
    if (has_result_popup(in_watch.index)) rewards.show_take_result_popup(given);
    return true;
}

void ad_watch_mgr::count_watch(ad_enum::index in_index) {
    ad_info_mgr::instance().watch_complete(in_index);
    // The index is captured by value because the answer to time_get may come after this method has
    // returned.
    const auto set_cooltime = [in_index] { ad_info_mgr::instance().set_cooltime(in_index); };
    if (game_mgr::instance().use_server_time_offset())
        set_cooltime();
    else
        game_connect_mgr::instance().time_get({this, set_cooltime});
}

void ad_watch_mgr::ad_watch_end(bool in_is_hide_notice) {
    // A timer left running could complete the next watch too early.
    stop(complete_timer_);
    if (in_is_hide_notice) hide_loading();
    // watch_ is cleared before event_refresh, so listeners already see is_playing() as false.
    const ad_enum::index ended = std::exchange(watch_, {}).index;
    game_info_mgr::instance().set_is_pause_but_time_passed(false);
    ns_sound::sound_bgm_mgr::instance().resume();  // also if the ad never reported its end
    ad_mgr::instance().event_refresh.raise(ended);
}

void ad_watch_mgr::show_loading() {
    is_loading_shown_ = notice_mgr::instance().show_notice(lang_mgr::instance().get_text("WAIT_NOTICE"),
                                                           notice_mgr::NORMAL_COLOR, LOADING_NOTE_SEC);
}

// Hiding closes every notice, so it is done only while the note is up: the reward's own notice must stay.
void ad_watch_mgr::hide_loading() {
    // The flag is cleared by the first call, so the second one, made by ad_watch_end after
    // ad_watch_complete, does nothing.
    if (std::exchange(is_loading_shown_, false)) notice_mgr::instance().hide_notice();
}

}  // namespace ns_ad
