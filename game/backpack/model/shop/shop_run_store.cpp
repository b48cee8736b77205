/*
 * Changes the run's coins, slot tokens, refresh counts and shop flags, and saves them. The count
 * setters go through set_count, whose result tells them whether to raise an event, so setting the
 * same value again neither saves nor notifies.
 */
#include "game/backpack/model/shop/shop_run_store.h"

#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/save/saved_counts.h"

namespace ns_shop_equipment {

// Values below 0 are lifted after limit_counts has run, so a count of -3 ends as 0.
void shop_run_data::repair() {
    ns_save_data::limit_counts(coin, inven_slot, shop_refresh_count, shop_refresh_count_free);
    for (int* count : {&coin, &inven_slot, &shop_refresh_count, &shop_refresh_count_free})
        *count = std::max(*count, 0);
}

bool shop_run_store::set_count(int& inout_count, int in_value) {
    if (in_value == inout_count) return false;
    inout_count = std::max(in_value, 0);
    save_shop();
    return true;
}

void shop_run_store::set_coin(int in_coin) {
    // set_count has saved by the time the event is raised, so listeners find the new amount in the
    // store.
    if (set_count(edit_shop_data().coin, in_coin)) shop_equipment_mgr::instance().event_coin_refresh.raise();
}

void shop_run_store::set_inven_slot(int in_count) {
    if (set_count(edit_shop_data().inven_slot, in_count)) {
        ns_inventory::inventory_mgr::instance().event_refresh.raise(team_type::MY_TEAM);
    }
}

void shop_run_store::set_shop_refresh_count(int in_count) {
    set_count(edit_shop_data().shop_refresh_count, in_count);
}

void shop_run_store::set_shop_refresh_count_free(int in_count) {
    set_count(edit_shop_data().shop_refresh_count_free, in_count);
}

void shop_run_store::set_did_use_shop(bool in_did) {
    inven_shop_goods_list().did_use = in_did;
    save_shop();
}

// Starts both refresh counts anew before the offers. The list's own reset then clears did_use, so
// it needs no step here.
void shop_run_store::reset_use_shop(bool in_is_force) {
    set_shop_refresh_count(0);
    set_shop_refresh_count_free(calc_shop_refresh_count_free());
    reset_shop_goods_list(in_is_force);
}

void shop_run_store::reset_shop_goods_list(bool in_is_force) {
    inven_shop_goods_list().reset(in_is_force);
    save_shop();
}

}  // namespace ns_shop_equipment
