#pragma once
#include "game/net/http/http_connect_client_abstract.h"

namespace lib_network {

// The sender for chat, rankings and feeds. A failed request is not repeated, and calls back with
// an empty response.
class http_connect_client_redis : public http_connect_client_abstract {
  public:
    using http_connect_client_abstract::http_connect_client_abstract;

  private:
    std::string get_ip() const override;
    float request_timeout_sec() const override { return network_enum::REQUEST_TIMEOUT_MAX_TIME_REDIS; }
    void receive_error(packet_data_client& inout_packet) override;
    void receive_error_response(packet_data_client& inout_packet) override { receive_error(inout_packet); }
};

}  // namespace lib_network
