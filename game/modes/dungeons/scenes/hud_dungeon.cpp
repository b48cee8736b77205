// The HUDs of the two dungeons. Only templates name these classes.
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/core/node_helpers.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/scenes/battle/hud/hud_run_abstract.h"

namespace ns_scene_dungeon {

// Its top bar names the floor, and stays hidden while the dungeon's lobby shows its own.
class hud_dungeon : public ns_scene_ingame::hud_run_abstract {
  public:
    void bind(binder& b) override {
        hud_run_abstract::bind(b);
        b.part("top", game_obj_top_);
        b.part("txt_stage", txt_stage_);
    }

    void init() override {
        hud_run_abstract::init();
        set_visible_obj(game_obj_top_, false);
    }

  protected:
    void show_top(int in_floor) {
        set_text(txt_stage_, ns_stage::stage_mgr::instance().str_floor(in_floor));
        set_visible_obj(game_obj_top_, true);
    }

  private:
    ref<node> game_obj_top_;
    ref<label> txt_stage_;
};

}  // namespace ns_scene_dungeon

namespace ns_scene_dungeon_mimic {

class hud_dungeon_mimic : public ns_scene_dungeon::hud_dungeon {
  public:
    void listen() override {
        hud_dungeon::listen();
        on(game_event_mgr::instance().event_game_start,
           [this] { show_top(ns_dungeon_mimic::dungeon_mimic_info_mgr::instance().stage()); });
    }
};

}  // namespace ns_scene_dungeon_mimic

namespace ns_scene_dungeon_vell {

class hud_dungeon_vell : public ns_scene_dungeon::hud_dungeon {
    void set_battle_start() override {
        hud_dungeon::set_battle_start();
        show_top(ns_dungeon_vell::dungeon_vell_info_mgr::instance().floor());
    }
};

}  // namespace ns_scene_dungeon_vell

REGISTER_COMPONENT(ns_scene_dungeon_mimic::hud_dungeon_mimic);
REGISTER_COMPONENT(ns_scene_dungeon_vell::hud_dungeon_vell);
