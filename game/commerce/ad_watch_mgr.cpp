/*
 * Reports that no ad is playing, whatever was called before.
 */
#include "game/commerce/ad_watch_mgr.h"

namespace ns_ad {

bool ad_watch_mgr::is_playing() const { return false; }

}  // namespace ns_ad
