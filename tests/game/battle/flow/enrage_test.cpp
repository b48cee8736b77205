/*
 * Tests the two ways in which a long battle is brought to an end: enrage, which multiplies a
 * side's ratio with each stack, and exhaustion, which takes away maximum HP. Both read a profile
 * with a start, an interval and a limit of stacks, and both advance with the time passed to their
 * update. Some tests set a profile by hand and feed in the seconds; others run a headless battle
 * and let the scene and the enemy choose the profile.
 */
#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/enrage/battle_profile_mgr.h"
#include "game/battle/flow/enrage/enrage_mgr.h"
#include "game/battle/flow/enrage/exhaustion_mgr.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"
#include "game/device/sound/sound_effect_mgr.h"
#include "game/device/sound/sound_loader.h"
#include "tests/support/headless_battle.h"

namespace {

using namespace ns_battle;
constexpr auto WATCHED = battle_enum::battle_mode::NORMAL;

TEST(enrage, a_long_step_adds_several_stacks_with_one_event) {
    world w;
    enrage_exhaust_profile_data profile{.enrage_start_sec = 30,
                                        .enrage_interval_sec = 10,
                                        .enrage_mul = 1.2f,
                                        .enrage_stack_max = 4,
                                        .enrage_target = battle_enum::profile_target::MONSTER};
    auto& enrage = enrage_mgr::instance();
    int events = 0;
    enrage.on(enrage.event_start, [&] { ++events; });
    // The profile is passed by address. It is a local of the test, so it lasts until the last
    // update.
    enrage.reset(&profile);

    enrage.update_time(29, WATCHED);
    EXPECT_EQ(enrage.stack_count(), 0);
    // The clock goes from 29 to 54 and passes 30, 40 and 50 in one step, which makes three stacks
    // and a ratio of 1.2 * 1.2 * 1.2 = 1.728.
    enrage.update_time(25, WATCHED);
    w.frame();
    EXPECT_EQ(enrage.stack_count(), 3);
    EXPECT_EQ(events, 1);
    EXPECT_FLOAT_EQ(enrage.get_ratio(ns_unit::unit_enum::unit_type::MONSTER), 1.728f);
    EXPECT_EQ(enrage.get_ratio(ns_unit::unit_enum::unit_type::SOLDIER), 1);

    // While a skill cut-in is showing, an update is refused and its seconds are dropped. The clock
    // therefore ends at 29 + 25 + 100 = 154 and not at 254.
    battle_info_mgr::instance().add_skill_cutin();
    EXPECT_FALSE(enrage.update_time(100, WATCHED));
    battle_info_mgr::instance().sub_skill_cutin();
    enrage.update_time(100, WATCHED);
    // By 154 seconds thirteen thresholds have passed, but the profile stops at four stacks.
    EXPECT_EQ(enrage.stack_count(), 4);
    EXPECT_EQ(battle_info_mgr::instance().battle_clock_time(), 154);
}

TEST(enrage, stacks_follow_the_battle_clock_at_any_game_speed) {
    for (float speed : {1.0f, 2.6f}) {
        SCOPED_TRACE(speed);
        world w;
        headless_battle battle(w);
        battle.add_soldier(202);
        battle.start({{1101}});
        // Keeps the units alive long enough for the battle to reach the last time in the list.
        battle.make_everybody_sturdy();
        game_info_mgr::instance().set_game_speed(speed);

        const double start = clocks::real_time();
        // The counts fit a first stack at 20 seconds and another every 5: the fifth comes at 40,
        // before the last reading at 42.
        for (auto [clock_sec, stacks] : {std::pair{19.5f, 0}, {20.5f, 1}, {24.5f, 1}, {42.f, 5}}) {
            // Also stops if the battle ends early, so that a failure shows as a wrong count and
            // not as an endless loop.
            while (battle_info_mgr::instance().battle_clock_time() < clock_sec &&
                   battle.result() == battle_enum::result::NONE)
                battle.frame();
            EXPECT_EQ(enrage_mgr::instance().stack_count(), stacks);
        }
        // The stacks follow the battle clock, but real time shrinks with the speed: 42 seconds
        // take about 16 at 2.6.
        EXPECT_NEAR(clocks::real_time() - start, 42 / speed, 2);
    }
}

TEST(enrage, the_profile_follows_the_scene_and_the_enemy) {
    using scene = headless_battle::scene_index;
    // In the same scene the enemy can change the start, 20 seconds against 30, and other scenes
    // have starts of their own. The intro battle reads 0.
    struct {
        scene where;
        int monster;
        float first_stack_sec;
    } const CASES[] = {{scene::GAME, 1101, 20},         {scene::GAME, 101, 20}, {scene::GAME, 1, 30},
                       {scene::DUNGEON_VELL, 1101, 30}, {scene::PVP, 1101, 60}, {scene::INTRO_BATTLE, 1, 0}};
    for (const auto& each : CASES) {
        world w;
        headless_battle battle(w, each.where);
        battle.start({{each.monster}});
        EXPECT_EQ(enrage_mgr::instance().remain_time(), each.first_stack_sec) << each.monster;
    }
}

TEST(enrage, unusable_rows_are_dropped_and_the_last_general_row_is_the_fallback) {
    world w;
    auto& table = local_data_enrage_exhaust_profile::instance();
    // The first row is accepted in spite of its spaces and lower case letters. The third and
    // fourth are dropped, which leaves two.
    ASSERT_TRUE(table.load_data(R"({"infos":[
        {"content":" stage ","battle_type":"All","enrage_start":1},
        {"content":"STAGE","battle_type":"ALL","enrage_start":2,"exhaust_rate":-1},
        {"content":"STAGE","battle_type":"NORMAL","enrage_start":3,"enrage_interval":1,"enrage_mul":2},
        {"content":"MOON","battle_type":"ALL"}]})"));
    EXPECT_EQ(table.item_count(), 2);
    using type = battle_enum::battle_type;
    // An exact request for the general type finds the first of the two general rows, while the
    // fallback below uses the last one.
    EXPECT_EQ(table.get_profile(battle_enum::content_type::STAGE, type::ALL)->enrage_start_sec, 1);
    const auto* fallback = table.get_profile(battle_enum::content_type::STAGE, type::NORMAL);
    // A value of 2 and not 3 shows that the row for the normal type was dropped. The negative rate
    // of the fallback row has been raised to 0.
    EXPECT_EQ(fallback->enrage_start_sec, 2);
    EXPECT_EQ(fallback->exhaust_rate, 0);
    // The fallback stays within one kind of content, so there is no profile for another kind.
    EXPECT_FALSE(table.get_profile(battle_enum::content_type::PVP, type::ALL));
}

