/*
 * Checks the rules by which units fight, apart from any real screen: turn order, state time
 * limits, attack intervals, target choice and buffs. Most tests build a test_battle, add units
 * with chosen values and move time with b.seconds() or b.frame(). A scripted_view, where one is
 * created, plays the part of the screen: it reports hits and animation ends back and logs what it
 * is told to show. Without a view the rules must get along alone. The battle and its managers are
 * shared state, so a test that runs a table of cases builds a new battle for each case.
 */
#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "game/app/scenes/scene_index.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/bullets/bullet_mgr.h"
#include "game/battle/flow/bullets/bullet_obj_data.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/units/brain/unit_attack_normal.h"
#include "game/battle/units/hits/util_skill.h"
#include "game/battle/units/unit_dead_data.h"
#include "game/battle/units/unit_mgr.h"
#include "tests/support/headless_battle.h"
#include "tests/support/test_battle.h"

namespace {

using namespace ns_unit;
using enum ability_index;
using brain_state = unit_enum::state_type;
using unit_row = unit_enum::formation_type;
using row_range = unit_enum::target_range;
using units = pooled_vector<unit*>;

// While an action is going on, cooldowns and the time limits of shields stand still.
bool is_paused() { return ns_battle::battle_info_mgr::instance().is_action_ing(); }

TEST(brain, units_that_are_ready_together_attack_one_after_the_other) {
    test_battle b;
    unit& soldier = b.add_soldier({.interval_sec = 1});
    unit& monster = b.add_monster({.interval_sec = 1});
    unit& waiting = b.add_monster({.interval_sec = 10});
    unit& stunned = b.add_monster({.interval_sec = 10});
    scripted_view view;

    // Both intervals of 1 s have run out. The soldier has started its attack, and the monster is
    // left in ATTACK until its turn comes.
    b.seconds(1.2f);
    EXPECT_TRUE(soldier.is_state_attack_ing());
    EXPECT_EQ(monster.current_state_type(), brain_state::ATTACK);
    EXPECT_FALSE(b.hit(waiting, soldier));  // nobody is hit in the middle of an attack
    const float remain = waiting.attack_remain_cooltime();
    stunned.set_state(brain_state::STUN);
    // The shields last 0.8 s and the next step takes 1 s, so they would be gone if their time ran
    // on during the pause. One owner waits for its turn and the other is stunned, and neither
    // state may make a difference.
    for (unit* each : {&monster, &stunned}) each->add_shield(100, false, {}, 0.8f);
    b.seconds(1);  // all of it paused
    EXPECT_EQ(waiting.attack_remain_cooltime(), remain);
    EXPECT_EQ(monster.shield(), 100);
    EXPECT_EQ(stunned.shield(), 100);

    b.seconds(0.4f);
    // 2001 is the soldier, 5001 the ready monster and 5002 the one with the long interval.
    // Starting from 1000, the blows of 100 and 81 leave 900 and 919. The monster's attack begins
    // after its companion's flinch, which is the order under test.
    const std::vector<std::string> expected{"2001 attacks", "5002 hp 900", "5002 shows 100", "5002 flinches",
                                            "5001 attacks", "2001 hp 919", "2001 shows 81",  "2001 flinches"};
    EXPECT_EQ(view.log, expected);
    EXPECT_FALSE(is_paused());
}

TEST(brain, in_the_arena_units_hit_each_other_at_the_same_time) {
    test_battle b(ns_scene::scene_enum::index::PVP);
    // Both sides are soldiers with the same interval, so they become ready in the same moment.
    unit& ours = b.add_soldier({.interval_sec = 1});
    unit& theirs = b.add(unit::team_type::ENEMY_TEAM, unit_enum::unit_type::SOLDIER, {.interval_sec = 1});
    scripted_view view;
    b.seconds(1.2f);
    EXPECT_TRUE(ours.is_state_attack_ing() && theirs.is_state_attack_ing());

    // Outside the arena an attacking unit refuses hits; here both must lose their 80 hp without
    // having their attack broken off.
    b.seconds(scripted_view::HIT_SEC);  // each lands its hit on an opponent that is still attacking
    EXPECT_TRUE(ours.is_state_attack_ing() && theirs.is_state_attack_ing());
    EXPECT_EQ(ours.hp(), 920);
    EXPECT_EQ(theirs.hp(), 920);
}

TEST(brain, mirrored_arena_soldiers_land_their_first_skills) {
    constexpr int CORRA = 201;
    world w;
    headless_battle battle(w, ns_scene::scene_enum::index::PVP);
    scripted_view view;
    for (auto team : {unit::team_type::MY_TEAM, unit::team_type::ENEMY_TEAM})
        battle.add_soldier(CORRA, 1, team);
    battle.start();
    rng::script([] { return 0.5; });                        // no dodges
    // The arena runs faster than normal, so 7 s of battle time are divided by its speed. They
    // cover the first cooldown at 5 s but not a second one at 10 s, hence exactly one skill each.
    battle.seconds(7 / game_enum::GAME_SPEED_PVP_DEFAULT);  // her cooldown is 5 s
    rng::script({});
    for (auto team : {unit::team_type::MY_TEAM, unit::team_type::ENEMY_TEAM}) {
        const unit& soldier = *unit_mgr::get_soldier(team, CORRA);
        EXPECT_EQ(soldier.data().skill_use_count, 1);
        EXPECT_FALSE(soldier.is_hp_max());
    }
}

// Each case puts a monster into a state, gives the time limit of that state and names the state
// that must follow.
TEST(brain, every_state_ends_when_its_animation_never_reports_back) {
    const struct {
        void (*enter)(unit&);
        float limit_sec;
        brain_state during, after;
    } cases[] = {
        {[](unit& u) { u.attack_ready(), u.set_state_attack_ing(); }, 5, brain_state::ATTACK_ING,
         brain_state::READY},
        {[](unit& u) { u.set_state_hurt(); }, 0.5f, brain_state::HURT, brain_state::READY},
        {[](unit& u) { u.dead(); }, 5, brain_state::DEAD_ANI, brain_state::DEAD},
        {[](unit& u) { u.set_state(brain_state::APPEAR); }, 0.2f, brain_state::APPEAR, brain_state::READY},
        {[](unit& u) { u.set_state(brain_state::STUN); }, 1, brain_state::STUN, brain_state::READY},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(static_cast<int>(c.during));
        test_battle b;
        b.add_soldier();
        unit& monster = b.add_monster({.interval_sec = 3});
        scripted_view view;
        // A frozen view reports nothing back, so the time limit alone can end the state.
        view.is_frozen = true;
        c.enter(monster);
        // Looks 0.05 s before the limit and again 0.05 s after it, so a limit that is too short
        // fails as well as one that is too long.
        b.seconds(c.limit_sec - 0.05f);
        EXPECT_EQ(monster.current_state_type(), c.during);
        b.seconds(0.1f);
        EXPECT_EQ(monster.current_state_type(), c.after);
        EXPECT_FALSE(is_paused());
        // Checks both directions at once: a unit back in READY has just restarted its 3 s interval
        // and has more than 2 s left, while a dead one must not have.
        EXPECT_EQ(monster.attack_remain_cooltime() > 2, c.after == brain_state::READY);
    }
}

TEST(brain, without_a_view_an_attack_hits_at_once) {
    test_battle b;
    unit& soldier = b.add_soldier({.interval_sec = 1});
    unit& monster = b.add_monster();
    // No scripted_view exists here, so there is nobody to report the moment of the hit. The damage
    // falls as the attack starts and no flinch is played, yet the attacker still remains in its
    // attack state.
    b.seconds(1.1f);
    EXPECT_EQ(monster.hp(), 900);
    EXPECT_FALSE(monster.is_state_hurt());
    EXPECT_TRUE(soldier.is_state_attack_ing());
}

TEST(brain, a_flinch_restarts_an_interval_that_ran_out_but_never_interrupts_an_attack) {
    test_battle b;
    unit& soldier = b.add_soldier();
    unit& monster = b.add_monster({.interval_sec = 3});
    // ATTACK is the state of waiting for one's turn. Damage gets through in it, but the flinch
    // must not take the turn away.
    monster.set_state_attack();
    b.hit(soldier, monster);
    EXPECT_EQ(monster.hp(), 900);
    EXPECT_EQ(monster.current_state_type(), brain_state::ATTACK);

    monster.set_basic_state();
    // Lets the interval run out without an attack, so that the 3 s found after the hit must come
    // from the flinch.
    monster.reset_cooltime();
    b.hit(soldier, monster);
    EXPECT_FLOAT_EQ(monster.attack_remain_cooltime(), 3);
}

TEST(brain, a_unit_revived_while_it_falls_stands_up_again) {
    test_battle b;
    unit& monster = b.add_monster({.interval_sec = 3});
    monster.dead();
    // The hp comes back before the fall has ended, so the unit must leave its death on the next
    // frame.
    monster.add_hp_ratio(0.5, true);
    b.frame();
    EXPECT_EQ(monster.current_state_type(), brain_state::READY);
}

TEST(brain, a_summoned_unit_dies_when_its_time_is_up) {
    test_battle b;
    unit& summon = b.add_monster();
    summon.data().base.live_duration = 2;
    // The lifetime was written after the unit had been made, so it is reset to take the new value
    // up. The checks at 1.9 s and 2.1 s enclose the 2 s.
    summon.reset(true);
    b.seconds(1.9f);
    EXPECT_FALSE(summon.is_dead());
    b.seconds(0.2f);
    EXPECT_TRUE(summon.is_state_dead());
}

TEST(brain, a_unit_may_be_removed_by_a_listener_of_its_own_death) {
    test_battle b;
    unit& soldier = b.add_soldier();
    // A ref becomes empty when its unit is removed, which is how the test sees the removal without
    // touching the old object.
    ref<unit> monster = &b.add_monster({.hp = 10});
    struct : owner {
    } listener;
    // Empties the enemy team from within the death event, while the hit that caused it is still
    // being worked off.
    listener.on(ns_battle::battle_event_mgr::instance().event_unit_dead,
                [](const unit_dead_data&) { ns_battle::battle_mgr::instance().team_enemy()->reset(); });
    // In this mode the death is reported before b.hit() returns, as the empty ref right after it
    // shows.
    ns_battle::battle_info_mgr::instance().set_battle_mode(ns_battle::battle_enum::battle_mode::SKIP);
    EXPECT_TRUE(b.hit(soldier, *monster));
    EXPECT_FALSE(monster);
    b.frame();
    EXPECT_EQ(b.add_monster().id(), 5001);  // the ids start over with the next line-up
}

TEST(attack, bullets_leave_in_target_order_and_share_one_group) {
    using bullet = ns_bullet::bullet_enum::index;
    test_battle b;
    // A count of 0 means no limit, so all three soldiers are targets and three bullets are made.
    unit& archer = b.add_monster({.targets = {.count = 0}});
    for (int i = 0; i < 3; ++i) b.add_soldier();
    std::vector<ns_bullet::bullet_obj_data> shots;
    struct : owner {
    } listener;
    listener.on(
        ns_bullet::bullet_mgr::instance().event_make,
        [&](const ns_bullet::bullet_obj_data& in_shot, ns_battle::action_cue) { shots.push_back(in_shot); });

    // Two kinds serve three bullets by starting over: the third bullet is of the first kind again,
    // as kinds[i % 2] expects.
    const unit_bullet_info kinds[] = {{bullet::MONSTER_ARCHER}, {bullet::MONSTER_SLIME_GREEN}};
    const vec2 starts[] = {{1, 0}, {2, 0}, {3, 0}};
    EXPECT_TRUE(archer.attack_start(kinds, starts));
    // The bullets leave one after the other: two of them within 0.2 s and the third before 0.35 s.
    b.seconds(0.2f);
    EXPECT_EQ(shots.size(), 2u);
    b.seconds(0.15f);
    ASSERT_EQ(shots.size(), 3u);
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(shots[i].bullet_index, kinds[i % 2].bullet_index);
        EXPECT_EQ(shots[i].start_pos, starts[i]);
        // One shared group id marks the three bullets as a single attack.
        EXPECT_TRUE(shots[i].is_area && shots[i].attack_group_id == 1);
        EXPECT_EQ(shots[i].unit_target()->hp(), 919);
    }

