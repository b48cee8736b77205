#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "game/backpack/model/inventory_enum.h"
#include "game/economy/rewards/reward_data.h"

class archive;

namespace ns_inventory {

// One offer of the run's shop. Offers are shared and compared by identity; only the lock changes.
struct inven_shop_goods_data {
    using type = inventory_enum::inven_shop_goods_type;

    type goods_type = type::EQUIPMENT;
    int sub_index = -1;  // the item's equipment index; 0 for slot tokens
    bool is_lock = false;
    bool is_free = false;
    bool is_fixed = false;  // from the first-entry table; stays like a locked offer
    int first_entry_row = -1;
    int cost_fixed = -1;  // above 0: replaces the computed price

    void fields(archive& a);
    std::optional<ns_reward::reward_data> cost_data() const;  // 0 coins is free; none is not for sale
};

using offer_ptr = std::shared_ptr<inven_shop_goods_data>;

// The offers of one mode's shop, in display order. Saved with the run.
class inven_shop_goods_list {
  public:
    bool did_use = false;   // the shop was visited on this floor or round
    bool did_fill = false;  // its offers were drawn on this floor or round; a restart must not redraw them
    bool did_add_tuto_free = false;
    bool did_add_fixed = false;

    void fields(archive& a);

    const std::vector<offer_ptr>& items() const { return items_; }
    int item_count() const { return static_cast<int>(items_.size()); }
    bool is_empty() const { return items_.empty(); }
    bool is_full() const { return item_count() >= inventory_enum::SHOP_COUNT_MAX; }
    int count_kept() const;  // offers that survive a refresh
    bool is_lock_exist() const;
    bool is_fixed_exist() const;
    bool has_slot_add() const;
    int index_of(const offer_ptr& in_offer) const;  // -1 when not held

    // A full list refuses all of these.
    bool insert_item(int in_place, offer_ptr in_offer);
    bool add_item_equipment(int in_equipment_index, bool in_is_free = false);
    bool add_item_slot_add();
    bool insert_item_equipment_fixed(int in_place, int in_equipment_index, int in_first_entry_row,
                                     int in_cost);

    bool remove_item(const offer_ptr& in_offer);
    void reset_items(bool in_is_force);  // without force, locked and fixed offers stay
    void reset(bool in_is_force);        // also starts the flags anew

  private:
    std::vector<offer_ptr> items_;
};

}  // namespace ns_inventory
