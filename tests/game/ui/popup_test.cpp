/*
 * Tests how popups open, wait for each other, report their result and react to keys and touches.
 * Each test builds a popup_world, requests popups through w.popups, and waits before it looks,
 * since loading and fading take time. Callbacks write to local variables, which shows whether an
 * answer arrived once, twice or not at all. The lengths of the waits matter: some tests act in the
 * middle of loading or fading on purpose.
 */
#include <gtest/gtest.h>

#include "engine/assets/content.h"
#include "engine/input/input.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_index.h"
#include "game/economy/goods/goods_enum.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_type.h"
#include "game/modes/stage/stage_data_result.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/question.h"
#include "tests/game/ui/popup_world.h"

using ns_popup::popup_enum;
using popup_index = popup_enum::index;

namespace {

// Down and up come in the same frame, and just two frames follow, so a popup closed by the key may
// still be fading out when this returns.
void press_key(world& w, std::string_view in_key) {
    input::key_down(in_key);
    input::key_up(in_key);
    w.frames(2);
}

// Taps a point that only the popup's backdrop covers.
void tap_beside(world& w) {
    input::touch_down(0, {20, 20});
    w.frame();
    input::touch_up(0, {20, 20});
    w.frame();
}

}  // namespace

TEST(popups, every_way_of_closing_reports_its_result) {
    enum opened { MESSAGE, QUESTION, LABELLED, EXIT };
    constexpr std::string_view STAYS = "stays", NONE = "none", YES = "yes", NO = "no";
    struct {
        opened what;
        std::string_view how, result;
    } cases[] = {
        {MESSAGE, "yes", YES},     {MESSAGE, "beside", YES},
        {MESSAGE, "escape", YES},  {MESSAGE, "enter", YES},
        {QUESTION, "yes", YES},    {QUESTION, "no", NO},
        {QUESTION, "close", NONE}, {QUESTION, "escape", NONE},
        {QUESTION, "enter", YES},  {QUESTION, "beside", STAYS},
        {LABELLED, "yes", YES},    {LABELLED, "close", NO},
        {LABELLED, "escape", NO},  {LABELLED, "beside", STAYS},
        {EXIT, "yes", YES},        {EXIT, "no", NO},
        {EXIT, "escape", NONE},    {EXIT, "beside", STAYS},
    };
    // A plain message has one callback, and closing it in any of the listed ways calls it. A
    // question with a cross can be left without an answer (NONE), while closing the labelled one
    // counts as "no". STAYS means that the popup is still open and nothing was called.
    for (auto& each : cases) {
        SCOPED_TRACE(format_text("{} {}", each.what, each.how));
        popup_world w;
        std::vector<std::string_view> results;
        auto yes = [&] { results.push_back(YES); };
        auto no = [&] { results.push_back(NO); };
        if (each.what == MESSAGE) w.popups.show_common_popup("Bag", "It is full.", w.popups, yes);
        if (each.what == QUESTION)
            w.popups.show_common_popup(
                w.popups, {.title = "Tower", .text = "Leave it?", .yes = yes, .no = no, .has_cross = true});
        if (each.what == LABELLED)
            w.popups.show_common_confirm_popup(
                w.popups, {.title = "Fight", .text = "Faster?", .label = "Faster", .yes = yes, .no = no});
        if (each.what == EXIT)
            w.popups.show_exit_popup(w.popups, {.title = "Exit", .text = "Exit?", .yes = yes, .no = no});
        // Enter is not accepted as early as 0.3 s after opening, as the reward test near the end
        // checks, so the "enter" cases need this longer wait.
        w.seconds(0.6f);
        ASSERT_EQ(w.count("contents"), 1);

        if (each.how == "beside")
            tap_beside(w);
        else if (each.how == "enter" || each.how == "escape")
            press_key(w, each.how);
        else
            w.tap(each.how);
        w.seconds(0.3f);
        EXPECT_EQ(w.count("contents"), each.result == STAYS ? 1 : 0);
        bool has_result = each.result == YES || each.result == NO;
        EXPECT_EQ(results, has_result ? std::vector{each.result} : std::vector<std::string_view>{});
        // The exit popup pauses the game while it is open. Of the listed cases only EXIT with
        // "beside" leaves it open, so only that one expects a pause here.
        EXPECT_EQ(game_info_mgr::instance().is_pause(), each.what == EXIT && each.result == STAYS);
    }
}

