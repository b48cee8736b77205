#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/base/block_pool.h"
#include "game/backpack/model/grid/grid_limits.h"
#include "game/backpack/model/items/equipment_info.h"

namespace ns_equipment {

// An item with its place on the grid.
struct placed_item {
    equipment_info item;
    const equipment_data* row = nullptr;  // never null
    row_col_data base;
    int rot_index = 0;
    std::span<const row_col_data> offsets;  // of its cells from the base
};

// A copy of one backpack with constant-time lookup of the item in a cell. Runes, tier-4 conditions and
// strength are computed from it, so a preview changes the copy and never the saved state.
class backpack_layout {
  public:
    backpack_layout(team_type in_team, int in_preset);

    team_type team() const { return team_; }
    const pooled_vector<placed_item>& items() const { return items_; }
    const placed_item* find(int in_inventory_index) const;
    bool is_open(int in_row, int in_col) const;
    const placed_item* item_at(int in_row, int in_col) const;  // null for an empty or closed cell

    // No overlap test: a shared cell belongs to the item placed first. Invalidates pointers to items.
    void place(const equipment_info& in_item, int in_base_slot_index, int in_rot_index);
    void remove(int in_inventory_index);
    void set_compose_lv(int in_inventory_index, int in_compose_lv);

  private:
    static constexpr int EMPTY = -1, CLOSED = -2;

    void append(const equipment_info& in_item, int in_base_slot_index, int in_rot_index);
    void mark_cells(int in_position);

    team_type team_;
    const ns_inventory::grid_limits* limits_;
    pooled_vector<placed_item> items_;
    std::array<int, ns_inventory::grid_limits::CELL_COUNT_MAX> cells_;  // by slot index: a position in items_
};

}  // namespace ns_equipment
