#pragma once
#include "game/net/http/http_connect_client_abstract.h"

namespace lib_network {

// The sender for full URLs: the gate, the pay server and logs. It tries at most twice, and never changes the
// address or ends the session.
class http_connect_client_direct : public http_connect_client_abstract {
  public:
    using http_connect_client_abstract::http_connect_client_abstract;
    const std::string& str_fail_reason_last() const { return str_fail_reason_last_; }

  private:
    float request_timeout_sec() const override { return network_enum::REQUEST_TIMEOUT_MAX_TIME_DIRECT; }
    void receive_error(packet_data_client& inout_packet) override;
    void receive_error_response(packet_data_client& inout_packet) override { receive_error(inout_packet); }

    static bool is_safe_to_retry(const packet_data_client& in_packet);

    std::string str_fail_reason_last_;
};

}  // namespace lib_network
