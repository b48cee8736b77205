#include <gtest/gtest.h>

#include "tests/server/test_client.h"

namespace {

struct resets_test : testing::Test {
    resets_test() {
        clocks::use(&clock);
        player.sign_up();  // on a Thursday, the 29th, at 07:13
    }
    ~resets_test() override { clocks::use(nullptr); }
    void set_time(int64_t in_seconds) { clock.ticks = start + in_seconds * clocks::TICKS_A_SECOND; }
    manual_clock clock;
    int64_t start = clock.ticks;
    server::service service;
    test_client player{service};
};
constexpr int64_t HOUR = 3600, DAY = 24 * HOUR;
constexpr int64_t MIDNIGHT = 16 * HOUR + 46 * 60 + 40;  // from the start on

}  // namespace

TEST_F(resets_test, days_weeks_and_months_begin_at_midnight) {
    struct {
        int64_t time;
        const char* day;
        const char* week;
        const char* month;
    } const CASES[] = {{0, "1|1|60400|5", "1|1|319600", "1|1|146800"},
                       {MIDNIGHT - 1, "1|1|1|5", "1|1|259201", "1|1|86401"},
                       {MIDNIGHT, "1|0|86400|6", "1|1|259200", "1|1|86400"},
                       {MIDNIGHT + DAY, "1|0|86400|7", "1|1|172800", "1|0|2678400"},
                       {MIDNIGHT + 3 * DAY, "1|0|86400|2", "1|0|604800", "1|0|2505600"}};
    for (auto& each : CASES) {
        set_time(each.time);
        EXPECT_EQ(player.send("reset_daily_refresh_req"), each.day);
        EXPECT_EQ(player.send("reset_weekly_refresh_req"), each.week);
        EXPECT_EQ(player.send("reset_monthly_refresh_req"), each.month);
    }
}

TEST_F(resets_test, a_reset_whose_response_was_lost_is_announced_again_at_the_next_login) {
    set_time(MIDNIGHT);
    player.send("reset_daily_refresh_req");
    clock.pass(5);
    player.log_in();
    EXPECT_EQ(split(player.send("reset_daily_refresh_req"), "|").at(1), "0");
}

// A lost response is repeated; the client isn't told twice while it saves; an unconfirmed reset is announced
// again.
TEST_F(resets_test, each_is_done_once) {
    auto state = [&] { return split(player.send("reset_daily_refresh_req"), "|").at(1); };
    set_time(MIDNIGHT);
    EXPECT_EQ(state(), "0");
    EXPECT_EQ(split(player.resend(), "|").at(1), "0");
    clock.pass(54);
    EXPECT_EQ(player.send("basic_info_get_req"), "1|1|86346|6|end|1|259146|end|1|86346|end|3|end|0|end");
    clock.pass(1);
    EXPECT_EQ(state(), "0");
    player.send("reset_daily_complete_req");
    clock.pass(100);
    EXPECT_EQ(state(), "1");

    // The day changes before the client confirms: the new reset is due at once.
    set_time(MIDNIGHT + 2 * DAY - 30);
    EXPECT_EQ(state(), "0");
    clock.pass(50);
    player.send("reset_daily_complete_req");
    EXPECT_EQ(state(), "0");
    player.send("reset_daily_complete_req");

    // A confirmation that arrives after the next announcement doesn't count for that one.
    set_time(MIDNIGHT + 4 * DAY);
    EXPECT_EQ(state(), "0");
    clock.pass(DAY);
    EXPECT_EQ(state(), "0");
    EXPECT_EQ(state(), "1") << "the client is saving";
    player.send("reset_daily_complete_req");
    clock.pass(100);
    EXPECT_EQ(state(), "0");
    player.send("reset_daily_complete_req");
    clock.pass(100);
    EXPECT_EQ(state(), "1");

    // One that never arrives doesn't delay the next: it can't come from an ended session.
    clock.pass(DAY);
    EXPECT_EQ(state(), "0");
    clock.pass(30 * DAY);
    player.log_in();
    EXPECT_EQ(state(), "0");
    player.send("reset_daily_complete_req");
    clock.pass(100);
    EXPECT_EQ(state(), "1");

    // A clock that was wrong for a while costs nothing.
    set_time(1000 * DAY);
    player.log_in();
    EXPECT_EQ(state(), "0");
    player.send("reset_daily_complete_req");
    set_time(MIDNIGHT + 10 * DAY);
    EXPECT_EQ(state(), "0");
}
