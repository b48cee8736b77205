/*
 * Reads hero rows from JSON on top of the common unit columns; a row keeps the job's language key,
 * so job() looks its text up at each call.
 */
#include "game/roster/hero/hero_data.h"

#include "game/device/lang/lang_mgr.h"

REGISTER_TABLE(ns_unit::hero::local_data);

namespace ns_unit::hero {

void json_data::fields(archive& a) {
    unit_json_data::fields(a);
    a("j", j);
}

hero_data::hero_data(const json_data& in_row) : job_lang(in_row.j) {
    set_base_info(in_row);
    set_base_stat(in_row);
}

std::string hero_data::job() const { return lang_mgr::instance().get_text(job_lang); }

}  // namespace ns_unit::hero
