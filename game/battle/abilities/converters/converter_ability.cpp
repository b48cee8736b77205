#include "game/battle/abilities/converters/converter_ability.h"

#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/converters/converter_abstract.h"
#include "game/battle/flow/skills/skill_index.h"

namespace {

namespace ability_pairs {

using enum ability_index;
using buff = ns_buff::buff_enum::index;
using cooltime = ns_cooltime::cooltime_enum::type;
using item = ns_equipment::equipment_enum::type;
using faction = ns_unit::unit_enum::faction;
using formation = ns_unit::unit_enum::formation_type;
using stat = ns_unit::stat_enum::index;
using source = ns_unit::stat_enum::buff_type;
using part = ns_global_buff::global_buff_enum::part;

constexpr converter_pair<ability_index, buff> TO_BUFF[] = {
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, buff::CRITICAL_PROB},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_SWORD, buff::CRITICAL_PROB},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_AXE, buff::CRITICAL_PROB},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_BOW, buff::CRITICAL_PROB},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_WAND, buff::CRITICAL_PROB},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_STAFF, buff::CRITICAL_PROB},
    {CRITICAL_PROB_ADD_SOLDIER_USING_FACTION_ORDER, buff::CRITICAL_PROB},
    {CRITICAL_PROB_ADD_SOLDIER_USING_FACTION_NEUTRAL, buff::CRITICAL_PROB},
    {CRITICAL_PROB_ADD_SOLDIER_USING_FACTION_CHAOS, buff::CRITICAL_PROB},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, buff::DAMAGE},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_SWORD, buff::DAMAGE},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_AXE, buff::DAMAGE},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_BOW, buff::DAMAGE},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_WAND, buff::DAMAGE},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_STAFF, buff::DAMAGE},
    {DAMAGE_ADD_SOLDIER_USING_FACTION_ORDER, buff::DAMAGE},
    {DAMAGE_ADD_SOLDIER_USING_FACTION_NEUTRAL, buff::DAMAGE},
    {DAMAGE_ADD_SOLDIER_USING_FACTION_CHAOS, buff::DAMAGE},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, buff::DAMAGE_HURT_REDUCE},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_SWORD, buff::DAMAGE_HURT_REDUCE},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_AXE, buff::DAMAGE_HURT_REDUCE},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_BOW, buff::DAMAGE_HURT_REDUCE},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_WAND, buff::DAMAGE_HURT_REDUCE},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_STAFF, buff::DAMAGE_HURT_REDUCE},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_ARMOR, buff::DAMAGE_HURT_REDUCE},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_ORDER, buff::DAMAGE_HURT_REDUCE},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_NEUTRAL, buff::DAMAGE_HURT_REDUCE},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_CHAOS, buff::DAMAGE_HURT_REDUCE},
    {SHIELD_RATIO_ADD_SOLDIER_USING_EQUIPMENT_SHIELD, buff::SHIELD},
    {SHIELD_RATIO_ADD_SOLDIER_USING_EQUIPMENT_ARMOR, buff::SHIELD},
    {SHIELD_RATIO_ADD_SOLDIER_USING_EQUIPMENT_POTION, buff::SHIELD},
    {SHIELD_RATIO_ADD_SOLDIER_USING_FACTION_ORDER, buff::SHIELD},
    {SHIELD_RATIO_ADD_SOLDIER_USING_FACTION_NEUTRAL, buff::SHIELD},
    {SHIELD_RATIO_ADD_SOLDIER_USING_FACTION_CHAOS, buff::SHIELD},
    {HEAL_RATIO_ADD_SOLDIER_USING_EQUIPMENT_SHIELD, buff::HEAL},
    {HEAL_RATIO_ADD_SOLDIER_USING_EQUIPMENT_ARMOR, buff::HEAL},
    {HEAL_RATIO_ADD_SOLDIER_USING_EQUIPMENT_POTION, buff::HEAL},
    {HEAL_RATIO_ADD_SOLDIER_USING_FACTION_ORDER, buff::HEAL},
    {HEAL_RATIO_ADD_SOLDIER_USING_FACTION_NEUTRAL, buff::HEAL},
    {HEAL_RATIO_ADD_SOLDIER_USING_FACTION_CHAOS, buff::HEAL},
};

