/*
 * Checks how long notices, toasts, reward banners, loading notices and tooltips stay, which goes
 * first and where they are placed. Each test builds a popup_world, asks the notice_mgr singleton
 * to show something, lets simulated time pass, then counts nodes by name or reads their text. The
 * waits within a test add up, so changing one shifts the moment of the checks after it.
 */
#include <gtest/gtest.h>

#include "engine/host/live_path.h"
#include "engine/render/renderer.h"
#include "engine/scene/rectangle.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/tooltip.h"
#include "game/ui/popups/popup_index.h"
#include "tests/game/ui/popup_world.h"
#include "tests/support/headless_battle.h"

using ns_notice::notice_mgr;
using ns_notice::tooltip;
using ns_popup::popup_enum;

// A new notice replaces the current one and gets its own time: "three" is asked for at 1 s, is
// still there at 2.2 s and is gone at 3 s. Both rounds use the same waits, so a paused game must
// neither stop nor stretch a notice.
TEST(notices, the_last_notice_stays_for_its_full_duration) {
    for (bool is_paused : {false, true}) {
        SCOPED_TRACE(is_paused);
        popup_world w;
        game_info_mgr::instance().set_is_pause(is_paused);
        auto& notices = notice_mgr::instance();
        if (!is_paused) notices.show_notice("one");  // in the same frame as the next
        notices.show_notice("two");
        w.seconds(1);
        EXPECT_EQ(w.readable_text("notice/text"), "two");
        notices.show_notice("three");
        w.seconds(1.2f);  // longer than the second had left
        ASSERT_EQ(w.count("notice"), 1);
        EXPECT_EQ(w.readable_text("notice/text"), "three");
        w.seconds(0.8f);
        EXPECT_EQ(w.count("notice"), 0);
        notices.show_notice("four");
        w.frame();
        notices.show_notice("five");  // before the last one has opened
        w.seconds(0.5f);
        EXPECT_EQ(w.readable_text("notice/text"), "five");
    }
}

TEST(notices, a_long_notice_stays_until_it_can_be_read_except_over_a_maze_or_a_fight) {
    constexpr std::string_view LONG = "A sentence of just sixty-four letters takes four and a half sec.";
    const auto open_window = [] { ns_popup::popup_mgr::instance().show_common_popup("title", "text"); };
    const auto close_window = [] { ns_popup::popup_mgr::instance().hide(popup_enum::index::COMMON_POPUP); };
    struct notice_case {
        std::string_view text;
        float seconds;
        bool is_run = false, has_window = false, closes_window = false;
    };
    // The times fit half a second plus a second per 16 letters, but at least 1.5 s: 64 letters
    // give 0.5 + 4 = 4.5 s. A Chinese character counts as two letters, so 24 of them give 0.5 + 3
    // = 3.5 s; counting their 72 UTF-8 bytes would give 5 s and fail. In a run the long text gets
    // 1.5 s too, unless a window covers the maze.
    for (const auto& each : {notice_case{"Ten letters", 1.5f},
                             {LONG, 4.5f},
                             {"二十四個漢字就像四十八個字母一樣需要三秒半的時間", 3.5f},
                             {LONG, 1.5f, true},
                             {LONG, 4.5f, true, true},
                             {LONG, 1.5f, true, true, true}}) {
        SCOPED_TRACE(format_text("{} s, in a run: {}, over a window: {}, which closes: {}", each.seconds,
                                 each.is_run, each.has_window, each.closes_window));
        popup_world w;
        if (each.is_run) ns_scene::scene_mgr::instance().reset_scene(ns_scene::scene_enum::index::GAME);
        if (each.has_window) open_window();
        w.seconds(1);
        notice_mgr::instance().show_notice(each.text);
        // Closes in the same frame as the request, so the notice must be timed for the bare run:
        // 1.5 s, not 4.5 s.
        if (each.closes_window) close_window();
        w.seconds(each.seconds - 0.2f);
        EXPECT_EQ(w.count("notice"), 1);
        w.seconds(0.6f);
        EXPECT_EQ(w.count("notice"), 0);
    }
}

