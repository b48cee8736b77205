/*
 * has_pass_pvp returns false whatever the player owns.
 */
#include "game/commerce/iap_info_mgr.h"

namespace ns_iap {

bool iap_info_mgr::has_pass_pvp() const { return false; }

}  // namespace ns_iap
