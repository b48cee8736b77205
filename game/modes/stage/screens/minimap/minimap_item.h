#pragma once
#include "engine/scene/component.h"
#include "engine/ui/press_target.h"
#include "game/app/game_enum.h"
#include "game/battle/abilities/records/row_col_data.h"
#include "game/modes/stage/stage_enum.h"

class CustomColor;
class mover;
class picture;
class shape;

namespace ns_maze {
class maze_obj_info;
}

namespace ns_stage::minimap {

// Which unvisited cells the party's abilities reveal.
struct reveal_options {
    bool monsters = false;
    bool chests = false;
    bool everything = false;  // as if every cell had been visited
};

// One cell of the minimap: fog, a neighbour that a move can reach, or a revealed room with its passages and
// its icon. A tap on a neighbour goes there. The room's colour and icon come from the two CustomColor tables
// of the template.
class minimap_item : public component, public press_target {
  public:
    void bind(binder& b) override;

    row_col_data pos() const { return pos_; }
    void set_info(row_col_data in_pos);
    void refresh(reveal_options in_reveal);
    void click(const pointer&) override;

  private:
    std::optional<game_enum::dir> find_direction() const;  // from the party's cell, if a move leads here
    void draw_room(const ns_maze::maze_obj_info* in_obj, stage_enum::minimap_show_type in_show_type);
    void draw_icon(const ns_maze::maze_obj_info* in_obj);

    row_col_data pos_;
    ref<node> game_obj_hidden_, game_obj_near_current_, game_obj_not_clear_;
    ref<mover> obj_normal_;  // its mover is the pulse
    ref<shape> img_bg_;
    ref<picture> img_icon_;
    ref<CustomColor> bg_colors_, icons_;
    std::vector<ref<node>> halls_;  // in the order of game_enum::dir
};

}  // namespace ns_stage::minimap
