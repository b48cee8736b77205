/*
 * Pins down the timing, the addresses and the signatures of the game's requests. Each test lets a
 * scripted_server misbehave in one way, passes game time and compares the timeline, in which an
 * entry starts with the second it happened. The times follow from two rules: a request without a
 * response is given up after 20 seconds, and the pauses before retries grow. Manager, addresses
 * and session are singletons, reached through instance(), while the server object supplies the
 * addresses and the clock.
 */
#include <gtest/gtest.h>

#include "game/net/http/http_connect_web.h"
#include "tests/game/net/scripted_server.h"

using lib_network::data_list;
using lib_network::http_connect_mgr;
using lib_network::response;

namespace {

// An empty optional leaves the request open until the client's own time limit ends it.
std::optional<http_response> never_responds(const http_request&) { return {}; }
http_response is_unreachable(const http_request&) {
    return {.state = http_state::ERROR, .failure = "unreachable"};
}
http_response is_unavailable(const http_request&) { return {.status = 503, .message = "Busy"}; }

data_list fields_with_uid(std::string_view in_uid) {
    data_list fields;
    fields.add_item("uid", in_uid);
    return fields;
}

}  // namespace

// Behaviour on a bad connection: how long the game retries, at which address, and how it gives up.
TEST(senders, a_failed_request_is_retried_up_to_the_limit) {
    // The pauses before retries are 3, 6, 12, 24 and then 30 seconds. Without a response 20
    // seconds of waiting come on top: 0 + 20 + 3 = 23, 23 + 20 + 6 = 49, 49 + 20 + 12 = 81, and
    // the end at 81 + 20 = 101. A timeout stays at address a, while an error or a 503 moves on to
    // the next address. Resend lifts the limit of four tries for a missing response or an
    // unreachable address, but not for a busy server.
    struct {
        const char* what;
        scripted_server::responder responder;
        online_state reach;
        bool is_resend_enable;
        std::vector<std::string> seen;
    } const CASES[] = {
        {"no response",
         never_responds,
         online_state::CARRIER,
         false,
         {"0 a/x_req", "23 a/x_req", "49 a/x_req", "81 a/x_req", "101 END time_out x_req"}},
        {"no response, with resend",
         never_responds,
         online_state::CARRIER,
         true,
         {"0 a/x_req", "23 a/x_req", "49 a/x_req", "81 a/x_req", "125 a/x_req", "175 a/x_req"}},
        {"the server is busy",
         is_unavailable,
         online_state::CARRIER,
         true,
         {"0 a/x_req", "3 b/x_req", "9 c/x_req", "21 a/x_req", "21 END https://b/x_req.php"}},
        {"no address can be reached",
         is_unreachable,
         online_state::CARRIER,
         false,
         {"0 a/x_req", "3 b/x_req", "9 c/x_req", "21 a/x_req", "21 END https://b/x_req.php"}},
        {"no address can be reached, with resend",
         is_unreachable,
         online_state::CARRIER,
         true,
         {"0 a/x_req", "3 b/x_req", "9 c/x_req", "21 a/x_req", "45 b/x_req", "75 c/x_req", "105 a/x_req",
          "135 b/x_req", "165 c/x_req"}},
        {"the device has no network",
         is_unreachable,
         online_state::NONE,
         false,
         {"0 a/x_req", "0 END offline. https://a/x_req.php"}},
    };
    for (auto& each : CASES) {
        SCOPED_TRACE(each.what);
        scripted_server server(each.responder);
        server.script.reach = each.reach;
        http_connect_mgr::instance().send("x_req", {}, {}, {.unique = true, .resend = each.is_resend_enable});
        // Long enough to show that resending goes on, and short enough to end before the next
        // tries, due at 195 and 225.
        server.seconds(190);
        EXPECT_EQ(server.seen, each.seen);
    }
}

TEST(senders, without_a_network_resent_requests_keep_their_order_and_others_fail) {
    scripted_server server(is_unreachable);
    server.script.reach = online_state::NONE;
    auto& mgr = http_connect_mgr::instance();
    // end_req doesn't show up in the timeline: it waits behind result_req, which has to arrive
    // first.
    for (const char* name : {"result_req", "end_req"}) mgr.send(name, {}, {}, {.resend = true});
    server.seconds(7);
    // Without resend this request fails at once for lack of a network, and it doesn't reach the
    // script: just its END is noted.
    mgr.send("spin_req", {}, {});
    server.seconds(1);
    EXPECT_EQ(server.seen,
              (std::vector<std::string>{"0 a/result_req", "3 a/result_req", "6 a/result_req",
                                        "7 a/result_req", "7 END offline. https://c/spin_req.php"}));
}