    EXPECT_TRUE(b.add_monster().attack_start(kinds, starts));
    b.seconds(0.2f);
    EXPECT_FALSE(shots.back().is_area) << "one target is no area";
}

TEST(attack_interval, matches_the_numbers_worked_out_by_hand) {
    // The interval is 6 s in each case and the abilities are in percent, except the flat cut in
    // seconds. Slowing monsters by 50 gives 6 * 1.5 = 9. The opening cut takes a quarter off, 6 *
    // 0.75 = 4.5, while the other cooldown reduction divides by 1.25. The flat cut gives 6 - 2 =
    // 4, and 6 - 9 is raised to the floor of 0.1.
    const struct {
        const char* name;
        std::vector<ns_ability::ability_stat_data> own;
        std::vector<std::pair<ability_index, float>> team;
        bool is_monster = false, is_first = false, is_half_dead = false;
        float expect_sec;
    } cases[] = {
        {.name = "plain", .expect_sec = 6},
        {.name = "speed bonuses add up: 6 / (1 + 0.2 + 0.3)",
         .own = {own_ability(ATK_SPEED_ADD_MYSELF, 20)},
         .team = {{ATK_SPEED_ADD_SOLDIER_REALTIME, 30}},
         .expect_sec = 4},
        {.name = "reductions multiply: 6 / 1.5 / 1.25",
         .team = {{ATK_SPEED_ADD_SOLDIER_REALTIME, 50}, {COOLTIME_SUB_SOLDIER, 25}},
         .expect_sec = 3.2f},
        {.name = "monsters get no soldier bonus, but are slowed",
         .team = {{ATK_SPEED_ADD_SOLDIER_REALTIME, 50}, {ATK_SPEED_SUB_ALL, 50}},
         .is_monster = true,
         .expect_sec = 9},
        {.name = "low HP bonus at exactly half",
         .own = {own_ability(ATK_SPEED_ADD_WHEN_HP_LOW_MYSELF, 100)},
         .is_half_dead = true,
         .expect_sec = 3},
        {.name = "but not above",
         .own = {own_ability(ATK_SPEED_ADD_WHEN_HP_LOW_MYSELF, 100)},
         .expect_sec = 6},
        {.name = "first interval cut",
         .team = {{COOLTIME_SUB_SOLDIER_WHEN_BATTLE_START, 25}},
         .is_first = true,
         .expect_sec = 4.5f},
        {.name = "but no later one", .team = {{COOLTIME_SUB_SOLDIER_WHEN_BATTLE_START, 25}}, .expect_sec = 6},
        {.name = "flat cut",
         .own = {own_ability(ATK_COOLTIME_SUB_ONCE_AFTER_ATTACK_MYSELF, 2)},
         .expect_sec = 4},
        {.name = "floor",
         .own = {own_ability(ATK_COOLTIME_SUB_ONCE_AFTER_ATTACK_MYSELF, 9)},
         .expect_sec = 0.1f},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        test_battle b;
        const test_unit_spec spec{.interval_sec = 6, .abilities = c.own};
        unit& fighter = c.is_monster ? b.add_monster(spec) : b.add_soldier(spec);
        for (auto [index, ratio] : c.team) b.grant(fighter.team(), index, ratio);
        if (c.is_half_dead) fighter.sub_hp_ratio(0.5, false);
        // Set in every case, because the flat cut needs it; without that ability it must not
        // change the result.
        fighter.data().atk_cooltime_sub_once_pending.set();
        // The team abilities and the hp loss came after the unit was made, so the interval has to
        // be worked out again before it is compared.
        fighter.add_attack_cooltime(c.is_first);
        EXPECT_NEAR(fighter.attack_remain_cooltime(), c.expect_sec, 1e-4);
    }
}

