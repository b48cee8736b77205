/*
 * Drives the steps of a run directly, without a scene: start, move, chest, rest, flight, clear and
 * next floor. Each step returns whether it was carried out, and a refusal must leave coins, food
 * and position as they were. The tests therefore call many steps twice, once when allowed and once
 * when not. Steps depend on each other through the shared run: a room must be resolved before the
 * party may rest or move on, and the guard and its chest come before the stairs.
 */
#include "game/app/game_info_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_type.h"
#include "game/modes/stage/stage_local_data.h"
#include "game/modes/stage/steps/util_chest.h"
#include "game/modes/stage/steps/util_escape.h"
#include "game/modes/stage/steps/util_maze_move.h"
#include "game/modes/stage/steps/util_next_floor.h"
#include "game/modes/stage/steps/util_rest.h"
#include "game/modes/stage/steps/util_result.h"
#include "game/modes/stage/steps/util_start.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/save_data_mgr.h"
#include "tests/game/modes/stage/stage_fixture.h"

using namespace ns_stage;

namespace {

using steps_test = stage_fixture;
constexpr auto STEP_UP = game_enum::dir::UP, STEP_DOWN = game_enum::dir::DOWN;

int gold_owned() {
    return static_cast<int>(ns_goods::goods_mgr::instance().get_value_infinity(
        ns_reward::reward_enum::type::GOODS, static_cast<int>(ns_goods::goods_enum::goods_type::GOLD)));
}

int items_in_backpack() {
    return ns_equipment::equipment_mgr::instance().calc_count_all(test_battle::team_type::MY_TEAM);
}

}  // namespace

TEST_F(steps_test, chest_coins_round_halves_to_even_and_battle_coins_round_them_up) {
    struct coins {
        int floor, input, expected;
    };
    // These fit 10% more for each floor above the first: 15 × 1.3 = 19.5 becomes 20, 9 × 1.5 =
    // 13.5 becomes 14, but 11 × 1.5 = 16.5 becomes 16, the even neighbour. Floor 0 pays nothing.
    for (auto each : {coins{1, 15, 15}, {4, 15, 20}, {6, 9, 14}, {6, 11, 16}, {0, 15, 0}})
        EXPECT_EQ(util_chest::calc_coin(each.floor, each.input), each.expected) << "floor " << each.floor;
    // These fit 5 coins for one monster, a quarter more for each further one and the same 10% per
    // floor: three monsters on floor 5 make 7.5 × 1.4 = 10.5, rounded up to 11. No monsters, no
    // coins.
    for (auto each : {coins{1, 1, 5}, {1, 3, 8}, {2, 2, 7}, {5, 3, 11}, {3, 0, 0}})
        EXPECT_EQ(util_result::calc_coin_monster_kill(each.floor, each.input), each.expected)
            << "floor " << each.floor;
}

TEST_F(steps_test, a_start_replaces_the_old_run_and_packs_a_sword_outside_the_tutorial) {
    ASSERT_TRUE(util_start::make_run(1));
    EXPECT_EQ(items_in_backpack(), 0);

    // Leaves something of everything behind from an old run, so that each value checked below can
    // only come from the new start.
    set_up({"cleared 1", "lineup 202", "food 3", "coins 9", "item axe", "offers sword"});
    auto& soldier = *ns_unit::soldier::soldier_info_mgr_my::instance().get_item(202);
    soldier.set_play_stat_dead();
    run.set_use_count_rest(2);
    run.set_shop_refresh_count(2);
    run.set_did_watch_shop_ad(true);
    grant(ability_index::FOOD_ADD_WHEN_STAGE_START, 4);
    ASSERT_TRUE(util_start::make_run(2));

    EXPECT_EQ(run.coin(), 50);
    // A start gives 25 food, and the granted ability adds 4.
    EXPECT_EQ(run.food(), 29);
    EXPECT_EQ(run.use_count_rest(), 0);
    EXPECT_EQ(run.shop_refresh_count(), 0);
    EXPECT_FALSE(run.did_watch_shop_ad());
    EXPECT_FALSE(soldier.play_stat_backup()) << "the fallen are back";
    EXPECT_EQ(run.inven_shop_goods_count(), 0);
    // The axe is gone and the one item is the sword of the new run.
    EXPECT_EQ(items_in_backpack(), 1);
    EXPECT_TRUE(run.is_current_pos_enter());
}

