// Parts of a HUD that show and hide themselves. Only templates name these classes.
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/ui/effects/ui_fade.h"

namespace ns_scene_ingame {

// Follows event_hud_visible, with the ui_fade on its node.
class hud_fade : public component {
  public:
    void bind(binder& b) override { b.value("is_menu_hide_part", is_menu_hide_part_); }

    void listen() override {
        listen_while_inactive();
        on(game_event_mgr::instance().event_hud_visible, &hud_fade::onHudVisible);
    }

  private:
    void onHudVisible(bool in_is_visible, bool in_is_tween) {
        const auto part = game_info_mgr::instance().current_menu_part();
        if (!in_is_visible && is_menu_hide_part_ && game_info_mgr::is_menu_hide_part(part)) return;
        auto* fade = in_is_tween ? body().get<ui_fade>() : nullptr;
        if (!fade || !(in_is_visible ? fade->show() : fade->hide())) body().set_active(in_is_visible);
    }

    bool is_menu_hide_part_ = false;
};

// Hides its node when the fight against a chapter boss starts.
class obj_boss_battle : public component {
  public:
    void listen() override {
        on(ns_battle::battle_event_mgr::instance().event_battle_start, [this] {
            if (ns_stage::stage_info_mgr::instance().is_current_pos_chapter_boss()) body().set_active(false);
        });
    }
};

}  // namespace ns_scene_ingame

REGISTER_COMPONENT(ns_scene_ingame::hud_fade);
REGISTER_COMPONENT(ns_scene_ingame::obj_boss_battle);
