/*
 * Remembers the latest arena purchase and can undo it. record stores the offer with the item's
 * indices and merge level, the round and the make_generation; is_cancelable compares all of them
 * with the present state, calc_refund relies on that check, and do_cancel pays first and then puts
 * the offer back. A stale record needs no clearing, because a changed round or generation makes
 * the comparison fail.
 */
#include "game/backpack/model/shop/util_buy_cancel.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/items/equipment_info.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/backpack/model/shop/util_payment.h"
#include "game/modes/arena/pvp_info_mgr.h"

namespace ns_shop_equipment {

using ns_pvp::pvp_info_mgr;

void util_buy_cancel::record(ns_inventory::offer_ptr in_offer, int in_place, const equipment_info& in_item) {
    // Dropped before the scene check, so a purchase outside the arena also ends the earlier one's
    // refund.
    last_.reset();
    if (!ns_scene::scene_mgr::instance().is_current_scene_pvp()) return;
    last_ = {.offer = std::move(in_offer),
             .place = in_place,
             .inventory_index = in_item.inventory_index(),
             .equipment_index = in_item.equipment_index(),
             .compose_lv = in_item.compose_lv(),
             .round = pvp_info_mgr::instance().round(),
             .make_generation = shop_equipment_mgr::instance().make_generation()};
}

bool util_buy_cancel::is_cancelable(const equipment_info& in_item) const {
    if (!last_ || !ns_scene::scene_mgr::instance().is_current_scene_pvp()) return false;
    const bool is_same_item = in_item.inventory_index() == last_->inventory_index &&
                              in_item.equipment_index() == last_->equipment_index &&
                              in_item.compose_lv() == last_->compose_lv;
    const bool is_same_shop = pvp_info_mgr::instance().round() == last_->round &&
                              shop_equipment_mgr::instance().make_generation() == last_->make_generation;
    return is_same_item && is_same_shop && !pvp_info_mgr::instance().inven_shop_goods_list().is_full();
}

std::optional<ns_reward::reward_data> util_buy_cancel::calc_refund(const equipment_info& in_item) const {
    return is_cancelable(in_item) ? last_->offer->cost_data() : std::nullopt;
}

bool util_buy_cancel::do_cancel(const equipment_info& in_item) {
    const auto refund = calc_refund(in_item);
    // The coins are granted before the list is touched, so a failed grant leaves the offers and
    // the record as they were.
    if (!refund || !util_payment::grant(*refund, "shop_equipment_buy_cancel")) return false;

    pvp_info_mgr& arena = pvp_info_mgr::instance();
    // The list may be shorter than at the purchase, so the place is capped: place 4 with two
    // offers left inserts at 2, the end.
    arena.inven_shop_goods_list().insert_item(std::min(last_->place, arena.inven_shop_goods_count()),
                                              last_->offer);
    arena.save_shop();
    last_.reset();
    shop_equipment_mgr::instance().event_refresh.raise(false);
    return true;
}

}  // namespace ns_shop_equipment
