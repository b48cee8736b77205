/*
 * Keeps one preset's grid as two collections: the open cells in slot_list_ and the placements in
 * items_. An item's cells are not stored; util_appear_data derives them from the shape, base slot
 * and rotation on each question, and overlap and inside tests compare those lists. The grid's
 * measures come from the preset by way of its scene, so preset_ has to be right before a cell is
 * opened or measured. Placing, removing and resetting invalidate backpack_contents. After loading,
 * repair() has to run first; check_exception() then removes what clashes or is no longer owned.
 */
#include "game/backpack/model/grid/equipment_equip_info.h"

#include "engine/base/archive.h"
#include "game/backpack/model/bonuses/backpack_contents.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/grid/util_appear_data.h"
#include "game/backpack/model/items/equipment_info_mgr.h"

namespace ns_inventory {

void inven_arrange_data::fields(archive& a) {
    a("inventory_index_", inventory_index);
    a("equipment_index_", equipment_index);
    a("base_slot_index_", base_slot_index);
    a("rot_index_", rot_index);
}

std::vector<row_col_data> inven_arrange_data::cells(scene_enum::index in_scene) const {
    return util_appear_data::make_data(in_scene, equipment_index, base_slot_index, rot_index);
}

bool inven_arrange_data::is_overlap(scene_enum::index in_scene, int in_row, int in_col) const {
    return std::ranges::count(cells(in_scene), row_col_data{in_row, in_col}) > 0;
}

}  // namespace ns_inventory

