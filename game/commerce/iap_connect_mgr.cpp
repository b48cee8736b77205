/*
 * The delayed request returns false at once, without waiting or asking.
 */
#include "game/commerce/iap_connect_mgr.h"

namespace ns_iap {

bool iap_connect_mgr::purchase_info_get_after_delay() { return false; }

}  // namespace ns_iap
