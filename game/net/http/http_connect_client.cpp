/*
 * Decides what the game server's queue does after a failure. A failed request is counted, given an
 * address and a delay, and sent again through the base class's timers, or it is given up with a
 * disconnect. Requests marked for resending go to the back of the queue and, after enough
 * failures, raise a loading notice.
 */
#include "game/net/http/http_connect_client.h"

#include <algorithm>

#include "engine/base/clocks.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/ip_info_mgr.h"
#include "game/net/session/session.h"
#include "game/ui/notices/notice_mgr.h"

namespace lib_network {

using namespace network_enum;

void http_connect_client::update() {
    if (state_ == state::SEND) {
        packet_wait_time_ += clocks::real_frame_time();
        if (packet_wait_time_ >= PACKET_WAIT_MAX_TIME) on_timeout();
    }
    http_connect_client_abstract::update();
}

std::string http_connect_client::get_ip() const { return ip_info_mgr::instance().pop_full_ip(); }

void http_connect_client::receive_succ(const packet_data_client& in_packet) {
    if (in_packet.packet_name == str_retry_notice_packet_name_) hide_retry_notice();
}

void http_connect_client::receive_error(packet_data_client& inout_packet) {
    ++inout_packet.fail_count;
    ++inout_packet.try_count;
    // The HTTP error limit holds for resendable requests too. With a limit of 3, failures 1 to 3
    // are retried and the fourth gives up.
    if (take_next_url(inout_packet) && inout_packet.try_count <= MAX_TRY_COUNT)
        return retry_later(inout_packet);
    give_up(inout_packet);
}

void http_connect_client::receive_error_response(packet_data_client& inout_packet) {
    if (!ns_network::session::instance().is_online()) {
        // What the player asks for fails now, too, instead of waiting behind requests that are resent.
        auto failed = std::ranges::find_if_not(items_, [](auto& each) { return each->is_resend_enable; });
        if (failed != items_.end()) return disconnect("offline. " + (*failed)->url);
        // Only resendable requests are left here. Their counts stay untouched, so time spent
        // offline uses up no tries.
        return send_after_delay(DELAY_AFTER_ERROR);
    }
    ++inout_packet.fail_count;
    ++inout_packet.try_count;
    // A chosen URL did not come from ip_info_mgr, so its failure says nothing about the addresses
    // there.
    if (!inout_packet.is_url_chosen) ip_info_mgr::instance().set_disable_prev_item();
    bool is_enough = !inout_packet.is_resend_enable && inout_packet.try_count > MAX_TRY_COUNT;
    if (take_next_url(inout_packet) && !is_enough) return retry_later(inout_packet);
    give_up(inout_packet);
}

void http_connect_client::on_timeout() {
    packet_wait_time_ = 0;
    // The packet is looked up first because abort() clears the handle that packet_current()
    // searches by.
    auto* packet = packet_current();
    abort();
    if (!packet) {
        set_state(state::IDLE);
        return send_after_delay(0);
    }
    packet->request = {};
    ++packet->fail_count;
    ++packet->try_count;
    if (packet->is_resend_enable || packet->try_count <= MAX_TRY_COUNT) {
        set_state(state::IDLE);
        return retry_later(*packet);
    }
    packet->try_count = 0;
    // The state is set before the event, because a listener may call reset(), and setting ERROR
    // afterwards would undo its IDLE.
    set_state(state::ERROR);
    disconnect("time_out " + packet->packet_name);
}

void http_connect_client::retry_later(packet_data_client& inout_packet) {
    float delay = inout_packet.delay_retry();
    inout_packet.set_delay_next(delay);
    if (inout_packet.is_resend_enable) {
        // Only the owning pointer moves, so inout_packet stays valid.
        auto moved = take(inout_packet);  // to the back of the queue
        items_.push_back(std::move(moved));
        const bool is_shown_already = ns_notice::notice_mgr::instance().is_show_loading_msg();
        if (inout_packet.fail_count >= RESEND_NOTICE_FAIL_COUNT && !is_shown_already) {
            str_retry_notice_packet_name_ = inout_packet.packet_name;
            ns_network::session::instance().show_loading({.show_block = false});
        }
    }
    send_after_delay(delay);
    // Another request that is ready can go out during this one's delay. That needs the state to be
    // IDLE already.
    send_internal();
}

void http_connect_client::hide_retry_notice() {
    if (str_retry_notice_packet_name_.empty()) return;
    str_retry_notice_packet_name_.clear();
    ns_network::session::instance().hide_loading_unless_blocking(true);
}

}  // namespace lib_network