TEST(notices, messages_take_turns_and_an_answer_to_a_tap_comes_first) {
    popup_world w;
    auto& notices = notice_mgr::instance();
    notices.show_toast_msg("a gain");
    notices.show_notice_reward("Quest", "done");
    w.seconds(0.3f);
    EXPECT_EQ(w.readable_text("toast_msg/text"), "a gain");
    notices.show_notice("not enough gold");
    std::string seen;
    for (int i = 0; i < 80; ++i) {
        w.seconds(0.1f);
        const std::string_view names[] = {"toast_msg", "notice", "notice_reward"};
        EXPECT_LE(w.count("toast_msg") + w.count("notice") + w.count("notice_reward"), 1);
        for (const auto name : names) {
            // A name is added when it differs from the last one, so a notice seen in many samples
            // is listed once, but the toast's return after the notice is recorded. The suffix test
            // works because none of the names ends with another.
            if (w.count(name) > 0 && !seen.ends_with(name)) seen += format_text(" {}", name);
        }
    }
    EXPECT_EQ(seen, " notice toast_msg notice_reward");
}

TEST(notices, banners_of_the_same_moment_are_all_shown) {
    popup_world w;
    auto& notices = notice_mgr::instance();
    for (auto text : {"Level up a soldier", "Win a fight", "Level up a soldier"})
        notices.show_notice_reward("done", text);
    std::string seen;
    for (int i = 0; i < 50; ++i) {
        w.seconds(0.1f);
        if (w.count("notice_reward") == 0) continue;
        const std::string text = w.readable_text("notice_reward/text") + ". ";
        // A second showing of the first banner after "Win a fight" would be appended here, so the
        // expected string also proves that the duplicate was dropped.
        if (!seen.ends_with(text)) seen += text;
    }
    EXPECT_EQ(seen, "Level up a soldier. Win a fight. ");
}

// The notice interrupts a banner that has had 1.8 s. Its own 1.5 s are long over after 2.5 s more,
// so a banner put back in the queue would be visible by then, as the toast above is after a
// showing of 0.3 s.
TEST(notices, a_banner_that_was_nearly_over_does_not_come_back) {
    popup_world w;
    notice_mgr::instance().show_notice_reward("Quest", "done");
    w.seconds(1.8f);
    ASSERT_EQ(w.count("notice_reward"), 1);
    notice_mgr::instance().show_notice("not enough gold");
    w.seconds(2.5f);
    EXPECT_EQ(w.count("notice") + w.count("notice_reward"), 0);
}

// A banner requested under a cover waits, and one that a cover interrupts after 0.3 s is shown
// again. After hide_notice it stays away, so that call has to forget an interrupted banner as well
// as remove the visible one.
TEST(notices, a_banner_waits_for_the_scene_below_a_loading_cover) {
    popup_world w;
    auto& covers = ns_loading::loading_helper::instance();
    covers.show_loading_tween(ns_scene::scene_enum::index::NONE, 0, 0);
    notice_mgr::instance().show_notice_reward("Quest", "done");
    w.seconds(1);
    EXPECT_EQ(w.count("notice_reward"), 0);
    covers.hide_all();
    w.seconds(0.3f);
    EXPECT_EQ(w.count("notice_reward"), 1);

    covers.show_loading_tween(ns_scene::scene_enum::index::NONE, 0, 0);
    scenes::root().child("popup_layers")->destroy();  // the cover brings another scene
    prefab::find("ui/popup_layers")->make(scenes::root());
    w.seconds(1);
    covers.hide_all();
    w.seconds(0.3f);
    EXPECT_EQ(w.count("notice_reward"), 1) << "it was there for only a moment";

    notice_mgr::instance().hide_notice();  // as at a new login, whose cover follows at once
    covers.show_loading_tween(ns_scene::scene_enum::index::NONE, 0, 0);
    w.seconds(1);
    covers.hide_all();
    w.seconds(0.3f);
    EXPECT_EQ(w.count("notice_reward"), 0) << "it told of the last player";
}

