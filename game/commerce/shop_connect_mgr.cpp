/*
 * Answers false at once and sends no request.
 */
#include "game/commerce/shop_connect_mgr.h"

namespace ns_shop {

bool shop_connect_mgr::config_get_after_delay() { return false; }

}  // namespace ns_shop
