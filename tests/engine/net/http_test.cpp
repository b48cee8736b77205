/*
 * Checks the life of a request with a scripted network and a manual clock, so without sockets or
 * waiting. send logs each completion as URL, state and body, and frame delivers one round of
 * callbacks and empties the log, so an expectation covers just what arrived since the frame
 * before.
 */
#include <gtest/gtest.h>

#include "engine/base/clocks.h"
#include "engine/net/http_script.h"

namespace {

struct http_test : testing::Test {
    manual_clock clock;
    std::vector<std::string> log;
    http_script script{[](const http_request& request) -> std::optional<http_response> {
        // No value leaves the request pending until the test finishes or aborts it or the clock
        // passes its timeout.
        if (request.url == "late") return {};
        return http_response{.status = 200, .body = request.url};
    }};
    struct request_owner : owner {};
    std::unique_ptr<request_owner> caller = std::make_unique<request_owner>();

    http_test() { clocks::use(&clock), http::use(&script); }
    ~http_test() { http::use(nullptr), clocks::use(nullptr); }

    http_handle send(std::string in_url, float in_timeout = 0) {
        return http::send(
            *caller, {.url = in_url, .timeout = in_timeout},
            [=, this](http_handle, const http_response& response) {
                log.push_back(in_url + " " + std::string(name_of(response.state)) + " " + response.body);
                // Sending from inside a callback must be possible, and the new response has to
                // wait for the next frame.
                if (in_url == "first") send("second");
            });
    }
    std::vector<std::string> frame() {
        http::deliver();
        return std::exchange(log, {});
    }
};
using texts = std::vector<std::string>;

}  // namespace

TEST_F(http_test, responses_arrive_on_a_later_frame) {
    send("first");
    EXPECT_TRUE(log.empty());
    EXPECT_EQ(frame(), texts{"first Finished first"});
    EXPECT_EQ(frame(), texts{"second Finished second"});
    EXPECT_EQ(frame(), texts{});
}

TEST_F(http_test, a_request_completes_once_despite_duplicate_responses) {
    auto aborted = send("late"), answered = send("late"), overdue = send("late", 20);
    EXPECT_EQ(frame(), texts{});
    http::abort(aborted);
    // The abort came first, so this body must never reach the log.
    http::finish(aborted, {.body = "too late"});
    http::finish(answered, {.body = "at last"});
    EXPECT_EQ(frame(), (texts{"late Aborted ", "late Finished at last"}));
    // 19.9 and then 0.2 make 20.1 seconds, just past the limit of 20.
    clock.pass(19.9);
    EXPECT_EQ(frame(), texts{});
    clock.pass(0.2);
    EXPECT_EQ(frame(), texts{"late TimedOut "});
    EXPECT_FALSE(overdue.is_pending());
    http::abort(overdue);
    EXPECT_EQ(frame(), texts{});
}

TEST_F(http_test, a_destroyed_owner_gets_no_callback) {
    send("a");
    caller.reset();
    EXPECT_EQ(frame(), texts{});
}

TEST_F(http_test, without_a_network_every_request_fails) {
    EXPECT_EQ(http::online(), online_state::LOCAL_NETWORK);
    http::use(nullptr);
    EXPECT_EQ(http::online(), online_state::NONE);
    send("a");
    EXPECT_EQ(frame(), texts{"a Error "});
}
