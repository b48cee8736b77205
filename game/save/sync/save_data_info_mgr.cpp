/*
 * Stores two flags about the state of the local files, and saves itself when set_did_save_properly
 * changes the first.
 */
#include "game/save/sync/save_data_info_mgr.h"

#include "game/net/session/session.h"

CREATE_MANAGER(ns_save_data::save_data_info_mgr)

namespace ns_save_data {

void save_data_info_mgr::saved_data::fields(archive& a) {
    a("did_save_properly", did_save_properly);
    a("did_save_properly_for_pick", did_save_properly_for_pick);
}

// Applies only to the server's first database.
bool save_data_info_mgr::did_save_properly_for_pick() const {
    // With a database index of 1 the result is true even if the flag is false; with 0 the flag
    // decides.
    return ns_network::session::instance().db_index() != 0 || data_.did_save_properly_for_pick;
}

void save_data_info_mgr::set_did_save_properly(bool in_did) {
    if (data_.did_save_properly == in_did) return;
    data_.did_save_properly = in_did;
    save(true);
}

}  // namespace ns_save_data
