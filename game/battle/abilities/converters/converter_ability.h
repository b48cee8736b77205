#pragma once
#include "game/backpack/model/equipment_enum.h"
#include "game/battle/abilities/ability_enum.h"
#include "game/battle/abilities/buffs/buff_enum.h"
#include "game/battle/abilities/cooltime/cooltime_enum.h"
#include "game/battle/abilities/team/global_buff_enum.h"
#include "game/battle/flow/skills/skill_enum.h"
#include "game/battle/units/stat_enum.h"
#include "game/battle/units/unit_enum.h"

// Translations between the enumerations of a battle. A value without a partner gives NONE.

// The team-wide kind that serves soldiers of one weapon type or faction.
namespace converter_ability_atk_speed_add {
ability_index get_ability_soldier(ns_equipment::equipment_enum::type in_type);
ability_index get_ability_soldier(ns_unit::unit_enum::faction in_faction);
}  // namespace converter_ability_atk_speed_add
namespace converter_ability_cooltime_sub_add {
ability_index get_ability_soldier(ns_unit::unit_enum::faction in_faction);
}
namespace converter_ability_critical_prob_add {
ability_index get_ability_soldier(ns_equipment::equipment_enum::type in_type);
ability_index get_ability_soldier(ns_unit::unit_enum::faction in_faction);
}  // namespace converter_ability_critical_prob_add
namespace converter_ability_damage_add {
ability_index get_ability_soldier(ns_equipment::equipment_enum::type in_type);
ability_index get_ability_soldier(ns_unit::unit_enum::faction in_faction);
}  // namespace converter_ability_damage_add
namespace converter_ability_damage_hurt_add {
ability_index get_ability_soldier(ns_equipment::equipment_enum::type in_type);
ability_index get_ability_soldier(ns_unit::unit_enum::faction in_faction);
}  // namespace converter_ability_damage_hurt_add
namespace converter_ability_heal_add {
ability_index get_ability_soldier(ns_equipment::equipment_enum::type in_type);
ability_index get_ability_soldier(ns_unit::unit_enum::faction in_faction);
}  // namespace converter_ability_heal_add
namespace converter_ability_shield_add {
ability_index get_ability_soldier(ns_equipment::equipment_enum::type in_type);
ability_index get_ability_soldier(ns_unit::unit_enum::faction in_faction);
}  // namespace converter_ability_shield_add

// What a kind is tied to, for its text and for the stat filter.
namespace converter_ability_to_buff {
ns_buff::buff_enum::index get_buff(ability_index in_index);
}
namespace converter_ability_to_equipment {
ns_equipment::equipment_enum::type get_equipment_type(ability_index in_index);
}
namespace converter_ability_to_faction {
ns_unit::unit_enum::faction get_faction(ability_index in_index);
}
namespace converter_ability_to_formation {
ns_unit::unit_enum::formation_type get_formation_type(ability_index in_index);
}
namespace converter_ability_to_stat {
ns_unit::stat_enum::index get_stat(ability_index in_index);
}

// The run shop's pick-chance kinds by item tier (2 to 5; -1 for none).
namespace converter_ability_equipment_tier {
ability_index get_ability_index(int in_tier);
int get_equipment_tier(ability_index in_index);
}  // namespace converter_ability_equipment_tier

// The kinds whose use applies a buff.
namespace converter_ability_buff {
ability_index get_ability_index(ns_buff::buff_enum::index in_buff);
ns_buff::buff_enum::index get_buff_index(ability_index in_index);
}  // namespace converter_ability_buff

// The countdown type of each buff kind.
namespace converter_cooltime_buff {
ns_cooltime::cooltime_enum::type get_cooltime_type(ns_buff::buff_enum::index in_buff);
ns_buff::buff_enum::index get_buff_index(ns_cooltime::cooltime_enum::type in_type);
}  // namespace converter_cooltime_buff

// The stat-buff source under which each part of the team-wide store is pushed onto stats.
namespace converter_stat_buff_global_buff_part {
ns_unit::stat_enum::buff_type get_stat_buff_type(ns_global_buff::global_buff_enum::part in_part);
ns_global_buff::global_buff_enum::part get_global_buff_part(ns_unit::stat_enum::buff_type in_type);
}  // namespace converter_stat_buff_global_buff_part

// No kind casts a skill, stands for a whole stat or runs periodically: these three list no pairs.
namespace converter_ability_skill {
ability_index get_ability_index(ns_skill::skill_enum::index in_skill);
ns_skill::skill_enum::index get_skill_index(ability_index in_index);
}  // namespace converter_ability_skill
namespace converter_ability_stat {
ability_index get_ability_type(ns_unit::stat_enum::index in_stat);
ns_unit::stat_enum::index get_stat_type(ability_index in_index);
}  // namespace converter_ability_stat
namespace converter_cooltime_ability {
ns_cooltime::cooltime_enum::type get_cooltime_type(ability_index in_index);
ability_index get_ability_type(ns_cooltime::cooltime_enum::type in_type);
}  // namespace converter_cooltime_ability
