/*
 * Checks the tower's rules through its singletons: rewards, monsters, the floor table, saved
 * progress, sweeps, recovery and season money, and apart from them the dungeon clock. A test puts
 * a floor, a soldier or goods in place, acts through the tower or its helpers, and reads the
 * change back from the progress object or the user's goods. Booking a result links these rules,
 * since it sends the party to rest, keeps a surviving monster's HP after a failure and moves the
 * floor on after a clear.
 */
#include <gtest/gtest.h>

#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/units/unit.h"
#include "game/modes/dungeons/scenes/dungeon_clock.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/modes/dungeons/tower/local_data_floor.h"
#include "game/modes/dungeons/tower/util_recover.h"
#include "game/modes/dungeons/tower/util_result.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/scenes/battle/shared_states.h"
#include "tests/given/given.h"
#include "tests/support/test_battle.h"

namespace ns_dungeon_vell {

using result = ns_battle::battle_enum::result;
using recover_type = dungeon_vell_enum::recover_type;

// Members are built in the order they are declared and before the constructor body, so the battle
// scene already stands when the player is set up.
struct tower_rules : testing::Test {
    tower_rules() { EXPECT_TRUE(given("dungeon_player 13")); }

    // Uses the party as it stands at the call, so a lineup has to be set beforehand. in_hp is what
    // the monster has left; after a failure, 0 leaves an HP stored earlier as it was.
    bool book(result in_result, BBNumber in_hp = 0) {
        return util_result::do_result(in_result, progress.floor_using_max(), tower.make_party_soldier_list(),
                                      in_hp);
    }

    // Reserved items come first, then the team is made from them; null means that one of the two
    // steps failed.
    static ns_unit::unit* make_monster() {
        auto& team = *ns_battle::battle_mgr::instance().team_enemy();
        if (!team.make_reserved_items(true) || !ns_scene_ingame::make_team(team, 0.01f)) return nullptr;
        return team.util_team().get_alive_unit();
    }

