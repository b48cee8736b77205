/*
 * Tests the small UI helpers: input locks, fades, screen covers, language texts, box placement,
 * animations, tweens and the text field. Each test builds a world of its own, starts an effect and
 * lets a measured time pass, then looks at the state just before and just after the effect should
 * end. The waits are therefore tied to the durations given in the same test, and changing one
 * means working out the other again.
 */
#include <gtest/gtest.h>

#include "engine/input/input.h"
#include "engine/motion/animator.h"
#include "engine/render/group.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/effects/screen_cover.h"
#include "game/ui/effects/tween_mgr.h"
#include "game/ui/effects/ui_fade.h"
#include "game/ui/effects/util_ani.h"
#include "game/ui/util_rect_transform.h"
#include "game/ui/util_ui_mgr.h"
#include "tests/game/ui/popup_world.h"

TEST(util_ui_mgr, a_panel_is_disabled_until_the_last_lock_ends) {
    // Run with a usable and an unusable panel, because the end of a lock must bring back the
    // earlier state and not simply enable the panel.
    for (bool was_usable : {true, false}) {
        world w;
        auto* panel = w.show_text("<box/>")->rect();
        group& rules = panel->body().add<group>();
        rules.set_usable(was_usable);
        std::string log;
        auto& locks = util_ui_mgr::instance();
        locks.set_input_lock(panel, 1, [&] { log += "locked "; }, [&] { log += "first "; });
        w.seconds(0.5f);
        // The second lock starts at 0.5 and so ends at 1.5 seconds. The checks fall at 1.4, still
        // locked, and at 1.6, released. It also replaces the first lock's end callback, which is
        // why "first " is missing from the log.
        locks.set_input_lock(panel, 1, {}, [&] { log += "second"; });
        w.seconds(0.9f);
        EXPECT_FALSE(rules.is_usable());
        w.seconds(0.2f);
        EXPECT_EQ(rules.is_usable(), was_usable);
        EXPECT_EQ(log, "locked second");

        // A lock whose panel is destroyed ends silently: its callback must not run once the second
        // is over.
        locks.set_input_lock(panel, 1, {}, [&] { log += "never"; });
        panel->body().destroy();
        w.seconds(1.1f);
        EXPECT_EQ(log, "locked second");
    }
}

TEST(ui_fade, deactivates_only_after_fading_out) {
    world w;
    auto* made = w.show_text(R"(<box component="ui_fade" duration="0.5"/>)")->get<ui_fade>();
    node& body = made->body();
    EXPECT_FALSE(made->show()) << "it is visible";
    EXPECT_TRUE(made->hide());
    // 0.3 of the 0.5 seconds: still fading, so still active. After the same wait again, 0.6
    // seconds have passed and the box is off.
    w.seconds(0.3f);
    EXPECT_TRUE(body.is_active());
    w.seconds(0.3f);
    EXPECT_FALSE(body.is_active());
    EXPECT_TRUE(made->show());
    // Showing begins from transparent, not from the alpha at which the box was hidden.
    EXPECT_EQ(body.get<group>()->alpha(), 0);
    w.seconds(0.6f);
    EXPECT_EQ(body.get<group>()->alpha(), 1);
    made->hide();
    made->show();
    w.seconds(0.6f);
    EXPECT_TRUE(body.is_active()) << "shown again in the same frame";
    // hide goes by the alpha: a box that is already transparent counts as hidden, so the call
    // returns false and leaves it active.
    body.get<group>()->set_alpha(0);
    EXPECT_FALSE(made->hide());
    EXPECT_TRUE(body.is_active());
}

TEST(screen_cover, a_flash_keeps_an_existing_dark_cover) {
    popup_world w;
    auto& events = game_event_mgr::instance();
    // Only active covers count, as an inactive one may remain in the scene.
    auto covers_seen = [] {
        auto all = scenes::root().all_below<screen_cover>();
        return std::ranges::count_if(all, [](auto* each) { return each->body().is_active(); });
    };
    events.event_fade.raise({0, 0, 0}, 0.5f, 0, 1, false, false);
    w.seconds(0.6f);
    // The flash lasts 0.4 seconds. At 0.2 it lies over the dark cover, which makes two, and at 0.5
    // only the dark one is left.
    events.event_blink.raise({}, 0.4f, 0, 1);
    w.seconds(0.2f);
    EXPECT_EQ(covers_seen(), 2);
    w.seconds(0.3f);
    EXPECT_EQ(covers_seen(), 1);
    // The way back from 1 to 0; this time no active cover may remain at the end.
    events.event_fade.raise({0, 0, 0}, 0.5f, 1, 0, true, false);
    w.seconds(0.6f);
    EXPECT_EQ(covers_seen(), 0);
}

TEST(text_common, uses_each_languages_brackets) {
    world w;
    auto& texts = lang_mgr::instance();
    texts.init_base(true, lang_mgr::lang_type::ENG);
    auto* made =
        w.show_text(R"(<text name="it" component="text_common" str_lang="YES" add_type="bracket_hard"/>)");
    EXPECT_EQ(w.readable_text("it"), format_text("<{}>", texts.get_text("YES")));
    texts.init_base(true, lang_mgr::lang_type::GER);
    EXPECT_EQ(w.readable_text("it"), format_text("<{}>", texts.get_text("YES")));
    // Once other words have been set on the label, a change of language must leave them alone.
    made->get<label>()->set_text("Other words");
    texts.init_base(true, lang_mgr::lang_type::ENG);
    EXPECT_EQ(w.readable_text("it"), "Other words");
}

