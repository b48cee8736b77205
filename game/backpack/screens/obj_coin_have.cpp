/*
 * Feeds the shop's coin balance into the inherited goods counter and refreshes it on each coin
 * event of the shop, besides whatever the base class listens to.
 */
#include "game/backpack/screens/obj_coin_have.h"

#include "engine/scene/binder.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"

namespace ns_inventory::arrange_shop {

REGISTER_COMPONENT(ns_inventory::arrange_shop::obj_coin_have);

void obj_coin_have::listen() {
    run_goods_counter::listen();
    on(ns_shop_equipment::shop_equipment_mgr::instance().event_coin_refresh, [this] { refresh(true); });
}

int obj_coin_have::amount_held() const {
    return ns_shop_equipment::shop_equipment_mgr::instance().get_coin();
}

}  // namespace ns_inventory::arrange_shop
