#pragma once
#include "engine/scene/rows.h"
#include "game/battle/abilities/records/row_col_data.h"
#include "game/modes/stage/screens/minimap/navigation_panel.h"

namespace ns_stage::minimap {

class minimap_item;
class obj_current;

// The map of the current floor, or of the mimic dungeon's corridor. The part "board" holds the cells and the
// marker, and is scaled to fit. With reveals_all="true" no cell is hidden.
class minimap_list : public ns_maze::navigation_panel {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_active() override { refresh(); }

  private:
    void make_items();
    void refresh();
    void onMazeMoveAni();
    vec2 cell_center(row_col_data in_pos) const;  // on the board

    row_maker item_row_;
    ref<node> board_;
    ref<obj_current> obj_current_;
    std::vector<ref<minimap_item>> items_;
    row_col_data size_;
    float cell_pitch_ = 53;
    float board_scale_max_ = 1;
    bool reveals_all_ = false;
};

}  // namespace ns_stage::minimap
