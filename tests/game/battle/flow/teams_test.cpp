#include <gtest/gtest.h>

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/items/equipment_info.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/cooltime/cooltime.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/flow/util_ratio_offset.h"
#include "game/battle/units/unit.h"
#include "game/roster/monsters/monster_list.h"
#include "tests/support/headless_battle.h"

namespace {

using ns_unit::unit;
using unit_kind = ns_unit::unit_enum::unit_type;

class teams : public testing::Test {
  protected:
    void queue_monster(int in_index) {
        battle.enemy_team().add_make_reserved_item(battle.enemy_team().monster_list().make_data_normal(
            in_index, 1, 1, headless_battle::monster_type::NORMAL, 1));
    }

    world w;
    headless_battle battle{w};
    ns_team::util_team_my& mine = ns_team::util_team_my::instance();
    ns_team::util_team_enemy& theirs = ns_team::util_team_enemy::instance();
};

TEST_F(teams, a_unit_that_cannot_be_made_does_not_end_the_queue) {
    for (int index : {1101, 987654, 1102}) queue_monster(index);
    while (battle.enemy_team().make_reserved_item(true)) {
    }
    ASSERT_EQ(theirs.unit_count(), 2);
    EXPECT_EQ(battle.enemy(1).unit_index(), 1102);
}

TEST_F(teams, a_unit_replaces_an_older_one_of_the_same_id) {
    auto& team = battle.enemy_team();
    const auto data =
        team.monster_list().make_data_normal(1101, 1, 1, headless_battle::monster_type::NORMAL, 1);
    const ref<unit> older = team.make_unit(*data, true);
    const unit* newer = team.make_unit(*data, true);
    EXPECT_FALSE(older);
    EXPECT_EQ(team.get_unit(data->id), newer);
    EXPECT_EQ(team.monster_list().unit_count(), 1);
}

TEST_F(teams, at_most_ten_finished_death_animations_leave_in_a_frame) {
    auto& team = battle.enemy_team();
    for (int i = 0; i < 11; ++i) queue_monster(1101);
    while (unit* made = team.make_reserved_item(true)) team.add_dead_ani_unit_list(*made);
    team.update(0.1f, true);
    EXPECT_EQ(team.unit_count(), 1);
    team.update(0.1f, true);
    EXPECT_EQ(team.unit_count(), 0);
}

TEST_F(teams, queries_leave_out_the_hero_and_the_dead_and_break_ties_by_creation_order) {
    for (int index : {105, 201, 208}) battle.add_soldier(index);
    battle.start({{1101}, {1101}, {101, 1, 2, headless_battle::monster_type::BOSS}});
    unit &first = battle.soldier(0), &second = battle.soldier(1), &third = battle.soldier(2);

    EXPECT_FALSE(mine.find_soldier_for_heal_using_equipment());
    EXPECT_EQ(mine.find_unit_min_hp_ratio(), &third);
    first.sub_hp(10, false);
    EXPECT_EQ(mine.find_soldier_for_heal_using_equipment(), &first);

    battle.enemy(2).dead({.is_direct = true});
    EXPECT_EQ(theirs.get_boss(), &battle.enemy(2));
    EXPECT_EQ(theirs.find_unit_max_attack(unit_kind::NONE), &battle.enemy(0));
    EXPECT_EQ(theirs.get_unit_using_type(unit_kind::MONSTER, 1101, false, false), &battle.enemy(1));

    second.dead({.is_direct = true});
    EXPECT_EQ(mine.get_unit_list(), (pooled_vector<ns_unit::unit*>{&first, &third}));
    EXPECT_EQ(mine.get_unit_list({.except = &third, .include_dead = true, .include_hero = true}),
              (pooled_vector<ns_unit::unit*>{mine.get_hero(), &first, &second}));
    EXPECT_EQ(mine.get_alive_unit_count(), 2);
    EXPECT_EQ(mine.get_dead_unit(), &second);
    EXPECT_FALSE(mine.get_soldier(201));

    ns_scene::scene_mgr::instance().reset_scene(headless_battle::scene_index::LOBBY);
    EXPECT_FALSE(mine.get_hero());
}

TEST_F(teams, the_offsets_tie_soldiers_and_backpack_together) {
    using offset = ns_battle::util_ratio_offset;
    constexpr auto MY_TEAM = headless_battle::team_type::MY_TEAM;
    EXPECT_EQ(offset::calc_ratio_offset_soldier(MY_TEAM), 1);
    battle.add_soldier(105, 11);
    battle.add_soldier(201, 21, MY_TEAM, 2);
    EXPECT_NEAR(static_cast<float>(offset::calc_ratio_offset_soldier(MY_TEAM)), 1.75 * 1.05 * 1.1, 1e-4);

    battle.add_item(0);  // a short sword: 28 every 2.5 s
    EXPECT_EQ(offset::calc_ratio_offset_backpack(MY_TEAM), 1);
    battle.add_item(0, 2);
    battle.add_item(24);  // a shield
    EXPECT_NEAR(static_cast<float>(offset::calc_ratio_offset_backpack(MY_TEAM)),
                std::sqrt(11.2 * (1 + 2.25) / 20), 1e-4);
}

TEST_F(teams, the_damage_meter_credits_only_the_players_soldiers_and_items) {
    using source = ns_damage_meter::damage_meter_enum::source_type;
    battle.add_soldier(105);
    battle.add_soldier(208);
    battle.start({{1101}});
    auto& meter = ns_damage_meter::damage_meter_mgr::instance();
    const unit *hero = mine.get_hero(), *odo = &battle.soldier(0), *slime = &battle.enemy(0);
    ns_equipment::equipment_info potion(32, headless_battle::team_type::MY_TEAM, 0, 1);
    potion.set_inventory_index(7);

    EXPECT_TRUE(meter.on_damage(odo, -1, -1, -1, slime, 70, 30));
    EXPECT_TRUE(meter.on_damage(slime, -1, -1, -1, odo, 5, 3));
    EXPECT_TRUE(meter.on_damage(hero, 7, -1, -1, slime, 40, 0));
    EXPECT_TRUE(meter.on_heal(hero, &potion, odo, 9));
    EXPECT_TRUE(meter.on_shield(odo, nullptr, odo, 4));
    EXPECT_FALSE(meter.on_damage(hero, -1, -1, -1, slime, 1, 0));
    EXPECT_FALSE(meter.on_heal(hero, nullptr, odo, 1));
    EXPECT_FALSE(meter.on_heal(odo, nullptr, slime, 1));
    EXPECT_FALSE(meter.on_heal(slime, nullptr, slime, 2));  // has no row, but counts for the slime
    EXPECT_TRUE(meter.battle_end());
    EXPECT_FALSE(meter.battle_end());
    EXPECT_FALSE(meter.on_damage(odo, -1, -1, -1, slime, 1, 0));

    const auto& report = *meter.report();
    EXPECT_EQ(report.result, headless_battle::outcome::FAIL);  // the slime still lives
    ASSERT_EQ(report.entry_list.size(), 3u);                   // Wren did nothing, but has a row
    const auto& soldier = *report.find_entry(source::SOLDIER, 105);
    EXPECT_EQ(soldier.damage_dealt, 100);
    EXPECT_EQ(soldier.damage_taken_hp, 5);
    EXPECT_EQ(soldier.damage_taken_shielded, 3);
    EXPECT_EQ(soldier.shield_generated, 4);
    const auto& item = *report.find_entry(source::BACKPACK_ITEM, 7);
    EXPECT_EQ(item.damage_dealt, 40);
    EXPECT_EQ(item.equipment_index, 32);
    EXPECT_EQ(report.heal_shield_sum_max(), 9);
    EXPECT_EQ(report.work_by_monster, (std::map<int, BBNumber>{{1101, 5 + 3 + 2}}));
}

TEST_F(teams, opening_shields_count_the_plain_hp_maximum_and_are_reported) {
    constexpr int OLD_BURL = 306, ALL_PASSIVES = 15;  // the last one raises his HP maximum by a quarter
    constexpr auto MY_TEAM = headless_battle::team_type::MY_TEAM;
    battle.add_soldier(OLD_BURL, 1, MY_TEAM, ALL_PASSIVES);
    battle.make_teams({{1101}});
    const unit& burl = battle.soldier(0);
    const BBNumber hp_max_before = burl.hp_max();
    ns_global_buff::global_buff_mgr::instance().add(
        headless_battle::scene_index::GAME, ns_global_buff::global_buff_enum::part::BUFF,
        {ability_index::SHIELD_ADD_TO_ALL_WHEN_BATTLE_START_DUNGEON_HALF, 10,
         ns_skill::skill_enum::target_type::TEAM_MY},
        MY_TEAM);
    battle.fight();

    EXPECT_NEAR(static_cast<double>(burl.hp_max() / hp_max_before), 1.25, 0.01);
    EXPECT_NEAR(static_cast<double>(burl.shield() / hp_max_before), 0.1, 0.001);
    const auto* entry = ns_damage_meter::damage_meter_mgr::instance().report()->find_entry(
        ns_damage_meter::damage_meter_enum::source_type::SOLDIER, OLD_BURL);
    EXPECT_EQ(entry->shield_generated, burl.shield());
}

}  // namespace
