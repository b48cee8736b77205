/*
 * Holds the attendance state that responses bring, and answers what is taken and what is open.
 * attendance_connect_mgr writes through set_state, set_week and set_receive_daily, each of which
 * raises a refresh event after the change. A change of player resets the boards, so that one
 * player's marks do not carry over to the next.
 */
#include "game/liveops/attendance/attendance_mgr.h"

#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_attendance::attendance_mgr)

namespace ns_attendance {

using ns_popup::popup_enum;
using ns_popup::popup_mgr;

void counted_board::set_state(int in_day, bool in_is_today_taken) {
    day_ = in_day;
    is_today_taken_ = in_is_today_taken;
    event_refresh.raise();
}

// The day of -1 reads as day 1 through current_day. No refresh event is raised here.
void counted_board::reset() {
    day_ = -1;
    is_today_taken_ = is_packet_received = false;
}

// Days before the current one count as received. On day 4, days 1 to 3 are received, day 4 goes by
// today's mark, and 0 or 5 are not.
bool counted_board::did_receive(int in_day) const {
    return in_day == current_day() ? did_receive_today() : in_day >= 1 && in_day < current_day();
}

void attendance_mgr::init() { on(game_event_mgr::instance().event_player_change, &attendance_mgr::reset); }

void attendance_mgr::reset() {
    newbie.reset();
    special.reset();
    event_board.reset();
    is_packet_received_daily = false;
    current_day_daily_ = day::NONE;
    taken_daily_ = {};
}

bool attendance_mgr::is_contents_open() const {
    using namespace ns_contents_unlock;
    return contents_unlock_mgr::instance().check_use_enable(contents_unlock_enum::index::ATTENDANCE, false);
}

void attendance_mgr::set_week(day in_today, const week& in_taken) {
    is_packet_received_daily = true;
    current_day_daily_ = in_today;
    taken_daily_ = in_taken;
    event_refresh_daily.raise();
}

void attendance_mgr::set_receive_daily(day in_day) {
    // The caller must pass a real weekday, as at throws for an index outside the week.
    taken_daily_.at(static_cast<int>(in_day)) = true;
    event_refresh_daily.raise();
}

bool attendance_mgr::did_receive_daily(day in_day) const {
    return in_day != day::NONE && taken_daily_.at(static_cast<int>(in_day));
}

const attendance_data* attendance_mgr::get_data_daily_using_day(day in_day) const {
    return local_data_daily::instance().get_data_using_day(static_cast<int>(in_day));
}

bool attendance_mgr::is_enable_special() const { return game_info_mgr::instance().iap_value() > 0; }

bool attendance_mgr::show_newbie() {
    return popup_mgr::instance().show(popup_enum::index::ATTENDANCE_NEWBIE);
}
bool attendance_mgr::show_daily() { return popup_mgr::instance().show(popup_enum::index::ATTENDANCE_DAILY); }
bool attendance_mgr::show_special() {
    return popup_mgr::instance().show(popup_enum::index::ATTENDANCE_SPECIAL);
}

}  // namespace ns_attendance
