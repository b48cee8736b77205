/*
 * Sends the game-wide requests and turns their answers into daily, weekly and monthly resets. The
 * basic info brings the state of all three periods at once, and its answer sets off a second
 * request for notices and ended seasons. A period can also be asked for alone; both ways meet in
 * the do_process functions. These pass the remaining time to the period's countdown, and carry
 * out, save and confirm a due reset that the save doesn't hold yet. The objects day_, week_ and
 * month_ keep the countdown, due and confirmation state between those steps.
 */
#include "game/app/game_connect_mgr.h"

#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/commerce/purchases/iap_connect_mgr.h"
#include "game/commerce/shops/shop_connect_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/core/time/day_mgr.h"
#include "game/core/time/time_mgr.h"
#include "game/economy/gacha/pick_info_mgr.h"
#include "game/liveops/attendance/attendance_connect_mgr.h"
#include "game/liveops/event_season/event_routine_connect_mgr.h"
#include "game/liveops/event_season/event_routine_mgr.h"
#include "game/liveops/idle/offline_mode_connect_mgr.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/liveops/mission/mission_daily_mgr.h"
#include "game/meta/collections/roulette/roulette_info_mgr.h"
#include "game/modes/arena/pvp_connect_mgr.h"
#include "game/modes/arena/pvp_cooltime_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/net/session/util_network.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/social/mail/message_box_connect_mgr.h"
#include "game/social/notice/notice_game_connect_mgr.h"
#include "game/social/notice/notice_game_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"

CREATE_MANAGER(game_connect_mgr)

namespace packet_enum = ns_network::packet_enum;
using lib_network::http_connect_mgr;
using ns_network::session;
using ns_shop::shop_enum;

namespace {
// Gives the three countdown managers one signature, so that each reset_period can be handed its
// own in the same way.
template <class T>
reset_period::cooltime& countdown_of() {
    return T::instance();
}

// note_reset tells the periods apart by these numbers, and the save holds what it noted, so a new
// order would compare a period with the hour of another.
enum period_index : size_t { PERIOD_DAY, PERIOD_WEEK, PERIOD_MONTH };

// The server asks for a reset until it is confirmed, and a kill or a lost request can swallow the
// confirmation. A reset that the save already holds is only confirmed again.
bool is_new_reset(reset_period& inout_period, period_index in_index, int in_remain_sec) {
    constexpr int64_t HOUR_SEC = ns_time::time_mgr::HOUR_SEC;
    const int64_t now = game_mgr::instance().current_time_sec();
    // The end of the new period, rounded to the nearest hour, identifies the reset, because
    // repeated answers differ by a few seconds. With now at 100,000 and 8,000 seconds left,
    // (108,000 + 1,800) / 3,600 gives 30; five seconds later, with 7,990 left, 109,795 / 3,600
    // gives 30 again.
    const int64_t end_hour = (now + in_remain_sec + HOUR_SEC / 2) / HOUR_SEC;
    // A negative time gives no usable hour, so the reset then counts as new and note_reset isn't
    // called.
    if (now < 0 || ns_record::record_info_mgr::instance().note_reset(in_index, end_hour)) return true;
    inout_period.complete_when_saved();
    return false;
}
}  // namespace

// Ties each period to the packet that confirms its reset and to the countdown that measures it.
game_connect_mgr::game_connect_mgr()
    : day_(packet_enum::RESET_DAILY_COMPLETE_REQ, countdown_of<reset_daily_cooltime_mgr>),
      week_(packet_enum::RESET_WEEKLY_COMPLETE_REQ, countdown_of<reset_weekly_cooltime_mgr>),
      month_(packet_enum::RESET_MONTHLY_COMPLETE_REQ, countdown_of<reset_monthly_cooltime_mgr>) {}

bool game_connect_mgr::send_as_player(std::string_view in_packet,
                                      lib_network::callback_with_obj in_callback) {
    return http_connect_mgr::instance().send(in_packet, session::instance().make_fields(),
                                             std::move(in_callback), {.unique = true, .resend = true});
}

