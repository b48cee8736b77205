/*
 * Reads the growth rows and finds the one that applies to a level, from which get_ratio() then
 * gives the growth of a single stat.
 */
#include "game/roster/monsters/tables/monster_data_lv.h"

#include <algorithm>

#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_unit::monster::local_data_lv);

namespace ns_unit::monster {

void monster_data_lv::fields(archive& a) {
    a("monster_level", lv);
    a("atk_inc", attack);
    a("hp_inc", hp);
}

float monster_data_lv::get_ratio(stat_enum::index in_stat) const {
    if (in_stat == stat_enum::index::ATTACK) return attack;
    return in_stat == stat_enum::index::HP ? hp : 0;
}

std::vector<const monster_data_lv*> local_data_lv::get_sorted_list() const {
    auto bands = find_rows(*this, [](auto& in_row) { return in_row.is_valid(); });
    std::ranges::sort(bands, {}, &monster_data_lv::lv);
    return bands;
}

const monster_data_lv* local_data_lv::get_data(int in_lv) const {
    const monster_data_lv* found = nullptr;
    for (auto* band : get_sorted_list()) {
        // The list ascends, so the last match is the highest row that is not above the level: with
        // rows at 1, 10 and 20, level 15 gives the row of 10. A level below the first row gives
        // null.
        if (band->lv <= in_lv) found = band;
    }
    return found;
}

}  // namespace ns_unit::monster
