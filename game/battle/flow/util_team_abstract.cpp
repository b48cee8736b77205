/*
 * Answers both unit queries with an empty list, whatever the arguments, so callers loop over
 * nothing.
 */
#include "game/battle/flow/util_team_abstract.h"

namespace ns_team {

std::vector<ns_unit::unit*> util_team_abstract::get_unit_list(ns_unit::unit_enum::unit_type, bool,
                                                              bool) const {
    return {};
}

std::vector<ns_unit::unit*> util_team_abstract::get_soldier_all() const { return {}; }

}  // namespace ns_team