// ---- time

bool game_connect_mgr::time_get(lib_network::callback in_callback_ok) {
    const bool is_sent = http_connect_mgr::instance().send(packet_enum::TIME_GET_REQ, {},
                                                           {this, &game_connect_mgr::onTimeGetAns},
                                                           {.unique = true, .resend = true});
    // Only a request that really went out starts over. If one is still pending, its callbacks and
    // the known server time stay as they are.
    if (is_sent) {
        time_get_callbacks_.clear();  // of a request that a relogin dropped
        session::instance().send_basic_info();
        game_mgr::instance().forget_server_time();
    }
    // Added after the clear above, and in both cases, so that the callback waits for whichever
    // request is under way.
    time_get_callbacks_.push_back(std::move(in_callback_ok));
    return is_sent;
}

void game_connect_mgr::onTimeGetAns(const response& in_response) {
    session::instance().receive_basic_info();
    // The list is emptied before the time is checked, so an invalid answer drops the callbacks. It
    // also lets a callback call time_get again, which then adds to the new list and not to the one
    // being looped over.
    const auto callbacks = std::exchange(time_get_callbacks_, {});
    constexpr int64_t YEAR_10000 = 253'402'300'800;  // in seconds since 1970
    const int64_t seconds = in_response.long_number(1);
    if (seconds <= 0 || seconds >= YEAR_10000) return;
    game_mgr::instance().set_server_time(seconds);
    // No ad could be watched while the time was unknown.
    ns_ad::ad_mgr::instance().event_refresh.raise(ns_ad::ad_enum::index::NONE);
    // Runs last, when the server time is set and the ads have been refreshed, so a callback can
    // rely on both.
    for (const auto& each : callbacks) each();
}

// ---- basic info

bool game_connect_mgr::basic_info_get() {
    // The answer brings new remaining seconds, which the do_process functions pass to count_down.
    day_.countdown().stop_timer();
    week_.countdown().stop_timer();
    return send_as_player(packet_enum::BASIC_INFO_GET_REQ, {this, &game_connect_mgr::onBasicInfoGetAns});
}

void game_connect_mgr::onBasicInfoGetAns(const response& in_response) {
    if (!in_response.is_ok()) return;
    // The cursor that all sections share. They carry no names here, so they must be read in the
    // order and with the column counts of the answer: day 3, week 2, month 2, then the message
    // box's own section, then dia 1. A wrong count would shift all that follow.
    int at = 1;
    auto day = util_network::retrieve_packet(in_response, 3, at);
    if (!day.empty()) do_process_reset_daily_refresh(day[0].number(0), day[0].number(1), day[0].number(2));
    auto week = util_network::retrieve_packet(in_response, 2, at);
    if (!week.empty()) do_process_reset_weekly_refresh(week[0].number(0), week[0].number(1));
    auto month = util_network::retrieve_packet(in_response, 2, at);
    if (!month.empty()) do_process_reset_monthly_refresh(month[0].number(0), month[0].number(1));
    ns_message_box::message_box_connect_mgr::instance().count_retrieve(in_response, at);
    auto dia = util_network::retrieve_packet(in_response, 1, at);
    if (!dia.empty()) ns_user::user_info_mgr::instance().dia_set(dia[0].long_number(0));

    // Sent from the answer and not alongside the first request, so the resets above are handled
    // before any season is ended.
    lib_network::data_list fields = session::instance().make_fields();
    fields.add_item("lang_type", static_cast<int>(game_info_mgr::instance().lang_type()));
    http_connect_mgr::instance().send(packet_enum::BASIC_INFO_AFTER_LOGIN_GET_REQ, fields,
                                      {this, &game_connect_mgr::onBasicInfoAfterLoginGetAns},
                                      {.unique = true, .resend = true});
}