TEST(popups, a_pause_does_not_hold_back_the_message_of_a_fatal_error) {
    popup_world w;
    game_info_mgr::instance().set_is_error(true);
    w.popups.show_common_popup("Tower", "Disconnected");
    // The pause is set after the request but before the popup has had a frame to open, so the
    // opening itself has to ignore it.
    game_info_mgr::instance().set_is_pause(true);
    w.seconds(0.3f);
    EXPECT_EQ(w.readable_text("message"), "Disconnected");
}

TEST(popups, a_callback_may_open_the_next_question) {
    for (bool is_paused : {false, true}) {
        SCOPED_TRACE(is_paused);
        popup_world w;
        game_info_mgr::instance().set_is_pause(is_paused);
        w.popups.show_common_popup("Tower", "Leave it?", w.popups,
                                   [&] { w.popups.show_common_popup("Tower", "Really?"); });
        w.seconds(0.3f);
        w.tap("yes");  // the next waits until the first has faded out
        // Has to cover the first popup's fade-out and then the opening of the next, hence longer
        // than the usual 0.3 s.
        w.seconds(1);
        ASSERT_EQ(w.count("contents"), 1);
        EXPECT_EQ(w.readable_text("message"), "Really?");
        w.tap("yes");
        w.seconds(0.3f);
        EXPECT_EQ(w.count("contents"), 0);
    }
}

// The request is cancelled first during the initial load and later, with "Third", after the popup
// has been open before. In both cases the cancelled text must not turn up, and in the first the
// new request must still get through.
TEST(popups, a_popup_closed_while_loading_is_not_shown_by_the_next_request) {
    popup_world w;
    w.popups.show_common_popup("First", "Never to be read");
    ASSERT_TRUE(w.popups.is_loading(popup_index::COMMON_POPUP));
    w.popups.hide(popup_index::COMMON_POPUP);
    w.popups.show_common_popup("Second", "To be read");
    w.seconds(0.3f);
    ASSERT_EQ(w.count("contents"), 1);
    EXPECT_EQ(w.readable_text("message"), "To be read");

    w.popups.hide(popup_index::COMMON_POPUP);
    w.seconds(0.3f);
    w.popups.show_common_popup("Third", "Closed for good");
    w.popups.hide(popup_index::COMMON_POPUP);
    w.seconds(0.3f);
    EXPECT_EQ(w.count("contents"), 0);
}

// With three popups open, the first key closes the message. The second is swallowed by the confirm
// popup, which has the back key turned off, and must not reach the one below. Once that is
// answered, the third key closes the last popup.
TEST(popups, the_back_key_closes_the_newest_first) {
    popup_world w;
    w.popups.show(popup_index::SLEEP_MODE_CONFIRM);
    w.popups.show_common_confirm_popup(
        w.popups, {.title = "Fight", .text = "Faster?", .is_hide_using_back_btn = false});
    w.popups.show_common_popup("Bag", "It is full.");
    w.seconds(0.3f);
    press_key(w, "escape");
    w.seconds(0.3f);
    EXPECT_FALSE(w.popups.is_show(popup_index::COMMON_POPUP));
    press_key(w, "escape");  // this one needs an answer and blocks the popups below it
    w.seconds(0.3f);
    EXPECT_TRUE(w.popups.is_show(popup_index::COMMON_CONFIRM_POPUP));
    w.tap("yes");
    w.seconds(0.3f);
    press_key(w, "escape");
    w.seconds(0.3f);
    EXPECT_FALSE(w.popups.is_show_anything());

    w.popups.show_common_popup("Bag", "It is full.");
    w.seconds(0.3f);
    w.popups.show(popup_index::OPTION);  // on a lower layer
    w.seconds(0.3f);
    press_key(w, "escape");
    w.seconds(0.3f);
    EXPECT_FALSE(w.popups.is_show(popup_index::OPTION));
    EXPECT_TRUE(w.popups.is_show(popup_index::COMMON_POPUP));

    // A result that opens under another window isn't closed unread.
    w.popups.show(popup_index::STAGE_RESULT_LOSE,
                  {ns_stage::stage_data_result{.result = ns_battle::battle_enum::result::FAIL}});
    w.seconds(0.3f);
    // OPTION above went first because it was the newest, in spite of its lower layer. Here the
    // newest is the result, yet the key closes the older message and leaves the result to be read.
    press_key(w, "escape");
    w.seconds(0.3f);
    EXPECT_FALSE(w.popups.is_show(popup_index::COMMON_POPUP));
    EXPECT_TRUE(w.popups.is_show(popup_index::STAGE_RESULT_LOSE));
}

