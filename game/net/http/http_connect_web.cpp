/*
 * Sets how an ordered sender reacts to failure: the base class drops the request and pauses, while
 * http_connect_web retries it at another address until its tries run out, and also ends waits that
 * last too long.
 */
#include "game/net/http/http_connect_web.h"

#include "engine/base/clocks.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/ip_info_mgr.h"

namespace lib_network {

using namespace network_enum;

void http_connect_web_abstract::receive_error(packet_data_client& inout_packet) {
    take(inout_packet);
    send_after_delay(DELAY_AFTER_ERROR);
}

void http_connect_web::update() {
    if (state_ == state::SEND) packet_wait_time_ += clocks::real_frame_time();
    if (packet_wait_time_ >= PACKET_WAIT_MAX_TIME) {
        packet_wait_time_ = 0;
        auto* packet = packet_current();
        abort();
        // With no current packet the sender just returns to IDLE; a packet without
        // is_resend_enable ends the session.
        bool is_over = packet && !packet->is_resend_enable;
        set_state(is_over ? state::ERROR : state::IDLE);
        if (is_over) return disconnect("time_out " + packet->packet_name);
        send_after_delay(DELAY_AFTER_ERROR);
    }
    http_connect_web_abstract::update();
}

std::string http_connect_web::get_ip() const { return ip_info_mgr::instance().pop_full_ip(); }

void http_connect_web::receive_error(packet_data_client& inout_packet) {
    // A URL chosen by the caller did not come from the rotation, so its failure must not disable
    // the address popped last.
    if (!inout_packet.is_url_chosen) ip_info_mgr::instance().set_disable_prev_item();
    // try_count grows only if there is another URL to try: failures 1 to 3 are retried, the 4th
    // gives up.
    if (!take_next_url(inout_packet) || ++inout_packet.try_count > MAX_TRY_COUNT)
        return give_up(inout_packet);
    send_after_delay(DELAY_AFTER_ERROR);
}

std::string http_connect_web_redis::get_ip() const { return ip_info_mgr::instance().redis_ip(); }

}  // namespace lib_network