void game_connect_mgr::onBasicInfoAfterLoginGetAns(const response& in_response) {
    if (!in_response.is_ok()) return;
    int at = 1;
    ns_notice_game::notice_game_connect_mgr::instance().notice_retrieve(in_response, at);

    auto& seasons = ns_event_routine::event_routine_connect_mgr::instance();
    auto rewards = util_network::retrieve_packet(in_response, 1, at);
    if (!rewards.empty() && rewards[0].number(0) > 0) seasons.reward_take();
    bool did_end = false;
    for (auto& each : util_network::retrieve_packet(in_response, 1, at)) {
        auto type = static_cast<ns_event_routine::event_routine_enum::type>(each.number(0));
        // Skips rows without a season, so that they neither end one nor cause the save below.
        if (type <= ns_event_routine::event_routine_enum::type::NONE) continue;
        ns_event_routine::event_routine_mgr::instance().do_season_end(type);
        seasons.reset_complete(type);
        did_end = true;
    }
    // One save after the loop covers all seasons that ended, however many rows came.
    if (did_end) ns_save_data::save_data_mgr::instance().save_auto();

    ns_pvp::pvp_connect_mgr::instance().season_reward_take_all();
    auto& notices = ns_notice_game::notice_game_info_mgr::instance();
    // This handler may run again on a later lobby entry; did_show keeps the notices from being
    // queued once they were shown.
    if (!notices.did_show && notices.count() > 0)
        ns_popup::popup_reserve_mgr::instance().add_data(ns_popup::reserve_data_notice_game(false));
}

bool game_connect_mgr::attendance_newbie_refresh_retrieve(const response& in_response, int& inout_cursor) {
    auto rows = util_network::retrieve_packet(in_response, 2, inout_cursor);
    // Without a row, returns false and leaves the attendance untouched. The second column is a
    // flag: only 1 counts as true.
    return !rows.empty() && ns_attendance::attendance_connect_mgr::instance().do_process_newbie_refresh(
                                rows[0].number(0), rows[0].number(1) == 1, false);
}

bool game_connect_mgr::attendance_daily_refresh_retrieve(const response& in_response, int& inout_cursor) {
    auto rows = util_network::retrieve_packet(in_response, 8, inout_cursor);
    return !rows.empty() &&
           ns_attendance::attendance_connect_mgr::instance().do_process_daily_refresh(rows[0], 0, false);
}

// ---- days, weeks and months

bool game_connect_mgr::refresh(reset_period& inout_period, bool in_is_force, std::string_view in_packet,
                               void (game_connect_mgr::*in_on_response)(const response&)) {
    // A running countdown means that the period hasn't ended yet, so there is nothing to ask.
    if (!in_is_force && inout_period.countdown().is_playing()) return false;
    // From here until an answer restarts the countdown, it no longer holds back further calls. The
    // unique request in send_as_player keeps them from piling up.
    inout_period.countdown().stop_timer();
    return send_as_player(in_packet, {this, in_on_response});
}

bool game_connect_mgr::reset_daily_refresh(bool in_is_force) {
    return refresh(day_, in_is_force, packet_enum::RESET_DAILY_REFRESH_REQ,
                   &game_connect_mgr::onResetDailyRefreshAns);
}
// The try is checked before refresh sees the flag, so not even a forced call gets through during
// one.
bool game_connect_mgr::reset_weekly_refresh(bool in_is_force) {
    return !ns_dungeon_vell::dungeon_vell_mgr::instance().is_trying() &&
           refresh(week_, in_is_force, packet_enum::RESET_WEEKLY_REFRESH_REQ,
                   &game_connect_mgr::onResetWeeklyRefreshAns);
}
bool game_connect_mgr::reset_monthly_refresh(bool in_is_force) {
    return refresh(month_, in_is_force, packet_enum::RESET_MONTHLY_REFRESH_REQ,
                   &game_connect_mgr::onResetMonthlyRefreshAns);
}

