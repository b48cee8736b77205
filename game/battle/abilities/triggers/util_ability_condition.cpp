/*
 * Collects the ability kinds that apply to a hit from the state of the units, the teams'
 * backpacks, the scene and the battle. Each make_ function starts a new list, adds kinds in a
 * fixed order and returns it. The lists name kinds but carry no amounts, so looking up what a kind
 * is worth is left to the caller. Helpers at the top answer the shared questions about living
 * units and the front line; the timed and floor conditions come from util_ability_battle_start and
 * util_ability_per_sec. Nothing is remembered between calls, so a list holds just for the moment
 * at which it was made.
 */
#include "game/battle/abilities/triggers/util_ability_condition.h"

#include <algorithm>

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/team/global_buff_store.h"
#include "game/battle/abilities/triggers/util_ability_battle_start.h"
#include "game/battle/abilities/triggers/util_ability_per_sec.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/hits/util_unit.h"
#include "game/battle/units/unit.h"
#include "game/roster/soldiers/tables/soldier_data.h"

namespace ns_unit::util_ability_condition {

using enum ability_index;
using ns_battle::battle_mgr;
using ns_equipment::equipment_mgr;
using item_type = ns_equipment::equipment_enum::type;

namespace {

constexpr int ENEMY_COUNT_FOR_MONSTER_2_BUFF = 2;
// The comparisons with these limits include the limit itself, so a unit at exactly half HP counts
// as low.
constexpr float HP_RATIO_LOW = 0.3f, HP_RATIO_HALF = 0.5f, HP_RATIO_HIGH = 0.7f;

// Uses the number of enemies at the start of the battle, so kills don't end the bonus: with 3
// enemies at the start and 1 left it still holds. It can't hold for the enemy team.
bool is_monster_2_condition(scene_index in_scene, team_type in_team) {
    return in_team == team_type::MY_TEAM &&
           ns_battle::battle_info_mgr::instance().enemy_count_when_battle_start() >=
               ENEMY_COUNT_FOR_MONSTER_2_BUFF &&
           ns_scene::scene_mgr::is_scene_game(in_scene);
}

// A missing team counts as 0, which fails the tests below for exactly one and for two or more
// living units.
int count_living(team_type in_team) {
    const auto* team = battle_mgr::instance().get_util_team(in_team);
    return team ? team->get_alive_unit_count() : 0;
}

bool is_front_soldier(const unit& in_unit) {
    return in_unit.is_soldier() && in_unit.formation_type() == unit_enum::formation_type::FRONT;
}

// Goes through the team's units itself because the formation matters, and has to leave out the
// dead ones.
int count_living_front_soldiers(team_type in_team) {
    const auto* team = battle_mgr::instance().get_util_team(in_team);
    if (!team) return 0;
    return static_cast<int>(std::ranges::count_if(team->units(), [](const auto& in_unit) {
        return is_front_soldier(*in_unit) && !in_unit->is_dead();
    }));
}

// The conditions look at the backpack of the team that is being hit. They are independent, so
// several kinds can be added for one hit.
void add_backpack_reductions(ability_list& inout_list, team_type in_team) {
    const auto& backpack = equipment_mgr::instance();
    inout_list.add_if(backpack.calc_count_kind_def(in_team) >= 3,
                      DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_DEF_KIND_3_IN_BACKPACK);
    // A strict comparison: 2 defensive items and 3 weapons qualify, equal numbers don't.
    inout_list.add_if(backpack.calc_count_def(in_team) < backpack.calc_count_weapon(in_team),
                      DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_MORE_WEAPON_THEN_DEF_IN_BACKPACK);
    inout_list.add_if(backpack.is_exist_type(in_team, item_type::SHIELD),
                      DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_SHIELD_EXIST_IN_BACKPACK);
    inout_list.add_if(backpack.calc_count_melee(in_team) >= 2,
                      DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_MELEE_WEAPON_2_IN_BACKPACK);
}

// in_row is the soldier's table row. It supplies role, equipment type and faction, while the
// formation comes from the unit itself.
void add_soldier_reductions(ability_list& inout_list, const unit& in_soldier,
                            const soldier::soldier_data& in_row) {
    using role = unit_enum::role;
    // Equipment type and faction each select a kind through the converter. These two and the
    // general soldier kind below don't depend on the state of the battle.
    inout_list.add(converter_ability_damage_hurt_add::get_ability_soldier(in_row.equipment_type));
    inout_list.add(converter_ability_damage_hurt_add::get_ability_soldier(in_row.faction));
    inout_list.add(DAMAGE_HURT_REDUCE_ADD_SOLDIER);
    inout_list.add_if(in_row.role == role::TANKER || in_row.role == role::SUB_TANKER,
                      DAMAGE_HURT_REDUCE_ADD_SOLDIER_TANKER);
    // Ranged is decided by the role, not by the weapon or the place in the formation.
    const bool is_ranged = in_row.role == role::DEALER || in_row.role == role::SUPPORTER;
    // The front line is counted only for ranged roles. The count covers the whole team, so a
    // ranged soldier who stands in front himself satisfies the condition.
    inout_list.add_if(is_ranged && count_living_front_soldiers(in_soldier.team()) > 0,
                      DAMAGE_HURT_REDUCE_ADD_SOLDIER_RANGED_DURING_SOLDIER_FRONT_ALIVE);
    inout_list.add_if(is_front_soldier(in_soldier), DAMAGE_HURT_REDUCE_ADD_SOLDIER_FRONT);
}

}  // namespace

// Needs neither a target nor a scene, which is why it can be asked outside a fight.
ability_list make_atk_lasting_ability_list(team_type in_from_team, unit_enum::unit_type in_from_type) {
    ability_list list{ATK_ADD_ALL_REALTIME, ATK_AND_HP_MAX_ADD_ALL};
    // The backpack appends its own kinds to the same list, so their place in the order is fixed by
    // this call.
    equipment_mgr::instance().append_atk_buff_ability_backpack(in_from_team, in_from_type, list);
    // Depends on the floor alone; the attacker's team isn't checked here.
    list.add_if(util_ability_per_sec::is_floor_pioneer_active(), ATK_ADD_ALL_WHEN_FLOOR_5_OR_LESS);
    list.add(ATK_VALUE_ADD_ALL_REALTIME);
    list.add(ATK_SUB_ALL);
    list.add_if(in_from_type == unit_enum::unit_type::SOLDIER, ATK_SUB_SOLDIER);
    return list;
}

// Attackers that are neither hero nor soldier get an empty list. The attacker's HP ratio comes in
// as a number, since the attacking unit itself isn't passed.
ability_list make_atk_ability_list(team_type in_from_team, unit_enum::unit_type in_from_type,
                                   scene_index in_scene, const unit& in_target, float in_from_hp_ratio) {
    ability_list list;
    if (in_from_type == unit_enum::unit_type::HERO) {
        // For the hero only: set_soldier_atk_buffs gives soldiers the same bonus as a stat buff,
        // so adding it for them here would count it twice.
        list.add_if(util_ability_battle_start::is_atk_add_all_battle_start_times_active(in_from_team),
                    ATK_ADD_ALL_AFTER_BATTLE_START_TIMES);
    } else if (in_from_type == unit_enum::unit_type::SOLDIER) {
        list.add_if(is_monster_2_condition(in_scene, in_from_team),
                    ATK_ADD_SOLDIER_IF_MONSTER_2_EXIST_WHEN_BATTLE_START);
        list.add_if(in_target.is_boss_all(), ATK_ADD_SOLDIER_TO_BOSS_REALTIME);
        list.add_if(in_from_hp_ratio <= HP_RATIO_HALF, ATK_ADD_SOLDIER_IF_MY_HP_50);
        // The kind is added once, however many entries are counted.
        list.add_if(ns_global_buff::count_of_kind(ATK_ADD_SOLDIER_USING_SOLDIER_DEAD, in_from_team) > 0,
                    ATK_ADD_SOLDIER_USING_SOLDIER_DEAD);
    }
    return list;
}

ability_list make_damage_add_team_ability_list(const unit& in_target) {
    ability_list list;
    // A monster gets exactly one of the first two kinds. The boss test is separate, so a boss can
    // receive its own kind on top of that.
    if (in_target.is_monster()) {
        list.add(in_target.is_boss_or_elite() ? DAMAGE_ADD_TO_MONSTER_BOSS_AND_ELITE
                                              : DAMAGE_ADD_TO_MONSTER_NORMAL);
        list.add_if(in_target.is_boss_all(), DAMAGE_ADD_TO_MONSTER_BOSS);
    }
    // The two HP kinds exclude each other, and between the limits, for example at 0.5, neither
    // applies.
    const float hp_ratio = in_target.hp_ratio();
    list.add_if(hp_ratio <= HP_RATIO_LOW, DAMAGE_ADD_ALL_IF_ENEMY_HP_30);
    list.add_if(hp_ratio >= HP_RATIO_HIGH, DAMAGE_ADD_ALL_IF_ENEMY_HP_70);
    list.add_if(in_target.has_debuff(), DAMAGE_ADD_ALL_TO_ENEMY_DEBUFF);
    // Kept apart from the monster block above because joining the two would change the order of
    // the list.
    if (in_target.is_monster()) {
        // The count includes the target while it lives, so 1 means that it stands alone.
        const int monsters = count_living(in_target.team());
        list.add_if(monsters >= 2, DAMAGE_ADD_ALL_IF_MONSTER_2_OR_MORE_EXIST);
        list.add_if(monsters == 1, DAMAGE_ADD_ALL_IF_MONSTER_1_EXIST);
    }
    return list;
}

ability_list make_hit_ability_list(const unit& in_attacker) {
    ability_list list{HIT_ADD_ALL};
    // It is enough that the team's backpack holds a bow; the attacker needn't be the one who uses
    // it.
    list.add_if(equipment_mgr::instance().is_exist_type(in_attacker.team(), item_type::BOW),
                HIT_ADD_ALL_WHEN_BOW_EXIST_IN_BACKPACK);
    list.add_if(in_attacker.is_soldier(), HIT_ADD_SOLDIER);
    return list;
}

ability_list make_penetration_ability_list(team_type in_from_team) {
    ability_list list{PENETRATION_ADD_ALL};
    // Without a team there is no backpack to look into, so just the general kind remains.
    if (in_from_team == team_type::NONE) return list;
    const auto& backpack = equipment_mgr::instance();
    // Axe and wand are tested separately, and a backpack with both adds both kinds.
    list.add_if(backpack.is_exist_type(in_from_team, item_type::AXE),
                PENETRATION_ADD_ALL_WHEN_AXE_EXIST_IN_BACKPACK);
    list.add_if(backpack.is_exist_type(in_from_team, item_type::WAND),
                PENETRATION_ADD_ALL_WHEN_WAND_EXIST_IN_BACKPACK);
    return list;
}

ability_list make_damage_add_myself_ability_list(scene_index in_scene, team_type in_from_team,
                                                 const unit& in_target, bool in_is_area) {
    ability_list list;
    // This assignment replaces the whole list, so it has to stay ahead of the add calls; moved
    // further down, it would drop what they added.
    if (in_target.hp_ratio() <= HP_RATIO_HALF)
        list = {DAMAGE_ADD_WHEN_ENEMY_HP_50_MYSELF, DAMAGE_ADD_TO_ENEMY_HP_LOW_MYSELF};
    list.add_if(in_target.has_debuff(), DAMAGE_ADD_TO_ENEMY_DEBUFF_MYSELF);
    list.add_if(in_is_area, DAMAGE_ADD_WHEN_ATTACK_MULTI_MYSELF);
    // The scene is tested first, so outside PvP the opponents aren't counted. Exactly one must be
    // alive.
    list.add_if(ns_scene::scene_mgr::is_scene_pvp(in_scene) &&
                    count_living(battle_mgr::get_opponent_team_type(in_from_team)) == 1,
                DAMAGE_ADD_IF_ENEMY_ALONE_MYSELF);
    return list;
}

// The team conditions are checked for the defending side, so the team comes from the target.
ability_list make_damage_hurt_reduce_ability_list(scene_index in_scene, const unit& in_target,
                                                  bool in_is_area) {
    const team_type team = in_target.team();
    // Null for a target without soldier data. It then gets no kinds from add_soldier_reductions,
    // and its faction counts as NONE in the area part.
    const auto* row = util_unit::get_soldier_data(in_target);

    ability_list list{DAMAGE_HURT_REDUCE_ADD_ALL};
    add_backpack_reductions(list, team);
    // Asks for a shield on the unit at this moment, unlike the backpack test for a shield item.
    list.add_if(in_target.is_shield_exist(), DAMAGE_HURT_REDUCE_ADD_IF_SHIELD_EXIST);
    list.add_if(in_target.is_soldier() && is_monster_2_condition(in_scene, team),
                DAMAGE_HURT_REDUCE_ADD_SOLDIER_IF_MONSTER_2_EXIST_WHEN_BATTLE_START);
    if (row) add_soldier_reductions(list, in_target, *row);
    // The general area kind applies to any target of an area hit, while the other two need a
    // soldier of the matching faction. A soldier has one faction, so at most one of them is added.
    if (in_is_area) {
        const auto faction = row ? row->faction : unit_enum::faction::NONE;
        list.add(DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_ATTACK_AREA);
        list.add_if(faction == unit_enum::faction::NEUTRAL,
                    DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_NEUTRAL_WHEN_ATTACK_AREA);
        list.add_if(faction == unit_enum::faction::CHAOS,
                    DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_CHAOS_WHEN_ATTACK_AREA);
    }
    // Tests the team's marker and nothing about the unit, so the reduction covers the whole team
    // while the countdown runs.
    list.add_if(util_ability_battle_start::is_damage_hurt_reduce_add_all_battle_start_times_active(team),
                DAMAGE_HURT_REDUCE_ADD_ALL_AFTER_BATTLE_START_TIMES);
    return list;
}

// The last two kinds are added without a condition, so the list is never empty.
ability_list make_damage_hurt_reduce_myself_ability_list(const unit& in_target) {
    const auto& backpack = equipment_mgr::instance();
    const team_type team = in_target.team();
    ability_list list;
    list.add_if(in_target.hp_ratio() <= HP_RATIO_HALF, DAMAGE_HURT_REDUCE_ADD_WHEN_HP_LOW_MYSELF);
    // The count includes the target, so 1 means that it is the last living soldier in front.
    // Without the first test, a soldier further back would qualify through the one who stands
    // there.
    list.add_if(is_front_soldier(in_target) && count_living_front_soldiers(team) == 1,
                DAMAGE_HURT_REDUCE_ADD_WHEN_FRONT_LINE_ALONE_MYSELF);
    list.add_if(backpack.is_exist_type(team, item_type::SHIELD),
                DAMAGE_HURT_REDUCE_ADD_WHEN_SHIELD_EXIST_IN_BACKPACK_MYSELF);
    list.add_if(backpack.is_exist_type(team, item_type::ARMOR),
                DAMAGE_HURT_REDUCE_ADD_WHEN_ARMOR_EXIST_IN_BACKPACK_MYSELF);
    list.add_if(backpack.is_exist_type(team, item_type::POTION),
                DAMAGE_HURT_REDUCE_ADD_WHEN_POTION_EXIST_IN_BACKPACK_MYSELF);
    list.add_if(in_target.has_agro(), DAMAGE_HURT_REDUCE_ADD_DURING_AGRO_MYSELF);
    list.add(DAMAGE_HURT_REDUCE_ADD_P5_COMMON_MYSELF);
    list.add(DAMAGE_HURT_REDUCE_ADD_MYSELF);
    return list;
}

}  // namespace ns_unit::util_ability_condition