TEST_F(steps_test, a_refused_start_leaves_the_saved_run_untouched) {
    set_up({"run 7"});
    run.add_id_used_blessing(3);
    const std::string saved = run.save_to_str();

    EXPECT_FALSE(util_start::make_run(8));  // not reached yet
    // Two cells in a line leave no room for an exit two steps from the entrance, so the maze
    // cannot be built. The start must find this out before it touches the old run, which the
    // comparison of the saved text proves.
    local_data_maze::instance().load_data(R"({"infos":[{"id":7,"fl":1,"sz_x":2,"sz_y":1},{"id":7,"fl":7}]})");
    EXPECT_FALSE(util_start::make_run(7));  // its first floor has no maze
    EXPECT_EQ(run.save_to_str(), saved);
}

TEST_F(steps_test, moves_eat_food_then_health_and_offer_help_once) {
    set_up({"run 2 shopped", "corridor empty empty", "food 1"});
    auto& sturdy = battle.add_soldier({.hp = 1000});
    auto& frail = battle.add_soldier({.hp = 1000});
    // Leaves 50 HP, less than the 100 that a move without food takes from a soldier with 1000.
    frail.sub_hp(950, false);
    int deaths = 0;
    on(stages.event_unit_dead_after_move, [&] { ++deaths; });

    ASSERT_TRUE(util_maze_move::do_move(STEP_UP));
    EXPECT_EQ(run.food(), 0);
    EXPECT_EQ(sturdy.hp(), 1000);
    EXPECT_TRUE(stages.need_show_food_help_popup());

    ASSERT_TRUE(util_maze_move::do_move(STEP_UP));
    EXPECT_EQ(sturdy.hp(), 900);
    EXPECT_TRUE(frail.is_dead());
    EXPECT_TRUE(stages.need_show_food_help_popup());  // until it has been shown
    // The event is folded and reaches its listener only when delivered, so the death is counted
    // after this call.
    folded_calls::deliver();
    EXPECT_EQ(deaths, 1);

    EXPECT_TRUE(stages.take_ad_food(5));
    EXPECT_FALSE(stages.take_ad_food(5));
    EXPECT_EQ(run.food(), 5);
    EXPECT_FALSE(stages.need_show_food_help_popup());
}

TEST_F(steps_test, only_some_rooms_can_be_left_unresolved) {
    const std::pair<std::string, bool> rooms[] = {
        {"chest", true},     {"mimic", true},     {"shrine", true},   {"monster", false},
        {"merchant", false}, {"blessing", false}, {"destiny", false}, {"trap_thorn:101", false}};
    for (const auto& [room, can_leave] : rooms) {
        set_up({"run 2 shopped", "corridor " + room, "room 1"});
        // A corridor has no openings to the side. The refused step must not cost food either,
        // which the count below shows: 25 at the start, 24 after one real move.
        EXPECT_FALSE(util_maze_move::do_move(game_enum::dir::LEFT)) << room;
        EXPECT_EQ(util_maze_move::do_move(STEP_DOWN), can_leave) << room;
        EXPECT_EQ(run.food(), can_leave ? 24 : 25) << room;
    }
}

TEST_F(steps_test, a_chest_pays_once) {
    set_up({"run 2 shopped", "corridor chest", "room 1"});
    EXPECT_TRUE(util_chest::do_take(run.current_pos_maze_obj()));
    const int coins = run.coin();
    // The run starts with 50 coins, so the chest gave between 8 and 12.
    EXPECT_TRUE(coins >= 58 && coins <= 62) << coins;

    EXPECT_FALSE(util_chest::do_take(run.current_pos_maze_obj()));
    EXPECT_EQ(run.coin(), coins);
}

