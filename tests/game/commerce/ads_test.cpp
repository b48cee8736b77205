/*
 * Plays rewarded ads against the running game and checks what each watch grants. A watch begins
 * with start(), which asks ad_mgr for an ad at one placement; the game loads and shows it through
 * scripted_ads, and play() answers with a script of reports before it gives the focus back. The
 * tests read the outcome from the sand balance, the watch and stamp counts, the popups and the
 * pause flags. set_placement() replaces the placement table, so a test that needs a limit or a
 * cooltime calls it before its first watch.
 */
#include <gtest/gtest.h>

#include <thread>

#include "engine/device/device.h"
#include "engine/device/rewarded_ads.h"
#include "game/app/game_connect_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/commerce/ads/ad_obj_mobile_ads.h"
#include "game/commerce/ads/ad_watch_mgr.h"
#include "game/commerce/ads/screens/ad_widgets.h"
#include "game/device/sound/sound_bgm_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/support/logged_in_player.h"

namespace {

using namespace ns_ad;
using enum ad_report::kind;

// Every report comes from another thread.
struct scripted_ads : rewarded_ads {
    void start() override { send(STARTED); }
    int load(const std::string&) override {
        ++loads;
        // The counter runs on below zero, so loads succeed again after the failures. With 3, the
        // first three loads fail and the fourth succeeds; with 4, the fourth fails as well.
        is_loaded = failing_loads-- <= 0;
        send(is_loaded ? LOADED : LOAD_FAILED);
        return loads;
    }
    bool is_ready() const override { return is_loaded; }
    // Showing uses the ad up: is_ready() stays false until another load succeeds.
    void show() override { is_loaded = false, is_showing = true; }
    bool is_on_screen() const override { return is_showing; }

    void send(ad_report::kind in_what) {
        // The temporary jthread joins at the end of this statement, so report() has returned
        // before send() does and the captured references stay valid.
        std::jthread([&] { report({.what = in_what, .load = loads}); });
    }

    int loads = 0, failing_loads = 0;
    bool is_loaded = false, is_showing = false;
};

struct reachable_server : server::service {
    online_state online() const override { return reach; }
    online_state reach = online_state::LOCAL_NETWORK;
};

struct ads_test : testing::Test {
    static constexpr auto SAND = ad_enum::index::DUNGEON_VELL_SAND;

    void SetUp() override {
        device::use({.ads = &service, .reminders = &device::reminders()});
        ASSERT_TRUE(game.reach_title());  // where no stamp popup opens
        set_placement(100, 0);
    }

    static void set_placement(int in_count, int in_cooltime) {
        // The cooltime is given in minutes: a "ct" of 1 makes a wait of 60 seconds.
        ns_ad::local_data::instance().load_data(R"({"infos":[{"i":2,"v":1,"c":)" + std::to_string(in_count) +
                                                R"(,"ct":)" + std::to_string(in_cooltime) + "}]}");
    }
    static bool start() { return ad_mgr::instance().check_show_ad(SAND, -1, -1, true); }
    static int64_t sand() { return ns_user::user_info_mgr::instance().sand_vell(); }

    // Plays the reports while the ad covers the game, and then gives the focus back.
    void play(std::initializer_list<ad_report::kind> in_reports) {
        // The second condition ends the wait for a watch that found no ad and so never covers the
        // game.
        game.wait_until([&] { return service.is_showing || !ad_watch_mgr::instance().is_playing(); });
        for (const auto each : in_reports) {
            service.send(each);
            game.w.frames(3);
        }
        service.is_showing = false;
        // The limit leaves room for a watch that got no report and has to end by its own timer.
        game.wait_until([] { return !ad_watch_mgr::instance().is_playing(); }, 16);
        game.w.frames(3);
    }

    // The game is declared last because it is built on the server, and so that it is destroyed
    // first, while the service and the server still exist.
    scripted_ads service;
    reachable_server server;
    launched_game game{server};
};

TEST_F(ads_test, a_watch_grants_at_most_once_and_always_ends) {
    // A grant needs EARNED before CLOSED, but a watch that breaks off or stays silent is granted
    // as well, so that a faulty ad costs the player nothing. Further reports of the same watch add
    // nothing.
    const struct {
        const char* name;
        int failing_loads;
        std::initializer_list<ad_report::kind> reports;
        int grants;
    } CASES[] = {
        {"watched", 0, {OPENED, EARNED, CLOSED}, 1},
        {"closed early", 0, {OPENED, CLOSED}, 0},
        {"earned after the close", 0, {CLOSED, EARNED}, 0},
        {"reported twice", 0, {EARNED, EARNED, CLOSED, CLOSED, EARNED}, 1},
        {"broke off while playing", 0, {OPENED, SHOW_FAILED}, 1},
        {"failed after it was earned", 0, {EARNED, SHOW_FAILED}, 1},
        {"loaded at the last retry", 3, {EARNED, CLOSED}, 1},
        {"never loaded", 4, {}, 0},
        {"never reported", 0, {}, 1},
        {"reported after the forced grant", 0, {EARNED, CLOSED}, 1},
    };
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.name);
        const int64_t before = sand();
        service.failing_loads = each.failing_loads;
        // The watch before may have left an ad loaded in advance, which would be shown without any
        // of the failing loads.
        if (each.failing_loads > 0) service.is_loaded = false;
        ASSERT_TRUE(start());
        play(each.reports);
        EXPECT_EQ(sand() - before, each.grants);
        game.w.seconds(0.5f);  // the note that an ad is coming fades out
        EXPECT_EQ(ns_popup::popup_mgr::instance().is_show(ns_popup::popup_enum::index::NOTICE),
                  each.failing_loads > ad_obj_mobile_ads::LOAD_FAIL_COUNT_MAX)
            << "only a watch that found no ad is refused";
        EXPECT_FALSE(ad_watch_mgr::instance().is_playing());
        EXPECT_FALSE(game_info_mgr::instance().is_pause_but_time_passed());
        EXPECT_FALSE(ns_sound::sound_bgm_mgr::instance().is_pause());
    }
    // Seven is the sum of the grants column: refused and unearned watches are not counted. The
    // stamps stop at their daily count.
    EXPECT_EQ(ad_info_mgr::instance().ad_watch_count(), 7);
    EXPECT_EQ(ad_info_mgr::instance().stamp_count(), ad_mgr::AD_STAMP_COUNT_DAILY);
    EXPECT_TRUE(service.is_loaded) << "the next ad is loaded in advance";
}

