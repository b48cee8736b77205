// The HUDs of the two dungeons. Only templates name these classes.
#include "engine/render/group.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/scene_objects/gauges/hp_gauge.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/scenes/battle/hud/hud_run_abstract.h"

namespace ns_scene_dungeon {

// Its top bar names the floor. That and the bosses' bars stay hidden while the dungeon's lobby is open.
class hud_dungeon : public ns_scene_ingame::hud_run_abstract {
  public:
    void bind(binder& b) override {
        hud_run_abstract::bind(b);
        b.part("top", game_obj_top_);
        b.part("bars", bars_);
        b.part("txt_stage", txt_stage_);
    }

    void init() override {
        hud_run_abstract::init();
        hide_top();
        bars_->set_alpha(0);  // still active, to hear of new bosses
    }

  protected:
    bool is_in_lobby() const { return !game_obj_top_->is_active_self(); }

    void show_top(int in_floor) {
        set_text(txt_stage_, ns_stage::stage_mgr::instance().str_floor(in_floor));
        set_visible_obj(game_obj_top_, true);
        bars_->set_alpha(1);
    }

    void hide_top() { set_visible_obj(game_obj_top_, false); }

  private:
    ref<group> bars_;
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

// While the lobby is open, the floor's monster waits with its name and HP over its head. The top bar shows
// only during the battle.
class hud_dungeon_vell : public ns_scene_dungeon::hud_dungeon {
  public:
    void bind(binder& b) override {
        hud_dungeon::bind(b);
        b.part("waiting", waiting_);
        b.part("waiting_name", txt_waiting_name_);
        b.part("waiting_hp", waiting_hp_);
    }

    void listen() override {
        hud_dungeon::listen();
        on(ns_battle::battle_event_mgr::instance().event_boss_hp_gauge_make, &hud_dungeon_vell::show_waiting);
        on(ns_dungeon_vell::dungeon_vell_mgr::instance().event_enter_game,
           [this] { set_visible_obj(waiting_, false); });
    }

    void update() override {
        if (waiting_->is_active()) place_waiting();
    }

  private:
    static const ns_unit::unit* monster() {
        const auto* team = ns_battle::battle_mgr::instance().team_enemy();  // null while the scene reloads
        return team ? team->util_team().get_alive_unit() : nullptr;
    }

    void reset() override {
        hud_dungeon::reset();
        hide_top();
    }

    void set_battle_start() override {
        hud_dungeon::set_battle_start();
        show_top(ns_dungeon_vell::dungeon_vell_info_mgr::instance().floor());
        set_visible_obj(waiting_, false);
    }

    void show_waiting() {
        const ns_unit::unit* waits = monster();
        if (!waits || !is_in_lobby()) return;
        set_text(txt_waiting_name_, waits->unit_name());
        set_visible_obj(waiting_, true);
        waiting_hp_->reset(waits->hp(), waits->hp_max());
    }

    // Over the head, but no higher than the place of the bar's parent.
    void place_waiting() {
        const ns_unit::unit* waits = monster();
        const auto* figure = waits ? waits->unit_obj() : nullptr;
        const auto figure_area = figure ? figure->rect_world() : std::nullopt;
        if (!figure_area) return;
        const vec2 head = waiting_->parent()->to_local({figure_area->center().x, figure_area->top()});
        waiting_->set_position({head.x, std::min(head.y, 0.f)});
    }

    ref<node> waiting_;
    ref<label> txt_waiting_name_;
    ref<ns_unit_obj::hp_gauge> waiting_hp_;
};

}  // namespace ns_scene_dungeon_vell

REGISTER_COMPONENT(ns_scene_dungeon_mimic::hud_dungeon_mimic);
REGISTER_COMPONENT(ns_scene_dungeon_vell::hud_dungeon_vell);
