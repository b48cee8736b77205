#pragma once
#include <span>

#include "engine/base/vec.h"
#include "game/backpack/model/equipment_enum.h"
#include "game/backpack/model/inventory_enum.h"
#include "game/battle/abilities/records/row_col_data.h"

namespace ns_inventory {

constexpr vec2 SLOT_SIZE{inventory_enum::SLOT_WIDTH, inventory_enum::SLOT_HEIGHT};

// The cells of a shape in one rotation, and where they lie in a view that is centred on their bounding box.
struct item_footprint {
    item_footprint() = default;
    item_footprint(ns_equipment::equipment_enum::appearance_type in_shape, int in_rot_index);

    std::span<const row_col_data> cells;  // offsets from the top-left corner of the bounding box
    int rows = 0, cols = 0;

    bool covers(row_col_data in_cell) const;
    vec2 size() const;
    vec2 center_of(row_col_data in_cell) const;  // also for cells outside the shape
};

}  // namespace ns_inventory
