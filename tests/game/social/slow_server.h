#pragma once
#include <deque>

#include "engine/base/clocks.h"
#include "server/service.h"

// The embedded server, with a log of its requests and a way to hold one packet on its way there or back.
class slow_server : public server::service {
  public:
    struct logged_request {
        double time;
        http_request request;

        bool is(std::string_view in_packet) const { return request.url.find(in_packet) != std::string::npos; }
        std::string field(std::string_view in_name) const {
            for (const auto& [name, value] : request.fields) {
                if (name == in_name) return value;
            }
            return {};
        }
    };

    void start(http_handle in_handle, const http_request& in_request) override {
        log.push_back({clocks::real_time(), in_request});
        if (held_packet.empty() || !log.back().is(held_packet)) return service::start(in_handle, in_request);
        held_ = {in_handle, in_request};
        is_holding = true;
    }

    // The two halves of answering the held request.
    void process() { response_ = handle(held_.second); }
    void respond() { respond_with(response_.body); }
    void respond_with(std::string in_body) {
        http::finish(held_.first, {.status = 200, .message = "OK", .body = std::move(in_body)});
        stop_holding();
    }
    void stop_holding() { held_packet.clear(), is_holding = false; }

    std::string held_packet;
    bool is_holding = false;
    std::deque<logged_request> log;

  private:
    std::pair<http_handle, http_request> held_;
    http_response response_;
};
