/*
 * Builds the tables that tie ability kinds to the numbers they should move, the way those numbers
 * move and the circumstances in which they do. A row is a promise: a list of kinds, the probes
 * that measure them, the kind of change, the needs, and optionally a setup, a repeat count and a
 * function that reshapes the ability's record. Builder functions return the rows by subject, and
 * promise_groups() hands the builders out under labels. Conditions and actions prepare a trial
 * before a probe reads it, and several probes also act on the trial themselves, so the order of
 * calls within a lambda matters.
 */
#include "tests/game/battle/abilities/ability_promises.h"

#include <gtest/gtest.h>

#include "game/app/scenes/scene_index.h"
#include "game/modes/stage/steps/util_escape.h"
#include "game/modes/stage/steps/util_next_floor.h"
#include "game/modes/stage/steps/util_rest.h"
#include "game/modes/stage/steps/util_result.h"
#include "game/modes/stage/steps/util_start.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ability_texts {

namespace {

// Kinds that speak of all damage are read twice, on the subject's own attack and on the hero's
// blow with an item, so a bonus that reaches just one of the two shows up. These four vectors are
// filled during dynamic initialisation, so the builders that copy them must not be called from
// another file's static initialiser.
const std::vector<probe> ALL_DAMAGE = {soldier_damage, weapon_damage};
const std::vector<probe> ALL_CRIT_CHANCE = {crit_chance, weapon_crit_chance};
const std::vector<probe> ALL_CRIT_DAMAGE = {crit_damage, weapon_crit_damage};
// Both probes are inverted cooldowns, so a speed bonus of a quarter shows as a factor of 1.25 even
// though the cooldown itself falls to 0.8 of its length.
const std::vector<probe> ALL_SPEED = {speed, item_speed};

// Steps through a run of neighbouring enumerators, so it depends on the declared order of
// ability_index. An enumerator inserted inside such a run would silently shift the later pairs,
// since the cast checks neither the range nor the meaning of the result.
ability_index nth(ability_index in_first, int in_offset) {
    return static_cast<ability_index>(static_cast<int>(in_first) + in_offset);
}

// Generates the rows that repeat for each weapon, each defensive item and each faction, instead of
// writing them out. The loops pair an enum value with an ability kind by position alone, so the
// item and faction enums must run in the same order as the ability families.
std::vector<promise> weapon_and_faction_promises() {
    std::vector<promise> all;
    // The item values 0 to 5 must be the six weapons, with value 0 as the short sword, because
    // each family below starts at its SWORD_SHORT kind and is offset by i.
    for (int i = 0; i < 6; ++i) {
        const auto type = static_cast<item>(i);
        const auto bearer = bearer_of(type);
        // Adds eight rows per weapon. The first four need a soldier who bears the weapon, the
        // fifth needs the weapon in the backpack, and the last three measure the item itself. The
        // flat attack and cooldown families are spaced five enumerators per weapon, hence 5 * i:
        // for i = 3 they start at offset 15, where the other families are at offset 3.
        all.insert(
            all.end(),
            {
                {{nth(ATK_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, i),
                  nth(DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, i)},
                 {soldier_damage},
                 SCALES,
                 {bearer}},
                {{nth(HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, i)}, {max_hp}, SCALES, {bearer}},
                {{nth(CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, i)},
                 {crit_chance},
                 ADDS,
                 {bearer}},
                {{nth(DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, i)},
                 {resistance},
                 SCALES,
                 {bearer}},
                {{nth(ATK_ADD_MYSELF_WHEN_SWORD_SHORT_EXIST_IN_BACKPACK, i)},
                 {soldier_damage},
                 SCALES,
                 {holds(type)}},
                {{nth(ATK_ADD_EQUIPMENT_SWORD_SHORT, i)}, {weapon_damage}, SCALES, {measuring(type)}},
                {{nth(ATK_VALUE_ADD_EQUIPMENT_SWORD_SHORT, 5 * i)}, {item_value}, ADDS, {measuring(type)}},
                {{nth(COOLTIME_SUB_EQUIPMENT_SWORD_SHORT, 5 * i)},
                 {item_cooldown},
                 SCALES,
                 {measuring(type)}},
            });
    }
    // Here offset 0 is the shield and offset 1 the armour, in the order of the ability families,
    // whatever values those two have in the item enum.
    for (int i = 0; i < 2; ++i) {
        const auto bearer = bearer_of(i == 0 ? item::SHIELD : item::ARMOR);
        // Healing is measured on a plain heal of 1000 here, while the faction rows further down
        // measure it through a potion, so the two sets of rows cover different calculations.
        all.insert(
            all.end(),
            {
                {{nth(SHIELD_RATIO_ADD_SOLDIER_USING_EQUIPMENT_SHIELD, i)}, {item_shield}, SCALES, {bearer}},
                {{nth(HEAL_RATIO_ADD_SOLDIER_USING_EQUIPMENT_SHIELD, i)}, {healing}, SCALES, {bearer}},
                {{nth(HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_SHIELD, i)}, {max_hp}, SCALES, {bearer}},
            });
    }
    for (int i = 0; i < 3; ++i) {
        const auto member = member_of(static_cast<faction>(i));
        // Row i of this table gives two companions for faction i. Together with the subject they
        // make three members, which is why the row for the bonus per member expects its ratio
        // three times. The table is a temporary that dies at the end of this statement, so the
        // condition has to hold its own copy of the chosen pair.
        const auto two_more = either(
            &scenario::companions, std::vector<std::vector<int>>{{202, 103}, {204, 102}, {104, 101}}[i], {});
        // Adds eight rows per faction. The attack speed kind and the cooldown kind share one row
        // and are both read through speed, so the cooldown kind is held to the same factor on
        // speed and not to a factor on the cooldown.
        all.insert(
            all.end(),
            {
                {{nth(ATK_ADD_SOLDIER_USING_FACTION_ORDER, i),
                  nth(DAMAGE_ADD_SOLDIER_USING_FACTION_ORDER, i)},
                 {soldier_damage},
                 SCALES,
                 {member}},
                {{nth(HP_MAX_ADD_SOLDIER_USING_FACTION_ORDER, i)}, {max_hp}, SCALES, {member}},
                {{nth(CRITICAL_PROB_ADD_SOLDIER_USING_FACTION_ORDER, i)}, {crit_chance}, ADDS, {member}},
                {{nth(DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_ORDER, i)},
                 {resistance},
                 SCALES,
                 {member}},
                {{nth(SHIELD_RATIO_ADD_SOLDIER_USING_FACTION_ORDER, i)}, {item_shield}, SCALES, {member}},
                {{nth(HEAL_RATIO_ADD_SOLDIER_USING_FACTION_ORDER, i)}, {potion_heal}, SCALES, {member}},
                {{nth(ATK_SPEED_ADD_SOLDIER_USING_FACTION_ORDER, i),
                  nth(COOLTIME_SUB_SOLDIER_USING_FACTION_ORDER, i)},
                 {speed},
                 SCALES,
                 {member}},
                {{nth(ATK_ADD_SOLDIER_USING_PER_FACTION_ORDER, i)},
                 {soldier_damage},
                 SCALES,
                 {member},
                 {two_more},
                 3},
            });
    }
    // The loops give 6 * 8 weapon rows, 2 * 3 rows for shield and armour and 3 * 8 faction rows,
    // 78 in all.
    return all;
}

// Covers attack, damage and penetration. Steady bonuses are read with soldier_damage or
// weapon_damage, which calculate a blow without striking it. Bonuses that last for one strike,
// grow with repeated strikes or depend on a shield being hit or broken are read with next_strike,
// because they show only in a blow that is really dealt. Kinds that raise the attack stat of
// soldiers in general are also compared with the attack shown on the soldier's page, where their
// rows list shown_attack.
std::vector<promise> damage_promises() {
    const auto chaos = member_of(faction::CHAOS);
    // Sets the HP to zero directly, with no blow struck, so nothing that reacts to a hit is set
    // off by this step. It reaches for t.ally(), so the row that uses it also sets up an ally.
    const condition fallen_ally = steps([](trial& t) { t.ally().play_stat().set_hp(0); });
    // Where a condition has two sides, the first is the one in which the ability should work, so
    // the 70 percent row uses 0.7 against 0.69 and the timed stack uses 35 seconds against 4.99.
    // Some repeat counts are lower than the number of events and so pin a limit: three kills count
    // twice, and five strikes on one enemy count three times. In the row for HP turned into
    // attack, the shape saves the ratio in ratio_sub before it puts 25 in ratio, an order that
    // must stay. At half HP, 50 percent is lost, and 50 / 25 gives the count of 2.
    return {
        {{ATK_ADD_ALL_REALTIME, ATK_ADD_ALL, ATK_SUB_ALL}, {soldier_damage, weapon_damage, shown_attack}},
        {{DAMAGE_ADD_ALL, DAMAGE_ADD_ALL_PER_MIMIC_KILL}, ALL_DAMAGE},
        {{ATK_ADD_SOLDIER, ATK_SUB_SOLDIER}, {soldier_damage, shown_attack}},
        {{DAMAGE_ADD_SOLDIER, ATK_ADD_MYSELF, DAMAGE_ADD_MYSELF, ATK_ADD_SOLDIER_RANDOM_1,
          ATK_ADD_SOLDIER_MAX_ATK_1, ATK_ADD_SOLDIER_RANDOM_WHEN_BATTLE_START},
         {soldier_damage}},
        {{ATK_AND_HP_MAX_ADD_ALL}, {soldier_damage, weapon_damage, shown_attack, max_hp}},
        {{ATK_VALUE_ADD_ALL_REALTIME},
         ALL_DAMAGE,
         ADDS,
         {},
         {either(&scenario::hit, {.is_penetration = true}, {})}},
        // Who attacks
        {{ATK_ADD_SOLDIER_RANGED}, {soldier_damage}, SCALES, {dealer}},
        {{ATK_ADD_SOLDIER_BACK}, {soldier_damage}, SCALES, {back_row}},
        {{ATK_ADD_SOLDIER_IF_FACTION_ALL_EXIST}, {soldier_damage}, SCALES, {all_factions}},
        {{ATK_AND_HP_MAX_ADD_SOLDIER_IF_SOLDIER_USING_FACTION_ALL},
         {soldier_damage, max_hp},
         SCALES,
         {all_factions}},
        {{ATK_ADD_SOLDIER_IF_MY_HP_50}, {soldier_damage}, SCALES, {hp_at_most(0.5)}},
        {{HURT_HP_CONVERT_TO_ATK_MYSELF}, {soldier_damage}, SCALES, {steps(hp_at(0.02))}},
        {.kinds = {HURT_HP_CONVERT_TO_ATK_SOLDIER},
         .numbers = {soldier_damage},
         .needs = {steps(hp_at(0.5))},
         .times = 2,
         .shape = [](auto& r) { r.ratio_sub = r.ratio, r.ratio = 25; }},
        {{ATK_ADD_SOLDIER_USING_SOLDIER_DEAD}, {soldier_damage}, SCALES, {fallen_ally}, {an_ally}},
        // Whom
        {{DAMAGE_ADD_TO_MONSTER_NORMAL}, ALL_DAMAGE, SCALES, {either(&scenario::foes, {{1101}}, {ELITE})}},
        {{DAMAGE_ADD_TO_MONSTER_BOSS_AND_ELITE},
         ALL_DAMAGE,
         SCALES,
         {either(&scenario::foes, {ELITE}, {{1101}})}},
        {{DAMAGE_ADD_TO_MONSTER_BOSS}, ALL_DAMAGE, SCALES, {boss}},
        {{ATK_ADD_SOLDIER_TO_BOSS_REALTIME}, {soldier_damage}, SCALES, {boss}},
        {{DAMAGE_ADD_ALL_IF_ENEMY_HP_30}, ALL_DAMAGE, SCALES, {foe_hp_at_most(0.3)}},
        {{DAMAGE_ADD_ALL_IF_ENEMY_HP_70}, ALL_DAMAGE, SCALES, {steps(foe_hp_at(0.7), foe_hp_at(0.69))}},
        {{DAMAGE_ADD_WHEN_ENEMY_HP_50_MYSELF, DAMAGE_ADD_TO_ENEMY_HP_LOW_MYSELF},
         {soldier_damage},
         SCALES,
         {foe_hp_at_most(0.5)}},
        {{DAMAGE_ADD_ALL_TO_ENEMY_DEBUFF}, ALL_DAMAGE, SCALES, {foe_debuffed}},
        {{DAMAGE_ADD_TO_ENEMY_DEBUFF_MYSELF}, {soldier_damage}, SCALES, {foe_debuffed}},
        {{DAMAGE_ADD_TO_DEBUFF_TARGET_SOLDIER_USING_FACTION_CHAOS},
         {soldier_damage},
         SCALES,
         {chaos, foe_debuffed}},
        {{DAMAGE_ADD_TO_ENEMY_NO_SHIELD_SOLDIER_USING_FACTION_CHAOS},
         {soldier_damage},
         SCALES,
         {chaos, steps(shield_foe(0), shield_foe(9))}},
        {{DAMAGE_ADD_ALL_IF_MONSTER_2_OR_MORE_EXIST}, ALL_DAMAGE, SCALES, {two_foes}},
        {{ATK_ADD_SOLDIER_IF_MONSTER_2_EXIST_WHEN_BATTLE_START}, {soldier_damage}, SCALES, {two_foes}},
        {{DAMAGE_ADD_ALL_IF_MONSTER_1_EXIST}, ALL_DAMAGE, SCALES, {one_foe}},
        {{DAMAGE_ADD_IF_ENEMY_ALONE_MYSELF},
         {soldier_damage},
         SCALES,
         {one_foe, either(&scenario::damage_scene, ns_scene::scene_enum::index::PVP,
                          ns_scene::scene_enum::index::GAME)}},
        {{DAMAGE_ADD_WHEN_ATTACK_MULTI_MYSELF}, {soldier_damage}, SCALES, {area_hit}},
        {{DAMAGE_ADD_TO_SHIELD_MYSELF, DAMAGE_ADD_TO_SHIELD_ALL},
         {next_strike},
         SCALES,
         {steps(shield_foe(1'000'000))}},
        {{DAMAGE_ADD_AFTER_SHIELD_BREAK_SOLDIER_USING_FACTION_NEUTRAL},
         {next_strike},
         SCALES,
         {member_of(faction::NEUTRAL), steps(shield_foe(1))}},
        // When
        {{ATK_ADD_ALL_AFTER_BATTLE_START_TIMES}, ALL_DAMAGE, SCALES, {within(5)}},
        {{ATK_ADD_SOLDIER_AFTER_BATTLE_START_TIMES}, {soldier_damage}, SCALES, {within(20)}},
        {{ATK_ADD_ALL_STACK_PER_SEC}, ALL_DAMAGE, SCALES, {steps(pass_time(35), pass_time(4.99f))}, {}, 6},
        {{ATK_ADD_ALL_PER_FLOOR_STACK}, ALL_DAMAGE, SCALES, {}, {either(&scenario::floor, 3, 3)}, 3},
        {{ATK_ADD_ALL_WHEN_FLOOR_5_OR_LESS}, ALL_DAMAGE, SCALES, {either(&scenario::floor, 5, 6)}},
        {{ATK_ADD_ALL_AFTER_ENEMY_KILL_STACK_2}, ALL_DAMAGE, SCALES, {steps(kill_count(3))}, {}, 2},
        {{DAMAGE_ADD_SOLDIER_FIRST_SKILL_IN_BATTLE}, {soldier_damage}, SCALES, {after(cast, 1, 2)}},
        {{DAMAGE_ADD_ONCE_AFTER_ENEMY_KILL_MYSELF}, {next_strike}, SCALES, {after_a_kill}},
        {{DAMAGE_ADD_ONCE_AFTER_HURT_MYSELF}, {next_strike}, SCALES, {after(take_blow)}},
        {{DAMAGE_ADD_ONCE_AFTER_DODGE_MYSELF}, {next_strike}, SCALES, {steps(dodge, take_blow)}},
        {{DAMAGE_ADD_ONCE_AFTER_ATTACK_MULTI_MYSELF}, {next_strike}, SCALES, {steps(area_strike, strike)}},
        {{DAMAGE_ADD_WHEN_ATTACK_SAME_ENEMY_RESET_IF_TARGET_CHANGE_MYSELF,
          DAMAGE_ADD_WHEN_ATTACK_SAME_ENEMY_MYSELF},
         {next_strike},
         SCALES,
         {after(strike, 5)},
         {},
         3},
        // With which weapon
        {{DAMAGE_ADD_FRONT_WHEN_ATTACK_SWORD},
         {weapon_damage},
         SCALES,
         {measuring(item::SWORD), foe_in_front}},
        {{DAMAGE_ADD_BACK_WHEN_ATTACK_BOW}, {weapon_damage}, SCALES, {measuring(item::BOW), foe_at_back}},
        {{DAMAGE_ADD_AX_TO_SUB_TARGET},
         {weapon_damage},
         SCALES,
         {measuring(item::AXE), either(&scenario::hit, {}, {.is_main = true})}},
        {{DAMAGE_ADD_WAND_TO_AREA}, {weapon_damage}, SCALES, {measuring(item::WAND), area_hit}},
        {{DAMAGE_ADD_TO_ENEMY_DEBUFF_WHEN_ATTACK_STAFF},
         {weapon_damage},
         SCALES,
         {measuring(item::STAFF), foe_debuffed}},
        // With what in the backpack
        {{DAMAGE_ADD_ALL_WHEN_SWORD_SHORT_EXIST_IN_BACKPACK}, ALL_DAMAGE, SCALES, {holds(item::SWORD_SHORT)}},
        {{ATK_ADD_ALL_WHEN_SWORD_EXIST_IN_BACKPACK, DAMAGE_ADD_ALL_WHEN_SWORD_EXIST_IN_BACKPACK},
         ALL_DAMAGE,
         SCALES,
         {holds(item::SWORD)}},
        {{ATK_ADD_ALL_WHEN_AXE_EXIST_IN_BACKPACK}, ALL_DAMAGE, SCALES, {holds(item::AXE)}},
        {{ATK_ADD_ALL_WHEN_BOW_EXIST_IN_BACKPACK, DAMAGE_ADD_ALL_WHEN_BOW_EXIST_IN_BACKPACK},
         ALL_DAMAGE,
         SCALES,
         {holds(item::BOW)}},
        {{ATK_ADD_ALL_WHEN_STAFF_EXIST_IN_BACKPACK, DAMAGE_ADD_ALL_WHEN_STAFF_EXIST_IN_BACKPACK},
         ALL_DAMAGE,
         SCALES,
         {holds(item::STAFF)}},
        {{ATK_ADD_SOLDIER_WHEN_WEAPON_KIND_3_IN_BACKPACK}, {soldier_damage}, SCALES, {weapon_kinds(3)}},
        {{ATK_ADD_ALL_WHEN_WEAPON_KIND_3_IN_BACKPACK}, ALL_DAMAGE, SCALES, {weapon_kinds(3)}},
        {{ATK_ADD_ALL_WHEN_WEAPON_KIND_4_IN_BACKPACK, DAMAGE_ADD_ALL_WHEN_WEAPON_KIND_4_IN_BACKPACK},
         ALL_DAMAGE,
         SCALES,
         {weapon_kinds(4)}},
        {{ATK_ADD_ALL_WHEN_WEAPON_KIND_5_IN_BACKPACK}, ALL_DAMAGE, SCALES, {weapon_kinds(5)}},
        {{ATK_ADD_ALL_WHEN_MORE_DEF_THEN_WEAPON_IN_BACKPACK},
         ALL_DAMAGE,
         SCALES,
         {backpack({item::SWORD, item::POTION, item::POTION})}},
        {{ATK_ADD_ALL_IF_EQUIPMENT_COMPOSE_LV_3_EXIST}, ALL_DAMAGE, SCALES, {fully_merged_item}},
        {{DAMAGE_ADD_ALL_WHEN_MELEE_WEAPON_2_IN_BACKPACK}, ALL_DAMAGE, SCALES, {melee(2)}},
        {{DAMAGE_ADD_ALL_WHEN_MELEE_WEAPON_3_IN_BACKPACK}, ALL_DAMAGE, SCALES, {melee(3)}},
        {{DAMAGE_ADD_ALL_WHEN_RANGED_WEAPON_2_IN_BACKPACK}, ALL_DAMAGE, SCALES, {ranged(2)}},
        {{DAMAGE_ADD_ALL_WHEN_RANGED_WEAPON_3_IN_BACKPACK}, ALL_DAMAGE, SCALES, {ranged(3)}},
        {{DAMAGE_ADD_FRONT_ALL_WHEN_SWORD_EXIST_IN_BACKPACK},
         ALL_DAMAGE,
         SCALES,
         {holds(item::SWORD), foe_in_front}},
        {{DAMAGE_ADD_BACK_ALL_WHEN_BOW_EXIST_IN_BACKPACK},
         ALL_DAMAGE,
         SCALES,
         {holds(item::BOW), foe_at_back}},
        {{DAMAGE_ADD_AREA_ALL_WHEN_RANGED_WEAPON_2_IN_BACKPACK}, ALL_DAMAGE, SCALES, {ranged(2), area_hit}},
        {{DAMAGE_ADD_AREA_ALL_WHEN_STAFF_EXIST_IN_BACKPACK},
         ALL_DAMAGE,
         SCALES,
         {holds(item::STAFF), area_hit}},
        {{PENETRATION_ADD_ALL}, {penetration}, ADDS},
        {{PENETRATION_ADD_ALL_WHEN_AXE_EXIST_IN_BACKPACK}, {penetration}, ADDS, {holds(item::AXE)}},
        {{PENETRATION_ADD_ALL_WHEN_WAND_EXIST_IN_BACKPACK}, {penetration}, ADDS, {holds(item::WAND)}},
    };
}

// Covers critical and hit chances, dodging, critical damage, attack speed and cooldowns. Chances
// that the game offers as a function are read directly. Those that come up only as a random roll
// during a fight are measured by running the event with chosen draws, through chance_of.
std::vector<promise> roll_and_speed_promises() {
    // Measures the critical chance of the strike that follows a dodge. The dodge is repeated
    // inside the lambda, so each draw tried starts with the bonus in place and not with one that
    // an earlier strike has used.
    const probe crit_chance_after_dodge = [](trial& t) {
        return t.chance_of([&](double in_draw) {
            dodge(t);
            // The draws are used in order: the strike's first roll gets 0 and its second gets the
            // value under test. A further roll placed before the critical one would take in_draw
            // instead and make this probe measure the wrong thing.
            t.draws = {0, in_draw};
            // A blow counts as critical when it exceeds a plain one by more than a fifth: against
            // a plain 100, a blow of 150 counts and one of 110 does not. Small differences in
            // damage therefore do not pass for criticals.
            return t.strike() > 1.2 * t.plain_strike();
        });
    };
    // Measures how often a critical strike earns a dodge of the next hit.
    const probe dodge_chance_after_crit = [](trial& t) {
        return t.chance_of([&](double in_draw) {
            // Clears what the previous draw left running, so that an earlier try cannot influence
            // this one.
            t.subject().cooltime().reset();
            // The third roll is the one that grants the dodge, so the first two are fixed at 0.
            // The strike adds 1 to the critical chance to make sure that it is critical.
            t.draws = {0, 0, in_draw};
            t.strike({.critical_prob_add = 1});
            // Takes the pending dodge as the answer. Using consume() also keeps it from being
            // carried into the next draw.
            return t.subject().data().dodge_next_hit_pending.consume();
        });
    };
    // Starts a fresh attack cooldown and returns the share of it that was cut at once: 2 in full
    // with 1.4 left gives 0.6 / 2 = 0.3. The reset has to come first, or a cooldown that is
    // already running would blur the result.
    const probe next_cooldown_cut = [](trial& t) {
        t.subject().cooltime().reset();
        t.subject().add_attack_cooltime(false);
        return cooldown_saved(t) / cooldown(t);
    };
    // A slowdown is read through the cooldowns and not through speed, so that its ratio shows as a
    // factor on the waiting time. In the row with a probability, the shape fixes the chance at 0.6
    // and the two sides queue draws of 0.59 and 0.61, one just inside and one just outside. The
    // queued draw is used when next_cooldown_cut starts the cooldown. The timed speed bonus is on
    // after two strikes and gone after three. Rows that cut the cooldown after an event read
    // cooldown_saved, which needs that event to have started a cooldown.
    return {
        {{CRITICAL_PROB_ADD_ALL_REALTIME, CRITICAL_PROB_ADD_ALL_PER_CHEST_OPEN, CRITICAL_PROB_SUB_ALL},
         ALL_CRIT_CHANCE,
         ADDS},
        {{CRITICAL_PROB_ADD_SOLDIER, CRITICAL_PROB_ADD_MYSELF, CRITICAL_PROB_ADD_SOLDIER_RANDOM_1},
         {crit_chance},
         ADDS},
        {{CRITICAL_PROB_ADD_ALL_WHEN_SWORD_SHORT_EXIST_IN_BACKPACK},
         ALL_CRIT_CHANCE,
         ADDS,
         {holds(item::SWORD_SHORT)}},
        {{CRITICAL_PROB_ADD_ALL_WHEN_BOW_EXIST_IN_BACKPACK}, ALL_CRIT_CHANCE, ADDS, {holds(item::BOW)}},
        {{CRITICAL_PROB_ADD_ALL_WHEN_WEAPON_KIND_5_IN_BACKPACK}, ALL_CRIT_CHANCE, ADDS, {weapon_kinds(5)}},
        {{CRITICAL_PROB_ADD_ALL_WHEN_RANGED_WEAPON_2_IN_BACKPACK}, ALL_CRIT_CHANCE, ADDS, {ranged(2)}},
        {{CRITICAL_PROB_ADD_SWORD_SHORT}, {weapon_crit_chance}, ADDS, {measuring(item::SWORD_SHORT)}},
        {{CRITICAL_PROB_ADD_BOW}, {weapon_crit_chance}, ADDS, {measuring(item::BOW)}},
        {{CRITICAL_PROB_ADD_STAFF}, {weapon_crit_chance}, ADDS, {measuring(item::STAFF)}},
        {{CRITICAL_PROB_ADD_AFTER_DODGE_MYSELF}, {crit_chance_after_dodge}, ADDS},
        {{CRITICAL_RATIO_ADD_ALL}, ALL_CRIT_DAMAGE, ADDS},
        {{CRITICAL_RATIO_ADD_SOLDIER, CRITICAL_RATIO_ADD_MYSELF}, {crit_damage}, ADDS},
        {{CRITICAL_RATIO_ADD_SOLDIER_BACK}, {crit_damage}, ADDS, {back_row}},
        {{CRITICAL_RATIO_ADD_ALL_WHEN_AXE_EXIST_IN_BACKPACK}, ALL_CRIT_DAMAGE, ADDS, {holds(item::AXE)}},
        {{CRITICAL_RATIO_ADD_ALL_WHEN_MELEE_WEAPON_2_IN_BACKPACK}, ALL_CRIT_DAMAGE, ADDS, {melee(2)}},
        {{CRITICAL_RATIO_ADD_SWORD}, {weapon_crit_damage}, ADDS, {measuring(item::SWORD)}},
        {{CRITICAL_RATIO_ADD_AX}, {weapon_crit_damage}, ADDS, {measuring(item::AXE)}},
        {{CRITICAL_RATIO_ADD_WAND}, {weapon_crit_damage}, ADDS, {measuring(item::WAND)}},
        {{HIT_ADD_ALL, HIT_ADD_SOLDIER, HIT_SUB_ALL}, {hit_chance}, ADDS},
        {{HIT_ADD_ALL_WHEN_BOW_EXIST_IN_BACKPACK}, {hit_chance}, ADDS, {holds(item::BOW)}},
        {{DODGE_RATIO_ADD_ALL, DODGE_RATIO_ADD_SOLDIER, DODGE_RATIO_SUB_ALL}, {dodge_chance}, ADDS},
        {{DODGE_RATIO_ADD_ALL_WHEN_ARMOR_EXIST_IN_BACKPACK}, {dodge_chance}, ADDS, {holds(item::ARMOR)}},
        {{DODGE_AFTER_CRITICAL_MYSELF}, {dodge_chance_after_crit}, ADDS},

        {{ATK_SPEED_ADD_ALL_REALTIME, ATK_SPEED_ADD_ALL_PER_CHEST_OPEN}, ALL_SPEED},
        {{ATK_SPEED_ADD_SOLDIER_REALTIME, ATK_SPEED_ADD_MYSELF, ATK_SPEED_ADD_SOLDIER_RANDOM_1,
          COOLTIME_SUB_SOLDIER},
         {speed}},
        {{ATK_SPEED_SUB_ALL}, {cooldown, item_cooldown}},
        {{ATK_SPEED_ADD_ALL_WHEN_WAND_EXIST_IN_BACKPACK}, ALL_SPEED, SCALES, {holds(item::WAND)}},
        {{ATK_SPEED_ADD_ALL_WHEN_SWORD_SHORT_EXIST_IN_BACKPACK},
         ALL_SPEED,
         SCALES,
         {holds(item::SWORD_SHORT)}},
        {{ATK_SPEED_ADD_ALL_WHEN_MELEE_WEAPON_2_IN_BACKPACK}, ALL_SPEED, SCALES, {melee(2)}},
        {{ATK_SPEED_ADD_ALL_STACK_PER_SEC},
         ALL_SPEED,
         SCALES,
         {steps(pass_time(25), pass_time(2.99f))},
         {},
         6},
        {{COOLTIME_SUB_SOLDIER_WHEN_RANGED_WEAPON_2_IN_BACKPACK}, {speed}, SCALES, {ranged(2)}},
        {{COOLTIME_SUB_SOLDIER_WHEN_STAFF_EXIST_IN_BACKPACK}, {speed}, SCALES, {holds(item::STAFF)}},
        {{ATK_SPEED_ADD_SOLDIER_USING_EQUIPMENT_BOW}, {speed}, SCALES, {bearer_of(item::BOW)}},
        {{ATK_SPEED_ADD_SOLDIER_USING_EQUIPMENT_WAND}, {speed}, SCALES, {bearer_of(item::WAND)}},
        {{ATK_SPEED_ADD_SOLDIER_BACK}, {speed}, SCALES, {back_row}},
        {{ATK_SPEED_ADD_SOLDIER_AFTER_ENEMY_KILL}, {speed}, SCALES, {steps(kill_count(1))}},
        {{ATK_SPEED_ADD_WHEN_HP_LOW_MYSELF}, {speed}, SCALES, {hp_at_most(0.5)}},
        {{ATK_SPEED_ADD_AFTER_BATTLE_START_TIMES_MYSELF}, {speed}, SCALES, {after(strike, 2, 3)}},
        {{COOLTIME_SUB_SOLDIER_WHEN_BATTLE_START, ATK_COOLTIME_FIRST_SUB_RATIO_MYSELF}, {cooldown_left}},
        {.kinds = {COOLTIME_SUB_WHEN_SKILL_USE_SOLDIER},
         .numbers = {next_cooldown_cut},
         .change = ADDS,
         .needs = {steps([](trial& t) { t.draws = {0.59}; }, [](trial& t) { t.draws = {0.61}; })},
         .shape = [](auto& r) { r.probability = 0.6f; }},
        {{ATK_COOLTIME_SUB_ONCE_AFTER_ATTACK_MYSELF}, {cooldown_saved}, ADDS, {after(strike)}, {}, 1, 2},
        {{ATK_COOLTIME_SUB_AFTER_ATTACK_MULTI_MYSELF},
         {cooldown_saved},
         ADDS,
         {steps(area_strike, strike)},
         {},
         1,
         2},
        {{ATK_COOLTIME_SUB_AFTER_ENEMY_KILL_MYSELF}, {cooldown_saved}, ADDS, {after_a_kill}, {}, 1, 2},
    };
}

// Covers maximum HP, defence, damage taken, shields and healing. Reductions of damage are measured
// as resistance, the inverse of the damage, so a reduction appears as a factor above 1 like the
// gains in the other rows.
std::vector<promise> defence_promises() {
    // These serve in two places. Among the needs, the item is what the ability depends on; in the
    // setup list after them, it is simply there to be measured. Naming one twice, as in {armour,
    // armour}, puts in two items, which is why those rows expect the bonus twice.
    const auto armour = holds(item::ARMOR), shield = holds(item::SHIELD), potion = holds(item::POTION);
    // Empties the HP of soldiers 0 and 1. The row that uses it wants the bonus with no run of this
    // action and its loss after one, and it places the subject in the back row so that the subject
    // is not among the fallen.
    const action fell_front_row = [](trial& t) {
        for (int i : {0, 1}) t.battle.soldier(i).play_stat().set_hp(0);
    };
    // Gives the HP lost to one tick of poison on the subject. It counts from the maximum, so the
    // subject has to be at full HP before the tick.
    const probe poison_taken = [](trial& t) {
        int id = -1;
        // Fills in id, which the next call needs to find the poison, so the two calls cannot be
        // swapped.
        util_buff::do_buff({buff::POISON, 10, 5}, t.subject(), &t.foe(), &id);
        t.subject().hurt_using_dps(id, cooltime_type::BUFF_POISON);
        return number(t.subject().hp_max() - t.subject().hp());
    };
    // Inverts the time that is left on a defence debuff, so that a shorter debuff reads as faster
    // recovery: 10 left gives 0.1 and 8 left gives 0.125, a factor of 1.25. An attack or defence
    // bonus has no part in this number.
    const probe debuff_recovery = [](trial& t) {
        util_buff::do_buff({buff::DEF_SUB, 0.1f, 10}, t.subject(), &t.foe());
        return 1 / t.subject().get_remain_cooltime(cooltime_type::BUFF_DEF_SUB);
    };
    // Loss of defence is read as defence_level and its gain as a buff factor, since the two act on
    // different numbers. In the row with a shape, the reduction is first saved in ratio_sub and
    // ratio then becomes 41, just above the 40 percent of HP that the row sets up. For more
    // weapons than defensive items, one potion faces two wands. The heal block is tested at half
    // HP, so that a refused heal cannot be put down to full health; add_hp returning false then
    // reads as 1.
    return {
        {{HP_MAX_ADD_SOLDIER, HP_MAX_SUB_SOLDIER, HP_MAX_SUB_MYSELF}, {max_hp}},
        {{HP_MAX_ADD_ALL, HP_MAX_ADD_ALL_PER_FLOOR_CLEAR, HP_MAX_ADD_WHEN_BATTLE_START_MYSELF},
         {max_hp},
         SCALES,
         {},
         {armour}},
        {{HP_MAX_VALUE_ADD_SOLDIER}, {base_hp}, ADDS},
        {{HP_MAX_ADD_SOLDIER_MELEE}, {max_hp}, SCALES, {tanker}},
        {{HP_MAX_ADD_SOLDIER_FRONT}, {max_hp}, SCALES, {front_row}},
        {{HP_MAX_ADD_ALL_WHEN_ARMOR_EXIST_IN_BACKPACK}, {max_hp}, SCALES, {armour}},
        {{HP_MAX_ADD_SOLDIER_USING_PER_ARMOR}, {max_hp, armour_hp}, SCALES, {}, {armour, armour}, 2},
        {{HP_MAX_ADD_ALL_WHEN_COMPOSE_LV_MAX_EXIST_IN_BACKPACK}, {max_hp}, SCALES, {fully_merged_item}},
        {{HP_MAX_ADD_ALL_WHEN_ARMOR_LV_MAX_2_IN_BACKPACK},
         {armour_hp},
         SCALES,
         {backpack({item::ARMOR, item::ARMOR}, 2)}},
        {{DEF_ADD_SOLDIER}, {defence}},
        {{DEF_ADD_ALL_WHEN_ARMOR_EXIST_IN_BACKPACK}, {defence}, SCALES, {armour}},
        {{DEF_SUB_ALL}, {defence_level}},

        {{DAMAGE_HURT_REDUCE_ADD_ALL, DAMAGE_HURT_REDUCE_ADD_SOLDIER, DAMAGE_HURT_REDUCE_ADD_MYSELF,
          DAMAGE_HURT_REDUCE_ADD_P5_COMMON_MYSELF, DAMAGE_HURT_REDUCE_ADD_SOLDIER_MAX_HP_1},
         {resistance}},
        {{DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_ARMOR},
         {resistance},
         SCALES,
         {bearer_of(item::ARMOR)}},
        {{DAMAGE_HURT_REDUCE_ADD_SOLDIER_TANKER}, {resistance}, SCALES, {tanker}},
        {{DAMAGE_HURT_REDUCE_ADD_SOLDIER_FRONT}, {resistance}, SCALES, {front_row}},
        {{DAMAGE_HURT_REDUCE_ADD_WHEN_FRONT_LINE_ALONE_MYSELF}, {resistance}, SCALES, {front_row, no_ally}},
        {{DAMAGE_HURT_REDUCE_ADD_SOLDIER_RANGED_DURING_SOLDIER_FRONT_ALIVE},
         {resistance},
         SCALES,
         {dealer, after(fell_front_row, 0, 1)},
         {back_row}},
        {{DAMAGE_HURT_REDUCE_ADD_SOLDIER_IF_MONSTER_2_EXIST_WHEN_BATTLE_START},
         {resistance},
         SCALES,
         {two_foes}},
        {{DAMAGE_HURT_REDUCE_ADD_WHEN_HP_LOW_MYSELF}, {resistance}, SCALES, {hp_at_most(0.5)}},
        {.kinds = {DAMAGE_HURT_REDUCE_ADD_WHEN_HP_LOW},
         .numbers = {resistance},
         .needs = {hp_at_most(0.4)},
         .shape = [](auto& r) { r.ratio_sub = r.ratio, r.ratio = 41; }},
        {{DAMAGE_HURT_REDUCE_ADD_DURING_AGRO_MYSELF}, {resistance}, SCALES, {taunting}},
        {{DAMAGE_HURT_REDUCE_ADD_IF_SHIELD_EXIST}, {resistance}, SCALES, {steps(shield_subject)}},
        {{DAMAGE_HURT_REDUCE_ADD_ALL_AFTER_BATTLE_START_TIMES}, {resistance}, SCALES, {within(5)}},
        {{DAMAGE_HURT_REDUCE_ADD_ALL_SINGLE_TARGET_AFTER_SKILL_USE_MYSELF},
         {resistance},
         SCALES,
         {after(cast), within(5), single_hit}},
        {{DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_ATTACK_AREA}, {resistance}, SCALES, {area_hit}},
        {{DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_NEUTRAL_WHEN_ATTACK_AREA},
         {resistance},
         SCALES,
         {area_hit, member_of(faction::NEUTRAL)}},
        {{DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_CHAOS_WHEN_ATTACK_AREA},
         {resistance},
         SCALES,
         {area_hit, member_of(faction::CHAOS)}},
        {{DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_SHIELD_EXIST_IN_BACKPACK,
          DAMAGE_HURT_REDUCE_ADD_WHEN_SHIELD_EXIST_IN_BACKPACK_MYSELF},
         {resistance},
         SCALES,
         {shield}},
        {{DAMAGE_HURT_REDUCE_ADD_WHEN_ARMOR_EXIST_IN_BACKPACK_MYSELF}, {resistance}, SCALES, {armour}},
        {{DAMAGE_HURT_REDUCE_ADD_WHEN_POTION_EXIST_IN_BACKPACK_MYSELF}, {resistance}, SCALES, {potion}},
        {{DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_DEF_KIND_3_IN_BACKPACK},
         {resistance},
         SCALES,
         {backpack({item::SHIELD, item::ARMOR, item::POTION})}},
        {{DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_MORE_WEAPON_THEN_DEF_IN_BACKPACK},
         {resistance},
         SCALES,
         {backpack({item::POTION, item::WAND, item::WAND})}},
        {{DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_MELEE_WEAPON_2_IN_BACKPACK}, {resistance}, SCALES, {melee(2)}},
        {{POISON_HURT_REDUCE_ALL}, {poison_taken}},
        {{DEBUFF_DURATION_SUB_SOLDIER_USING_FACTION_ORDER},
         {debuff_recovery},
         SCALES,
         {member_of(faction::ORDER)}},

        {{SHIELD_RATIO_ADD_ALL, SHIELD_RATIO_ADD_SOLDIER}, {shield_gained}},
        {{SHIELD_RATIO_ADD_ALL_WHEN_SHIELD_EXIST_IN_BACKPACK}, {shield_gained}, SCALES, {shield}},
        {{SHIELD_RATIO_ADD_SOLDIER_USING_PER_SHIELD}, {item_shield}, SCALES, {}, {shield, shield}, 2},
        {{SHIELD_RATIO_ADD_ALL_WHEN_SHIELD_LV_MAX_2_IN_BACKPACK},
         {item_shield},
         SCALES,
         {backpack({item::SHIELD, item::SHIELD}, 2)}},
        {{HEAL_RATIO_ADD_ALL, HEAL_RATIO_ADD_SOLDIER, HEAL_RATIO_ADD_MYSELF}, {healing, potion_heal}},
        {{HEAL_RATIO_ADD_POTION}, {potion_heal}},
        {{HEAL_RATIO_ADD_ALL_WHEN_POTION_EXIST_IN_BACKPACK}, {healing}, SCALES, {potion}},
        {{HEAL_RATIO_ADD_POTION_WHEN_POTION_EXIST_IN_BACKPACK}, {potion_heal}, SCALES, {potion}},
        {{HEAL_RATIO_ADD_SOLDIER_USING_PER_POTION}, {potion_heal}, SCALES, {}, {potion, potion}, 2},
        {{HEAL_RATIO_ADD_ALL_WHEN_POTION_LV_MAX_3_IN_BACKPACK},
         {healing},
         SCALES,
         {backpack(std::vector(3, item::POTION), 2)}},
        {{HEAL_RATIO_ADD_WHEN_HP_LOW_MYSELF}, {healing}, SCALES, {hp_at_most(0.5)}},
        {{HEAL_RATIO_ADD_IF_TARGET_HP_LOW}, {healing}, SCALES, {hp_at_most(0.3)}},
        {{HEAL_BLOCK_SOLDIER},
         {[](trial& t) { return !t.subject().add_hp(1); }},
         TURNS_ON,
         {},
         {hp_at_most(0.5)}},
    };
}

// Covers effects set off by an event: the start of a battle, an attack, a hurt, a kill or a skill.
// Needs first stage the state and then the event, as in low HP followed by a blow. Where the
// effect heals or shields others, the setup adds an ally, and a wounded one where healing must
// have room to show.
std::vector<promise> trigger_promises() {
    const auto hit = after(strike), hurt = after(take_blow), skill = after(cast);
    const auto poison_share = tick_share(cooltime_type::BUFF_POISON);
    // A single foe of the boss type. The two rows about the skill gauge use it together with
    // held_by_foe, because there the foe holds the ability and its own gauge is read.
    const condition chapter_boss = either(&scenario::foes, {{1, 1, 1, monster_type::BOSS}}, {});
    // Both sides name the same soldier, so the soldier is a fixed part of the setup and not what
    // the comparison varies.
    const condition mirel = soldier_is(101, 101), aldo = soldier_is(202, 202),
                    real_skill = steps(use_real_skill);
    // Grants a second ability that gives the dodge buff after a skill. The ability under test only
    // prolongs such a buff, so without this there would be no time to measure. The bool is
    // ignored, which grants it on both sides of the comparison.
    const condition dodge_skill = [](scenario& s, bool) {
        s.also_granted = {{DODGE_ADD_ALL_AFTER_SKILL_USE_MYSELF, 10.0f, ability_stat_data::target::TEAM_MY}};
    };
    // Builds a probe for the time left on a buff of the given type. The return type is spelled out
    // so that callers get a probe and not a bare lambda type.
    const auto time_left = [](cooltime_type in_type) -> probe {
        return [=](trial& t) { return t.subject().get_remain_cooltime(in_type); };
    };
    // Asks whether a repeated skill is waiting by removing its timer, and the result of the
    // removal is the answer. Asking therefore also clears it, so a second call straight after
    // reports none, and the next cast starts without an old repeat.
    const auto is_repeat_pending = [] {
        return ns_timer::timer_helper::instance().remove_items(
            ns_timer::timer_enum::type::SKILL_USE_AGAIN_DELAY);
    };
    // Finds the cast after which a repeat is first waiting. If casts one and two queue nothing and
    // the third does, the result is 3, which is the value its row expects.
    const probe casts_until_repeat = [=](trial& t) {
        for (int casts = 1; casts < 6; ++casts) {
            // The comma makes the cast happen before the question is asked.
            if (t.cast(), is_repeat_pending()) return casts;
        }
        // No repeat within five casts. Zero cannot be mistaken for a cast number, because those
        // start at 1.
        return 0;
    };
    // Tries draws for the roll that decides on a repeat. The row fixes the probability at 0.2, so
    // about a fifth of the range of draws should lead to one.
    const probe repeat_chance = [=](trial& t) {
        // Each try sets its draw, casts and then looks. Because looking removes the timer, the
        // tries do not affect each other.
        return t.chance_of(
            [&](double in_draw) { return t.draws = {in_draw}, t.cast(), is_repeat_pending(); });
    };
    // Gives the HP regained as a share of the damage dealt: a strike of 200 that lifts HP from 500
    // to 520 gives 0.1. The row starts the subject at half HP, since a full bar would hide the
    // gain.
    const probe lifesteal = [](trial& t) {
        // The HP is copied before the strike, as the strike itself does the healing.
        const BBNumber before = t.subject().hp();
        const double damage = t.strike();
        return number(t.subject().hp() - before) / damage;
    };
    // Ends the poison early instead of waiting for it to run out, then reads the explosion as a
    // share of a plain strike. The foe must already be poisoned, and HP it lost earlier would be
    // counted too.
    const probe explosion_share = [](trial& t) {
        t.foe().recover_status(buff::POISON);
        return foe_hp_lost(t) / t.plain_strike();
    };
    // Counts how many of the first three foes have lost HP, from 0 to 3, by adding up the
    // comparisons. It needs a scenario with at least three foes, and the third one is there to
    // show that a skill meant for two targets stops at two.
    const probe foes_hit = [](trial& t) {
        return (foe_hp_lost(t, 0) > 0) + (foe_hp_lost(t, 1) > 0) + (foe_hp_lost(t, 2) > 0);
    };
    // Healing after a hurt is read from the blow itself: if a plain blow costs 100 and this one a
    // net 80, the share healed is 0.2. The revival row leaves the subject at 1 percent of HP so
    // that the next blow is deadly. The extra attack after a skill lands on the second foe after a
    // delay, so its probe lets 1.1 seconds pass before it reads that foe's loss. The gauge haste
    // row updates the foe's brain before reading, since the new gauge length is not there until
    // then, and inverts the length so that haste reads as a gain.
    return {
        // At the start
        {{SHIELD_ADD_TO_MYSELF_WHEN_BATTLE_START_MYSELF, SHIELD_ADD_TO_ALL_WHEN_BATTLE_START_DUNGEON_HALF},
         {shield_share},
         ADDS},
        {{SHIELD_ADD_ALL_USING_ARMOR_WHEN_BATTLE_START},
         {[](trial& t) { return number(t.subject().shield()) / armour_hp(t); }},
         ADDS,
         {},
         {holds(item::ARMOR)}},
        {{SHIELD_ADD_TO_ALL_USING_BACKPACK_SHIELD_WHEN_BATTLE_START},
         {[](trial& t) { return number(t.subject().shield()) / item_shield(t); }},
         ADDS,
         {},
         {backpack({item::SHIELD, item::SHIELD}, 2)},
         2},
        // After an attack
        {{SHIELD_ADD_ALL_AFTER_ATTACK_MYSELF}, {shield_share, ally_shield_share}, ADDS, {hit}, {an_ally}},
        {{HEAL_ONE_AFTER_ATTACK_MYSELF, HEAL_ALL_AFTER_ATTACK_MYSELF},
         {ally_hp_share},
         ADDS,
         {hit},
         {wounded_ally}},
        {{HEAL_AFTER_ATTACK_MYSELF}, {hp_share}, ADDS, {hit}, {hp_at_most(0.5)}},
        {{LIFESTEAL_ON_BLEED_AFTER_ATTACK_MYSELF},
         {lifesteal},
         ADDS,
         {steps([](trial& t) { util_buff::do_buff_dot({buff::BLEED, 0.5f, 5}, t.foe(), t.subject()); })},
         {hp_at_most(0.5)}},
        {{ATK_ADD_AFTER_ATTACK_STACK_MYSELF}, {attack}, SCALES, {hit}},
        {{ATK_ADD_MY_ALL_AFTER_ATTACK_MYSELF}, {attack, ally_attack}, SCALES, {hit, within(4)}, {an_ally}},
        {{ATK_SUB_AFTER_HURT_MYSELF}, {foe_attack_cut}, ADDS, {after(strike, 2)}},
        {{ATK_SUB_ENEMY_AFTER_ATTACK_MYSELF, ATK_SUB_ENEMY_ALL_AFTER_ATTACK_MYSELF},
         {foe_attack_cut},
         ADDS,
         {hit}},
        {{ATK_SPEED_SUB_ENEMY_ALL_AFTER_ATTACK_MYSELF}, {foe_cooldown}, SCALES, {hit}},
        {{POISON_ALL_ENEMY_AFTER_ATTACK_MYSELF, POISON_ONE_ENEMY_AFTER_ATTACK_MYSELF},
         {poison_share},
         ADDS,
         {hit}},
        {{ATTACK_AGAIN_AFTER_CRITICAL_MYSELF},
         {[](trial& t) { return foe_hp_lost(t) / t.plain_strike(); }},
         ADDS,
         {steps([](trial& t) { t.strike({.critical_prob_add = 1}); }, strike)}},
        // After being hurt
        {{SHIELD_ADD_MYSELF_AFTER_HURT}, {shield_share}, ADDS, {hurt}},
        {{SHIELD_ADD_TO_MYSELF_WHEN_HP_LOW_MYSELF}, {shield_share}, ADDS, {hp_at_most(0.3), hurt}},
        {{SHIELD_ADD_TO_ALL_AFTER_HURT_DURING_AGRO_MYSELF},
         {ally_shield_share},
         ADDS,
         {taunting, after(take_blow, 2)},
         {an_ally}},
        {{HEAL_AFTER_HURT_DURING_AGRO_MYSELF},
         {[](trial& t) { return 1 - t.take_blow() / t.plain_blow(); }},
         ADDS,
         {taunting}},
        {{ATK_SUB_ENEMY_AFTER_HURT_DURING_AGRO_MYSELF}, {foe_attack_cut}, ADDS, {taunting, hurt}},
        {{ATK_ADD_AFTER_HURT_STACK_5_MYSELF, ATK_ADD_AFTER_HURT_STACK_3_MYSELF}, {attack}, SCALES, {hurt}},
        {{COUNTER_TO_ATTACKER_AFTER_HURT_USING_SHIELD_DAMAGE_MYSELF},
         {[](trial& t) { return foe_hp_lost(t) / t.plain_blow(); }},
         ADDS,
         {steps(shield_subject), hurt}},
        {{BURN_TO_ATTACKER_AFTER_HURT_MYSELF}, {tick_share(cooltime_type::BUFF_BURN)}, ADDS, {hurt}},
        {{REVIVAL_ONCE}, {hp_share}, ADDS, {steps(hp_at(0.01)), hurt}},
        // After a kill
        {{ATK_ADD_IF_ENEMY_KILL_MYSELF}, {attack}, SCALES, {after_a_kill}},
        {{HEAL_ALL_IF_ENEMY_KILL_MYSELF, HEAL_ALL_IF_ENEMY_KILL},
         {ally_hp_share},
         ADDS,
         {after_a_kill},
         {wounded_ally}},
        // After a skill
        {{SHIELD_ADD_TO_MIN_HP_TARGET_WHEN_SKILL_MYSELF, SHIELD_ADD_TO_ALL_WHEN_SKILL_MYSELF,
          SHIELD_ADD_TO_ALL_WHEN_SKILL_TIMED_MYSELF},
         {ally_shield_share},
         ADDS,
         {skill},
         {wounded_ally}},
        {{SHIELD_ADD_TO_ALL_WHEN_SKILL_USE_AND_HP_LOW_MYSELF},
         {ally_shield_share},
         ADDS,
         {hp_at_most(0.5), skill},
         {an_ally}},
        {{SHIELD_ADD_TO_MYSELF_WHEN_SKILL_USE_SECOND_TIMES_MYSELF},
         {shield_share},
         ADDS,
         {after(cast, 3, 1)}},
        {{HEAL_AFTER_SKILL_USE_MYSELF}, {ally_hp_share}, ADDS, {skill}, {wounded_ally}},
        {{ATK_ADD_ALL_AFTER_SKILL_USE_MYSELF}, {attack}, SCALES, {skill, within(5)}},
        {.kinds = {ATK_ADD_SOLDIER_WHEN_SKILL_USE},
         .numbers = {attack},
         .needs = {after(cast, 3)},
         .shape = [](auto& r) { r.ratio_sub = 25; }},
        {{DODGE_ADD_ALL_AFTER_SKILL_USE_MYSELF}, {ally_dodge_rating}, SCALES, {skill}, {an_ally}},
        {{DODGE_ADD_ALL_AFTER_SKILL_USE_DURATION_ADD_MYSELF},
         {time_left(cooltime_type::BUFF_DODGE_ADD)},
         ADDS,
         {skill},
         {dodge_skill}},
        {{SKILL_USE_WHEN_SKILL_USE_SECOND_TIMES_MYSELF}, {casts_until_repeat}, BECOMES, {}, {}, 1, 3},
        {.kinds = {SKILL_USE_AGAIN_MYSELF},
         .numbers = {repeat_chance},
         .change = ADDS,
         .shape = [](auto& r) { r.ratio = 1, r.probability = 0.2f; }},
        {{ATTACK_SUB_AFTER_SKILL_USE_MYSELF},
         {[](trial& t) { return t.w.seconds(1.1f), foe_hp_lost(t, 1) / t.plain_strike(); }},
         ADDS,
         {skill},
         {two_foes}},
        // A soldier's own skill and its poison or taunt
        {{SOLDIER_ACTIVE_SKILL_DEBUFF_RATIO_ADD_PER_STACK_MYSELF},
         {foe_attack_cut},
         ADDS,
         {},
         {mirel, real_skill}},
        {{SOLDIER_ACTIVE_SKILL_DEBUFF_ATK_SUB_RATIO_SET_MYSELF},
         {foe_attack_cut},
         BECOMES,
         {},
         {mirel, real_skill},
         1,
         37},
        {{SOLDIER_ACTIVE_SKILL_DEBUFF_TARGET_2_MYSELF},
         {foes_hit},
         BECOMES,
         {},
         {either(&scenario::foes, {{1101}, {1101}, {1101}}, {}), real_skill},
         1,
         2},
        {{AGRO_DURATION_ADD_MYSELF}, {time_left(cooltime_type::BUFF_AGRO)}, ADDS, {}, {aldo, real_skill}},
        {{ATK_SUB_ENEMY_ALL_DURING_AGRO_MYSELF}, {foe_attack}, SCALES, {taunting}},
        {{AGRO_IGNORE_MYSELF},
         {[](trial& t) { return t.subject().is_ignore_agro_using_ability(); }},
         TURNS_ON},
        {{POISON_RATIO_ADD_MYSELF}, {poison_share}, SCALES, {}, {foe_poisoned}},
        {{ATK_AND_ATK_SPEED_SUB_DURING_POISON_MYSELF},
         {foe_attack_cut, [](trial& t) { return t.foe().data().atk_speed_sub_multiply(); }},
         ADDS,
         {foe_poisoned}},
        {{EXPLOSION_AFTER_POISON_END_MYSELF}, {explosion_share}, ADDS, {foe_poisoned}},
        // Monsters
        {{FIRST_ATTACK_INSTANT_AND_CRITICAL_MYSELF},
         {[](trial& t) {
             // Both halves of the promise must hold at once: the next attack is forced to be
             // critical, and it is less than 0.2 seconds away. The result turns into 1 or 0, as
             // fits TURNS_ON.
             return t.foe().is_force_critical_now() && t.foe().attack_remain_cooltime() < 0.2f;
         }},
         TURNS_ON,
         {},
         {held_by_foe}},
        {{SKILL_GAUGE_START_RATIO_MYSELF},
         {[](trial& t) {
             // Turns the wait that is left into the part of the gauge already filled: 7 left of 10
             // gives 1 - 0.7 = 0.3, which is what a starting ratio of 30 percent means.
             return 1 - t.foe().skill_gauge_remain_cooltime() / t.foe().skill_gauge_cooltime_max();
         }},
         ADDS,
         {},
         {held_by_foe, chapter_boss}},
        {{SKILL_GAUGE_HASTE_WHEN_HP_LOW_MYSELF},
         {[](trial& t) { return t.foe().update_brain(0.01f, true), 1 / t.foe().skill_gauge_cooltime_max(); }},
         SCALES,
         {foe_hp_at_most(0.5)},
         {held_by_foe, chapter_boss}},
    };
}

// Covers the value of items, the stats that items give the hero, and the run outside battle:
// coins, food, resting, escaping, rewards and the shop. Many of these probes ignore the trial,
// because the run's numbers live in shared managers or are calculated by static functions.
std::vector<promise> item_and_run_promises() {
    using namespace ns_stage;
    using ns_shop_equipment::util_price;
    // The same sword on both sides, so only the second field, 2 against 0, can cause a difference.
    const condition merged = either(&scenario::item, {item::SWORD, 2}, {item::SWORD, 0});
    // Uses stage 15 on both sides, so the shop's tiers stay the same while the ability is
    // switched. A tier that was not offered would read as 0 and leave nothing to scale.
    const condition all_shop_tiers = either(&scenario::stage, 15, 15);
    // The check sits inside the action, so a battle that fails to end in victory is reported as
    // such and not just as healing that did not come.
    const action win = [](trial&) { EXPECT_TRUE(util_result::set_clear(false)); };
    // Lays the backpack's items next to each other in a new layout and reads the rune bonus of the
    // first item. The row lists the sword before the rune, so the first item is the sword and the
    // rune is its neighbour.
    const probe rune_bonus = [](trial&) {
        ns_equipment::backpack_layout layout(trial::MY_TEAM, 0);
        // Holds the items in a local list, so the loop does not walk over the layout's own list
        // while place() is changing it.
        const auto items = layout.items();
        // The column goes up after each placement, so the sword lands in column 1 and the rune in
        // column 2 of row 0.
        for (int column = 1; const auto& each : items)  // side by side in the open part of the grid
            layout.place(each.item, ns_inventory::grid_limits::of().calc_slot_index(0, column++), 0);
        return ns_equipment::util_rune::calc_value_ratio_total(layout, layout.items().front());
    };
    // Measures how often a potion heals twice. The single heal is read first, and a draw counts if
    // its heal exceeds 1.9 times that: with a single heal of 100, a result of 200 counts and 100
    // does not. Staying below 2 leaves room for rounding.
    const probe double_heal_chance = [](trial& t) {
        const double single = potion_heal(t);
        return t.chance_of(
            [&](double in_draw) { return t.draws = {in_draw}, potion_heal(t) > 1.9 * single; });
    };
    // Passes on a potion heal of 1000 from the subject and reads what the ally gains of it: 50 HP
    // gives 0.05. The ally must be missing at least that much HP, hence the wounded ally in the
    // row's setup.
    const probe potion_share_for_ally = [](trial& t) {
        const BBNumber before = t.ally().hp();
        util_value::buff_heal_all_after_potion_use(t.subject(), item_of(t, item::POTION), 1000);
        return number(t.ally().hp() - before) / 1000;
    };
    // Probes are scaled so that the result matches the ability's ratio. For the kind that takes
    // food and coins, the shape copies ratio into ratio_sub, and coins are divided by 10: 5
    // percent of 1000 coins is 50, which reads as 5, the same number as for food. Loss of current
    // HP starts at half: taking a fifth of it leaves 0.4, and 1 - 0.4 / 0.5 gives 0.2. The general
    // bonus to defensive items needs an armour in the backpack, because armour_hp would otherwise
    // have nothing to scale. Revival is tried on a fallen subject against a living one.
    return {
        {{RATIO_ADD_BACKPACK_WEAPON}, {item_value}, SCALES, {measuring_a_weapon}},
        {{VALUE_ADD_EQUIPMENT_TYPE_ATTACK_USING_SLOT},
         {item_value},
         ADDS,
         {measuring_a_weapon},
         {},
         3},  // a sword's cells
        {{RATIO_ADD_BACKPACK_DEF}, {item_shield, potion_heal, armour_hp}, SCALES, {}, {holds(item::ARMOR)}},
        {{EQUIPMENT_VALUE_ADD_COMPOSE_LV_2_OR_MORE}, {item_value}, SCALES, {merged}},
        {{SHIELD_ADD_EQUIPMENT_TYPE_SHIELD}, {item_value}, SCALES, {measuring(item::SHIELD)}},
        {{HP_MAX_ADD_EQUIPMENT_TYPE_ARMOR}, {item_value}, SCALES, {measuring(item::ARMOR)}},
        {{POTION_ADD_EQUIPMENT_TYPE_POTION}, {item_value}, SCALES, {measuring(item::POTION)}},
        {{VALUE_ADD_EQUIPMENT_TYPE_SHIELD}, {item_value}, ADDS, {measuring(item::SHIELD)}},
        {{VALUE_ADD_EQUIPMENT_TYPE_ARMOR}, {item_value}, ADDS, {measuring(item::ARMOR)}},
        {{VALUE_ADD_EQUIPMENT_TYPE_POTION}, {item_value}, ADDS, {measuring(item::POTION)}},
        {{COOLTIME_SUB_EQUIPMENT_SHIELD}, {item_cooldown}, SCALES, {measuring(item::SHIELD)}},
        {{COOLTIME_SUB_EQUIPMENT_POTION}, {item_cooldown}, SCALES, {measuring(item::POTION)}},
        {{RUNE_RATIO_ADD_IF_RUNE_EXIST}, {rune_bonus}, ADDS, {backpack({item::SWORD, item::RUNE_FORCE})}},
        {{ATTACK_AGAIN_SWORD_SHORT_AFTER_ATTACK},
         {[](trial& t) { return util_equipment_use_again::calc_prob(t.MY_TEAM, t.item().type()); }},
         ADDS,
         {measuring(item::SWORD_SHORT)}},
        {{HEAL_RATIO_ADD_USING_POTION_PROB}, {double_heal_chance}, ADDS},
        {{HEAL_ALL_AFTER_POTION_USE}, {potion_share_for_ally}, ADDS, {}, {wounded_ally}},
        {{VALUE_ADD_CRITICAL_EQUIPMENT_HERO}, {rating(stat_enum::index::CRITICAL)}, ADDS},
        {{VALUE_ADD_HIT_EQUIPMENT_HERO}, {rating(stat_enum::index::HIT)}, ADDS},
        {{VALUE_ADD_DEFENSE_EQUIPMENT_HERO}, {rating(stat_enum::index::DEFENSE)}, ADDS},
        {{VALUE_ADD_DODGE_EQUIPMENT_HERO}, {rating(stat_enum::index::DODGE)}, ADDS},
        {{LV_ADD_SOLDIER},
         {[](trial& t) { return soldier::soldier_mgr::get_soldier_info(t.subject())->lv(); }},
         ADDS},

        {{FOOD_ADD_DIRECT, FOOD_SUB_DIRECT}, {food}, ADDS},
        {{COIN_ADD_DIRECT_USING_FORMULA}, {coins}, ADDS},
        {{COIN_SUB_DIRECT}, {coins}},
        {.kinds = {FOOD_SUB_AND_COIN_SUB_PERCENT_DIRECT},
         .numbers = {food, [](trial& t) { return coins(t) / 10; }},
         .change = ADDS,
         .shape = [](auto& r) { r.ratio_sub = r.ratio; }},  // percent of 1000 coins
        {{HP_CURRENT_SUB_ALL_USING_MAX_DIRECT, HP_CURRENT_SUB_SOLDIER_RANDOM_1_DIRECT},
         {hp_lost_share},
         ADDS,
         {},
         {hp_at_most(0.5)}},
        {{HP_CURRENT_SUB_ALL_USING_CURRRENT_DIRECT},
         {[](trial& t) { return 1 - hp_share(t) / 0.5; }},
         ADDS,
         {},
         {hp_at_most(0.5)}},
        {{HEAL_SOLDIER_DIRECT, HEAL_SOLDIER_RANDOM_1_DIRECT, HEAL_SOLDIER_MIN_HP_RATIO_DIRECT},
         {ally_hp_share},
         ADDS,
         {},
         {wounded_ally}},
        {{REVIVAL_SOLDIER_DIRECT}, {hp_share}, ADDS, {steps(hp_at(0), hp_at(0.5))}},
        {{COIN_ADD_WHEN_STAGE_START}, {[](trial&) { return util_start::calc_coin(); }}, ADDS},
        {{FOOD_ADD_WHEN_STAGE_START}, {[](trial&) { return util_start::calc_food(25); }}, ADDS},
        {{COIN_ADD_WHEN_STAGE_NEXT_FLOOR}, {[](trial&) { return util_next_floor::calc_coin_next(); }}},
        {{FOOD_ADD_WHEN_STAGE_NEXT_FLOOR}, {[](trial&) { return util_next_floor::calc_food_add(); }}, ADDS},
        {{COIN_ADD_AFTER_BATTLE_WIN}, {[](trial&) { return util_result::calc_coin_monster_kill(91, 98); }}},
        {{REST_RATIO_ADD}, {[](trial&) { return number(util_rest::calc_heal_ratio()); }}},
        {{ESCAPE_PROB_ADD}, {[](trial&) { return util_escape::calc_prob(); }}, ADDS},
        {{ESCAPE_PROB_SET}, {[](trial&) { return util_escape::calc_prob(); }}, BECOMES},
        {{HEAL_ALL_AFTER_BATTLE_WIN},
         {hp_share},
         ADDS,
         {after(win)},
         {hp_at_most(0.5), either(&scenario::floor, 1, 1)}},
        {{HEAL_ALL_WHEN_NEXT_FLOOR}, {team_ratio}, ADDS},  // the climb heals by this share as it is
        {{ADVENTURE_ITEM_ADD_DIRECT}, {relic_count}, TURNS_ON},
        {{GOLD_ADD}, {clear_reward(0)}},
        {{SOLDIER_EXP_ADD}, {clear_reward(1)}},
        {{MAZE_OBJ_SHOW_MONSTER, MAZE_OBJ_SHOW_CHEST, MAZE_OBJ_TRAP_REMOVE}, {team_flag}, TURNS_ON},
        {{SHOP_EQUIPMENT_COST_SUB},
         {[](trial&) { return number(util_price::cost_data_slot_add().value()); }}},
        {{SHOP_EQUIPMENT_SELL_COST_ADD},
         {[](trial& t) { return number(util_price::calc_sell_cost(item_of(t, item::BOW))->value()); }}},
        {{SHOP_EQUIPMENT_REFRESH_FREE_ADD},
         {[](trial&) { return stage_info_mgr::instance().calc_shop_refresh_count_free(); }},
         ADDS},
        {{SHOP_EQUIPMENT_PICK_PROB_ADD_TIER_2}, {shop_odds(2)}, ADDS, {}, {all_shop_tiers}},
        {{SHOP_EQUIPMENT_PICK_PROB_MUL_TIER_3}, {shop_odds(3)}, SCALES, {}, {all_shop_tiers}},
    };
}

}  // namespace

// Returns the builders and does not run them, so a caller builds a group's rows when it needs
// them. A new builder must be entered here, or its rows are never reached through this function.
std::span<const promise_group> promise_groups() {
    // Must be static, since the returned span points into this array and does not own it.
    static constexpr promise_group GROUPS[] = {{"weapons_and_factions", weapon_and_faction_promises},
                                               {"damage", damage_promises},
                                               {"rolls_and_speed", roll_and_speed_promises},
                                               {"defence", defence_promises},
                                               {"triggers", trigger_promises},
                                               {"items_and_run", item_and_run_promises}};
    return GROUPS;
}

}  // namespace ability_texts
