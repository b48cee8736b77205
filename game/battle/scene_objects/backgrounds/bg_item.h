#pragma once
#include "engine/scene/component.h"
#include "game/app/game_enum.h"

class animator;
class picture;
struct sprite;

namespace ns_bg {

// One room of a background: its art, its play area and the clips that walk out of it. The clips call
// onMapChange when the next room should show, and onMoveEnd at their end; a missing clip or call is made up
// for, so a step in the maze always completes. See docs/backgrounds.md.
class bg_item : public component {
  public:
    event<> event_map_change;
    event<bg_item&> event_ani_move_end;

    void bind(binder& b) override;
    void init() override;
    void update() override;
    void became_inactive() override;

    virtual void set_to_battle_info();  // writes its geometry into the battle state and refits the camera
    const sprite* sprite_back() const;
    void set_way_ahead(bool in_is_open);  // its optional part "shut" closes the far end

    void ani_idle();
    void ani_move(game_enum::dir in_dir);
    void ani_appear();  // sideways if its last move was

  protected:
    ref<picture> sprite_renderer_back_;

  private:
    enum class move_step : int { NONE, LEAVING, MAP_CHANGED };

    void onMapChange();
    void onMoveEnd();

    ref<animator> animator_;
    ref<node> shut_;
    // World units.
    float camera_width_ = 7.2f;  // the width that the art was drawn to fill the screen with
    vec2 area_size_, pos_center_;
    vec2 art_size_, art_center_;  // of the back picture at rest, relative to the item
    game_enum::dir dir_move_ = game_enum::dir::NONE;
    move_step move_step_ = move_step::NONE;
};

}  // namespace ns_bg
