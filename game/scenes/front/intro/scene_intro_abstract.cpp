/*
 * Runs an intro scene from the setup that its derived class supplies. The states build the party,
 * then the monsters, refresh the field, play the opening tutorial and fight. Most steps are taken
 * by the states themselves, but two wait for the controller: the monsters' scene objects lead from
 * MAKE_ENEMY_TEAM to MAKE_ETC, and the end of the opening tutorial leads from READY to BATTLE. The
 * controller's reset also fills the backpack with the setup's pieces. init_internal has to run
 * first, as changing state fails without a brain.
 */
#include "game/scenes/front/intro/scene_intro_abstract.h"

#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/equipment_equip_mgr.h"
#include "game/backpack/model/grid/equipment_preset_info_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/grid/grid_limits.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/save/logs/log_event_mgr.h"
#include "game/scenes/battle/shared_states.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_scene_intro {

namespace {

using ns_battle::battle_mgr;
using team_type = ns_team::team_enum::team_type;
using intro_state = state<scene_intro_abstract>;

class state_setting : public intro_state {
    void execute(scene_intro_abstract& in_scene, float) override {
        if (!in_scene.is_bg_loading()) in_scene.change_state(state_type::MAKE_MY_TEAM);
    }
};

class state_make_my_team : public intro_state {
    void enter(scene_intro_abstract&) override { ns_scene_ingame::reserve_team(team_type::MY_TEAM); }
    void execute(scene_intro_abstract& in_scene, float in_time_elapsed) override {
        auto& team = *battle_mgr::instance().team_my();
        // The team is made in batches over several frames; the units are reset and their objects
        // announced only after the last batch.
        if (!team.make_reserved_batch(in_time_elapsed)) return;
        team.util_team().reset_units();
        ns_unit::soldier::soldier_mgr::instance().event_obj_make.raise(team_type::MY_TEAM);
        in_scene.change_state(state_type::MAKE_ENEMY_TEAM);
    }
};

// The controller moves on when the monsters' scene objects are made.
class state_make_enemy_team : public intro_state {
    void enter(scene_intro_abstract&) override {
        // The brain keeps one object per state, so the flag of an earlier entry has to be cleared.
        did_set_ = false;
        ns_scene_ingame::reserve_team(team_type::ENEMY_TEAM);
    }
    void execute(scene_intro_abstract&, float in_time_elapsed) override {
        // This state stays current until the controller hears that the objects are made. The flag
        // stops the frames in between from calling make_enemy_team and raising the event again.
        if (did_set_ || !ns_scene_ingame::make_enemy_team(in_time_elapsed)) return;
        did_set_ = true;
        ns_unit::monster::monster_mgr::instance().event_obj_make.raise();
    }

    bool did_set_ = false;
};

class state_make_etc : public intro_state {
    void enter(scene_intro_abstract& in_scene) override {
        ns_scene_ingame::refresh_field();
        in_scene.change_state(state_type::READY);
    }
};

class state_ready : public intro_state {
    void enter(scene_intro_abstract& in_scene) override {
        if (in_scene.is_first_of_intro()) ns_log::log_event_mgr::instance().send("intro_start");
        // This also uncovers the scene, and only it leads on.
        if (!ns_tutorial::tutorial_mgr::instance().start(in_scene.setup.opening, true))
            battle_mgr::instance().go_lobby();
    }
};

class state_battle : public intro_state {
    void enter(scene_intro_abstract& in_scene) override {
        ns_log::ftue_log_mgr::instance().step(in_scene.setup.fight_step);
        battle_mgr::instance().battle_start();
        // Comes after battle_start, because scene_intro::refresh_sound chooses its track by
        // whether a battle is going on.
        game_event_mgr::instance().event_bgm_set.raise();
    }
    void execute(scene_intro_abstract& in_scene, float in_time_elapsed) override {
        in_scene.update_game(in_time_elapsed, true);
        // In such a pause update_game still runs, but update_fight doesn't, so scene_intro's
        // 30-second limit stands still.
        if (!game_info_mgr::instance().is_pause_but_time_passed()) in_scene.update_fight(in_time_elapsed);
    }
    void exit(scene_intro_abstract&) override { game_info_mgr::instance().battle_end(true); }
};

class intro_brain : public ns_scene_story_ingame::story_brain<scene_intro_abstract, state_type> {
  public:
    explicit intro_brain(scene_intro_abstract& in_scene)
        : story_brain(in_scene),
          is_show_fight_(in_scene.setup.scene == ns_scene::scene_enum::index::INTRO_BATTLE) {
        // IDLE uses the plain base state, which adds no behaviour. A state that the scene is to
        // enter has to be registered in this list.
        add_state(state_type::IDLE, std::make_unique<intro_state>());
        add_state(state_type::SETTING, std::make_unique<state_setting>());
        add_state(state_type::MAKE_MY_TEAM, std::make_unique<state_make_my_team>());
        add_state(state_type::MAKE_ENEMY_TEAM, std::make_unique<state_make_enemy_team>());
        add_state(state_type::MAKE_ETC, std::make_unique<state_make_etc>());
        add_state(state_type::READY, std::make_unique<state_ready>());
        add_state(state_type::BATTLE, std::make_unique<state_battle>());
    }
    // False throughout scene_intro, even during its fight; only INTRO_BATTLE counts, and only in
    // the BATTLE state.
    bool is_battle_mode() const override { return is_show_fight_ && current_type() == state_type::BATTLE; }

