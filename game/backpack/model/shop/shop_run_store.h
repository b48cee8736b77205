#pragma once

#include "game/backpack/model/shop/inven_shop_goods_list.h"

namespace ns_shop_equipment {

// The shop's share of a run's state. Each mode lists in its own saved record the fields that it keeps.
struct shop_run_data {
    int coin = 0;
    int inven_slot = 0;               // slot tokens bought and not yet spent
    int shop_refresh_count = 0;       // paid refreshes since the last reset
    int shop_refresh_count_free = 0;  // free refreshes left
    ns_inventory::inven_shop_goods_list inven_shop_goods_list;

    void repair();  // after loading: no count is negative
};

// Base of the four modes' stores, through which the shop reaches the current run's wallet and offers. Setters
// store negative values as 0, save, and notify the displays.
class shop_run_store {
  public:
    int coin() const { return shop_data().coin; }
    void set_coin(int in_coin);
    int inven_slot() const { return shop_data().inven_slot; }
    void set_inven_slot(int in_count);
    int shop_refresh_count() const { return shop_data().shop_refresh_count; }
    void set_shop_refresh_count(int in_count);
    int shop_refresh_count_free() const { return shop_data().shop_refresh_count_free; }
    void set_shop_refresh_count_free(int in_count);

    // After changing the list or a lock, call save_shop().
    ns_inventory::inven_shop_goods_list& inven_shop_goods_list() {
        return edit_shop_data().inven_shop_goods_list;
    }
    int inven_shop_goods_count() const { return shop_data().inven_shop_goods_list.item_count(); }
    bool is_shop_goods_lock_exist() const { return shop_data().inven_shop_goods_list.is_lock_exist(); }
    bool did_use_shop() const { return shop_data().inven_shop_goods_list.did_use; }
    void set_did_use_shop(bool in_did);

    // Starts a new floor, round or try: restarts the refresh counts and drops the offers, without force only
    // those that are neither locked nor fixed.
    void reset_use_shop(bool in_is_force);
    void reset_shop_goods_list(bool in_is_force);

    virtual int calc_shop_refresh_count_free() const { return 0; }  // granted at each reset
    virtual void save_shop() = 0;

  protected:
    ~shop_run_store() = default;
    virtual const shop_run_data& shop_data() const = 0;

  private:
    shop_run_data& edit_shop_data() { return const_cast<shop_run_data&>(shop_data()); }
    bool set_count(int& inout_count, int in_value);
};

}  // namespace ns_shop_equipment
