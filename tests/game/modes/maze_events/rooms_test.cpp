// The events in the real stage scene: what they do to a soldier, and that no room can leave the party stuck.
#include <gtest/gtest.h>

#include "engine/host/live_path.h"
#include "engine/scene/node.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/units/hits/util_damage.h"
#include "game/battle/units/unit.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/maze_events/shrines/shrine_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/given/given.h"
#include "tests/support/stage_scene.h"

namespace {

using ns_maze_obj::adventure_item::adventure_item_enum;
using ns_maze_obj::adventure_item::adventure_item_mgr;

// The number after "lv" applies to both soldiers, 202 in place 0 and 208 in place 1. Most tests
// here open with these two lines, and the corridor that follows lists rooms in the order the party
// walks them, starting above the entrance.
constexpr std::string_view PARTY = "lineup 202 208 lv 30", RUN = "run 7 floor 2 shopped";

ns_stage::stage_info_mgr& held_run() { return ns_stage::stage_info_mgr::instance(); }
// The place is not checked, so the line-up must have a soldier there. Place 1 needs the
// two-soldier PARTY; the test with "lineup 202" alone may only use place 0.
ns_unit::unit& soldier(int in_place = 0) {
    return *ns_team::util_team_my::instance().get_soldier_all()[in_place];
}
// Some abilities change the attack stat and others the hit, so this is what a plain hit of his deals.
float final_attack() {
    // The second soldier is the target of the calculation, so this needs both to be in the
    // line-up.
    return static_cast<float>(ns_unit::util_damage::calc_damage_dps(soldier(), soldier(1), 1));
}
float final_hp() { return static_cast<float>(soldier().hp_max()); }

// Walks through the given buttons in order, waiting for each to appear before tapping it. A failed
// ASSERT_TRUE leaves only this helper: the remaining paths are skipped, but the calling test runs
// on to its own checks.
void answer(stage_scene& inout_scene, std::initializer_list<std::string_view> in_paths) {
    for (std::string_view path : in_paths) {
        ASSERT_TRUE(inout_scene.wait_for(path)) << path;
        inout_scene.w.seconds(0.5f);  // buttons ignore taps just after they appear
        inout_scene.w.tap(path);
        inout_scene.w.seconds(1);
    }
}

// The backup comes last so that it is taken with the soldier already down.
void fell_second_soldier() {
    soldier(1).sub_hp(soldier(1).hp(), false);
    soldier(1).dead();
    ns_unit::soldier::soldier_mgr::instance().set_play_stat_backup();
}

TEST(event_rooms, a_stacking_relic_raises_the_final_hp_with_each_of_its_triggers) {
    stage_scene s({PARTY, RUN, "corridor chest"});
    const float base = final_hp();
    ASSERT_TRUE(given("relics 212 114"));  // 5% HP per floor; critical chance per chest
    s.w.frames(3);
    EXPECT_NEAR(final_hp(), base * 1.05f, 1);

    answer(s, {"move_up", "btn_action"});
    // Index 1 is relic 114, the second in the given line. The opened chest stacks that one alone,
    // so the HP bonus of relic 212 must stay where it was.
    EXPECT_EQ(held_run().items_adventure_item()[1].stack_count, 1);
    EXPECT_NEAR(final_hp(), base * 1.05f, 1);

    // Neither relic held is triggered by a killed mimic, so the call has to report that nothing
    // was stacked.
    EXPECT_FALSE(adventure_item_mgr::instance().add_stack(adventure_item_enum::stack_trigger::MIMIC_KILL));
    for (int climb = 0; climb < 2; ++climb)
        adventure_item_mgr::instance().add_stack(adventure_item_enum::stack_trigger::FLOOR_CLEAR);
    s.w.frames(3);
    // The relic counts 5% from the start and 5% more for each floor cleared, summed and not
    // compounded: 1 + 3 × 0.05 = 1.15, where 1.05 cubed would be about 1.158.
    EXPECT_NEAR(final_hp(), base * 1.15f, 1);
    s.reload();
    EXPECT_NEAR(final_hp(), base * 1.15f, 1);

    // A "relics" line without ids empties the list, and the HP must fall back to the base with it.
    ASSERT_TRUE(given("relics"));
    s.w.frames(3);
    EXPECT_NEAR(final_hp(), base, 1);
}

TEST(event_rooms, a_trap_lowers_the_final_attack_for_five_moves_and_no_longer) {
    stage_scene s({PARTY, RUN, "corridor trap_poison:104 empty empty empty empty empty"});
    const float base = final_attack();
    answer(s, {"move_up", "btn_take_ok"});
    const float weakened = final_attack();
    EXPECT_NEAR(weakened, base * 0.85f, 1);

    // These are four of the five moves, so the trap must still weigh in full. The single move
    // after them is the fifth and ends it.
    answer(s, {"move_up", "move_up", "move_up", "move_up"});
    EXPECT_EQ(final_attack(), weakened);
    answer(s, {"move_up"});
    EXPECT_EQ(final_attack(), base);
    EXPECT_EQ(s.w.count("trap_list/*"), 0);
}

TEST(event_rooms, kept_destinies_show_in_the_final_attack_and_hp_after_a_resume) {
    stage_scene s({PARTY, RUN, "corridor destiny:1 destiny:2 destiny:6", "fate success"});
    const float attack = final_attack(), hp = final_hp();
    answer(s, {"move_up", "btn_challenge", "btn_close_all", "move_up", "btn_challenge", "btn_close_all"});
    // The third destiny is passed by and must leave nothing behind, which is why only two are
    // counted at the end.
    answer(s, {"move_up", "btn_passby"});
    // Measuring after the reload shows that the bonuses are rebuilt from the resumed run and are
    // not just left over in the living soldiers.
    s.reload();
    EXPECT_NEAR(final_attack(), attack * 1.12f, 1);
    EXPECT_NEAR(final_hp(), hp * 1.12f, 1);
    EXPECT_EQ(held_run().items_destiny().size(), 2u);
}

TEST(event_rooms, a_disarmed_trap_pays_and_a_trap_with_nothing_to_take_is_not_kept) {
    stage_scene s({PARTY, RUN, "corridor trap_thorn:103 trap_poison:104", "coins 0"});
    answer(s, {"move_up", "btn_take_ok"});
    // The relic is given only now, so the first trap is met without it. With 0 coins that trap
    // finds nothing to take; the second is disarmed by the relic, pays the 15 coins and shows no
    // button to confirm.
    ASSERT_TRUE(given("relics 113"));
    answer(s, {"move_up"});
    s.w.seconds(2);
    EXPECT_TRUE(s.wait_for("move_up"));
    EXPECT_EQ(held_run().coin(), 15);
    EXPECT_TRUE(held_run().items_trap().empty());
}

TEST(event_rooms, the_thorns_of_a_second_trap_wait_for_their_moment_although_the_first_was_left_early) {
    stage_scene s({PARTY, RUN, "corridor trap_thorn:103 trap_thorn:103", "coins 100"});
    answer(s, {"move_up"});
    ASSERT_TRUE(s.wait_for("btn_take_ok"));
    // Tapped directly instead of through answer(), whose half-second pause would let the first
    // trap play on before it is left.
    s.w.tap("btn_take_ok");
    answer(s, {"move_up"});
    // About a second after the step the second trap's view is up, but its back node must not be
    // there yet. A moment still pending from the first trap would bring it too soon.
    EXPECT_EQ(s.w.count("view_trap_thorn"), 1);
    EXPECT_EQ(s.w.count("view_trap_thorn/back"), 0);
}

TEST(event_rooms, a_room_whose_card_is_not_in_the_table_is_cleared_on_arrival_and_on_resume) {
    for (const std::string room : {"blessing:99", "destiny:99", "trap_thorn:99"}) {
        SCOPED_TRACE(room);
        // The room stands twice in the corridor: "room 1" resumes the run inside the first, and
        // the step up arrives in the second. That step also needs the first to have been cleared,
        // or its button would not appear.
        stage_scene s({PARTY, RUN, "corridor " + room + " " + room, "room 1"});
        answer(s, {"move_up"});
        EXPECT_TRUE(s.wait_until([] { return held_run().current_pos_maze_obj()->did_clear(); }));
        EXPECT_TRUE(s.wait_for("move_down"));
    }
}

TEST(event_rooms, a_shrine_without_offers_can_be_closed) {
    stage_scene s({PARTY, RUN, "corridor shrine"});
    // Without the probability table the shrine has nothing to draw from. It is emptied before the
    // party steps in, so the shrine opens with no choices and the close button is the only way on.
    ns_maze_obj::shrine::local_data_prob::instance().dispose();
    answer(s, {"move_up", "btn_action", "btn_close_all"});
    EXPECT_TRUE(s.wait_for("move_up"));
}

TEST(event_rooms, a_shrine_offers_revival_first_but_not_among_the_offers_that_an_ad_brings) {
    stage_scene s({PARTY, RUN, "corridor shrine shrine"});
    fell_second_soldier();
    answer(s, {"move_up", "btn_action"});
    EXPECT_EQ(s.w.readable_text("choice_0/txt_title"), "Second Wind");

    ns_reward::reward_data_list granted;
    // The ad reward is taken while the shrine is still open and the soldier still down, so only
    // the rule for ad offers can keep the revival out of the first place.
    EXPECT_TRUE(ns_reward::reward_mgr::instance().take(
        {ns_reward::reward_enum::type::AD_SHRINE_SELECT_REFRESH, 0, 1}, "test", false, granted));
    EXPECT_NE(s.w.readable_text("choice_0/txt_title"), "Second Wind");

    // The first shrine is left with some other offer. The second again puts revival first, and
    // taking it brings the soldier back with half his HP.
    answer(s, {"choice_0", "btn_close_all", "move_up", "btn_action", "choice_0"});
    EXPECT_NEAR(soldier(1).hp_ratio(), 0.5f, 0.01f);
}

TEST(event_rooms, a_shrine_replaces_saved_offers_whose_revival_nobody_needs_any_more) {
    // The saved offers begin with the revival, id 1, but nobody is down. A third choice must still
    // be there afterwards, so the offers are replaced and not merely shortened.
    stage_scene s({PARTY, RUN, "corridor shrine", "shrine_offers 1 101 102"});
    answer(s, {"move_up", "btn_action"});
    EXPECT_EQ(s.w.count("choice_2"), 1);
    EXPECT_NE(s.w.readable_text("choice_0/txt_title"), "Second Wind");
}

TEST(event_rooms, the_merchant_takes_coins_only_for_what_he_hands_over) {
    stage_scene s({PARTY, RUN, "corridor merchant", "merchant_offers 201 202 0", "relics 101 102 103 104 105",
                   "coins 100"});
    answer(s, {"move_up", "choice_2/btn_buy"});  // a revival, with nobody down
    // All five relic slots are taken, so buying opens the question which one to give up. Turning
    // it down, first at the swap and then at the list, must cost nothing.
    answer(s, {"choice_0/btn_buy", "relic_replace/slot_1", "btn_cancel", "relic_replace/close"});
    EXPECT_EQ(held_run().coin(), 100);

    answer(s, {"choice_0/btn_buy", "relic_replace/slot_1", "btn_swap", "btn_close_all"});
    EXPECT_EQ(held_run().coin(), 60);
    // Slot 1 counts from zero and held 102. The new relic is added at the end of the list, not in
    // the freed place, and cost 40 of the 100 coins.
    EXPECT_EQ(held_run().items_adventure_item().back().id, 201);
    EXPECT_EQ(held_run().calc_count_adventure_item(102), 0);
    EXPECT_TRUE(s.wait_for("move_up"));
}

TEST(event_rooms, a_card_that_is_tapped_while_it_still_appears_ends_upright) {
    // The revival is refused for a different reason each time: with 0 coins it cannot be paid for,
    // with 100 nobody is down to need it.
    for (const std::string_view coins : {"coins 0", "coins 100"}) {
        stage_scene s({PARTY, RUN, "corridor merchant", coins});
        answer(s, {"move_up"});
        ASSERT_TRUE(s.wait_for("choice_2/btn_buy"));
        // A direct tap without the pause of answer(), to catch the card while it is still moving.
        s.w.tap("choice_2/btn_buy");
        s.w.seconds(1);
        EXPECT_EQ(live_path::first("choice_2/posAni")->angles().z, 0) << coins;
    }
}

TEST(event_rooms, the_merchant_sells_revival_while_a_soldier_is_down) {
    // Exactly the price of the revival, so the purse ends at 0. The merchant restores 30% of the
    // HP, the shrine half.
    stage_scene s({PARTY, RUN, "corridor merchant", "coins 30"});
    fell_second_soldier();
    answer(s, {"move_up", "choice_2/btn_buy"});
    EXPECT_NEAR(soldier(1).hp_ratio(), 0.3f, 0.01f);
    EXPECT_EQ(held_run().coin(), 0);
}

TEST(event_rooms, a_relic_won_by_destiny_takes_a_free_slot_or_replaces_the_chosen_one) {
    stage_scene s({PARTY, RUN, "corridor destiny:4 destiny:4", "relics 104 105 106 107", "fate success"});
    // With four relics held the fifth slot is free, so the prize is just accepted. The next one
    // finds no slot left and must ask, and the count stays at five because 104 leaves from slot 0.
    answer(s, {"move_up", "btn_challenge", "btn_take_ok", "btn_close_all"});
    EXPECT_EQ(held_run().count_adventure_item(), 5);

    answer(s, {"move_up", "btn_challenge", "relic_replace/slot_0", "btn_swap", "btn_close_all"});
    EXPECT_EQ(held_run().count_adventure_item(), 5);
    EXPECT_EQ(held_run().calc_count_adventure_item(104), 0);
    EXPECT_TRUE(s.wait_for("move_up"));
}

TEST(event_rooms, a_question_about_a_swap_forgets_the_answer_to_the_last_one) {
    stage_scene s({PARTY, RUN, "corridor empty", "relics 104 105 106 107 108"});
    std::vector<int> answers;
    const auto ask = [&] {
        adventure_item_mgr::instance().show_replace_popup(201, [&](int slot) { answers.push_back(slot); });
        s.w.frames(3);
    };
    ask();
    answer(s, {"relic_replace/slot_2"});
    // Tapped directly because answer() would wait a second after it, and the first popup would
    // have faded before the second question is put.
    s.w.tap("btn_swap");
    ask();  // while the first one still fades
    ns_popup::popup_mgr::instance().hide(ns_popup::popup_enum::index::ADVENTURE_ITEM_REPLACE);
    // Closing without a choice reports -1. If the slot chosen for the first question were
    // remembered, the second answer would be another 2.
    EXPECT_EQ(answers, (std::vector{2, -1}));
}

TEST(event_rooms, a_destiny_that_fells_the_last_soldier_ends_the_run) {
    stage_scene s({"lineup 202", RUN, "corridor destiny:4", "fate failure"});
    // With one soldier at 10 HP a failed destiny leaves nobody standing, so the run must end
    // outside any battle.
    ASSERT_TRUE(given("hp 10"));
    answer(s, {"move_up", "btn_challenge"});
    EXPECT_TRUE(s.wait_for(stage_scene::state_type::FAIL));
    EXPECT_FALSE(held_run().has_stage_active());
    answer(s, {"btn_close_all", "btn_home"});
    EXPECT_TRUE(s.wait_for_lobby());
}

}  // namespace
