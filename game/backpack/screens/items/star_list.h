#pragma once
#include "engine/scene/rows.h"
#include "game/backpack/screens/items/item_footprint.h"

namespace ns_inventory {

// The stars around an item that mark the cells its rune effect or tier-4 condition looks at. A star's child
// "on" is its lit look. Rows: "star".
class star_list : public component {
  public:
    struct star {
        row_col_data offset;  // from the item's top-left cell, in its current rotation
        bool is_on = false;
    };

    void bind(binder& b) override;
    void show(const item_footprint& in_footprint, std::span<const star> in_stars);
    void hide() { show({}, {}); }

  private:
    row_maker template_item_;
    std::vector<ref<node>> items_;  // only grows
};

}  // namespace ns_inventory