TEST(senders, working_addresses_are_used_in_rotation) {
    scripted_server server(never_responds);
    auto& addresses = lib_network::ip_info_mgr::instance();
    addresses.add_sub_ip("https://s");
    EXPECT_FALSE(addresses.add_main_ip("https://a"));
    std::string seen;
    // An underscore takes the next address, an x disables the one taken last. The first five give
    // abcab and b is disabled, cac follows and c is disabled, then a and s go the same way. With
    // none left, the rotation starts again with a and b.
    for (char each : std::string("_____x___x_x_x__")) {
        if (each == 'x')
            addresses.set_disable_prev_item();
        else
            seen += addresses.pop_full_ip()[8];
    }
    EXPECT_EQ(seen, "abcabcacasab") << "without b, c and a there is s; without it, all are tried again";
}

TEST(senders, an_operators_request_stays_at_its_address) {
    scripted_server server(is_unavailable);
    auto& mgr = http_connect_mgr::instance();
    EXPECT_FALSE(mgr.send_with_url("enable_req", "", {})) << "no operator address is set";
    // The 503 would send an ordinary request on to b after 3 seconds. This one has to try op
    // again.
    EXPECT_TRUE(mgr.send_with_url("enable_req", "https://op/enable_req.php", {}));
    server.seconds(4);
    EXPECT_EQ(server.seen, (std::vector<std::string>{"0 op/enable_req", "3 op/enable_req"}));
}

TEST(senders, ordered_requests_wait_for_a_failing_one) {
    scripted_server server(is_unavailable);
    // This sender is separate from the manager, so it is passed to seconds() to be updated.
    lib_network::http_connect_web sender(http_connect_mgr::instance());
    for (const char* name : {"x_req", "y_req"}) {
        lib_network::packet_data_client packet;
        packet.packet_name = name;
        EXPECT_TRUE(sender.send(std::move(packet), true));
    }
    EXPECT_TRUE(server.requests.empty()) << "not in the frame of the request";
    // x_req is given up at 9. The remaining seconds show that y_req doesn't go out after it
    // either.
    server.seconds(15, &sender);
    EXPECT_EQ(server.seen, (std::vector<std::string>{"0 a/x_req", "3 c/x_req", "6 a/x_req", "9 a/x_req",
                                                     "9 END https://b/x_req.php"}));
}

TEST(senders, a_waiting_request_blocks_no_others_and_late_responses_are_ignored) {
    bool is_awake = false;
    // slow_req stays unanswered until is_awake is set; other requests get their response at once.
    scripted_server server([&](const http_request& in_request) -> std::optional<http_response> {
        if (!is_awake && in_request.url.ends_with("slow_req.php")) return {};
        return http_response{.status = 200, .body = "x|1|in time"};
    });
    auto record = [&](const char* in_what) {
        return lib_network::callback_with_obj{&server, [&, in_what](const response& in_response) {
                                                  server.note(in_what + in_response.text(2));
                                              }};
    };
    auto& mgr = http_connect_mgr::instance();
    EXPECT_TRUE(mgr.send("slow_req", {}, record("slow "), {.unique = true}));
    EXPECT_FALSE(mgr.send("slow_req", {}, record("second "), {.unique = true}))
        << "one request of each name is in flight";
    // Both requests queue while slow_req is in flight. It times out at 20, and they go out during
    // its pause of 3 seconds, urgent_req first although it was queued last.
    EXPECT_TRUE(mgr.send("quick_req", {}, record("quick "), {.unique = true}));
    EXPECT_TRUE(mgr.send("urgent_req", {}, {}, {.resend = true}));
    mgr.expedite("urgent_req");  // goes out next
    server.seconds(21);
    // The first try of slow_req was given up at 20, so this response at 21 must not reach the
    // callback. The retry at 23 is the one that counts.
    http::finish(server.script.handles[0], {.status = 200, .body = "x|1|late"});
    is_awake = true;
    server.seconds(5);
    // The name is free again after the response. With nothing in flight the request starts
    // immediately, so it is noted without more time passing.
    EXPECT_TRUE(mgr.send("slow_req", {}, {}, {.unique = true}));
    EXPECT_EQ(server.seen, (std::vector<std::string>{"0 a/slow_req", "20 c/urgent_req", "20 b/quick_req",
                                                     "20 quick in time", "23 a/slow_req", "23 slow in time",
                                                     "26 a/slow_req"}));
}

// Logs, receipts and the gate: a request that may already have been booked isn't sent twice.
TEST(senders, absolute_urls_are_tried_at_most_twice) {
    // A second try is allowed if the request can't have arrived, or if it is unsigned and the
    // server was busy. So a signed request is repeated after a failed connection, but not after a
    // 503 or a missing response. The reason turns each run of other characters into one underscore
    // and drops them at the ends: "---" leaves just http_404.
    struct {
        const char* what;
        http_response response;
        bool is_signed;
        int tries;
        const char* reason;
    } const CASES[] = {
        {"busy",
         {.status = 503, .message = " Service  Unavailable!"},
         false,
         2,
         "http_503_Service_Unavailable"},
        {"busy, in a player's name", {.status = 503}, true, 1, "http_503"},
        {"not there", {.status = 404, .message = "---"}, false, 1, "http_404"},
        {"never arrived",
         {.state = http_state::CONNECTION_TIMED_OUT},
         true,
         2,
         "no_response_ConnectionTimedOut"},
        {"perhaps arrived",
         {.state = http_state::TIMED_OUT, .failure = "28 s"},
         true,
         1,
         "no_response_TimedOut_28_s"},
    };
    for (auto& each : CASES) {
        SCOPED_TRACE(each.what);
        scripted_server server([&](auto&) { return each.response; });
        ns_network::session::instance().set_access_token("token");
        // Counts failed responses, which must be one per request however many tries were made.
        int given_up = 0;
        // An empty uid makes the request unsigned, even though the session has a token.
        http_connect_mgr::instance().send_with_url_direct(
            "log_req", "https://log/log_req.php", fields_with_uid(each.is_signed ? "7" : ""),
            {&server, [&](const response& in_response) { given_up += !in_response; }});
        server.seconds(10);
        EXPECT_EQ(server.requests.size(), each.tries);
        EXPECT_EQ(given_up, 1);
        EXPECT_EQ(http_connect_mgr::instance().str_fail_reason_direct(), each.reason);
    }
}

