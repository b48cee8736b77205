// The step machine, the mask and the talk boxes, on the real tutorial screen without a battle.
#include <gtest/gtest.h>

#include "engine/host/live_path.h"
#include "engine/render/drawable.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_loop.h"
#include "game/tutorial/screens/talk_typing.h"
#include "game/tutorial/tutorial_info_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/world.h"

namespace {

using namespace ns_tutorial;
using story = tutorial_enum::index;
using command = tutorial_enum::state;

tutorial_mgr& machine() { return tutorial_mgr::instance(); }
bool is_recorded(story in_index) { return tutorial_info_mgr::instance().is_exist(in_index); }
// The pause that a tutorial puts on a battle. It is separate from is_pause(), which the skip
// question uses.
bool is_battle_paused() { return game_info_mgr::instance().is_pause_but_time_passed(); }

// Gives the machine what it needs outside a battle: the layers for its screen and two buttons that
// can serve as targets. What happens is collected in ends, with the sequence and whether it was
// skipped, and in clicks, with the names of the buttons that were really reached.
class tutorial_machine : public testing::Test, public owner {
  protected:
    // Declared first: it is still written to while the game shuts down.
    std::vector<std::pair<story, bool>> ends;

  protected:
    tutorial_machine() {
        game_loop::load_without_login();
        layers = prefab::find("ui/popup_layers")->make(scenes::root());
        w.show_text(R"(<box name="list" size="600 600">
                         <button name="target" size="100 40" gated="false"/>
                         <button name="other" size="100 40" at="0 200" gated="false"/>
                       </box>)");
        on(machine().event_end,
           [this](story in_index, bool in_is_skip) { ends.emplace_back(in_index, in_is_skip); });
        for (const char* name : {"target", "other"})
            on(live_path::first(name)->get<button>()->event_click,
               [this](button& in_button) { clicks.push_back(in_button.body().name()); });
    }

    // Plays the part of a screen that owns the wanted button: when the machine asks for this
    // command, it gets "target". Other commands stay unanswered, so a command that the script
    // never uses makes a listener that never helps.
    void answer_with_target(command in_command) {
        on(machine().event_state_change, [in_command](command in_asked, const args&) {
            if (in_asked == in_command) machine().next_step_using_obj(live_path::first("target"));
        });
    }

