/*
 * Holds the tower's saved state, repairs it on loading and derives the shop level from the
 * recovery count.
 */
#include "game/modes/dungeons/dungeon_vell_info_mgr.h"

#include "game/modes/dungeons/dungeon_vell_enum.h"

namespace ns_dungeon_vell {

void dungeon_vell_info_mgr::saved_data::fields(archive& a) {
    a("recover_count", recover_count);
    a("coin", shop.coin);
    a("inven_slot", shop.inven_slot);
    a("shop_refresh_count", shop.shop_refresh_count);
    a("inven_shop_goods_list", shop.inven_shop_goods_list);
}

bool dungeon_vell_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    // The shop is repaired and a negative count raised to 0 before use, which keeps shop_level()
    // from falling below 1.
    data_.shop.repair();
    data_.recover_count = std::max(data_.recover_count, 0);
    return true;
}

void dungeon_vell_info_mgr::set_recover_count(int in_count) {
    if (in_count == data_.recover_count) return;
    data_.recover_count = std::max(in_count, 0);
    save();
}

int dungeon_vell_info_mgr::shop_level() const {
    // A count of 0 gives level 1, 3 gives 4, and 6 or more stays at 7.
    return dungeon_vell_enum::SHOP_LEVEL_MIN +
           std::min(recover_count(), dungeon_vell_enum::SHOP_LEVEL_MAX - dungeon_vell_enum::SHOP_LEVEL_MIN);
}

void dungeon_vell_info_mgr::reset_daily() {}

void dungeon_vell_info_mgr::reset_season() {
    data_ = {};
    save(true, true);
}

}  // namespace ns_dungeon_vell
