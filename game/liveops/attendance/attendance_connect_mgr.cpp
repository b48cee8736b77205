/*
 * Exchanges the state of three attendance boards with the server and writes it into
 * attendance_mgr. A refresh asks for a board's day and taken marks; when its response is applied
 * and today is untaken, the reward is taken at once if the popup is open, and otherwise the popup
 * is queued. A take sends the day, and its response marks that day and shows the reward. The scene
 * is checked when a refresh is sent and again when its response arrives, because it may have
 * changed in between.
 */
#include "game/liveops/attendance/attendance_connect_mgr.h"

#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/time/day_mgr.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/liveops/attendance/attendance_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"

CREATE_MANAGER(ns_attendance::attendance_connect_mgr)

namespace ns_attendance {

namespace {

using lib_network::response;
using ns_day::day_mgr;
using ns_popup::popup_enum;

bool is_scene_enable() {
    const auto& scenes = ns_scene::scene_mgr::instance();
    return scenes.is_current_scene_lobby() || scenes.is_current_scene_game();
}

bool is_board_enable(bool in_is_force) {
    return is_scene_enable() && (in_is_force || attendance_mgr::instance().is_contents_open());
}

// This board depends on purchases instead of the content gate, so it has no forced form.
bool is_special_enable() { return is_scene_enable() && attendance_mgr::instance().is_enable_special(); }

// in_on_success is called only for a successful response.
bool send_board_request(std::string_view in_packet, std::optional<int> in_day,
                        std::function<void(const response&)> in_on_success) {
    if (game_info_mgr::instance().uid().empty()) return false;
    lib_network::data_list fields = ns_network::session::instance().make_fields();
    if (in_day) fields.add_item("day", *in_day);
    // Holds the callback by value, as the response comes after this function has returned. A
    // failed response is dropped here, so the board's state and its received flag stay as they
    // were.
    const auto on_response = [in_on_success](const response& in_response) {
        if (in_response.is_ok()) in_on_success(in_response);
    };
    return lib_network::http_connect_mgr::instance().send(in_packet, fields,
                                                          {&attendance_connect_mgr::instance(), on_response},
                                                          {.unique = true, .resend = true});
}

// Returns true if the board is open, and otherwise queues it.
bool is_shown_or_reserve(popup_enum::index in_popup, popup_enum::reserve_type in_type) {
    auto& queue = ns_popup::popup_reserve_mgr::instance();
    const ns_popup::reserve_data board = ns_popup::reserve_data_attendance(in_type);
    if (ns_popup::popup_mgr::instance().is_show(in_popup)) return true;
    queue.add_data(board);
    return false;
}

void show_mailed_reward(const attendance_data& in_row, popup_enum::index in_board) {
    const ns_reward::reward_data reward = in_row.reward_data();
    ns_reward::show_late_result(ns_reward::reward_data_list({&reward, 1}), in_board, true);
}

bool take_counted(counted_board& inout_board, std::string_view in_packet, popup_enum::index in_popup) {
    // There is no row while the table is not loaded or when the day is past its end; then nothing
    // is sent.
    const attendance_data* row = inout_board.today_data();
    if (!row || !row->reward_data().is_valid()) return false;
    // The board is captured by reference, which works because it is a member of the attendance_mgr
    // singleton; a local board would be gone by the time the response arrives.
    return send_board_request(in_packet, row->day, [&inout_board, in_popup](const response& in_response) {
        const int day = in_response.number(2);
        // Only a response for the board's current, untaken day counts. With the board on day 3,
        // one for day 2 is ignored, and so is a second one for day 3, which would show the reward
        // twice. Passing this also means that today_data has a row to dereference below.
        if (day != inout_board.current_day() || inout_board.did_receive_today()) return;
        inout_board.set_state(day, true);
        show_mailed_reward(*inout_board.today_data(), in_popup);
    });
}

}  // namespace

void attendance_connect_mgr::check_refresh_after_delay() {
    // The gates are tested when the delay ends, not when it starts, since they sit inside the
    // refresh methods.
    const auto after_delay = [this](std::string_view in_id, std::function<void()> in_refresh) {
        auto& delays = ns_delay_timer::delay_timer_helper::instance();
        delays.start_using_sec(in_id, delays.delay_random(), true, *this, std::move(in_refresh));
    };
    const auto& boards = attendance_mgr::instance();
    // The received flags are set when a response is applied, so a board whose request failed is
    // asked for again on the next call.
    if (!boards.newbie.is_packet_received)
        after_delay("attendance_newbie", [this] { refresh_newbie(false); });
    if (!boards.is_packet_received_daily) after_delay("attendance_daily", [this] { refresh_daily(false); });
    if (!boards.special.is_packet_received) after_delay("attendance_special", [this] { refresh_special(); });
}

void attendance_connect_mgr::reset_daily() {
    auto& boards = attendance_mgr::instance();
    // Cleared first, or check_refresh_after_delay would find no board missing. The days and taken
    // marks stay until new responses replace them.
    boards.newbie.is_packet_received = boards.is_packet_received_daily = boards.special.is_packet_received =
        false;
    check_refresh_after_delay();
}

// ---- the weekday board

bool attendance_connect_mgr::refresh_daily(bool in_is_force) {
    return is_board_enable(in_is_force) &&
           send_board_request(
               ns_network::packet_enum::ATTENDANCE_DAILY_REFRESH_REQ, {},
               [this](const response& in_response) { do_process_daily_refresh(in_response, 2, true); });
}

bool attendance_connect_mgr::do_process_daily_refresh(const response& in_elements, int in_first,
                                                      bool in_is_force) {
    const auto today = day_mgr::convert_to_day(in_elements.number(in_first));
    // A day that converts to NONE applies nothing and leaves the received flag alone.
    if (!is_board_enable(in_is_force) || today == day_mgr::day::NONE) return false;

    attendance_mgr::week taken{};
    // The server's week starts on Sunday and the client's on Monday, so each element is picked by
    // the server's number for the day. With in_first 2, Sunday is element 3 and Monday element 4,
    // while in taken Monday is 0 and Sunday 6.
    for (int day = 0; day < std::ssize(taken); ++day)
        taken[day] = in_elements.number(in_first + day_mgr::convert_to_day_server(day_mgr::day{day})) == 1;
    auto& boards = attendance_mgr::instance();
    boards.set_week(today, taken);

    // Reads what set_week has just stored, so it must come after it. If today is taken, no popup
    // is queued.
    if (!boards.did_receive_today_daily() &&
        is_shown_or_reserve(popup_enum::index::ATTENDANCE_DAILY, popup_enum::reserve_type::ATTENDANCE_DAILY))
        take_daily();
    return true;
}

// Sends the weekday in the server's numbering. True means only that the request was queued; the
// day is marked when the response arrives.
bool attendance_connect_mgr::take_daily() {
    const auto& boards = attendance_mgr::instance();
    const attendance_data* row = boards.get_data_daily_using_day(boards.current_day_daily());
    return row && row->reward_data().is_valid() &&
           send_board_request(ns_network::packet_enum::ATTENDANCE_DAILY_TAKE_REQ,
                              day_mgr::convert_to_day_server(boards.current_day_daily()),
                              [this](const response& in_response) { onDailyTakeAns(in_response); });
}

void attendance_connect_mgr::onDailyTakeAns(const response& in_response) {
    auto& boards = attendance_mgr::instance();
    const auto day = day_mgr::convert_to_day(in_response.number(2));
    const attendance_data* row = boards.get_data_daily_using_day(day);
    // Goes by the day in the response, not by today, so an answer that arrives after the day has
    // changed still marks the day it was for. A repeated one is ignored, and the reward is not
    // shown again.
    if (!row || boards.did_receive_daily(day)) return;
    boards.set_receive_daily(day);
    show_mailed_reward(*row, popup_enum::index::ATTENDANCE_DAILY);
}

// ---- the counted boards

bool attendance_connect_mgr::refresh_newbie(bool in_is_force) {
    return is_board_enable(in_is_force) &&
           send_board_request(ns_network::packet_enum::ATTENDANCE_NEWBIE_REFRESH_REQ, {},
                              [this](const response& in_response) {
                                  // Element 2 is the day, and element 3 is 1 if it is taken. The
                                  // content gate was passed or skipped at sending, so the response
                                  // is applied as forced.
                                  do_process_newbie_refresh(in_response.number(2), in_response.number(3) == 1,
                                                            true);
                              });
}

bool attendance_connect_mgr::refresh_special() {
    return is_special_enable() &&
           send_board_request(ns_network::packet_enum::ATTENDANCE_SPECIAL_REFRESH_REQ, {},
                              [this](const response& in_response) {
                                  do_process_special_refresh(in_response.number(2),
                                                             in_response.number(3) == 1);
                              });
}

bool attendance_connect_mgr::do_process_newbie_refresh(int in_day, bool in_did_receive_today,
                                                       bool in_is_force) {
    if (!is_board_enable(in_is_force)) return false;
    counted_board& board = attendance_mgr::instance().newbie;
    board.is_packet_received = true;
    board.set_state(in_day, in_did_receive_today);
    // A day without a row counts as received: on day 8, with rows up to 7, nothing is queued or
    // taken.
    if (!board.did_receive_today() && is_shown_or_reserve(popup_enum::index::ATTENDANCE_NEWBIE,
                                                          popup_enum::reserve_type::ATTENDANCE_NEWBIE))
        take_newbie();
    return true;
}

bool attendance_connect_mgr::do_process_special_refresh(int in_day, bool in_did_receive_today) {
    if (!is_special_enable()) return false;
    counted_board& board = attendance_mgr::instance().special;
    board.is_packet_received = true;
    board.set_state(in_day, in_did_receive_today);
    if (!board.did_receive_today() && is_shown_or_reserve(popup_enum::index::ATTENDANCE_SPECIAL,
                                                          popup_enum::reserve_type::ATTENDANCE_SPECIAL))
        take_special();
    return true;
}

bool attendance_connect_mgr::take_newbie() {
    return take_counted(attendance_mgr::instance().newbie,
                        ns_network::packet_enum::ATTENDANCE_NEWBIE_TAKE_REQ,
                        popup_enum::index::ATTENDANCE_NEWBIE);
}

bool attendance_connect_mgr::take_special() {
    auto& boards = attendance_mgr::instance();
    // Tested here too, because a take can be called without a refresh before it. The scene is not
    // checked.
    return boards.is_enable_special() &&
           take_counted(boards.special, ns_network::packet_enum::ATTENDANCE_SPECIAL_TAKE_REQ,
                        popup_enum::index::ATTENDANCE_SPECIAL);
}

}  // namespace ns_attendance
