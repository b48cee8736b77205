#pragma once

#include "game/backpack/model/backpack_fwd.h"
#include "game/backpack/model/shop/inven_shop_goods_list.h"

namespace ns_shop_equipment {

// In the arena, selling the item bought last takes the purchase back: the full price is refunded and the
// offer returns. That ends when the item is merged, the round ends or the offers are refilled. It is not
// saved.
class util_buy_cancel {
  public:
    using equipment_info = ns_equipment::equipment_info;

    void record(ns_inventory::offer_ptr in_offer, int in_place, const equipment_info& in_item);
    bool is_cancelable(const equipment_info& in_item) const;
    std::optional<ns_reward::reward_data> calc_refund(const equipment_info& in_item) const;
    bool do_cancel(const equipment_info& in_item);  // the caller removes the item

  private:
    struct purchase {
        ns_inventory::offer_ptr offer;
        int place;
        int inventory_index;
        int equipment_index;
        int compose_lv;
        int round;
        int make_generation;
    };

    std::optional<purchase> last_;
};

}  // namespace ns_shop_equipment
