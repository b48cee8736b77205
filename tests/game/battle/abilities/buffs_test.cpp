// Buffs, the limits of triggers, and their icons. What each kind does once is in ability_texts_test.cpp.
#include <gtest/gtest.h>

#include "engine/scene/scenes.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/buffs/buff_mgr.h"
#include "game/battle/abilities/buffs/screens/buff_list.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/cooltime/cooltime.h"
#include "game/battle/abilities/triggers/util_ability_battle_start.h"
#include "game/battle/abilities/triggers/util_ability_triggers.h"
#include "game/battle/abilities/util_use.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/skills/skill_index.h"
#include "game/battle/flow/skills/skill_obj_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/hits/util_damage.h"
#include "game/battle/units/unit_mgr.h"
#include "tests/support/test_battle.h"

namespace buff_tests {

using namespace ns_unit;
using enum ability_index;
using buff = ns_buff::buff_enum::index;
using cooltime_type = unit::cooltime_type;
constexpr auto MY_TEAM = test_battle::team_type::MY_TEAM;

// Takes a snapshot before, during and after each buff. A buff has to move at least one value and
// its end has to restore them all. A new kind belongs in the list below, and if no value here
// shows it, state() needs one more.
TEST(buffs, every_kind_is_undone_when_its_time_is_up) {
    test_battle b;
    auto& maker = b.add_soldier();
    // The target needs some defence, as a 20% cut of 0 would leave the snapshot unchanged.
    auto& target = b.add_monster({.hp = 100'000, .defense = 50, .dodge = 50, .interval_sec = 100});
    // HP is left out on purpose of the comparison, since HP lost to a buff would not come back
    // when the buff ends.
    const auto state = [&] {
        std::vector<double> values{double(target.has_agro()), double(target.has_debuff()),
                                   target.data().atk_speed_sub_multiply()};
        using enum stat_enum::index;
        for (auto stat : {ATTACK, DEFENSE, DODGE, ATTACK_SPEED})
            values.push_back(static_cast<double>(target.stat().get_stat_value(stat)));
        // The damage is calculated without a hit, so taking a snapshot doesn't disturb the target.
        values.push_back(static_cast<double>(
            util_damage::calc_damage_battle(ns_scene::scene_enum::index::GAME, maker, target, {})));
        return values;
    };
    const auto before = state();
    for (buff kind : {buff::AGRO, buff::ATK_ADD, buff::ATK_SUB, buff::DEF_ADD, buff::DEF_SUB, buff::DODGE_ADD,
                      buff::ATK_SPEED_ADD, buff::ATK_SPEED_SUB, buff::DAMAGE_ADD, buff::HEAL_RECEIVE_SUB,
                      buff::BLEED, buff::POISON, buff::BURN}) {
        SCOPED_TRACE(static_cast<int>(kind));
        EXPECT_TRUE(util_buff::do_buff({kind, 0.2f, 2}, target, &maker));
        EXPECT_NE(state(), before);
        // Exactly the buff's two seconds, so it must end on the boundary and not one update later.
        // Only the target's own timers move.
        target.cooltime().update(2);
        EXPECT_EQ(state(), before);
    }
}

// The cut is accepted and counts as a debuff, but the stat stays at 0 and doesn't turn negative.
TEST(buffs, a_defence_cut_gives_a_target_without_defence_none) {
    test_battle b;
    auto& maker = b.add_soldier();
    auto& target = b.add_monster();
    EXPECT_TRUE(util_buff::do_buff({buff::DEF_SUB, 0.2f, 2}, target, &maker));
    EXPECT_TRUE(target.has_debuff());
    EXPECT_EQ(target.stat().defense(), 0);
}

// The values after the kind are strength, seconds, chance and limit. Each refusal is provoked by
// one of them, or by the target's death.
TEST(buffs, are_refused_when_too_short_unlucky_over_the_limit_or_on_the_dead) {
    test_battle b;
    auto& target = b.add_monster();
    EXPECT_FALSE(util_buff::do_buff({buff::ATK_ADD, 0.5f, 0.05f}, target, nullptr));
    // A chance of 0.4 fails here and 0.6 passes below, so the test relies on the battle's draws
    // lying between the two.
    EXPECT_FALSE(util_buff::do_buff({buff::ATK_ADD, 0.5f, 5, 0.4f}, target, nullptr));
    // With a limit of 2 the third one is refused. The two refusals above were of the same kind and
    // must not have used up any of the limit.
    for (bool expected : {true, true, false})
        EXPECT_EQ(util_buff::do_buff({buff::ATK_ADD, 0.5f, 5, 0.6f, 2}, target, nullptr), expected);
    target.play_stat().set_hp(0);
    // Defence hasn't been buffed before in this test, so the refusal can't come from a limit.
    EXPECT_FALSE(util_buff::do_buff({buff::DEF_ADD, 0.5f, 5}, target, nullptr));
}

TEST(buffs, poison_stacks_while_taunt_and_bleed_are_single_and_burn_is_one_per_source) {
    test_battle b;
    auto &first = b.add_soldier(), &second = b.add_soldier(), &target = b.add_monster();
    // The same source twice and then another one tells the rules apart: three poisons, one taunt,
    // one bleed, and two burns because the first soldier's second burn adds none.
    for (unit* maker : {&first, &first, &second}) {
        util_buff::do_buff({buff::POISON, 0.1f, 5}, target, maker);
        util_buff::do_buff({buff::AGRO, 1, 5}, target, maker);
        util_buff::do_buff_dot({buff::BLEED, 0.1f, 5}, target, *maker);
        util_buff::do_buff_dot({buff::BURN, 0.1f, 5}, target, *maker);
    }
    EXPECT_EQ(target.cooltime().get_use_count(cooltime_type::BUFF_POISON), 3);
    EXPECT_EQ(target.cooltime().get_use_count(cooltime_type::BUFF_AGRO), 1);
    EXPECT_EQ(target.cooltime().get_use_count(cooltime_type::BUFF_BLEED), 1);
    EXPECT_EQ(target.cooltime().get_use_count(cooltime_type::BUFF_BURN), 2);
}

// The limit belongs to the ability kind, and the value of 10 has no part in it.
TEST(triggers, attack_stacks_stop_at_their_limit) {
    const struct {
        ability_index kind;
        bool is_earned_by_attacking;
        int stacks;
    } CASES[] = {{ATK_ADD_AFTER_ATTACK_STACK_MYSELF, true, 5},
                 {ATK_ADD_AFTER_HURT_STACK_5_MYSELF, false, 5},
                 {ATK_ADD_AFTER_HURT_STACK_3_MYSELF, false, 3}};
    for (const auto& each : CASES) {
        test_battle b;
        auto& holder = b.add_soldier({.hp = 100'000, .abilities = {own_ability(each.kind, 10)}});
        auto& foe = b.add_monster({.hp = 100'000});
        // Eight hits go past the highest limit, 5. The holder deals them or takes them, depending
        // on how it earns its stacks, and both sides have the HP to survive them.
        for (int i = 0; i < 8; ++i) each.is_earned_by_attacking ? b.hit(holder, foe) : b.hit(foe, holder);
        EXPECT_EQ(holder.cooltime().get_use_count(cooltime_type::BUFF_ATK_ADD), each.stacks);
    }
}

// Each blow takes 100 HP, and every second use of the skill is repeated a second later. The counts
// and HP below follow from these two numbers.
TEST(triggers, a_repeated_skill_hits_only_those_of_its_targets_that_still_stand) {
    test_battle b;
    auto& caster =
        b.add_soldier({.abilities = {own_ability(SKILL_USE_WHEN_SKILL_USE_SECOND_TIMES_MYSELF, 2)}});
    auto &first = b.add_monster({.hp = 150}), &second = b.add_monster(), &other = b.add_monster();
    std::vector<size_t> target_counts;
    auto& skills = ns_skill_obj::skill_obj_mgr::instance();
    // Notes the targets of each skill object as it is made, so a repeat adds an entry of its own
    // and one that is dropped adds none.
    skills.on(skills.event_make,
              [&](const auto& in_skill) { target_counts.push_back(in_skill.target_list.size()); });
    // The first half second ends before the repeat is due, so a story can be put between the use
    // and its repeat. The last 1.5 seconds leave time for the repeat to land.
    const auto use_skill = [&](const pooled_vector<ns_unit::unit*>& in_targets, float in_story_sec = 0) {
        unit_mgr::use_skill(caster, in_targets,
                            {.skill_index = ns_skill::skill_enum::index::MONSTER_COMMON, .ratio = 1});
        b.seconds(0.5f);
        game_info_mgr::instance().set_is_pause_but_time_passed(in_story_sec > 0);
        b.seconds(in_story_sec);
        game_info_mgr::instance().set_is_pause_but_time_passed(false);
        b.seconds(1.5f);
    };
    use_skill({&first, &second});
    use_skill({&first, &second});  // and again a second later
    // The first monster falls from 150 to 50 and dies of the second use. The repeat then finds
    // only the other one, which goes from 1000 to 700 in three blows.
    EXPECT_TRUE(first.is_dead());
    EXPECT_EQ(second.hp(), 700);

    // Counts as the first use of a new pair, which makes the next use the one that is due for a
    // repeat.
    use_skill({&other});
    second.play_stat().set_hp(100);
    use_skill({&second});  // nobody is left for the repeat
    b.seconds(6);          // the death animation's time limit
    EXPECT_EQ(other.hp(), 900);
    // A repeat without targets must not leave the battle waiting for an action that never ends.
    EXPECT_FALSE(ns_battle::battle_info_mgr::instance().is_action_ing());
    // In order: the two uses on both monsters, the repeat on the survivor, the use on the other
    // monster and the one that kills. The dropped repeat is missing.
    EXPECT_EQ(target_counts, (std::vector<size_t>{2, 2, 1, 1, 1}));

    use_skill({&other});
    use_skill({&other}, 3);  // the boss's story comes before the repeat
    // From 900, two uses and one repeat take 300. A repeat lost to the story would leave 700.
    EXPECT_EQ(other.hp(), 600);
}

// The skill is aimed at the first monster alone, so the other one can only be felled by the blow
// that the ability adds.
TEST(triggers, whom_a_skills_second_blow_fells_can_rise_again) {
    test_battle b;
    b.grant(test_battle::team_type::ENEMY_TEAM, REVIVAL_ONCE, 50);
    auto& caster = b.add_soldier({.abilities = {own_ability(ATTACK_SUB_AFTER_SKILL_USE_MYSELF, 100)}});
    auto &first = b.add_monster(), &other = b.add_monster({.hp = 50});
    unit_mgr::use_skill(caster, {&first},
                        {.skill_index = ns_skill::skill_enum::index::MONSTER_COMMON, .ratio = 1});
    b.seconds(2);
    // Half of its 50 HP, from the granted 50% revival. Untouched it would still have 50, and
    // without the revival 0.
    EXPECT_EQ(other.hp(), 25);
    EXPECT_FALSE(ns_battle::battle_info_mgr::instance().is_action_ing());
}

TEST(triggers, the_low_hp_shield_comes_once) {
    test_battle b;
    auto& holder = b.add_monster({.abilities = {own_ability(SHIELD_ADD_TO_MYSELF_WHEN_HP_LOW_MYSELF, 5)}});
    auto& foe = b.add_soldier();
    // Low enough to trigger the ability, and high enough to survive both hits.
    holder.play_stat().set_hp(400);
    b.hit(foe, holder);
    // 5% of the maximum of 1000. It is still whole, so it came after the hit's own damage.
    EXPECT_EQ(holder.shield(), 50);
    b.hit(foe, holder);
    // The second hit of 100 uses up the 50, and although HP is still low no new shield follows.
    EXPECT_EQ(holder.shield(), 0);
}

TEST(triggers, kills_of_one_attack_cut_the_cooldown_once) {
    test_battle b;
    // The interval of 10 leaves enough cooldown for the cuts to show in full.
    auto& killer = b.add_soldier(
        {.interval_sec = 10, .abilities = {own_ability(ATK_COOLTIME_SUB_AFTER_ENEMY_KILL_MYSELF, 1)}});
    killer.add_attack_cooltime(false);
    const float before = killer.attack_remain_cooltime();
    // Two kills share attack group 1 and cut one second together; the kill of group 2 cuts
    // another, which makes 2.
    for (int group : {1, 1, 2}) util_ability_after_kill::use_ability_after_kill(killer, group);
    EXPECT_FLOAT_EQ(before - killer.attack_remain_cooltime(), 2);
}

TEST(triggers, the_opening_shield_is_halved_in_dungeons) {
    using scene = ns_scene::scene_enum::index;
    // 20% of 1000 HP is 200, and half of that in the dungeon. The scene is set when the battle is
    // made, so each case needs its own.
    for (auto [where, shield] : {std::pair{scene::GAME, 200}, {scene::DUNGEON_VELL, 100}}) {
        test_battle b(where);
        auto& soldier = b.add_soldier();
        b.grant(MY_TEAM, SHIELD_ADD_TO_ALL_WHEN_BATTLE_START_DUNGEON_HALF, 20);
        util_ability_battle_start::use_ability(soldier);
        EXPECT_NEAR(static_cast<double>(soldier.shield()), shield, 1);
    }
}

// A party is made once a floor, and fights several battles there.
TEST(triggers, an_opening_bonus_gained_between_two_fights_of_a_floor_counts) {
    test_battle b;
    const auto& soldier = b.add_soldier();
    auto& party = ns_battle::battle_mgr::instance().get_team(MY_TEAM)->util_team();
    // The party stays the same in both rounds, so the second bonus counts only if the abilities
    // are read again at each battle start. The first ability is still granted then, which makes
    // two.
    for (auto [gained, bonuses] : {std::pair{ATK_ADD_SOLDIER_AFTER_BATTLE_START_TIMES, 1},
                                   {ATK_ADD_ALL_AFTER_BATTLE_START_TIMES, 2}}) {
        b.grant(MY_TEAM, gained, 10);
        party.battle_start(true);
        EXPECT_EQ(soldier.cooltime().get_use_count(cooltime_type::BUFF_ATK_ADD), bonuses);
        // Clears the first round's bonus. If it stayed, the second round would count three.
        party.reset_buff_units();
    }
}

TEST(one_shot_abilities, a_loss_for_the_whole_party_never_kills) {
    test_battle b;
    auto& soldier = b.add_soldier();
    soldier.play_stat().set_hp(100);
    // Half of the maximum HP is 500, more than the 100 left, so the loss stops at 1.
    EXPECT_TRUE(ns_ability::util_use::do_use(own_ability(HP_CURRENT_SUB_ALL_USING_MAX_DIRECT, 50)));
    EXPECT_EQ(soldier.hp(), 1);
}

TEST(buff_icons, come_from_their_template_and_are_reused_once_hidden) {
    test_battle b;
    node& holder = *b.w.show_text(R"(<box name="holder"/>)");
    ns_buff::buff_list icons(holder), other_icons(holder);
    std::vector<buff> shown;
    for (int i = 0; i < static_cast<int>(buff::END); ++i) {
        if (icons.show_buff(static_cast<buff>(i))) shown.push_back(static_cast<buff>(i));
    }
    // Kinds without an icon return false from show_buff(). Adding a kind that has one changes this
    // number.
    EXPECT_EQ(shown.size(), 14u);
    b.w.frames(3);
    for (buff kind : shown) EXPECT_TRUE(icons.get_buff(kind)) << static_cast<int>(kind);

    ns_buff::buff_item* poison = icons.get_buff(buff::POISON);
    EXPECT_TRUE(icons.hide_buff(buff::POISON));
    EXPECT_FALSE(icons.hide_buff(buff::POISON));
    EXPECT_TRUE(other_icons.show_buff(buff::POISON));
    // The same object now serves another list, so hidden icons are shared between lists and a
    // pointer to one must not be kept after hiding it.
    EXPECT_EQ(other_icons.get_buff(buff::POISON), poison);
}

}  // namespace buff_tests