  private:
    bool is_show_fight_;
};

class intro_controller : public ns_scene_story_ingame::controller_story_ingame {
  public:
    explicit intro_controller(scene_intro_abstract& in_scene)
        : controller_story_ingame(in_scene), intro_(in_scene) {}

    void reset() override {
        controller_story_ingame::reset();
        make_equipment(intro_.setup);
    }

  private:
    void onTutoEnd(ns_tutorial::tutorial_enum::index in_index, bool) override {
        // Other tutorials end here too: without the test, the end of INTRO_END would ask for
        // BATTLE a second time.
        if (in_index == intro_.setup.opening) intro_.change_state(state_type::BATTLE);
    }
    void onMonsterObjMakeSucc() override {
        // Passes MAKE_ENEMY_TEAM as the required state, as the change is meant only for a scene
        // still waiting there.
        intro_.change_state(state_type::MAKE_ETC, state_type::MAKE_ENEMY_TEAM);
    }

    static void make_equipment(const intro_setup& in_setup) {
        const int preset = ns_equipment_preset::equipment_preset_mgr::get_preset_default(in_setup.scene);
        // The scene's equipment is emptied before pieces are added, so a repeated reset doesn't
        // pile up copies.
        ns_inventory::inventory_mgr::instance().reset_equipment(in_setup.scene, true);
        ns_equipment_preset::equipment_preset_info_mgr_my::instance().set_current_preset(in_setup.scene,
                                                                                         preset);

        const auto& grid = ns_inventory::grid_limits::of(in_setup.scene);
        auto& items = *ns_equipment::equipment_info_mgr::get_info_mgr(team_type::MY_TEAM);
        for (const intro_piece& piece : in_setup.pieces) {
            const auto* row = ns_equipment::equipment_mgr::instance().get_data(
                piece.type, in_setup.generation, in_setup.tier);
            // Turns the offsets into a grid slot: with row_base 2 and col_base 3, a piece at row 0
            // and col 1 asks for row 2, column 4.
            const int slot = grid.calc_slot_index(grid.row_base + piece.row, grid.col_base + piece.col);
            // A piece without a data row or a valid slot is skipped, and the rest are still
            // placed.
            if (!row || slot < 0) continue;
            // Equipping needs the inventory index that add_item assigns, so a piece that couldn't
            // be added isn't equipped either.
            if (const auto* item =
                    items.add_item({row->index, team_type::MY_TEAM, preset, in_setup.compose_lv}))
                ns_equipment_equip::equipment_equip_mgr::instance().equip_set(
                    preset, item->inventory_index(), slot, piece.rot_index, {.is_auto = true});
        }
    }

    // The scene owns this controller, so the reference stays valid for the controller's whole
    // life.
    scene_intro_abstract& intro_;
};

}  // namespace

bool scene_intro_abstract::init_internal() {
    brain_ = std::make_unique<intro_brain>(*this);
    controller_ = std::make_unique<intro_controller>(*this);
    return true;
}

bool scene_intro_abstract::set_state_after_reset(bool) {
    // Asked for before SETTING, which polls is_bg_loading and would otherwise find nothing to wait
    // for.
    refresh_bg_internal(setup.background);
    return change_state(state_type::SETTING);
}

bool scene_intro_abstract::change_state(state_type in_type, state_type in_required) {
    // The cast relies on init_internal having stored an intro_brain; before that the call returns
    // false and changes nothing.
    return brain_ && static_cast<intro_brain&>(*brain_).change_state(in_type, in_required);
}

state_type scene_intro_abstract::current_state_type() const {
    // Callers may ask before init_internal has run and then get NONE.
    return brain_ ? static_cast<const intro_brain&>(*brain_).current_type() : state_type::NONE;
}

}  // namespace ns_scene_intro
