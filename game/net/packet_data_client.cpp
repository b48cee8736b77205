/*
 * Holds back one packet's sends and spaces out its retries. set_delay_next turns a wait in seconds
 * into a real-time instant, which is_send_enable and delay_send_enable then compare with the
 * clock.
 */
#include "game/net/packet_data_client.h"

#include <algorithm>
#include <cmath>

#include "engine/base/clocks.h"
#include "engine/base/hashes.h"
#include "game/net/network_enum.h"

namespace lib_network {

packet_data_client::packet_data_client() : nonce(random_guid()) {}

bool packet_data_client::is_send_enable() const { return time_send_enable <= clocks::real_time(); }

double packet_data_client::delay_send_enable() const {
    return std::max(0.0, time_send_enable - clocks::real_time());
}

float packet_data_client::delay_retry() const {
    if (fail_count < 1) return network_enum::DELAY_AFTER_ERROR;
    // Doubles with each failure: 1, 2 and 3 failures give 1, 2 and 4 times the base delay, until
    // the cap below takes over.
    float delay = network_enum::DELAY_AFTER_ERROR * std::exp2(static_cast<float>(fail_count - 1));
    return std::min(delay, network_enum::DELAY_AFTER_ERROR_MAX);
}

void packet_data_client::set_delay_next(float in_seconds) {
    time_send_enable = clocks::real_time() + in_seconds;
}

}  // namespace lib_network
