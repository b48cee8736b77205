// The part of equipment_mgr that counts a backpack's contents and decides the abilities that depend on them.
#include "game/backpack/model/bonuses/backpack_contents.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/ability_index.h"

namespace ns_equipment {

namespace {

// Whether the ability's backpack condition holds; none for an ability without such a condition.
std::optional<bool> test_backpack_condition(ability_index in_ability, const backpack_contents& in_bag) {
    using enum ns_ability::ability_enum::index;
    using type = equipment_enum::type;
    // The one place that ties abilities to backpack contents: the target test, the condition test
    // and both append operations rely on it. An ability given to append_if_met must have a case
    // here. A returned false means the condition exists but isn't met, which differs from the
    // empty result at the end.
    switch (in_ability) {
        case CRITICAL_PROB_ADD_ALL_WHEN_SWORD_SHORT_EXIST_IN_BACKPACK:
        case ATK_SPEED_ADD_ALL_WHEN_SWORD_SHORT_EXIST_IN_BACKPACK:
        case DAMAGE_ADD_ALL_WHEN_SWORD_SHORT_EXIST_IN_BACKPACK: return in_bag.has(type::SWORD_SHORT);
        case ATK_ADD_ALL_WHEN_SWORD_EXIST_IN_BACKPACK:
        case DAMAGE_ADD_ALL_WHEN_SWORD_EXIST_IN_BACKPACK:
        case DAMAGE_ADD_FRONT_ALL_WHEN_SWORD_EXIST_IN_BACKPACK: return in_bag.has(type::SWORD);
        case PENETRATION_ADD_ALL_WHEN_AXE_EXIST_IN_BACKPACK:
        case CRITICAL_RATIO_ADD_ALL_WHEN_AXE_EXIST_IN_BACKPACK:
        case ATK_ADD_ALL_WHEN_AXE_EXIST_IN_BACKPACK: return in_bag.has(type::AXE);
        case HIT_ADD_ALL_WHEN_BOW_EXIST_IN_BACKPACK:
        case DAMAGE_ADD_ALL_WHEN_BOW_EXIST_IN_BACKPACK:
        case CRITICAL_PROB_ADD_ALL_WHEN_BOW_EXIST_IN_BACKPACK:
        case DAMAGE_ADD_BACK_ALL_WHEN_BOW_EXIST_IN_BACKPACK:
        case ATK_ADD_ALL_WHEN_BOW_EXIST_IN_BACKPACK: return in_bag.has(type::BOW);
        case ATK_SPEED_ADD_ALL_WHEN_WAND_EXIST_IN_BACKPACK:
        case PENETRATION_ADD_ALL_WHEN_WAND_EXIST_IN_BACKPACK: return in_bag.has(type::WAND);
        case ATK_ADD_ALL_WHEN_STAFF_EXIST_IN_BACKPACK:
        case DAMAGE_ADD_ALL_WHEN_STAFF_EXIST_IN_BACKPACK:
        case COOLTIME_SUB_SOLDIER_WHEN_STAFF_EXIST_IN_BACKPACK:
        case DAMAGE_ADD_AREA_ALL_WHEN_STAFF_EXIST_IN_BACKPACK: return in_bag.has(type::STAFF);
        // The abilities named USING_PER_SHIELD, and likewise those for armour and potions, are
        // tested only for presence here. The number of such items doesn't change this answer.
        case DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_SHIELD_EXIST_IN_BACKPACK:
        case SHIELD_RATIO_ADD_ALL_WHEN_SHIELD_EXIST_IN_BACKPACK:
        case SHIELD_RATIO_ADD_SOLDIER_USING_PER_SHIELD: return in_bag.has(type::SHIELD);
        case HP_MAX_ADD_ALL_WHEN_ARMOR_EXIST_IN_BACKPACK:
        case HP_MAX_ADD_SOLDIER_USING_PER_ARMOR: return in_bag.has(type::ARMOR);
        case HEAL_RATIO_ADD_ALL_WHEN_POTION_EXIST_IN_BACKPACK:
        case HEAL_RATIO_ADD_SOLDIER_USING_PER_POTION:
        case HEAL_RATIO_ADD_POTION_WHEN_POTION_EXIST_IN_BACKPACK: return in_bag.has(type::POTION);
        // Kinds are distinct types, not items: two swords and a bow make 2 and fail, while a
        // sword, an axe and a bow make 3. The thresholds overlap, so five kinds also meet the
        // conditions for three and four.
        case ATK_ADD_SOLDIER_WHEN_WEAPON_KIND_3_IN_BACKPACK:
        case ATK_ADD_ALL_WHEN_WEAPON_KIND_3_IN_BACKPACK: return in_bag.weapon_kinds >= 3;
        case ATK_ADD_ALL_WHEN_WEAPON_KIND_4_IN_BACKPACK:
        case DAMAGE_ADD_ALL_WHEN_WEAPON_KIND_4_IN_BACKPACK: return in_bag.weapon_kinds >= 4;
        case ATK_ADD_ALL_WHEN_WEAPON_KIND_5_IN_BACKPACK:
        case CRITICAL_PROB_ADD_ALL_WHEN_WEAPON_KIND_5_IN_BACKPACK: return in_bag.weapon_kinds >= 5;
        case DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_DEF_KIND_3_IN_BACKPACK: return in_bag.def_kinds >= 3;
        // The number after LV_MAX in these names is how many items must be at the maximum level,
        // not a level.
        case SHIELD_RATIO_ADD_ALL_WHEN_SHIELD_LV_MAX_2_IN_BACKPACK:
            return in_bag.count_lv_max(type::SHIELD) >= 2;
        case HP_MAX_ADD_ALL_WHEN_ARMOR_LV_MAX_2_IN_BACKPACK: return in_bag.count_lv_max(type::ARMOR) >= 2;
        case HEAL_RATIO_ADD_ALL_WHEN_POTION_LV_MAX_3_IN_BACKPACK:
            return in_bag.count_lv_max(type::POTION) >= 3;
        // Both comparisons are strict, so a backpack with 3 weapons and 3 defensive items meets
        // neither this condition nor the next.
        case ATK_ADD_ALL_WHEN_MORE_DEF_THEN_WEAPON_IN_BACKPACK: return in_bag.def > in_bag.weapons();
        case DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_MORE_WEAPON_THEN_DEF_IN_BACKPACK:
            return in_bag.weapons() > in_bag.def;
        // The 3 in the name is the level as players see it; the code counts from 0, where that is
        // COMPOSE_LV_MAX, 2.
        case ATK_ADD_ALL_IF_EQUIPMENT_COMPOSE_LV_3_EXIST:
        case HP_MAX_ADD_ALL_WHEN_COMPOSE_LV_MAX_EXIST_IN_BACKPACK:
            return in_bag.count_lv_min(equipment_enum::COMPOSE_LV_MAX) > 0;
        // By the same shift, level 2 in the name is level 1 here.
        case EQUIPMENT_VALUE_ADD_COMPOSE_LV_2_OR_MORE: return in_bag.count_lv_min(1) > 0;
        // The melee and ranged thresholds overlap as well: three melee weapons meet the conditions
        // for two and for three.
        case DAMAGE_ADD_ALL_WHEN_MELEE_WEAPON_2_IN_BACKPACK:
        case CRITICAL_RATIO_ADD_ALL_WHEN_MELEE_WEAPON_2_IN_BACKPACK:
        case DAMAGE_HURT_REDUCE_ADD_ALL_WHEN_MELEE_WEAPON_2_IN_BACKPACK:
        case ATK_SPEED_ADD_ALL_WHEN_MELEE_WEAPON_2_IN_BACKPACK: return in_bag.melee >= 2;
        case DAMAGE_ADD_ALL_WHEN_MELEE_WEAPON_3_IN_BACKPACK: return in_bag.melee >= 3;
        case DAMAGE_ADD_ALL_WHEN_RANGED_WEAPON_2_IN_BACKPACK:
        case CRITICAL_PROB_ADD_ALL_WHEN_RANGED_WEAPON_2_IN_BACKPACK:
        case DAMAGE_ADD_AREA_ALL_WHEN_RANGED_WEAPON_2_IN_BACKPACK:
        case COOLTIME_SUB_SOLDIER_WHEN_RANGED_WEAPON_2_IN_BACKPACK: return in_bag.ranged >= 2;
        case DAMAGE_ADD_ALL_WHEN_RANGED_WEAPON_3_IN_BACKPACK: return in_bag.ranged >= 3;
        // Tells callers that the ability has no backpack condition at all.
        default: return std::nullopt;
    }
}

// Reads the optional without checking it, so each listed ability needs a case in
// test_backpack_condition. Abilities are tested in the order listed, which is therefore the order
// in which they reach the list.
void append_if_met(const backpack_contents& in_bag, std::initializer_list<ability_index> in_abilities,
                   ns_ability::ability_list& inout_list) {
    for (const ability_index ability : in_abilities)
        inout_list.add_if(*test_backpack_condition(ability, in_bag), ability);
}

}  // namespace

bool equipment_mgr::is_exist_type(team_type in_team, type in_type) const {
    return backpack_contents::of(in_team).has(in_type);
}

int equipment_mgr::calc_count(team_type in_team, type in_type, int in_compose_lv) const {
    return backpack_contents::of(in_team).count(in_type, in_compose_lv);
}

int equipment_mgr::calc_count(team_type in_team, main_type in_main_type) const {
    return backpack_contents::of(in_team).count(in_main_type);
}

int equipment_mgr::calc_count_weapon(team_type in_team) const {
    return backpack_contents::of(in_team).weapons();
}

int equipment_mgr::calc_count_def(team_type in_team) const { return backpack_contents::of(in_team).def; }

int equipment_mgr::calc_count_melee(team_type in_team) const { return backpack_contents::of(in_team).melee; }

int equipment_mgr::calc_count_ranged(team_type in_team) const {
    return backpack_contents::of(in_team).ranged;
}

int equipment_mgr::calc_count_kind_weapon(team_type in_team) const {
    return backpack_contents::of(in_team).weapon_kinds;
}

int equipment_mgr::calc_count_kind_def(team_type in_team) const {
    return backpack_contents::of(in_team).def_kinds;
}

// No level lies above the maximum, so counting from it upwards gives exactly the items at it.
int equipment_mgr::calc_count_compose_lv_max(team_type in_team) const {
    return calc_count_compose_lv_min(in_team, equipment_enum::COMPOSE_LV_MAX);
}

// Includes the given level: for items of levels 0, 1 and 2, asking for 1 gives 2.
int equipment_mgr::calc_count_compose_lv_min(team_type in_team, int in_compose_lv) const {
    return backpack_contents::of(in_team).count_lv_min(in_compose_lv);
}

// An empty backpack will do, because only the existence of an answer matters, not whether it is
// true. That is why no team is needed.
bool equipment_mgr::is_ability_condition_target(ability_index in_ability) {
    return test_backpack_condition(in_ability, {}).has_value();
}

// An ability without a backpack condition gives false too. Use is_ability_condition_target first
// to tell it from a condition that isn't met.
bool equipment_mgr::is_ability_condition_ok(team_type in_team, ability_index in_ability) const {
    return test_backpack_condition(in_ability, backpack_contents::of(in_team)).value_or(false);
}

// True means the backpack has contents, not that an ability was added: a backpack that meets none
// of the conditions still returns true. An empty one leaves the list untouched.
bool equipment_mgr::append_atk_buff_ability_backpack(team_type in_team,
                                                     ns_unit::unit_enum::unit_type in_source,
                                                     ability_list& inout_list) const {
    using enum ns_ability::ability_enum::index;
    const backpack_contents& bag = backpack_contents::of(in_team);
    if (bag.is_empty()) return false;
    append_if_met(bag,
                  {ATK_ADD_ALL_IF_EQUIPMENT_COMPOSE_LV_3_EXIST, ATK_ADD_ALL_WHEN_SWORD_EXIST_IN_BACKPACK,
                   ATK_ADD_ALL_WHEN_STAFF_EXIST_IN_BACKPACK, ATK_ADD_ALL_WHEN_AXE_EXIST_IN_BACKPACK,
                   ATK_ADD_ALL_WHEN_BOW_EXIST_IN_BACKPACK, ATK_ADD_ALL_WHEN_WEAPON_KIND_4_IN_BACKPACK},
                  inout_list);
    // Only soldiers get this one. It stands between the two general groups, which is why the
    // abilities are appended in separate calls.
    if (in_source == ns_unit::unit_enum::unit_type::SOLDIER) {
        append_if_met(bag, {ATK_ADD_SOLDIER_WHEN_WEAPON_KIND_3_IN_BACKPACK}, inout_list);
    }
    // Reaching a higher threshold doesn't replace the lower ones. With five weapon kinds, the
    // ability for four is already in the list, and those for three and five join it here.
    append_if_met(bag,
                  {ATK_ADD_ALL_WHEN_WEAPON_KIND_3_IN_BACKPACK, ATK_ADD_ALL_WHEN_WEAPON_KIND_5_IN_BACKPACK,
                   ATK_ADD_ALL_WHEN_MORE_DEF_THEN_WEAPON_IN_BACKPACK},
                  inout_list);
    return true;
}

// Takes the general damage abilities only. Those for front, back or area damage have conditions
// above but aren't appended here. The return value means the same as in
// append_atk_buff_ability_backpack.
bool equipment_mgr::append_damage_add_ability_backpack(team_type in_team, ability_list& inout_list) const {
    using enum ns_ability::ability_enum::index;
    const backpack_contents& bag = backpack_contents::of(in_team);
    if (bag.is_empty()) return false;
    // Three swords and nothing else add three abilities, in this order: the one for a sword, the
    // one for three melee weapons and the one for two.
    append_if_met(
        bag,
        {DAMAGE_ADD_ALL_WHEN_SWORD_EXIST_IN_BACKPACK, DAMAGE_ADD_ALL_WHEN_BOW_EXIST_IN_BACKPACK,
         DAMAGE_ADD_ALL_WHEN_STAFF_EXIST_IN_BACKPACK, DAMAGE_ADD_ALL_WHEN_SWORD_SHORT_EXIST_IN_BACKPACK,
         DAMAGE_ADD_ALL_WHEN_WEAPON_KIND_4_IN_BACKPACK, DAMAGE_ADD_ALL_WHEN_MELEE_WEAPON_3_IN_BACKPACK,
         DAMAGE_ADD_ALL_WHEN_RANGED_WEAPON_3_IN_BACKPACK, DAMAGE_ADD_ALL_WHEN_MELEE_WEAPON_2_IN_BACKPACK,
         DAMAGE_ADD_ALL_WHEN_RANGED_WEAPON_2_IN_BACKPACK},
        inout_list);
    return true;
}

}  // namespace ns_equipment
