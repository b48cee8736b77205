#pragma once
#include "game/scenes/battle/hud/hud_run_abstract.h"
#include "game/tutorial/tutorial_enum.h"

class args;

namespace ns_maze_obj::adventure_item::select {
class slot_list;
}

namespace ns_scene_game {

// The stage run's HUD. It decides which of its buttons and counters show in the maze and which in a battle.
class hud_game : public ns_scene_ingame::hud_run_abstract {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;

  private:
    void reset() override;
    void onResetIngameInfo(bool in_is_battle_end) override;
    void do_processs_battle_start() override;
    void set_battle_start() override;

    void onStageEscapeResult();
    void onTutoStateChangeHud(ns_tutorial::tutorial_enum::state in_state, const args&);

    void check_show_btn_escape();
    void refresh_visible_food();
    void set_visible_relic_slot_list(bool in_is_visible);
    void refresh_relic_slot_list();

    ref<node> game_obj_btn_battle_escape_, game_obj_btn_mail_, game_obj_food_;
    ref<ns_maze_obj::adventure_item::select::slot_list> relic_slot_list_;
    std::optional<std::string> relic_slot_signature_;  // the relics and stacks on screen
};

}  // namespace ns_scene_game