// A popup opened in the same frame leaves the notice alone, but closing it ends the notice: gone
// at 1.1 s, before its 1.5 s are over. In the second half the popup opens 0.7 s after the notice
// and counts as a new screen.
TEST(notices, a_notice_ends_when_the_screen_changes_but_not_with_its_own_action) {
    popup_world w;
    const auto open_popup = [] { ns_popup::popup_mgr::instance().show_common_popup("title", "text"); };
    notice_mgr::instance().show_notice("bought");
    open_popup();  // the same action
    w.seconds(0.7f);
    EXPECT_EQ(w.count("notice"), 1);
    ns_popup::popup_mgr::instance().hide(popup_enum::index::COMMON_POPUP);
    w.seconds(0.4f);
    EXPECT_EQ(w.count("notice"), 0);
    notice_mgr::instance().show_notice("bought");
    w.seconds(0.7f);
    open_popup();
    w.seconds(0.3f);
    EXPECT_EQ(w.count("notice"), 0) << "over the new popup";
}

TEST(notices, a_notice_in_a_battle_leaves_a_boss_s_bars_clear_or_else_the_top_row) {
    using monster_type = headless_battle::monster_type;
    for (auto type : {monster_type::NORMAL, monster_type::ELITE}) {
        popup_world w;
        headless_battle battle(w);
        battle.add_soldier(202);
        // The bars are put up for both monster types, so that the normal case has the same height
        // to compare with.
        node* bars = w.show_text(R"(<use template="battle/boss_bars"/>)");
        battle.start({{.index = type == monster_type::ELITE ? 2101 : 1101, .type = type}});
        notice_mgr::instance().show_notice("The monsters lose their temper!");
        w.seconds(0.5f);
        const node* line = live_path::first("notice/bg");
        ASSERT_TRUE(line);
        const float bars_top = bars->to_world(bars->rect()->local_area().high()).y;
        const area box = line->rect()->local_area();
        if (type == monster_type::ELITE)
            EXPECT_GE(line->to_world(box.low()).y, bars_top);
        else
            EXPECT_LE(line->to_world(box.high()).y, bars_top);
    }
}

TEST(notices, a_loading_notice_cancelled_in_its_first_frame_never_appears) {
    popup_world w;
    notice_mgr::instance().show_notice_loading(true);
    notice_mgr::instance().hide_notice_loading();
    w.seconds(0.5f);
    EXPECT_EQ(w.count("block"), 0);
}

TEST(notices, a_tooltip_stays_on_the_screen_and_points_at_its_target) {
    std::string words =
        "Every step through the maze takes one of these. Without any, the party loses health with each.";
    for (std::string_view corner : {"top_left", "top", "right", "bottom_right", "bottom_left", "center"}) {
        for (auto& text : {std::string("Food"), words, words + words}) {
            SCOPED_TRACE(format_text("{}: {}", corner, text));
            popup_world w;
            node* target = w.show_text(format_text("<panel anchor=\"{}\" size=\"40\"/>", corner));
            notice_mgr::instance().show_tooltip(target, text);
            w.seconds(0.5f);

            node* bubble = live_path::first("contents");
            ASSERT_TRUE(bubble);
            // Gives the bubble's edges in its parent's space, which the limits below take as 720
            // by 1280 units with the origin in the middle.
            vec2 low = bubble->position() + bubble->rect()->local_area().low();
            vec2 high = bubble->position() + bubble->rect()->local_area().high();
            EXPECT_GE(low.x, -360 + tooltip::BOUND_OFFSET_X);
            EXPECT_LE(high.x, 360 - tooltip::BOUND_OFFSET_X);
            EXPECT_GE(low.y, -640 + tooltip::BOUND_OFFSET_Y);
            EXPECT_LE(high.y, 640 - tooltip::BOUND_OFFSET_Y);
            vec2 pointed_at = bubble->parent()->to_local(target->rect()->world_center());
            EXPECT_TRUE(low.x < pointed_at.x && pointed_at.x < high.x);

            // Divides the world distance by the world length of one bubble unit, so that a change
            // of scale cancels out: 200 world units at 2 per bubble unit are 100.
            const auto distance = [&] {
                return (bubble->world_position() - target->rect()->world_center()).length() /
                       (bubble->to_world({1, 0}) - bubble->world_position()).length();
            };
            const float before = distance(), tolerance = tooltip::BOUND_OFFSET_Y;
            const vec2 screen = renderer::screen();
            renderer::set_screen({screen.x, screen.y * 1.5f});
            w.seconds(0.1f);
            EXPECT_NEAR(distance(), before, tolerance) << "after the window grew";
            // The renderer keeps the screen size, not w, so without this the next round could
            // start from the taller screen.
            renderer::set_screen(screen);
        }
    }
}