TEST(exhaustion, takes_the_same_amount_each_stack_past_shields_until_death) {
    world w;
    headless_battle battle(w);
    battle.add_soldier(208);
    battle.start({{1101}, {1101}});
    enrage_exhaust_profile_data profile{.exhaust_start_sec = 1,
                                        .exhaust_interval_sec = 1,
                                        .exhaust_rate = 0.1f,
                                        .exhaust_stack_max = 20,
                                        .exhaust_target = battle_enum::profile_target::MONSTER};
    auto& exhaustion = exhaustion_mgr::instance();
    exhaustion.reset(&profile);

    auto& slime = battle.enemy(0);
    // Adds the difference to bring the maximum to exactly 1000, then fills the HP, so that one
    // stack of 10% is worth 100.
    slime.add_hp_max(1000 - slime.hp_max());
    slime.add_hp(1000);
    slime.add_shield(50);
    // Stacks fall at 1, 2 and 3 seconds and take 100 each, from the current and the maximum HP
    // alike. A rate on what is left would give 729 instead of 700. The shield takes none of it.
    exhaustion.update_time(3, WATCHED);
    EXPECT_EQ(slime.hp(), 700);
    EXPECT_EQ(slime.hp_max(), 700);
    EXPECT_EQ(slime.shield(), 50);
    EXPECT_TRUE(battle.soldier(0).is_hp_max());

    // The sounds have to be loaded before the deaths below, so that there are effects to count.
    ns_sound::sound_loader::instance().load();
    // Seven more stacks make ten, and 10 * 100 uses up all the HP well before the limit of 20
    // stacks.
    exhaustion.update_time(7, battle_enum::battle_mode::SKIP);
    EXPECT_TRUE(slime.is_dead());
    EXPECT_TRUE(battle.enemy(1).is_dead());
    EXPECT_EQ(ns_sound::sound_effect_mgr::instance().total_playing_effect_count(), 2);
}

TEST(exhaustion, new_team_abilities_give_nothing_back) {
    world w;
    headless_battle battle(w, headless_battle::scene_index::PVP);
    for (auto team : {headless_battle::team_type::MY_TEAM, headless_battle::team_type::ENEMY_TEAM})
        battle.add_soldier(208, 1, team);
    battle.start();
    exhaustion_mgr::instance().update_time(31, WATCHED);
    // Remembers the maximum as exhaustion left it. A stat reset that recomputed it from the
    // soldier's own values alone would raise it again.
    const BBNumber tired = battle.soldier(0).hp_max();
    ns_unit::unit_mgr::dispatch_stat_reset_ingame(headless_battle::team_type::MY_TEAM);
    // Gives the dispatched reset time to be carried out before the comparison.
    w.frames(2);
    EXPECT_EQ(battle.soldier(0).hp_max(), tired);
}

TEST(exhaustion, the_side_with_more_hp_wins_a_battle_that_lasts_to_the_end) {
    using side = headless_battle::team_type;
    // Both directions are tried, because a rule that favoured one side would pass one of them. The
    // result is seen from the player's team, so an enemy win is a failure.
    for (auto [stronger, weaker, result] :
         {std::tuple{side::MY_TEAM, side::ENEMY_TEAM, battle_enum::result::CLEAR},
          {side::ENEMY_TEAM, side::MY_TEAM, battle_enum::result::FAIL}}) {
        world w;
        headless_battle battle(w, headless_battle::scene_index::PVP);
        // Three soldiers against one give this side more HP in total.
        for (int soldier : {105, 202, 208}) battle.add_soldier(soldier, 1, stronger);
        battle.add_soldier(101, 1, weaker);
        battle.start();
        exhaustion_mgr::instance().update_time(200, WATCHED);  // all stacks
        EXPECT_EQ(battle.run(), result);
    }
}

}  // namespace
