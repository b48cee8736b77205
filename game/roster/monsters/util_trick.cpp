/*
 * Chooses the text that tells how a monster fights, and finds the enemy that matters most right
 * now. find_key tries the monster's passives against TRICKS, then falls back on its type,
 * targeting and base HP, and str_trick has the key turned into text. find_leader ranks the living
 * monsters of the enemy team by the damage recorded for their kind, then by type and attack. Both
 * fetch the enemy team anew at each call and accept that there is none.
 */
#include "game/roster/monsters/util_trick.h"

#include <algorithm>

#include "game/battle/abilities/ability_index.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/unit.h"
#include "game/device/lang/lang_mgr.h"
#include "game/roster/monsters/tables/monster_data.h"

namespace ns_unit::monster::util_trick {

namespace {

using enum ability_index;

const ns_team::util_team_abstract* enemies() {
    return ns_battle::battle_mgr::instance().get_util_team(ns_team::team_enum::team_type::ENEMY_TEAM);
}

struct trick {
    ability_index ability;
    std::string_view key;
    float strength_min = 0;  // a weaker one decides no fight
};

// Of several, the first says most about the fight.
constexpr trick TRICKS[] = {
    {SHIELD_ADD_ALL_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_SHIELDS"},
    {BURN_TO_ATTACKER_AFTER_HURT_MYSELF, "MONSTER_TRICK_BURNS"},
    {ATK_ADD_MY_ALL_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_COMMANDS"},
    {POISON_ALL_ENEMY_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_POISONS"},
    {POISON_ONE_ENEMY_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_POISONS"},
    {HEAL_ONE_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_NURSES"},
    {HEAL_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_HEALS", 0.15f},
    {ATK_SUB_ENEMY_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_WEAKENS"},
    {ATK_SPEED_SUB_ENEMY_ALL_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_SLOWS", 0.2f},
    {SHIELD_ADD_TO_MYSELF_WHEN_BATTLE_START_MYSELF, "MONSTER_TRICK_HIDES"},
};

// Their texts speak of friends, so a monster that stands alone has another one.
constexpr ability_index FOR_FRIENDS[] = {ATK_ADD_MY_ALL_AFTER_ATTACK_MYSELF, HEAL_ONE_AFTER_ATTACK_MYSELF,
                                         SHIELD_ADD_TO_MYSELF_WHEN_BATTLE_START_MYSELF};

constexpr int HP_BRITTLE = 100;  // in the class table, where most have 110 and more

std::string_view find_key(const monster_data& in_row) {
    const auto passives = in_row.ability_stat_data_passive_list();
    // Without an enemy team nobody counts as alone. The size takes in each entry of units(), with
    // no test for dead ones.
    const bool is_alone = enemies() && enemies()->units().size() == 1;
    for (const trick& each : TRICKS) {
        // Skipping moves on to the later tricks and, if none fits, to the fallbacks below.
        if (is_alone && std::ranges::count(FOR_FRIENDS, each.ability) > 0) continue;
        const auto held = std::ranges::find(passives, each.ability, &ns_ability::ability_stat_data::index);
        // A HEAL_AFTER_ATTACK_MYSELF of 0.1 is under its minimum of 0.15, so the search goes on as
        // if the monster lacked it.
        if (held != passives.end() && held->ratio_real() >= each.strength_min) return each.key;
    }
    if (in_row.type == monster_enum::type::BOSS_CHAPTER) return "MONSTER_TRICK_BLASTS";
    if (const auto* kind = in_row.class_data) {
        // Tested before the range, so a class that aims at the back with a count below 1 still
        // gets this key.
        if (kind->target_count < 1) return "MONSTER_TRICK_BLASTS";
        // This is the class's base HP, not the HP grown by level: 99 gives the first key, 100 the
        // second.
        if (kind->target_range == unit_enum::target_range::BACK)
            return kind->base_stat.hp < HP_BRITTLE ? "MONSTER_TRICK_SNIPES" : "MONSTER_TRICK_SNEAKS";
    }
    // A monster without a class ends up here too, unless it is a chapter boss.
    return in_row.type == monster_enum::type::ELITE ? "MONSTER_TRICK_DUELS" : "MONSTER_TRICK_POUNDS";
}

}  // namespace

std::string str_trick(const monster_data& in_row) { return lang_mgr::instance().get_text(find_key(in_row)); }

const unit* find_leader() {
    const unit* leader = nullptr;
    if (!enemies()) return leader;
    const auto* report = ns_damage_meter::damage_meter_mgr::instance().report();
    for (const auto& each : enemies()->units()) {
        if (!each->is_monster() || each->is_dead()) continue;
        // Tuples compare from left to right: damage decides, type only breaks a tie in damage, and
        // attack a tie in both. Damage is stored per unit_index, so two monsters of one kind
        // always tie on it. The second step relies on the order of the type_ingame enumerators.
        const auto rank = [&](const unit& in_unit) {
            BBNumber harm;
            if (report && report->damage_by_monster.contains(in_unit.unit_index()))
                harm = report->damage_by_monster.at(in_unit.unit_index());
            return std::tuple(harm, in_unit.type_ingame(), in_unit.stat().attack());
        };
        // The strict comparison keeps the earlier unit on a full tie. The pointer doesn't own the
        // unit, which stays with its team.
        if (!leader || rank(*leader) < rank(*each)) leader = each.get();
    }
    return leader;
}

}  // namespace ns_unit::monster::util_trick
