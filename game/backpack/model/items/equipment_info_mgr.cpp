/*
 * Each team's store groups its items by main type and keys them by inventory index within the
 * group. Adding an item checks its index against all groups, so a lookup by index alone can walk
 * the groups and stop at the first hit. Loading replaces everything and then repairs it: the
 * search position is brought into range, absent groups are created, and the items get the store's
 * team, their key as index and a clamped level. Adding or removing an item saves at once, while
 * loading and resetting do not.
 */
#include "game/backpack/model/items/equipment_info_mgr.h"

#include "game/backpack/model/bonuses/backpack_contents.h"
#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_equipment::equipment_info_mgr_my)
CREATE_MANAGER(ns_equipment::equipment_info_mgr_enemy)

namespace ns_equipment {

void equipment_info_struct::fields(archive& a) {
    a("main_type_", main_type);
    a("team_", team);
    a("items_", items);
}

void equipment_info_mgr::saved_data::fields(archive& a) {
    a("items", items);
    a("record_count", record_count);
    a("inventory_index_next", inventory_index_next);
}

equipment_info_mgr* equipment_info_mgr::get_info_mgr(team_type in_team) {
    if (in_team == team_type::MY_TEAM) return &equipment_info_mgr_my::instance();
    if (in_team == team_type::ENEMY_TEAM) return &equipment_info_mgr_enemy::instance();
    return nullptr;
}

equipment_info* equipment_info_mgr::get_info(team_type in_team, int in_inventory_index) {
    equipment_info_mgr* store = get_info_mgr(in_team);
    return store ? store->get_info(in_inventory_index) : nullptr;
}

// Empty data takes the same path as a real save, so a fresh store also gets its groups and a valid
// search position.
void equipment_info_mgr::init() { load_from_save_data({}); }

bool equipment_info_mgr::load_from_save_data(saved_data in_data) {
    backpack_contents::invalidate();
    data_ = std::move(in_data);
    ns_save_data::limit_counts(data_.record_count);
    // A new store's -1 is turned into 0 here. The search for a free index relies on that, because
    // -1 % N is -1 in C++ and would be handed out as if it were a free index.
    if (data_.inventory_index_next < 0 || data_.inventory_index_next >= INVENTORY_INDEX_COUNT) {
        data_.inventory_index_next = 0;
    }
    add_missing_main_types();
    // An opponent saved its items as its own, so the saved team can't be trusted.
    for (auto& [main_type, group] : data_.items) {
        group.team = team();
        for (auto& [index, item] : group.items) {
            item.set_team(team());
            // The key wins over the index saved inside the item, so the item's own index leads
            // back to it. remove_using_preset depends on this.
            item.set_inventory_index(index);
            // Setting the level to itself looks idle but runs the clamp, which reading the save
            // has bypassed.
            item.set_compose_lv(item.compose_lv());
        }
    }
    return true;
}

void equipment_info_mgr::add_missing_main_types() {
    for (int i = 0; i < static_cast<int>(equipment_enum::main_type::END); ++i) {
        const auto main_type = static_cast<equipment_enum::main_type>(i);
        // Groups that exist are left alone with their items, so this can run after a load as well
        // as after a reset. Without its group, add_item would refuse every item of that main type.
        if (!data_.items.has_item(main_type)) data_.items.add(main_type, {main_type, team()});
    }
}

void equipment_info_mgr::reset_items() {
    backpack_contents::invalidate();
    // This drops the groups along with the items, so they must be created again. The search
    // position stays: if index 7 was the last one taken, the next search still starts at 8.
    data_.items.reset();
    add_missing_main_types();
}

equipment_info* equipment_info_mgr::get_info(int in_inventory_index) {
    if (in_inventory_index < 0) return nullptr;
    for (auto& [main_type, group] : data_.items) {
        if (equipment_info* item = group.items.get_item(in_inventory_index)) return item;
    }
    return nullptr;
}

equipment_info* equipment_info_mgr::get_info(int in_preset, int in_inventory_index) {
    equipment_info* item = get_info(in_inventory_index);
    // A negative preset matches nothing here, unlike in make_info_list_all, where it stands for
    // all presets.
    return item && in_preset >= 0 && item->preset() == in_preset ? item : nullptr;
}

std::vector<const equipment_info*> equipment_info_mgr::make_info_list_all(int in_preset) const {
    std::vector<const equipment_info*> list;
    list.reserve(count());
    for (const auto& [main_type, group] : data_.items) {
        for (const auto& [index, item] : group.items) {
            // The list points into the store itself, so adding or removing an item while walking
            // it is not allowed.
            if (in_preset < 0 || item.preset() == in_preset) list.push_back(&item);
        }
    }
    return list;
}

int equipment_info_mgr::count() const {
    int count = 0;
    for (const auto& [main_type, group] : data_.items) count += group.items.count();
    return count;
}

int equipment_info_mgr::get_count(equipment_enum::main_type in_main_type, int in_preset) const {
    const equipment_info_struct* group = data_.items.get_item(in_main_type);
    if (!group) return 0;
    return static_cast<int>(std::ranges::count_if(
        group->items, [&](const auto& entry) { return in_preset < 0 || entry.item.preset() == in_preset; }));
}

equipment_info* equipment_info_mgr::add_item(const equipment_info& in_item) {
    equipment_info_struct* group = data_.items.get_item(in_item.main_type());
    // Both checks come before an index is taken, so a refused item leaves the search position and
    // the counters unchanged.
    if (!group || !in_item.is_valid()) return nullptr;

    int index = in_item.inventory_index();
    // An index counts as taken if an item of any main type has it. Keeping the item's own index
    // does not move the search position, since a later search skips occupied numbers anyway.
    if (index < 0 || is_exist_equipment(index)) index = take_free_inventory_index();
    if (index < 0) return nullptr;

    equipment_info stored = in_item;
    stored.set_inventory_index(index);
    // The copy joins this store's team, whichever team the given item belonged to.
    stored.set_team(team());
    stored.set_compose_lv(in_item.compose_lv());  // an item read from a text is not clamped yet
    group->items.add(index, stored);
    backpack_contents::invalidate();
    ++data_.record_count;
    save();
    // The result must point to the stored element, because the local copy ends with this call.
    return group->items.get_item(index);
}

int equipment_info_mgr::take_free_inventory_index() {
    // The search goes round the whole range once. With the position at 3 and indices 3 and 4
    // taken, it returns 5 and moves the position to 6. A freed lower index is therefore reused
    // only after the search wraps around, and a full store gives -1.
    for (int step = 0; step < INVENTORY_INDEX_COUNT; ++step) {
        const int index = (data_.inventory_index_next + step) % INVENTORY_INDEX_COUNT;
        if (is_exist_equipment(index)) continue;
        data_.inventory_index_next = (index + 1) % INVENTORY_INDEX_COUNT;
        return index;
    }
    return -1;
}

bool equipment_info_mgr::remove(int in_inventory_index) {
    for (auto& [main_type, group] : data_.items) {
        // An index that no group has leads to neither a save nor an invalidation.
        if (!group.items.remove(in_inventory_index)) continue;
        backpack_contents::invalidate();
        save();
        return true;
    }
    return false;
}

bool equipment_info_mgr::remove_using_preset(int in_preset) {
    // To make_info_list_all a negative preset means all presets, so letting it through would empty
    // the whole store.
    if (in_preset < 0) return false;
    // The indices are copied out first, because each removal ends the life of the pointers in the
    // list. Each removal also saves on its own.
    std::vector<int> indices;
    for (const equipment_info* item : make_info_list_all(in_preset))
        indices.push_back(item->inventory_index());
    for (const int index : indices) remove(index);
    return !indices.empty();
}

}  // namespace ns_equipment
