/*
 * Answers false to each stamp call, without showing or checking anything.
 */
#include "game/commerce/ad_mgr.h"

namespace ns_ad {

bool ad_mgr::show_stamp() { return false; }

bool ad_mgr::show_stamp_get() { return false; }

bool ad_mgr::is_stamp_reward_take_enable() const { return false; }

}  // namespace ns_ad
