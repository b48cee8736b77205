/*
 * Reads the rows of the ad table, checks them after loading and finds them by placement. Rows are
 * keyed by list index, not by placement, so a lookup scans them and returns the first match.
 */
#include "game/commerce/ads/ad_data.h"

#include "engine/base/format_text.h"
#include "game/save/tables/table_registry.h"

REGISTER_TABLE(ns_ad::local_data);

namespace ns_ad {

void ad_data::fields(archive& a) {
    a("i", index);
    a("c", max_count);
    a("ct", cooltime);
    a("v", value);
}

const ad_data* local_data::get_data_using_ad_index(ad_enum::index in_index) const {
    // Without this, a row left at its default index NONE would match.
    if (in_index == ad_enum::index::NONE) return nullptr;
    for (const int key : index_list()) {
        if (const ad_data* row = get_data_using_list_index(key); row->index == in_index) return row;
    }
    return nullptr;
}

void local_data::load_complete() {
    // A malformed row is reported but stays in the table.
    for (const int key : index_list()) {
        if (!get_data_using_list_index(key)->is_well_formed())
            report_error(format_text("row {} needs c >= 1, ct >= 0 and v >= 1", key));
    }
}

}  // namespace ns_ad
