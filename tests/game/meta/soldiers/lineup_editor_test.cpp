/*
 * Plays the lineup editor by touch in a headless world and compares the slots being edited, and
 * the saved ones, with what a player would expect. The fixture turns names on the screen into
 * pixel positions and builds a drag out of press, move and release, letting frames pass after each
 * so that the editor can react. Changes in the full editor stay in a temporary lineup until they
 * are saved, whereas the automatic lineup outside the edit mode, the picker and the compact editor
 * write to the saved one directly. Slots hold soldier indexes, with -1 for an empty slot.
 */
#include <random>
#include <set>

#include "engine/input/input.h"
#include "engine/render/renderer.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/scroll_view.h"
#include "game/meta/soldiers/party/screens/contents_lineup.h"
#include "game/meta/soldiers/party/util_party_auto.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/ui/popups/popup_index.h"
#include "tests/game/meta/soldiers/soldier_screens_fixture.h"

using namespace ns_party;

namespace {

// The touch helpers build on each other: drag() uses pick_up(), which uses press() and move().
// Tests call the smaller ones when they need to stop in the middle of a gesture.
class lineup_editor : public soldier_screens {
  protected:
    // Aldo and Brogan in front, and enough soldiers on the bench for it to scroll.
    void open_in_edit_mode() {
        set_up({"lineup 202 102"});
        own({101, 103, 104, 105, 106, 201, 203, 204, 205, 301, 302, 303});
        ASSERT_TRUE(open(popup::PARTY_LINEUP));
        tap("btn_edit");
    }

    // In pixels, which are canvas units on this screen.
    static vec2 middle(std::string_view in_name) {
        // One world unit is 100 pixels and the world's origin is the middle of the screen, so a
        // node at x = 1 lies 100 pixels right of the middle. The name must be on the screen, as
        // the result of the search is not checked.
        return scenes::find_by_name(in_name)->rect()->world_center() * 100 + renderer::screen() / 2;
    }
    // The first frame delivers the touch before any hold time passes. The finger stays down until
    // release() is called for the same finger.
    void press(vec2 in_place, float in_hold_sec = 0, int in_finger = 0) {
        input::touch_down(in_finger, in_place);
        w.frame();
        w.seconds(in_hold_sec);
    }
    void move(vec2 in_place) {
        input::touch_move(0, in_place);
        w.frames(2);
    }
    void release(vec2 in_place, int in_finger = 0) {
        input::touch_up(in_finger, in_place);
        w.frames(3);
    }
    // A quick sideways move of 20 pixels is enough to start a drag. An upward one on a bench card
    // would scroll the list instead.
    void pick_up(std::string_view in_name) {
        press(middle(in_name));
        move(middle(in_name) + vec2{20, 0});
    }
    void drag(std::string_view in_name, vec2 in_to) {
        pick_up(in_name);
        move(in_to);
        release(in_to);
    }
};

}  // namespace

TEST_F(lineup_editor, a_touch_on_a_bench_card_is_exactly_one_of_tap_scroll_drag_and_long_press) {
    open_in_edit_mode();
    auto& bench = *scenes::find_by_name("bench")->find_below<scroll_view>();
    // The direction decides for a quick touch: mostly vertical scrolls, mostly sideways drags.
    // After 0.2 seconds of holding a vertical move drags too, and after 0.6 the info popup has
    // opened and a later move no longer starts a drag.
    const struct {
        float hold_sec;
        vec2 move;
        std::string_view expected;
    } gestures[] = {{0.3f, {}, "tap"},       {0, {5, 60}, "scroll"}, {0, {40, 10}, "drag"},
                    {0.2f, {0, 60}, "drag"}, {0.6f, {}, "info"},     {0.6f, {40, 0}, "info"}};
    for (auto& gesture : gestures) {
        const vec2 start = middle("entry_301");
        // Everything that happens is appended, so a touch that does two things gives a text such
        // as "dragscroll" and fails.
        std::string happened;
        press(start, gesture.hold_sec);
        move(start + gesture.move / 2);
        move(start + gesture.move);
        if (w.count("ghost")) happened += "drag";
        // Position 1 is the top of the list. It has to be read before the finger returns to its
        // start, which would scroll the list back.
        if (bench.position().y < 0.99f) happened += "scroll";
        move(start);  // back on the card, where a plain button would click
        release(start);
        if (party().is_deploy_mode()) happened += "tap";
        if (is_open(popup::SOLDIER_MINI_INFO)) happened += "info";
        EXPECT_EQ(happened, gesture.expected) << gesture.hold_sec << " s, by " << gesture.move.x;

        // The gestures share one editor, so the popup, the chosen soldier and the scroll position
        // are put back before the next one.
        ns_popup::popup_mgr::instance().hide(popup::SOLDIER_MINI_INFO, false);
        party().reset_deploy();
        bench.stop();
        bench.set_position_y(1);
        w.seconds(0.6f);  // a new touch, not the second of a double tap
    }

    bench.turn_wheel(-1);
    // The same 0.6 seconds opened the info popup above. Here the touch is spent on stopping the
    // list and must not count as a long press.
    press(middle("entry_301"), 0.6f);  // stops the gliding list
    release({});
    EXPECT_FALSE(is_open(popup::SOLDIER_MINI_INFO));
}

