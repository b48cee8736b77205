/*
 * Reads the cost tables for level, soul and transcendence and finds the row for a level, a grade,
 * or a grade with its next step. A lookup without a match gives null.
 */
#include "game/roster/soldiers/tables/soldier_cost_tables.h"

#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_unit::soldier::local_data_lv);
REGISTER_TABLE(ns_unit::soldier::local_data_soul);
REGISTER_TABLE(ns_unit::soldier::local_data_transcendence);

namespace ns_unit::soldier {

void soldier_data_lv::fields(archive& a) {
    a("lv", lv);
    a("e", need_exp);
    a("g", need_gold);
}

const soldier_data_lv* local_data_lv::get_data(int in_lv) const {
    // Level -1 is the default of a row that lacks the column, so it must not be searched for.
    return in_lv <= 0 ? nullptr : find_row(*this, [&](auto& in_row) { return in_row.lv == in_lv; });
}

// Starts from 0 again, so a reload with fewer levels lowers the maximum. Row order doesn't matter:
// levels 1, 3, 2 give 3.
void local_data_lv::load_complete() {
    lv_max_ = 0;
    for (int key : index_list()) lv_max_ = std::max(lv_max_, get_data_using_list_index(key)->lv);
}

void soldier_data_soul::fields(archive& a) {
    a("g", grade);
    a("st", stone_count);
    a("pw", powder_count);
}

const soldier_data_soul* local_data_soul::get_data(soldier_enum::grade in_grade) const {
    return find_row(*this, [&](auto& in_row) { return in_row.grade == in_grade; });
}

// A row without a grade or with a count below 1 gives no value.
std::optional<soldier_data_soul> local_data_soul::make_data(soldier_data_soul& in_row) {
    return in_row.is_valid() ? std::optional(in_row) : std::nullopt;
}

void soldier_data_transcendence::fields(archive& a) {
    a("tr", grade);
    a("lv", lv_next);
    a("m_c", main_count);
}

const soldier_data_transcendence* local_data_transcendence::get_data(soldier_enum::grade in_grade,
                                                                     int in_lv_next) const {
    if (in_grade == soldier_enum::grade::NONE || in_lv_next <= 0) return nullptr;
    return find_row(*this,
                    [&](auto& in_row) { return in_row.grade == in_grade && in_row.lv_next == in_lv_next; });
}

}  // namespace ns_unit::soldier
