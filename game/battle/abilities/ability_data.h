#pragma once
#include <string>

#include "game/battle/abilities/ability_enum.h"
#include "game/battle/units/stat_enum.h"

class archive;

namespace ns_ability {

// One row of the "ability" table: what a kind is and how its ratio is combined and applied. The amounts come
// from the source that grants it (ability_stat_data).
struct ability_data {
    ability_index index = ability_enum::NONE;
    std::string desc_lang;  // language key of the description
    ability_enum::type type = ability_enum::type::NONE;
    ability_enum::sub_type sub_type = ability_enum::sub_type::NONE;
    ability_index base_index = ability_enum::NONE;  // a variant is described and stored as its base kind
    bool is_global_buff_without_base_index = false;
    ability_enum::effect_type effect_type = ability_enum::effect_type::NONE;
    bool is_percent_ratio = false;  // 25 means 25%
    bool is_sub_type = false;       // lowers the value instead of raising it
    ability_enum::buff_atk_type buff_atk_type = ability_enum::buff_atk_type::NONE;
    ns_unit::stat_enum::index buff_stat_index = ns_unit::stat_enum::index::NONE;  // the unit stat it feeds
    ability_enum::buff_stat_type buff_stat_type = ability_enum::buff_stat_type::NONE;
    ability_enum::buff_stat_scene buff_stat_scene = ability_enum::buff_stat_scene::NONE;
    ability_enum::operation_type_part operation_type_part = ability_enum::operation_type_part::NONE;
    ability_enum::operation_type_real operation_type_real = ability_enum::operation_type_real::NONE;

    // Held by a team (global_buff_mgr) and refused by a unit's own container.
    bool is_global_buff() const {
        return is_global_buff_without_base_index || base_index != ability_enum::NONE;
    }
    // The description in the current language, with item, faction and stat names filled in.
    std::string desc() const;

    void fields(archive& a);
};

}  // namespace ns_ability
