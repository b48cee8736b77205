/*
 * Keeps the owned cosmetics and the worn one, and reports changes through two hooks. The base
 * class changes the data first and then calls on_item_change or on_equip_change; profile_store
 * answers them by saving and raising its manager's refresh event. Loading goes through load, which
 * restores the rule that the default is owned and the worn item exists.
 */
#include "game/meta/collections/cosmetics/cosmetic_store.h"

#include <algorithm>

#include "game/meta/collections/cosmetics/cosmetic_mgr.h"
#include "game/save/save_data_mgr.h"

namespace ns_cosmetic {

void cosmetic_info::fields(archive& a) { a("index_", index), a("is_new_", is_new); }

int cosmetic_store::count() const {
    return static_cast<int>(
        std::ranges::count_if(index_list(), [this](int in_index) { return is_offered(in_index); }));
}

bool cosmetic_store::add_item(int in_index, bool in_is_init) {
    if (!is_exist(in_index)) {
        if (!is_offered(in_index)) return false;
        // The default item is never marked new, since the player did nothing to get it.
        items_.add(in_index, {.index = in_index, .is_new = in_index != INDEX_DEFAULT});
    }
    // Runs for an item already owned too, so a repeated add still reports a change.
    if (!in_is_init) on_item_change(in_index);
    return true;
}

bool cosmetic_store::equip_set(int in_index) {
    if (in_index == equip_index_ || !is_exist(in_index)) return false;
    // Written before the hook, because on_equip_change saves and announces the value it reads
    // back.
    equip_index_ = in_index;
    on_equip_change();
    return true;
}

bool cosmetic_store::is_new(int in_index) const {
    const cosmetic_info* item = get_item(in_index);
    return item && item->is_new;
}

bool cosmetic_store::is_new_all() const {
    return std::ranges::any_of(index_list(), [this](int in_index) { return is_new(in_index); });
}

bool cosmetic_store::set_view(int in_index) {
    if (!is_new(in_index)) return false;
    items_.get_item(in_index)->is_new = false;
    on_item_change(in_index);
    return true;
}

void cosmetic_store::load(item_map in_items, int in_equip_index) {
    items_ = std::move(in_items);
    equip_index_ = in_equip_index;
    // Must precede the next check, which can fall back on the default only if it is owned. A
    // stored choice of 7 that is no longer owned becomes 0.
    add_item(INDEX_DEFAULT, true);
    if (!is_exist(equip_index_)) equip_set(INDEX_DEFAULT);
}

void profile_store::saved_data::fields(archive& a) { a("items", items), a("equip_index", equip_index); }

// A new store may be made before the tables are loaded, so its default item skips the table check.
void profile_store::init() {
    item_map items;
    // With the default already in the map, add_item in load finds it and does not ask is_offered,
    // which would need the table.
    items.add(INDEX_DEFAULT, {.index = INDEX_DEFAULT});
    load(std::move(items), INDEX_DEFAULT);
}

bool profile_store::load_from_save_data(saved_data in_data) {
    load(std::move(in_data.items), in_data.equip_index);
    return true;
}

bool profile_store::remove_item(int in_index) {
    if (!items_.remove(in_index)) return false;
    on_item_change(-1);
    if (is_my_team()) ns_save_data::save_data_mgr::instance().save_auto();
    return true;
}

void profile_store::remove_items(std::span<const int> in_indexes) {
    for (int index : in_indexes) remove_item(index);
}

bool profile_store::is_offered(int in_index) const {
    const cosmetic_data* row = kind().get_data(in_index);
    return row && row->is_valid();
}

void profile_store::on_item_change(int in_index) {
    // Another team's items change without a save or a refresh event.
    if (!is_my_team()) return;
    save();
    kind().event_refresh.raise(in_index);
}

void profile_store::on_equip_change() {
    save();
    kind().event_refresh.raise(equip_index());
}

}  // namespace ns_cosmetic
