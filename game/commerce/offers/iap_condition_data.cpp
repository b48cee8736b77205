/*
 * Creates the three milestone table managers and ties each field of a row to the short key that
 * names it in the archive.
 */
#include "game/commerce/offers/iap_condition_data.h"

CREATE_MANAGER(ns_iap_condition::local_data_stage)
CREATE_MANAGER(ns_iap_condition::local_data_dungeon_day)
CREATE_MANAGER(ns_iap_condition::local_data_soldier)

namespace ns_iap_condition {

void iap_condition_data::fields(archive& a) {
    a("i", index);
    a("t", type);
    a("t_s", type_sub);
    a("i_s", index_sub);
    a("v", value);
}

}  // namespace ns_iap_condition