void game_connect_mgr::refresh_running_periods() {
    // Forced, because an unforced call returns early for exactly those countdowns that are
    // running. A stopped one is left alone: its request is under way or still to be made by
    // another caller.
    if (day_.countdown().is_playing()) reset_daily_refresh(true);
    if (week_.countdown().is_playing()) reset_weekly_refresh(true);
    if (month_.countdown().is_playing()) reset_monthly_refresh(true);
    if (ns_pvp::pvp_cooltime_info_mgr::instance().is_counting())
        ns_pvp::pvp_connect_mgr::instance().config_get(ns_pvp::pvp_enum::enable_send_type::REFRESH, false);
    // Asked for in any case, as the idle time has no countdown to check here.
    ns_offline_mode::offline_mode_connect_mgr::instance().time_get(false);
}

void game_connect_mgr::init() {
    on(game_event_mgr::instance().event_player_change, &game_connect_mgr::cancel_reset_confirmations);
}

// Clears what the old account left in the periods. Otherwise its pending confirmation could be
// sent for the new player, or its due reset carried out on the new player's save. The result of
// take_due doesn't matter here; the call only clears the mark.
void game_connect_mgr::cancel_reset_confirmations() {
    for (reset_period* each : {&day_, &week_, &month_}) {
        each->cancel_completion();
        each->take_due();  // that of the last account
    }
}

void game_connect_mgr::onResetDailyRefreshAns(const response& in_response) {
    // refresh stopped the countdown, so a failed answer must start it again, or nothing would lead
    // to the next attempt.
    if (!in_response.is_ok()) return day_.retry();
    // The same three values as the day's row of the basic info, but at positions 2 to 4 of this
    // answer.
    do_process_reset_daily_refresh(in_response.number(2), in_response.number(3), in_response.number(4));
}
void game_connect_mgr::onResetWeeklyRefreshAns(const response& in_response) {
    if (!in_response.is_ok()) return week_.retry();
    do_process_reset_weekly_refresh(in_response.number(2), in_response.number(3));
}
void game_connect_mgr::onResetMonthlyRefreshAns(const response& in_response) {
    if (!in_response.is_ok()) return month_.retry();
    do_process_reset_monthly_refresh(in_response.number(2), in_response.number(3));
}

// Both daily answers end here. Returns true only if the reset was carried out now; false also
// covers a period that still runs and a reset that was merely confirmed again.
bool game_connect_mgr::do_process_reset_daily_refresh(int in_state, int in_reset_remain_sec,
                                                      int in_day_server) {
    if (!day_.count_down(in_state, in_reset_remain_sec)) return false;
    auto day = ns_day::day_mgr::convert_to_day(in_day_server);
    ns_day::day_mgr::instance().set_current_day(day);
    // Without a valid day, the mimic dungeon can't go on, so the player is sent to the lobby. This
    // returns before take_due, so a due reset isn't used up and a later answer can still carry it
    // out.
    if (day == ns_day::day_enum::day::NONE &&
        ns_scene::scene_mgr::instance().is_current_scene_dungeon_mimic()) {
        ns_notice::notice_mgr::instance().show_error_notice();
        ns_battle::battle_mgr::instance().go_lobby();
        return false;
    }
    // The order matters: is_new_reset notes the reset as done, so it may only be asked once
    // take_due has found one. Swapped, an answer in the middle of a day would use up the note.
    if (!day_.take_due() || !is_new_reset(day_, PERIOD_DAY, in_reset_remain_sec)) return false;
    reset_daily();
    return true;
}

// As for the day, but a try in the tower holds the reset back. The countdown is updated even then.
bool game_connect_mgr::do_process_reset_weekly_refresh(int in_state, int in_reset_remain_sec) {
    if (!week_.count_down(in_state, in_reset_remain_sec)) return false;
    // Asked for before the try. It stays due, and the lobby after the try asks again.
    if (ns_dungeon_vell::dungeon_vell_mgr::instance().is_trying()) return false;
    // Stands after the check for a try, because take_due would use up the mark that the lobby
    // needs later.
    if (!week_.take_due() || !is_new_reset(week_, PERIOD_WEEK, in_reset_remain_sec)) return false;
    reset_weekly();
    return true;
}

