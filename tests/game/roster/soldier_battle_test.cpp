/*
 * Checks what happens to soldiers during battles and from one battle to the next: wounds, shields,
 * stat refreshes, skill buffs and item effects. A test sets a lineup, starts a battle against
 * slimes, changes units directly and compares them with the values it read before. The lineup's
 * order decides the position that battle.soldier takes. Where an effect arrives later than the
 * call that causes it, the test runs some frames before looking.
 */
#include "engine/base/rng.h"
#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/lineups/util_make_reserved.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"
#include "game/roster/soldiers/battle/soldier_list.h"
#include "tests/game/roster/roster_fixture.h"

using namespace ns_unit::soldier;
using cooltime_type = ns_cooltime::cooltime_enum::type;

namespace {

class soldier_battle : public roster_test {
  protected:
    static constexpr int POT_SLIME = 1101;
};

}  // namespace

TEST_F(soldier_battle, hp_is_carried_to_the_next_battle_of_a_run_but_shields_are_not) {
    set_up({"lineup 102 208 101"});
    battle.start({{POT_SLIME}});
    const BBNumber full = battle.soldier(0).hp_max();
    battle.soldier(0).sub_hp(full / 2, false);
    battle.soldier(0).add_shield(50);
    // Soldiers 102 and 208 share a base of 400 HP, so the full HP of one takes all of the other's.
    // The backup then covers three cases: half HP, dead and untouched.
    battle.soldier(1).sub_hp(full, false);
    soldier_mgr::instance().set_play_stat_backup();

    // Level 21 more than doubles the maximum. Had the amount of HP been carried over instead of
    // the ratio, 102 would come back below a quarter, not at half.
    set_up({"soldier 102 lv 21"});  // the maximum changes in between
    battle.make_teams({{POT_SLIME}});
    // Looks soldiers up by index, because a dead one may be missing from the new team and the
    // positions of the others would then shift.
    auto find = [](int in_index) {
        return ns_unit::unit_mgr::find_unit(team_type::MY_TEAM, ns_unit::unit_enum::unit_type::SOLDIER,
                                            in_index);
    };
    EXPECT_GT(find(102)->hp_max(), full * 2);
    EXPECT_NEAR(find(102)->hp_ratio(), 0.5, 0.002);
    EXPECT_EQ(find(102)->shield(), 0);
    EXPECT_TRUE(!find(208) || find(208)->is_dead());
    EXPECT_TRUE(find(101)->is_hp_max());

    // What a record answers depends on the scene. It has no backup in the lobby, yet has one again
    // in GAME, though no battle there was backed up in between.
    enter(scene_index::LOBBY);
    EXPECT_FALSE(record(102).play_stat_backup());
    enter(scene_index::PVP);
    soldier_mgr::instance().set_play_stat_backup();
    enter(scene_index::GAME);
    EXPECT_TRUE(record(102).play_stat_backup()) << "a fight elsewhere leaves the run alone";
    // A new backup replaces the last one, so a soldier who has left the lineup ends up with none.
    set_up({"lineup 208 101"});
    soldier_mgr::instance().set_play_stat_backup();
    EXPECT_FALSE(record(102).play_stat_backup());
}

TEST_F(soldier_battle, new_team_abilities_reach_soldiers_in_battle_who_keep_their_wounds_and_buffs) {
    set_up({"lineup 102"});
    battle.start({{POT_SLIME}});
    auto& soldier = battle.soldier(0);
    const BBNumber full = soldier.hp_max();
    // This backup says full HP and the wound comes after it. If the refresh below read HP from the
    // backup, the ratio would return to 1 instead of staying at 0.75.
    soldier_mgr::instance().set_play_stat_backup();  // an earlier battle ended at full HP
    soldier.sub_hp(full / 4, false);
    // do_buff hands back the buff's key here, by which its own share can be read later, apart from
    // other attack bonuses.
    int buff = -1;
    ASSERT_TRUE(
        ns_unit::util_buff::do_buff({ns_buff::buff_enum::index::ATK_ADD, 0.5f, 9}, soldier, &soldier, &buff));

    // Soldier 301 stays out of the lineup, yet its awakenings help the team: 5% HP for each, so
    // five make the factor 1.25.
    set_up({"soldier 301 transcendence 15 awakening 5"});
    w.frames(2);
    EXPECT_EQ(soldier.stat().get_buff_ratio(ns_unit::stat_enum::index::ATTACK, buff), 1.5);
    EXPECT_EQ(soldier.hp_max(), BBNumber::RoundUp(full * 1.25));
    EXPECT_NEAR(soldier.hp_ratio(), 0.75, 0.003);
}