namespace ns_equipment_equip {

using ns_inventory::grid_limits;
using ns_inventory::util_appear_data;

// preset_ is set in the initializer because add_base_slot() reads limits(), which depends on it.
equipment_equip_info::equipment_equip_info(int in_preset) : preset_(in_preset) { add_base_slot(); }

void equipment_equip_info::fields(archive& a) {
    a("preset_", preset_);
    a("items_", items_);
    a("slot_list_", slot_list_);
}

scene_enum::index equipment_equip_info::scene_index() const {
    return ns_equipment_preset::equipment_preset_mgr::convert_scene_index(preset_);
}

const grid_limits& equipment_equip_info::limits() const { return grid_limits::of(scene_index()); }

const equipment_equip_info::arrange_data* equipment_equip_info::get_arrange_data(
    int in_inventory_index) const {
    return items_.get_item(in_inventory_index);
}

// Searches the placements one by one and builds the cells of each. The result points into items_,
// so don't keep it across a removal or reset.
const equipment_equip_info::arrange_data* equipment_equip_info::get_arrange_data(int in_row,
                                                                                 int in_col) const {
    for (const auto& [index, placement] : items_) {
        if (placement.is_overlap(scene_index(), in_row, in_col)) return &placement;
    }
    return nullptr;
}

int equipment_equip_info::get_inventory_index(int in_row, int in_col) const {
    const arrange_data* placement = get_arrange_data(in_row, in_col);
    return placement ? placement->inventory_index : -1;
}

int equipment_equip_info::get_base_slot_index(int in_inventory_index) const {
    const arrange_data* placement = get_arrange_data(in_inventory_index);
    return placement ? placement->base_slot_index : -1;
}

int equipment_equip_info::get_rot_index(int in_inventory_index) const {
    const arrange_data* placement = get_arrange_data(in_inventory_index);
    return placement ? placement->rot_index : -1;
}

// Builds the cells of the wanted shape once and looks for a shared one in each placement. It says
// nothing about open cells; is_inside() answers that. The default exception of -1 skips no item,
// because equip_set() refuses negative indices.
bool equipment_equip_info::is_overlap(int in_equipment_index, int in_base_slot_index, int in_rot_index,
                                      int in_except_inventory_index) const {
    const auto wanted =
        util_appear_data::make_data(scene_index(), in_equipment_index, in_base_slot_index, in_rot_index);
    for (const auto& [index, placement] : items_) {
        // check_exception() passes the item's own index here. Without the skip, each placed item
        // would overlap itself.
        if (index == in_except_inventory_index) continue;
        if (std::ranges::find_first_of(wanted, placement.cells(scene_index())) != wanted.end()) return true;
    }
    return false;
}

bool equipment_equip_info::is_inside(int in_equipment_index, int in_base_slot_index, int in_rot_index) const {
    const auto cells =
        util_appear_data::make_data(scene_index(), in_equipment_index, in_base_slot_index, in_rot_index);
    // all_of is true for an empty list, so a shape that yields no cells has to be ruled out first.
    return !cells.empty() &&
           std::ranges::all_of(cells, [&](row_col_data cell) { return is_slot_exist(cell.row, cell.col); });
}

// Trusts the caller about overlap and open cells. The result for a negative base slot is that of
// the removal, so it is false when the item was not placed.
bool equipment_equip_info::equip_set(int in_inventory_index, int in_equipment_index, int in_base_slot_index,
                                     int in_rot_index) {
    if (in_inventory_index < 0) return false;
    if (in_base_slot_index < 0) return remove_item(in_inventory_index);
    ns_equipment::backpack_contents::invalidate();
    // The equipment index is stored with the placement, so its cells can be worked out later
    // without looking up the item.
    return items_.add(in_inventory_index,
                      {in_inventory_index, in_equipment_index, in_base_slot_index, in_rot_index});
}

bool equipment_equip_info::remove_item(int in_inventory_index) {
    ns_equipment::backpack_contents::invalidate();
    return items_.remove(in_inventory_index);
}

bool equipment_equip_info::remove_item_using_list(const std::vector<int>& in_inventory_indices) {
    bool did_remove = false;
    // The |= still calls remove_item() after an earlier success, so the whole list is worked
    // through. A short-circuiting || would stop at the first item removed.
    for (const int index : in_inventory_indices) did_remove |= remove_item(index);
    return did_remove;
}

// With false only the items go and the opened cells stay. With true the cells also shrink back to
// the base grid, which needs the clear(), since add_base_slot() only adds.
void equipment_equip_info::reset(bool in_is_reset_slot) {
    ns_equipment::backpack_contents::invalidate();
    items_.reset();
    if (!in_is_reset_slot) return;
    slot_list_.clear();
    add_base_slot();
}

// Gathers the indices first, because removing from items_ inside the loop would disturb the
// iteration. It also means that each item is judged against the full grid: if items 3 and 7 share
// a cell, each overlaps the other and both are removed.
bool equipment_equip_info::check_exception(team_type in_team) {
    std::vector<int> invalid;
    for (const auto& [index, placement] : items_) {
        if (!ns_equipment::equipment_info_mgr::get_info(in_team, index) ||
            is_overlap(placement.equipment_index, placement.base_slot_index, placement.rot_index, index)) {
            invalid.push_back(index);
        }
    }
    return remove_item_using_list(invalid);
}

// The new preset number comes first, since the slot limits used below follow from it. Refiltering
// the list through add_slot() drops duplicates and cells outside the full grid. Overlap and
// ownership are left to check_exception().
void equipment_equip_info::repair(int in_preset) {
    preset_ = in_preset;
    clone_slot_list(slot_list_);
    // The exchange empties items_ and loops over the old placements, so equip_set() can refill
    // items_ without touching what is being iterated.
    for (const auto& [index, placement] : std::exchange(items_, {})) {
        // A negative base slot passes this test, but equip_set() takes it as a removal from the
        // emptied grid, so that item is dropped too.
        const bool is_on_grid = placement.base_slot_index < count_slot_max() && placement.rot_index >= 0 &&
                                placement.rot_index <= ns_equipment::equipment_enum::ROT_INDEX_MAX;
        if (is_on_grid)
            equip_set(index, placement.equipment_index, placement.base_slot_index, placement.rot_index);
    }
}

bool equipment_equip_info::is_slot_exist(int in_slot_index) const {
    return std::ranges::find(slot_list_, in_slot_index) != slot_list_.end();
}

bool equipment_equip_info::is_slot_exist(int in_row, int in_col) const {
    return is_slot_exist(limits().calc_slot_index(in_row, in_col));
}

bool equipment_equip_info::is_slot_exist_row(int in_row) const {
    const grid_limits& grid = limits();
    return std::ranges::any_of(slot_list_, [&](int slot) { return grid.calc_row_col(slot).row == in_row; });
}

bool equipment_equip_info::is_slot_exist_col(int in_col) const {
    const grid_limits& grid = limits();
    return std::ranges::any_of(slot_list_, [&](int slot) { return grid.calc_row_col(slot).col == in_col; });
}

// Each cell enters slot_list_ through this test, which keeps the list free of duplicates and lets
// count_slot() stand for the number of open cells.
bool equipment_equip_info::can_add_slot(int in_slot_index) const {
    return in_slot_index >= 0 && in_slot_index < count_slot_max() && !is_slot_exist(in_slot_index);
}

bool equipment_equip_info::add_slot(int in_slot_index) {
    if (!can_add_slot(in_slot_index)) return false;
    slot_list_.push_back(in_slot_index);
    return true;
}

// The list is taken by value because repair() passes slot_list_ itself; a reference would be
// emptied by the clear() before the loop.
void equipment_equip_info::clone_slot_list(std::vector<int> in_slots) {
    slot_list_.clear();
    for (const int slot : in_slots) add_slot(slot);
}

// Opens the base rectangle row by row. With row_base 2, col_base 3 and a minimum of 2 by 2, it
// opens rows 2 to 3 in columns 3 to 4.
void equipment_equip_info::add_base_slot() {
    const grid_limits& grid = limits();
    for (int row = 0; row < grid.row_min; ++row) {
        for (int col = 0; col < grid.col_min; ++col)
            add_slot(grid.calc_slot_index(grid.row_base + row, grid.col_base + col));
    }
}

// Walks from the farthest allowed column inward and stops at the first with an open cell, so
// closed columns in between still count. With col_base 3 and a maximum of 3 it tries columns 0, 1
// and 2; if only column 1 is open, the answer is 2.
int equipment_equip_info::slot_add_left() const {
    int extent = limits().slot_add_max_left();
    while (extent > 0 && !is_slot_exist_col(limits().col_base - extent)) --extent;
    return extent;
}

int equipment_equip_info::slot_add_right() const {
    // Growth to the right counts from the last base column: col_base 3 and col_min 2 give 4, so an
    // extent of 2 tests column 6.
    const int base_last_col = limits().col_base + limits().col_min - 1;
    int extent = limits().slot_add_max_right();
    while (extent > 0 && !is_slot_exist_col(base_last_col + extent)) --extent;
    return extent;
}

// One open cell anywhere in a row is enough for that row to count, as with the columns.
int equipment_equip_info::slot_add_up() const {
    int extent = limits().slot_add_max_up();
    while (extent > 0 && !is_slot_exist_row(limits().row_base - extent)) --extent;
    return extent;
}

int equipment_equip_info::slot_add_down() const {
    const int base_last_row = limits().row_base + limits().row_min - 1;
    int extent = limits().slot_add_max_down();
    while (extent > 0 && !is_slot_exist_row(base_last_row + extent)) --extent;
    return extent;
}

// A loaded list may hold fewer cells than the base grid, hence the floor of 0. With a 3 by 3 base,
// 12 open cells give 3 and 7 give 0.
int equipment_equip_info::count_slot_add() const {
    return std::max(0, count_slot() - limits().row_min * limits().col_min);
}

}  // namespace ns_equipment_equip
