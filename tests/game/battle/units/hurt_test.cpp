/*
 * Pins down, as exact numbers and log lines, what a hit, a tick of damage over time, a shield or a
 * heal does to a unit. Each test builds a test_battle, adds units and team grants, strikes through
 * b.hit or applies a buff, lets time pass with b.seconds where it matters, then reads HP, shield
 * or state. Where the order of effects or the shown numbers count, a scripted_view is created
 * after the setup and its log is compared. Pause and battle mode sit in singletons, so a test that
 * switches them does it right before the call it checks.
 */
#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/cooltime/cooltime.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/units/hits/util_damage.h"
#include "game/battle/units/hits/util_hurt.h"
#include "tests/support/test_battle.h"

namespace {

using namespace ns_unit;
using enum ability_index;
using buff_index = ns_buff::buff_enum::index;
using buff_part = ns_global_buff::global_buff_enum::part;
using scene_index = ns_scene::scene_enum::index;
using log_lines = std::vector<std::string>;
// Soldiers from add_soldier profit from grants to OURS, monsters from grants to THEIRS; the
// expected numbers below depend on that pairing.
constexpr auto OURS = test_battle::team_type::MY_TEAM;
constexpr auto THEIRS = test_battle::team_type::ENEMY_TEAM;

// The cast drops any fraction, so expected values are plain integers.
int hp_of(const unit& in_unit) { return static_cast<int>(in_unit.hp()); }
int shield_of(const unit& in_unit) { return static_cast<int>(in_unit.shield()); }

// An ability given to a whole team, with its ratio in per cent. The part matters for the result:
// reductions from JEWEL and TALENT share one sum, while one from SOLDIER_PASSIVE is a factor of
// its own.
struct team_grant {
    test_battle::team_type team;
    ability_index index;
    float ratio;
    buff_part part = buff_part::BUFF;
};

// One hit of 100 attack on 1000 HP, unless the case says otherwise.
struct hit_case {
    const char* name;
    // Swaps the sides: the monster then gets the attacker spec and the soldier the target spec. It
    // also changes the plain result from 900 to 919, as a soldier has 19 % defence without any
    // rating.
    bool is_monster_attacking = false;
    test_unit_spec attacker, target;
    std::vector<team_grant> grants;
    // The amount asked for, not the amount held: 800 on a 1000 HP target is cut to 500 before the
    // hit.
    int shield = 0;
    unit_hurt_data hit;
    // By default the hit lands and is not critical, since 0.5 lies below the usual hit rate of
    // about 0.9 and above the soldier's critical chance of 0.19. A case moves one draw to just
    // beside a limit to prove that limit.
    double hit_draw = 0.5, critical_draw = 0.5;
    // Has no default of its own, so a case that leaves it out expects 0, which is a dead target.
    int expect_hp;
    int expect_shield = 0;
};

TEST(hurt, hits_match_the_numbers_worked_out_by_hand) {
    // Each row changes as little as possible from the plain hit, so a failing row points at one
    // factor. The long row runs 100 * 2 * 1.2 = 240, critical 360, then * 1.1 * 1.25 = 495, and 20
    // % defence leaves 396, hence 604 HP. Limits are tested in pairs around the edge: a dodge
    // capped at 20 % is hit at 0.794 and missed at 0.796. For a doubled shield the factor counts
    // against the shield alone: 150 points absorb 75 damage and the other 25 reach the HP.
    const hit_case cases[] = {
        {.name = "plain", .expect_hp = 900},
        {.name = "skill ratio 1.1 is 110, not 111", .hit = {.skill_ratio = 1.1f}, .expect_hp = 890},
        {.name = "33.3 rounds up", .hit = {.skill_ratio = 0.333f}, .expect_hp = 966},
        {.name = "no attack, no damage", .attacker = {.attack = 0}, .expect_hp = 1000},

        // ---- defence: anchor + 0.01 * (effective level - opponent level)
        {.name = "monster defence 20 is 20 %", .target = {.defense = 20}, .expect_hp = 920},
        {.name = "a level 11 monster has 10 %", .target = {.lv = 11}, .expect_hp = 910},
        {.name = "defence stops at 90 %", .target = {.defense = 500}, .expect_hp = 990},
        {.name = "at least 1", .attacker = {.attack = 1}, .target = {.defense = 500}, .expect_hp = 999},
        {.name = "soldier without rating: 19 %", .is_monster_attacking = true, .expect_hp = 919},
        {.name = "soldier rating 400 against level 10: 30 %",
         .is_monster_attacking = true,
         .attacker = {.lv = 10},
         .target = {.defense = 400},
         .expect_hp = 930},
        {.name = "penetration 50 % halves a defence of 40 %",
         .target = {.defense = 40},
         .grants = {{OURS, PENETRATION_ADD_ALL, 50}},
         .expect_hp = 920},
        {.name = "a penetrating hit ignores defence and reductions",
         .target = {.defense = 40},
         .grants = {{THEIRS, DAMAGE_HURT_REDUCE_ADD_ALL, 25}},
         .hit = {.is_penetration = true},
         .expect_hp = 900},
        {.name = "growth reductions add up, others multiply: 600 / (1 + 0.2 + 0.3) / 1.25 / 2",
         .attacker = {.attack = 600},
         .target = {.abilities = {own_ability(DAMAGE_HURT_REDUCE_ADD_MYSELF, 100)}},
         .grants = {{THEIRS, DAMAGE_HURT_REDUCE_ADD_ALL, 20, buff_part::JEWEL},
                    {THEIRS, DAMAGE_HURT_REDUCE_ADD_ALL, 30, buff_part::TALENT},
                    {THEIRS, DAMAGE_HURT_REDUCE_ADD_ALL, 25, buff_part::SOLDIER_PASSIVE}},
         .expect_hp = 840},

        // ---- criticals: a soldier's chance is 19 %
        {.name = "critical", .critical_draw = 0.189, .expect_hp = 850},
        {.name = "just not critical", .critical_draw = 0.191, .expect_hp = 900},
        {.name = "monsters have no critical chance",
         .is_monster_attacking = true,
         .critical_draw = 0,
         .expect_hp = 919},
        {.name = "critical forbidden",
         .hit = {.is_force_not_critical = true},
         .critical_draw = 0,
         .expect_hp = 900},
        {.name = "critical bonuses add up: 1.5 + 0.2 + 0.3",
         .attacker = {.abilities = {own_ability(CRITICAL_RATIO_ADD_MYSELF, 20)}},
         .grants = {{OURS, CRITICAL_RATIO_ADD_ALL, 30}},
         .hit = {.critical_prob_add = 1},
         .expect_hp = 800},
        {.name = "everything: 100 * 2 * 1.2 attack * 1.5 critical * 1.1 * 1.25 damage * 0.8 defence",
         .attacker = {.abilities = {own_ability(DAMAGE_ADD_MYSELF, 25)}},
         .target = {.defense = 20},
         .grants = {{OURS, ATK_ADD_ALL_REALTIME, 20}, {OURS, DAMAGE_ADD_ALL, 10}},
         .hit = {.skill_ratio = 2, .critical_prob_add = 1},
         .expect_hp = 604},
        {.name = "the hit's own debuff counts for it",
         .hit = {.debuff = {buff_index::DAMAGE_ADD, 0.3f, 5}},
         .expect_hp = 870},

        // ---- dodge: 0.9 + hit - dodge
        {.name = "a soldier is hit 90.5 % of the time",
         .is_monster_attacking = true,
         .hit_draw = 0.904,
         .expect_hp = 919},
        {.name = "and dodges the rest", .is_monster_attacking = true, .hit_draw = 0.906, .expect_hp = 1000},
        {.name = "monster dodge stops at 20 %",
         .target = {.dodge = 500},
         .hit_draw = 0.794,
         .expect_hp = 900},
        {.name = "and reaches it", .target = {.dodge = 500}, .hit_draw = 0.796, .expect_hp = 1000},
        {.name = "40 % of hits always land",
         .grants = {{THEIRS, DODGE_RATIO_ADD_ALL, 95}},
         .hit_draw = 0.399,
         .expect_hp = 900},

        // ---- shields
        {.name = "the shield takes it all", .shield = 300, .expect_hp = 1000, .expect_shield = 200},
        {.name = "the rest overflows", .shield = 30, .expect_hp = 930},
        {.name = "doubled: a shield of 150 covers 75",
         .shield = 150,
         .hit = {.is_shield_double = true},
         .expect_hp = 975},
        {.name = "factor (2 + 0.5) * 1.2",
         .attacker = {.abilities = {own_ability(DAMAGE_ADD_TO_SHIELD_MYSELF, 20)}},
         .grants = {{OURS, DAMAGE_ADD_TO_SHIELD_ALL, 50}},
         .shield = 500,
         .hit = {.is_shield_double = true},
         .expect_hp = 1000,
         .expect_shield = 200},
        {.name = "a shield stops at half the HP", .shield = 800, .expect_hp = 1000, .expect_shield = 400},

        // ---- death
        {.name = "overkill leaves 0", .attacker = {.attack = 5000}, .expect_hp = 0},
        {.name = "revival gives back 30 %",
         .attacker = {.attack = 5000},
         .grants = {{THEIRS, REVIVAL_ONCE, 30}},
         .expect_hp = 300},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        // A new battle for each row, because the expected numbers hold with that row's grants
        // alone.
        test_battle b;
        for (const auto& each : c.grants) b.grant(each.team, each.index, each.ratio, each.part);
        // Attacker and target always come from opposite sides, so a grant to OURS helps the
        // soldier whichever role it plays.
        unit& attacker = c.is_monster_attacking ? b.add_monster(c.attacker) : b.add_soldier(c.attacker);
        unit& target = c.is_monster_attacking ? b.add_soldier(c.target) : b.add_monster(c.target);
        target.add_shield(c.shield);
        // The order is fixed: the first draw decides whether the hit lands, the second whether it
        // is critical. Swapped, the default rows would still pass, but those with one changed draw
        // would not.
        b.roll({c.hit_draw, c.critical_draw});
        // The result is not looked at here; a dodged hit shows as an untouched 1000 HP.
        b.hit(attacker, target, c.hit);
        EXPECT_EQ(hp_of(target), c.expect_hp);
        EXPECT_EQ(shield_of(target), c.expect_shield);
    }
}

// Follows one attack over three targets, where each hit leaves something behind for the next: a
// spent revival, a kill bonus, a counter. The log compares the whole sequence, so moving any step,
// such as the repeat before the counter, breaks it.
TEST(hurt, a_critical_area_hit_with_revival_kill_counter_and_repeat_runs_in_order) {
    test_battle b;
    // One revival for the whole team, not one for each monster: the first death uses it and the
    // second monster stays down.
    b.grant(THEIRS, REVIVAL_ONCE, 50);
    unit& soldier = b.add_soldier({.abilities = {own_ability(ATTACK_AGAIN_AFTER_CRITICAL_MYSELF, 50),
                                                 own_ability(DAMAGE_ADD_ONCE_AFTER_ENEMY_KILL_MYSELF, 100)}});
    // 150 HP is exactly one critical hit, 100 * 1.5. The revival gives back 50 %, or 75, and the
    // 50 % repeat takes 50 of those, leaving 25.
    unit& revived = b.add_monster({.hp = 150});
    unit& killed = b.add_monster({.hp = 100});
    unit& countering = b.add_monster(
        {.abilities = {own_ability(COUNTER_TO_ATTACKER_AFTER_HURT_USING_SHIELD_DAMAGE_MYSELF, 40)}});
    // Set before the view exists, so the log opens with the first hit and not with the setup.
    countering.add_shield(100);
    scripted_view view;

    // The shared id marks the three hits as parts of one attack, although they are made one after
    // the other.
    const int group = soldier.data().make_attack_group_id();
    for (unit* target : {&revived, &killed, &countering})
        b.hit(soldier, *target, {.is_area = true, .critical_prob_add = 1, .attack_group_id = group});

    // Soldiers are numbered from 2001 and monsters from 5001 in the order they were added. The
    // kill of 5002 doubles the next hit to 300: the shield absorbs 100, and 200 come off the HP.
    // The revived 5001 earns no such bonus, as 5002 is still hit for 150. The repeat on 5003 shows
    // 50, so it gets neither the critical nor the kill bonus.
    const log_lines expected{
        "5001 hp 0",     "5001 hp 75",      "5001 shows 150!", "5001 flinches",  // revived before it is shown
        "5001 hp 25",    "5001 shows 50",                                        // the repeat, never critical
        "5002 hp 0",     "5002 shows 150!", "5002 falls",                        // the revival is used up
        "5003 shield 0", "5003 hp 800",     "5003 shows 300!", "5003 flinches",  // doubled by the kill
        "2001 hp 960",                                                           // 40 % of the shield's 100
        "5003 hp 750",   "5003 shows 50",  // the repeat follows the counter
    };
    EXPECT_EQ(view.log, expected);
}

TEST(hurt, a_dodge_earns_bonuses_for_the_dodgers_next_hit_only) {
    test_battle b;
    unit& soldier = b.add_soldier({.abilities = {own_ability(DAMAGE_ADD_ONCE_AFTER_DODGE_MYSELF, 100),
                                                 own_ability(CRITICAL_PROB_ADD_AFTER_DODGE_MYSELF, 50)}});
    unit& monster = b.add_monster();
    // Forces the dodge without any draw. The flag is spent by the hit that follows, which is why
    // the monster's hit at the end lands again.
    soldier.data().dodge_next_hit_pending.set();
    EXPECT_FALSE(b.hit(monster, soldier));

    b.hit(soldier, monster);
    // 300 damage: 100 doubled by the damage bonus, times 1.5 because the critical bonus of 50 adds
    // to the soldier's own chance. The next hit is back to 100, which shows that both bonuses are
    // gone after one use.
    EXPECT_EQ(hp_of(monster), 700);
    b.hit(soldier, monster);
    EXPECT_EQ(hp_of(monster), 600);
    EXPECT_TRUE(b.hit(monster, soldier));
}

// Two rules hang on the attack group id here: effects of an attack happen once for each id, and a
// bonus earned by one id is kept for a later one.
TEST(hurt, an_area_attack_earns_its_bonus_for_the_next_attack_and_cuts_the_interval_once) {
    test_battle b;
    unit& soldier = b.add_soldier({.interval_sec = 5,
                                   .abilities = {own_ability(DAMAGE_ADD_ONCE_AFTER_ATTACK_MULTI_MYSELF, 50),
                                                 own_ability(ATK_COOLTIME_SUB_AFTER_ATTACK_MULTI_MYSELF, 1),
                                                 own_ability(SHIELD_ADD_ALL_AFTER_ATTACK_MYSELF, 10)}});
    unit& monster = b.add_monster();
    // Both hits go to the same monster; what makes them one attack is the id, not the number of
    // targets.
    for (int i = 0; i < 2; ++i)
        b.hit(soldier, monster, {.is_area = true, .skill_ratio = 1, .attack_group_id = 1});
    // Two plain hits of 100. The first already earns the 50 % bonus, but the second belongs to the
    // same attack and must not use it.
    EXPECT_EQ(hp_of(monster), 800);
    // The interval of 5 loses 1 once; a cut for each hit would leave 3.
    EXPECT_FLOAT_EQ(soldier.attack_remain_cooltime(), 4);
    EXPECT_EQ(shield_of(soldier), 100) << "once for the attack, not for each target";

    for (int i = 0; i < 2; ++i) b.hit(soldier, monster, {.skill_ratio = 1, .attack_group_id = 2});
    // The waiting bonus goes to the first hit of the new attack and is then spent: 150 + 100 =
    // 250, from 800 down to 550. Two boosted hits would leave 500.
    EXPECT_EQ(hp_of(monster), 550);
}

TEST(hurt, same_target_stacks_and_lost_hp_raise_the_damage) {
    test_battle b;
    unit& stacker = b.add_soldier(
        {.abilities = {own_ability(DAMAGE_ADD_WHEN_ATTACK_SAME_ENEMY_RESET_IF_TARGET_CHANGE_MYSELF, 10)}});
    unit& first = b.add_monster();
    unit& second = b.add_monster();
    for (int i = 0; i < 5; ++i) b.hit(stacker, first);
    // The stack counts earlier hits on the same target, so the first hit has none, and it stops
    // growing after three steps of 10 %.
    EXPECT_EQ(hp_of(first), 1000 - 100 - 110 - 120 - 130 - 130);
    b.hit(stacker, second);
    EXPECT_EQ(hp_of(second), 900);

    unit& berserker = b.add_soldier({.abilities = {own_ability(HURT_HP_CONVERT_TO_ATK_MYSELF, 40)}});
    berserker.sub_hp(600, false);
    // Asks the formula directly, so the second monster loses nothing. 600 HP lost of 1000 add 30
    // attack; 990 lost would add 49.5 at the same rate but stop at the ability's own 40.
    EXPECT_EQ(util_damage::calc_damage_dps(berserker, second, 1), 130);
    berserker.sub_hp(390, false);
    EXPECT_EQ(util_damage::calc_damage_dps(berserker, second, 1), 140);
}

// The flinch spreads from the soldier that was hit to the other soldier but not to the hero, and
// it is the state alone that spreads: the bystander keeps its full HP.
TEST(hurt, a_boss_makes_the_whole_team_flinch) {
    test_battle b;
    unit& hero = b.add_hero();
    unit& target = b.add_soldier();
    unit& bystander = b.add_soldier();
    unit& boss = b.add_monster({.is_boss = true});
    scripted_view view;
    b.hit(boss, target);
    EXPECT_TRUE(target.is_state_hurt() && bystander.is_state_hurt());
    EXPECT_FALSE(hero.is_state_hurt());
    EXPECT_EQ(hp_of(bystander), 1000);
}

TEST(hurt, nothing_lands_outside_a_running_battle) {
    test_battle b;
    unit& soldier = b.add_soldier();
    unit& monster = b.add_monster();
    // A hit that is not real still reports success, so the return value alone does not prove that
    // HP was lost. The final check on 1000 HP covers this call too.
    EXPECT_TRUE(b.hit(soldier, monster, {.is_real = false}));
    game_info_mgr::instance().set_is_pause(true);
    EXPECT_FALSE(b.hit(soldier, monster));
    // Lifted again, so that the next refusal can come from the battle mode alone.
    game_info_mgr::instance().set_is_pause(false);
    ns_battle::battle_info_mgr::instance().set_battle_mode(ns_battle::battle_enum::battle_mode::NONE);
    EXPECT_FALSE(b.hit(soldier, monster));
    EXPECT_EQ(hp_of(monster), 1000);
}

// The fixed damage replaces the formula in both directions: the soldier is shown 20 or 999 but
// loses no HP, and the monster either falls to one hit or takes nothing.
TEST(hurt, the_intro_scenes_script_their_damage) {
    for (auto scene : {scene_index::INTRO, scene_index::INTRO_BATTLE}) {
        test_battle b(scene);
        unit& soldier = b.add_soldier();
        unit& monster = b.add_monster();
        scripted_view view;
        // The monster has to strike first, because the check below reads the first line of the
        // log.
        b.hit(monster, soldier);
        b.hit(soldier, monster);
        EXPECT_EQ(view.log.front(), scene == scene_index::INTRO ? "2001 shows 20" : "2001 shows 999");
        EXPECT_EQ(hp_of(soldier), 1000);
        EXPECT_EQ(hp_of(monster), scene == scene_index::INTRO ? 0 : 1000);
    }
}

// With ratings of 5000 on both sides the rates stay at their anchors: 0.9 to hit, 0.2 for a
// critical and 0.2 for defence. Both units are soldiers, so the enemy needs its team named
// explicitly.
TEST(hurt, ratings_do_not_count_in_the_arena) {
    test_battle b(scene_index::PVP);
    unit& ours = b.add_soldier({.critical = 5000});
    unit& theirs = b.add(THEIRS, unit_enum::unit_type::SOLDIER, {.defense = 5000, .dodge = 5000});
    EXPECT_FLOAT_EQ(util_damage::calc_hit_rate(ours, theirs), 0.9f);
    EXPECT_FLOAT_EQ(util_damage::calc_critical_rate(ours, theirs, 0, -1), 0.2f);
    EXPECT_FLOAT_EQ(util_damage::calc_damage_reduce_ratio(theirs, ours), 0.2f);
}

TEST(hurt, divided_and_delayed_numbers_come_later_than_the_damage) {
    test_battle b;
    unit& soldier = b.add_soldier({.attack = 10});
    unit& monster = b.add_monster();
    scripted_view view;
    // Captures the view by reference, so each call counts the lines logged up to that moment.
    auto shown = [&](const char* in_line) { return std::ranges::count(view.log, in_line); };

    b.hit(soldier, monster, {.hurt_effect_divide_count = 3});
    b.hit(soldier, monster, {.hurt_effect_delay_sec = 1});
    // Both hits take their full 10 at once; dividing and delaying affect just the numbers on show.
    EXPECT_EQ(hp_of(monster), 980);
    // Each third of 10 is rounded up to 4, so the three parts add up to 12 on screen for 10
    // damage. One is shown at once, the other two within half a second.
    EXPECT_EQ(shown("5001 shows 4"), 1);
    b.seconds(0.5f);
    EXPECT_EQ(shown("5001 shows 4"), 3);
    EXPECT_EQ(shown("5001 shows 10"), 0);
    soldier.dispose();  // the number outlives its attacker
    b.seconds(0.6f);
    EXPECT_EQ(shown("5001 shows 10"), 1);
}

// ---- damage over time

TEST(damage_over_time, ticks_match_the_numbers_worked_out_by_hand) {
    // One tick is 20 % of the soldier's 100 attack, and three seconds give three ticks. Against a
    // shield, 20 points of poison cost 10: a shield of 25 lasts for two and a half ticks, and the
    // last 10 points reach the HP, giving 990.
    const struct {
        const char* name;
        buff_index buff;
        int shield;
        float poison_reduce;
        int expect_hp, expect_shield;
    } cases[] = {
        {"three ticks of 20", buff_index::BURN, 0, 0, 940, 0},
        {"burn wears a shield down at the full rate", buff_index::BURN, 100, 0, 1000, 40},
        {"poison at half the rate", buff_index::POISON, 100, 0, 1000, 70},
        {"a shield of 25 covers 50 poison", buff_index::POISON, 25, 0, 990, 0},
        {"poison reduced by a quarter", buff_index::POISON, 0, 25, 955, 0},
        {"poison stopped", buff_index::POISON, 0, 100, 1000, 0},
        {"burn is no poison", buff_index::BURN, 0, 100, 940, 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        test_battle b;
        if (c.poison_reduce > 0) b.grant(THEIRS, POISON_HURT_REDUCE_ALL, c.poison_reduce);
        unit& soldier = b.add_soldier();
        unit& monster = b.add_monster();
        monster.add_shield(c.shield);
        const ns_buff::buff_effect_data effect{.buff_index = c.buff, .ratio = 0.2f, .duration = 3};
        // Burn enters through do_buff_dot and takes the attacker by reference; poison goes through
        // do_buff with a pointer. Both must end in the same ticks.
        ASSERT_TRUE(c.buff == buff_index::BURN ? util_buff::do_buff_dot(effect, monster, soldier)
                                               : util_buff::do_buff(effect, monster, &soldier));
        // Longer than the three seconds of the effect, so a tick too many would show in the HP.
        b.seconds(5);
        EXPECT_EQ(hp_of(monster), c.expect_hp);
        EXPECT_EQ(shield_of(monster), c.expect_shield);
    }
}

// In a skipped battle the death is processed inside the tick, and empties the list that is being advanced.
TEST(damage_over_time, a_lethal_tick_may_empty_the_countdown_list_that_raised_it) {
    test_battle b;
    unit& soldier = b.add_soldier({.abilities = {own_ability(DAMAGE_ADD_ONCE_AFTER_ENEMY_KILL_MYSELF, 100)}});
    unit& monster = b.add_monster({.hp = 50, .interval_sec = 3});
    util_buff::do_buff({.buff_index = buff_index::ATK_SUB, .ratio = 0.2f, .duration = 1}, monster, &soldier);
    for (int i = 0; i < 3; ++i)
        util_buff::do_buff({.buff_index = buff_index::POISON, .ratio = 0.2f, .duration = 5}, monster,
                           &soldier);
    util_buff::do_buff({.buff_index = buff_index::AGRO, .ratio = 1, .duration = 2}, monster, &monster);
    b.frame();
    scripted_view view;

    ns_battle::battle_info_mgr::instance().set_battle_mode(ns_battle::battle_enum::battle_mode::SKIP);
    // One step of 10 seconds outlasts every duration set above, so ticks, expiry and the death
    // fall into a single pass over the list.
    monster.update_cooltime(10, unit::cooltime_type::NONE, true);

    // HP goes 50, 30, 10, 0. The last tick shows its full 20 though 10 were left, and the death is
    // logged once, with no tick after it.
    const log_lines expected{"5001 hp 30", "5001 shows 20", "5001 hp 10", "5001 shows 20",
                             "5001 hp 0",  "5001 shows 20", "5001 dead"};
    EXPECT_EQ(view.log, expected);
    EXPECT_TRUE(monster.cooltime().items().empty());
    // The attack penalty is gone as well; clearing the list must not leave a lowered stat behind.
    EXPECT_EQ(monster.stat().attack(), 100);
    EXPECT_TRUE(soldier.data().damage_add_if_enemy_kill_pending.is_set());
}

TEST(damage_over_time, poison_outlives_its_maker_and_a_revival_undoes_its_kill) {
    test_battle b;
    b.grant(THEIRS, REVIVAL_ONCE, 100);
    unit& soldier = b.add_soldier();
    unit& monster = b.add_monster({.hp = 30});
    util_buff::do_buff({.buff_index = buff_index::POISON, .ratio = 0.2f, .duration = 5}, monster, &soldier);
    soldier.dispose();
    b.seconds(2.5f);
    // Two ticks of 20 kill the monster from 30 HP, and the revival restores all 30. The poison
    // runs on: two more ticks kill it again, this time for good.
    EXPECT_EQ(hp_of(monster), 30);
    b.seconds(2);
    EXPECT_TRUE(monster.is_state_dead_ani());
}

// ---- shields and healing

TEST(shield, the_part_that_expires_first_is_used_first_and_only_its_rest_expires) {
    test_battle b;
    unit& monster = b.add_monster();
    monster.add_shield(100);
    monster.add_shield(10, true, {}, 2);
    monster.add_shield(50, true, {}, 1);
    // Taken from the one-second part, 50 down to 20, so 130 remain. After 1.1 seconds just those
    // 20 expire, and a second later the untouched 10 follow, leaving the lasting 100.
    monster.hurt(30);
    EXPECT_EQ(shield_of(monster), 130);
    b.seconds(1.1f);
    EXPECT_EQ(shield_of(monster), 110);
    b.seconds(1);
    EXPECT_EQ(shield_of(monster), 100);

    // Succeeds even when part of the amount is cut off; a shield that is already full refuses the
    // next point.
    EXPECT_TRUE(monster.add_shield(900, true, {}, 1));  // 400 fit under the cap
    EXPECT_FALSE(monster.add_shield(1, true, {}, 1));
    monster.hurt(5, {.mul = 0.5f});             // takes 2 points, not 2.5
    monster.set_state(unit::state_type::STUN);  // only buffs and shields count on
    b.seconds(1.1f);
    EXPECT_EQ(shield_of(monster), 100);
}

TEST(heal, only_a_revival_reaches_the_dead_and_passes_a_heal_block) {
    test_battle b;
    unit& soldier = b.add_soldier();
    // Healing at full HP changes nothing and reports false, while a heal that overshoots is cut at
    // the maximum and reports true.
    EXPECT_FALSE(soldier.add_hp(10));
    soldier.sub_hp(30, false);
    EXPECT_TRUE(soldier.add_hp(100));
    EXPECT_EQ(hp_of(soldier), 1000);

    soldier.dead({.is_direct = true});
    EXPECT_FALSE(soldier.dead());
    // When the test passes, all three calls are really made, since || goes on as long as the left
    // side is false.
    EXPECT_FALSE(soldier.add_hp(10) || soldier.add_hp_ratio(0.5, false) || soldier.add_shield(10));
    b.grant(OURS, HEAL_BLOCK_SOLDIER, 1);
    // The true flag marks a revival. It gets past both the death and the block: 25 % of 1000 HP.
    EXPECT_TRUE(soldier.add_hp_ratio(0.25, true));
    // The soldier is alive and below full HP by now, so the refusal can come from the block alone.
    EXPECT_FALSE(soldier.add_hp(10));
    EXPECT_EQ(hp_of(soldier), 250);
}

}  // namespace
