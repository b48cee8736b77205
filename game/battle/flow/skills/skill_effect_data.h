#pragma once
#include "game/battle/abilities/ability_enum.h"
#include "game/battle/flow/skills/skill_enum.h"
#include "game/battle/units/hits/unit_hurt_data.h"

namespace ns_skill {

struct skill_data;

// The values of one skill for one owner. For a single use, `{index, ratio}` is enough.
struct skill_stat_data {
    skill_enum::index index = skill_enum::NONE;
    float ratio = 0;      // for an attack, the damage multiplier
    float cooltime = -1;  // seconds
    float duration = -1;  // seconds
    float prob = 1;

    const ns_skill::skill_data* skill_data() const;
    skill_enum::use_type use_type() const;
    bool is_valid() const;  // the skill exists, and ratio, cooltime and prob are above 0
};

// A skill's values with the rule by which a level raises them.
struct skill_levelup_data {
    ns_skill::skill_stat_data skill_stat_data;
    ns_ability::ability_enum::levelup_type levelup_type = ns_ability::ability_enum::levelup_type::NONE;
    float levelup_value = 0;
    skill_enum::tag tag = skill_enum::tag::NONE;
};

// One use of a skill: who uses it, how strongly, and the options of its hits.
struct skill_effect_data {
    ns_unit::unit_enum::unit_type unit_type = ns_unit::unit_enum::unit_type::NONE;
    int unit_index = -1;
    ns_skill::skill_stat_data skill_stat_data;
    bool is_shield_double = false;
    float critical_prob_add = 0;
    bool is_penetration = false;

    ns_unit::hit_debuff debuff;
    ns_unit::hit_debuff debuff_2;
    int is_area_override = -1;  // -1: area hits when there are several targets; 0: never; 1: always

    skill_enum::index skill_index() const { return skill_stat_data.index; }
    ns_buff::buff_enum::index buff_index() const;
};

}  // namespace ns_skill
