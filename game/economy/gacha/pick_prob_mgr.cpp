/*
 * Keeps the last accepted table of draw odds and decides when to ask for the next. Requests go out
 * through pick_connect_mgr; on_receive replaces the whole table and starts the refresh timer,
 * while on_receive_fail keeps the old table and may start a retry timer. Both timers end in the
 * same request, and an accepted table or a failure is announced through pick_mgr's
 * event_prob_refresh.
 */
#include "game/economy/gacha/pick_prob_mgr.h"

#include <cmath>

#include "engine/base/clocks.h"
#include "game/app/game_event_mgr.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/economy/gacha/pick_connect_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/util_network.h"

CREATE_MANAGER(ns_pick::pick_prob_mgr)

namespace ns_pick {

using ns_delay_timer::delay_timer_helper;
using ns_reward::reward_enum;

constexpr std::string_view TIMER_ID_REFRESH = "pick_prob_refresh", TIMER_ID_RETRY = "pick_prob_retry";

// The channel must lie strictly between the two marker values. NaN already fails the comparison
// with 0, so isfinite is there to stop infinity.
bool pick_prob_row_data::is_valid() const {
    return channel > pick_enum::prob_channel::NONE && channel < pick_enum::prob_channel::END &&
           (reward_type == reward_enum::type::SOLDIER || reward_type == reward_enum::type::JEWEL) &&
           grade >= 0 && grade <= GRADE_PICKUP && prob_percent > 0 && std::isfinite(prob_percent);
}
bool pick_prob_row_data::is_pickup() const {
    return reward_type == ns_reward::reward_enum::type::SOLDIER && grade == GRADE_PICKUP;
}

void pick_prob_mgr::init() { on(game_event_mgr::instance().event_relogin, &pick_prob_mgr::reset); }

// A missing table is stale whatever receive_time_ says, which is why reset can leave that time
// alone.
bool pick_prob_mgr::is_stale() const {
    return !is_ready() || clocks::real_time() - receive_time_ >= REFRESH_SEC;
}

bool pick_prob_mgr::is_requesting() const {
    return lib_network::http_connect_mgr::instance().is_exist(ns_network::packet_enum::PICK_PROB_GET_REQ);
}

// The rows are copies, so a caller's list stays usable after on_receive replaces the table.
pick_prob_mgr::row_list pick_prob_mgr::get_row_list(pick_enum::prob_channel in_channel,
                                                    reward_enum::type in_filter) const {
    row_list found;
    for (const auto& row : rows_) {
        if (row.channel == in_channel &&
            (in_filter == reward_enum::type::NONE || row.reward_type == in_filter))
            found.push_back(row);
    }
    return found;
}

bool pick_prob_mgr::request() { return pick_connect_mgr::instance().pick_prob_get(); }

void pick_prob_mgr::request_if_needed() {
    retry_count_ = 0;
    if (is_stale())
        request();
    else
        request_after(TIMER_ID_REFRESH, REFRESH_SEC);
}

// The tab is checked when the timer fires, not when it is set. If the page is closed by then, no
// request goes out and the chain of refreshes ends until something like request_if_needed starts
// it again.
void pick_prob_mgr::request_after(std::string_view in_timer_id, float in_seconds) {
    delay_timer_helper::instance().start_using_sec(in_timer_id, in_seconds, true, *this, [this] {
        if (is_tab_active()) request();
    });
}

// The check comes before any change, so a rejected table leaves the rows, their time and the retry
// count as they were. The event comes last, so that listeners read the new rows.
bool pick_prob_mgr::on_receive(row_list in_rows) {
    if (!is_rows_valid(in_rows)) return false;
    rows_ = std::move(in_rows);
    receive_time_ = clocks::real_time();
    retry_count_ = 0;
    request_after(TIMER_ID_REFRESH, REFRESH_SEC);
    pick_mgr::instance().event_prob_refresh.raise();
    return true;
}

// Listeners are told even when a retry follows. With RETRY_COUNT_MAX at 1, the first failure
// raises the count to 1 and sets the timer, and a second in a row stops at the check.
void pick_prob_mgr::on_receive_fail() {
    pick_mgr::instance().event_prob_refresh.raise();
    if (retry_count_ >= RETRY_COUNT_MAX) return;
    ++retry_count_;
    request_after(TIMER_ID_RETRY, util_network::make_delay_for_packet());
}

// One bad row rejects the whole table. An empty list passes all_of but fails has_row, so an
// accepted table is never empty and is_ready can rely on that.
bool pick_prob_mgr::is_rows_valid(const row_list& in_rows) {
    using enum pick_enum::prob_channel;
    const auto has_row = [&](pick_enum::prob_channel in_channel, reward_enum::type in_type) {
        return std::ranges::any_of(in_rows, [=](const pick_prob_row_data& row) {
            return row.channel == in_channel && row.reward_type == in_type;
        });
    };
    return std::ranges::all_of(in_rows, &pick_prob_row_data::is_valid) &&
           has_row(SOLDIER_NORMAL, reward_enum::type::SOLDIER) &&
           has_row(SOLDIER_CONFIRMED, reward_enum::type::SOLDIER) &&
           has_row(JEWEL_NORMAL, reward_enum::type::JEWEL) &&
           has_row(JEWEL_CONFIRMED, reward_enum::type::JEWEL);
}

// Both timers go too, or one set before the relogin could still send its request. The tab checker
// stays registered.
void pick_prob_mgr::reset() {
    rows_.clear();
    retry_count_ = 0;
    delay_timer_helper::instance().remove_item_using_sec(TIMER_ID_REFRESH);
    delay_timer_helper::instance().remove_item_using_sec(TIMER_ID_RETRY);
}

}  // namespace ns_pick