TEST_F(steps_test, a_run_has_one_free_rest_and_one_for_an_ad) {
    set_up({"run 2 shopped", "food 7"});
    auto& soldier = battle.add_soldier({.hp = 1000});
    soldier.sub_hp(900, false);
    EXPECT_FALSE(util_rest::do_rest(false));
    EXPECT_EQ(run.use_count_rest(), 0);

    set_up({"food 30"});
    // The rest for an ad is only open once the free one has been used.
    EXPECT_FALSE(util_rest::do_rest(true));
    EXPECT_TRUE(util_rest::do_rest(false));
    // From 100 to 600: a rest gives back half of the full HP.
    EXPECT_EQ(soldier.hp(), 600);
    EXPECT_FALSE(util_rest::do_rest(false));
    EXPECT_TRUE(util_rest::do_rest(true));
    EXPECT_FALSE(util_rest::do_rest(true));
    // Two rests took 16 of the 30, so 8 each, and the refused ones took none. That is also why 7
    // food was too little above.
    EXPECT_EQ(run.food(), 14);
}

TEST_F(steps_test, there_is_no_rest_before_a_trap_has_sprung) {
    set_up({"run 2 shopped", "food 30", "corridor trap_thorn:101", "room 1"});
    EXPECT_FALSE(util_rest::do_rest(false));
    run.current_pos_maze_obj()->set_did_clear(true);
    EXPECT_TRUE(util_rest::do_rest(false));
}

TEST_F(steps_test, fleeing_costs_food_whatever_the_outcome_and_never_works_on_a_guard) {
    set_up({"run 2 shopped", "corridor monster", "room 1", "food 6"});
    // Every roll is now 0.71, too high for the usual chance to flee. The attempt still returns
    // true, because it was made and paid for, while the monster stays.
    rng::script([] { return 0.71; });
    EXPECT_TRUE(util_escape::do_escape());
    EXPECT_TRUE(run.is_current_pos_battle_enable());

    // With the chance set to 100 the same roll succeeds.
    grant(ability_index::ESCAPE_PROB_SET, 100);
    EXPECT_TRUE(util_escape::do_escape());
    EXPECT_FALSE(run.is_current_pos_battle_enable());
    // Both attempts cost 3 food, the failed one too. The coins stay at 50, since a fled battle
    // pays nothing.
    EXPECT_EQ(run.food(), 0);
    EXPECT_EQ(run.coin(), 50);

    set_up({"corridor monster", "room 1", "food 2"});
    EXPECT_FALSE(util_escape::do_escape());  // too little food
    // Food is plentiful now, so only the guard at the exit can be what forbids the flight.
    set_up({"room 2", "food 9"});
    EXPECT_FALSE(util_escape::is_escape_enable());
}

TEST_F(steps_test, the_stairs_open_after_the_guard_and_its_chest) {
    set_up({"run 2 shopped", "corridor empty", "room 2", "food 4", "offers axe bow"});
    // Locks the last offer, the bow; the unlocked axe must be gone on the next floor.
    run.inven_shop_goods_list().items().back()->is_lock = true;
    run.set_shop_refresh_count(2);
    run.set_did_use_food_help(true);
    stages.set_monster_count_battle(1);
    EXPECT_FALSE(util_next_floor::do_next_floor());

    ASSERT_TRUE(util_result::set_clear(false));
    // One monster on floor 1 is worth 5 coins, on top of the 50 at the start. The second clear
    // below must not pay again.
    EXPECT_EQ(run.coin(), 55);
    EXPECT_EQ(run.food(), 5);
    EXPECT_FALSE(util_result::set_clear(false));
    EXPECT_FALSE(util_next_floor::do_next_floor());
    EXPECT_FALSE(util_maze_move::do_move(STEP_DOWN));  // the chest comes first

    ASSERT_TRUE(stages.do_action_exit_after_battle());
    // The guard's chest holds 15 on floor 1, where no floor bonus applies yet.
    EXPECT_EQ(run.coin(), 70);

    game_info_mgr::instance().set_is_error(true);  // no scene can be loaded: nothing is booked
    EXPECT_FALSE(util_next_floor::do_next_floor());
    EXPECT_EQ(run.current_floor(), 1);
    game_info_mgr::instance().set_is_error(false);

    ASSERT_TRUE(util_next_floor::do_next_floor());
    EXPECT_EQ(run.current_floor(), 2);
    // Reaching a new floor adds 12 food to the 5 that were left.
    EXPECT_EQ(run.food(), 17);
    EXPECT_TRUE(run.is_current_pos_enter());
    EXPECT_FALSE(run.did_use_shop() || run.did_use_food_help());
    EXPECT_EQ(run.inven_shop_goods_count(), 1) << "the locked offer stays";
    EXPECT_EQ(run.shop_refresh_count(), 0);
}

