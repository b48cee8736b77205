#pragma once
#include <string>

#include "engine/net/http.h"
#include "game/net/http/data_list.h"
#include "game/net/http/response.h"

namespace lib_network {

// One request, with its retry state.
struct packet_data_client {
    packet_data_client();

    bool is_send_enable() const;
    double delay_send_enable() const;  // seconds until it may be sent
    float delay_retry() const;         // 3, 6, 12, 24, then 30 seconds
    void set_delay_next(float in_seconds);
    std::string str_data_for_debug() const;  // omits secrets

    std::string packet_name;
    std::string url;             // of the next attempt
    bool is_url_chosen = false;  // set by the caller, and kept for every attempt
    lib_network::data_list data_list;
    callback_with_obj callback;
    bool is_resend_enable = false;
    bool is_get = false;

    int try_count = 0;
    int fail_count = 0;
    int sign_fail_count = 0;
    double time_send_enable = 0;  // in real time
    http_handle request;          // the attempt in flight
    std::string nonce;            // the same for every attempt, so that the server processes it once
    std::string str_fail_reason;
    int fail_status = 0;  // 0 if there was no response
    http_state fail_state = http_state::INITIAL;
};

}  // namespace lib_network
