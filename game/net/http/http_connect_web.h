#pragma once
#include "game/net/http/http_connect_client_abstract.h"

namespace lib_network {

// Senders for what must arrive in the order in which it was asked for: a request that fails holds up all that
// come after it. The game itself has no such requests, and goes through http_connect_mgr; whoever has some
// makes a sender of its own and updates it once a frame.
class http_connect_web_abstract : public http_connect_client_abstract {
  public:
    using http_connect_client_abstract::http_connect_client_abstract;

  protected:
    void on_queued() override { send_after_delay(0); }  // never in the frame in which it was asked for
    void receive_error(packet_data_client& inout_packet) override;
    void receive_error_response(packet_data_client& inout_packet) override { receive_error(inout_packet); }
};

// To the game server. It ends the session when a request can't be brought through.
class http_connect_web : public http_connect_web_abstract {
  public:
    using http_connect_web_abstract::http_connect_web_abstract;
    void update() override;

  private:
    std::string get_ip() const override;
    void receive_error(packet_data_client& inout_packet) override;
};

// To whole addresses. What fails is dropped.
class http_connect_web_direct : public http_connect_web_abstract {
  public:
    using http_connect_web_abstract::http_connect_web_abstract;
};

// Chat, rankings and feeds. What fails is dropped.
class http_connect_web_redis : public http_connect_web_abstract {
  public:
    using http_connect_web_abstract::http_connect_web_abstract;

  private:
    std::string get_ip() const override;
};

}  // namespace lib_network
