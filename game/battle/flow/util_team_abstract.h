#pragma once
#include "game/battle/units/unit_enum.h"

namespace ns_unit {
class unit;
}

namespace ns_team {

// Finds the units of a team.
// to be built with game/battle/flow
class util_team_abstract {
  public:
    std::vector<ns_unit::unit*> get_unit_list(ns_unit::unit_enum::unit_type in_type,
                                              bool in_is_include_dead_unit,
                                              bool in_is_hurt_only) const;  // NONE: of every kind
    std::vector<ns_unit::unit*> get_soldier_all() const;                    // the dead, too
};

}  // namespace ns_team
