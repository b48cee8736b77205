/*
 * Copies a saved backpack into a list of items and a table that maps each slot to a position in
 * that list. Cell lookups go through the table, so every change to the list must leave the table
 * matching it: append() marks the new item's cells, and remove() marks them all again. The copy is
 * built in the constructor and afterwards edited without touching the saved grid.
 */
#include "game/backpack/model/bonuses/backpack_layout.h"

#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/util_appear_data.h"
#include "game/backpack/model/items/equipment_info_mgr.h"

namespace ns_equipment {

backpack_layout::backpack_layout(team_type in_team, int in_preset) : team_(in_team) {
    const auto* grid = ns_equipment_equip::equipment_equip_info_mgr::get_item(in_team, in_preset);
    // Without a grid the default limits still allow slot calculations, but every cell stays closed
    // and the item list empty.
    limits_ = grid ? &grid->limits() : &ns_inventory::grid_limits::of();
    cells_.fill(CLOSED);
    if (!grid) return;

    for (const int slot : grid->slot_list()) cells_[slot] = EMPTY;
    // One extra place lets a preview add its item without moving the list in memory.
    items_.reserve(grid->items().count() + 1);
    for (const auto& [index, placement] : grid->items()) {
        const equipment_info* item = equipment_info_mgr::get_info(in_team, index);
        if (item) append(*item, placement.base_slot_index, placement.rot_index);
    }
}

const placed_item* backpack_layout::find(int in_inventory_index) const {
    for (const placed_item& placed : items_) {
        if (placed.item.inventory_index() == in_inventory_index) return &placed;
    }
    return nullptr;
}

// True for occupied cells too; only closed cells and positions off the grid give false.
bool backpack_layout::is_open(int in_row, int in_col) const {
    const int slot = limits_->calc_slot_index(in_row, in_col);
    return slot >= 0 && cells_[slot] != CLOSED;
}

const placed_item* backpack_layout::item_at(int in_row, int in_col) const {
    const int slot = limits_->calc_slot_index(in_row, in_col);
    return slot >= 0 && cells_[slot] >= 0 ? &items_[cells_[slot]] : nullptr;
}

void backpack_layout::place(const equipment_info& in_item, int in_base_slot_index, int in_rot_index) {
    // Removing first lets place() also move an item that is already here, without counting it
    // twice. in_item must not refer to an element of this layout's own list, because the removal
    // shifts that list.
    remove(in_item.inventory_index());
    append(in_item, in_base_slot_index, in_rot_index);
}

void backpack_layout::remove(int in_inventory_index) {
    const placed_item* placed = find(in_inventory_index);
    if (!placed) return;
    items_.erase(items_.begin() + (placed - items_.data()));
    // Erasing shifts the later positions down: with A, B, C at 0, 1, 2, removing A leaves B at 0
    // and C at 1. All open cells are therefore emptied and marked again, which also hands a shared
    // cell to the next item in order.
    std::ranges::replace_if(cells_, [](int cell) { return cell != CLOSED; }, EMPTY);
    for (int position = 0; position < std::ssize(items_); ++position) mark_cells(position);
}

// The cells need no update, since a level changes neither shape nor place. An unknown index
// changes nothing.
void backpack_layout::set_compose_lv(int in_inventory_index, int in_compose_lv) {
    for (placed_item& placed : items_) {
        if (placed.item.inventory_index() == in_inventory_index) placed.item.set_compose_lv(in_compose_lv);
    }
}

void backpack_layout::append(const equipment_info& in_item, int in_base_slot_index, int in_rot_index) {
    const equipment_data* row = in_item.equipment_data();
    // An item without a table row or with a negative slot is left out silently, which keeps
    // placed_item::row from being null.
    if (!row || in_base_slot_index < 0) return;
    items_.push_back({in_item, row, limits_->calc_row_col(in_base_slot_index), in_rot_index,
                      ns_inventory::util_appear_data::get_offsets(row->appearance_type, in_rot_index)});
    mark_cells(static_cast<int>(items_.size()) - 1);
}

void backpack_layout::mark_cells(int in_position) {
    const placed_item& placed = items_[in_position];
    for (const row_col_data offset : placed.offsets) {
        const int slot = limits_->calc_slot_index(placed.base.row + offset.row, placed.base.col + offset.col);
        // Writing only to empty cells skips closed ones and gives an overlap to the item marked
        // first.
        if (slot >= 0 && cells_[slot] == EMPTY) cells_[slot] = in_position;
    }
}

}  // namespace ns_equipment
