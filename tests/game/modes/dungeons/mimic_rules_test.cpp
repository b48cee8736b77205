/*
 * Checks the rules of the mimic dungeon without its scene: what a run pays, how its maze is drawn,
 * and when a result or a sweep is booked. The tests fix the three things that the outcome depends
 * on, namely the base amounts of the stage, the weekday and the random draws, and then compare
 * exact numbers. Progress, goods and the day live in shared instances, so the steps of a test
 * build on each other and their order matters.
 */
#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "game/core/time/day_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/dungeons/mimic/util_attribute.h"
#include "game/modes/dungeons/mimic/util_maze_make.h"
#include "game/modes/dungeons/mimic/util_result.h"
#include "game/modes/dungeons/mimic/util_reward.h"
#include "game/modes/stage/stage_local_data.h"
#include "game/save/stores/user_info_mgr.h"
#include "tests/given/given.h"
#include "tests/support/test_battle.h"

namespace ns_dungeon_mimic {

using result = ns_battle::battle_enum::result;
using day = ns_day::day_enum::day;

struct mimic_rules : testing::Test {
    // Runs after the members below are built. It uses EXPECT because the ASSERT macros return from
    // the function, which a constructor does not allow.
    mimic_rules() { EXPECT_TRUE(given("dungeon_player 11")); }

    // Leaves one floor, whose main stage pays this much.
    static void set_base_amounts(int in_gold, int in_stones) {
        // The loaded list has one entry and takes the place of the stage table. A failed ASSERT
        // ends this helper but not the test that called it.
        const std::string amounts = format_text(R"("rw_g":{},"rw_b":{})", in_gold, in_stones);
        ASSERT_TRUE(ns_stage::local_data::instance().load_data(
            R"({"infos":[{"id":5,"st":5,"ct":1,"ct_st":5,)" + amounts + "}]}"));
    }
    // The draw is captured by value, as the script is called long after this function has
    // returned.
    static void roll_always(double in_draw) {
        rng::script([in_draw] { return in_draw; });
    }

