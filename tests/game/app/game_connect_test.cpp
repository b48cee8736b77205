/*
 * Feeds canned replies to the game's connection manager and checks what they change in the clock,
 * the day and the pending confirmations. A test puts reply bodies into the server's map, keyed by
 * a part of the request address, calls the manager, then lets game time pass so that the reply is
 * handled. The results are read from the game's singletons or from the number of requests sent.
 * The reset tests also raise the save event or wait about a minute, because a confirmation does
 * not go out together with the reset.
 */
#include <gtest/gtest.h>

#include "game/app/game_connect_mgr.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/core/time/day_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "tests/game/net/scripted_server.h"

namespace {

struct game_server : scripted_server {
    // The base is constructed before the responses map, so the handler must not run until
    // construction is over. It also holds the address of this object, so a copied or moved server
    // would still answer from the first one.
    game_server() : scripted_server([this](const http_request& in_request) { return respond(in_request); }) {}
    std::optional<http_response> respond(const http_request& in_request) {
        // The map is searched in key order and the first key found anywhere in the address wins. A
        // key must therefore not be part of another request's name: "basic_info_get" is fine, as
        // it does not occur in "basic_info_after_login_get".
        for (auto& [packet, body] : responses) {
            if (in_request.url.find(packet) != std::string::npos)
                return http_response{.status = 200, .body = body};
        }
        // Requests without a scripted body also succeed, so a test scripts only the replies whose
        // content matters to it.
        return http_response{.status = 200, .body = "x|1"};
    }
    int request_count(std::string_view in_packet) const {
        // Counts from the start of the test, so the expected numbers below are totals and not
        // increases.
        return static_cast<int>(std::ranges::count_if(
            requests, [&](auto& each) { return each.url.find(in_packet) != std::string::npos; }));
    }
    std::map<std::string, std::string> responses;
};

}  // namespace

TEST(server_time, ignores_the_device_clock_and_resyncs_after_a_jump) {
    game_server server;
    auto& game = game_mgr::instance();
    auto& connect = game_connect_mgr::instance();
    int calls = 0;
    lib_network::callback count_call{&server, [&] { ++calls; }};

    // A time of 0 counts as no time: the clock stays unknown at -1 and the callback is held back.
    server.responses["time_get"] = "x|0";
    EXPECT_TRUE(connect.time_get(count_call));
    server.game.seconds(1);
    EXPECT_EQ(game.current_time_sec(), -1) << "the response has no time";
    EXPECT_EQ(calls, 0);

    server.responses["time_get"] = "x|1800000000";
    EXPECT_TRUE(connect.time_get(count_call));
    // Refused while the first request is under way. Two callbacks have still run after the reply,
    // although only one reply held a time.
    EXPECT_FALSE(connect.time_get(count_call)) << "one request is enough";
    server.game.seconds(1);
    EXPECT_EQ(calls, 2) << "an ad's cooltime must not be lost because the clock is being corrected";
    EXPECT_EQ(server.request_count("time_get"), 2);
    server.game.seconds(10);
    EXPECT_NEAR(static_cast<double>(game.current_time_sec() - 1800000000), 11, 1);

    // The player changed the clock, or the game was in the background.
    server.game.clock.ticks += 29 * clocks::TICKS_A_SECOND;
    // A jump of 29 seconds is tolerated, one of an hour causes a new request. The scripted reply
    // has not changed, so the clock then returns to about one second past 1800000000 and the
    // jumped hour leaves no trace.
    server.game.seconds(1);
    EXPECT_EQ(server.request_count("time_get"), 2);
    server.game.clock.ticks += 3600 * clocks::TICKS_A_SECOND;
    server.game.seconds(1);
    EXPECT_EQ(server.request_count("time_get"), 3);
    EXPECT_NEAR(static_cast<double>(game.current_time_sec() - 1800000000), 1, 1);

    server.script.reach = online_state::NONE;
    // Without a connection the time is unknown again, even though it was known a moment ago.
    EXPECT_EQ(game.current_time_sec(), -1);
}