TEST(util_rect_transform, a_detail_box_is_placed_where_it_fits) {
    // The box is 60 high at a scale of 2, so 120, and the item is 30 high: their middles lie 15 +
    // 10 + 60 = 85 apart. Above an item at 150 the box would reach 295, past the upper edge at
    // 200, so it goes to 150 - 85 = 65. Sideways its middle stops at 300 - 10 - 50 = 240.
    struct {
        vec2 what, box;  // their middles
    } const CASES[] = {
        {{0, 0}, {0, 85}},        // above
        {{0, 150}, {0, 65}},      // below, near the top
        {{-280, 0}, {-240, 85}},  // 10 from the side
        {{290, 150}, {240, 65}},
    };
    for (auto& each : CASES) {
        world w;
        node* made = w.show_text(format_text(
            R"(<box size="600 400"><box at="{} {}" size="40 30"/><box pivot="0 1" size="100 60" scale="1 2"/></box>)",
            each.what.x, each.what.y));
        rectangle* box = made->children()[1]->rect();
        EXPECT_TRUE(util_rect_transform::set_pos_contents(made->children()[0]->rect(), box, 10));
        // Middles are compared, so the box's pivot in a corner and its scale have to be allowed
        // for by the placement.
        vec2 at = made->to_local(box->world_center());
        EXPECT_LT((at - each.box).length(), 0.01f) << at.x << " " << at.y;
    }
}

TEST(util_ani, an_animation_can_ignore_the_game_speed) {
    world w;
    auto clips = clips::read("test", "clip idle loop 1\n  x 0: 0, 1: 5\nclip lock 0.5\n  x 0: 0, 0.5: 5\n");
    auto* made = &w.show_text("<node/>")->add<animator>();
    made->set_clips(clips.get());
    game_info_mgr::instance().set_game_speed(2);
    EXPECT_TRUE(util_ani::ani_play(made, "idle"));
    EXPECT_EQ(made->speed(), 1);
    EXPECT_FALSE(util_ani::ani_play_origin(made, "dance"));
    EXPECT_EQ(made->speed(), 1) << "nothing changes without the state";
    EXPECT_TRUE(util_ani::ani_play_origin(made, "lock"));
    // ani_play_origin cancels the game speed: 0.5 times 2 is the clip's own pace. ani_play left
    // the speed at 1 and so follows the game.
    EXPECT_EQ(made->speed(), 0.5f);
    EXPECT_FALSE(util_ani::ani_play({}, "lock"));
}

TEST(tween_mgr, a_fade_out_can_be_turned_round_and_a_count_replaces_the_last) {
    using namespace ns_tween_lib::tween_mgr;
    world w;
    node* box = w.show_text(R"(<panel size="100"/>)");
    set_visible_with_fade(box, false, 0.2f);
    w.seconds(0.1f);
    // Turned round halfway. The first fade would have ended at 0.2 seconds, and its end must no
    // longer switch the box off.
    set_visible_with_fade(box, true, 0.2f);
    w.seconds(0.3f);
    EXPECT_TRUE(box->is_active());

    float shown = 0;
    value_tween(*box->rect(), 0, 100, 1, [&](float in_value) { shown = in_value; });
    // A new count on the same rectangle replaces the one still running; otherwise the first would
    // have brought shown to 100 after its second. The fade on the same box is no count and has to
    // run on beside it.
    value_tween(*box->rect(), 0, 5, 0.1f, [&](float in_value) { shown = in_value; });
    set_visible_with_fade(box, false, 0.2f);
    w.seconds(1.1f);
    EXPECT_EQ(shown, 5);
    EXPECT_FALSE(box->is_active());
}

TEST(motion, a_resize_does_not_displace_what_is_being_animated) {
    world w;
    node* parent = w.show_text(R"(<box size="400"><box name="card" anchor="top" size="50">
        <with component="mover" by="0 -40" arrives="true" seconds="0.5"/></box></box>)");
    w.seconds(0.1f);
    // The parent grows 0.1 seconds into a move of 0.5. The card must still arrive at its own
    // place, 0 from the top anchor, wherever that edge is now.
    parent->rect()->set_height(800);
    w.seconds(0.6f);
    EXPECT_NEAR(parent->child("card")->rect()->anchored_position().y, 0, 0.01f);
}

TEST(text_field, applies_the_keys_of_one_frame_in_order_and_pastes) {
    world w;
    w.show_text(R"(<input name="field"/>)");
    w.tap("field");
    input::type("ac");
    input::key_down("left"), input::key_up("left");
    // Typing, the left key and the paste all fall into one frame. Taken in order they put the
    // caret between a and c before the paste; the line break becomes a space and the backspace
    // character is dropped, giving "ab c".
    input::paste("b\n\b");
    w.frames(2);
    EXPECT_EQ(w.readable_text("field"), "ab c");
}
