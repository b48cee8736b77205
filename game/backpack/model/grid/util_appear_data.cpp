/*
 * Turns item shapes into lists of grid cells. The drawings are parsed at compile time into offsets
 * from the bounding box's top-left corner, get_offsets checks the shape and rotation and picks an
 * entry, and make_data moves its offsets to a base cell. The capacity comes from the same table,
 * so a shape's size and its cells can't disagree.
 */
#include "game/backpack/model/grid/util_appear_data.h"

#include <array>

#include "game/backpack/model/grid/grid_limits.h"
#include "game/backpack/model/items/equipment_tables.h"

namespace ns_inventory {

namespace {

// The cells of one shape in one rotation, parsed from a drawing whose rows are separated by '/'.
struct shape_cells {
    // Six is the most that a drawing below covers, as in the 2x3 box. One with more would write
    // past the array and fail to compile, so raise the size first.
    std::array<row_col_data, 6> cells;
    size_t count = 0;

    // Implicit on purpose, so that the table can be written as plain strings. "##/.#" gives (0,0),
    // (0,1) and (1,1): the '.' moves on one column without storing a cell, and the '/' starts the
    // next row at column 0.
    constexpr shape_cells(const char* in_drawing) {
        for (row_col_data at{0, 0}; *in_drawing; ++in_drawing) {
            if (*in_drawing == '#') cells[count++] = at;
            at = *in_drawing == '/' ? row_col_data{at.row + 1, 0} : row_col_data{at.row, at.col + 1};
        }
    }
};

// By shape, then by quarter turns anticlockwise.
constexpr shape_cells SHAPE_CELLS[][equipment_enum::ROT_INDEX_MAX + 1] = {
    {"#", "#", "#", "#"},                                          // TYPE_1x1
    {"#/#", "##", "#/#", "##"},                                    // TYPE_1x2
    {"#/#/#", "###", "#/#/#", "###"},                              // TYPE_1x3
    {"#/#/#/#", "####", "#/#/#/#", "####"},                        // TYPE_1x4
    {"##/##", "##/##", "##/##", "##/##"},                          // TYPE_2x2_BOX
    {"##/##/##", "###/###", "##/##/##", "###/###"},                // TYPE_2x3_BOX
    {"##/.#", "##/#.", "#./##", ".#/##"},                          // TYPE_2x2_L
    {"##/##/.#", "###/##.", "#./##/##", ".##/###"},                // TYPE_2x3_F
    {"##/##/.#/.#", "####/##..", "#./#./##/##", "..##/####"},      // TYPE_2x4_F
    {"###/.#.", "#./##/#.", ".#./###", ".#/##/.#"},                // TYPE_3x2_T
    {"###/..#", "##/#./#.", "#../###", ".#/.#/##"},                // TYPE_3x2_L
    {".#./###/.#.", ".#./###/.#.", ".#./###/.#.", ".#./###/.#."},  // TYPE_3x3_CROSS
    {".#./###", ".#/##/.#", "###/.#.", "#./##/#."},                // TYPE_3x2_T_INVERSE
    {"##", "#/#", "##", "#/#"},                                    // TYPE_2x1
    {"###", "#/#/#", "###", "#/#/#"},                              // TYPE_3x1
    {"####", "#/#/#/#", "####", "#/#/#/#"},                        // TYPE_4x1
    {"##./.##", ".#/##/#.", "##./.##", ".#/##/#."},                // TYPE_3x2_ZIGZAG
    {"##/#.", "#./##", ".#/##", "##/.#"},                          // TYPE_2x2_L_X_FLIP
    {".#/##/.#", "###/.#.", "#./##/#.", ".#./###"},                // TYPE_2x3_BOW
};

}  // namespace

bool util_appear_data::ignores_rotation(shape in_shape) {
    using enum equipment_enum::appearance_type;
    // Their rows in the table repeat one drawing four times.
    return in_shape == TYPE_1x1 || in_shape == TYPE_2x2_BOX || in_shape == TYPE_3x3_CROSS;
}

std::span<const row_col_data> util_appear_data::get_offsets(shape in_shape, int in_rot_index) {
    const int shape_index = static_cast<int>(in_shape);
    // The shape's enum value is the row number in SHAPE_CELLS, so a new shape needs its drawings
    // at the matching position.
    if (shape_index < 0 || shape_index >= std::ssize(SHAPE_CELLS)) return {};
    // This comes before the range check, so these shapes get their cells for any rotation index,
    // even one out of range.
    if (ignores_rotation(in_shape)) in_rot_index = equipment_enum::ROT_INDEX_BASE;
    if (in_rot_index < 0 || in_rot_index > equipment_enum::ROT_INDEX_MAX) return {};
    const shape_cells& found = SHAPE_CELLS[shape_index][in_rot_index];
    // The span points into the constant table, which lives as long as the program, so callers may
    // keep it.
    return std::span(found.cells).first(found.count);
}

int util_appear_data::get_capacity(shape in_shape) {
    return static_cast<int>(get_offsets(in_shape, equipment_enum::ROT_INDEX_BASE).size());
}

std::vector<row_col_data> util_appear_data::make_data(shape in_shape, int in_rot_index, int in_row,
                                                      int in_col) {
    std::vector<row_col_data> cells;
    for (const row_col_data offset : get_offsets(in_shape, in_rot_index)) {
        const row_col_data cell{in_row + offset.row, in_col + offset.col};
        // The result can therefore be shorter than the shape. "#/#" at row -1, column 0 keeps just
        // (0,0); compare the size with get_capacity to notice it.
        if (cell.is_valid()) cells.push_back(cell);
    }
    return cells;
}

std::vector<row_col_data> util_appear_data::make_data(scene_enum::index in_scene, int in_equipment_index,
                                                      int in_base_slot_index, int in_rot_index) {
    const auto* row = ns_equipment::local_data::instance().get_data_using_list_index(in_equipment_index);
    // A negative rotation is refused here even for shapes that ignore rotation, unlike in the
    // overload above.
    if (!row || in_base_slot_index < 0 || in_rot_index < 0) return {};
    // The scene matters because the row count sets the numbering: slot 9 is row 1, column 2 with
    // four rows, but row 0, column 3 with three.
    const row_col_data base = grid_limits::of(in_scene).calc_row_col(in_base_slot_index);
    return make_data(row->appearance_type, in_rot_index, base.row, base.col);
}

}  // namespace ns_inventory
