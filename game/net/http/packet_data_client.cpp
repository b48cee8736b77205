/*
 * Keeps a request's retry timing and makes its log text; the send checks and set_delay_next share
 * time_send_enable, a point in clocks::real_time, so they must all use that clock.
 */
#include "game/net/http/packet_data_client.h"

#include <algorithm>
#include <cmath>

#include "engine/base/clocks.h"
#include "engine/base/hashes.h"
#include "game/net/http/network_enum.h"

namespace lib_network {

packet_data_client::packet_data_client() : nonce(random_guid()) {}

bool packet_data_client::is_send_enable() const { return time_send_enable <= clocks::real_time(); }

double packet_data_client::delay_send_enable() const {
    return std::max(0.0, time_send_enable - clocks::real_time());
}

float packet_data_client::delay_retry() const {
    if (fail_count < 1) return network_enum::DELAY_AFTER_ERROR;
    // Doubles with each failure: fail_count 4 gives 3 * 8 = 24, and 5 gives 48, which the next
    // line cuts to 30.
    float delay = network_enum::DELAY_AFTER_ERROR * std::exp2(static_cast<float>(fail_count - 1));
    return std::min(delay, network_enum::DELAY_AFTER_ERROR_MAX);
}

void packet_data_client::set_delay_next(float in_seconds) {
    time_send_enable = clocks::real_time() + in_seconds;
}

std::string packet_data_client::str_data_for_debug() const {
    constexpr size_t LENGTH_MAX = 60;  // bodies can hold whole saves
    std::string text;
    for (auto& [name, value] : data_list.items()) {
        // Names are matched exactly, so a new field that must stay out of the log has to be added
        // here.
        bool is_secret = name == network_enum::POST_KEY_SECRET || name == network_enum::POST_KEY_TICKET ||
                         name == network_enum::POST_KEY_TOKEN || name == "client_key";
        if (!text.empty()) text += '&';
        text += format_text("{}={}", name, is_secret ? "***" : value.substr(0, LENGTH_MAX));
    }
    return text;
}

}  // namespace lib_network
