/*
 * Checks the game manager's handling of clicks, relogin, unused pictures, missing tables and
 * support mail, and the weighted draw of game_etc_mgr. The tests act through the singletons inside
 * a fresh world and look at what remains afterwards: counters, timers, nodes, texture memory or
 * the address that was opened. The draw is the exception: it needs no world, because its random
 * numbers are scripted.
 */
#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "engine/device/device.h"
#include "engine/device/notifications.h"
#include "engine/host/window.h"
#include "engine/render/renderer.h"
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "game/app/game_etc_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/battle/abilities/records/tier_prob_data.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/core/time/timer_helper.h"
#include "game/save/tables/local_data_abstract.h"
#include "tests/world.h"

TEST(game_mgr, blocks_clicks_while_they_can_have_no_effect) {
    world w;
    auto& info = game_info_mgr::instance();
    int clicks = 0;
    struct : owner {
    } listener;
    w.show_text(R"(<button name="buy" text="Buy"/>)");
    listener.on(scenes::find_by_name("buy")->get<button>()->event_click, [&](button&) { ++clicks; });
    w.frame();
    w.tap("buy");
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(game_mgr::instance().is_input_repeat_ing(0.3f));

    info.set_is_error(true);
    // The error blocks ordinary taps, while the flags passed below let the popup's own buttons
    // through. Scrolling blocks even those.
    w.tap("buy");
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(game_mgr::instance().btn_click(true, true)) << "the error popup's buttons must work";
    info.set_is_scrolling(true);
    EXPECT_FALSE(game_mgr::instance().btn_click(true, true));
}

TEST(game_mgr, relogin_resets_all_state_exactly_once) {
    world w;
    device::reminders().ask_permission();  // as the login will
    struct : owner {
    } caller;
    auto& info = game_info_mgr::instance();
    auto& timers = ns_timer::timer_helper::instance();
    size_t survivors = 0;
    bool is_over = false;
    // The caller outlives both relogins, so the timer can't end because its owner is gone: the
    // relogin itself has to stop it.
    timers.start_using_sec(ns_timer::timer_enum::type::SAVE_AUTO, 1, true, caller,
                           [] { FAIL() << "left over from the last session"; });
    // This timer has to run on through both relogins. They take 0.9 seconds together, so it is
    // still waiting after the loop and fires within the next 0.15. If the second relogin restarted
    // it, it would be only at 0.6 by then.
    ns_delay_timer::delay_timer_helper::instance().start_using_sec("kept", 1, true, caller,
                                                                   [&] { is_over = true; });
    for (int i = 0; i < 2; ++i) {
        info.set_is_error(true);
        info.set_is_pause(true);
        EXPECT_TRUE(game_mgr::instance().relogin({.may_quit = false}));
        EXPECT_FALSE(info.is_pause());
        EXPECT_FALSE(info.is_error());
        EXPECT_FALSE(timers.is_exist(ns_timer::timer_enum::type::SAVE_AUTO));
        w.seconds(0.45f);
        // The first relogin may leave permanent nodes behind. The second must not add to them, so
        // the count is taken in between and compared at the end.
        if (i == 0) survivors = scenes::forever().children().size();
    }
    EXPECT_FALSE(is_over) << "time advances once a frame";
    w.seconds(0.15f);
    EXPECT_TRUE(is_over);
    w.seconds(1);
    EXPECT_EQ(scenes::current(), "login");
    EXPECT_EQ(scenes::forever().children().size(), survivors);
}

TEST(game_mgr, gc_collect_unloads_pictures_that_the_next_frame_does_not_show) {
    ASSERT_TRUE(window::open({.is_headless = true}));
    world w;
    // Large enough to get a texture of its own.
    node* shown = w.show_text(R"(<picture sprite="common/title_en" size="500 300"/>)");
    // Reading a pixel has the scene drawn. The picture is drawn once and then hidden, yet its
    // texture stays in memory. It goes only after gc_collect and a further frame that doesn't need
    // it.
    renderer::pixel({});
    shown->set_active(false);
    renderer::pixel({});
    EXPECT_GT(renderer::texture_bytes(), 0u);

    game_mgr::instance().gc_collect();
    renderer::pixel({});
    EXPECT_EQ(renderer::texture_bytes(), 0u);
    window::close();
}

TEST(game_mgr, reports_a_missing_table) {
    world w;
    struct buffs : local_json_data::local_data_base {
        buffs() : local_data_base("buff") {}
        // Accepts a single text, so the test can choose between a table that is found but can't be
        // read and one that isn't there.
        bool load_data(std::string_view in_text) override { return in_text == "rows"; }
        void dispose() override {}
    } table;
    std::string error;
    EXPECT_TRUE(game_mgr::load_json_data_addr(table, {{"buff", "rows"}}, error));
    // The table was found, so the result is false but no error is reported.
    EXPECT_FALSE(game_mgr::load_json_data_addr(table, {{"buff", "?"}}, error));
    EXPECT_EQ(error, "") << "it keeps its old rows";
    // Here the name itself is missing. The message names the wanted table and how many others were
    // supplied, which is 2.
    EXPECT_FALSE(game_mgr::load_json_data_addr(table, {{"goods", "rows"}, {"skill", "rows"}}, error));
    EXPECT_EQ(error, "load_json_data_addr. addressable json not found : buff (label basic, loaded 2)");
}

TEST(game_mgr, the_support_mail_names_player_and_device) {
    world w;
    game_info_mgr::instance().set_uid("1234567890123456");
    // The subject has to be escaped: a bare & would end it and start the next field of the
    // address.
    EXPECT_TRUE(game_mgr::instance().send_mail("It's slow & hot"));
    EXPECT_TRUE(device::opened().starts_with(
        "mailto:support@tavi.example?subject=It%27s%20slow%20%26%20hot&body=%0A"))
        << device::opened();
    EXPECT_NE(device::opened().find("UID%20%3A%201234567890123456%0A"), std::string::npos)
        << device::opened();
    EXPECT_FALSE(game_mgr::instance().send_report("1234567890123456")) << "players can't report themselves";
}

TEST(game_etc_mgr, picks_by_weights_that_need_not_sum_to_one) {
    // The draw is scaled by the sum of the weights. For uneven that is 0.5, so 0.4 becomes 0.2 and
    // still belongs to tier 0, whose upper bound is included, while 0.41 becomes 0.205 and falls
    // to tier 1. In holed the entry with tier -1 adds to the sum but can't be drawn: 0.5 gives
    // tier 0 although that comes second, and 0.6 gives nothing.
    const std::vector<tier_prob_data> uneven{{0, 0, 0.2f}, {1, 0, 0.3f}}, holed{{-1, 0, 0.5f}, {0, 0, 0.5f}},
        empty{{0, 0, 0}};
    struct {
        const std::vector<tier_prob_data>& list;
        double draw;
        int tier;  // -1: nothing
    } const CASES[] = {{uneven, 0, 0},  {uneven, 0.4, 0}, {uneven, 0.41, 1},
                       {holed, 0.5, 0}, {holed, 0.6, -1}, {empty, 0, -1}};
    for (auto& each : CASES) {
        rng::script([&] { return each.draw; });
        auto* drawn = game_etc_mgr::find_random_data(each.list);
        EXPECT_EQ(drawn ? drawn->tier : -1, each.tier) << each.draw;
    }
    // The last script refers to a loop variable that no longer exists, so it must be removed
    // before anything else draws a number.
    rng::script({});
}
