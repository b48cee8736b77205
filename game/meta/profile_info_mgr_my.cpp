/*
 * Answers count with a constant 0 and reads no state.
 */
#include "game/meta/profile_info_mgr_my.h"

namespace ns_profile {

int profile_info_mgr_my::count() const { return 0; }

}  // namespace ns_profile