TEST(popups, a_replaced_message_still_calls_back) {
    popup_world w;
    int results = 0;
    w.popups.show_common_popup("Bag", "It is full.", w.popups, [&] { ++results; });
    w.seconds(0.3f);
    press_key(w, "escape");
    // Asked for two frames after the key, while the first message is closing. Its callback must
    // run exactly once, neither lost nor repeated by the replacement.
    w.popups.show_common_popup("Shop", "It is closed.");
    w.seconds(0.3f);
    EXPECT_EQ(w.readable_text("message"), "It is closed.");
    EXPECT_EQ(results, 1);
}

TEST(popups, messages_wait_for_the_one_that_is_open) {
    // With no gap the three requests come in one frame, with 0.05 s the later ones arrive while
    // the first is still opening, and with 0.3 s it is fully open. The texts and the callbacks
    // must keep the order a, b, c each time.
    for (const float gap : {0.0f, 0.05f, 0.3f}) {
        SCOPED_TRACE(gap);
        popup_world w;
        std::string results;
        for (const std::string text : {"a", "b", "c"}) {
            w.popups.show_common_popup("Arena", text, w.popups, [&results, text] { results += text; });
            w.seconds(gap);
        }
        for (const auto text : {"a", "b", "c"}) {
            w.seconds(0.5f);
            ASSERT_EQ(w.count("contents"), 1);
            EXPECT_EQ(w.readable_text("message"), text);
            w.tap("yes");
        }
        w.seconds(0.5f);
        EXPECT_EQ(w.count("contents"), 0);
        EXPECT_EQ(results, "abc");
    }
}

// "a" is open and "c" waits when another popup covers them. A new "b" is shown on top at once, and
// after it "a" comes back. Asking for "a" again brings the covered one up instead of adding a
// copy: its callback runs once and "c" is next.
TEST(popups, a_message_is_read_at_once_if_a_popup_covers_the_open_one) {
    for (const std::string second : {"a", "b"}) {
        SCOPED_TRACE(second);
        popup_world w;
        std::string results;
        const auto tell = [&](const std::string& in_text) {
            w.popups.show_common_popup("Arena", in_text, w.popups,
                                       [&results, in_text] { results += in_text; });
            w.seconds(0.5f);
        };
        tell("a");
        tell("c");
        w.popups.show(popup_index::SLEEP_MODE_CONFIRM);
        w.seconds(0.5f);
        tell(second);
        w.tap("common_popup/yes");
        EXPECT_EQ(results, second);
        w.seconds(0.5f);
        EXPECT_EQ(w.readable_text("common_popup/message"), second == "b" ? "a" : "c")
            << "the covered one comes back";
    }
}

TEST(popups, a_message_that_waits_outlasts_its_scene_and_a_question_does_not) {
    popup_world w;
    w.popups.show_common_popup("Shop", "Thank you.");
    w.seconds(0.3f);
    // Two callbacks make this a question, which is dropped with its scene. The plain message after
    // it survives the rebuilt layers and the reset, and appears once the cover is gone.
    w.popups.show_common_popup("Shop", "Another?", w.popups, [] {}, [] {});
    w.popups.show_common_popup("Shop", "Your purchase is in the mail.");
    w.seconds(0.3f);
    scenes::root().child("popup_layers")->destroy();
    prefab::find("ui/popup_layers")->make(scenes::root());
    w.popups.reset();
    auto& covers = ns_loading::loading_helper::instance();
    covers.show_loading_tween(ns_scene::scene_enum::index::NONE, 0, 0);
    w.seconds(0.3f);
    EXPECT_EQ(w.count("contents/message"), 0) << "the loading scene would take it away unread";
    covers.hide_all();
    w.seconds(0.3f);
    EXPECT_EQ(w.readable_text("message"), "Your purchase is in the mail.");
    w.tap("yes");
    w.seconds(0.5f);
    EXPECT_EQ(w.count("contents"), 0);
}