    world w;
    node* layers = nullptr;
    std::vector<std::string> clicks;
};

TEST_F(tutorial_machine, a_finished_sequence_starts_again_only_when_forced) {
    ASSERT_TRUE(machine().start(story::SHOP_BUY_EQUIP));
    EXPECT_TRUE(is_battle_paused());
    // Force overrides the record of finished sequences, but not a sequence that is still playing.
    EXPECT_FALSE(machine().start(story::HINT_FOOD, true));
    EXPECT_TRUE(machine().end(true));
    EXPECT_FALSE(machine().end(true));

    EXPECT_EQ(ends, (decltype(ends){{story::SHOP_BUY_EQUIP, true}}));
    EXPECT_EQ(machine().prev_index(), story::SHOP_BUY_EQUIP);
    EXPECT_EQ(w.count("tutorial"), 0);
    EXPECT_FALSE(is_battle_paused());
    // A skipped sequence counts as finished as well, so it needs force to play again.
    EXPECT_FALSE(machine().start(story::SHOP_BUY_EQUIP));
    EXPECT_TRUE(machine().start(story::SHOP_BUY_EQUIP, true));
}

TEST_F(tutorial_machine, a_blocking_popup_aborts_only_a_shop_lesson_and_records_nothing) {
    constexpr auto DETAIL = ns_popup::popup_enum::index::EQUIPMENT_DETAIL;
    machine().start(story::EQUIPMENT_ROTATION);
    EXPECT_TRUE(machine().check_popup_block_shop_tuto(DETAIL));
    // An abort is reported under NONE instead of the lesson's own index, and leaves no record, so
    // the lesson can still be started later.
    EXPECT_EQ(ends, (decltype(ends){{story::NONE, true}}));
    EXPECT_FALSE(is_recorded(story::EQUIPMENT_ROTATION));

    machine().start(story::PARTY_EQUIP);
    EXPECT_FALSE(machine().check_popup_block_shop_tuto(DETAIL));
}

TEST_F(tutorial_machine, two_advances_in_one_frame_both_count) {
    machine().start(story::SHOP_INVEN);
    machine().next_step(5);  // completes the first step's own advance
    EXPECT_EQ(machine().current_step(), 1);
    // No frame passes between the two calls, and yet the step goes from 1 to 3 instead of stopping
    // at 2.
    machine().next_step(-1);
    EXPECT_EQ(machine().current_step(), 3);
}

TEST_F(tutorial_machine, battles_never_stay_paused_without_a_screen) {
    machine().start(story::SHOP_BUY_EQUIP);
    // Takes the tutorial screen away in the middle of a sequence. Nobody could tap it to the end
    // any more, so the machine has to stop and lift the pause by itself.
    layers->destroy();
    EXPECT_FALSE(machine().is_playing_anything());
    EXPECT_FALSE(is_battle_paused());

    // A refused start must not leave the battle paused, since no end would follow to release it.
    EXPECT_FALSE(machine().start(story::SHOP_BUY_EQUIP));
    EXPECT_FALSE(is_battle_paused());
}

TEST_F(tutorial_machine, the_skip_question_pauses_the_game_only_while_it_is_open) {
    machine().start(story::SHOP_INVEN);
    w.tap("btn_skip");
    w.seconds(0.5f);
    EXPECT_TRUE(game_info_mgr::instance().is_pause());
    EXPECT_TRUE(machine().skip_confirm());  // the back key cancels it
    EXPECT_FALSE(game_info_mgr::instance().is_pause());
    EXPECT_EQ(w.count("yes"), 0);
    EXPECT_TRUE(machine().is_playing_anything());

    bool did_call_back = false;
    auto& popups = ns_popup::popup_mgr::instance();
    popups.show_common_popup("Arena", "The season is over.", popups, [&] { did_call_back = true; });
    w.seconds(0.5f);
    machine().skip_confirm();  // the back key closes another message too
    EXPECT_TRUE(did_call_back);

    // With the common popup gone there is nothing to ask the question with. The call reports false
    // and must not leave the game paused.
    scenes::find_by_tag("popup_common")->destroy();
    EXPECT_FALSE(machine().skip_confirm());
    EXPECT_FALSE(game_info_mgr::instance().is_pause());
}

TEST_F(tutorial_machine, a_story_that_begins_in_a_pause_closes_a_window_and_its_tooltip) {
    auto& popups = ns_popup::popup_mgr::instance();
    popups.show(ns_popup::popup_enum::index::OPTION);
    w.seconds(0.5f);
    ns_notice::notice_mgr::instance().show_tooltip(live_path::first("target")->get<button>(), "Tap it");
    w.seconds(0.5f);
    // The tooltip is listed as a popup too, so it counts beside the option window.
    EXPECT_EQ(popups.index_list().size(), 2);
    // The pause has to be in place before the start, since the test is about a story that finds
    // the game already paused.
    game_info_mgr::instance().set_is_pause(true);
    machine().start(story::SHOP_INVEN);
    EXPECT_TRUE(popups.index_list().empty());
}

TEST_F(tutorial_machine, the_skip_button_is_reachable_above_a_popup) {
    answer_with_target(command::FIND_BTN_ENTER);
    machine().start(story::PARTY_EQUIP);
    ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::OPTION);
    w.seconds(1);
    // If the window were not open, the taps below would prove nothing about the order of the
    // layers.
    ASSERT_TRUE(ns_popup::popup_mgr::instance().is_show(ns_popup::popup_enum::index::OPTION));
    w.tap("btn_skip");
    w.seconds(0.5f);
    w.tap("yes");
    w.seconds(0.5f);
    EXPECT_EQ(ends, (decltype(ends){{story::PARTY_EQUIP, true}}));
}

