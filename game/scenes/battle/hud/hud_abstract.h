#pragma once
#include "engine/scene/component.h"
#include "game/app/game_enum.h"

namespace ns_scene_ingame {

// Base of every battle HUD: follows the game state, resets and the battle clock, also while hidden. It hides
// the optional part "goods_list" during battles and offers the action onExitClick. Overridden bind() and
// listen() must call this base.
class hud_abstract : public component {
  public:
    void bind(binder& b) override;
    void listen() override;

  protected:
    virtual void reset();  // on every game state but BATTLE
    virtual void onResetIngameInfo(bool in_is_battle_end);
    virtual void do_processs_battle_start();  // the fight itself starts
    virtual void set_battle_start() = 0;      // the game state became BATTLE
    virtual void set_battle_time(float /*in_remain_time*/) {}
    virtual void onStageNameShow() {}
    virtual void hide_game_text() {}
    void set_visible_goods_list(bool in_is_visible);

  private:
    void onGameStateSet(game_enum::state in_state);
    void onExitClick();

    ref<node> game_obj_goods_list_;
};

}  // namespace ns_scene_ingame