TEST(popups, a_popup_reopened_while_closing_still_gets_the_back_key) {
    popup_world w;
    // The second round asks for the same popup while the first round's key is still closing it.
    // The last key must then find it open and close it for good.
    for (int i = 0; i < 2; ++i) {
        w.popups.show_common_popup("Bag", "It is full.");
        w.seconds(0.3f);
        if (i == 0) press_key(w, "escape");
    }
    press_key(w, "escape");
    w.seconds(0.3f);
    EXPECT_EQ(w.count("contents"), 0);
}

// The two presses are two frames apart. The first closes the message; the second reaches a confirm
// popup that has just come to the front, where escape may close it but enter must not say yes.
TEST(popups, a_second_quick_key_closes_the_next_popup_but_confirms_nothing) {
    for (const std::string key : {"escape", "enter"}) {
        SCOPED_TRACE(key);
        popup_world w;
        w.popups.show_common_confirm_popup(w.popups, {.title = "Fight", .text = "Faster?"});
        w.popups.show_common_popup("Bag", "It is full.");
        w.seconds(0.6f);
        press_key(w, key);
        press_key(w, key);
        w.seconds(0.3f);
        EXPECT_FALSE(w.popups.is_show(popup_index::COMMON_POPUP));
        EXPECT_EQ(w.popups.is_show(popup_index::COMMON_CONFIRM_POPUP), key == "enter");
    }
}

TEST(popups, a_popup_takes_no_touches_while_fading) {
    popup_world w;
    int results = 0;
    w.popups.show_common_popup("Bag", "It is full.", w.popups, [&] { ++results; });
    // Enough for the contents to exist, but too early for the fade-in to be over.
    w.frames(4);
    ASSERT_EQ(w.count("contents"), 1);
    w.tap_over("yes");
    EXPECT_EQ(results, 0);
    w.seconds(0.3f);
    w.tap("yes");
    // Lands during the fade-out after the accepted tap, so the count must stay at 1.
    w.tap_over("yes");
    EXPECT_EQ(results, 1);
}

TEST(popups, a_popup_that_rejects_its_arguments_is_never_shown) {
    popup_world w;
    // Goes through show with a hand-made question that has no text. The refusal must also clear
    // the popup's state, or is_show would still report it.
    w.popups.show(popup_index::COMMON_POPUP, {ns_popup::question{.title = "Only a title"}});
    w.seconds(0.3f);
    EXPECT_EQ(w.count("contents"), 0);
    EXPECT_FALSE(w.popups.is_show(popup_index::COMMON_POPUP));
}

TEST(popups, rewards_are_shown_with_their_message) {
    using goods = ns_goods::goods_enum::goods_type;
    popup_world w;
    // Three amounts give two entries and one amount gives one. The two non-zero amounts are both
    // gold and are still listed separately, and nothing of the first list may remain in the
    // second.
    for (auto& amounts : {std::vector{12500, 40, 0}, {3}}) {  // the second time it is cached
        ns_reward::reward_data_list rewards;
        for (int amount : amounts)
            rewards.add_item({ns_reward::reward_enum::type::GOODS, static_cast<int>(goods::GOLD), amount});
        w.popups.show_common_reward_popup("Week", "Well done.", rewards);
        w.seconds(0.3f);
        EXPECT_EQ(w.count("contents/count"), amounts.size() == 3 ? 2 : 1)
            << "an amount of zero is not listed";
    }
    press_key(w, "enter");  // nobody has read it yet
    w.seconds(0.3f);
    EXPECT_EQ(w.count("contents"), 1);
    // By now the popup has been open for about 0.6 s, so the same key is accepted.
    press_key(w, "enter");
    w.seconds(0.3f);
    EXPECT_EQ(w.count("contents"), 0);
}

TEST(popups, a_popup_without_a_template_does_not_block) {
    popup_world w;
    // The empty override makes the template unavailable. The failed load must end the loading
    // state and report one error, which is then removed from the list because it is expected.
    content::put("prefab/damage_meter/damage_meter.xml", std::nullopt);
    w.popups.show(popup_index::DAMAGE_METER);
    w.seconds(0.5f);
    EXPECT_FALSE(w.popups.is_loading(popup_index::DAMAGE_METER));
    EXPECT_EQ(w.errors.size(), 1u);
    w.errors.clear();
    // The override and the prefab cache are not part of w, so they are reset here; otherwise later
    // tests would miss the template too.
    content::clear_overrides();
    prefab::clear_cache();
}