TEST_F(tutorial_machine, only_the_hole_passes_touches_also_after_its_target_moved) {
    answer_with_target(command::FIND_BTN_ENTER);
    machine().start(story::PARTY_EQUIP);
    w.seconds(0.5f);
    // The mask swallows this tap, so only the second one, over the hole, leaves a name in clicks.
    w.tap_over("other");
    w.tap_over("target");
    EXPECT_EQ(clicks, std::vector<std::string>{"target"});

    live_path::first("list")->rect()->set_anchored_position({0, -200});  // "other" is now where the hole was
    w.frames(2);
    w.tap_over("other");
    // The hand has moved along with the hole, and a tap on it goes through to the button below.
    // This makes the second click on "target", while "other" is still blocked at the place where
    // the hole used to be.
    w.tap_over("hand");
    EXPECT_EQ(clicks, (std::vector<std::string>{"target", "target"}));
    EXPECT_EQ(machine().current_step(), 2);
}

TEST_F(tutorial_machine, the_screen_stays_dark_from_one_target_to_the_next) {
    answer_with_target(command::FIND_BTN_ENTER);
    machine().start(story::PARTY_EQUIP);
    w.seconds(0.5f);
    const auto darkness = [] { return live_path::first("item_top")->get<drawable>()->tint().a; };
    // The fade has to be complete here, or the loop would be watching the screen still getting
    // dark.
    ASSERT_EQ(darkness(), 0.5f);
    machine().show(1);  // finds the first target once more
    // A fade that started over from clear would be over after a few frames, so the darkness is
    // checked after each one and not just at the end.
    for (int frame = 0; frame < 10; ++frame) {
        w.frame();
        EXPECT_GT(darkness(), 0.2f) << frame;
    }
}

TEST_F(tutorial_machine, a_guide_rectangle_is_measured_from_the_top_left_of_the_mask) {
    machine().start(story::PARTY_EQUIP);
    node* target = live_path::first("target");
    // The first two numbers shift the corner and the last two change the size. The button measures
    // 100 by 40, so 100 - 20 = 80 and 40 - 20 = 20 remain, and its corner at 310, 420 moves to
    // 320, 430.
    const guide_rect rect = machine().calc_rect_ui(live_path::first("other"), {10, 10, -20, -20});
    EXPECT_TRUE(rect && tutorial_mgr::is_same_rect(*rect, {320, 430, 80, 20}));
    target->set_active(false);
    // An inactive target is refused, and the step is not taken.
    EXPECT_FALSE(machine().next_step_using_obj(target));
}

TEST_F(tutorial_machine, a_target_that_never_appears_frees_the_player) {
    answer_with_target(command::FIND_BTN_SAVE);  // somebody listens, but never to this hint
    machine().start(story::HINT_FOOD);
    // This hint has no skip question, so the back key offers no way out and the waiting time has
    // to end it.
    EXPECT_FALSE(machine().skip_confirm());
    w.seconds(7);
    w.tap("other");
    // The hint ends as finished and not as skipped, although its target was never found.
    EXPECT_EQ(ends, (decltype(ends){{story::HINT_FOOD, false}}));
}

TEST_F(tutorial_machine, a_delayed_start_ends_with_an_abort_and_with_its_scene) {
    answer_with_target(command::FIND_BTN_SAVE);  // or the hint would end at once
    for (const bool is_scene_over : {false, true}) {
        machine().start_after_delay(story::HINT_FOOD, true, 0.5f);
        EXPECT_TRUE(machine().is_start_reserved());
        // The cast gives both branches the type void, which the conditional operator needs here.
        is_scene_over ? layers->destroy() : void(machine().abort());
        EXPECT_FALSE(machine().is_start_reserved());
        // The new layers are there before the delay is over. A start that survived its scene would
        // therefore have a screen to appear on and be noticed.
        if (is_scene_over) prefab::find("ui/popup_layers")->make(scenes::root());
        w.seconds(1);
        EXPECT_FALSE(machine().is_playing_anything()) << is_scene_over;
    }
}

