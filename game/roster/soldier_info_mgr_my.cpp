/*
 * Both checks have empty bodies, so calling them changes nothing.
 */
#include "game/roster/soldier_info_mgr_my.h"

namespace ns_unit::soldier {

void soldier_info_mgr_my::check_exception() {}

void soldier_info_mgr_my::check_exception_default() {}

}  // namespace ns_unit::soldier
