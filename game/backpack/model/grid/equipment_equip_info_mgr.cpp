/*
 * Stores a team's grids by preset and saves after each successful change. Loading fills every
 * preset number below PRESET_COUNT_MAX, so a lookup by a valid preset finds a grid, and the
 * queries answer false or -1 for other numbers. Changes check ownership, overlap or cost here,
 * then go to the grid itself. The static functions choose the store by team and hand on null when
 * there is none.
 */
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"

#include "game/backpack/model/bonuses/backpack_contents.h"
#include "game/backpack/model/grid/equipment_preset_info_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"

CREATE_MANAGER(ns_equipment_equip::equipment_equip_info_mgr_my)
CREATE_MANAGER(ns_equipment_equip::equipment_equip_info_mgr_enemy)

namespace ns_equipment_equip {

using ns_equipment_preset::equipment_preset_enum;
using ns_equipment_preset::equipment_preset_mgr;

void equipment_equip_info_mgr::saved_data::fields(archive& a) { a("items", items); }

equipment_equip_info_mgr* equipment_equip_info_mgr::get_info_mgr(team_type in_team) {
    if (in_team == team_type::MY_TEAM) return &equipment_equip_info_mgr_my::instance();
    if (in_team == team_type::ENEMY_TEAM) return &equipment_equip_info_mgr_enemy::instance();
    return nullptr;
}

equipment_equip_info* equipment_equip_info_mgr::get_item(team_type in_team, int in_preset) {
    equipment_equip_info_mgr* store = get_info_mgr(in_team);
    return store ? store->get_item(in_preset) : nullptr;
}

// Loading empty data gives each preset a new grid with its base cells open, so a fresh start and a
// load share one path.
void equipment_equip_info_mgr::init() { load_from_save_data({}); }

bool equipment_equip_info_mgr::load_from_save_data(saved_data in_data) {
    // Needed here because a newly built grid, or a loaded one without items, does not invalidate
    // anything itself.
    ns_equipment::backpack_contents::invalidate();
    data_ = {};
    for (int preset = 0; preset < equipment_preset_enum::PRESET_COUNT_MAX; ++preset) {
        equipment_equip_info* loaded = in_data.items.get_item(preset);
        // The key decides the preset number and overrides the one stored in the grid. The repair
        // comes before the move, while the pointer into in_data still holds the grid. Entries
        // under keys outside the loop's range are dropped.
        if (loaded) loaded->repair(preset);
        data_.items.add(preset, loaded ? std::move(*loaded) : equipment_equip_info(preset));
    }
    return true;
}

// Gives -1 in a scene without a backpack. current() dereferences the grid found with this number,
// so call that only where the scene has a preset.
int equipment_equip_info_mgr::current_preset() const {
    return ns_equipment_preset::equipment_preset_info_mgr::get_info_mgr(team()).get_current_preset();
}

bool equipment_equip_info_mgr::is_equipped(int in_preset, int in_inventory_index) const {
    const equipment_equip_info* grid = get_item(in_preset);
    return grid && grid->is_equipped(in_inventory_index);
}

// Looks only in the scene's own preset. A scene without one gives -1, which finds no grid, and the
// answer is false.
bool equipment_equip_info_mgr::is_equipped_all(scene_enum::index in_scene, int in_inventory_index) const {
    return is_equipped(equipment_preset_mgr::get_preset_default(in_scene), in_inventory_index);
}

bool equipment_equip_info_mgr::is_equipped_any(int in_preset) const {
    const equipment_equip_info* grid = get_item(in_preset);
    return grid && grid->is_equipped_any();
}

int equipment_equip_info_mgr::get_equipped_preset(int in_inventory_index) const {
    for (const auto& [preset, grid] : data_.items) {
        if (grid.is_equipped(in_inventory_index)) return preset;
    }
    return -1;
}

int equipment_equip_info_mgr::get_base_slot_index(int in_preset, int in_inventory_index) const {
    const equipment_equip_info* grid = get_item(in_preset);
    return grid ? grid->get_base_slot_index(in_inventory_index) : -1;
}

int equipment_equip_info_mgr::get_rot_index(int in_preset, int in_inventory_index) const {
    const equipment_equip_info* grid = get_item(in_preset);
    return grid ? grid->get_rot_index(in_inventory_index) : -1;
}

int equipment_equip_info_mgr::inven_slot_add_count() const {
    int count = 0;
    for (const auto& [preset, grid] : data_.items) count += grid.count_slot_add();
    return count;
}

// The item must still be owned even when it is being taken out, so take it off the grid before
// dropping it from the inventory.
bool equipment_equip_info_mgr::equip_set(int in_preset, int in_inventory_index, int in_base_slot_index,
                                         int in_rot_index) {
    equipment_equip_info* grid = get_item(in_preset);
    const auto* item = ns_equipment::equipment_info_mgr::get_info(team(), in_inventory_index);
    if (!grid || !item) return false;
    // No item is excepted, so an item still on the grid blocks its own cells. Moving it by one
    // cell would usually be refused; it has to be taken out first.
    if (grid->is_overlap(item->equipment_index(), in_base_slot_index, in_rot_index)) return false;
    if (!grid->equip_set(in_inventory_index, item->equipment_index(), in_base_slot_index, in_rot_index))
        return false;
    save();
    return true;
}

// The order protects the token: the cell is tested before one is spent, and after that test
// add_slot() cannot refuse. A failed payment leaves the grid as it was.
bool equipment_equip_info_mgr::add_slot(int in_preset, int in_slot_index) {
    equipment_equip_info* grid = get_item(in_preset);
    if (!grid || !grid->can_add_slot(in_slot_index)) return false;
    if (!ns_shop_equipment::shop_equipment_mgr::instance().sub_inven_slot(1)) return false;
    grid->add_slot(in_slot_index);
    save();
    return true;
}

bool equipment_equip_info_mgr::reset(int in_preset, bool in_is_reset_slot) {
    equipment_equip_info* grid = get_item(in_preset);
    if (!grid) return false;
    grid->reset(in_is_reset_slot);
    save();
    return true;
}

// Goes through all presets even after a find, and saves only when something was removed.
bool equipment_equip_info_mgr::check_exception() {
    bool did_repair = false;
    for (auto& [preset, grid] : data_.items) did_repair |= grid.check_exception(team());
    if (did_repair) save();
    return did_repair;
}

}  // namespace ns_equipment_equip
