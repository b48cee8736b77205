// The two buttons that change a battle's pace. Only templates name these classes.
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/core/node_helpers.h"

namespace ns_scene_ingame {

// Switches between the default battle speed and twice that. It shows only while a battle runs.
class btn_game_speed : public component {
  public:
    void bind(binder& b) override {
        b.part("speed_on", game_obj_on_);
        b.part("speed_off", game_obj_off_);
        b.action("onClick", &btn_game_speed::onClick);
    }

    void init() override { refresh(); }

    void listen() override {
        listen_while_inactive();
        on(game_event_mgr::instance().event_game_speed_refresh, &btn_game_speed::refresh);
        on(ns_battle::battle_event_mgr::instance().event_battle_mode_refresh, &btn_game_speed::refresh);
    }

    void became_active() override { refresh(); }

  private:
    static bool is_enable() { return ns_battle::battle_info_mgr::instance().is_battle_ing(); }

    void refresh() {
        const bool is_fast =
            game_info_mgr::instance().game_speed_battle_normal() == game_info_mgr::GAME_SPEED_2X;
        set_visible_obj(game_obj_on_, is_fast);
        set_visible_obj(game_obj_off_, !is_fast);
        body().set_active(is_enable());
    }

    void onClick() {
        if (!is_enable()) return;
        auto& game = game_info_mgr::instance();
        const bool is_default = game.game_speed_battle_normal() == game_enum::GAME_SPEED_BATTLE_DEFAULT;
        game.set_game_speed_battle_normal(is_default ? game_info_mgr::GAME_SPEED_2X
                                                     : game_enum::GAME_SPEED_BATTLE_DEFAULT);
        game.game_speed_refresh();
    }

    ref<node> game_obj_on_, game_obj_off_;
};

// Skipping is switched off (battle_enum::is_battle_skip_enable), so HUDs keep this hidden and a tap only
// hides it.
class btn_battle_skip : public component {
  public:
    void bind(binder& b) override { b.action("onClick", &btn_battle_skip::onClick); }

  private:
    void onClick() { body().set_active(false); }
};

}  // namespace ns_scene_ingame

REGISTER_COMPONENT(ns_scene_ingame::btn_game_speed);
REGISTER_COMPONENT(ns_scene_ingame::btn_battle_skip);