TEST_F(soldier_battle, a_stat_refresh_does_not_revive_a_soldier_where_hp_is_not_backed_up) {
    enter(scene_index::DUNGEON_MIMIC);
    set_up({"lineup 102 208 preset 2"});
    battle.start({{POT_SLIME}});
    auto& soldier = battle.soldier(0);
    ASSERT_TRUE(soldier.is_hp_max());
    soldier.sub_hp(soldier.hp_max(), false);

    // No backup exists in this scene. A refresh that took this for an unhurt soldier would set the
    // dead one to full HP.
    ns_unit::unit_mgr::dispatch_stat_reset_ingame(team_type::MY_TEAM);  // as closing the backpack does
    w.frames(2);
    EXPECT_TRUE(soldier.is_dead());
}

TEST_F(soldier_battle, a_skills_buff_goes_to_its_user_the_team_or_the_targets) {
    rng::script([] { return 0.5; });  // nothing misses
    set_up({"soldier 202 transcendence 3", "lineup 202 206 101"});
    battle.start({{POT_SLIME}, {POT_SLIME}});
    battle.make_everybody_sturdy();

    ASSERT_TRUE(battle.soldier(0).attack_start());
    // Transcendence 3 puts the skill at level 2, whose v_2 in the taunt row is 3.
    EXPECT_FLOAT_EQ(battle.soldier(0).get_remain_cooltime(cooltime_type::BUFF_AGRO), 3);  // skill level 2
    EXPECT_FALSE(battle.soldier(1).has_agro());

    const BBNumber ally_attack = battle.soldier(2).stat().attack();
    ASSERT_TRUE(battle.soldier(1).attack_start());
    // The cheer row has a ratio of 50, hence 1.5. The hex row below has 25, hence 0.75.
    EXPECT_EQ(battle.soldier(2).stat().attack(), ally_attack * 1.5);
    EXPECT_TRUE(battle.soldier(1).is_exist_cooltime(cooltime_type::BUFF_ATK_ADD));

    const BBNumber foe_attack = battle.enemy(0).stat().attack();
    ASSERT_TRUE(battle.soldier(2).attack_start());
    w.frames(10);
    // The hex lands on both slimes, and the soldier who casts it must not get the debuff.
    for (int i : {0, 1}) EXPECT_EQ(battle.enemy(i).stat().attack(), foe_attack * 0.75);
    EXPECT_FALSE(battle.soldier(2).has_debuff());
}

TEST_F(soldier_battle, intro_soldiers_need_no_record) {
    enter(scene_index::INTRO_BATTLE);
    auto& list = battle.my_team().soldier_list();
    // Soldier 901 is disabled in the table, and its row says 400 HP. The 9999 expected below
    // therefore comes from the intro scene and not from the row.
    auto* warden =
        list.make_item(*list.make_data_normal(901, 1, ns_unit::unit_enum::formation_type::FRONT), true);
    ASSERT_TRUE(warden);
    EXPECT_EQ(warden->hp(), 9999);
    EXPECT_EQ(warden->attack_speed(), 5);
}

TEST_F(soldier_battle, the_hero_carries_out_only_its_own_item_actions) {
    constexpr int PLAIN_SHIELD = 24, PLAIN_POTION = 32;
    set_up({"lineup 102 208"});
    battle.start({{POT_SLIME}});
    auto& hurt = battle.soldier(0);
    hurt.sub_hp(200, false);
    const BBNumber hp = hurt.hp();
    // Raises the inventory's event directly, so that the acting unit can be chosen freely. The
    // wounded soldier is the target each time.
    auto act = [&](int in_item, ns_unit::unit* in_actor) {
        ns_inventory::inventory_mgr::instance().event_action_effect.raise(
            {.team = team_type::MY_TEAM,
             .item = {in_item, team_type::MY_TEAM, 0, 0},
             .value = 1,
             .hero = in_actor,
             .target = &hurt});
    };

    act(PLAIN_POTION, &battle.enemy(0));
    EXPECT_EQ(hurt.hp(), hp);
    auto* hero = ns_unit::unit_mgr::get_hero(team_type::MY_TEAM);
    act(PLAIN_POTION, hero);
    EXPECT_GT(hurt.hp(), hp);
    act(PLAIN_SHIELD, hero);
    // The shield reaches the second soldier although the event names the first as its target.
    EXPECT_GT(battle.soldier(1).shield(), 0);
    EXPECT_FALSE(hero->is_hurt_enable());
}
