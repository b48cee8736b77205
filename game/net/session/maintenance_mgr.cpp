/*
 * Works out which maintenance state applies to this device and ends the session when play has to
 * stop.
 */
#include "game/net/session/maintenance_mgr.h"

#include "game/net/session/session.h"

CREATE_MANAGER(ns_maintenance::maintenance_mgr)

namespace ns_maintenance {

maintenance_enum::type maintenance_mgr::type() const {
    // A master keeps a notice, but a stop becomes NONE.
    if (is_master_) return type_ == kind::MAINTENANCE_NOTICE ? type_ : kind::NONE;
    return is_maintenance_using_gate_info_ ? kind::MAINTENANCE : type_;
}

void maintenance_mgr::do_process() {
    event_refesh.raise();
    if (type() == kind::MAINTENANCE)
        ns_network::session::instance().server_exception(ns_network::session::exception_type::MAINTENANCE);
}

}  // namespace ns_maintenance