TEST_F(ads_test, the_grant_waits_for_the_focus_however_long_the_ad_runs) {
    const int64_t before = sand();
    ASSERT_TRUE(start());
    EXPECT_FALSE(start());
    game.w.seconds(1);
    service.send(EARNED);
    // The ad still covers the game here, so even the time after which a silent watch is completed
    // passes without a grant. Only play() takes the ad away.
    game.w.seconds(ad_watch_mgr::AD_COMPLETE_FORCE_TIME);
    EXPECT_EQ(sand(), before);
    play({CLOSED});
    EXPECT_EQ(sand(), before + 1);
}

TEST_F(ads_test, the_cooltime_and_the_daily_count_refuse_a_watch_until_they_end) {
    set_placement(2, 1);
    auto& ads = ad_mgr::instance();
    ASSERT_TRUE(start());
    play({EARNED, CLOSED});
    // The tolerance covers the frames that play() runs after the watch was recorded.
    EXPECT_NEAR(ads.get_cooltime_remain(SAND, true), 60, 1);
    EXPECT_FALSE(start());
    constexpr int64_t DAY = 24 * 3600 * clocks::TICKS_A_SECOND;
    // A day back puts the recorded watch in the future. That must not lock the placement until the
    // clock catches up.
    game.w.clock.ticks -= DAY;
    EXPECT_TRUE(ad_info_mgr::instance().is_watch_enable(SAND)) << "the clock was ahead during the watch";
    game.w.clock.ticks += DAY;

    game.w.seconds(61);
    ASSERT_TRUE(start());
    play({EARNED, CLOSED});
    EXPECT_EQ(ads.str_count(SAND), "0/2");
    // With no watch left today there is no cooltime to wait for, which is told by -1 and not by 0.
    EXPECT_EQ(ads.get_cooltime_remain(SAND, true), -1);

    // After the reset a watch is possible at once, although the last one ended only a moment ago.
    ad_info_mgr::instance().reset_items();
    EXPECT_EQ(ads.str_count(SAND), "2/2");
    EXPECT_TRUE(ad_info_mgr::instance().is_watch_enable(SAND));
    EXPECT_FALSE(ads.check_show_ad(ad_enum::index::KEY_PVP, -1, -1, true)) << "a placement without a row";
}

TEST_F(ads_test, the_badge_and_the_cooltime_label_follow_their_placement) {
    set_placement(2, 1);
    game_connect_mgr::instance().reset_daily_refresh(true);  // the label's clock
    node* button = game.w.show_text(R"(<box name="ad">
        <box component="ns_ad::obj_cooltime"><text part="txt_cooltime"/></box>
        <alarm component="ns_ad::alarm_ad"/></box>)");
    auto& label = *button->find_below<obj_cooltime>();
    label.set_info(SAND);
    button->find_below<alarm_ad>()->set_ad_index(SAND);
    game.w.seconds(0.5f);
    EXPECT_EQ(game.w.count("ad/reward"), 1);
    EXPECT_EQ(game.w.count("ad/txt_cooltime"), 0);

    ASSERT_TRUE(start());
    play({EARNED, CLOSED});
    game.w.seconds(2);
    EXPECT_EQ(game.w.count("ad/reward"), 0);
    EXPECT_EQ(game.w.count("ad/txt_cooltime"), 1);

    game.w.seconds(61);
    EXPECT_EQ(game.w.count("ad/reward"), 1);
    EXPECT_EQ(game.w.count("ad/txt_cooltime"), 0);

    // NONE comes first, so that the second round also shows the badge returning with the
    // connection.
    for (const auto reach : {online_state::NONE, online_state::CARRIER}) {
        server.reach = reach;
        game.w.seconds(3);
        EXPECT_EQ(game.w.count("ad/reward"), reach != online_state::NONE);
    }

    game_connect_mgr::instance().time_get();
    // A refresh in this gap must not leave the badge hidden once the time is known again.
    button->find_below<alarm_ad>()->refresh_internal();  // while the time is unknown
    game.w.seconds(2);
    EXPECT_EQ(game.w.count("ad/reward"), 1);
}

}  // namespace
