// The reset countdowns against the real server.
#include <gtest/gtest.h>

#include <algorithm>

#include "game/app/game_connect_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/battle/abilities/cooltime/cooltime_mgr.h"
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"
#include "server/service.h"
#include "tests/game/net/player.h"

namespace reset_tests {

constexpr int64_t HOUR = 3600, DAY = 24 * HOUR;
// The start is 07:13:20 to the second, and 16 h 46 min 40 s more makes exactly 24:00:00.
constexpr int64_t FIRST_MIDNIGHT = 16 * HOUR + 46 * 60 + 40;  // a world starts on Thursday the 29th at 07:13
constexpr int LEAD_SEC = 20;    // the player logs in this long before a boundary
constexpr int SETTLE_SEC = 80;  // the longest random delay and save

// Notes the address of each request before deciding whether to answer it, so silent requests are
// counted too. A silenced request is not passed on to the service and stays pending on the client.
struct counting_server : server::service {
    void start(http_handle in_handle, const http_request& in_request) override {
        urls.push_back(in_request.url);
        if (!is_silent) service::start(in_handle, in_request);
    }
    std::vector<std::string> urls;
    bool is_silent = false;
};

// One kind of reset as the parameter of the suite. The countdown is held as a function, so the
// singleton is looked up when a test asks for it and not when the parameters are built. The name
// also forms the packet names and the label of the exception check.
struct period {
    std::string name;
    int64_t boundary;
    reset_cooltime_abstract& (*countdown)();
    bool (game_connect_mgr::*refresh)(bool);
};

// GoogleTest finds this overload by argument-dependent lookup and prints the name in failures
// instead of the raw bytes.
void PrintTo(const period& in_period, std::ostream* out_text) { *out_text << in_period.name; }

// Gives the accessors of the different countdowns one common signature. A function pointer doesn't
// convert from a derived to a base return type, so the accessors can't be stored in the period
// directly.
template <class T>
reset_cooltime_abstract& countdown_of() {
    return T::instance();
}

class reset_countdown : public testing::TestWithParam<period> {
  protected:
    // The clock moves before the login, so the player enters 20 seconds ahead of the boundary. The
    // refresh starts the countdown and one second lets the answers arrive. The addresses are
    // cleared last, so that requests made while logging in don't count as resets.
    reset_countdown() {
        guest.game.clock.ticks += (GetParam().boundary - LEAD_SEC) * clocks::TICKS_A_SECOND;
        guest.enter();
        refresh();
        guest.game.seconds(1);
        server.urls.clear();
    }
    // Counts the requests since the last clear whose address contains, for example,
    // "reset_daily_refresh".
    int requests(const std::string& in_step) const {
        const std::string packet = "reset_" + GetParam().name + "_" + in_step;
        return static_cast<int>(std::ranges::count_if(server.urls, [&](const std::string& in_url) {
            return in_url.find(packet) != std::string::npos;
        }));
    }
    // Call it once the boundary has passed. Exactly one refresh and one completion must have gone
    // out, and the countdown must already run towards the next boundary. For the daily reset that
    // is 24 hours less the minute or two spent here, hence the limit of 23 hours; the other
    // periods are longer.
    void expect_one_reset() {
        guest.game.seconds(SETTLE_SEC);
        EXPECT_EQ(requests("refresh"), 1);
        EXPECT_EQ(requests("complete"), 1);
        EXPECT_TRUE(countdown().is_playing());
        EXPECT_GT(countdown().cooltime_remain_sec(), 23 * HOUR);
    }
    static reset_cooltime_abstract& countdown() { return GetParam().countdown(); }
    static bool refresh() { return (game_connect_mgr::instance().*GetParam().refresh)(false); }

