/*
 * Defines what the mimic dungeon does in its states and registers them with the scene's state
 * helper. Setup opens the lobby, a finished team leads to the corridor, and a mimic met there
 * takes the scene through enemy making, battle and KILL. Some states move on by themselves from
 * enter or execute, while others wait for the controller to react to a popup or a maze event. They
 * work on the shared dungeon, maze and stage managers and keep little of their own beyond the
 * timer and boss flag of KILL.
 */
#include "game/modes/dungeons/scenes/mimic/states.h"

#include "game/app/scenes/loading_helper.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/dungeons/mimic/util_result.h"
#include "game/modes/dungeons/scenes/controller_dungeon.h"
#include "game/modes/dungeons/scenes/dungeon_states.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_scene_dungeon_mimic {

namespace {

using ns_dungeon_mimic::dungeon_mimic_info_mgr;
using ns_dungeon_mimic::dungeon_mimic_mgr;
using ns_maze::maze_mgr;
using ns_maze::party_state;
using ns_scene_dungeon::controller_dungeon;
using scene_state = state<scene_dungeon_mimic>;

class state_setting : public scene_state {
    void enter(scene_dungeon_mimic& in_scene) override {
        ns_scene_dungeon::prepare_scene(in_scene);
        in_scene.change_state(state_type::LOBBY);
    }
};

class state_lobby : public scene_state {
    void enter(scene_dungeon_mimic&) override { dungeon_mimic_mgr::instance().show_lobby(); }

    // The popups are dealt with on exit, so it happens whichever state follows the lobby.
    void exit(scene_dungeon_mimic&) override {
        using enum ns_popup::popup_enum::index;
        ns_popup::popup_mgr::instance().hide_all({DUNGEON_MIMIC_LOBBY, DUNGEON_MIMIC_ENTER});
    }
};

class state_make_etc : public scene_state {
    void enter(scene_dungeon_mimic& in_scene) override {
        ns_scene_ingame::refresh_field();
        ns_loading::loading_helper::instance().hide_when_ready();
        // The party may already stand at a battle when its team is ready; the corridor is then
        // skipped and the mimic is made at once.
        const bool has_battle = dungeon_mimic_info_mgr::instance().is_current_pos_battle_enable();
        in_scene.change_state(has_battle ? state_type::MAKE_ENEMY_TEAM : state_type::MOVE_SELECT);
    }
};

// The player walks the corridor, beginning with the shop.
class state_move_select : public scene_state {
    void enter(scene_dungeon_mimic&) override {
        auto& maze = maze_mgr::instance();
        // FREE is paired with BUSY in exit, so each way out of the corridor, to a battle or to a
        // result, takes the free movement back.
        maze.set_party(party_state::FREE);
        // The shop appears until it has been used in this run. After that, for example on a return
        // from KILL, the maze only needs a refresh.
        if (dungeon_mimic_info_mgr::instance().did_use_shop())
            maze.event_maze_refresh.raise();
        else
            maze.event_maze_obj_appear_inven_shop.raise();
    }

    // There is no transition here: the controller moves the scene on when a mimic is met or the
    // run ends.
    void execute(scene_dungeon_mimic& in_scene, float in_time_elapsed) override {
        in_scene.update_game(in_time_elapsed, false);
    }

    void exit(scene_dungeon_mimic&) override { maze_mgr::instance().set_party(party_state::BUSY); }
};

// Making the team can take several updates: enter reserves it, and execute calls make_enemy_team
// until that returns true.
class state_make_enemy_team : public scene_state {
    void enter(scene_dungeon_mimic&) override {
        ns_scene_ingame::hide_maze_controls();
        ns_scene_ingame::reserve_team(ns_team::team_enum::team_type::ENEMY_TEAM);
    }

    void execute(scene_dungeon_mimic& in_scene, float in_time_elapsed) override {
        if (!ns_scene_ingame::make_enemy_team(in_time_elapsed)) return;
        // Counted once the team is complete, since an earlier count could miss enemies still being
        // made.
        ns_stage::stage_mgr::instance().set_monster_count_battle(ns_scene_ingame::count_enemies());
        in_scene.change_state(state_type::MEET_MONSTER);
    }
};

// The action button starts the battle as soon as the mimic is on screen.
class state_meet_monster : public scene_state {
    void enter(scene_dungeon_mimic&) override { ns_scene_ingame::show_maze_monsters(); }
};

// After the boss mimic it lasts until the reward has been shown.
class state_kill : public scene_state {
    static constexpr float TIME_MAX = 0.5f;  // seconds until the corridor returns