TEST(attack_interval, only_the_first_of_a_battle_gets_the_opening_cut) {
    test_battle b;
    b.grant(unit::team_type::MY_TEAM, COOLTIME_SUB_SOLDIER_WHEN_BATTLE_START, 25);
    unit& soldier = b.add_soldier({.interval_sec = 4});
    b.add_monster();
    // 4 s less a quarter is 3 s for the opening interval; the one after the first attack is the
    // full 4 s.
    EXPECT_FLOAT_EQ(soldier.attack_remain_cooltime(), 3);
    b.seconds(3.1f);
    ASSERT_TRUE(soldier.is_state_attack_ing());
    soldier.set_basic_state();
    EXPECT_FLOAT_EQ(soldier.attack_remain_cooltime(), 4);
}

TEST(target_search, follows_rows_taunts_and_counts) {
    test_battle b;
    unit& soldier = b.add_soldier();
    unit& front = b.add_monster();
    unit& back = b.add_monster({.formation = unit_row::BACK});
    unit& back_2 = b.add_monster({.formation = unit_row::BACK});
    // Searches on behalf of the soldier, so the candidates are the three monsters.
    auto pick = [&](target_rule in_rule) { return util_target::make_target_list(soldier, in_rule); };
    constexpr auto weakest = unit_enum::target_type::LOWEST_HP;

    EXPECT_EQ(pick({row_range::FRONT}), units{&front});
    EXPECT_EQ(pick({.range = row_range::BACK, .count = 0}), (units{&back, &back_2}));
    EXPECT_EQ(pick({row_range::ALL, weakest}), units{&back_2});  // the later one on a tie
    back.sub_hp(1, false);
    // The front row comes first even under the lowest-hp rule, and the back row fills the places
    // left, weakest first. Three units exist, so a count of 4 yields three.
    EXPECT_EQ(pick({row_range::FRONT, weakest, 4}), (units{&front, &back, &back_2}));
    // The last flag allows repeats: the list starts over with the front unit until the count of 4
    // is reached.
    EXPECT_EQ(pick({row_range::FRONT, weakest, 4, false, true}), (units{&front, &back, &back_2, &front}));

    util_buff::do_buff({.buff_index = unit::buff_index::AGRO, .ratio = 1, .duration = 5}, back_2, &back_2);
    // A taunting unit goes to the head of the list although it stands in the back row; the usual
    // order fills the second place.
    EXPECT_EQ(pick({row_range::FRONT, weakest, 2}), (units{&back_2, &front}));
    EXPECT_EQ(pick({.range = row_range::FRONT, .is_ignore_agro = true}), units{&front});

    // A unit that is still appearing cannot be chosen, and neither can a dead one, so a search of
    // the front row ends up with the remaining unit behind it.
    front.set_state(brain_state::APPEAR);
    back_2.dead();
    EXPECT_EQ(pick({.range = row_range::FRONT, .count = 0}), units{&back});
    back.dead();
    EXPECT_EQ(util_target::find_target(soldier), nullptr);
}

