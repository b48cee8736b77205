#pragma once

#include <span>
#include <vector>

#include "game/backpack/model/backpack_fwd.h"
#include "game/battle/abilities/records/row_col_data.h"

namespace ns_inventory {

// The cells that each item shape covers in each rotation. The base cell is the top-left corner of the shape's
// bounding box and need not be covered itself. An unknown shape or rotation has no cells.
struct util_appear_data {
    using shape = equipment_enum::appearance_type;

    static std::span<const row_col_data> get_offsets(shape in_shape, int in_rot_index);
    static int get_capacity(shape in_shape);
    static bool ignores_rotation(shape in_shape);  // it covers the same cells when it is turned

    // Cells with a negative coordinate are left out; nothing else is checked against the grid.
    static std::vector<row_col_data> make_data(shape in_shape, int in_rot_index, int in_row, int in_col);
    static std::vector<row_col_data> make_data(scene_enum::index in_scene, int in_equipment_index,
                                               int in_base_slot_index, int in_rot_index);
};

}  // namespace ns_inventory
