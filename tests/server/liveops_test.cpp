/*
 * Plays the features that depend on dates against a clock the tests move by hand: attendance
 * boards, idle time, purchases, arena seasons, the daily reset and scheduled events. The fixture
 * signs up one player, and set_time jumps to a moment counted from that start and logs in again.
 * Many tests also move the clock back, to show that nothing is paid twice and nothing stays
 * blocked.
 */
#include <gtest/gtest.h>

#include "server/database.h"
#include "tests/server/test_client.h"

namespace {

struct liveops_server_test : testing::Test {
    static constexpr int64_t HOUR = 3600, DAY = 24 * HOUR;

    liveops_server_test() {
        // The clock is swapped before signing up, so that the dates of the new account come from
        // the manual clock.
        clocks::use(&clock);
        player.sign_up();  // on a Thursday, weekday 5
    }
    // The clock in use is a member of this fixture, so it has to be withdrawn before the members
    // are destroyed.
    ~liveops_server_test() override { clocks::use(nullptr); }

    void set_time(int64_t in_seconds) {
        // Counts from the start and not from the last call, so a smaller number than before turns
        // the clock back.
        clock.ticks = start + in_seconds * clocks::TICKS_A_SECOND;
        player.log_in();
    }
    std::string take(const std::string& in_board, int in_day) {
        return player.send("attendance_" + in_board + "_take_req", {{"day", std::to_string(in_day)}});
    }
    int64_t mail_count(int in_type) {
        return service.data().query("SELECT count(*) FROM mails WHERE type = ?", in_type).integer(0);
    }

    manual_clock clock;
    // Members are initialized in the order they are declared: this copy needs the clock above it,
    // and the player needs the service.
    int64_t start = clock.ticks;
    server::service service;
    test_client player{service};
};

}  // namespace

TEST_F(liveops_server_test, a_weekday_is_mailed_once_and_the_board_clears_on_monday) {
    EXPECT_EQ(take("daily", 6), "0");  // not today
    EXPECT_EQ(take("daily", 5), "1|5");
    // Both the same packet sent again and a new request for the same day get the first answer, yet
    // only one mail exists.
    EXPECT_EQ(player.resend(), "1|5");
    EXPECT_EQ(take("daily", 5), "1|5");
    EXPECT_EQ(mail_count(10070), 1);

    // Three days after Thursday is Sunday, weekday 1, which still belongs to the old week. The
    // answer gives the weekday and then seven marks, of which 1 and 5 are set.
    set_time(3 * DAY);
    EXPECT_EQ(take("daily", 1), "1|1");
    EXPECT_EQ(player.send("attendance_daily_refresh_req"), "1|1|1|0|0|0|1|0|0");
    set_time(4 * DAY);
    EXPECT_EQ(player.send("attendance_daily_refresh_req"), "1|2|0|0|0|0|0|0|0");

    // Back on the first Thursday the day can be taken again, since Monday's clearing has removed
    // its mark. Hence the second mail.
    set_time(0);
    take("daily", 5);
    EXPECT_EQ(mail_count(10070), 2);
}

TEST_F(liveops_server_test, counted_boards_advance_by_visit_and_end_after_seven) {
    EXPECT_EQ(take("special", 1), "0");  // has bought nothing
    for (int day = 1; day <= 7; ++day) {
        // The visits are two days apart, yet the board moves on by one: on the 14th day it stands
        // at 7.
        set_time(2 * day * DAY);
        EXPECT_EQ(player.send("attendance_newbie_refresh_req"), "1|" + std::to_string(day) + "|0");
        take("newbie", day);
        EXPECT_EQ(take("newbie", day + 1), "0");
        EXPECT_EQ(player.send("attendance_newbie_refresh_req"), "1|" + std::to_string(day) + "|1");
    }
    // An eighth visit is counted but offers nothing, so the mails stay at seven.
    set_time(15 * DAY);
    EXPECT_EQ(player.send("attendance_newbie_refresh_req"), "1|8|0");
    EXPECT_EQ(take("newbie", 8), "0");
    EXPECT_EQ(mail_count(10069), 7);
}

TEST_F(liveops_server_test, idle_time_is_not_paid_again_after_the_clock_went_back) {
    const auto idle_seconds = [this] { return split(player.send("offline_time_get_req"), "|").at(1); };
    set_time(5 * HOUR);
    EXPECT_EQ(idle_seconds(), "18000");
    player.send("offline_time_set_req");

    // The clock is now four hours behind the last payment. Idle time is then 0 rather than
    // negative, and paying here must not move the mark back.
    set_time(HOUR);
    EXPECT_EQ(idle_seconds(), "0");
    player.send("offline_time_set_req");
    set_time(6 * HOUR);
    // Only the hour from 5 to 6 is new. Counting from the second payment at hour 1 would give
    // 18000 and pay four hours twice.
    EXPECT_EQ(idle_seconds(), "3600");
}

