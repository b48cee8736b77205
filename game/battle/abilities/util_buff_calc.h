#pragma once
#include <vector>

#include "game/backpack/model/equipment_enum.h"
#include "game/battle/abilities/ability_data.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_unit {
class unit;
}

// Small calculators that decide which abilities apply to one number.
namespace ns_ability {

namespace util_buff_heal {
// Scales a heal by the receiver's heal bonuses and heal cuts. False when nothing applied, as for the hero.
bool calc_buff(const ns_unit::unit& in_receiver, BBNumber& inout_heal, bool in_is_potion = false);
bool is_blocked(ns_team::team_enum::team_type in_team);  // a shrine gift keeps its soldiers from being healed
}  // namespace util_buff_heal

// What decides which team-wide abilities feed a unit's stats.
struct buff_stat_target {
    ability_enum::buff_stat_type type = ability_enum::buff_stat_type::NONE;
    ns_team::team_enum::team_type team = ns_team::team_enum::team_type::NONE;
    ns_equipment::equipment_enum::type equipment_type = ns_equipment::equipment_enum::type::NONE;
    ns_unit::unit_enum::faction faction = ns_unit::unit_enum::faction::NONE;
    ns_unit::unit_enum::formation_type formation_type = ns_unit::unit_enum::formation_type::NONE;
};

namespace util_buff_stat_filter {
// The team-wide kinds that feed one stat of such a unit, in table order.
std::vector<ability_index> make_ability_list_for_buff_stat(ns_unit::stat_enum::index in_stat,
                                                           ability_enum::buff_stat_scene in_scene,
                                                           const buff_stat_target& in_target);
}  // namespace util_buff_stat_filter

namespace util_buff_atk {
bool is_proper_buff_atk_type(const ability_data* in_row, ability_enum::buff_atk_type in_attack);
}

}  // namespace ns_ability

namespace ns_unit::util_equipment_use_again {
// Rolls whether a backpack item that has just acted acts again, and starts the repeat. A repeat never rolls.
bool check_use(const unit& in_unit, int in_inventory_index, bool in_is_again);
float calc_prob(ns_team::team_enum::team_type in_team, ns_equipment::equipment_enum::type in_type);
}  // namespace ns_unit::util_equipment_use_again
