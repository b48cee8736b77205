/*
 * Holds the offers of a run's shop and works out what an offer costs and which ones stay when the
 * shop is filled again. The add methods build an offer and pass it to insert_item, which keeps
 * null offers out and the list within SHOP_COUNT_MAX. Loading enforces the same two rules, so the
 * counting and resetting code can dereference offers without a check. Nothing here saves or raises
 * events; that is left to the callers.
 */
#include "game/backpack/model/shop/inven_shop_goods_list.h"

#include "engine/base/archive.h"
#include "game/backpack/model/items/equipment_data.h"
#include "game/backpack/model/shop/util_price.h"

namespace ns_inventory {

namespace {

// Shared by count_kept and reset_items, so the number counted is the number that a reset without
// force leaves.
bool survives_refresh(const offer_ptr& in_offer) { return in_offer->is_lock || in_offer->is_fixed; }

}  // namespace

void inven_shop_goods_data::fields(archive& a) {
    a("goods_type_", goods_type);
    a("sub_index_", sub_index);
    a("is_lock_", is_lock);
    a("is_free_", is_free);
    a("is_fixed_", is_fixed);
    a("first_entry_row_", first_entry_row);
    a("cost_fixed_", cost_fixed);
}

// The order of the checks sets the priority. Equipment without a normal price is not sold even
// when it is free or has a fixed cost, and free goes before cost_fixed. With a normal price of 8,
// a cost_fixed of 5 gives 5, while 0 or the default -1 gives 8.
std::optional<ns_reward::reward_data> inven_shop_goods_data::cost_data() const {
    using ns_shop_equipment::util_price;
    if (goods_type == type::SLOT_ADD) return util_price::cost_data_slot_add();
    if (goods_type != type::EQUIPMENT) return std::nullopt;

    const util_price::price normal = util_price::calc_buy_cost(sub_index);
    if (!normal) return std::nullopt;
    if (is_free) return ns_equipment::run_coins(0);
    return cost_fixed > 0 ? ns_equipment::run_coins(cost_fixed) : normal;
}

void inven_shop_goods_list::fields(archive& a) {
    a("items_", items_);
    a("did_use_", did_use);
    a("did_add_tuto_free_", did_add_tuto_free);
    a("did_add_fixed_", did_add_fixed);
    // While writing, the flag is stored only when it is set; while reading, it is asked for every
    // time.
    if (a.is_reading() || did_fill) a("did_fill_", did_fill);
    if (!a.is_reading()) return;
    // Null entries go before the cut to size, or they would take places from real offers. The
    // resize can only shorten, since is_full means at least SHOP_COUNT_MAX entries; without that
    // test it would pad a short list with null offers.
    std::erase(items_, nullptr);
    if (is_full()) items_.resize(inventory_enum::SHOP_COUNT_MAX);
}

int inven_shop_goods_list::count_kept() const {
    return static_cast<int>(std::ranges::count_if(items_, survives_refresh));
}

bool inven_shop_goods_list::is_lock_exist() const {
    return std::ranges::any_of(items_, &inven_shop_goods_data::is_lock);
}

bool inven_shop_goods_list::is_fixed_exist() const {
    return std::ranges::any_of(items_, &inven_shop_goods_data::is_fixed);
}

bool inven_shop_goods_list::has_slot_add() const {
    return std::ranges::count(items_, inven_shop_goods_data::type::SLOT_ADD,
                              &inven_shop_goods_data::goods_type) > 0;
}

// Compares pointers, not contents, so two offers for the same equipment index are different
// entries.
int inven_shop_goods_list::index_of(const offer_ptr& in_offer) const {
    const auto found = std::ranges::find(items_, in_offer);
    return found == items_.end() ? -1 : static_cast<int>(found - items_.begin());
}

bool inven_shop_goods_list::insert_item(int in_place, offer_ptr in_offer) {
    // A place equal to item_count appends: with 3 offers and room left, 0 to 3 are accepted and 4
    // is refused.
    if (!in_offer || in_place < 0 || in_place > item_count() || is_full()) return false;
    items_.insert(items_.begin() + in_place, std::move(in_offer));
    return true;
}

bool inven_shop_goods_list::add_item_equipment(int in_equipment_index, bool in_is_free) {
    const inven_shop_goods_data offer{.sub_index = in_equipment_index, .is_free = in_is_free};
    return in_equipment_index >= 0 &&
           insert_item(item_count(), std::make_shared<inven_shop_goods_data>(offer));
}

bool inven_shop_goods_list::add_item_slot_add() {
    const inven_shop_goods_data offer{.goods_type = inven_shop_goods_data::type::SLOT_ADD, .sub_index = 0};
    return insert_item(item_count(), std::make_shared<inven_shop_goods_data>(offer));
}

bool inven_shop_goods_list::insert_item_equipment_fixed(int in_place, int in_equipment_index,
                                                        int in_first_entry_row, int in_cost) {
    const inven_shop_goods_data offer{.sub_index = in_equipment_index,
                                      .is_fixed = true,
                                      .first_entry_row = in_first_entry_row,
                                      .cost_fixed = in_cost};
    return in_equipment_index >= 0 && insert_item(in_place, std::make_shared<inven_shop_goods_data>(offer));
}

bool inven_shop_goods_list::remove_item(const offer_ptr& in_offer) {
    const int place = index_of(in_offer);
    if (place >= 0) items_.erase(items_.begin() + place);
    return place >= 0;
}

void inven_shop_goods_list::reset_items(bool in_is_force) {
    std::erase_if(items_, [&](const offer_ptr& offer) { return in_is_force || !survives_refresh(offer); });
}

void inven_shop_goods_list::reset(bool in_is_force) {
    // The offers must be reset first, because is_full below has to count only those that stay.
    reset_items(in_is_force);
    did_use = did_add_tuto_free = did_add_fixed = false;
    did_fill = is_full();  // with nothing left to draw, a restart must not draw either
}

}  // namespace ns_inventory
