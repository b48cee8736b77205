/*
 * Takes a failed request off the queue, calls back with an empty response and schedules the next
 * attempt after a delay.
 */
#include "game/net/http/http_connect_client_redis.h"

#include "game/net/http/ip_info_mgr.h"

namespace lib_network {

std::string http_connect_client_redis::get_ip() const { return ip_info_mgr::instance().redis_ip(); }

void http_connect_client_redis::receive_error(packet_data_client& inout_packet) {
    take(inout_packet)->callback({});
    send_after_delay(network_enum::DELAY_AFTER_ERROR);
}

}  // namespace lib_network
