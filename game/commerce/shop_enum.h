#pragma once

namespace ns_shop {

// Shop categories and reset periods. Saves, tables and the server store these numbers.
struct shop_enum {
    enum class category : int {
        NONE = -1,
        TRADING,
        SOLDIER_SHOP,
        PVP,
        VELL_SHOP,
        MILEAGE,
        MILEAGE_PICKUP,
        END
    };
    enum class page_type : int { PICK, SHOP };
    enum class part_shop_type : int { NORMAL, PACKAGE };
    enum class part_pick_type : int { SOLDIER_NORMAL, SOLDIER_PICKUP, JEWEL_NORMAL };
    enum class reset_type : int { NONE, DAILY, WEEKLY, MONTHLY, SPECIAL, SEASON };
};

}  // namespace ns_shop
