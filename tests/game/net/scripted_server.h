/*
 * Connects the game's HTTP manager to a responder function and keeps a timeline of requests and
 * disconnects. Game time moves only when a test calls seconds(), so retries that take minutes run
 * in an instant and at exact times. A responder that returns an empty optional leaves the request
 * unanswered.
 */
#pragma once
#include "engine/net/http_script.h"
#include "game/net/http/http_connect_client_abstract.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/ip_info_mgr.h"
#include "game/net/session/session.h"
#include "tests/world.h"

// The game's connection with a scripted server at the addresses a, b and c.
struct scripted_server : owner {
    using responder = std::function<std::optional<http_response>(const http_request&)>;

    explicit scripted_server(responder in_responder) : responder_(std::move(in_responder)) {
        http::use(&script);
        auto& addresses = lib_network::ip_info_mgr::instance();
        for (std::string each : {"a", "b", "c"}) addresses.add_main_ip("https://" + each);
        addresses.set_redis_ip("https://a/redis");
        on(lib_network::http_connect_mgr::instance().event_disconnect,
           [this](const std::string& in_reason) { note("END " + in_reason); });
    }
    ~scripted_server() override { http::use(nullptr); }

    // Ten steps make a second. In each, the clock moves first, then the senders act on the new
    // time, and responses are delivered last. in_sender is for a sender that the manager doesn't
    // update itself.
    void seconds(int in_seconds, lib_network::http_connect_client_abstract* in_sender = nullptr) {
        for (int i = 0; i < in_seconds * 10; ++i) {
            game.clock.pass(0.1);
            clocks::begin_frame();
            lib_network::http_connect_mgr::instance().update();
            if (in_sender) in_sender->update();
            http::deliver();
        }
    }
    void note(std::string in_what) {
        // Adding 0.1 repeatedly can end just below a whole second. Half a step more makes 22.9999
        // count as 23 instead of 22.
        seen.push_back(format_text("{} {}", static_cast<int>(clocks::real_time() + 0.05), in_what));
    }

    struct recorder : http_script {
        using http_script::http_script;
        // The handles are kept so that a test can finish a request later by itself, even after the
        // game has given up on it.
        void start(http_handle in_handle, const http_request& in_request) override {
            handles.push_back(in_handle);
            http_script::start(in_handle, in_request);
        }
        std::vector<http_handle> handles;
    };

    world game;
    std::vector<std::string> seen;  // "23 a/login_req": the second, and what happened
    std::vector<http_request> requests;
    recorder script{[this](const http_request& in_request) {
        auto name = in_request.url.substr(8);
        note(name.substr(0, name.find(".php")));
        // Stored before the responder runs, so a responder that looks at requests.size() finds 1
        // during the first request.
        requests.push_back(in_request);
        return responder_(in_request);
    }};

  private:
    responder responder_;
};
