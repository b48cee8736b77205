/*
 * Decides whether a top-tier weapon's surroundings earn it the bonus, and reports cell by cell how
 * it got there. The weapon's shape and rotation give a list of offsets, which are moved to its
 * base cell and then tested one at a time against the layout. calc_cell_state joins these steps,
 * and both the yes-or-no check and the two ratio functions rest on its result. Coordinates are row
 * and column, with rows growing downwards.
 */
#include "game/backpack/model/bonuses/util_t4_condition.h"

#include "game/backpack/model/bonuses/backpack_layout.h"
#include "game/backpack/model/grid/util_appear_data.h"

namespace ns_equipment {

namespace {

using cell_list = std::vector<row_col_data>;
using item_type = equipment_enum::type;

// By rotation. Unrotated, a blade or staff points up and a bow shoots to the right.
constexpr row_col_data LINE_FORWARD[] = {{-1, 0}, {0, -1}, {1, 0}, {0, 1}};
// Each rotation index is a quarter turn counterclockwise. Both the choice of a bow's cells and the
// later walk along its line of fire read this table, so the two always agree on the direction.
constexpr row_col_data BOW_FORWARD[] = {{0, 1}, {-1, 0}, {0, -1}, {1, 0}};

// A negative count steps backwards. With the default count it simply adds two positions.
row_col_data step(row_col_data in_cell, row_col_data in_direction, int in_count = 1) {
    return {in_cell.row + in_direction.row * in_count, in_cell.col + in_direction.col * in_count};
}

// The cells that a weapon's condition looks at, as offsets from its base cell.
cell_list make_condition_offsets(const equipment_data& in_row, int in_rot_index) {
    const auto shape = ns_inventory::util_appear_data::get_offsets(in_row.appearance_type, in_rot_index);
    // The code below indexes the direction tables with the rotation and takes the first and last
    // cell of the shape, so neither a bad rotation nor an empty shape may get past this point.
    if (shape.empty() || in_rot_index < 0 || in_rot_index > equipment_enum::ROT_INDEX_MAX) return {};
    const auto is_covered = [&](row_col_data cell) { return std::ranges::count(shape, cell) > 0; };

    if (in_row.type == item_type::AXE) {
        // Takes the first corner of the 2x2 square that the axe leaves free. An axe on (0,0),
        // (1,0) and (1,1) looks at (0,1). If all four corners are covered there is no cell, and
        // the condition can't be met.
        for (const row_col_data corner : {row_col_data{0, 0}, {0, 1}, {1, 0}, {1, 1}}) {
            if (!is_covered(corner)) return {corner};
        }
        return {};
    }

    cell_list cells;
    if (in_row.type == item_type::BOW) {
        for (const row_col_data cell : shape) {
            // Keeps only the front edge, since a cell ahead that the bow itself covers is no
            // target. Unrotated, a bow on (0,0), (0,1) and (1,0) yields (0,2) and (1,1).
            if (const row_col_data ahead = step(cell, BOW_FORWARD[in_rot_index]); !is_covered(ahead))
                cells.push_back(ahead);
        }
        return cells;
    }

    using enum equipment_enum::appearance_type;
    if (in_row.appearance_type != TYPE_1x2 && in_row.appearance_type != TYPE_1x3) return {};
    const row_col_data forward = LINE_FORWARD[in_rot_index];
    // Swapping the axes gives the direction across the weapon: up (-1,0) becomes (0,1). The
    // absolute values keep it pointing right or down, whichever way the weapon faces.
    const row_col_data side{std::abs(forward.col), std::abs(forward.row)};
    // Relies on the shape being listed from its top or left end. Facing up or left, the head is
    // then the first cell; facing down or right, it is the last.
    const bool is_head_first = forward.row + forward.col < 0;
    const row_col_data head = is_head_first ? shape.front() : shape.back();
    const row_col_data tail = is_head_first ? shape.back() : shape.front();
    switch (in_row.type) {
        // Just beyond both ends: a short sword on (0,0) and (1,0) that faces up looks at (-1,0)
        // and (2,0).
        case item_type::SWORD_SHORT: return {step(head, forward), step(tail, forward, -1)};
        case item_type::WAND: return {step(head, forward)};
        case item_type::STAFF: return {step(head, side, -1), step(head, side)};
        case item_type::SWORD:
            // Both flanks of the whole blade, so three cells give six to look at.
            for (const row_col_data cell : shape)
                cells.insert(cells.end(), {step(cell, side, -1), step(cell, side)});
            return cells;
        default: return {};
    }
}

// A line of fire ends at the first closed cell.
bool is_forward_clear(const backpack_layout& in_layout, row_col_data in_first, row_col_data in_direction) {
    // A bow whose first cell ahead is already closed counts as clear, because the loop body never
    // runs. Otherwise one item anywhere on the open stretch blocks the line, however far away.
    for (row_col_data cell = in_first; in_layout.is_open(cell.row, cell.col);
         cell = step(cell, in_direction)) {
        if (in_layout.item_at(cell.row, cell.col)) return false;
    }
    return true;
}

bool is_cell_contributing(const backpack_layout& in_layout, const placed_item& in_weapon,
                          row_col_data in_cell) {
    if (in_weapon.row->type == item_type::BOW)
        return is_forward_clear(in_layout, in_cell, BOW_FORWARD[in_weapon.rot_index]);
    const placed_item* other = in_layout.item_at(in_cell.row, in_cell.col);
    if (!other) return false;
    switch (in_weapon.row->type) {
        case item_type::SWORD_SHORT: return other->row->type == item_type::SWORD_SHORT;
        case item_type::SWORD: return equipment_enum::is_def(other->row->main_type());
        case item_type::AXE: return other->row->is_weapon();
        // What remains is the wand and the staff, which want a rune of whatever kind.
        default: return other->row->is_rune();
    }
}

// The type is tested first, so the cells aren't worked out for a weapon that belongs to the other
// bonus.
float bonus_if(bool in_is_bonus_type, const backpack_layout& in_layout, const placed_item& in_item) {
    const bool is_met =
        in_is_bonus_type && util_t4_condition::calc_cell_state(in_layout, in_item).is_condition_ok;
    return is_met ? equipment_enum::T4_CONDITION_BONUS_RATIO : 0;
}

}  // namespace

bool util_t4_condition::is_target(const equipment_data& in_row) {
    return in_row.tier == equipment_enum::T4_CONDITION_TIER && in_row.is_weapon();
}

// This group and the cooldown group don't overlap, so a weapon gains either value or cooldown,
// never both. A weapon type in neither group gets no bonus even if its cells are right.
bool util_t4_condition::is_bonus_value_type(item_type in_type) {
    return in_type == item_type::SWORD || in_type == item_type::AXE || in_type == item_type::BOW;
}

bool util_t4_condition::is_bonus_cooltime_type(item_type in_type) {
    return in_type == item_type::SWORD_SHORT || in_type == item_type::WAND || in_type == item_type::STAFF;
}

cell_list util_t4_condition::make_condition_cell_list(const equipment_data& in_row, int in_rot_index,
                                                      int in_base_row, int in_base_col) {
    if (!is_target(in_row)) return {};
    cell_list cells = make_condition_offsets(in_row, in_rot_index);
    // The base cell serves as the step: offset (-1,0) with base (2,3) becomes (1,3).
    for (row_col_data& cell : cells) cell = step(cell, {in_base_row, in_base_col});
    return cells;
}

t4_cell_state util_t4_condition::calc_cell_state(const backpack_layout& in_layout,
                                                 const placed_item& in_item) {
    t4_cell_state state;
    state.cells =
        make_condition_cell_list(*in_item.row, in_item.rot_index, in_item.base.row, in_item.base.col);
    for (const row_col_data cell : state.cells)
        state.cell_on.push_back(is_cell_contributing(in_layout, in_item, cell));

    const auto on_count = std::count(state.cell_on.begin(), state.cell_on.end(), true);
    const bool needs_every_cell =
        in_item.row->type == item_type::BOW || in_item.row->type == item_type::STAFF;
    // Bow and staff need all their cells; for the others one is enough, so a sword with one of six
    // passes while a staff with one of two fails. Requiring at least one also rejects an empty
    // list, where 0 of 0 would otherwise satisfy a bow or staff.
    state.is_condition_ok = on_count > 0 && (!needs_every_cell || on_count == std::ssize(state.cells));
    return state;
}

// Reads the layout as it is at the time of the call; an item that isn't placed never meets its
// condition.
bool util_t4_condition::is_condition_ok(const equipment_info_abstract& in_item) {
    const backpack_layout layout(in_item.team(), in_item.preset());
    const placed_item* placed = layout.find(in_item.inventory_index());
    return placed && calc_cell_state(layout, *placed).is_condition_ok;
}

float util_t4_condition::calc_bonus_value_ratio(const backpack_layout& in_layout,
                                                const placed_item& in_item) {
    return bonus_if(is_bonus_value_type(in_item.row->type), in_layout, in_item);
}

float util_t4_condition::calc_bonus_cooltime_ratio(const backpack_layout& in_layout,
                                                   const placed_item& in_item) {
    return bonus_if(is_bonus_cooltime_type(in_item.row->type), in_layout, in_item);
}

}  // namespace ns_equipment
