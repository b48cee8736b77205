/*
 * Checks which units stand on which row once a battle's teams are made, by turning a team into a
 * short text such as "1101@1 2101@2" and comparing it. The fixture enters a cell of a stage, has
 * the teams made and reads the enemy side back. Around that path the tests cover the player's own
 * team, the shaping function by itself, many seeded cells, and line-ups stored on a cell or
 * reloaded from the save. Random numbers, the stage and its current cell are shared global state,
 * so they are set up before the teams are made.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/base/rng.h"
#include "game/battle/flow/teams/lineups/util_make_reserved_game.h"
#include "game/battle/units/unit.h"
#include "game/modes/stage/stage_data.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/monsters/tables/monster_data.h"
#include "game/save/save_data_mgr.h"
#include "tests/support/headless_battle.h"

namespace {

using cell_type = ns_maze::maze_enum::maze_obj_type;
using monster_type = headless_battle::monster_type;
using ns_stage::stage_info_mgr;
using ns_unit::monster::monster_mgr;

// "index@row" of each unit but the hero.
std::string describe_line_up(const ns_team::team_abstract& in_team) {
    std::string text;
    for (const auto& each : in_team.units()) {
        if (!each->is_hero())
            text +=
                format_text("{}{}@{}", text.empty() ? "" : " ", each->unit_index(), each->formation_type());
    }
    return text;
}

class lineups : public testing::Test {
  protected:
    // Leaves the new teams in the battle, so a caller can go on to inspect battle.enemy_team()
    // after taking the text.
    std::string enemies_of(int in_stage, int in_floor, cell_type in_cell) {
        battle.enter_cell(in_stage, in_floor, in_cell);
        EXPECT_TRUE(battle.make_teams());
        w.frames(1);  // or the deferred refreshes of thousands of line-ups pile up
        return describe_line_up(battle.enemy_team());
    }

    // Declared before the battle, which is built on it and so has to be destroyed first.
    world w;
    headless_battle battle{w};
};

TEST_F(lineups, the_player_fields_the_hero_and_then_two_in_front_and_two_behind) {
    // The order of adding decides the rows: 202 and 103 come first and take row 1, 208 and 101
    // take row 2.
    for (int index : {202, 103, 208, 101}) battle.add_soldier(index, 7);
    battle.make_teams({{1101}});
    EXPECT_TRUE(battle.my_team().units().front()->is_hero());
    EXPECT_EQ(describe_line_up(battle.my_team()), "202@1 103@1 208@2 101@2");
    EXPECT_EQ(battle.soldier(3).lv(), 7);
}

TEST(intro_lineups, are_fixed) {
    using scene = headless_battle::scene_index;
    struct {
        scene where;
        const char *soldiers, *monsters;
    } const CASES[] = {{scene::INTRO, "202@1", "1101@1 1102@1 10003@2"},
                       {scene::INTRO_BATTLE, "901@1 903@1 902@1 904@1", "1@1"}};
    // The scene is a constructor argument, so each case needs a world and a battle of its own.
    for (const auto& each : CASES) {
        world w;
        headless_battle battle(w, each.where);
        EXPECT_TRUE(battle.make_teams());
        EXPECT_EQ(describe_line_up(battle.my_team()), each.soldiers);
        EXPECT_EQ(describe_line_up(battle.enemy_team()), each.monsters);
    }
}

TEST_F(lineups, shaping_applies_the_formation_rules) {
    using namespace ns_team::util_make_reserved_game;
    // With -1 the shaping picks the row: in the cases below 1101 lands on row 1 and 1104 on row 2.
    // A given row can still be changed, as when 1104 moves from 2 to 1 to complete the front
    // beside an elite at the back.
    const auto normal = [](int in_index, int in_row = -1) {
        return make_target{monster_mgr::instance().get_data(in_index), monster_type::NORMAL, in_row};
    };
    const make_target elite{monster_mgr::instance().get_data(2101), monster_type::ELITE, 2};
    const make_target slime = normal(1101), archer = normal(1104);
    struct {
        std::vector<make_target> given;
        const char* shaped;
    } const CASES[] = {
        {{slime, normal(1102), normal(1103), archer, slime},
         "1101@1 1102@1 1103@2"},  // trimmed; the front holds two
        {{archer}, "1104@2"},
        {{archer, slime}, "1104@2 1101@1 1101@1"},  // stage 1 has no other melee monster
        {{normal(1102, 1), normal(1104, 2), slime, slime, elite}, "1102@1 1104@1 2101@2"},
    };
    // The structured binding copies the case, because shape_target_list edits the list in place
    // and CASES is const.
    for (auto [targets, shaped] : CASES) {
        shape_target_list(targets, 1);
        std::string text;
        for (const auto& each : targets)
            text += format_text("{}{}@{}", text.empty() ? "" : " ", each.data->index, each.row);
        EXPECT_EQ(text, shaped);
    }
}

TEST_F(lineups, every_shipped_cell_keeps_the_formation_rules) {
    std::set<std::pair<int, int>> formations;
    for (int seed = 0; seed < 3000 && !HasFailure(); ++seed) {
        rng::seed(seed);
        const int stage = 1 + seed % 50, floor = rng::random_int(1, 8);
        const auto* maze = ns_stage::stage_mgr::instance().get_maze_data(stage, floor);
        if (!maze) continue;
        // The kind of cell changes every 50 seeds, so each stage comes up with both: seed 23 is
        // stage 24 with MONSTER, seed 73 is stage 24 with EXIT. Taking seed % 2 instead would tie
        // the kind to odd or even stages.
        const auto cell = seed / 50 % 2 ? cell_type::EXIT : cell_type::MONSTER;
        // The call to enemies_of inside the trace is what makes the teams, so the checks below
        // depend on this line and have to follow it.
        SCOPED_TRACE(format_text("stage {} floor {}: {}", stage, floor, enemies_of(stage, floor, cell)));

        int in_row[3] = {}, leader_count = 0;
        // Counted in a pass of its own, since the checks on a single unit below need the totals of
        // whole rows.
        for (const auto& each : battle.enemy_team().units()) ++in_row[each->row()];
        for (const auto& each : battle.enemy_team().units()) {
            const auto* row = monster_mgr::instance().get_data(each->unit_index());
            EXPECT_EQ(each->lv(),
                      each->type_ingame() == monster_type::BOSS ? maze->boss_lv : maze->monster_1_lv);
            if (each->type_ingame() == monster_type::NORMAL) {
                EXPECT_TRUE(row->is_exist_stage(stage));
                continue;
            }
            // A unit that is not NORMAL counts as a leader and must have its row to itself. For an
            // elite commander, two units in row 1 therefore also mean that it stands at the back.
            ++leader_count;
            EXPECT_EQ(in_row[each->row()], 1);
            if (row->class_id == ns_unit::monster::monster_enum::CLASS_ID_ELITE_COMMANDER)
                EXPECT_EQ(in_row[1], 2);
        }
        EXPECT_EQ(leader_count, cell == cell_type::EXIT ? 1 : 0);
        formations.insert({in_row[1], in_row[2]});
    }
    // Equality works both ways: no other formation may turn up, and each of these five must occur
    // somewhere in the run. One in front with one behind is not among them, nor is two with two.
    const std::set<std::pair<int, int>> FRONT_AND_BACK_COUNTS{{0, 1}, {1, 0}, {1, 2}, {2, 0}, {2, 1}};
    EXPECT_EQ(formations, FRONT_AND_BACK_COUNTS);
}

TEST_F(lineups, special_cells_have_their_own_monsters) {
    EXPECT_EQ(enemies_of(1, 1, cell_type::EXIT), "10001@1");  // the tutorial's
    EXPECT_EQ(enemies_of(5, 2, cell_type::MIMIC), "1001@1");
    EXPECT_EQ(enemies_of(1, 3, cell_type::EXIT), "101@1");
    EXPECT_EQ(enemies_of(10, 6, cell_type::EXIT), "1@1");
    EXPECT_EQ(enemies_of(30, 7, cell_type::EXIT), "2@1");
}

TEST_F(lineups, two_exits_in_a_row_have_different_elites) {
    for (int i = 0, last = -1; i < 20; ++i) {
        enemies_of(8, 2, cell_type::EXIT);
        const int elite = battle.enemy_team().units().back()->unit_index();
        // std::exchange hands back the previous elite while storing the new one. The initial -1
        // lets the first round pass.
        EXPECT_NE(std::exchange(last, elite), elite);
    }
}

TEST_F(lineups, a_saved_line_up_that_breaks_the_rules_is_replaced) {
    using saved = std::vector<ns_maze::maze_battle_monster_info>;
    // Level 77 marks a unit as coming from the saved entries, which is how the loop tells a used
    // line-up from a replaced one.
    const auto entry = [](int in_index, int in_row, int in_type = 1) {
        return saved::value_type{in_index, 77, in_row, in_type, 2};
    };
    struct {
        saved entries;
        bool is_used;
    } const CASES[] = {
        {{entry(1101, 1), entry(1102, 1), entry(-1, 2)}, true},
        {{entry(1101, 1), entry(987654, 1)}, true},  // the unknown monster is left out
        {{entry(1101, 1), entry(1101, 1), entry(1104, 2), entry(1104, 2)}, false},
        {{entry(1101, 1), entry(2101, 1, 2)}, false},
        {{entry(1101, 1), entry(1104, 2)}, false},
        {{entry(1101, 900)}, false},
        {{entry(1101, 1, 900)}, false},
    };
    for (const auto& each : CASES) {
        battle.enter_cell(4, 2, cell_type::MONSTER);
        // A reference to the cell's own list, not a copy, so the last check sees what make_teams
        // left in it.
        auto& on_cell = stage_info_mgr::instance().current_pos_maze_obj()->battle_monster_list;
        on_cell = each.entries;
        ASSERT_TRUE(battle.make_teams());
        EXPECT_EQ(battle.enemy(0).lv() == 77, each.is_used) << &each - CASES;
        // Holds in both outcomes: a replaced line-up must also be written back to the cell, or the
        // save would disagree with the battle.
        EXPECT_EQ(on_cell.front().lv, battle.enemy(0).lv());
    }
}

TEST(saved_lineup, is_met_again_after_a_restart) {
    for (int seed = 1; seed <= 5; ++seed) {
        world w;
        std::string met;
        {
            headless_battle battle(w);
            ns_save_data::save_data_mgr::instance().keep_state();
            rng::seed(seed);
            battle.enter_cell(9, 2, cell_type::MONSTER);
            w.seconds(1);  // so that only the line-up's own save can store it
            battle.make_teams();
            met = describe_line_up(battle.enemy_team());
        }
        process_lifetime::end();

        headless_battle battle(w);
        ns_save_data::save_data_mgr::instance().load(ns_save_data::save_data_enum::type::STAGE);
        // Another seed than before, so that equal line-ups can only come from the save and not
        // from repeating the same random draws. The cell is not entered again either; the loaded
        // stage data has to supply it.
        rng::seed(seed + 100);
        ASSERT_TRUE(battle.make_teams());
        EXPECT_EQ(describe_line_up(battle.enemy_team()), met);
    }
}

}  // namespace
