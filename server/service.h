#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/net/http.h"
#include "server/database.h"
#include "server/reply.h"
#include "server/request.h"

namespace server {

struct packet;

// The game server: accounts, saves and everything that players share. The game embeds it and plays without a
// network:
//
//     server::service embedded("saves/server.db");
//     http::use(&embedded);
//
// It handles requests for any host. Changes are committed before the response is sent, so a killed game loses
// nothing that was acknowledged.
class service : public http_backend {
  public:
    explicit service(std::string in_path = {}) : path_(std::move(in_path)) {}  // empty: in memory only

    http_response handle(const http_request& in_request);
    void start(http_handle in_handle, const http_request& in_request) override {
        http::finish(in_handle, handle(in_request));
    }

    // For the stand-in sign-in page, which plays the provider: a code that signs in as that name, once.
    std::string issue_sign_in_code(std::string_view in_name);

    bool is_operator_enabled = false;
    // For tests: sees each response before it is sent, and may change it.
    std::function<void(std::string_view in_packet, http_response&)> on_response;

    database& data();   // opened on the first request, to keep start-up fast
    void close_file();  // the next request opens it again; a database in memory stays open
    void leave_disk();  // goes on with a copy in memory

  private:
    reply handle(request& inout_request, std::string_view in_packet);
    static reply handle_player(request& inout_request, const packet& in_packet, std::string_view in_name);

    std::string path_;
    std::optional<database> data_;
};

}  // namespace server
