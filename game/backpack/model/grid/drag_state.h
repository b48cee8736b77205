#pragma once

#include <vector>

#include "engine/base/event.h"

namespace ns_inventory {

// Where the dragged item would land.
struct drag_preview {
    int preset = -1;
    int base_slot_index = -1;
    int rot_index = -1;
    std::vector<int> replace_list;  // inventory indices of the items it would push out
    bool is_enable = false;         // the place is valid

    bool operator==(const drag_preview&) const = default;
};

// Where the dragged item lay.
struct drag_origin {
    int base_slot_index = -1;  // -1: it was not placed
    int rot_index = 0;
};

// The item that the player holds on a backpack screen. The screens write it; the previews read it.
class drag_state {
  public:
    folded_event<bool> event_drag_set;  // picked up (true) or released
    event<> event_drag_power_preview_refresh;

    bool is_remove_reserved_using_drag = false;  // releasing now would sell or remove the item

    int inventory_index_drag() const { return inventory_index_; }
    void set_inventory_index_drag(int in_inventory_index);  // call it before taking the item off the grid
    bool is_drag_ing() const { return inventory_index_ >= 0; }
    const drag_origin& origin() const { return origin_; }

    const drag_preview& preview() const { return preview_; }
    void set_drag_power_preview(drag_preview in_preview);  // also clears the merge target
    int drag_compose_target_inventory_index() const { return compose_target_; }
    bool set_drag_compose_target(int in_inventory_index);  // true when it changed
    void reset_drag();

  private:
    int inventory_index_ = -1;
    drag_origin origin_;
    drag_preview preview_;
    int compose_target_ = -1;
};

}  // namespace ns_inventory