// The lineup lesson puts the first card into the front row, also for a player who has Mirel already.
TEST_F(lineup_editor, the_bench_shows_the_front_line_first_within_a_grade) {
    set_up({"lineup 202"});
    own({101, 102, 201});
    ASSERT_TRUE(open(popup::PARTY_LINEUP));
    tap("btn_edit");
    // 201 leads by its grade although it belongs at the back. 102 and 101 share a grade, so there
    // the front role decides.
    EXPECT_LT(middle("entry_201").x, middle("entry_102").x);
    EXPECT_LT(middle("entry_102").x, middle("entry_101").x);
}

TEST_F(lineup_editor, a_drop_goes_to_the_nearest_slot_in_reach) {
    open_in_edit_mode();
    drag("entry_301", middle("slot_3") + vec2{0, 100});  // 30 above the slot
    EXPECT_EQ(edited(), (slots{202, 102, -1, 301}));
    drag("entry_302", middle("slot_2") + vec2{0, 110});  // out of reach
    EXPECT_EQ(edited(), (slots{202, 102, -1, 301}));
    // Between slot 0 and slot 1 the nearer one wins, here slot 1. It holds 301, so the two
    // soldiers change places.
    drag("slot_3", middle("slot_0") + vec2{80, 0});  // in reach of two
    EXPECT_EQ(edited(), (slots{202, 301, -1, 102}));
    // Dropping on a filled slot sends its soldier, 202, back to the bench. Dropping a slot on the
    // bench empties it, but a drop in a corner of the screen leaves 102 where it was.
    drag("entry_302", middle("slot_0"));
    drag("slot_1", middle("bench"));
    drag("slot_3", {10, 10});
    EXPECT_EQ(edited(), (slots{302, -1, -1, 102}));
    EXPECT_EQ(w.count("entry_202"), 1);
    EXPECT_EQ(w.count("ghost"), 0);
    tap("entry_202");
    drag("slot_1", middle("slot_1"));  // a tap that slips, as there is nobody to drag
    EXPECT_EQ(edited(), (slots{302, 202, -1, 102}));
}

TEST_F(lineup_editor, a_chosen_soldier_whom_the_automatic_lineup_placed_is_not_placed_again) {
    open_in_edit_mode();
    // The tap chooses 301 for the next slot that is tapped, and this choice is still open while
    // the automatic lineup runs.
    tap("entry_301");
    tap("btn_auto");
    tap("yes");
    const slots automatic = edited();
    // Without 301 in the automatic lineup the tap below would be an ordinary placement and would
    // test nothing.
    ASSERT_TRUE(party().party_info_temp()->is_equipped(301));
    tap("slot_3");
    EXPECT_TRUE(shows_text("PARTY_ALREADY"));
    EXPECT_EQ(edited(), automatic);
    EXPECT_FALSE(party().is_deploy_mode());
}

