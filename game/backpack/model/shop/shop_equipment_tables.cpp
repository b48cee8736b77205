/*
 * Maps the columns of the shop's tables to fields and answers lookups by stage, floor, round or
 * pool. The lookups share two helpers: select_shop_rows gathers the rows that pass a test, and
 * find_shop_row takes the first of them, so row order decides when ranges overlap. A lookup for a
 * single row gives null when nothing matches, and callers must test for that.
 */
#include "game/backpack/model/shop/shop_equipment_tables.h"

REGISTER_TABLE(ns_shop_equipment::local_data_pool);
REGISTER_TABLE(ns_shop_equipment::local_data_pool_pvp);
REGISTER_TABLE(ns_shop_equipment::local_data_first_entry);
REGISTER_TABLE(ns_shop_equipment::local_data);

namespace ns_shop_equipment {

namespace {

// Tests the rows in the order of index_list. Each listed key must have a row, because the
// predicate gets it without a null check. The result points to the table's rows and copies none of
// them.
template <class Row, class Predicate>
std::vector<const Row*> select_shop_rows(const local_json_data::local_data_abstract<Row>& in_table,
                                         Predicate in_predicate) {
    std::vector<const Row*> rows;
    for (const int key : in_table.index_list()) {
        if (const Row* row = in_table.get_data_using_list_index(key); in_predicate(*row)) rows.push_back(row);
    }
    return rows;
}

template <class Row, class Predicate>
const Row* find_shop_row(const local_json_data::local_data_abstract<Row>& in_table, Predicate in_predicate) {
    const auto rows = select_shop_rows(in_table, in_predicate);
    return rows.empty() ? nullptr : rows.front();
}

// Sorts its own list of pointers, so the table keeps its order. Rows with the same floor_min may
// come out either way, as std::ranges::sort is not stable.
std::vector<const shop_equipment_pool_data*> sorted_by_floor(
    std::vector<const shop_equipment_pool_data*> in_rows) {
    std::ranges::sort(in_rows, {}, &shop_equipment_pool_data::floor_min);
    return in_rows;
}

}  // namespace

void shop_equipment_pool_data::fields(archive& a) {
    a("st_mn", stage_min);
    a("st_mx", stage_max);
    a("fl_mn", floor_min);
    a("fl_mx", floor_max);
    // The column numbers start at 1 and the array at 0, so "tr_1" fills percents[0].
    a("tr_1", percents[0]);
    a("tr_2", percents[1]);
    a("tr_3", percents[2]);
    a("tr_4", percents[3]);
}

void first_entry_slot_data::fields(archive& a) {
    a("i", index);
    a("st", stage);
    a("fl", floor);
    a("sl", slot);
    a("t", type);
    a("tr", tier);
    a("cl", compose_lv);
    a("pr", price_sheet);
    // Going through an int lets one code path read and write the flag as a number: true is written
    // as 1, and a number above 0 is read as true.
    int repeat = is_repeat;
    a("rp", repeat);
    is_repeat = repeat > 0;
}

// Stage, floor and slot count from 1. A row whose index, stage, floor, type or tier was left at
// its default fails here, while compose_lv and price_sheet are not checked.
bool first_entry_slot_data::is_valid() const {
    return index >= 0 && stage >= 1 && floor >= 1 && slot >= 1 && type != equipment_enum::type::NONE &&
           tier >= 0;
}

void shop_equipment_data::fields(archive& a) {
    a("pl", pool_id);
    a("fl_mn", floor_min);
    a("fl_mx", floor_max);
    a("rf_c", refresh_cost);
}

// Both ranges include their ends: a row for stages 1 to 10 and floors 3 to 5 answers stage 10,
// floor 5. A floor below 1 matches no row.
const shop_equipment_pool_data* local_data_pool::get_data_using_floor(int in_floor, int in_stage) const {
    return find_shop_row(
        *this, [&](const auto& row) { return row.is_exist_stage(in_stage) && row.is_exist_floor(in_floor); });
}

// The start of the last band serves as the stage, since it lies inside that band. With bands 1 to
// 10 and 11 to 999, stage 11 is looked up.
const shop_equipment_pool_data* local_data_pool::get_data_using_floor_band_last(int in_floor) const {
    return get_data_using_floor(in_floor, stage_band_last());
}

std::vector<const shop_equipment_pool_data*> local_data_pool::get_data_list_using_stage(int in_stage) const {
    return sorted_by_floor(
        select_shop_rows(*this, [&](const auto& row) { return row.is_exist_stage(in_stage); }));
}

// Takes the highest stage_min of all rows, so the table need not be sorted by stage.
int local_data_pool::stage_band_last() const {
    int last = -1;
    for (const int key : index_list()) last = std::max(last, get_data_using_list_index(key)->stage_min);
    return last;
}

// Rounds are matched against the floor columns, and the stage columns play no part.
const shop_equipment_pool_data* local_data_pool_pvp::get_data_using_round(int in_round) const {
    return find_shop_row(*this, [&](const auto& row) { return row.is_exist_floor(in_round); });
}

std::vector<const shop_equipment_pool_data*> local_data_pool_pvp::get_data_list() const {
    return sorted_by_floor(select_shop_rows(*this, [](const auto&) { return true; }));
}

const first_entry_slot_data* local_data_first_entry::find(int in_stage, int in_floor) const {
    return find_shop_row(*this,
                         [&](const auto& row) { return row.stage == in_stage && row.floor == in_floor; });
}

std::optional<first_entry_slot_data> local_data_first_entry::make_data(first_entry_slot_data& in_row) {
    return in_row.is_valid() ? std::optional(in_row) : std::nullopt;
}

const shop_equipment_data* local_data::get_data_using_pool(int in_pool_id, int in_floor) const {
    // A row without a pool keeps pool_id -1, so -1 is turned away before the search can match it.
    if (in_pool_id < 0 || in_floor < 1) return nullptr;
    return find_shop_row(*this, [&](const auto& row) {
        return row.pool_id == in_pool_id && row.floor_min <= in_floor && in_floor <= row.floor_max;
    });
}

}  // namespace ns_shop_equipment