constexpr converter_pair<ability_index, item> TO_EQUIPMENT[] = {
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, item::SWORD_SHORT},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, item::SWORD_SHORT},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, item::SWORD_SHORT},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, item::SWORD_SHORT},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, item::SWORD_SHORT},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_SWORD, item::SWORD},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_SWORD, item::SWORD},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_SWORD, item::SWORD},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_SWORD, item::SWORD},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_SWORD, item::SWORD},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_AXE, item::AXE},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_AXE, item::AXE},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_AXE, item::AXE},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_AXE, item::AXE},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_AXE, item::AXE},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_BOW, item::BOW},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_BOW, item::BOW},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_BOW, item::BOW},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_BOW, item::BOW},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_BOW, item::BOW},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_WAND, item::WAND},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_WAND, item::WAND},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_WAND, item::WAND},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_WAND, item::WAND},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_WAND, item::WAND},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_STAFF, item::STAFF},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_STAFF, item::STAFF},
    {CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_STAFF, item::STAFF},
    {DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_STAFF, item::STAFF},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_STAFF, item::STAFF},
    {SHIELD_RATIO_ADD_SOLDIER_USING_EQUIPMENT_SHIELD, item::SHIELD},
    {HEAL_RATIO_ADD_SOLDIER_USING_EQUIPMENT_SHIELD, item::SHIELD},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_SHIELD, item::SHIELD},
    {SHIELD_RATIO_ADD_SOLDIER_USING_EQUIPMENT_ARMOR, item::ARMOR},
    {HEAL_RATIO_ADD_SOLDIER_USING_EQUIPMENT_ARMOR, item::ARMOR},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_ARMOR, item::ARMOR},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_ARMOR, item::ARMOR},
    {SHIELD_RATIO_ADD_SOLDIER_USING_EQUIPMENT_POTION, item::POTION},
    {HEAL_RATIO_ADD_SOLDIER_USING_EQUIPMENT_POTION, item::POTION},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_POTION, item::POTION},
};

