/*
 * Handles failures of requests to full URLs: it repeats one where that is allowed, and otherwise
 * removes it and calls back with an empty response.
 */
#include "game/net/http/http_connect_client_direct.h"

namespace lib_network {

// A player's request that may already have been processed is not repeated.
bool http_connect_client_direct::is_safe_to_retry(const packet_data_client& in_packet) {
    constexpr int SERVER_ERROR = 500;
    // Status 0 means no HTTP status arrived. An unsigned request is repeated after 503 but not
    // after 404, a signed one after neither.
    if (!is_signed(in_packet)) return in_packet.fail_status == 0 || in_packet.fail_status >= SERVER_ERROR;
    return in_packet.fail_status == 0 &&
           (in_packet.fail_state == http_state::ERROR || in_packet.fail_state == http_state::ABORTED ||
            in_packet.fail_state == http_state::CONNECTION_TIMED_OUT);
}

void http_connect_client_direct::receive_error(packet_data_client& inout_packet) {
    if (inout_packet.try_count < network_enum::MAX_TRY_COUNT_DIRECT && is_safe_to_retry(inout_packet)) {
        ++inout_packet.try_count;
        inout_packet.set_delay_next(network_enum::DELAY_RETRY_DIRECT);
        return send_after_delay(network_enum::DELAY_RETRY_DIRECT);
    }
    auto given_up = take(inout_packet);
    // Stored before the callback runs, so the callback can read it.
    str_fail_reason_last_ = given_up->str_fail_reason;
    given_up->callback({});
    send_after_delay(network_enum::DELAY_AFTER_ERROR);
}

}  // namespace lib_network
