#pragma once
#include <array>
#include <string>
#include <vector>

#include "game/battle/abilities/ability_stat_data.h"
#include "game/battle/units/unit_enum.h"
#include "game/battle/units/unit_local_data.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_unit::monster {

struct monster_active_data;

struct json_data_class {
    int monster_class_id = -1, target_count = -1, next_phase_id = -1;
    int atk_base = -1, hp_base = -1, crit_bonus = -1, acc_bonus = -1, def_bonus = -1, eva_bonus = -1;
    float cooldown = 0;
    std::string class_type, class_category, atk_type, target_scope, target_select, active_skill_id;
    std::array<std::string, 3> passive_skill_id;
    void fields(archive& a);
};

// A row of "unit_monster_class_v2": how a kind of monster, or one phase of a boss, fights at level 1.
struct monster_class_data {
    int id;
    std::string class_type;      // the name that pools use
    std::string class_category;  // what it does in a fight, such as "nurse"
    unit_enum::attack_range_type attack_range_type;
    unit_base_stat base_stat;
    unit_enum::target_range target_range;
    unit_enum::target_type target_type;
    int target_count;                        // below 1: everybody in range
    const monster_active_data* active_data;  // null for none
    std::vector<ns_ability::ability_stat_data> ability_stat_data_passive_list;
    int next_phase_id;

    explicit monster_class_data(const json_data_class& in_row);
    bool is_valid() const { return id >= 0 && base_stat.hp > 0; }
    bool is_attack_enable() const { return base_stat.attack_speed > 0; }
    bool has_next_phase() const { return next_phase_id >= 0; }
};

class local_data_class : public manager<local_data_class>,
                         public local_json_data::local_data_abstract<monster_class_data, json_data_class> {
  public:
    local_data_class() : local_data_abstract("unit_monster_class_v2") {}
    const monster_class_data* get_data(int in_id) const;
    int get_id_using_class_type(std::string_view in_name) const;  // -1 for none
};

}  // namespace ns_unit::monster