bool game_connect_mgr::do_process_reset_monthly_refresh(int in_state, int in_reset_remain_sec) {
    if (!month_.count_down(in_state, in_reset_remain_sec)) return false;
    if (!month_.take_due() || !is_new_reset(month_, PERIOD_MONTH, in_reset_remain_sec)) return false;
    reset_monthly();
    return true;
}

namespace {
// A reset that is saved in part is never finished, and one that isn't uploaded would be granted twice.
void save_reset(const std::function<void()>& in_reset) {
    // Callers put all changes to the stores into in_reset. Requests, confirmations and refresh
    // events belong after this call, when the changes are complete.
    auto& saves = ns_save_data::save_data_mgr::instance();
    saves.write_together(in_reset);
    saves.save_auto({.direct = true, .force = true});
}
}  // namespace

void game_connect_mgr::refill_keys() {
    // Runs inside the daily save, but is public and static, so it can also be called alone; it
    // then saves nothing itself. The mimic keys are added without passing a cap, unlike those of
    // the arena.
    auto& user = ns_user::user_info_mgr::instance();
    user.key_dungeon_mimic_add(ns_dungeon_mimic::dungeon_mimic_mgr::key_count_refresh, "cooltime");
    constexpr int PVP_KEYS = ns_pvp::pvp_mgr::key_count_refresh;  // the daily refill is also the cap
    user.key_pvp_add(PVP_KEYS, "cooltime", PVP_KEYS);
}

// First changes the stores as one save, then asks the server for what changed with the day, then
// lets the confirmation wait for the save, and tells the listeners last. A new daily counter that
// is kept in the save belongs in the first block.
void game_connect_mgr::reset_daily() {
    save_reset([] {
        refill_keys();
        ns_dungeon_vell::dungeon_vell_info_mgr::instance().reset_daily();
        ns_mission::daily::mission_daily_info_mgr::instance().reset_items();
        ns_shop::shop_mgr::instance().reset_items(shop_enum::reset_type::DAILY);
        ns_ad::ad_info_mgr::instance().reset_items();
        ns_ad::ad_info_mgr::instance().reset_stamp_daily();
        game_info_mgr::instance().reset_daily();
        ns_pick::pick_info_mgr::instance().reset_ad_count_daily();
        ns_roulette::roulette_info_mgr::instance().reset_free_use();
    });

    ns_attendance::attendance_connect_mgr::instance().reset_daily();

    ns_iap::iap_connect_mgr::instance().purchase_info_get_after_delay();
    ns_shop::shop_connect_mgr::instance().config_get_after_delay();
    // Confirms only after the save. If the game were killed between an earlier confirmation and
    // the save, the server would stop asking and the player would lose the reset.
    day_.complete_when_saved();
    // Raised after the counters were reset, so that listeners read the new values.
    ns_ad::ad_mgr::instance().event_refresh.raise(ns_ad::ad_enum::index::NONE);
    ns_mission::daily::mission_daily_mgr::instance().event_refresh.raise({});
}

// Follows the daily order of save, requests and confirmation. The tower's season ends here, while
// reset_daily only renews its daily part.
void game_connect_mgr::reset_weekly() {
    save_reset([] {
        ns_shop::shop_mgr::instance().reset_items(shop_enum::reset_type::WEEKLY);
        ns_dungeon_vell::dungeon_vell_info_mgr::instance().reset_season();
    });
    ns_shop::shop_connect_mgr::instance().config_get_after_delay();
    ns_iap::iap_connect_mgr::instance().purchase_info_get_after_delay();
    week_.complete_when_saved();
}

// Only the monthly shop items change in the save; the purchase info is asked for after that, and
// the confirmation again waits for the save.
void game_connect_mgr::reset_monthly() {
    save_reset([] { ns_shop::shop_mgr::instance().reset_items(shop_enum::reset_type::MONTHLY); });
    ns_iap::iap_connect_mgr::instance().purchase_info_get_after_delay();
    month_.complete_when_saved();
}