TEST_F(lineup_editor, the_ghost_follows_into_another_editor_and_a_hidden_editor_stops_editing) {
    set_up({"lineup 202"});
    node* first = w.show("party/contents_lineup");
    ASSERT_TRUE(first->find_below<lineup::contents_lineup>()->refresh());
    w.frame();
    tap("btn_edit");
    pick_up("slot_0");
    EXPECT_EQ(w.count("ghost"), 1);
    // Hiding the editor in the middle of a drag has to end both the edit mode and the power
    // preview, as the finger is still down and no drop will follow.
    first->set_active(false);
    EXPECT_FALSE(party().is_party_set_mode());
    EXPECT_FALSE(party().is_drag_power_preview());
    release({});
    first->destroy();

    ASSERT_TRUE(open(popup::PARTY_LINEUP));
    tap("btn_edit");
    pick_up("slot_0");
    // The path matters: the ghost must now be under the popup's editor, not under the one that was
    // destroyed.
    EXPECT_EQ(w.count("party_lineup/ghost"), 1);
}

TEST_F(lineup_editor, closing_the_stage_selection_ends_the_edit_mode) {
    own({202});
    ASSERT_TRUE(open(popup::STAGE_SELECT));
    EXPECT_TRUE(party().is_party_set_mode()) << "an empty lineup opens in edit mode";
    tap("close");
    EXPECT_FALSE(party().is_party_set_mode());
}

TEST_F(lineup_editor, a_change_by_a_second_finger_cancels_the_drag) {
    open_in_edit_mode();
    pick_up("entry_301");
    // The second finger taps slot 1 and takes 102 out while the first still holds 301. The drag
    // began with another lineup, so it ends, and letting go over slot 2 places nobody.
    press(middle("slot_1"), 0, 1);
    release(middle("slot_1"), 1);
    EXPECT_EQ(w.count("ghost"), 0);
    release(middle("slot_2"));
    EXPECT_EQ(edited(), (slots{202, -1, -1, -1}));
}

TEST_F(lineup_editor, a_dragged_soldier_returns_when_the_window_loses_the_focus) {
    open_in_edit_mode();
    pick_up("entry_301");
    move(middle("slot_2"));
    EXPECT_NEAR(middle("ghost").x, middle("slot_2").x, 1) << "held where it was touched";
    // The ghost is over the empty slot 2, where a release would place 301. Losing the touch must
    // not be taken for a release.
    input::cancel_touches();
    w.frames(3);
    EXPECT_EQ(w.count("ghost"), 0);
    EXPECT_FALSE(party().is_drag_power_preview());
    EXPECT_EQ(edited(), (slots{202, 102, -1, -1}));
}

TEST_F(lineup_editor, random_edits_never_repeat_a_soldier_and_only_a_save_changes_the_saved_lineup) {
    set_up({"lineup 202"});
    own({101, 102, 208, 301, 302});
    auto& editor = *w.show("party/contents_lineup")->find_below<lineup::contents_lineup>();
    ASSERT_TRUE(editor.refresh());
    // The seed is fixed, so the generator gives the same numbers in every run.
    std::mt19937 random(7);
    const auto any_slot = [&] { return "slot_" + std::to_string(random() % 4); };
    const auto any_card = [&] {
        const auto& cards =
            scenes::find_by_name("bench")->find_below<scroll_view>()->content()->body().children();
        // Six soldiers are owned for four slots, so the bench does not run out of cards.
        return cards[random() % cards.size()]->name();
    };

    slots expected_saved = saved();
    std::set<slots> seen;
    for (int step = 0; step < 200; ++step) {
        // A save or a cancel ends the edit mode, so it is entered again before the next step, with
        // time for the screen to change.
        if (editor.set_mode_edit()) w.seconds(0.2f);
        switch (random() % 10) {
            case 0:
            case 1: w.tap(any_card()); break;
            case 2:
            case 3: w.tap(any_slot()); break;
            case 4: drag(any_card(), middle(any_slot())); break;
            case 5: drag(any_slot(), middle(any_slot())); break;
            case 6: drag(any_slot(), middle("bench")); break;
            case 7: util_party_auto().do_equip(); break;
            case 8: w.tap("btn_cancel"); break;
            // One step in ten saves. The edited lineup is noted before the tap, and no other step
            // may change what is expected of the saved one.
            default: expected_saved = edited(); w.tap("btn_save");
        }
        w.frames(2);
        const slots copy = edited();
        // Empty slots may repeat, soldiers may not.
        for (int soldier : copy) ASSERT_TRUE(soldier == -1 || std::ranges::count(copy, soldier) == 1) << step;
        ASSERT_EQ(saved(), expected_saved) << step;
        seen.insert(copy);
    }
    // Without this the test would also pass if the taps and drags hit nothing.
    EXPECT_GT(seen.size(), 20u);
}

