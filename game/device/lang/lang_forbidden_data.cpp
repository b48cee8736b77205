/*
 * Filters the rows of the forbidden word table and has them indexed. make_data() handles one row,
 * and load_complete() passes the finished table on to lang_forbidden_mgr.
 */
#include "game/device/lang/lang_forbidden_data.h"

#include "engine/base/letters.h"
#include "game/device/lang/lang_forbidden_mgr.h"

namespace ns_lang_forbidden {

void lang_forbidden_data::fields(archive& a) {
    a("t", type);
    a("s", str);
}

std::optional<lang_forbidden_data> local_data::make_data(lang_forbidden_data& in_row) {
    // Capitals come before the duplicate test, so words that differ only in case count as one, and
    // the type of the first row is kept.
    in_row.str = upper_case(in_row.str);
    if (in_row.str.empty() || !seen_.insert(in_row.str).second) return {};
    return std::move(in_row);
}

void local_data::load_complete() {
    seen_.clear();
    lang_forbidden_mgr::instance().build_index();
}

}  // namespace ns_lang_forbidden

REGISTER_TABLE(ns_lang_forbidden::local_data);
