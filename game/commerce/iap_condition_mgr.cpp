/*
 * show_overview ignores its index and returns false.
 */
#include "game/commerce/iap_condition_mgr.h"

namespace ns_iap_condition {

bool iap_condition_mgr::show_overview(int) { return false; }

}  // namespace ns_iap_condition
