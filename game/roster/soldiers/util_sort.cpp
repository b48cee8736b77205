/*
 * Collects soldier rows into lists and orders them for a team, highest rank first. Both list
 * builders filter their source and pass the result to sort(), which ranks a row by the team's
 * record of that soldier.
 */
#include "game/roster/soldiers/util_sort.h"

#include <algorithm>
#include <tuple>

#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/tables/table_rows.h"

namespace ns_unit::soldier::util_sort {

using sort_type = ns_sort::sort_enum::type;
using team_type = ns_team::team_enum::team_type;

row_list make_list(sort_type in_type) {
    row_list rows = find_rows(local_data::instance(), [](auto& in_row) { return in_row.is_valid(); });
    sort(rows, in_type, team_type::MY_TEAM);
    return rows;
}

row_list make_list_using_info(sort_type in_type, team_type in_team) {
    row_list rows;
    auto* store = soldier_info_mgr::get_info_mgr(in_team);
    if (!store) return rows;
    for (auto& [index, info] : store->items()) {
        if (info->is_valid()) rows.push_back(info->soldier_data());
    }
    sort(rows, in_type, in_team);
    return rows;
}

void sort(row_list& inout_list, sort_type in_type, team_type in_team) {
    if (in_type != sort_type::GRADE && in_type != sort_type::HAVE) return;
    auto rank = [&](const soldier_data* in_row) {
        auto* info = soldier_info_mgr::get_item(in_team, in_row->index);
        const int have = !info ? 0 : info->is_alive() ? 2 : 1;  // nothing, pieces only, owned
        const int grade = static_cast<int>(in_row->grade);
        // The second value only breaks ties of the first: by HAVE, an owned soldier precedes one
        // with pieces only, whatever their grades.
        const auto leading = in_type == sort_type::HAVE ? std::pair(have, grade) : std::pair(grade, have);
        // The sort is descending, so the negated index puts the lower index first. It also settles
        // the order of soldiers equal in all else, which this sort doesn't preserve.
        return std::tuple(leading, info ? info->transcendence() : -1, info ? info->lv() : -1, -in_row->index);
    };
    std::ranges::sort(inout_list, std::greater(), rank);
}

}  // namespace ns_unit::soldier::util_sort
