#pragma once
#include "engine/scene/component.h"
#include "engine/scene/rows.h"
#include "game/battle/abilities/records/row_col_data.h"

namespace ns_stage::minimap {

class minimap_item;
class obj_current;

// The map of the current floor. It is built once, since the scene is reloaded for every floor, and hides
// during battles and before the floor's shop. The part "board" holds the cells and the marker, and is scaled
// to fit.
class minimap_list : public component {
  public:
    static constexpr float FADE_SEC = 0.2f;

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_active() override { refresh(); }

  private:
    void make_items();
    void refresh();
    void set_visible(bool in_is_visible, bool in_is_immediate);
    void onMazeMoveAni();
    void onMazeObjAppearInvenShop();
    vec2 cell_center(row_col_data in_pos) const;  // on the board

    row_maker item_row_;
    ref<node> board_;
    ref<obj_current> obj_current_;
    std::vector<ref<minimap_item>> items_;
    row_col_data size_;
    float cell_pitch_ = 53;
    float board_scale_max_ = 1;
};

}  // namespace ns_stage::minimap
