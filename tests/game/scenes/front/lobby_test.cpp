/*
 * Drives the lobby from outside: the entry door, menu, music, unlock popups and above all the news
 * strip. The strip tests hand raw server answers to the connect manager and then read what the
 * slot manager or the shown strip makes of them, without a login. The news_feed tests log a player
 * in and let the refresh run over simulated time. Much of the state sits in singletons, so a test
 * first loads a fresh game through its fixture or logged_in_player.
 */
#include <gtest/gtest.h>

#include "engine/host/live_path.h"
#include "engine/net/http_script.h"
#include "engine/render/group.h"
#include "engine/scene/node.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_loop.h"
#include "game/device/sound/sound_bgm_mgr.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_type.h"
#include "game/net/session/session.h"
#include "game/scenes/front/lobby/strip/lobby_strip_connect_mgr.h"
#include "game/scenes/front/lobby/strip/lobby_strip_mgr.h"
#include "game/scenes/front/lobby/strip/strip_info.h"
#include "game/scenes/front/lobby/strip/util_feed_report.h"
#include "tests/support/logged_in_player.h"

namespace {

using namespace ns_lobby_strip;
using texts = std::vector<std::string>;

// The caller writes the four sections, settings, notices, feed patterns and tips, and closes each
// with its own "end"; just the "0|1" head is added here.
void receive_texts(std::string_view in_sections) {
    lobby_strip_connect_mgr::instance().onStripGetAns(
        lib_network::response(format_text("0|1|{}", in_sections)));
}
// Unlike receive_texts, this adds the closing "end" itself, so callers pass bare rows of six
// fields.
void receive_feed(std::string_view in_rows) {
    lobby_strip_connect_mgr::instance().onFeedGetAns(
        lib_network::response(format_text("0|1|{}|end", in_rows)));
}

// As a player reads them.
texts next_slots(world& w, int in_count) {
    // next_slot() moves the cycle on, so each call here uses up slots and a later call continues
    // where this one stopped. The text goes through a label because the raw slot may hold markup.
    texts read;
    for (int i = 0; i < in_count; ++i) {
        node* line = w.show_text("<text/>");
        line->get<label>()->set_text(lobby_strip_mgr::instance().next_slot());
        read.push_back(live_path::readable_text(*line));
    }
    return read;
}

struct news_strip : testing::Test {
    news_strip() { game_loop::load_without_login(); }
    world w;
};

}  // namespace

TEST(lobby_door, ignores_a_second_start_and_works_again_after_a_failed_one) {
    logged_in_player player;
    int starts = 0;
    // The callback stands for a start that fails: it counts itself and enables the buttons again.
    // In each round the second raise falls into the closing of the door. At 0.8 s the leaves are
    // shut and nothing has started; by 2 s exactly one start has run and the door is open for the
    // next try.
    const auto failing_start = [&] {
        ++starts;
        game_info_mgr::instance().set_is_btn_click_enable(true);
    };
    auto& enter = game_event_mgr::instance().event_lobby_door_enter;
    for (int tries = 1; tries <= 2; ++tries) {
        enter.raise(failing_start);
        enter.raise(failing_start);
        player.w.seconds(0.8f);
        EXPECT_EQ(starts, tries - 1);
        EXPECT_EQ(live_path::first("door_leaves")->get<group>()->alpha(), 0);
        player.w.seconds(1.2f);
        EXPECT_EQ(starts, tries);
        EXPECT_EQ(live_path::first("door_leaves")->get<group>()->alpha(), 1);
    }
}

// Two fingers can close the old page and open the shop in one frame.
TEST(lobby, the_menu_returns_when_its_full_page_is_closed_before_it_opens) {
    logged_in_player player({"cleared 2"});
    auto& hub = game_event_mgr::instance();
    hub.event_part_menu_select.raise_now(game_event_mgr::part_type::SHOP, -1, -1);
    hub.event_part_menu_hide.raise();
    player.w.seconds(1);
    EXPECT_EQ(player.w.count("menu_bar"), 1);
}

TEST(lobby, runs_at_normal_speed_after_an_ad_and_plays_its_music_when_that_is_unmuted) {
    logged_in_player player;
    auto& info = game_info_mgr::instance();
    info.set_is_pause_but_time_passed(true);
    info.set_is_pause_but_time_passed(false);
    EXPECT_EQ(clocks::time_scale(), 1);

    info.set_sound_volume_bgm(0);
    player.w.seconds(2);
    // Fatal on purpose: if music were still playing here, finding the lobby group later would not
    // prove that unmuting started it.
    ASSERT_FALSE(ns_sound::sound_bgm_mgr::instance().is_playing_anything());
    info.set_sound_volume_bgm(1);
    player.w.seconds(1);
    EXPECT_EQ(ns_sound::sound_bgm_mgr::instance().current_group_type(),
              ns_sound::sound_enum::bgm_group::LOBBY);
}

// Clearing stage 2 also opens the summon's mileage shop (a child), Wren and the traps (silent).
TEST(lobby, one_stage_rise_opens_exactly_its_unlock_popups_in_table_order) {
    logged_in_player player({"cleared 1", "cleared 2 announced"});
    texts announced;
    // Ends when no further popup comes within 3 s. Each popup must be gone before the next round,
    // or its name would be read twice.
    while (player.wait_until([&] { return player.w.count("contents_unlock") > 0; }, 3)) {
        announced.push_back(player.w.readable_text("contents_unlock/txt_name"));
        player.w.seconds(1);
        player.w.tap_at({20, 640});
        ASSERT_TRUE(player.wait_until([&] { return player.w.count("contents_unlock") == 0; }));
    }
    EXPECT_EQ(announced, (texts{"Summon soldiers", "Rune of Force · Rune of Speed"}));
}

