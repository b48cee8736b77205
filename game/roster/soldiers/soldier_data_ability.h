#pragma once
#include <optional>
#include <string>

#include "game/battle/abilities/ability_stat_data.h"
#include "game/battle/flow/skills/skill_effect_data.h"

namespace ns_unit::soldier {

// What a soldier's skill and abilities have in common at a given transcendence.
struct soldier_data_entry {
    std::string id;
    std::string name;
    int lv = -1;
    bool is_lock = true;
    int transcendence_need = -1;  // that reaches this level or, while locked, unlocks the entry

    std::string str_title() const;  // "Lv 2 Keen Eye"

  protected:
    std::string tooltip_with(std::string_view in_desc) const;
};

// A passive or "have" ability. A locked one holds its level 1 values.
struct soldier_data_ability : soldier_data_entry {
    ns_ability::ability_stat_data ability_stat_data;
    std::optional<ns_ability::ability_stat_data> capstone;  // what it grants besides
    int transcendence_need_first = -1;

    std::string str_desc() const;
    std::string str_tooltip() const { return tooltip_with(str_desc()); }
};

// The active skill.
struct soldier_data_skill : soldier_data_entry {
    ns_skill::skill_stat_data skill_stat_data;

    std::string str_desc() const;
    std::string str_tooltip() const { return tooltip_with(str_desc()); }
};

}  // namespace ns_unit::soldier
