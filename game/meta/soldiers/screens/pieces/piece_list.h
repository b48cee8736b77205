#pragma once
#include "engine/scene/component.h"
#include "engine/scene/rows.h"
#include "game/core/containers/data_struct.h"

namespace ns_unit::soldier {
struct soldier_data;
}

namespace ns_soldier_ui::piece_sell {

class item;

// A grid of soldier cards with their pieces (the template soldier/piece_list). A tap raises
// soldier_mgr::event_piece_select; the popup keeps the selection.
class list : public component {
  public:
    void bind(binder& b) override;

    // With in_only_owned_pieces, a card shows no count unless its soldier is unlocked.
    void make_items(const std::vector<const ns_unit::soldier::soldier_data*>& in_rows,
                    bool in_only_owned_pieces);
    // The amounts are those of the selected soldiers, by soldier index.
    void show_selection(int in_focus, const data_struct<int, int>& in_amounts = {});

  private:
    row_maker item_template_;
    std::vector<ref<item>> items_;
};

}  // namespace ns_soldier_ui::piece_sell
