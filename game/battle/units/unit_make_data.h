#pragma once
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit_enum.h"

namespace ns_unit {

// What a unit is made from. The unit kinds extend it, and their factories recover the type with dynamic_cast.
struct unit_make_data {
    unit_enum::unit_type unit_type = unit_enum::unit_type::NONE;
    int id = -1;          // within the battle, from unit_list_abstract::add_item_id
    int unit_index = -1;  // in the table of its kind
    int lv = -1;
    int awakening_lv = -1;
    ns_team::team_enum::team_type team = ns_team::team_enum::team_type::NONE;
    unit_enum::make_type make_type = unit_enum::make_type::NORMAL;
    float live_duration = -1;  // seconds that a summoned unit lives; 0 or less: no limit
    int maker_id = -1;         // the unit that summoned it
    unit_enum::formation_type formation_type = unit_enum::formation_type::NONE;

    virtual ~unit_make_data() = default;
    unit_make_data() = default;
    unit_make_data(const unit_make_data&) = default;
    unit_make_data& operator=(const unit_make_data&) = default;
};

// Names a row of one of the three unit tables.
struct unit_index_data {
    unit_enum::unit_type type = unit_enum::unit_type::NONE;
    int index = -1;

    bool is_valid() const { return type != unit_enum::unit_type::NONE && index >= 0; }
    bool operator==(const unit_index_data&) const = default;
};

}  // namespace ns_unit
