/*
 * Runs a request cycle for each of two channels, texts and feed, which share the code but not
 * their state. The view starts it through request_if_needed; the answer handlers report back
 * through on_receive or on_receive_fail, which set the timer for the next request. When a timer
 * fires while the view is not awake, that channel's cycle ends, and the view's next activation
 * starts it again.
 */
#include "game/scenes/front/lobby/strip/lobby_strip_refresh_mgr.h"

#include "engine/base/clocks.h"
#include "game/app/game_event_mgr.h"
#include "game/net/session/util_network.h"
#include "game/scenes/front/lobby/strip/lobby_strip_connect_mgr.h"
#include "game/scenes/front/lobby/strip/lobby_strip_mgr.h"
#include "game/scenes/front/lobby/strip/strip_info.h"

CREATE_MANAGER(ns_lobby_strip::lobby_strip_refresh_mgr)

namespace ns_lobby_strip {

void lobby_strip_refresh_mgr::init() {
    on(game_event_mgr::instance().event_relogin, &lobby_strip_refresh_mgr::reset);
}

void lobby_strip_refresh_mgr::reset() {
    // Timers are stopped first, because the next line overwrites their handles.
    stop_all();
    channel_text_ = channel_feed_ = {};
    strip_item_info_mgr::instance().reset();
    strip_feed_info_mgr::instance().reset();
    lobby_strip_mgr::instance().reset();
}

float lobby_strip_refresh_mgr::get_refresh_sec(data_type in_type) {
    const auto& config = lobby_strip_mgr::instance().config();
    return in_type == data_type::TEXT ? config.text_refresh_sec : config.feed_refresh_sec;
}

void lobby_strip_refresh_mgr::request_if_needed(owner& in_strip) {
    strip_ = &in_strip;
    for (const data_type type : {data_type::TEXT, data_type::FEED}) {
        channel& state = get_channel(type);
        // Each activation of the view allows a new retry, even after the last one was used up.
        state.retry_count = 0;
        const bool is_stale =
            !state.receive_time || clocks::real_time() - *state.receive_time >= get_refresh_sec(type);
        if (is_stale)
            request(type);
        else
            start_timer(type, get_refresh_sec(type));
    }
}

void lobby_strip_refresh_mgr::request(data_type in_type) {
    channel& state = get_channel(in_type);
    // An answer may still come, so no second request goes out for 30 seconds. After that the first
    // counts as lost and no longer blocks.
    if (state.request_time && clocks::real_time() - *state.request_time < REQUEST_TIMEOUT_SEC) return;
    auto& connection = lobby_strip_connect_mgr::instance();
    const bool is_sent = in_type == data_type::TEXT ? connection.strip_get() : connection.feed_get();
    // A request that wasn't queued leaves no time behind, so it can't block the next attempt.
    state.request_time = is_sent ? std::optional(clocks::real_time()) : std::nullopt;
}

void lobby_strip_refresh_mgr::on_receive(data_type in_type) {
    channel& state = get_channel(in_type);
    state.request_time.reset();
    state.receive_time = clocks::real_time();
    state.retry_count = 0;
    start_timer(in_type, get_refresh_sec(in_type));
}

void lobby_strip_refresh_mgr::on_receive_fail(data_type in_type) {
    channel& state = get_channel(in_type);
    state.request_time.reset();
    // With one retry allowed, the second failure in a row sets no timer, and the channel rests
    // until the view is activated again.
    if (state.retry_count >= RETRY_COUNT_MAX) return;
    ++state.retry_count;
    start_timer(in_type, util_network::make_delay_for_packet());
}

void lobby_strip_refresh_mgr::start_timer(data_type in_type, float in_seconds) {
    routine_handle& timer = get_channel(in_type).timer;
    // Keeps one timer per channel; otherwise an older one would send an extra request.
    stop(timer);
    timer = start(request_after(in_type, in_seconds));
}

routine lobby_strip_refresh_mgr::request_after(data_type in_type, float in_seconds) {
    co_await real_seconds(in_seconds);
    if (strip_ && strip_->is_awake()) request(in_type);
}

}  // namespace ns_lobby_strip