    test_battle battle{dungeon_mimic_mgr::SCENE_INDEX};
    dungeon_mimic_info_mgr& progress = dungeon_mimic_info_mgr::instance();
    ns_user::user_info_mgr& user = ns_user::user_info_mgr::instance();
};

TEST_F(mimic_rules, rewards_apply_bonus_boss_and_gold_factors_before_rounding_up) {
    set_base_amounts(1000, 10);
    const struct {
        // The type comes from the gold function, so the blueprint function has to keep the same
        // signature to fit into the table.
        decltype(util_reward::make_reward_gold)* make;
        int count;
        float ratio;
        bool is_boss;
        int amount, bonus;
    } cases[] = {{util_reward::make_reward_gold, 3, 0.05f, false, 1575, 75},
                 {util_reward::make_reward_gold, 1, 0.05f, true, 1050, 50},
                 {util_reward::make_reward_gold, 1, 0, true, 1000, 0},
                 {util_reward::make_reward_gold, 1, 0.1f, false, 551, 51},
                 {util_reward::make_reward_blueprint, 2, 0.05f, false, 21, 1},
                 {util_reward::make_reward_blueprint, 1, 0, true, 20, 0}};
    // Gold is base times count times one half, doubled for a boss, plus the bonus: 1000 * 3 * 0.5
    // * 1.05 = 1575, of which 75 are bonus. Blueprints lack the half: 10 * 2 * 1.05 = 21. As a
    // float, 0.1 is slightly more than a tenth, so 550 is just exceeded and becomes 551.
    for (const auto& each : cases) {
        const auto made = each.make(1, each.count, each.ratio, each.is_boss);
        EXPECT_EQ(made.reward.value(), each.amount);
        EXPECT_EQ(made.bonus, each.bonus) << each.amount;
    }

    // A boss chest pays gold alone, and an amount of zero gets no entry. In the next run two
    // chests give 2 * 500 and the boss chest 1000, while the mimic gives the 10 stones.
    EXPECT_EQ(util_reward::make_reward(1, 0, {.chest_boss = 1}).count(), 1);
    const auto run = util_reward::make_reward(1, 0, {.chest = 2, .mimic = 1, .chest_boss = 1});
    ASSERT_EQ(run.count(), 2);
    EXPECT_EQ(run.items()[0].value(), 2000);
    EXPECT_EQ(run.items()[1].value(), 10);
}

// Tuesday counts the two Neutral soldiers, 2 * 5 = 10, and Sunday counts all four. Monday and
// Saturday match one soldier each.
TEST_F(mimic_rules, each_soldier_of_the_days_faction_adds_five_percent) {
    // Aldo is of Order, Brogan and Wren are Neutral, Mirel is of Chaos.
    for (const auto& [today, percent] :
         {std::pair{day::MON, 5}, {day::TUE, 10}, {day::SAT, 5}, {day::SUN, 20}}) {
        ns_day::day_mgr::instance().set_current_day(today);
        EXPECT_EQ(util_attribute::calc_bonus_percent(), percent) << static_cast<int>(today);
    }
    EXPECT_EQ(util_attribute::calc_faction(day::NONE), util_attribute::faction::NONE);
}

TEST_F(mimic_rules, a_run_past_midnight_keeps_the_bonus_that_its_chests_showed) {
    ns_day::day_mgr::instance().set_current_day(day::TUE);
    // The run takes over the bonus of the day on which it starts, so the day has to be set first.
    // Only end_run lets Wednesday's 5 percent through.
    progress.start_run(util_maze_make::do_make());
    ns_day::day_mgr::instance().set_current_day(day::WED);
    EXPECT_EQ(util_attribute::calc_bonus_percent(), 10);
    progress.end_run();
    EXPECT_EQ(util_attribute::calc_bonus_percent(), 5);
}

TEST_F(mimic_rules, a_corridor_holds_at_most_three_mimics) {
    using enum ns_maze::maze_enum::maze_obj_type;
    roll_always(0);
    const auto maze = util_maze_make::do_make();
    std::vector<ns_maze::maze_enum::maze_obj_type> from_top;
    // Row 0 is the exit and the last row the entrance. A draw of 0 asks for a mimic everywhere,
    // yet the five cells beyond the third mimic become chests.
    for (int row = 0; row < maze->size().row; ++row)
        from_top.push_back(maze->get_item(row_col_data{row, 0})->type());
    EXPECT_EQ(from_top, (std::vector{EXIT, CHEST, CHEST, CHEST, CHEST, CHEST, MIMIC, MIMIC, MIMIC, ENTER}));
}

TEST_F(mimic_rules, the_boss_mimic_comes_with_the_fifth_run_at_the_latest) {
    progress.set_stage_cleared(1);
    // High enough that the boss mimic does not come by chance, so the count runs 1, 2, 3, 4 and
    // falls to 0 when the fifth run forces it. Ten runs show this twice.
    roll_always(0.9);
    ASSERT_TRUE(given("goods KEY_DUNGEON_MIMIC 10"));
    for (int run = 1; run <= 10; ++run) {
        ASSERT_TRUE(util_sweep::do_sweep(1));
        ASSERT_EQ(progress.boss_mimic_pity_count(), run % 5);
    }
}

TEST_F(mimic_rules, only_the_boss_mimic_opens_the_next_floor) {
    EXPECT_FALSE(util_result::do_result(result::CLEAR, 1, {.chest = 8}));
    EXPECT_FALSE(util_sweep::is_sweep_enable(false));

    EXPECT_TRUE(util_result::do_result(result::CLEAR, 1, {.chest_boss = 1}));
    EXPECT_EQ(progress.stage(), 1);
    EXPECT_TRUE(util_sweep::is_sweep_enable(false));

    EXPECT_TRUE(util_result::do_result(result::CLEAR, 1, {.mimic_boss = 1}));
    EXPECT_EQ(progress.stage(), 2);
    // Five keys less the two booked clears. The refused result at the top took none.
    EXPECT_EQ(user.key_dungeon_mimic(), 3);
}

TEST_F(mimic_rules, a_clear_without_any_reward_keeps_the_key) {
    set_base_amounts(0, 0);
    EXPECT_FALSE(util_result::do_result(result::CLEAR, 1, {.chest = 8, .chest_boss = 1}));
    EXPECT_EQ(user.key_dungeon_mimic(), 5);
    EXPECT_EQ(progress.stage_cleared(), 0);
}

TEST_F(mimic_rules, a_sweep_pays_whole_runs_and_needs_all_its_keys) {
    set_base_amounts(1000, 10);
    progress.set_stage_cleared(1);
    roll_always(0);  // three mimics, five chests and the boss mimic
    // Read before the refused sweep, so the exact difference below also proves that asking for six
    // runs with five keys paid nothing.
    const BBNumber gold = user.gold();
    EXPECT_FALSE(util_sweep::do_sweep(6));
    EXPECT_TRUE(util_sweep::do_sweep(3));
    EXPECT_EQ(user.gold() - gold, 15 * 500);
    // Summed over the three kinds of stone, so the check does not depend on how they are shared
    // out: nine mimics at 10 and three boss mimics at 20 make 150.
    EXPECT_EQ(user.equipment_stone_levelup_atk() + user.equipment_stone_levelup_def() +
                  user.equipment_stone_levelup_hit(),
              9 * 10 + 3 * 20);
    EXPECT_EQ(user.key_dungeon_mimic(), 2);
    // Unlike a played run, a sweep that meets the boss mimic does not open the next floor.
    EXPECT_EQ(progress.stage(), 1);
}

TEST_F(mimic_rules, loading_repairs_the_record_and_the_last_floor_can_only_be_swept) {
    ASSERT_TRUE(progress.load_from_save_data({.stage = 0, .boss_mimic_pity_count = -3}));
    EXPECT_EQ(progress.save_to_str(),
              R"({"is_new":true,"stage":1,"boss_mimic_pity_count":0,"stage_cleared":0})");

    const int last = progress.stage_max();
    // One past the last floor stands for a finished dungeon: it cannot be played, and both getters
    // below fall back to the last floor.
    progress.set_stage(last + 1);
    EXPECT_FALSE(dungeon_mimic_mgr::instance().is_play_enable(last + 1, false));
    EXPECT_EQ(progress.stage_using_max(), last);
    EXPECT_EQ(progress.stage_for_sweep(), last);
}

TEST_F(mimic_rules, every_floor_has_a_mimic_level_and_both_rewards) {
    for (int floor = 1; floor <= progress.stage_max(); ++floor) {
        const auto* row = dungeon_mimic_mgr::instance().get_maze_data(floor);
        EXPECT_TRUE(row && row->monster_1_lv > 0) << floor;
        // Two entries mean that both base amounts of the floor are above zero, as an empty one
        // would be left out.
        EXPECT_EQ(util_reward::make_reward(floor, 0, {.chest = 1, .mimic = 1}).count(), 2) << floor;
    }
}

}  // namespace ns_dungeon_mimic
