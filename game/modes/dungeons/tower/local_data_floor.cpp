/*
 * Loads the tower's floor table and answers lookups by floor number, with -1 as the last floor of
 * an empty table.
 */
#include "game/modes/dungeons/tower/local_data_floor.h"

#include <algorithm>

#include "game/save/tables/table_registry.h"

REGISTER_TABLE(ns_dungeon_vell::local_data_floor);

namespace ns_dungeon_vell {

void dungeon_vell_floor_data::fields(archive& a) {
    a("fl", floor);
    a("ref_st", reference_stage);
    a("a_m", atk_mul);
    a("h_m", hp_mul);
}

std::optional<dungeon_vell_floor_data> local_data_floor::make_data(dungeon_vell_floor_data& in_row) {
    // Drops rows without a positive floor, so the default of -1 never becomes a key.
    return in_row.floor > 0 ? std::optional(in_row) : std::nullopt;
}

const dungeon_vell_floor_data* local_data_floor::get_data_using_floor_clamped(int in_floor) const {
    return get_data_using_floor(std::min(in_floor, floor_last()));
}

int local_data_floor::floor_last() const {
    // The empty case must be caught first, as std::ranges::max requires at least one element.
    return index_list().empty() ? -1 : std::ranges::max(index_list());
}

}  // namespace ns_dungeon_vell