constexpr converter_pair<ability_index, faction> TO_FACTION[] = {
    {ATK_ADD_SOLDIER_USING_FACTION_ORDER, faction::ORDER},
    {ATK_ADD_SOLDIER_USING_PER_FACTION_ORDER, faction::ORDER},
    {ATK_SPEED_ADD_SOLDIER_USING_FACTION_ORDER, faction::ORDER},
    {HP_MAX_ADD_SOLDIER_USING_FACTION_ORDER, faction::ORDER},
    {CRITICAL_PROB_ADD_SOLDIER_USING_FACTION_ORDER, faction::ORDER},
    {DAMAGE_ADD_SOLDIER_USING_FACTION_ORDER, faction::ORDER},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_ORDER, faction::ORDER},
    {SHIELD_RATIO_ADD_SOLDIER_USING_FACTION_ORDER, faction::ORDER},
    {HEAL_RATIO_ADD_SOLDIER_USING_FACTION_ORDER, faction::ORDER},
    {COOLTIME_SUB_SOLDIER_USING_FACTION_ORDER, faction::ORDER},
    {ATK_ADD_SOLDIER_USING_FACTION_NEUTRAL, faction::NEUTRAL},
    {ATK_ADD_SOLDIER_USING_PER_FACTION_NEUTRAL, faction::NEUTRAL},
    {ATK_SPEED_ADD_SOLDIER_USING_FACTION_NEUTRAL, faction::NEUTRAL},
    {HP_MAX_ADD_SOLDIER_USING_FACTION_NEUTRAL, faction::NEUTRAL},
    {CRITICAL_PROB_ADD_SOLDIER_USING_FACTION_NEUTRAL, faction::NEUTRAL},
    {DAMAGE_ADD_SOLDIER_USING_FACTION_NEUTRAL, faction::NEUTRAL},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_NEUTRAL, faction::NEUTRAL},
    {SHIELD_RATIO_ADD_SOLDIER_USING_FACTION_NEUTRAL, faction::NEUTRAL},
    {HEAL_RATIO_ADD_SOLDIER_USING_FACTION_NEUTRAL, faction::NEUTRAL},
    {COOLTIME_SUB_SOLDIER_USING_FACTION_NEUTRAL, faction::NEUTRAL},
    {ATK_ADD_SOLDIER_USING_FACTION_CHAOS, faction::CHAOS},
    {ATK_ADD_SOLDIER_USING_PER_FACTION_CHAOS, faction::CHAOS},
    {ATK_SPEED_ADD_SOLDIER_USING_FACTION_CHAOS, faction::CHAOS},
    {HP_MAX_ADD_SOLDIER_USING_FACTION_CHAOS, faction::CHAOS},
    {CRITICAL_PROB_ADD_SOLDIER_USING_FACTION_CHAOS, faction::CHAOS},
    {DAMAGE_ADD_SOLDIER_USING_FACTION_CHAOS, faction::CHAOS},
    {DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_CHAOS, faction::CHAOS},
    {SHIELD_RATIO_ADD_SOLDIER_USING_FACTION_CHAOS, faction::CHAOS},
    {HEAL_RATIO_ADD_SOLDIER_USING_FACTION_CHAOS, faction::CHAOS},
    {COOLTIME_SUB_SOLDIER_USING_FACTION_CHAOS, faction::CHAOS},
};

constexpr converter_pair<ability_index, formation> TO_FORMATION[] = {
    {HP_MAX_ADD_SOLDIER_FRONT, formation::FRONT},
    {ATK_ADD_SOLDIER_BACK, formation::BACK},
    {ATK_SPEED_ADD_SOLDIER_BACK, formation::BACK},
};

constexpr converter_pair<ability_index, stat> TO_STAT[] = {
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, stat::ATTACK},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_SWORD, stat::ATTACK},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_AXE, stat::ATTACK},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_BOW, stat::ATTACK},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_WAND, stat::ATTACK},
    {ATK_ADD_SOLDIER_USING_EQUIPMENT_STAFF, stat::ATTACK},
    {ATK_ADD_SOLDIER_USING_FACTION_ORDER, stat::ATTACK},
    {ATK_ADD_SOLDIER_USING_FACTION_NEUTRAL, stat::ATTACK},
    {ATK_ADD_SOLDIER_USING_FACTION_CHAOS, stat::ATTACK},
    {ATK_ADD_SOLDIER_USING_PER_FACTION_ORDER, stat::ATTACK},
    {ATK_ADD_SOLDIER_USING_PER_FACTION_NEUTRAL, stat::ATTACK},
    {ATK_ADD_SOLDIER_USING_PER_FACTION_CHAOS, stat::ATTACK},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, stat::HP},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_SWORD, stat::HP},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_AXE, stat::HP},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_BOW, stat::HP},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_WAND, stat::HP},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_STAFF, stat::HP},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_SHIELD, stat::HP},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_ARMOR, stat::HP},
    {HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_POTION, stat::HP},
    {HP_MAX_ADD_SOLDIER_USING_FACTION_ORDER, stat::HP},
    {HP_MAX_ADD_SOLDIER_USING_FACTION_NEUTRAL, stat::HP},
    {HP_MAX_ADD_SOLDIER_USING_FACTION_CHAOS, stat::HP},
    {ATK_SPEED_ADD_SOLDIER_USING_FACTION_ORDER, stat::ATTACK_SPEED},
    {ATK_SPEED_ADD_SOLDIER_USING_FACTION_NEUTRAL, stat::ATTACK_SPEED},
    {ATK_SPEED_ADD_SOLDIER_USING_FACTION_CHAOS, stat::ATTACK_SPEED},
};