TEST(server_day, ends_once_and_is_acknowledged_once_it_is_saved) {
    game_server server;
    auto& connect = game_connect_mgr::instance();
    game_info_mgr::instance().set_uid("1234567890123456");
    // Cleared by hand, so that finding it set later proves that the reset ran.
    game_info_mgr::instance().set_tip_fail_visible(false);
    ns_save_data::save_data_mgr::instance().set_is_save_to_server_manual_ing(true);  // blocks autosaves

    // The third field is 1 while the day lasts and 0 once it is over, then come the seconds left
    // and the weekday, where 2 gives MON.
    server.responses["reset_daily_refresh"] = "x|1|1|3600|2";
    connect.reset_daily_refresh(true);
    server.game.seconds(1);
    EXPECT_EQ(ns_day::day_mgr::instance().current_day(), ns_day::day_enum::day::MON);
    EXPECT_FALSE(game_info_mgr::instance().tip_fail_visible()) << "the day isn't over";

    // Both values differ from their state after a reset; otherwise the checks below would pass
    // without one.
    ns_ad::ad_info_mgr::instance().set_stamp_count_daily(2);
    ns_dungeon_vell::dungeon_vell_info_mgr::instance().set_did_recover_free(true);
    server.responses["reset_daily_refresh"] = "x|1|0|3600|3";
    connect.reset_daily_refresh(true);
    server.game.seconds(1);
    EXPECT_TRUE(game_info_mgr::instance().tip_fail_visible());
    EXPECT_EQ(ns_ad::ad_info_mgr::instance().stamp_count_daily(), 0);
    EXPECT_FALSE(ns_dungeon_vell::dungeon_vell_info_mgr::instance().did_recover_free());
    EXPECT_EQ(ns_user::user_info_mgr::instance().key_pvp(), ns_pvp::pvp_mgr::key_count_refresh);
    connect.reset_daily_refresh(true);
    server.game.seconds(1);
    EXPECT_EQ(server.request_count("reset_daily_complete"), 0);
    // The confirmation goes out within this minute. The save event raised afterwards must not send
    // a second one.
    server.game.seconds(60);
    EXPECT_EQ(server.request_count("reset_daily_complete"), 1);
    game_event_mgr::instance().event_save_to_server_succ.raise();
    server.game.seconds(1);
    EXPECT_EQ(server.request_count("reset_daily_complete"), 1);

    // The weekly reset is confirmed within a second of the save event, without the long wait.
    connect.do_process_reset_weekly_refresh(0, 0);
    game_event_mgr::instance().event_save_to_server_succ.raise();
    server.game.seconds(1);
    EXPECT_EQ(server.request_count("reset_weekly_complete"), 1);
}

TEST(server_day, is_not_reset_again_when_its_confirmation_was_lost) {
    game_server server;
    auto& connect = game_connect_mgr::instance();
    game_info_mgr::instance().set_uid("1234567890123456");
    ns_save_data::save_data_mgr::instance().set_is_save_to_server_manual_ing(true);
    constexpr int64_t MIDNIGHT = 1800000000, DAY_SEC = 86400;
    const auto is_reset_at = [&](int64_t in_now) {
        game_mgr::instance().set_server_time(in_now);
        // Gives the seconds left until the day ends: 86300 at +100 and 46400 at +40000. Both lead
        // to the same end, 1800086400, which is how two replies can be told to mean the same day.
        // At +86500 it is 86300 again, but the end lies a day later.
        return connect.do_process_reset_daily_refresh(0, DAY_SEC - (in_now - MIDNIGHT) % DAY_SEC, 3);
    };

    EXPECT_TRUE(is_reset_at(MIDNIGHT + 100));
    server.game.seconds(61);
    // The server still reports the day as over. The player's data is not reset twice, but the
    // confirmation is sent again, hence the count of 2.
    EXPECT_FALSE(is_reset_at(MIDNIGHT + 40000));
    server.game.seconds(61);
    EXPECT_EQ(server.request_count("reset_daily_complete"), 2);
    EXPECT_TRUE(is_reset_at(MIDNIGHT + DAY_SEC + 100));
}

TEST(server_day, of_the_old_account_is_not_confirmed_for_the_new_one) {
    game_server server;
    game_info_mgr::instance().set_uid("1234567890123456");
    ns_save_data::save_data_mgr::instance().set_is_save_to_server_manual_ing(true);
    ASSERT_TRUE(game_connect_mgr::instance().do_process_reset_daily_refresh(0, 3600, 3));

    // The confirmation is still pending here. Sent after the switch, it would count for the new
    // uid, so changing the account has to drop it.
    game_mgr::instance().reset_data_all("6543210987654321", "secret", false);
    server.game.seconds(61);
    EXPECT_EQ(server.request_count("reset_daily_complete"), 0);
}

TEST(basic_info, parses_every_period_then_sends_the_follow_up_request) {
    game_server server;
    game_info_mgr::instance().set_uid("1234567890123456");
    // Every period ends with its own marker, so the parser must get through short and long ones
    // alike.
    server.responses["basic_info_get"] = "x|1|end|0|3600|end|1|3600|end|0|end|0|end";
    EXPECT_TRUE(game_connect_mgr::instance().basic_info_get());
    server.game.seconds(1);
    EXPECT_EQ(ns_day::day_mgr::instance().current_day(), ns_day::day_enum::day::NONE)
        << "the response has no weekday";
    EXPECT_EQ(server.request_count("basic_info_after_login_get"), 1);
    // The weekly period was over and is confirmed after the save; the monthly one was not, so it
    // must stay unconfirmed.
    game_event_mgr::instance().event_save_to_server_succ.raise();
    server.game.seconds(1);
    EXPECT_EQ(server.request_count("reset_weekly_complete"), 1);
    EXPECT_EQ(server.request_count("reset_monthly_complete"), 0);
}
