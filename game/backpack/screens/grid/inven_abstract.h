#pragma once
#include "engine/scene/rows.h"
#include "game/backpack/model/backpack_fwd.h"
#include "game/backpack/model/grid/drag_state.h"
#include "game/backpack/model/inventory_enum.h"
#include "game/battle/abilities/records/row_col_data.h"

namespace ns_inventory {

class equipment_list_abstract;
class inven_equipment_obj_normal;
class inven_slot;

// One team's backpack grid on screen, and the only place where a point becomes a cell. It previews and
// performs drops; what lies where is always read from the model. Rows and columns are those of the full grid,
// and the node's rectangle is sized to the cells shown. Rows: "cell".
class inven_abstract : public component {
  public:
    using item_view = inven_equipment_obj_normal;

    void bind(binder& b) override;

    team_type team() const { return team_; }
    void set_team(team_type in_team) { team_ = in_team; }
    int preset() const { return preset_; }
    equipment_list_abstract* list() const;  // the item views on it
    void set_list(equipment_list_abstract& in_list);

    // ---- cells
    bool make_items(int in_preset);
    inven_slot* get_slot(row_col_data in_cell) const;  // null when it is not shown
    std::optional<row_col_data> find_slot_base(vec2 in_world) const;
    bool is_in_inven(const item_view& in_view) const;
    bool set_obj_pos(item_view& inout_view) const;  // over its cells; false when it is not placed
    void ani_slot_open();

    // ---- one drag: check_enter, refresh_slot after every move or turn, reset_slot, check_exit
    void check_enter(item_view& in_view);
    void refresh_slot(item_view& in_view);
    void reset_slot();                    // no highlights, no shakes
    void check_exit(item_view& in_view);  // merges or places the item if it can
    void put_back(item_view& in_view);    // to where check_enter took it from, if it was placed

    void refresh_rune_target_highlight_all();

  protected:
    struct grid_options {
        bool is_show_all = true;   // the full grid, or only the rows and columns with open cells
        bool is_editable = false;  // closed cells can be chosen while the player holds slot tokens
        bool is_hud = false;
    };
    explicit inven_abstract(grid_options in_options) : options_(in_options) {}

  private:
    // Where the held item would land.
    struct drop_place {
        int base_slot_index = -1;
        std::vector<inven_slot*> slots;  // without those outside the grid
        std::vector<int> occupants;      // inventory indices, each once, in cell order
        bool fits = false;               // all its cells are open; occupants make way
    };

    inventory_enum::slot_state calc_slot_state(const ns_equipment_equip::equipment_equip_info& in_grid,
                                               row_col_data in_cell) const;
    vec2 center_of(row_col_data in_cell) const;  // local
    drop_place find_drop_place(const item_view& in_view) const;
    int find_merge_target(const item_view& in_view, const drop_place& in_place) const;  // -1: it won't merge

    const grid_options options_;
    row_maker template_item_;
    std::vector<ref<inven_slot>> items_;  // column by column
    ref<equipment_list_abstract> list_;
    team_type team_ = team_type::MY_TEAM;
    int preset_ = -1;
    row_col_data first_;  // the top-left cell shown
    int rows_ = 0, cols_ = 0;
    drag_origin old_place_;  // where check_enter took the held item from
};

// The grid in battle.
class inven_hud final : public inven_abstract {
  public:
    inven_hud() : inven_abstract({.is_show_all = false, .is_hud = true}) {}
};

// A read-only grid.
class inven_view final : public inven_abstract {
  public:
    inven_view() : inven_abstract({}) {}
};

namespace arrange {
class inven final : public inven_abstract {
  public:
    inven() : inven_abstract({.is_editable = true}) {}
};
}  // namespace arrange

namespace arrange_shop {
class inven_shop final : public inven_abstract {
  public:
    inven_shop() : inven_abstract({.is_editable = true}) {}
};
}  // namespace arrange_shop

}  // namespace ns_inventory