constexpr converter_pair<ability_index, int> TIER[] = {
    {SHOP_EQUIPMENT_PICK_PROB_ADD_TIER_2, 2},
    {SHOP_EQUIPMENT_PICK_PROB_MUL_TIER_3, 3},
    {SHOP_EQUIPMENT_PICK_PROB_ADD_TIER_4, 4},
    {SHOP_EQUIPMENT_PICK_PROB_ADD_TIER_5, 5},
};

constexpr converter_pair<ability_index, buff> APPLIED_BUFF[] = {
    {ATK_SUB_ENEMY_AFTER_ATTACK_MYSELF, buff::ATK_SUB},
    {ATK_SUB_AFTER_HURT_MYSELF, buff::ATK_SUB},
    {ATK_SUB_ENEMY_AFTER_HURT_DURING_AGRO_MYSELF, buff::ATK_SUB},
    {ATK_SUB_ENEMY_ALL_DURING_AGRO_MYSELF, buff::ATK_SUB},
    {ATK_ADD_AFTER_ATTACK_STACK_MYSELF, buff::ATK_ADD},
    {ATK_ADD_IF_ENEMY_KILL_MYSELF, buff::ATK_ADD},
    {ATK_ADD_AFTER_HURT_STACK_5_MYSELF, buff::ATK_ADD},
    {ATK_ADD_AFTER_HURT_STACK_3_MYSELF, buff::ATK_ADD},
};

constexpr converter_pair<cooltime, buff> BUFF_COOLTIME[] = {
    {cooltime::BUFF_AGRO, buff::AGRO},
    {cooltime::BUFF_ATK_ADD, buff::ATK_ADD},
    {cooltime::BUFF_ATK_SUB, buff::ATK_SUB},
    {cooltime::BUFF_DAMAGE_ADD, buff::DAMAGE_ADD},
    {cooltime::BUFF_POISON, buff::POISON},
    {cooltime::BUFF_ATK_SPEED_SUB, buff::ATK_SPEED_SUB},
    {cooltime::BUFF_DAMAGE_ADD_STACK, buff::DAMAGE_ADD_STACK},
    {cooltime::BUFF_DODGE_ADD, buff::DODGE_ADD},
    {cooltime::BUFF_ATK_SPEED_ADD, buff::ATK_SPEED_ADD},
    {cooltime::BUFF_DEF_ADD, buff::DEF_ADD},
    {cooltime::BUFF_DEF_SUB, buff::DEF_SUB},
    {cooltime::BUFF_HEAL_RECEIVE_SUB, buff::HEAL_RECEIVE_SUB},
    {cooltime::BUFF_BLEED, buff::BLEED},
    {cooltime::BUFF_BURN, buff::BURN},
};

constexpr converter_pair<source, part> SOURCE_PART[] = {
    {source::BUFF, part::BUFF},
    {source::SOLDIER_PASSIVE, part::SOLDIER_PASSIVE},
    {source::SOLDIER_HAVE, part::SOLDIER_HAVE},
    {source::SOLDIER_AWAKENING, part::SOLDIER_AWAKENING},
    {source::MAZE_OBJ_TRAP, part::MAZE_OBJ_TRAP},
    {source::MAZE_OBJ_ADVENTURE_ITEM, part::MAZE_OBJ_ADVENTURE_ITEM},
    {source::MAZE_OBJ_SHRINE, part::MAZE_OBJ_SHRINE},
    {source::MAZE_OBJ_BLESSING, part::MAZE_OBJ_BLESSING},
    {source::MAZE_OBJ_DESTINY, part::MAZE_OBJ_DESTINY},
    {source::JEWEL, part::JEWEL},
    {source::TALENT, part::TALENT},
};

