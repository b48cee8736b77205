/*
 * Keeps one buy count per product id. Both ways of writing go through add_item, so negative counts
 * and products outside the catalogue don't get in.
 */
#include "game/commerce/purchases/iap_info_mgr.h"

#include "game/commerce/purchases/iap_data.h"

CREATE_MANAGER(ns_iap::iap_info_mgr)

namespace ns_iap {

bool iap_info_mgr::add_item(std::string_view in_product_id, int in_buy_count) {
    if (in_buy_count < 0 || !local_iap_data::instance().get_data(in_product_id)) return false;
    items_[std::string(in_product_id)] = in_buy_count;
    return true;
}

// Adds to the present count, which is 0 for a product without an entry: 2 bought and 3 more store
// 5.
bool iap_info_mgr::add_buy_count(std::string_view in_product_id, int in_count) {
    return in_count >= 1 && add_item(in_product_id, get_buy_count(in_product_id) + in_count);
}

int iap_info_mgr::get_buy_count(std::string_view in_product_id) const {
    const auto found = items_.find(in_product_id);
    return found == items_.end() ? 0 : found->second;
}

}  // namespace ns_iap
