#pragma once
#include "engine/render/drawable.h"
#include "game/backpack/model/backpack_fwd.h"
#include "game/backpack/screens/items/item_footprint.h"

namespace ns_inventory {

// The blocks that an item lies on: one per cell, joined into one shape in its tier's colour. Only the covered
// cells take touches, so an item tucked into the hollow of another can be picked up.
//
// Attributes: tier_colors (lowest first), max_color (the rim at the last merge level), line_color.
class block_list : public drawable {
  public:
    void bind(binder& b) override;
    void paint(painter& p) override;
    bool contains(vec2 in_world) const override;

    void make_items(const ns_equipment::equipment_data& in_row, int in_compose_lv);  // at rotation 0

  private:
    area cell_area(row_col_data in_cell) const;
    void paint_joined(painter& p, float in_inset, float in_radius, color in_fill) const;

    std::vector<color> tier_colors_;
    color max_color_, line_color_;
    item_footprint footprint_;
    int tier_ = 0;
    bool is_lv_max_ = false;
};

}  // namespace ns_inventory
