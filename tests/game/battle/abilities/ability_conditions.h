/*
 * Builds the conditions for ability tests as functions that change a scenario, with a flag that
 * says whether the condition should hold. Some set a field of the scenario before the battle;
 * others append a step that acts on the running trial. The failing side is kept close to the
 * passing one, so that a test notices a wrong limit. Steps add up in the order in which conditions
 * are applied, whereas of two conditions that set the same field the later one wins.
 */
#pragma once
#include "tests/game/battle/abilities/ability_probes.h"

// The conditions that ability texts name. Each sets up a scenario that just meets it, or that just fails to.
namespace conditions {

using namespace ns_unit;
using scenario = ability_scenario;
using trial = ability_trial;
using condition = std::function<void(scenario&, bool in_is_met)>;
using action = std::function<void(trial&)>;
using item = scenario::item_type;
using faction = unit_enum::faction;
using buff = ns_buff::buff_enum::index;
using monster_type = headless_battle::monster_type;

// Only the field decides Value. The type_identity_t parameters take no part in the deduction,
// which is what lets callers pass bare braces such as {204} or {}.
template <class Value>
condition either(Value scenario::* in_field, std::type_identity_t<Value> in_met,
                 std::type_identity_t<Value> in_not_met) {
    return [=](scenario& s, bool in_is_met) { s.*in_field = in_is_met ? in_met : in_not_met; };
}
// Without a second action the failing side gets a step that does nothing.
inline condition steps(action in_met, action in_not_met = [](trial&) {}) {
    return [=](scenario& s, bool in_is_met) { s.steps.push_back(in_is_met ? in_met : in_not_met); };
}
// For an effect on every third strike, after(strike, 3, 2) stops one short on the failing side. By
// default that side doesn't act at all.
inline condition after(action in_action, int in_times = 1, int in_too_few = 0) {
    const auto repeat = [=](int in_count) {
        return [=](trial& t) {
            for (int i = 0; i < in_count; ++i) in_action(t);
        };
    };
    return steps(repeat(in_times), repeat(in_too_few));
}

// ---- the party
inline condition soldier_is(int in_met, int in_not_met) {
    return either(&scenario::subject, in_met, in_not_met);
}
// The table is indexed by the value of the item type, which must lie from 0 to 7. The failing side
// takes the bearer of the next type and wraps round: type 7 gives 103, and 104 when not met.
inline condition bearer_of(item in_type) {
    constexpr int BY_TYPE[] = {104, 201, 102, 105, 106, 101, 202, 103};
    return soldier_is(BY_TYPE[static_cast<int>(in_type)], BY_TYPE[(static_cast<int>(in_type) + 1) % 8]);
}
inline condition member_of(faction in_faction) {
    constexpr int BY_FACTION[] = {201, 208, 203};
    return soldier_is(BY_FACTION[static_cast<int>(in_faction)],
                      BY_FACTION[(static_cast<int>(in_faction) + 1) % 3]);
}
// The same two soldiers swap roles, so what meets one condition is what fails the other.
inline const condition tanker = soldier_is(202, 201), dealer = soldier_is(201, 202);
inline const condition back_row = either(&scenario::is_back_row, true, false);
inline const condition front_row = either(&scenario::is_back_row, false, true);
inline const condition an_ally = either(&scenario::companions, {204}, {});
inline const condition no_ally = either(&scenario::companions, {}, {204});
// The companions bring two factions, those of 208 and 203, so the subject has to belong to the
// third, that of 201.
inline const condition all_factions = either(&scenario::companions, {208, 203}, {208, 204});

// ---- the backpack. Without its last item the condition fails.
inline condition backpack(std::vector<item> in_types, int in_merge_lv = 0) {
    return [=](scenario& s, bool in_is_met) {
        for (item type : in_types) s.backpack.push_back({type, in_merge_lv});
        if (!in_is_met) s.backpack.pop_back();
    };
}
inline condition holds(item in_type) { return backpack({in_type}); }
// in_count runs from 1 to 5. With 3 the backpack holds a short sword, a wand and a sword, and the
// failing side lacks the sword.
inline condition weapon_kinds(int in_count) {
    const std::vector<item> all{item::SWORD_SHORT, item::WAND, item::SWORD, item::STAFF, item::AXE};
    return backpack({all.begin(), all.begin() + in_count});
}
inline condition melee(size_t in_count) { return backpack(std::vector(in_count, item::SWORD)); }
inline condition ranged(size_t in_count) { return backpack(std::vector(in_count, item::WAND)); }
inline const condition fully_merged_item =
    either(&scenario::backpack, {{item::SWORD, 2}}, {{item::SWORD, 1}});
// The sword needs another counterpart than the rest, or both sides would measure the same item.
inline condition measuring(item in_type) {
    return either(&scenario::item, {in_type}, {in_type == item::SWORD ? item::WAND : item::SWORD});
}
inline const condition measuring_a_weapon = either(&scenario::item, {item::SWORD}, {item::POTION});

// ---- the foes
inline const condition two_foes = either(&scenario::foes, {{1101}, {1101}}, {{1101}});
inline const condition one_foe = either(&scenario::foes, {{1101}}, {{1101}, {1101}});
inline const headless_battle::monster ELITE{2101, 1, 1, monster_type::ELITE},
    BOSS{101, 1, 1, monster_type::BOSS};
// The failing side meets an elite rather than a common monster, so a check for merely strong foes
// would be noticed.
inline const condition boss = either(&scenario::foes, {BOSS}, {ELITE});
inline const condition foe_in_front = either(&scenario::foes, {{1101, 1, 1}}, {{1101, 1, 2}});
inline const condition foe_at_back = either(&scenario::foes, {{1101, 1, 2}}, {{1101, 1, 1}});
inline const condition area_hit = either(&scenario::hit, {.is_area = true}, {});
inline const condition single_hit = either(&scenario::hit, {}, {.is_area = true});
inline const condition held_by_foe = either(&scenario::is_held_by_foe, true, false);

// ---- the state of the battle
inline action hp_at(double in_share) {
    return [=](trial& t) { t.set_hp_share(t.subject(), in_share); };
}
inline action foe_hp_at(double in_share) {
    return [=](trial& t) { t.set_hp_share(t.foe(), in_share); };
}
// For 0.5 the failing side stands at 0.58, and at 0.51 in the version for foes.
inline condition hp_at_most(double in_share) { return steps(hp_at(in_share), hp_at(in_share + 0.08)); }
inline condition foe_hp_at_most(double in_share) {
    return steps(foe_hp_at(in_share), foe_hp_at(in_share + 0.01));
}
// Ignores the flag: the ally stands at 60 % of its health either way.
inline const condition wounded_ally = [](scenario& s, bool) {
    s.companions = {204};
    s.steps.push_back([](trial& t) { t.set_hp_share(t.ally(), 0.6); });
};
inline action buff_foe(buff in_buff) {
    return [=](trial& t) { util_buff::do_buff({in_buff, 0.5f, 5}, t.foe(), &t.subject()); };
}
// The failing side gets a buff too, but a helpful one, so that having some buff isn't enough.
inline const condition foe_debuffed = steps(buff_foe(buff::HEAL_RECEIVE_SUB), buff_foe(buff::ATK_ADD));
inline const condition foe_poisoned = steps(buff_foe(buff::POISON));
inline const condition taunting =
    steps([](trial& t) { util_buff::do_buff({buff::AGRO, 1, 5}, t.subject(), &t.subject()); });
inline const action shield_subject = [](trial& t) { t.subject().add_shield(t.subject().hp_max() * 0.3); };
inline action shield_foe(int in_amount) {
    return [=](trial& t) { t.foe().add_shield(in_amount); };
}
// The team and the subject keep separate clocks, and both have to move on.
inline action pass_time(float in_sec) {
    return [=](trial& t) {
        t.battle.my_team().update_cooltime(in_sec);
        t.subject().cooltime().update(in_sec);
    };
}
// For 5 seconds the two sides wait 4.9 and 5.1, so in_sec has to be above 0.1.
inline condition within(float in_sec) { return steps(pass_time(in_sec - 0.1f), pass_time(in_sec + 0.1f)); }
// The count lives in a shared manager, which is why the trial isn't used.
inline action kill_count(int in_count) {
    return [=](trial&) { ns_battle::battle_info_mgr::instance().set_enemy_kill_count(in_count); };
}

// ---- what has just happened
inline const action strike = [](trial& t) { t.strike(); };
inline const action area_strike = [](trial& t) { t.strike({.is_area = true}); };
inline const action take_blow = [](trial& t) { t.take_blow(); };
inline const action cast = [](trial& t) { t.cast(); };
// The draw is set before the blow, which has to find it there.
inline const action dodge = [](trial& t) { t.draws = {0.99}, t.take_blow(); };
inline const action use_real_skill = [](trial& t) { t.subject().attack_start(), t.w.frames(10); };
// Both sides strike the second foe once. Only its health differs: with 1 point left it dies from
// the strike. The first foe isn't the target and remains for whatever is measured next.
inline const condition after_a_kill = [](scenario& s, bool in_is_met) {
    s.foes = {{1101}, {1101}};
    s.steps.push_back([=](trial& t) {
        if (in_is_met) t.foe(1).play_stat().set_hp(1);
        t.strike({}, 1);
    });
};

}  // namespace conditions
