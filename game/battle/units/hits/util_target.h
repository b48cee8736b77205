#pragma once
#include <span>
#include <vector>

#include "engine/base/block_pool.h"
#include "game/battle/units/unit_enum.h"

namespace ns_equipment {
struct equipment_data;
}

namespace ns_unit {

class unit;

// How an attack chooses among the opposing team.
struct target_rule {
    unit_enum::target_range range = unit_enum::target_range::NONE;  // an empty row falls back to all rows
    unit_enum::target_type type = unit_enum::target_type::NONE;     // anything but LOWEST_HP is random
    int count = 1;                                                  // below 1: everybody in range
    bool is_ignore_agro = false;      // else a taunting unit draws the first pick
    bool is_allow_duplicate = false;  // with too few targets, pick the same one again
};

// Target search. Null or an empty list means that nobody can be attacked.
namespace util_target {

unit* find_target(const unit& in_unit);  // by the unit's own rule
unit* find_target(const unit& in_unit, const target_rule& in_rule, std::span<unit* const> in_exceptions = {});
unit* find_target_using_equipment(const unit& in_unit, const ns_equipment::equipment_data& in_equipment);
unit* find_target_using_random(std::span<unit* const> in_list);

pooled_vector<unit*> make_target_list(const unit& in_unit);
pooled_vector<unit*> make_target_list(const unit& in_unit, const target_rule& in_rule);
pooled_vector<unit*> make_target_list(const unit& in_unit, const ns_equipment::equipment_data& in_equipment);
pooled_vector<unit*> make_target_list_all(const unit& in_unit, unit_enum::target_range in_range);

}  // namespace util_target
}  // namespace ns_unit