TEST_F(news_strip, a_cycle_has_notices_then_feats_then_tips_and_shows_each_feat_once) {
    // Rows are number, on or off, text. With notice_max 1 the strip keeps "News", since row 1 is
    // off and row 3 is over the limit. The feed pattern "{0}: {1}" takes the player's name and the
    // soldier's, and tip 2 is off, which leaves a, b and c.
    receive_texts(
        "notice_max|1|end|1|0|off|2|1|News|3|1|too many|end|0|1|{0}: {1}|end|1|1|a|2|0|off|3|1|b|4|1|c|end");
    const std::string ann = "100|1|Ann|0|202|-1";
    // Ann's row is good; the other two must vanish, one for feed type 9 and one for soldier 7.
    receive_feed(ann + "|101|2|bad type|9|202|-1|102|3|no such soldier|0|7|-1");
    EXPECT_EQ(next_slots(w, 4), (texts{"News", "Ann: Aldo", "a", "b"}));
    receive_feed(ann + "|103|4|-|0|101|-1");
    // Ann is sent again but was already shown, so just row 103 is new. Tips fill a cycle up to
    // four slots and go on where they stopped: a b after Ann, c a after the new feat, then b c a
    // in the cycle without one.
    EXPECT_EQ(next_slots(w, 8), (texts{"News", "Tavi***: Mirel", "c", "a", "News", "b", "c", "a"}));
}

TEST_F(news_strip, a_name_is_neither_markup_nor_a_pattern) {
    receive_feed("100|1|<size=900>{1}<b>|0|202|-1");
    EXPECT_EQ(next_slots(w, 1)[0], "<size=900>{1}<b> has summoned Aldo!");
}

TEST_F(news_strip, settings_return_to_their_defaults_and_refuse_values_out_of_range) {
    const auto& config = lobby_strip_mgr::instance().config();
    // Zero is refused for marquee_speed but valid for notice_max, and "x" is no number, so two of
    // the three known settings keep their defaults.
    receive_texts("marquee_speed|0|notice_max|0|slot_time_min|x|unknown|3|end|end|0|0||1|1||end|end");
    EXPECT_EQ(config.marquee_speed, 70);
    EXPECT_EQ(config.notice_max, 0);
    EXPECT_EQ(config.slot_time_min, 4);
    EXPECT_FALSE(
        strip_item_info_mgr::instance().is_feed_enable(lobby_strip_enum::feed_type::SOLDIER_GRADE_S));
    EXPECT_TRUE(
        strip_item_info_mgr::instance().is_feed_enable(lobby_strip_enum::feed_type::TRANSCENDENCE_MAX));
    receive_texts("enabled|0|end|end|end|end");
    EXPECT_FALSE(config.enabled);
    // An answer replaces the whole configuration: notice_max was 0, is not named this time and is
    // back at 2.
    EXPECT_EQ(config.notice_max, 2);
}

TEST_F(news_strip, a_short_item_keeps_the_band_for_the_least_time_and_the_server_can_turn_it_off) {
    receive_texts("marquee_speed|700|end|end|end|1|1|a|2|1|b|end");
    w.show("lobby/news_strip");
    EXPECT_EQ(w.readable_text("txt_strip"), "a");
    // At speed 700 the short text has left the band by 3.8 s, yet "b" has to wait for the minimum
    // slot time of 4 s and is there at 4.2 s.
    w.seconds(3.8f);
    EXPECT_EQ(w.readable_text("txt_strip"), "");
    w.seconds(0.4f);
    EXPECT_EQ(w.readable_text("txt_strip"), "b");
    receive_texts("enabled|0|end|end|end|end");
    EXPECT_EQ(w.readable_text("txt_strip"), "");
    EXPECT_EQ(w.count("news_strip/bg"), 0);
}

TEST(news_feed, a_refused_request_is_repeated_once) {
    logged_in_player player;
    int requests = 0;
    http_script refusing([&](const http_request& in_request) {
        const bool is_feed = in_request.url.find("strip_feed_get") != std::string::npos;
        requests += is_feed;
        return is_feed ? http_response{.status = 200, .body = "0|0"} : player.server.handle(in_request);
    });
    // What the lobby sends in its first second still goes to the ordinary server and stays out of
    // the count.
    player.w.seconds(1);
    http::use(&refusing);
    player.w.seconds(150);  // the refresh after 60 s, its retry, and no further refresh
    EXPECT_EQ(requests, 2);
    // refusing is destroyed before player, so it must not stay installed while player is torn
    // down.
    http::use(nullptr);
}

TEST(news_feed, a_drawn_s_soldier_comes_back_from_the_server_with_the_next_refresh) {
    using ns_reward::reward_enum;
    logged_in_player player;
    ns_network::session::instance().nickname_change("Pippa");
    ns_reward::reward_data_list drawn;
    drawn.add_item({reward_enum::type::SOLDIER, 202, 1});
    // Soldier 202 alone is not worth a report; the same list is reported once 301 and 302 are
    // added.
    EXPECT_FALSE(util_feed_report::report_pick(drawn));
    drawn.add_item({reward_enum::type::SOLDIER, 301, 1});
    drawn.add_item({reward_enum::type::SOLDIER, 302, 1});
    EXPECT_TRUE(util_feed_report::report_pick(drawn));
    EXPECT_TRUE(player.wait_until(
        [&] { return player.w.readable_text("txt_strip") == "Pippa has summoned Solvei!"; }, 130));
}
