#pragma once
#include "game/backpack/model/backpack_fwd.h"
#include "game/backpack/model/inventory_enum.h"
#include "game/battle/abilities/records/row_col_data.h"

namespace ns_inventory {

// One cell of a grid view. It draws the state that the grid gives it and the highlight of a drag, and while
// the player holds slot tokens a tap chooses it. An item's tier colour is drawn by the item's own blocks.
class inven_slot : public component {
  public:
    using slot_state = inventory_enum::slot_state;

    void bind(binder& b) override;
    std::string readable_text() const override;  // the name of the item on it, else its state

    void set_info(team_type in_team, int in_preset, row_col_data in_cell, slot_state in_state);
    row_col_data cell() const { return cell_; }  // on the full grid
    int slot_index() const;
    slot_state state_current() const { return state_current_; }
    int equipment_inventory_index() const;  // of the item on it; -1 for none

    void set_on(bool in_fits);  // only open cells light up
    void set_off();
    void ani_open();

  private:
    void onAddClick();

    ref<node> look_open_, look_closed_, look_add_, look_chosen_, look_fits_, look_blocked_, tap_area_;
    team_type team_ = team_type::MY_TEAM;
    int preset_ = -1;
    row_col_data cell_;
    slot_state state_current_ = slot_state::DISABLE;
};

}  // namespace ns_inventory