TEST(target_search, skill_sides_are_relative_to_the_user) {
    using action = ns_skill::skill_enum::action_type;
    using target = ns_skill::skill_enum::target_type;
    using enum unit::team_type;
    test_battle b;
    b.add_hero();
    unit& first = b.add_soldier();
    unit& second = b.add_soldier();
    unit& user = b.add_monster();
    // An attack on one target follows this choice, while a debuff on one target ignores it and
    // takes the first soldier.
    user.set_target(&second);
    auto find = [&](action in_action, target in_target, unit::team_type in_side) {
        // The first argument is the user's real team, the last one is seen from the user. For this
        // monster ENEMY_TEAM therefore means the soldiers, and MY_TEAM means the monster's own
        // side.
        return util_skill_target::find_target(ENEMY_TEAM, &user, in_action, in_target, in_side);
    };
    EXPECT_EQ(find(action::ATTACK, target::ONE, ENEMY_TEAM), units{&second});
    EXPECT_EQ(find(action::DEBUFF, target::ONE, ENEMY_TEAM), units{&first});
    EXPECT_EQ(find(action::DEBUFF, target::SOLDIER, ENEMY_TEAM), (units{&first, &second}));
    EXPECT_EQ(find(action::HEAL, target::ALL, MY_TEAM), units{&user});
    // A hero is present, yet this target yields an empty list, as does TEAM_MY below.
    EXPECT_EQ(find(action::DEBUFF, target::HERO, ENEMY_TEAM), units{});
    EXPECT_EQ(find(action::BUFF, target::TEAM_MY, MY_TEAM), units{});
}