// The kinds of one family are numbered consecutively, in the order of the item types or factions they serve.
template <class Key>
ability_index in_family(ability_index in_first_kind, Key in_key, Key in_first_key, Key in_last_key) {
    if (in_key < in_first_key || in_key > in_last_key) return NONE;
    const int offset = static_cast<int>(in_key) - static_cast<int>(in_first_key);
    return static_cast<ability_index>(static_cast<int>(in_first_kind) + offset);
}
ability_index by_faction(ability_index in_order_kind, faction in_faction) {
    return in_family(in_order_kind, in_faction, faction::ORDER, faction::CHAOS);
}
ability_index by_weapon(ability_index in_short_sword_kind, item in_type) {
    return in_family(in_short_sword_kind, in_type, item::SWORD_SHORT, item::STAFF);
}
ability_index by_defense_item(ability_index in_shield_kind, item in_type) {
    return in_family(in_shield_kind, in_type, item::SHIELD, item::POTION);
}

}  // namespace ability_pairs

using ns_buff::buff_enum;
using ns_cooltime::cooltime_enum;
using ns_equipment::equipment_enum;
using ns_global_buff::global_buff_enum;
using ns_skill::skill_enum;
using ns_unit::stat_enum;
using ns_unit::unit_enum;

}  // namespace

ability_index converter_ability_atk_speed_add::get_ability_soldier(equipment_enum::type in_type) {
    return ability_pairs::in_family(ability_index::ATK_SPEED_ADD_SOLDIER_USING_EQUIPMENT_BOW, in_type,
                                    equipment_enum::type::BOW, equipment_enum::type::WAND);
}

ability_index converter_ability_atk_speed_add::get_ability_soldier(unit_enum::faction in_faction) {
    return ability_pairs::by_faction(ability_index::ATK_SPEED_ADD_SOLDIER_USING_FACTION_ORDER, in_faction);
}

ability_index converter_ability_cooltime_sub_add::get_ability_soldier(unit_enum::faction in_faction) {
    return ability_pairs::by_faction(ability_index::COOLTIME_SUB_SOLDIER_USING_FACTION_ORDER, in_faction);
}

ability_index converter_ability_critical_prob_add::get_ability_soldier(equipment_enum::type in_type) {
    return ability_pairs::by_weapon(ability_index::CRITICAL_PROB_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT,
                                    in_type);
}

ability_index converter_ability_critical_prob_add::get_ability_soldier(unit_enum::faction in_faction) {
    return ability_pairs::by_faction(ability_index::CRITICAL_PROB_ADD_SOLDIER_USING_FACTION_ORDER,
                                     in_faction);
}

ability_index converter_ability_damage_add::get_ability_soldier(equipment_enum::type in_type) {
    return ability_pairs::by_weapon(ability_index::DAMAGE_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT, in_type);
}

ability_index converter_ability_damage_add::get_ability_soldier(unit_enum::faction in_faction) {
    return ability_pairs::by_faction(ability_index::DAMAGE_ADD_SOLDIER_USING_FACTION_ORDER, in_faction);
}

ability_index converter_ability_damage_hurt_add::get_ability_soldier(equipment_enum::type in_type) {
    if (in_type == equipment_enum::type::ARMOR)
        return ability_index::DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_ARMOR;
    return ability_pairs::by_weapon(ability_index::DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_EQUIPMENT_SWORD_SHORT,
                                    in_type);
}

ability_index converter_ability_damage_hurt_add::get_ability_soldier(unit_enum::faction in_faction) {
    return ability_pairs::by_faction(ability_index::DAMAGE_HURT_REDUCE_ADD_SOLDIER_USING_FACTION_ORDER,
                                     in_faction);
}

ability_index converter_ability_heal_add::get_ability_soldier(equipment_enum::type in_type) {
    return ability_pairs::by_defense_item(ability_index::HEAL_RATIO_ADD_SOLDIER_USING_EQUIPMENT_SHIELD,
                                          in_type);
}

