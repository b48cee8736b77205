/*
 * Keeps the dragged item, the place it came from and the preview of its drop, and raises events
 * when they change.
 */
#include "game/backpack/model/grid/drag_state.h"

#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"

namespace ns_inventory {

void drag_state::set_inventory_index_drag(int in_inventory_index) {
    if (in_inventory_index == inventory_index_) return;
    const int preset = ns_equipment_preset::equipment_preset_mgr::instance().preset_reserved();
    const auto& placed = ns_equipment_equip::equipment_equip_info_mgr_my::instance();
    // Stored before the event, so listeners find the origin of the new item.
    origin_ = {placed.get_base_slot_index(preset, in_inventory_index),
               placed.get_rot_index(preset, in_inventory_index)};
    inventory_index_ = in_inventory_index;
    event_drag_set.raise(is_drag_ing());
}

void drag_state::set_drag_power_preview(drag_preview in_preview) {
    // Negative indexes go before the comparison, so a list of -1 and 5 equals a list of 5 and
    // raises no event.
    std::erase_if(in_preview.replace_list, [](int index) { return index < 0; });
    compose_target_ = -1;
    if (in_preview == preview_) return;
    preview_ = std::move(in_preview);
    event_drag_power_preview_refresh.raise();
}

bool drag_state::set_drag_compose_target(int in_inventory_index) {
    if (in_inventory_index == compose_target_) return false;
    compose_target_ = in_inventory_index;
    event_drag_power_preview_refresh.raise();
    return true;
}

void drag_state::reset_drag() {
    // Cleared first, so the preview is already empty when event_drag_set is raised.
    set_drag_power_preview({});
    set_inventory_index_drag(-1);
    is_remove_reserved_using_drag = false;
}

}  // namespace ns_inventory