TEST(unit_buffs, cancelling_the_opening_speed_buff_restarts_the_interval_at_the_normal_speed) {
    test_battle b;
    unit& soldier = b.add_soldier({.interval_sec = 4});
    // Stores the id of the new buff in the unit, so that the countdown can later cancel this very
    // buff. Its 99 s keep it from running out by itself.
    util_buff::do_buff({.buff_index = unit::buff_index::ATK_SPEED_ADD, .ratio = 0.5f, .duration = 99},
                       soldier, &soldier, &soldier.data().atk_speed_add_battle_start_buff_id);
    soldier.data().atk_speed_add_battle_start_count = 2;
    // Works the interval out again with the buff in place: half of 4 s is 2 s.
    soldier.add_attack_cooltime(true);
    ASSERT_EQ(soldier.active_buff_list().size(), 1u);
    EXPECT_EQ(soldier.active_buff_list()[0].value, 100);  // half the interval is twice the attacks

    // The count goes from 2 to 1 and the buff stays. The next call brings it to 0, removes the
    // buff and restarts the interval at 4 s; a call after that finds nothing to count and returns
    // false.
    EXPECT_TRUE(soldier.sub_atk_speed_add_battle_start_count());
    EXPECT_FLOAT_EQ(soldier.attack_remain_cooltime(), 2);
    EXPECT_TRUE(soldier.sub_atk_speed_add_battle_start_count());
    EXPECT_FLOAT_EQ(soldier.attack_remain_cooltime(), 4);
    EXPECT_TRUE(soldier.active_buff_list().empty());
    EXPECT_FALSE(soldier.sub_atk_speed_add_battle_start_count());
}

}  // namespace
