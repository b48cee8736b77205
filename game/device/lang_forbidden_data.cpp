/*
 * Turns rows of JSON into upper-case forbidden words and has the manager build its index once
 * loading is complete.
 */
#include "game/device/lang_forbidden_data.h"

#include "engine/base/letters.h"
#include "engine/base/utf8.h"
#include "game/device/lang_forbidden_mgr.h"

namespace ns_lang_forbidden {

void json_data::fields(archive& a) {
    a("t", t);
    a("s", s);
}

std::optional<lang_forbidden_data> local_data::make_data(json_data& in_row) {
    lang_forbidden_data data{static_cast<lang_forbidden_enum::type>(in_row.t), code_points(upper_case(in_row.s))};
    // Empty and repeated words are dropped; of repeated ones the first row stays, with its type.
    if (data.str.empty() || !seen_.insert(data.str).second) return {};
    return data;
}

void local_data::load_complete() {
    seen_.clear();
    lang_forbidden_mgr::instance().build_index();
}

}  // namespace ns_lang_forbidden
