/*
 * Opens the shop page through the popup manager. The page goes in as the first popup argument and
 * a starting tab, where the caller names one, as the second, so their order matters to the reader
 * of the arguments.
 */
#include "game/commerce/shop_mgr.h"

#include "game/ui/popups/popup_mgr.h"

namespace ns_shop {

void shop_mgr::reset_items(shop_enum::reset_type) {}

bool shop_mgr::show_shop_page(shop_enum::page_type in_page) {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::SHOP_PAGE, {in_page});
}

bool shop_mgr::show_shop_page(shop_enum::page_type in_page, shop_enum::part_pick_type in_tab) {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::SHOP_PAGE, {in_page, in_tab});
}

}  // namespace ns_shop
