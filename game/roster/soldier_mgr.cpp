/*
 * Gives null, the answer for no soldier, to every index.
 */
#include "game/roster/soldier_mgr.h"

namespace ns_unit::soldier {

const unit_local_data* soldier_mgr::get_data(int) const { return nullptr; }

}  // namespace ns_unit::soldier