// Front roles: 102, 103, 202, 204, 205. The others belong at the back. The hundreds give the grade.
TEST_F(lineup_editor, the_automatic_lineup_fills_each_line_with_its_best) {
    // With no soldier owned there is nobody to place, and the call reports this.
    EXPECT_FALSE(util_party_auto().do_equip());
    // Each step adds to the ones before it. The first two slots are the front: with 102 as the
    // sole front role, the best of the others fills the second. Once 202 arrives, both places go
    // to front roles, 208 and 104 take the back, and 101 drops out.
    const std::pair<std::string_view, slots> steps[] = {
        {"soldier 101", {101, -1, -1, -1}},
        {"soldier 104", {104, 101, -1, -1}},                   // the higher index breaks the tie
        {"soldier 102", {102, 104, 101, -1}},                  // one front role: the best other joins it
        {"soldier 101 lv 9", {102, 101, 104, -1}},             // power
        {"soldier 104 transcendence 1", {102, 104, 101, -1}},  // ranks before power
        {"soldier 208", {102, 208, 104, 101}},                 // grade before ranks
        {"soldier 202", {202, 102, 208, 104}},
        {"pieces 301 50", {202, 102, 208, 104}},  // not unlocked
    };
    for (auto& [line, expected] : steps) {
        set_up({line});
        ASSERT_TRUE(util_party_auto().do_equip());
        EXPECT_EQ(saved(), expected) << line;
    }

    struct picky_mode : util_party_auto_abstract {
        bool is_pickable(const soldier_info& in_info) const override {
            return in_info.soldier_index() != 102;
        }
        int compare_content(const soldier_info& in_lhs, const soldier_info& in_rhs) const override {
            // Negative puts the left one first, so 101 comes before everyone else. The result
            // shows that this outranks even the grade: 101 joins 202 in front, ahead of 208.
            return (in_rhs.soldier_index() == 101) - (in_lhs.soldier_index() == 101);
        }
    };
    ASSERT_TRUE(picky_mode().do_equip());
    EXPECT_EQ(saved(), (slots{202, 101, 208, 104}));
}

TEST_F(lineup_editor, the_picker_and_the_compact_editor_change_the_saved_lineup_at_once) {
    set_up({"lineup 202 102 208", "soldier 101", "soldier 301"});
    ASSERT_TRUE(open(popup::SOLDIER_PARTY_MANAGE));
    tap("candidate#0");
    EXPECT_EQ(saved(), (slots{202, 102, 208, 101}));
    // The lineup is full now, so this tap only chooses 301, and the four arrows offer the slots to
    // replace. The tap on cell 1 swaps 102 out. With nobody chosen any more, the tap on cell 2
    // removes 208.
    tap("candidate#0");
    EXPECT_EQ(w.count("arrow"), 4);
    tap("cell#1");
    tap("cell#2");
    EXPECT_EQ(saved(), (slots{202, 301, -1, 101}));
    tap("close");

    EXPECT_FALSE(open(popup::PARTY_SOLDIER_LIST)) << "without a slot to fill";
    party().set_info_deploy_slot(2);
    ASSERT_TRUE(open(popup::PARTY_SOLDIER_LIST));
    // Slot 2 is empty, so there is nobody to take out.
    EXPECT_EQ(w.count("btn_unequip"), 0);
    tap("cell#0");
    EXPECT_TRUE(shows_text("PARTY_ALREADY"));
    tap("cell#1");
    EXPECT_EQ(saved(), (slots{202, 301, 102, 101}));
    EXPECT_FALSE(party().is_deploy_mode());
}
