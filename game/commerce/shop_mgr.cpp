#include "game/commerce/shop_mgr.h"

namespace ns_shop {

void shop_mgr::reset_items(shop_enum::reset_type) {}

}  // namespace ns_shop