    void enter(scene_dungeon_mimic&) override {
        // One state_kill object serves all the mimics of a run, so the time left over from the
        // last kill must be cleared.
        time_ = 0;
        // Kept for the whole state, so that execute and exit decide alike even if the maze
        // position changes in between.
        is_boss_ = dungeon_mimic_info_mgr::instance().is_current_pos_boss();
        ns_scene_ingame::stand_down_after_win(is_boss_);
        // False means that the kill could not be booked, and the dungeon is then left instead of
        // played on.
        if (!dungeon_mimic_mgr::instance().do_kill(is_boss_))
            controller_dungeon::leave_after_failed_booking();
    }

    void execute(scene_dungeon_mimic& in_scene, float in_time_elapsed) override {
        in_scene.update_game(in_time_elapsed, true);
        time_ += in_time_elapsed;
        // With updates of 0.2 seconds the third one reaches 0.6 and returns to the corridor. For a
        // boss the time is ignored, and the controller changes to CLEAR once the reward is hidden.
        if (!is_boss_ && time_ >= TIME_MAX) in_scene.change_state(state_type::MOVE_SELECT);
    }

    void exit(scene_dungeon_mimic&) override {
        // Left out after a boss, because the run then goes to its result and not back to the
        // corridor.
        if (!is_boss_) maze_mgr::instance().event_stage_clear_after.raise();
    }

    float time_ = 0;
    bool is_boss_ = false;
};

// CLEAR and FAIL. They last until the result popup leaves the scene.
class state_result : public scene_state {
  public:
    explicit state_result(ns_battle::battle_enum::result in_result) : result_(in_result) {}

  private:
    void enter(scene_dungeon_mimic&) override {
        maze_mgr::instance().end_run();
        // The stage and the take count can still be read here, because this manager's own end_run
        // is called later, in the scene's destroyed().
        const auto& run = dungeon_mimic_info_mgr::instance();
        // This state has no transition of its own, so a booking that fails has to leave the
        // dungeon from here.
        if (!ns_dungeon_mimic::util_result::do_result(result_, run.stage(), run.take_count()))
            controller_dungeon::leave_after_failed_booking();
    }

    ns_battle::battle_enum::result result_;
};

}  // namespace

// Gives each state_type except NONE its object. A new state needs an entry here as well as in the
// enumeration.
void add_states(state_helper<scene_dungeon_mimic, state_type>& inout_states) {
    using enum state_type;
    using result = ns_battle::battle_enum::result;
    inout_states.add_state(SETTING, std::make_unique<state_setting>());
    inout_states.add_state(LOBBY, std::make_unique<state_lobby>());
    inout_states.add_state(MAKE_MY_TEAM,
                           std::make_unique<ns_scene_dungeon::state_make_my_team<scene_dungeon_mimic>>());
    inout_states.add_state(MAKE_ETC, std::make_unique<state_make_etc>());
    inout_states.add_state(MOVE_SELECT, std::make_unique<state_move_select>());
    inout_states.add_state(MAKE_ENEMY_TEAM, std::make_unique<state_make_enemy_team>());
    inout_states.add_state(MEET_MONSTER, std::make_unique<state_meet_monster>());
    inout_states.add_state(BATTLE_READY,
                           std::make_unique<ns_scene_ingame::state_battle_ready<scene_dungeon_mimic>>());
    inout_states.add_state(BATTLE, std::make_unique<ns_scene_ingame::state_battle<scene_dungeon_mimic>>());
    inout_states.add_state(KILL, std::make_unique<state_kill>());
    // CLEAR and FAIL are two objects of one class and differ only in the result they book.
    inout_states.add_state(CLEAR, std::make_unique<state_result>(result::CLEAR));
    inout_states.add_state(FAIL, std::make_unique<state_result>(result::FAIL));
}

}  // namespace ns_scene_dungeon_mimic
