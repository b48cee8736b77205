#pragma once
#include "game/scenes/battle/stage/brain.h"

namespace ns_scene_game {

class controller;

// The scene of the stage run. Each floor is one load of it, and every load rebuilds the floor from the saved
// run, so a new run, a climb and a resumed run take the same path. See docs/stage_run.md.
class scene_game : public ns_scene_ingame::scene_with_states<brain> {
  public:
    void bind(binder& b) override;
    void became_active() override;
    void destroyed() override;

    // Valid once the start-up sequence has created it; the states only run after that.
    ns_scene_game::controller& controller_concrete() const;

    bool next_stage(bool in_is_scene_reload_force, bool in_is_reset_enemy) override;
    void refresh_sound() override;

  private:
    bool init_internal() override;
    bool set_state_after_reset(bool in_use_reset_time) override;

    ref<node> transform_icon_gold_, transform_icon_food_;  // where coins and food fly to
};

}  // namespace ns_scene_game