ability_index converter_ability_heal_add::get_ability_soldier(unit_enum::faction in_faction) {
    return ability_pairs::by_faction(ability_index::HEAL_RATIO_ADD_SOLDIER_USING_FACTION_ORDER, in_faction);
}

ability_index converter_ability_shield_add::get_ability_soldier(equipment_enum::type in_type) {
    return ability_pairs::by_defense_item(ability_index::SHIELD_RATIO_ADD_SOLDIER_USING_EQUIPMENT_SHIELD,
                                          in_type);
}

ability_index converter_ability_shield_add::get_ability_soldier(unit_enum::faction in_faction) {
    return ability_pairs::by_faction(ability_index::SHIELD_RATIO_ADD_SOLDIER_USING_FACTION_ORDER, in_faction);
}

buff_enum::index converter_ability_to_buff::get_buff(ability_index in_index) {
    return converter_abstract(ability_pairs::TO_BUFF).get_type2(in_index);
}

equipment_enum::type converter_ability_to_equipment::get_equipment_type(ability_index in_index) {
    return converter_abstract(ability_pairs::TO_EQUIPMENT).get_type2(in_index);
}

unit_enum::faction converter_ability_to_faction::get_faction(ability_index in_index) {
    return converter_abstract(ability_pairs::TO_FACTION).get_type2(in_index);
}

unit_enum::formation_type converter_ability_to_formation::get_formation_type(ability_index in_index) {
    return converter_abstract(ability_pairs::TO_FORMATION)
        .get_type2(in_index, unit_enum::formation_type::NONE);
}

stat_enum::index converter_ability_to_stat::get_stat(ability_index in_index) {
    return converter_abstract(ability_pairs::TO_STAT).get_type2(in_index);
}

ability_index converter_ability_equipment_tier::get_ability_index(int in_tier) {
    return converter_abstract(ability_pairs::TIER).get_type1(in_tier);
}

int converter_ability_equipment_tier::get_equipment_tier(ability_index in_index) {
    return converter_abstract(ability_pairs::TIER).get_type2(in_index);
}

ability_index converter_ability_buff::get_ability_index(buff_enum::index in_buff) {
    return converter_abstract(ability_pairs::APPLIED_BUFF).get_type1(in_buff);
}

buff_enum::index converter_ability_buff::get_buff_index(ability_index in_index) {
    return converter_abstract(ability_pairs::APPLIED_BUFF).get_type2(in_index);
}

cooltime_enum::type converter_cooltime_buff::get_cooltime_type(buff_enum::index in_buff) {
    return converter_abstract(ability_pairs::BUFF_COOLTIME).get_type1(in_buff);
}

buff_enum::index converter_cooltime_buff::get_buff_index(cooltime_enum::type in_type) {
    return converter_abstract(ability_pairs::BUFF_COOLTIME).get_type2(in_type);
}

stat_enum::buff_type converter_stat_buff_global_buff_part::get_stat_buff_type(
    global_buff_enum::part in_part) {
    return converter_abstract(ability_pairs::SOURCE_PART).get_type1(in_part);
}

global_buff_enum::part converter_stat_buff_global_buff_part::get_global_buff_part(
    stat_enum::buff_type in_type) {
    return converter_abstract(ability_pairs::SOURCE_PART).get_type2(in_type);
}

ability_index converter_ability_skill::get_ability_index(skill_enum::index) { return ability_index::NONE; }
skill_enum::index converter_ability_skill::get_skill_index(ability_index) { return skill_enum::index::NONE; }

ability_index converter_ability_stat::get_ability_type(stat_enum::index) { return ability_index::NONE; }
stat_enum::index converter_ability_stat::get_stat_type(ability_index) { return stat_enum::index::NONE; }

cooltime_enum::type converter_cooltime_ability::get_cooltime_type(ability_index) {
    return cooltime_enum::type::NONE;
}
ability_index converter_cooltime_ability::get_ability_type(cooltime_enum::type) {
    return ability_index::NONE;
}
