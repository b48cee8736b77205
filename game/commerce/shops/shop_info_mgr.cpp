/*
 * Keeps, for each shop, how many units of each row were bought, and saves after each change to
 * those counts or to the period. The six shops share the abstract class and differ in the category
 * they report. A reset asks shop_mgr for the row behind each stored count, because the reset type
 * is in the table and not in the save. The show type sits beside the saved data but is cleared by
 * init and never written out.
 */
#include "game/commerce/shops/shop_info_mgr.h"

#include "game/commerce/shops/shop_mgr.h"
#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_shop::shop_info_mgr<ns_shop::shop_enum::category::TRADING>)
CREATE_MANAGER(ns_shop::shop_info_mgr<ns_shop::shop_enum::category::SOLDIER_SHOP>)
CREATE_MANAGER(ns_shop::shop_info_mgr<ns_shop::shop_enum::category::PVP>)
CREATE_MANAGER(ns_shop::shop_info_mgr<ns_shop::shop_enum::category::VELL_SHOP>)
CREATE_MANAGER(ns_shop::shop_info_mgr<ns_shop::shop_enum::category::MILEAGE>)
CREATE_MANAGER(ns_shop::shop_info_mgr<ns_shop::shop_enum::category::MILEAGE_PICKUP>)

namespace ns_shop {

void shop_info::fields(archive& a) {
    a("category_", category);
    a("index_", index);
    a("buy_count_e_", buy_count);
}

void shop_info_mgr_abstract::saved_data::fields(archive& a) {
    a("items", items);
    a("record_count", record_count);
    a("period", period);
}

void shop_info_mgr_abstract::init() {
    data_ = {};
    show_type_ = -1;
}

bool shop_info_mgr_abstract::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    // The total and each row's count pass through limit_counts before anything reads them.
    ns_save_data::limit_counts(data_.record_count);
    for (auto& [key, each] : data_.items) ns_save_data::limit_counts(each.buy_count);
    return true;
}

int shop_info_mgr_abstract::get_buy_count(int in_index) const {
    const shop_info* item = data_.items.get_item(in_index);
    return item ? item->buy_count : 0;
}

bool shop_info_mgr_abstract::add_buy_count(int in_index, int in_count) {
    if (in_index < 0 || in_count < 1) return false;
    // Stores the new sum under the row's index: with 3 bought, adding 2 writes 5. The lifetime
    // total rises by the same 2, and reset_items never lowers it.
    data_.items.add(in_index, {category(), in_index, get_buy_count(in_index) + in_count});
    data_.record_count += in_count;
    save();
    return true;
}

bool shop_info_mgr_abstract::reset_items(shop_enum::reset_type in_reset_type) {
    bool did_reset = false;
    // Works on a copy of the index list, since remove changes the items while the loop runs.
    for (const int index : std::vector(data_.items.index_list())) {
        // For the featured soldier's index this gives a row only while a soldier is featured, and
        // that row's reset type is NONE, so timed resets leave its count alone.
        const shop_data* row = shop_mgr::instance().get_data(category(), index);
        if (row && row->reset_type == in_reset_type) did_reset = data_.items.remove(index);
    }
    if (did_reset) save();
    return did_reset;
}

void shop_info_mgr_abstract::set_period(int in_period) {
    data_.period = in_period;
    save();
}

}  // namespace ns_shop
