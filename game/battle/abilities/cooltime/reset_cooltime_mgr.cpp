/*
 * Carries a finished countdown through a chain of callbacks: onComplete schedules a delay,
 * onCheckException passes a check to the session, and onRefresh calls the request_reset of the
 * derived class. The three managers differ only in their timer, their ids and the request they
 * send.
 */
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"

#include "game/app/game_connect_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/net/session/session.h"

CREATE_MANAGER(reset_daily_cooltime_mgr)
CREATE_MANAGER(reset_weekly_cooltime_mgr)
CREATE_MANAGER(reset_monthly_cooltime_mgr)

namespace {

constexpr float RESET_RETRY_SEC = 60;

}  // namespace

// The two ids are kept as views, so the text passed in must outlive the manager. String literals
// do.
reset_cooltime_abstract::reset_cooltime_abstract(ns_timer::timer_enum::type in_timer_type,
                                                 std::string_view in_delay_id,
                                                 std::string_view in_check_label)
    : cooltime_abstract(in_timer_type), delay_id_(in_delay_id), check_label_(in_check_label) {}

void reset_cooltime_abstract::onUpdateSec() { event_cooltime_refresh.raise(cooltime_remain_sec()); }

// The random delay keeps all players from asking the server in the same second.
void reset_cooltime_abstract::onComplete() {
    auto& delays = ns_delay_timer::delay_timer_helper::instance();
    // Owned by chain_ because this class is itself no owner. stop_timer removes only the
    // countdown's timer and leaves this delay alone.
    delays.start_using_sec(delay_id_, delays.delay_random_reset(), true, chain_,
                           [this] { onCheckException(); });
}

void reset_cooltime_abstract::onCheckException() {
    const bool is_accepted = ns_network::session::instance().check_exception(
        check_label_, {&chain_, [this] { onRefresh(); }}, {.resend = true, .force = true});
    // Running out after this minute leads back to onComplete, so a retry passes through a new
    // random delay and a new check.
    if (!is_accepted) start_timer(RESET_RETRY_SEC);
}

void reset_cooltime_abstract::onRefresh() {
    // Read when the check has come back, not when it was sent, as the game's state may have
    // changed in between.
    if (game_info_mgr::instance().is_process_enable())
        request_reset();
    else
        start_timer(RESET_RETRY_SEC);
}

reset_daily_cooltime_mgr::reset_daily_cooltime_mgr()
    : reset_cooltime_abstract(ns_timer::timer_enum::type::RESET_COOLTIME_DAILY, "reset_delay",
                              "reset_daily") {}

void reset_daily_cooltime_mgr::request_reset() { game_connect_mgr::instance().reset_daily_refresh(true); }

reset_weekly_cooltime_mgr::reset_weekly_cooltime_mgr()
    : reset_cooltime_abstract(ns_timer::timer_enum::type::RESET_COOLTIME_WEEKLY, "reset_weekly",
                              "reset_weekly") {}

void reset_weekly_cooltime_mgr::request_reset() { game_connect_mgr::instance().reset_weekly_refresh(true); }

reset_monthly_cooltime_mgr::reset_monthly_cooltime_mgr()
    : reset_cooltime_abstract(ns_timer::timer_enum::type::RESET_COOLTIME_MONTHLY, "reset_monthly",
                              "reset_monthly") {}

void reset_monthly_cooltime_mgr::request_reset() { game_connect_mgr::instance().reset_monthly_refresh(true); }
