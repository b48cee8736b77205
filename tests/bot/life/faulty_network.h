#pragma once

#include <vector>

#include "engine/net/http.h"
#include "tests/bot/player.h"

namespace server {
class service;
}

namespace bot {

// Stands between the game and the embedded server, and now and then loses a request, loses or delays a
// response, or refuses with HTTP 503. Faults come in bursts, so that some outlast the client's retries.
class faulty_network : public http_backend {
  public:
    faulty_network(player& inout_player, server::service& inout_server)
        : player_(inout_player), server_(inout_server) {}

    void start(http_handle in_handle, const http_request& in_request) override;
    void update() override;
    int fault_count() const { return fault_count_; }

  private:
    enum class fault { LOST_REQUEST, LOST_RESPONSE, LATE_RESPONSE, REFUSED, COUNT };

    struct delayed {
        http_handle handle;
        http_response response;
        double due_time;
    };

    player& player_;
    server::service& server_;
    std::vector<delayed> delayed_;
    bool was_faulty_ = false;
    int fault_count_ = 0;
};

}  // namespace bot
