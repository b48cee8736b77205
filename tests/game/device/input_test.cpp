/*
 * Feeds raw touches and keys into a test world and checks who receives them. The tests cover the
 * choice between UI and world, dragging on a node, the blocking of clicks during a drag or scroll,
 * and a key bound in a template. Input calls take effect when a frame runs, so a touch is followed
 * by at least one frame before its result is read. Touch positions are in pixels with y pointing
 * up and the screen's centre at (360, 640), while the templates place nodes relative to that
 * centre.
 */
#include <gtest/gtest.h>

#include "engine/input/input.h"
#include "engine/render/canvas.h"
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/device/input/input_key_board.h"
#include "game/device/input/touch_checker_ui.h"
#include "game/device/input/ui_raycast_mgr.h"
#include "tests/game/ui/popup_world.h"

TEST(input, ui_takes_touches_before_the_world) {
    popup_world w;
    w.show_text(R"(<canvas layer="hud">
        <panel name="clock" at="-200 0" size="100 100"><panel name="hand" size="20 20"/></panel>
        <panel name="menu" at="200 0" size="100 100"><with component="ns_raycast::ui_raycast_obj"/>
            <panel name="item" size="50 50"/></panel></canvas>)");
    w.frame();
    auto& rays = ns_raycast::ui_raycast_mgr::instance();
    auto* clock = scenes::find_by_name("clock");
    auto* hud = clock->find_above<canvas>();
    // Taps first, because is_collision_current_pos judges the latest touch position.
    auto is_for_screen = [&](std::string_view in_path) {
        w.tap(in_path);
        return rays.is_collision_current_pos();
    };
    // The item carries no raycast component itself and counts through its parent menu; the clock
    // has none, so its touches are left to the world.
    EXPECT_TRUE(is_for_screen("item"));
    EXPECT_FALSE(is_for_screen("clock"));
    vec2 place;
    EXPECT_TRUE(rays.compute_raycast(*clock, *hud, place)) << "through the UI that covers it";
    EXPECT_FALSE(rays.compute_raycast(*scenes::find_by_name("item"), *hud, place));
    w.popups.show_common_popup("Bag", "It is full.");
    w.seconds(0.3f);
    EXPECT_TRUE(rays.is_collision_current_pos()) << "the popup's backdrop covers everything";
    EXPECT_FALSE(rays.compute_raycast(*clock, *hud, place));
}

TEST(input, dragging_an_object_raises_events_and_blocks_clicks) {
    world w;
    w.show_text(R"(<panel name="map" size="600 600"><button name="town" at="0 200" text="Town"/></panel>)");
    w.frame();
    node* map = scenes::find_by_name("map");
    struct : owner {
    } listener;
    for (bool may_begin_on_buttons : {false, true}) {
        // Made by hand and not part of the scene, so the helpers below call update after each
        // frame.
        ns_touch_checker::touch_checker_ui checker(map, may_begin_on_buttons);
        vec2 moved;
        int ends = 0;
        listener.on(checker.event_drag, [&](vec2 in_step) { moved = moved + in_step; });
        listener.on(checker.event_drag_end, [&] { ++ends; });
        // In pixels; 100 pixels are one world unit.
        auto drag = [&](vec2 in_from, vec2 in_by) {
            moved = {};
            input::touch_down(0, in_from);
            w.frame(), checker.update();
            input::touch_move(0, in_from + in_by);
            w.frame(), checker.update();
            return moved;
        };
        auto lift = [&] {
            input::touch_up(0, {0, 0});
            w.frame(), checker.update();
        };
        // Nine pixels on each axis are too few to start a drag. The count of ends is still 1
        // further down, so such a touch raises no end event either.
        EXPECT_EQ(drag({360, 600}, {9, -9}), vec2());
        lift();
        // 50 pixels to the left are 50 / 100 = 0.5 world units.
        EXPECT_NEAR(drag({360, 600}, {-50, 0}).x, -0.5f, 1e-3f);
        // Buttons are refused while the drag lasts and allowed again as soon as it ends, even with
        // fingers still down.
        EXPECT_FALSE(game_mgr::instance().btn_click());
        input::touch_down(1, {360, 500});  // a second finger ends it
        w.frame(), checker.update();
        EXPECT_EQ(ends, 1);
        EXPECT_TRUE(game_mgr::instance().btn_click());
        input::touch_up(1, {360, 500});
        w.frame(), checker.update();
        // Finger 0 is still down after the second one is lifted, but the drag that ended must not
        // resume with it.
        moved = {};
        input::touch_move(0, {360, 600});
        w.frame(), checker.update();
        EXPECT_EQ(moved, vec2()) << "until all fingers are lifted";
        lift();
        // The button is centred at y = 640 + 200 = 840, so this touch begins on it and drags only
        // if the checker accepts that.
        EXPECT_EQ(drag({360, 840}, {50, 0}).x > 0, may_begin_on_buttons);
        lift();
    }
}

TEST(input, a_scrolling_list_blocks_clicks_from_other_fingers) {
    world w;
    w.show_text(
        R"(<node><scroll at="0 300" size="300 300"><panel part="content" anchor="top_edge" height="900"/></scroll>
        <button name="buy" at="0 -300" text="Buy"/></node>)");
    int clicks = 0;
    struct : owner {
    } listener;
    listener.on(scenes::find_by_name("buy")->get<button>()->event_click, [&](button&) { ++clicks; });
    w.frame();
    auto tap = [&] {
        // The centre of the buy button, at y = 640 - 300 = 340.
        input::touch_down(1, {360, 340});
        w.frames(2);
        input::touch_up(1, {360, 340});
        w.frames(2);
        return clicks;
    };
    input::touch_down(0, {360, 900});
    w.frames(2);
    // Far enough to make the list scroll; finger 0 then stays down during the first tap.
    input::touch_move(0, {360, 950});
    w.frames(2);
    EXPECT_EQ(tap(), 0);
    input::touch_up(0, {360, 950});
    w.frames(2);
    // The same tap now counts, so it was the scrolling that blocked the first one.
    EXPECT_EQ(tap(), 1);
}

TEST(input, a_key_triggers_its_template_action) {
    world w;
    node* made = w.show_text(R"(<node component="input_key_board" key="a" when="released" act="onNext"/>)");
    int calls = 0;
    // The act attribute is matched by name, so the function is offered under the name used in the
    // template.
    made->get<input_key_board>()->offer_action("onNext", [&](const action_call&) { ++calls; });
    input::key_down("a");
    w.frames(2);
    // The template asks for "released", so holding the key for two frames does nothing.
    EXPECT_EQ(calls, 0);
    input::key_up("a");
    w.frames(2);
    EXPECT_EQ(calls, 1);
}
