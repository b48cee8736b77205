/*
 * Runs a queue with at most one request in flight. send() stores a packet, send_internal() starts
 * the first one that is ready and moves the state from IDLE to SEND, and onPacketReceive() returns
 * to IDLE and passes the answer to a failure hook or to the packet's callback. Delayed attempts
 * rest on the deadlines in times_to_try_, which update() works off. ERROR blocks sending until
 * reset().
 */
#include "game/net/http/http_connect_client_abstract.h"

#include <algorithm>

#include "engine/base/clocks.h"
#include "engine/base/texts.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"

namespace lib_network {

namespace {

constexpr double SEND_DELAY_MIN_SEC = 0.01;

// A short plain text for logs: "http_503_Service_Unavailable".
std::string make_fail_reason(std::string_view in_head, std::string_view in_detail) {
    constexpr size_t DETAIL_MAX = 48;
    std::string detail;
    // Each run of other characters becomes one underscore, so " Not found!" turns into
    // "_Not_found_" and is trimmed below to "Not_found".
    for (char each : in_detail.substr(0, DETAIL_MAX)) {
        bool is_plain = (each >= '0' && each <= '9') || (each >= 'a' && each <= 'z') ||
                        (each >= 'A' && each <= 'Z') || each == '-' || each == '.';
        if (is_plain)
            detail += each;
        else if (!detail.ends_with('_'))
            detail += '_';
    }
    size_t first = detail.find_first_not_of('_');
    size_t last = detail.find_last_not_of('_');
    // A detail made only of separators, such as "...", adds nothing, so the head stands alone.
    if (first == std::string::npos || detail.find_first_not_of("_-.") == std::string::npos)
        return std::string(in_head);
    return format_text("{}_{}", in_head, detail.substr(first, last - first + 1));
}

}  // namespace

void http_connect_client_abstract::update() {
    double now = clocks::real_time();
    // All deadlines that are due go at once, since a single attempt serves them all.
    if (!std::erase_if(times_to_try_, [now](double each) { return each <= now; })) return;
    if (send_internal() || state_ != state::IDLE || items_.empty()) return;
    // Here every queued request is still delayed. With delays of 3, 1.5 and 8 seconds the next
    // attempt comes after 1.5.
    double shortest = items_.front()->delay_send_enable();
    for (auto& each : items_) shortest = std::min(shortest, each->delay_send_enable());
    send_after_delay(shortest);
}

bool http_connect_client_abstract::send(packet_data_client in_packet, bool in_is_unique) {
    if (is_error() || in_packet.packet_name.empty()) return false;
    if (in_is_unique && is_exist(in_packet.packet_name)) return false;
    // This must be noted before make_url() fills the URL, because a retry keeps a chosen URL but
    // replaces one made here.
    in_packet.is_url_chosen = !in_packet.url.empty();
    if (!in_packet.is_url_chosen) in_packet.url = make_url(in_packet.packet_name);
    // This also refuses the empty URL that results when no address is known.
    if (!in_packet.url.starts_with("http://") && !in_packet.url.starts_with("https://")) return false;
    items_.push_back(std::make_unique<packet_data_client>(std::move(in_packet)));
    on_queued();
    return true;
}

bool http_connect_client_abstract::is_exist(std::string_view in_packet) const {
    return std::ranges::any_of(items_, [&](auto& each) { return each->packet_name == in_packet; });
}

// Turns a background request into one the player waits for: A, B, C with C expedited becomes C, A,
// B. Once the resend flag is cleared, a second call changes nothing, and the try limit and the
// offline check can end the request with a disconnect.
void http_connect_client_abstract::expedite(std::string_view in_packet) {
    auto found = std::ranges::find_if(items_, [&](auto& each) { return each->packet_name == in_packet; });
    if (found == items_.end() || !(*found)->is_resend_enable) return;
    auto& packet = **found;
    packet.is_resend_enable = false;
    packet.time_send_enable = 0;
    packet.try_count = packet.fail_count = 0;  // the player's request gets all its tries
    // A silent server takes 20 s for each request that goes out before it.
    std::rotate(items_.begin(), found, found + 1);
    send_now_or_later();
}

bool http_connect_client_abstract::remove_item_using_packet_name(std::string_view in_packet) {
    auto found = std::ranges::find_if(items_, [&](auto& each) { return each->packet_name == in_packet; });
    if (found == items_.end()) return false;
    // If the request is in flight, it is not aborted. Its answer then finds no packet, and the
    // queue goes on without running the callback.
    items_.erase(found);
    return true;
}

void http_connect_client_abstract::reset() {
    // Clearing the handle first makes onPacketReceive() ignore a late answer to a request that is
    // dropped here.
    abort();
    items_.clear();
    hide_retry_notice();
    set_state(state::IDLE);
}

void http_connect_client_abstract::send_now_or_later() {
    if (!send_internal()) send_after_delay(SEND_DELAY_MIN_SEC);
}

void http_connect_client_abstract::send_after_delay(double in_seconds) {
    // A delay of 0 becomes 0.01 s, so the attempt is made from update() and not inside the current
    // call.
    times_to_try_.push_back(clocks::real_time() + std::max(in_seconds, SEND_DELAY_MIN_SEC));
}

bool http_connect_client_abstract::send_internal() {
    if (state_ != state::IDLE) return false;
    // Requests that are still delayed are skipped, so one that backs off does not hold up those
    // behind it.
    auto found = std::ranges::find_if(items_, [](auto& each) { return each->is_send_enable(); });
    if (found == items_.end()) return false;
    auto& packet = **found;

    http_request request{.url = packet.url,
                         .how = packet.is_get ? http_request::method::GET : http_request::method::POST,
                         .fields = packet.data_list.items(),
                         .timeout = request_timeout_sec()};
    // Signing anew for each attempt gives a resend a current timestamp. The added fields go into
    // the request only, so they do not pile up in the packet.
    if (is_signed(packet)) {
        auto added = mgr_.sign.make_auth_fields(ns_network::session::instance().access_token(), packet.url,
                                                packet.nonce, request.fields);
        request.fields.insert(request.fields.end(), added.begin(), added.end());
    }
    log_debug("net", "{} {}", packet.url, packet.str_data_for_debug());
    set_state(state::SEND);
    packet_wait_time_ = 0;
    // current_request_ tells whether an answer is still wanted, and the copy in the packet leads
    // back to it even if the queue was reordered meanwhile.
    current_request_ = packet.request = http::send(
        *this, std::move(request), [this](http_handle in_request, const http_response& in_response) {
            onPacketReceive(in_request, in_response);
        });
    return true;
}

void http_connect_client_abstract::onPacketReceive(http_handle in_request, const http_response& in_response) {
    if (is_error() || in_request != current_request_) return;  // dropped meanwhile
    // The lookup needs current_request_, so it comes before the handle is cleared. IDLE must be
    // set before the handlers run, or their retries could not send.
    auto* packet = packet_current();
    current_request_ = {};
    set_state(state::IDLE);
    if (!packet) return send_after_delay(network_enum::DELAY_AFTER_ERROR);

    packet->request = {};
    if (in_response.state != http_state::FINISHED) {
        packet->fail_status = 0;
        packet->fail_state = in_response.state;
        packet->str_fail_reason =
            make_fail_reason(format_text("no_response_{}", name_of(in_response.state)), in_response.failure);
        return receive_error_response(*packet);
    }
    if (!in_response.is_success()) {
        packet->fail_status = in_response.status;
        packet->fail_state = http_state::FINISHED;
        packet->str_fail_reason =
            make_fail_reason(format_text("http_{}", in_response.status), in_response.message);
        return receive_error(*packet);
    }

    // The packet leaves the queue before its callback runs, so the callback may send the same name
    // as unique or reset the queue.
    auto done = take(*packet);
    receive_succ(*done);
    response parsed(in_response.body);
    // After true, done must not be used, because it may have been moved back into the queue.
    if (check_auth_fail(done, parsed)) return;
    if (done->sign_fail_count > 0) {
        mgr_.event_auth_log.raise(format_text("sign_fail_recover {0} resend={1} ts_src={2}",
                                              done->packet_name, done->sign_fail_count,
                                              mgr_.sign.str_time_source()));
    }
    done->callback(parsed);
    send_now_or_later();
}

// Returns true if the server rejected the authentication and that was handled here. Before the login, the
// caller gets the result code instead.
bool http_connect_client_abstract::check_auth_fail(std::unique_ptr<packet_data_client>& inout_packet,
                                                   const response& in_response) {
    int result = in_response.number(1, 0);
    auto& name = inout_packet->packet_name;
    // The authentication failures are the codes from RESULT_REPLAY up to RESULT_AUTH_FAIL, so a
    // new code between them is handled here as well.
    if (result > network_enum::RESULT_AUTH_FAIL || result < network_enum::RESULT_REPLAY) return false;
    if (name == ns_network::packet_enum::LOGIN_REQ || name == ns_network::packet_enum::REGISTER_REQ)
        return false;
    if (!ns_network::session::instance().has_access_token()) return false;

    int& resends = inout_packet->sign_fail_count;
    // The count travels with the packet, so repeated rejections end in the disconnect below.
    if (result == network_enum::RESULT_SIGN_FAIL && resends < network_enum::MAX_SIGN_FAIL_RESEND) {
        ++resends;
        mgr_.sign.receive_sign_fail(in_response.long_number(2, 0));
        inout_packet->time_send_enable = 0;
        // The clock is corrected before the packet returns to the front, since send_internal()
        // signs it with the new time.
        items_.insert(items_.begin(), std::move(inout_packet));
        send_now_or_later();
        return true;
    }
    auto reason = format_text("auth_fail {} {}", in_response.text(1), name);
    if (resends > 0) reason += format_text(" resend={0} ts_src={1}", resends, mgr_.sign.str_time_source());
    // The packet's callback does not run on this path. ERROR is set before the event so that a
    // listener's reset() has the last word.
    set_state(state::ERROR);
    disconnect(reason);
    return true;
}

// The packet must be in items_. References to it stay valid as long as the returned pointer lives.
std::unique_ptr<packet_data_client> http_connect_client_abstract::take(const packet_data_client& in_packet) {
    auto found = std::ranges::find_if(items_, [&](auto& each) { return each.get() == &in_packet; });
    auto taken = std::move(*found);
    items_.erase(found);
    return taken;
}

packet_data_client* http_connect_client_abstract::packet_current() const {
    auto found = std::ranges::find_if(items_, [&](auto& each) { return each->request == current_request_; });
    // Packets that are not in flight hold an empty handle too, so an empty current_request_ would
    // match one of them.
    return current_request_ == http_handle() || found == items_.end() ? nullptr : found->get();
}

bool http_connect_client_abstract::take_next_url(packet_data_client& inout_packet) const {
    if (inout_packet.is_url_chosen) return true;
    auto url = make_url(inout_packet.packet_name);
    if (url.empty()) return false;
    inout_packet.url = std::move(url);
    return true;
}

void http_connect_client_abstract::give_up(packet_data_client& inout_packet) {
    inout_packet.try_count = 0;
    // The reason is a copy, because a listener may drop this packet while the text is still in
    // use.
    disconnect(std::string(inout_packet.url));
}

void http_connect_client_abstract::disconnect(const std::string& in_reason) {
    hide_retry_notice();
    mgr_.event_disconnect.raise(in_reason);
}

// The handle is cleared before http::abort() runs, so an answer delivered during the abort counts
// as dropped.
void http_connect_client_abstract::abort() { http::abort(std::exchange(current_request_, {})); }

void http_connect_client_abstract::set_state(state in_state) {
    bool was_error = is_error();
    state_ = in_state;
    if (is_error() != was_error) mgr_.event_state_change.raise(is_error());
}

bool http_connect_client_abstract::is_signed(const packet_data_client& in_packet) {
    return !in_packet.is_get && !in_packet.data_list.get_item(network_enum::POST_KEY_UID).empty() &&
           ns_network::session::instance().has_access_token();
}

}  // namespace lib_network
