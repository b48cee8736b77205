/*
 * Asks the server how long the player has been away and turns the answer into idle rewards. A time
 * request can serve as a plain query or as a claim, and is_claim_ carries that choice to the
 * response, where offline_mode_mgr processes the claim. time_set then restarts the server's count
 * and sets a reminder.
 */
#include "game/liveops/idle/offline_mode_connect_mgr.h"

#include <utility>

#include "game/app/game_connect_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/core/time/noti_local_helper.h"
#include "game/liveops/idle/offline_mode_info_mgr.h"
#include "game/liveops/idle/offline_mode_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/ui/notices/notice_mgr.h"

CREATE_MANAGER(ns_offline_mode::offline_mode_connect_mgr)

namespace ns_offline_mode {

namespace {

using lib_network::response;

bool send_idle_request(std::string_view in_packet, lib_network::callback_with_obj in_callback) {
    // The checks run from left to right, so the callback is moved away only if the feature is
    // unlocked and a uid exists.
    return offline_mode_mgr::instance().is_unlock() && !game_info_mgr::instance().uid().empty() &&
           game_connect_mgr::instance().send_as_player(in_packet, std::move(in_callback));
}

// The server's seconds, without those of a claim that it was never told about. A server may omit its time. A
// claim in the future was made while the clock was wrong.
int64_t unpaid_seconds(int64_t in_sec, int64_t in_server_time) {
    // With 5000 seconds reported, server time 10000 and paid_until 9400, only 600 are unpaid. With
    // paid_until 12000 the difference is -2000, and the full 5000 count.
    const int64_t since_paid = in_server_time - offline_mode_info_mgr::instance().paid_until();
    return since_paid < 0 ? in_sec : std::min(in_sec, since_paid);
}

}  // namespace

bool offline_mode_connect_mgr::time_get(bool in_need_take_reward) {
    const auto on_response = [this](const response& in_response) {
        // Cleared before the status check, so a failed response also ends the claim and a later
        // plain query cannot inherit it.
        const bool is_claim = std::exchange(is_claim_, false);
        if (!in_response.is_ok()) return;
        auto& idle = offline_mode_mgr::instance();
        const int64_t server_time = in_response.long_number(3);
        const int64_t sec = unpaid_seconds(in_response.long_number(2), server_time);
        // A negative count is not announced, but a claim still goes to do_process, whose refusal
        // brings up the error notice.
        if (sec >= 0) idle.event_refresh.raise(sec);
        if (is_claim && !idle.do_process(sec, server_time))
            ns_notice::notice_mgr::instance().show_error_notice();
    };
    const std::string_view packet = ns_network::packet_enum::OFFLINE_TIME_GET_REQ;
    // The response that is under way serves a claim, too.
    if (in_need_take_reward && lib_network::http_connect_mgr::instance().is_exist(packet))
        return is_claim_ = true;
    if (!send_idle_request(packet, {this, on_response})) return false;
    // Set only after queueing succeeded; a refused request leaves the flag unchanged.
    is_claim_ = in_need_take_reward;
    return true;
}

// The flag alone is not enough: it would stay set if a request ended without its callback being
// run.
bool offline_mode_connect_mgr::is_claiming() const {
    return is_claim_ &&
           lib_network::http_connect_mgr::instance().is_exist(ns_network::packet_enum::OFFLINE_TIME_GET_REQ);
}

bool offline_mode_connect_mgr::time_set() {
    constexpr int REMINDER_SEC = offline_mode_mgr::TIME_MAX_SEC + offline_mode_mgr::TIME_MIN_SEC;
    const auto on_response = [](const response& in_response) {
        if (in_response.is_ok()) offline_mode_mgr::instance().event_refresh.raise(0);
    };
    if (!send_idle_request(ns_network::packet_enum::OFFLINE_TIME_SET_REQ, {this, on_response})) return false;
    // Sent once the request is queued, without waiting for the answer, so a failed response does
    // not withdraw the reminder.
    lib_noti::noti_local_helper::instance().send(lib_noti::noti_local_enum::type::OFFLINE, REMINDER_SEC);
    return true;
}

}  // namespace ns_offline_mode
