#include "game/roster/monsters/util_trick.h"

#include <algorithm>

#include "game/battle/abilities/ability_index.h"
#include "game/battle/flow/battle_mgr.h"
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

// Of several, the first says most about the fight.
constexpr std::pair<ability_index, std::string_view> TEXT_BY_ABILITY[] = {
    {SHIELD_ADD_ALL_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_SHIELDS"},
    {BURN_TO_ATTACKER_AFTER_HURT_MYSELF, "MONSTER_TRICK_BURNS"},
    {ATK_ADD_MY_ALL_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_COMMANDS"},
    {POISON_ALL_ENEMY_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_POISONS"},
    {POISON_ONE_ENEMY_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_POISONS"},
    {HEAL_ONE_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_NURSES"},
    {HEAL_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_HEALS"},
    {ATK_SUB_ENEMY_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_WEAKENS"},
    {ATK_SPEED_SUB_ENEMY_ALL_AFTER_ATTACK_MYSELF, "MONSTER_TRICK_SLOWS"},
    {SHIELD_ADD_TO_MYSELF_WHEN_BATTLE_START_MYSELF, "MONSTER_TRICK_HIDES"},
};

// Their texts speak of friends, so a monster that stands alone has another one.
constexpr ability_index FOR_FRIENDS[] = {ATK_ADD_MY_ALL_AFTER_ATTACK_MYSELF, HEAL_ONE_AFTER_ATTACK_MYSELF,
                                         SHIELD_ADD_TO_MYSELF_WHEN_BATTLE_START_MYSELF};

std::string_view find_key(const monster_data& in_row) {
    const auto passives = in_row.ability_stat_data_passive_list();
    const bool is_alone = enemies() && enemies()->units().size() == 1;
    for (const auto& [ability, key] : TEXT_BY_ABILITY) {
        if (is_alone && std::ranges::count(FOR_FRIENDS, ability) > 0) continue;
        if (std::ranges::count(passives, ability, &ns_ability::ability_stat_data::index) > 0) return key;
    }
    if (in_row.type == monster_enum::type::BOSS_CHAPTER) return "MONSTER_TRICK_BLASTS";
    if (in_row.class_data && in_row.class_data->target_range == unit_enum::target_range::BACK)
        return "MONSTER_TRICK_SNEAKS";
    return in_row.type == monster_enum::type::ELITE ? "MONSTER_TRICK_DUELS" : "MONSTER_TRICK_POUNDS";
}

}  // namespace

std::string str_trick(const monster_data& in_row) { return lang_mgr::instance().get_text(find_key(in_row)); }

const unit* find_leader() {
    const unit* leader = nullptr;
    if (!enemies()) return leader;
    for (const auto& each : enemies()->units()) {
        if (!each->is_monster() || each->is_dead()) continue;
        const auto rank = [](const unit& in_unit) {
            return std::pair(in_unit.type_ingame(), in_unit.stat().attack());
        };
        if (!leader || rank(*leader) < rank(*each)) leader = each.get();
    }
    return leader;
}

}  // namespace ns_unit::monster::util_trick
