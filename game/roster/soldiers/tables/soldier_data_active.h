#pragma once
#include <array>
#include <optional>
#include <string>

#include "game/battle/flow/skills/skill_effect_data.h"
#include "game/battle/units/hits/unit_hurt_data.h"
#include "game/roster/soldiers/soldier_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_unit::soldier {

// A row of "unit_soldier_active": the skill that a soldier uses as every attack. Ratios are fractions.
struct soldier_data_active {
    std::string id;
    std::string name_lang;
    std::string desc_lang;
    float ratio = 0;     // of the soldier's attack
    float cooltime = 0;  // seconds
    // By skill level: the ratio in percent or, for a taunting skill, the taunt's seconds.
    std::array<float, soldier_enum::LV_MAX_ACTIVE> level_value_arr{};
    hit_debuff buff;    // a debuff goes to the targets, ATK_ADD to the team, any other buff to the soldier
    hit_debuff buff_2;  // always goes to the targets
    unit_enum::target_range target_range = unit_enum::target_range::NONE;
    unit_enum::target_type target_type = unit_enum::target_type::NONE;
    int target_count = -1;  // below 1: everybody in range
    float critical_prob_add = 0;
    bool is_divide_total = false;  // never hits one target twice
    bool is_shield_double = false;
    bool is_ignore_agro = false;
    bool is_penetration = false;
    bool is_enable = false;

    void fields(archive& a);
    bool is_valid() const;
    bool is_level_value_agro_duration() const { return buff.index == ns_buff::buff_enum::index::AGRO; }
    float get_level_value(int in_lv) const;  // 0 for a level that doesn't exist
    float get_skill_ratio(int in_lv) const;
    float get_buff_duration(int in_lv) const;
    std::string name() const;
    std::string desc(int in_lv = 1) const;  // with its numbers at that skill level, and the cooldown
};

class local_data_active : public manager<local_data_active>,
                          public local_json_data::local_data_abstract<soldier_data_active> {
  public:
    local_data_active() : local_data_abstract("unit_soldier_active") {}
    const soldier_data_active* get_data(std::string_view in_id) const;  // valid rows only
};

}  // namespace ns_unit::soldier