TEST_F(tutorial_machine, a_tap_completes_the_text_before_the_next_one_advances) {
    machine().start(story::SHOP_INVEN);
    w.seconds(0.5f);
    // The first tap completes the text that is still being typed and leaves the script at step 1.
    // The second one finds the text complete and moves on to step 2.
    for (const int step : {1, 2}) {
        w.tap_over("other");
        w.frames(2);
        EXPECT_EQ(machine().current_step(), step);
    }
    // The talk screen took both taps, although they were aimed at a button below it.
    EXPECT_TRUE(clicks.empty());
}

TEST_F(tutorial_machine, guidance_that_several_steps_show_is_typed_once) {
    // Acts like a step that clears the screen and shows the same guidance again. The result is 0
    // when typing has just begun and -1 when the whole text is visible.
    const auto show_guide = [] {
        machine().event_tutorial_ui_reset.raise(true);
        machine().event_talk_show.raise({.text = "Drag it", .msg_type = tutorial_enum::msg_type::SIMPLE});
        return live_path::first("talk_simple_top/txt_desc")->get<label>()->visible_characters();
    };
    machine().start(story::HINT_FOOD);
    EXPECT_EQ(show_guide(), 0);
    EXPECT_EQ(show_guide(), -1);
    machine().event_tutorial_ui_reset.raise(true);
    // These frames pass with no talk after the reset, so the guidance is really gone and the next
    // showing types it from the start.
    w.frames(2);
    EXPECT_EQ(show_guide(), 0);
}

TEST_F(tutorial_machine, typing_counts_characters_and_not_bytes_markup_or_blanks) {
    // The numbers are the visible characters after each stroke. A blank comes along with the
    // letter before it, so "a b" goes from 2 to 3 and takes two strokes, or 0.06 seconds. Tags are
    // not counted.
    const std::pair<const char*, std::vector<int>> CASES[] = {
        {"a b", {2, 3}},
        {"<color=#ffe06b>배낭</color> 싸기", {1, 3, 4, 5}},
        {"<b>ผู้</b>กล้า", {1, 2, 3, 4}},  // a Thai letter appears together with its marks
    };
    const ref<label> txt = w.show_text("<text/>")->get<label>();
    for (const auto& [text, expected] : CASES) {
        txt->set_text(text);
        talk_typing typing(*txt, txt);
        EXPECT_FLOAT_EQ(typing.calc_duration(), 0.03f * expected.size()) << text;
        typing.play();
        std::vector<int> shown;
        while (typing.is_typing()) {
            w.frame();
            // A negative count means that everything is visible, so the label's full number of
            // characters stands in for it.
            const int count = txt->visible_characters() < 0 ? txt->characters() : txt->visible_characters();
            // Drops frames in which nothing new appeared, which leaves one entry for each stroke
            // whatever the frame rate.
            if (count > 0 && (shown.empty() || shown.back() != count)) shown.push_back(count);
        }
        EXPECT_EQ(shown, expected) << text;
    }
}

TEST_F(tutorial_machine, the_record_keeps_the_order_of_finishing) {
    auto& record = tutorial_info_mgr::instance();
    // An empty record is saved as null and not as an empty object.
    EXPECT_EQ(record.save_to_str(), R"({"items":null})");
    record.push_data(story::SHOP_INVEN);
    record.push_data(story::INTRO_TITLE);
    // A sequence that is already recorded is refused and keeps its first place.
    EXPECT_FALSE(record.push_data(story::SHOP_INVEN));
    // The keys are the numbers of the sequences. 7 stands before 6 because it was finished first,
    // so the saved text must not be sorted by key.
    EXPECT_EQ(record.save_to_str(), R"({"items":{"7":true,"6":true}})");
}

}  // namespace
