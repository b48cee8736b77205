// The stage HUD's small widgets. Only templates name them.
#include "engine/scene/binder.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"

namespace ns_scene_game {

class btn_battle_escape : public component {
  public:
    void bind(binder& b) override { b.action("onClick", &btn_battle_escape::onClick); }

  private:
    void onClick() {
        if (ns_battle::battle_info_mgr::instance().is_battle_ing()) return body().set_active(false);
        ns_stage::stage_mgr::instance().show_escape_confirm();
    }
};
REGISTER_COMPONENT(ns_scene_game::btn_battle_escape);

// Shows its node while the party has no food.
class obj_burnout_stage : public component {
  public:
    void init() override { refresh(); }

    void listen() override {
        listen_while_inactive();
        on(ns_stage::stage_mgr::instance().event_food_refresh, &obj_burnout_stage::refresh);
    }

  private:
    void refresh() {
        const auto& run = ns_stage::stage_info_mgr::instance();
        body().set_active(run.current_stage() >= 1 && run.food() < 1);
    }
};
REGISTER_COMPONENT(ns_scene_game::obj_burnout_stage);

// Hides its node outside the stage run, for templates that other modes share.
class ui_game_only : public component {
  public:
    void init() override {
        if (!ns_scene::scene_mgr::instance().is_current_scene_game()) body().set_active(false);
    }
};
REGISTER_COMPONENT(ns_scene_game::ui_game_only);

}  // namespace ns_scene_game
