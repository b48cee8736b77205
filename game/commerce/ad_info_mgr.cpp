/*
 * Both resets are empty here and leave all state unchanged.
 */
#include "game/commerce/ad_info_mgr.h"

namespace ns_ad {

void ad_info_mgr::reset_items() {}

void ad_info_mgr::reset_stamp_daily() {}

}  // namespace ns_ad