TEST_F(steps_test, every_clear_pays_once_and_only_the_first_raises_the_last_stage) {
    const int gold_before = gold_owned();
    for (int clears = 1; clears <= 2; ++clears) {
        set_up({"run 3 floor 4", "room 2"});
        ASSERT_TRUE(util_result::set_clear(true));
        // The call above has already booked the clear, so booking it again must be refused and
        // bring no second payment.
        EXPECT_FALSE(util_result::set_clear_real());

        EXPECT_EQ(gold_owned() - gold_before, 1200 * clears);
        EXPECT_EQ(run.last_stage(), 4);
        EXPECT_FALSE(run.has_stage_active());
    }
}

// A story follows this boss, in which a soldier joins.
TEST_F(steps_test, a_kill_after_any_write_of_a_boss_win_leaves_the_boss_or_the_whole_clear) {
    auto& saves = ns_save_data::save_data_mgr::instance();
    auto& soldiers = ns_unit::soldier::soldier_info_mgr_my::instance();
    saves.load_all();
    set_up({"run 2 floor 4", "room 2"});
    ASSERT_TRUE(saves.save_all());
    const auto before = battle.w.files.files;
    const int gold_before = gold_owned();
    // Stands in for a restart of the game: what was in memory is dropped, and only what the files
    // hold comes back.
    const auto start_again = [&] {
        run.init();
        saves.load_all();
    };

    bool did_clear = false;
    // Each round starts from the same files and lets one more write through before all others are
    // refused, as if the game had been killed at that point. The loop ends with the first round in
    // which the clear survives.
    for (int writes = 0; !did_clear; ++writes) {
        SCOPED_TRACE(writes);
        // Ends the test if the clear never reaches the files, which would otherwise loop for ever.
        ASSERT_LT(writes, 20);
        battle.w.files.files = before;
        start_again();
        battle.w.files.is_refused = [=, count = 0](auto) mutable { return count++ >= writes; };
        ASSERT_TRUE(util_result::set_clear(true));
        battle.w.files.is_refused = {};
        start_again();

        did_clear = run.last_stage() == 3;
        // Gold, the new soldier and the end of the run must all agree with the last stage. Any mix
        // would mean that a reward was saved without the progress, or the other way round.
        EXPECT_EQ(gold_owned() > gold_before, did_clear);
        EXPECT_EQ(soldiers.is_alive(ns_unit::soldier::soldier_enum::JOY), did_clear);
        EXPECT_EQ(run.has_stage_active(), !did_clear);
    }
    battle.w.errors.clear();
}

TEST_F(steps_test, a_clear_whose_rewards_are_refused_changes_nothing) {
    set_up({"run 3 floor 4", "room 2"});
    local_data::instance().load_data(R"({"infos":[{"id":3,"st":3,"ct":1,"ct_st":3}]})");

    EXPECT_FALSE(util_result::set_clear_real());
    EXPECT_EQ(run.last_stage(), 3);
    // The guard can still be fought, so the player has not lost the clear along with the refused
    // rewards.
    EXPECT_TRUE(run.is_current_pos_battle_enable());
}

TEST_F(steps_test, a_mimic_without_relics_to_offer_or_with_its_choice_made_is_explored) {
    set_up({"run 5 floor 2 shopped", "corridor mimic", "room 1"});
    auto& mimic = dynamic_cast<ns_maze::maze_obj_info_mimic&>(*run.current_pos_maze_obj());
    // Once the mimic has shown itself the party can neither walk on nor flee until it is beaten.
    mimic.did_appear = true;
    EXPECT_FALSE(run.is_current_pos_move_enable() || util_escape::is_escape_enable());

    stages.set_monster_count_battle(1);
    ASSERT_TRUE(util_result::set_clear(false));
    // Winning may leave no relics to choose from. Then nothing is left to explore here; otherwise
    // the room counts until the choice is made.
    EXPECT_EQ(run.count_unexplored_maze_obj(), mimic.adventure_item_select_id_list.empty() ? 0 : 1);
    mimic.did_take_adventure_item = true;
    EXPECT_EQ(run.count_unexplored_maze_obj(), 0);
}
