#pragma once
#include "game/scenes/battle/hud/hud_abstract.h"

namespace ns_scene_ingame {

// What the HUDs of the stage run and the dungeons share: the speed and skip buttons of a battle, the enrage
// effect and the options button.
class hud_run_abstract : public hud_abstract {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;

  protected:
    void reset() override;
    void onResetIngameInfo(bool in_is_battle_end) override;
    void set_battle_start() override;
    void hide_btn_battle_skip();

  private:
    void onOptionClick();
    void onEnrageMgrStart();
    routine show_btn_battle_skip_after_delay();

    ref<node> game_obj_btn_battle_skip_, game_obj_btn_game_speed_, game_obj_battle_effect_;
    routine_handle skip_btn_delay_;
};

}  // namespace ns_scene_ingame
