#pragma once
#include "game/net/http/http_connect_client_abstract.h"

namespace lib_network {

// The sender for the game server. It retries on the next address with back-off, and ends the session when a
// request finally fails.
class http_connect_client : public http_connect_client_abstract {
  public:
    using http_connect_client_abstract::http_connect_client_abstract;
    void update() override;

  private:
    std::string get_ip() const override;
    void receive_succ(const packet_data_client& in_packet) override;
    void receive_error(packet_data_client& inout_packet) override;
    void receive_error_response(packet_data_client& inout_packet) override;
    void hide_retry_notice() override;

    void on_timeout();
    void retry_later(packet_data_client& inout_packet);

    std::string str_retry_notice_packet_name_;  // the request for which the retry notice is showing
};

}  // namespace lib_network
