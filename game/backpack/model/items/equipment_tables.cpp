/*
 * Equipment rows are found by scanning the table with one condition per search, always combined
 * with the check that the row is enabled. Type rows are instead reached directly through an array
 * indexed by the type's number. That array is filled once the type table has loaded and must be
 * emptied when the table is disposed of, since it only points to the rows.
 */
#include "game/backpack/model/items/equipment_tables.h"

#include "game/core/numbers/random.h"
#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_equipment::local_data);
REGISTER_TABLE(ns_equipment::local_data_type);

namespace ns_equipment {

template <class Predicate>
local_data::row_list local_data::select(Predicate in_predicate) const {
    return find_rows(*this, [&](auto& in_row) { return in_row.is_enable && in_predicate(in_row); });
}

const equipment_data* local_data::get_data(equipment_enum::type in_type, int in_generation,
                                           int in_tier) const {
    const row_list rows = select([&](const equipment_data& row) {
        return row.type == in_type && row.generation == in_generation && row.tier == in_tier;
    });
    // If several enabled rows share type, generation and tier, the first one found wins.
    return rows.empty() ? nullptr : rows.front();
}

local_data::row_list local_data::get_data_list_using_tier(int in_generation, int in_tier) const {
    return select([&](const equipment_data& row) {
        // Leaving runes out here also keeps them out of random_data_using_tier, which draws from
        // this list.
        return row.generation == in_generation && (in_tier < 0 || row.tier == in_tier) && !row.is_rune();
    });
}

local_data::row_list local_data::get_data_list_using_type(equipment_enum::type in_type,
                                                          int in_generation) const {
    return select([&](const equipment_data& row) {
        return row.generation == in_generation &&
               (in_type == equipment_enum::type::NONE || row.type == in_type);
    });
}

local_data::row_list local_data::get_data_list_using_rune(equipment_enum::rune_type in_rune) const {
    return select([&](const equipment_data& row) { return row.is_rune() && row.rune_type() == in_rune; });
}

const equipment_data* local_data::random_data_using_tier(int in_generation, int in_tier) const {
    // The list search reads a negative tier as all tiers, so without this check a bad tier would
    // draw from the whole generation.
    if (in_tier < 0) return nullptr;
    const row_list rows = get_data_list_using_tier(in_generation, in_tier);
    return random_element(rows);
}

const equipment_type_data* local_data_type::get_data_using_type(equipment_enum::type in_type) const {
    // A negative member turns into a huge unsigned number, so the single upper bound rejects it
    // too.
    const auto position = static_cast<size_t>(in_type);
    return position < by_type_.size() ? by_type_[position] : nullptr;
}

void local_data_type::dispose() {
    local_data_abstract::dispose();
    // Besides dropping pointers to old rows, this lets a later load fill the array again, because
    // load_complete writes only to empty slots.
    by_type_ = {};
}

void local_data_type::load_complete() {
    for (const int key : index_list()) {
        const equipment_type_data* row = get_data_using_list_index(key);
        const auto position = static_cast<size_t>(row->type);
        // The first row of a type keeps the slot. Disabled rows are entered as well, unlike in the
        // searches of the equipment table.
        if (position < by_type_.size() && !by_type_[position]) by_type_[position] = row;
    }
}

}  // namespace ns_equipment