    // The player is built with a reference to the server, so the server has to be declared first.
    counting_server server;
    player guest{server};
};

TEST_P(reset_countdown, fires_once_after_the_boundary) {
    // With the second spent in the constructor this stops 4 seconds short of the boundary, where a
    // refresh must still be turned down.
    guest.game.seconds(LEAD_SEC - 5);
    EXPECT_FALSE(refresh()) << "the countdown is running";
    EXPECT_EQ(requests("refresh"), 0);
    expect_one_reset();
}

TEST_P(reset_countdown, fires_once_after_a_pause_across_the_boundary) {
    player::info().set_is_pause(true);
    // The boundary passes 19 seconds into this minute, yet nothing may be sent while the game is
    // paused.
    guest.game.seconds(3 * LEAD_SEC);
    EXPECT_EQ(requests("refresh"), 0);
    player::info().set_is_pause(false);
    guest.game.seconds(LEAD_SEC);
    expect_one_reset();
}

TEST_P(reset_countdown, stops_at_a_scene_change) {
    bool did_stop = false;
    // The countdown reports a stop through the same event as its ticks, with a negative remaining
    // time.
    guest.on(countdown().event_cooltime_refresh, [&](float in_remain_sec) { did_stop |= in_remain_sec < 0; });
    ASSERT_TRUE(countdown().is_playing());
    auto& scenes = ns_scene::scene_mgr::instance();
    // The current scene is set to the game first, so that going to the lobby is a real change.
    scenes.reset_scene(ns_scene::scene_enum::index::GAME);
    ASSERT_TRUE(scenes.change_scene(ns_scene::scene_enum::index::LOBBY, {.uses_loading_scene = false,
                                                                         .covers_first = false,
                                                                         .restarts_load_time = false,
                                                                         .shows_gauge = false}));
    guest.game.seconds(1);
    EXPECT_TRUE(did_stop);
}

TEST_P(reset_countdown, a_boundary_passed_while_it_is_stopped_fires_once_at_the_next_refresh) {
    // Stops the countdown without leaving the scene. The boundary then passes with nothing running
    // to notice it.
    ns_cooltime::cooltime_mgr::instance().event_stop.raise();
    guest.game.seconds(3 * LEAD_SEC);
    EXPECT_FALSE(countdown().is_playing());
    EXPECT_EQ(requests("refresh"), 0);

    // The first refresh finds the missed boundary and starts the reset. The second comes a second
    // later and must not start another one.
    EXPECT_TRUE(refresh());
    guest.game.seconds(1);
    EXPECT_FALSE(refresh());
    expect_one_reset();
}

TEST_P(reset_countdown, the_lobby_restarts_it_and_takes_a_missed_reset_once) {
    ns_cooltime::cooltime_mgr::instance().event_stop.raise();
    guest.game.seconds(3 * LEAD_SEC);
    for (int visit = 0; visit < 2; ++visit) {
        ASSERT_TRUE(game_connect_mgr::instance().basic_info_get());  // the lobby's request at every visit
        guest.game.seconds(SETTLE_SEC);
        // The addresses aren't cleared between visits, so a count that is still 1 after the second
        // visit shows that the missed reset was not taken again.
        EXPECT_EQ(requests("complete"), 1);
        EXPECT_GT(countdown().cooltime_remain_sec(), 23 * HOUR);
    }
}

TEST_P(reset_countdown, tries_again_a_minute_after_a_refused_exception_check) {
    // Replaces the long countdown with one of a second, so that it runs out at once without moving
    // to the boundary.
    countdown().start_timer(1);
    guest.game.seconds(2);
    server.is_silent = true;  // a second check with the label of a pending one is refused
    // This check gets no answer and stays pending under the label that the countdown uses. When
    // the countdown asks for its own check, that one is refused, and it falls back to a timer of a
    // minute.
    ns_network::session::instance().check_exception("reset_" + GetParam().name, {},
                                                    {.resend = true, .force = true});
    guest.game.seconds(15);
    EXPECT_TRUE(countdown().is_playing());
    // This is the full length of the timer and not what remains of it, so the moment of the
    // refusal within the 15 seconds doesn't matter.
    EXPECT_EQ(countdown().cooltime_sec(), 60);
}

// The first midnight ends Thursday the 29th. Three days later is the midnight that opens Monday,
// and one day later is the one that ends the 30th, which closes the month.
INSTANTIATE_TEST_SUITE_P(
    periods, reset_countdown,
    testing::Values(period{"daily", FIRST_MIDNIGHT, countdown_of<reset_daily_cooltime_mgr>,
                           &game_connect_mgr::reset_daily_refresh},
                    period{"weekly", FIRST_MIDNIGHT + 3 * DAY, countdown_of<reset_weekly_cooltime_mgr>,
                           &game_connect_mgr::reset_weekly_refresh},
                    period{"monthly", FIRST_MIDNIGHT + DAY, countdown_of<reset_monthly_cooltime_mgr>,
                           &game_connect_mgr::reset_monthly_refresh}),
    [](const auto& in_case) { return in_case.param.name; });

}  // namespace reset_tests
