/*
 * Keeps reset() as an empty call that changes no state.
 */
#include "game/commerce/ad_cooltime_mgr.h"

namespace ns_ad {

void ad_cooltime_mgr::reset() {}

}  // namespace ns_ad