    test_battle battle{dungeon_vell_mgr::SCENE_INDEX};
    dungeon_vell_mgr& tower = dungeon_vell_mgr::instance();
    dungeon_vell_info_mgr& progress = dungeon_vell_info_mgr::instance();
    ns_user::user_info_mgr& user = ns_user::user_info_mgr::instance();
};

TEST_F(tower_rules, coins_rise_after_each_tenth_floor_and_essence_on_it) {
    // Coins are 30 + 5 * ((floor - 1) / 10) and essence is 10 + floor / 10, both in whole numbers.
    // Floor 10 therefore still pays 30 coins but already 11 essence, and floor 11 is the first to
    // pay 35.
    const int cases[][3] = {{1, 30, 10}, {9, 30, 10}, {10, 30, 11}, {11, 35, 11}, {20, 35, 12}, {21, 40, 12}};
    for (const auto& [floor, coins, essence] : cases) {
        const auto rewards = tower.make_reward(floor);
        ASSERT_EQ(rewards.count(), 2);
        EXPECT_EQ(rewards.items()[0].value(), coins) << floor;
        EXPECT_EQ(rewards.items()[1].value(), essence) << floor;
    }
    EXPECT_EQ(tower.make_reward(0).count(), 0);
}

// The scene also makes a monster above the top floor; without one the sweep could not be reached.
TEST_F(tower_rules, every_floor_has_a_monster_and_every_fifth_a_boss) {
    for (int floor = 1; floor <= progress.floor_max() + 1; ++floor) {
        progress.set_floor(floor);
        const auto* monster = make_monster();
        ASSERT_TRUE(monster) << floor;
        // Comparing two truth values catches a boss on floor 4 as well as a missing one on floor
        // 5.
        EXPECT_EQ(ns_team::util_team_enemy::instance().get_boss() == monster, floor % 5 == 0) << floor;
    }
}

TEST_F(tower_rules, the_floor_table_caps_the_tower_and_leaves_gaps_to_the_default) {
    // Floor 1 appears twice and the later row wins, giving 4. Floor 7 has no row and floor 8 has
    // one without ref_st, so both fall back to twice the floor, 14 and 16.
    ASSERT_TRUE(local_data_floor::instance().load_data(
        R"({"infos":[{"fl":1,"ref_st":9},{"fl":0,"ref_st":3},{"fl":8,"h_m":3},{"fl":1,"ref_st":4}]})"));
    EXPECT_EQ(progress.floor_max(), 8);
    EXPECT_EQ(tower.get_reference_stage(1), 4);
    EXPECT_EQ(tower.get_reference_stage(7), 14);
    EXPECT_EQ(tower.get_reference_stage(8), 16);
    EXPECT_EQ(local_data_floor::instance().get_data_using_floor_clamped(30)->hp_mul, 3);
}

TEST_F(tower_rules, a_wounded_monster_and_the_used_party_survive_a_reload) {
    progress.set_floor(12);
    const int index = make_monster()->unit_index();
    ASSERT_TRUE(book(result::FAIL, 4321));
    ASSERT_TRUE(book(result::FAIL, 0));  // no monster was alive to report its HP
    const std::string file = progress.save_to_data();
    // Wiping the progress first proves that the values below come from the saved text.
    progress.init();
    ASSERT_TRUE(progress.read_data(file, false)());

    const auto* monster = make_monster();
    EXPECT_EQ(monster->unit_index(), index);
    EXPECT_EQ(monster->hp(), 4321);
    // The same four were booked twice, yet each is listed once.
    EXPECT_EQ(progress.soldier_disable_list(), (std::vector{202, 102, 208, 101}));
    EXPECT_TRUE(util_recover::remove_disabled_from_party());
    EXPECT_TRUE(tower.make_party_soldier_list().empty());

    // A count other than 0 is needed here, or the reset by the clear would not show.
    progress.set_shop_refresh_count(2);
    ASSERT_TRUE(book(result::CLEAR));
    EXPECT_EQ(progress.shop_refresh_count(), 0) << "each floor has a new shop";
    EXPECT_EQ(progress.monster_index(), progress.MONSTER_INDEX_NONE) << "each floor draws its own";
    EXPECT_TRUE(make_monster()->is_hp_max());
}

TEST_F(tower_rules, a_sweep_needs_the_top_floor_and_four_rested_soldiers) {
    const int top = progress.floor_max();
    progress.set_floor(top);
    // The top floor is reached but not yet cleared.
    EXPECT_FALSE(util_sweep::do_sweep());
    ASSERT_TRUE(book(result::CLEAR));
    // The floor is cleared now, but the four who did it are resting.
    EXPECT_FALSE(util_sweep::do_sweep());
    ASSERT_TRUE(given("lineup 103 104 105 0 preset 3"));
    EXPECT_FALSE(util_sweep::do_sweep());
    ASSERT_TRUE(given("lineup 103 104 105 106 preset 3"));
    EXPECT_TRUE(util_sweep::do_sweep());
    // One share comes from the clear and one from the sweep, and likewise four soldiers rest from
    // each, which makes the 8 below.
    EXPECT_EQ(user.essence_vell(), 2 * tower.calc_essence(top));
    EXPECT_EQ(progress.floor(), top + 1);
    EXPECT_EQ(progress.soldier_disable_list().size(), 8);
}

TEST_F(tower_rules, recovery_is_free_once_a_day_and_then_costs_sand) {
    EXPECT_FALSE(util_recover::do_recover_free(false));  // nobody rests
    progress.add_soldier_disable(202);
    // This also shows that the refused call above did not use up the free recovery.
    EXPECT_TRUE(util_recover::do_recover_free(false));

    progress.add_soldier_disable(202);
    ASSERT_TRUE(given("goods SAND_VELL 2"));
    EXPECT_EQ(util_recover::recover_type(), recover_type::AD);
    EXPECT_FALSE(util_recover::do_recover_free(false));
    // The price is 3 sand: 2 are refused, and 3 leave nothing.
    EXPECT_FALSE(util_recover::do_recover_goods(false));
    ASSERT_TRUE(given("goods SAND_VELL 3"));
    progress.set_did_use_shop(true);
    progress.set_shop_refresh_count(2);
    EXPECT_EQ(util_recover::recover_type(), recover_type::GOODS);
    EXPECT_TRUE(util_recover::do_recover_goods(false));
    EXPECT_EQ(user.sand_vell(), 0);
    EXPECT_EQ(progress.coin(), 100 + 120);
    EXPECT_FALSE(progress.did_use_shop() || progress.shop_refresh_count() > 0);

    EXPECT_TRUE(progress.reset_daily());
    EXPECT_EQ(util_recover::recover_type(), recover_type::FREE);
    progress.set_recover_count(9);
    EXPECT_EQ(util_recover::calc_recover_coin(), 220);
}

TEST_F(tower_rules, the_start_package_comes_once_a_season) {
    tower.enter_game(1);
    tower.enter_game(1);
    EXPECT_EQ(progress.coin(), 100);
    // The odd 7 shows that the old season's coins do not carry over: the result is 100, not 107.
    progress.set_coin(7);
    progress.reset_season();
    tower.enter_game(1);
    EXPECT_EQ(progress.coin(), 100);
}

TEST(dungeon_clock, time_given_back_never_exceeds_the_total) {
    test_battle battle;
    ns_scene_dungeon::dungeon_clock limit(10);
    EXPECT_FALSE(limit.update(4));
    EXPECT_FALSE(limit.sub_time(0));
    // Only 4 have passed, so giving back 9 stops at the full 10. The 9.5 then leaves 0.5, and the
    // last step ends the clock exactly.
    EXPECT_TRUE(limit.sub_time(9));
    EXPECT_FALSE(limit.update(9.5f));
    EXPECT_TRUE(limit.update(0.5f));
}

}  // namespace ns_dungeon_vell