// The player claimed, bought and posted while the clock was a year ahead. Once it is right again, nothing
// waits for that date.
TEST_F(liveops_server_test, a_clock_that_was_a_year_ahead_blocks_nothing) {
    const auto idle_seconds = [this] {
        return std::stoll(split(player.send("offline_time_get_req"), "|").at(1));
    };
    // Joins the first element of three answers, then a comma and the arena season: "111,1" means
    // that all three were accepted in season 1.
    const auto use_everything = [&] {
        std::string taken;
        for (const auto& [packet, fields] :
             std::initializer_list<std::pair<std::string, test_client::fields>>{
                 {"offline_time_set_req", {}},
                 {"purchase_using_dia_req", {{"product_id", "ruby_pouch"}, {"cnt", "5"}}},
                 {"strip_feed_add_redis_req", {{"feed_type", "0"}, {"param1", "301"}, {"param2", "-1"}}}})
            taken += split(player.send(packet, fields), "|").at(0);
        return taken + "," + split(player.send("pvp_config_get_req"), "|").at(1);
    };
    // Gives enough DIA that a refused purchase cannot come from an empty balance.
    service.data().change("UPDATE accounts SET dia = 10000");
    set_time(365 * DAY);
    EXPECT_EQ(use_everything(), "111,1");
    set_time(DAY);
    EXPECT_EQ(idle_seconds(), 0) << "those hours were paid";
    clock.ticks += HOUR * clocks::TICKS_A_SECOND;
    // The hour after the return counts at once, although the last payment is dated almost a year
    // later.
    EXPECT_EQ(idle_seconds(), HOUR);
    // The purchase made in the year ahead is not listed, so it cannot use up a limit now.
    EXPECT_EQ(player.send("purchase_info_get_req"), "1|end");
    EXPECT_EQ(use_everything(), "111,1");
    EXPECT_EQ(idle_seconds(), 0);
    set_time(8 * DAY);
    EXPECT_EQ(use_everything(), "111,2") << "the arena's next season";
}

TEST_F(liveops_server_test, a_start_in_1970_does_not_stop_the_seasons) {
    const auto season = [this] { return split(player.send("pvp_config_get_req"), "|").at(1); };
    // set_time adds the start again, so subtracting it leaves three days after the epoch, 4
    // January 1970.
    set_time(-start / clocks::TICKS_A_SECOND + 3 * DAY);
    EXPECT_EQ(season(), "1");
    set_time(0);
    // The jump from 1970 to the present does not count the weeks between: the season is still 1,
    // and a week later it is 2.
    EXPECT_EQ(season(), "1");
    set_time(7 * DAY);
    EXPECT_EQ(season(), "2");
}

TEST_F(liveops_server_test, a_day_that_was_played_is_not_reset_again) {
    const auto is_reset_on = [&](int in_day) {
        set_time(in_day * DAY);
        // A 0 in the second element means that the reset is still to be done. It is then
        // completed, so asking about a day changes what later calls see.
        const bool is_due = split(player.send("reset_daily_refresh_req"), "|").at(1) == "0";
        if (is_due) player.send("reset_daily_complete_req");
        return is_due;
    };
    EXPECT_TRUE(is_reset_on(1));
    EXPECT_TRUE(is_reset_on(2));
    // After day 2 is completed, earlier days are not due either, in whatever order the clock
    // visits them.
    for (const int day : {0, 1, 2, 1}) EXPECT_FALSE(is_reset_on(day)) << day;
    EXPECT_TRUE(is_reset_on(3));
}

TEST_F(liveops_server_test, a_scheduled_season_counts_down_pays_once_and_is_confirmed) {
    EXPECT_EQ(player.send("event_routine_config_get_req"), "1|end");
    const int64_t now = clocks::utc_seconds();
    // The table holds absolute times, while the answer gives the seconds left until each: now +
    // 100 is sent as 100.
    service.data().change("INSERT INTO event_seasons VALUES (1, 1, 4, 2, ?, ?, ?)", now + 100, now + 500,
                          now + 900);
    EXPECT_EQ(player.send("event_routine_config_get_req"), "1|1|1|4|2|100|500|900|end");

    // Second 600 lies between the second and third of the season's times, 500 and 900.
    set_time(600);
    // The result is stored under the account number, which the SELECT finds from the uid. The 777
    // is the type of the mail counted below.
    service.data().change(
        "INSERT INTO event_results SELECT id, 1, 1250, 3, 777, 0, 1, 300 FROM accounts WHERE uid = ?",
        player.uid);
    EXPECT_TRUE(player.send("basic_info_after_login_get_req").ends_with("end|1|end|1|end"));
    EXPECT_EQ(player.send("event_routine_reward_take_req"), "1|1|1250|3|end|0|1|300|end");
    EXPECT_EQ(player.send("event_routine_reward_take_req"), "0");
    EXPECT_EQ(mail_count(777), 1);
    // Taking the reward is not the last step: after this confirmation the login answer no longer
    // lists the event.
    player.send("event_routine_reset_complete_req", {{"type", "1"}});
    EXPECT_TRUE(player.send("basic_info_after_login_get_req").ends_with("end|0|end|end"));
}
