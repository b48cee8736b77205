#pragma once
#include <vector>

#include "game/battle/flow/team_enum.h"
#include "game/core/containers/sort_mgr.h"

namespace ns_unit::soldier {
struct soldier_data;
}

// Soldier lists for screens. Only the sort types GRADE and HAVE change the order.
namespace ns_unit::soldier::util_sort {

using row_list = std::vector<const soldier_data*>;

row_list make_list(ns_sort::sort_enum::type in_type);  // every soldier in the game, as the player holds them
row_list make_list_using_info(ns_sort::sort_enum::type in_type,
                              ns_team::team_enum::team_type in_team);  // with a record
void sort(row_list& inout_list, ns_sort::sort_enum::type in_type, ns_team::team_enum::team_type in_team);

}  // namespace ns_unit::soldier::util_sort
