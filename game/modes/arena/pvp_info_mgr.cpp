#include "game/modes/arena/pvp_info_mgr.h"

namespace ns_pvp {

void pvp_info_mgr::saved_data::fields(archive& a) {
    a("coin", shop.coin);
    a("inven_slot", shop.inven_slot);
    a("shop_show_count", shop_show_count);
    a("shop_refresh_count", shop.shop_refresh_count);
    a("inven_shop_goods_list", shop.inven_shop_goods_list);
}

void pvp_info_mgr::init() {
    data_ = {};
    round_ = 0;
}

bool pvp_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    data_.shop.repair();
    data_.shop_show_count = std::max(data_.shop_show_count, 0);
    return true;
}

void pvp_info_mgr::set_shop_show_count(int in_count) {
    if (in_count == data_.shop_show_count) return;
    data_.shop_show_count = std::max(in_count, 0);
    save();
}

}  // namespace ns_pvp
