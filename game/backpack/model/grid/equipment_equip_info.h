#pragma once

#include <vector>

#include "game/backpack/model/grid/grid_limits.h"
#include "game/core/containers/data_struct.h"

namespace ns_inventory {

// Where one item lies on the grid.
struct inven_arrange_data {
    int inventory_index = -1;
    int equipment_index = -1;  // gives the shape
    int base_slot_index = -1;
    int rot_index = -1;

    void fields(archive& a);
    std::vector<row_col_data> cells(scene_enum::index in_scene) const;
    bool is_overlap(scene_enum::index in_scene, int in_row, int in_col) const;
};

}  // namespace ns_inventory

namespace ns_equipment_equip {

// One preset's grid: which cells are open and where the items lie. It validates nothing; changes go through
// equipment_equip_mgr.
class equipment_equip_info {
  public:
    using arrange_data = ns_inventory::inven_arrange_data;

    equipment_equip_info() = default;
    explicit equipment_equip_info(int in_preset);  // empty, with the base grid open
    void fields(archive& a);

    int preset() const { return preset_; }
    scene_enum::index scene_index() const;
    const ns_inventory::grid_limits& limits() const;

    // ---- placements
    const data_struct<int, arrange_data>& items() const { return items_; }
    const arrange_data* get_arrange_data(int in_inventory_index) const;
    const arrange_data* get_arrange_data(int in_row, int in_col) const;
    int get_inventory_index(int in_row, int in_col) const;  // -1 for an empty cell
    int get_base_slot_index(int in_inventory_index) const;  // -1 when not placed
    int get_rot_index(int in_inventory_index) const;
    bool is_equipped(int in_inventory_index) const { return items_.has_item(in_inventory_index); }
    bool is_equipped_any() const { return !items_.empty(); }
    // Whether the shape, placed there, would share a cell with an item other than the excepted one.
    bool is_overlap(int in_equipment_index, int in_base_slot_index, int in_rot_index,
                    int in_except_inventory_index = -1) const;
    // Whether every cell of the shape, placed there, is open.
    bool is_inside(int in_equipment_index, int in_base_slot_index, int in_rot_index) const;

    // A negative base slot removes the item.
    bool equip_set(int in_inventory_index, int in_equipment_index, int in_base_slot_index, int in_rot_index);
    bool remove_item(int in_inventory_index);
    bool remove_item_using_list(const std::vector<int>& in_inventory_indices);  // true if any was placed
    void reset(bool in_is_reset_slot);
    bool check_exception(team_type in_team);  // removes unowned and overlapping items; true if there were any
    void repair(int in_preset);               // after loading: drops what no grid can hold

    // ---- open cells
    const std::vector<int>& slot_list() const { return slot_list_; }
    bool is_slot_exist(int in_slot_index) const;
    bool is_slot_exist(int in_row, int in_col) const;
    bool is_slot_exist_row(int in_row) const;
    bool is_slot_exist_col(int in_col) const;
    bool can_add_slot(int in_slot_index) const;  // inside the full grid and still closed
    bool add_slot(int in_slot_index);
    void clone_slot_list(std::vector<int> in_slots);  // replaces the open cells, skipping impossible ones

    // ---- growth: how far the outermost open cell on each side lies beyond the base grid
    int slot_add_left() const;
    int slot_add_right() const;
    int slot_add_up() const;
    int slot_add_down() const;
    bool is_slot_add_full_left() const { return slot_add_left() >= limits().slot_add_max_left(); }
    bool is_slot_add_full_right() const { return slot_add_right() >= limits().slot_add_max_right(); }
    bool is_slot_add_full_up() const { return slot_add_up() >= limits().slot_add_max_up(); }
    bool is_slot_add_full_down() const { return slot_add_down() >= limits().slot_add_max_down(); }
    int row() const { return limits().row_min + slot_add_up() + slot_add_down(); }
    int col() const { return limits().col_min + slot_add_left() + slot_add_right(); }
    // Whether it has its full extent. Cells inside may still be closed.
    bool is_slot_full() const { return row() == limits().row_max && col() == limits().col_max; }
    int count_slot() const { return static_cast<int>(slot_list_.size()); }
    int count_slot_add() const;
    int count_slot_max() const { return limits().count_slot_max(); }

  private:
    void add_base_slot();

    int preset_ = -1;
    data_struct<int, arrange_data> items_;  // by inventory index
    std::vector<int> slot_list_;            // in the order of opening
};

}  // namespace ns_equipment_equip