TEST(senders, an_authentication_failure_ends_a_logged_in_session) {
    // With a token, -403 ends the session at once, and -402 does so after two more tries. For the
    // login and the platform sign-in a refusal is an ordinary answer, which goes to the callback.
    // In the cases that end the session the callback isn't called.
    struct {
        const char* packet;
        const char* token;
        const char* body;
        std::vector<std::string> seen;
    } const CASES[] = {
        {"save_req", "token", "x|-403", {"0 a/save_req", "0 END auth_fail -403 save_req"}},
        {"login_req", "token", "x|-401", {"0 a/login_req", "0 callback -401"}},
        {"platform_auth_req", "", "x|-401", {"0 a/platform_auth_req", "0 callback -401"}},
        {"save_req",
         "token",
         "x|-402",
         {"0 a/save_req", "0 a/save_req", "0 a/save_req",
          "0 END auth_fail -402 save_req resend=2 ts_src=server"}},
    };
    for (auto& each : CASES) {
        SCOPED_TRACE(each.packet);
        scripted_server server([&](auto&) { return http_response{.status = 200, .body = each.body}; });
        ns_network::session::instance().set_access_token(each.token);
        http_connect_mgr::instance().send(
            each.packet, fields_with_uid("7"),
            {&server, [&](const response& in_response) { server.note("callback " + in_response.text(1)); }});
        server.seconds(1);
        EXPECT_EQ(server.seen, each.seen);
    }
}

TEST(senders, player_requests_are_signed) {
    // The world sets the clock to 1664403200, which ts shows. Together with the fixed nonce this
    // makes the signature the same in each run.
    world w;
    // The name has a letter outside ASCII, a quote, a space, & and =, which could be confused with
    // separators if they were signed or encoded differently from what the server expects.
    std::vector<data_list::field> fields = {
        {"uid", "1234567890123456"}, {"db_idx", "7"}, {"nickname", "K\u00e4pt'n & Co=1"}};
    auto added = lib_network::auth_sign().make_auth_fields(
        "5f2c9e0ab1", "https://a/tavi_server/game/nickname_change_req.php?x=/1",
        "0123456789abcdef0123456789abcdef", fields);
    EXPECT_EQ(added, (std::vector<data_list::field>{
                         {"tk", "5f2c9e0ab1"},
                         {"ts", "1664403200"},
                         {"nonce", "0123456789abcdef0123456789abcdef"},
                         {"sig", "ee4035f9524edad257f9e4dbf58289646b23b6c62310547ed1f44da2ead5272b"}}));
}

TEST(senders, timestamps_use_server_time_after_a_rejection) {
    scripted_server server([&](const http_request&) {
        // The first request is refused with the server's time, 120 seconds ahead of the client's
        // clock. The later ones succeed.
        return http_response{.status = 200,
                             .body = server.requests.size() == 1 ? "x|-402|1664403320" : "x|1"};
    });
    ns_network::session::instance().set_access_token("token");
    auto& mgr = http_connect_mgr::instance();
    mgr.send("x_req", fields_with_uid("7"));
    server.seconds(10);
    mgr.send("y_req", fields_with_uid("7"));
    mgr.send("z_req", fields_with_uid(""));
    server.seconds(1);
    // x_req counts twice, for the refused try and its repetition, followed by y_req and z_req.
    ASSERT_EQ(server.requests.size(), 4);
    // The uid is field 0 and the added fields follow: the token at 1, the timestamp at 2 and the
    // nonce at 3.
    auto field = [&](size_t in_request, size_t in_field) {
        return server.requests[in_request].fields.at(in_field).second;
    };
    EXPECT_EQ(field(0, 2), "1664403200");
    EXPECT_EQ(field(1, 2), "1664403320");
    EXPECT_EQ(field(0, 3), field(1, 3)) << "the same nonce, so that nothing is applied twice";
    // The offset is kept for later requests: 1664403320 plus the 10 seconds that passed before
    // y_req.
    EXPECT_EQ(field(2, 2), "1664403330");
    EXPECT_TRUE(server.requests[3].fields.empty()) << "it carries no uid";
}
