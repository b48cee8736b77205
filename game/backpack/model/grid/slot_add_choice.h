#pragma once

#include <vector>

#include "game/backpack/model/backpack_fwd.h"

namespace ns_inventory {

// The closed cells that the player has chosen to open. Each will cost one slot token of the current run.
class slot_add_choice {
  public:
    using grid = ns_equipment_equip::equipment_equip_info;

    static int inven_slot_count();         // tokens held
    static bool is_count_slot_add_full();  // the open cells and the tokens already fill the grid
    bool is_inven_slot_enough_to_add() const { return inven_slot_count() > slot_add_ing_count(); }

    bool is_slot_add_ing() const { return !slots_.empty(); }
    int slot_add_ing_count() const { return static_cast<int>(slots_.size()); }
    bool is_slot_add_ing_exist(int in_slot_index) const;
    bool is_slot_exist_for_add(const grid& in_grid, int in_row, int in_col) const;  // open or chosen
    bool is_slot_exist_near(const grid& in_grid, int in_row, int in_col) const;     // next to such a cell

    bool add_slot_add_ing(int in_slot_index);  // the screen offers only closed cells that have a neighbour
    bool remove_slot_add_ing(int in_preset, int in_slot_index);  // refused if it would cut others off
    void reset_slot_add_ing(bool in_is_dispatch);
    bool apply_slot_add_ing(int in_preset);

  private:
    bool has_isolated_slot(const grid& in_grid) const;

    std::vector<int> slots_;  // in the order chosen
};

}  // namespace ns_inventory
