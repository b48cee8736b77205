#pragma once
#include "game/net/http/http_connect_client_abstract.h"

namespace lib_network {

// Senders that keep strict order: a failing request blocks all later ones. The game itself uses
// http_connect_mgr; a user of these owns a sender and updates it once a frame.
class http_connect_web_abstract : public http_connect_client_abstract {
  public:
    using http_connect_client_abstract::http_connect_client_abstract;

  protected:
    void on_queued() override { send_after_delay(0); }  // never sends in the frame of the call
    void receive_error(packet_data_client& inout_packet) override;
    void receive_error_response(packet_data_client& inout_packet) override { receive_error(inout_packet); }
};

// For the game server. It ends the session when a request finally fails.
class http_connect_web : public http_connect_web_abstract {
  public:
    using http_connect_web_abstract::http_connect_web_abstract;
    void update() override;

  private:
    std::string get_ip() const override;
    void receive_error(packet_data_client& inout_packet) override;
};

// For full URLs. Failed requests are dropped.
class http_connect_web_direct : public http_connect_web_abstract {
  public:
    using http_connect_web_abstract::http_connect_web_abstract;
};

// For chat, rankings and feeds. Failed requests are dropped.
class http_connect_web_redis : public http_connect_web_abstract {
  public:
    using http_connect_web_abstract::http_connect_web_abstract;

  private:
    std::string get_ip() const override;
};

}  // namespace lib_network
