/*
 * Checks the values a unit is built from, mostly without a battle: buffed stats, live HP and
 * shield, bookkeeping for attacks and damage over time, the rating and experience curves, and the
 * texts shown for them. Most tests drive one object through a sequence of calls, so a later
 * expectation depends on what the earlier lines left in it. The text test alone needs a world and
 * a loaded language.
 */
#include <gtest/gtest.h>

#include "game/battle/units/stat_mgr.h"
#include "game/battle/units/stats/unit_level.h"
#include "game/battle/units/stats/util_stat_formula.h"
#include "game/battle/units/unit_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "tests/support/test_battle.h"

namespace {

using namespace ns_unit;
using stat_index = stat_enum::index;

// A buff is known by its id. A timed id is accepted once, while the lasting id may repeat for
// different makers, and accepted ratios multiply the origin value.
TEST(unit_stat, timed_buffs_count_once_lasting_ones_pile_up_and_corrections_never_count) {
    constexpr int lasting = ns_buff::buff_enum::ID_TYPE_INFINITY;
    constexpr auto source = stat_enum::buff_type::BUFF;
    constexpr auto team = unit::team_type::MY_TEAM;
    unit_stat stat;
    stat.set_origin_value(stat_index::ATTACK, 100);
    auto buff = [&](double in_ratio, int in_id, int in_maker = -1) {
        return stat.buff_stat(stat_index::ATTACK, in_ratio, in_id, source, team, in_maker);
    };

    EXPECT_TRUE(buff(1.5, 7));
    // Three refusals: an id already in use, a ratio of 0 and an id of -1.
    EXPECT_FALSE(buff(2, 7) || buff(0, 8) || buff(2, -1));
    EXPECT_TRUE(buff(1.1, lasting, 12) && buff(1.2, lasting, 13));
    EXPECT_TRUE(buff(5, ns_buff::buff_enum::ID_TYPE_INFINITY_REVISE) && buff(-0.5, 9));
    // 100 * 1.5 * 1.1 * 1.2 = 198. The correction of 5 and the ratio of -0.5 were both accepted
    // above, yet neither is part of the result.
    EXPECT_EQ(stat.attack(), 198);

    // Works on a copy so that the original still has its timed buff for the reset below.
    unit_stat copy = stat;
    EXPECT_TRUE(copy.restore_stat(stat_index::ATTACK, 7));
    EXPECT_FALSE(copy.restore_stat(stat_index::ATTACK, 7));
    EXPECT_EQ(copy.attack(), 132);

    // Drops the timed 1.5 and keeps the lasting ones: 100 * 1.1 * 1.2 = 132. Removing maker 12
    // then takes out the 1.1 alone. The correction survives the reset too.
    stat.reset_buff(true);
    EXPECT_EQ(stat.attack(), 132);
    stat.get_stat(stat_index::ATTACK)->remove_buff_infinity(team, 12);
    EXPECT_EQ(stat.attack(), 120);
    EXPECT_EQ(stat.get_buff_ratio_revise(stat_index::ATTACK), 5);
}

TEST(unit_stat, values_stay_within_their_limits) {
    unit_stat stat;
    stat.set_using_base_stat({.attack = -1, .hp = 0, .attack_speed = 2});
    // 2 * 6000 would be 12000, so the result is cut to 10000.
    stat.buff_stat(stat_index::ATTACK_SPEED, 6000, 1, stat_enum::buff_type::BUFF);
    EXPECT_EQ(stat.attack(), 0);
    // HP has a floor of 1 where attack may be 0.
    EXPECT_EQ(stat.hp(), 1);
    EXPECT_EQ(stat.attack_speed(), 10000);
    // Neither index has a stat behind it, so a caller with an arbitrary index must check for null.
    EXPECT_EQ(stat.get_stat(stat_index::NONE), nullptr);
    EXPECT_EQ(stat.get_stat(stat_index::DPS), nullptr);
}

TEST(unit_play_stat, rounds_up_and_keeps_hp_and_shield_in_range) {
    unit_play_stat live;
    live.reset_hp(200);
    live.sub_hp(0.3);
    // HP is kept with its fraction and rounded up when read: 199.7 reads as 200. After 50 more,
    // 149.7 reads as 150, the value hp_prev reports below.
    EXPECT_EQ(live.hp(), 200);
    live.sub_hp(50);
    live.mul_hp_max(0.5);
    EXPECT_EQ(live.hp(), 100);
    EXPECT_EQ(live.hp_prev(), 150);

    // Just 50 of the 80 fit, half of the maximum HP that was halved to 100, which is why taking 50
    // empties the shield.
    live.add_shield(80);
    live.sub_shield(50);
    EXPECT_EQ(live.shield(), 0);
    EXPECT_EQ(live.shield_max(), 50);  // used up exactly: the gauge keeps its scale
    live.add_shield(10);
    unit_play_stat next_battle;
    next_battle.clone(live);
    EXPECT_EQ(next_battle.shield(), 0);
    // One point more than the 10 that are there: an overdrawn shield also resets its gauge, unlike
    // one used up exactly.
    live.sub_shield(11);
    EXPECT_EQ(live.shield_max(), 0);

    live.sub_hp_max(250);
    EXPECT_EQ(live.hp(), 0);
}

TEST(unit_data, a_damage_over_time_instance_belongs_to_one_maker_and_source) {
    constexpr auto burn = unit::buff_index::BURN;
    unit_data data;
    data.set_dot_instance(burn, 2001, -1, 4);
    // Same buff and same maker but another source, so it gets an entry of its own and must not
    // overwrite instance 4.
    data.set_dot_instance(burn, 2001, 0, 5);
    EXPECT_EQ(data.get_dot_instance(burn, 2001, -1), 4);
    // An unknown maker yields -1, not an instance of someone else.
    EXPECT_EQ(data.get_dot_instance(burn, 2002, -1), -1);
    EXPECT_FALSE(data.has_dot_instance(unit::buff_index::BLEED));
    // Removal goes by instance id. Burn counts as present until its last instance is gone.
    data.remove_dot_instance(4);
    EXPECT_TRUE(data.has_dot_instance(burn));
    data.remove_dot_instance(5);
    EXPECT_FALSE(data.has_dot_instance(burn));
}

TEST(unit_data, groups_and_stacks_end_with_their_battle_but_one_shot_bonuses_wait_until_they_are_spent) {
    unit_data data;
    EXPECT_TRUE(data.attack_group_main_target.consume(7));
    // Refuses the id just used and also the lower 5, so a late hit of an older attack cannot pass
    // as a new one. ATTACK_GROUP_ID_NONE passes even after that.
    EXPECT_FALSE(data.attack_group_main_target.consume(7) || data.attack_group_main_target.consume(5));
    EXPECT_TRUE(data.attack_group_main_target.consume(unit_data::ATTACK_GROUP_ID_NONE));
    std::vector<int> stacks;
    // Stacks are kept for each target: going to 2 and back lets target 1 continue at 2 instead of
    // starting over.
    for (int target : {1, 1, 2, 1}) stacks.push_back(data.update_same_target_attack_stack_no_reset(target));
    EXPECT_EQ(stacks, (std::vector{0, 1, 0, 2}));
    data.dodge_next_hit_pending.set();
    // The pending bonus remembers the attack that earned it. The first attack of the next battle
    // must not be taken for that one, or the bonus would be withheld.
    data.damage_add_once_after_attack_multi_pending_group_id = data.make_attack_group_id();

    data.reset();
    data.battle_start();
    const int next_attack = data.make_attack_group_id();
    EXPECT_TRUE(data.attack_group_main_target.consume(next_attack));
    EXPECT_EQ(data.update_same_target_attack_stack_no_reset(1), 0);
    EXPECT_TRUE(data.dodge_next_hit_pending.consume());
    EXPECT_TRUE(data.consume_damage_add_once_after_attack_multi_pending(next_attack));
}

TEST(rating_formula, a_level_costs_more_rating_the_higher_the_gear) {
    for (auto [lv, s] : {std::pair{0.0f, 20.0f}, {1, 20}, {150, 39.933f}, {999, 60}})
        EXPECT_NEAR(util_stat_formula::calc_s(lv), s, 0.001);
}

// The steps grow, 100, 110, then 130, and a level begins exactly on its threshold: 339 is still
// level 3, 340 is level 4. Negative experience counts as level 1.
TEST(experience_curve, levels_start_at_0_100_210_340_and_stop_at_the_cap) {
    for (auto [exp, lv] : {std::pair{-5, 1}, {99, 1}, {100, 2}, {339, 3}, {340, 4}, {500, 5}})
        EXPECT_EQ(unit_level_mgr::get_level(100, 10, exp), lv) << exp;
    EXPECT_EQ(unit_level_mgr::make_data(100, 10, 339)->remain_exp(), 1);
    // A second argument of 0 yields no data at all, so callers must test the result before using
    // it.
    EXPECT_FALSE(unit_level_mgr::make_data(100, 0, 339));

    unit_level_info info(100, 10, 3);
    info.set_exp(150);
    // Experience is cut to 210, where the highest level allowed here, 3, begins. The step from 150
    // still counts as a level-up.
    info.set_exp(1000);
    EXPECT_EQ(info.exp(), 210);
    EXPECT_TRUE(info.did_level_up() && info.is_lv_max());
}

TEST(unit_texts, values_are_rounded_labelled_and_left_out_when_there_is_none) {
    world w;
    // Must come before the table, whose texts are built at once with English labels.
    lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
    // Rounding differs by stat: attack speed 1.29 is cut to 1.2, while a critical chance of 0.375
    // becomes 38 %. DPS is divided by the fourth argument's rival, 90 / 4 = 22.5, and a divisor of
    // 0 gives an empty text instead of a division.
    const std::pair<std::string, const char*> cases[] = {
        {stat_mgr::str_attack(12.5f), "Attack 12"},
        {stat_mgr::str_attack(-1), ""},
        {stat_mgr::str_hp(1.2e7f), "HP 12,000,000"},
        {stat_mgr::str_attack_speed(1.29f), "Attack speed 1.2"},
        {stat_mgr::str_critical(0.375f), "Critical chance 38%"},
        {stat_mgr::str_stat(stat_index::ATTACK_SPEED, 1.5, 2, false), "1.5-2s"},
        {stat_mgr::str_stat(stat_index::HP, 30, true), "HP 30"},
        {stat_mgr::str_diff_stat_using_value(-1500), "(-1.5K)"},
        {stat_mgr::str_dps(true, 90, 4, "#76EEA4"), "DPS <color=#76EEA4>22.5</color>"},
        {stat_mgr::str_dps(true, 90, 0, "#76EEA4"), ""},
        {std::string(stat_mgr::str_diff_color(stat_index::ATTACK_SPEED, 1, true)), "#FF7070"},
        {unit_mgr::str_lv(0), ""},
        {unit_mgr::str_lv2(0), "Lv 0"},
        {unit_mgr::get_file_path(unit_enum::unit_type::MONSTER, "big_cap", unit_enum::STR_TYPE_BOSS_STAGE),
         "unit/monster/boss_stage/big_cap"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

}  // namespace
