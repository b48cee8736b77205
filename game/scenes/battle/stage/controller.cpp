/*
 * Listens to the game, stage, maze and tutorial managers and asks the scene for the state change
 * that each event calls for. The constructor wires the handlers. Entering a room leads through
 * check_state_monster_make() towards a fight, a successful escape leads back to MOVE_SELECT, and
 * giving up or losing leads to FAIL. Fail reasons are logged before the state changes, and kills
 * are counted before the base class handles the death.
 */
#include "game/scenes/battle/stage/controller.h"

#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/scene_objects/camera/camera_shake_mgr.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_dead_data.h"
#include "game/device/lang/lang_mgr.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/util_result.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/scenes/battle/stage/scene_game.h"
#include "game/scenes/battle/util_action_after_move.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_scene_game {

using ns_log::ftue_enum;
using ns_log::ftue_log_mgr;
using ns_maze::maze_mgr;
using ns_stage::stage_info_mgr;

namespace {

// Each kill adds 1 to the daily mission and to exactly one of the two records. For a boss,
// hunt_boss_count goes up by one and hunt_monster_count stays as it was.
void count_kill(ns_unit::monster::monster_enum::type_ingame in_type) {
    using namespace ns_mission::daily;
    mission_daily_info_mgr::instance().add_value(mission_daily_enum::condition::MAIN_MONSTER_KILL, 1);
    auto& record = ns_record::record_info_mgr::instance();
    if (ns_unit::monster::monster_mgr::is_boss_all(in_type))
        record.set_hunt_boss_count(record.hunt_boss_count() + 1);
    else
        record.set_hunt_monster_count(record.hunt_monster_count() + 1);
}

}  // namespace

// The base and scene_concrete_ refer to the same scene. The second reference keeps the concrete
// type, which gives access to change_state() with this scene's states and to its brain.
controller::controller(scene_game& in_scene) : controller_abstract(in_scene), scene_concrete_(in_scene) {
    auto& game = game_event_mgr::instance();
    on(game.event_stage_reset, [this] { scene_.next_stage(false, true); });
    on(game.event_part_menu_changed, [this] { scene_.refresh_sound(); });
    on(game.event_reward_take_popup_hide_succ, &controller::onRewardTakePopupHideSucc);

    auto& stage = ns_stage::stage_mgr::instance();
    on(stage.event_escape_result, &controller::onStageEscapeResult);
    on(stage.event_unit_dead_after_move, &controller::onStageUnitDeadAfterMove);

    auto& maze = maze_mgr::instance();
    on(maze.event_monster_make_state_set, &controller::check_state_monster_make);
    on(maze.event_maze_move_succ, [] { ns_scene_ingame::util_action_after_move::do_action(); });
    on(maze.event_mimic_show, &controller::onMazeMimicShow);
    on(maze.event_reward_battle_result_hide_succ, &controller::onMazeRewardBattleResultHideSucc);

    auto& tutorial = ns_tutorial::tutorial_mgr::instance();
    // Both tutorials share one handler. It checks for itself whether a result is waiting, so
    // either may end at a time when there is nothing to show.
    on(tutorial.event_tuto_boss_clear_end, &controller::onTutoBeforeClearEnd);
    on(tutorial.event_tuto_soldier_take_end, &controller::onTutoBeforeClearEnd);
}

// Unlike set_fail(), this leaves a running tutorial alone: onTutoBeforeClearEnd() expects one to
// end during CLEAR and then shows the held result.
bool controller::set_clear() { return scene_concrete_.change_state(state_type::CLEAR); }

bool controller::set_fail() {
    // The run can be given up under the food hint, or in the frames before a boss's scene starts. Either
    // would keep the result waiting.
    ns_tutorial::tutorial_mgr::instance().abort();
    return scene_concrete_.change_state(state_type::FAIL);
}

// The pause is lifted before the state change is asked for, and whatever comes of that request.
void controller::onBattleReady() {
    game_info_mgr::instance().set_is_pause(false);
    scene_concrete_.change_state(state_type::BATTLE_READY, state_type::MEET_MONSTER);
}

// The argument is not used. The first check keeps a late request from replacing the fail reason of
// a run that is already over, and the reason is set before set_fail() so that it is in place when
// FAIL begins.
void controller::onGiveup(bool) {
    if (is_result_mode()) return;
    ftue_log_mgr::instance().set_fail_reason(ftue_enum::fail_reason::GIVEUP, true);
    set_fail();
    // A room's choice can open in the frame after the back key was pressed. It would stay over the result.
    ns_popup::popup_mgr::instance().hide_all(true, true);
}

// Changes no state itself; the run ends through whoever handles event_giveup.
void controller::onExitYes() { game_event_mgr::instance().event_giveup.raise(true); }

// Once the run is over there is nothing left to give up.
bool controller::is_result_mode() const {
    // The popup is checked as well because it counts as a result even while the run is still
    // active.
    return !stage_info_mgr::instance().has_stage_active() ||
           ns_popup::popup_mgr::instance().is_show(ns_popup::popup_enum::index::STAGE_GO_UPSTAIR);
}

std::string controller::str_exit_title() const { return lang_mgr::instance().get_text("GIVE_UP"); }

std::string controller::str_exit_desc() const {
    return lang_mgr::instance().get_text("DUNGEON_EXIT_CONFIRM2");
}

// The kill is counted first, so that the save at the end of a fight includes the last one.
void controller::enemy_unit_dead(const ns_unit::unit_dead_data& in_data) {
    if (in_data.unit_type == ns_unit::unit_enum::unit_type::MONSTER) count_kill(in_data.monster_type_ingame);
    controller_abstract::enemy_unit_dead(in_data);
}

// Takes the dead who have not reached the dead state yet. Of three enemies, one alive, one still
// falling and one already in the dead state, only the second is counted. Nothing is marked here,
// so a second call during the same fall would count it again.
void controller::count_falling_enemies() {
    for (const auto* each : ns_team::util_team_enemy::instance().get_unit_list({.include_dead = true})) {
        if (each->is_dead() && !each->is_state_dead()) count_kill(each->type_ingame());
    }
}

// The banner is refreshed first, so that it shows whether the stairs are open by the time the
// action after the move is ended.
void controller::onRewardTakePopupHideSucc() {
    auto& maze = maze_mgr::instance();
    maze.event_obj_next_floor_refresh.raise();
    maze.do_action_after_move_event_end();
}

// A failed escape changes nothing here: the enemies and the state stay. After a successful one the
// enemy team is removed before the scene goes back to MOVE_SELECT, and the music is chosen last,
// once the state change has been asked for.
void controller::onStageEscapeResult(bool in_is_succ) {
    if (!in_is_succ) return;
    reset_team(ns_team::team_enum::team_type::ENEMY_TEAM);
    maze_mgr::instance().event_battle_notice_reset.raise();  // nobody bars the way any more
    scene_concrete_.change_state(state_type::MOVE_SELECT, state_type::MEET_MONSTER);
    game_event_mgr::instance().event_bgm_set.raise();
}

// Food is logged as the reason only if the party has failed and none is left, so a death from
// another cause is not put down to hunger. check_fail() runs in either case.
void controller::onStageUnitDeadAfterMove() {
    if (is_failed() && stage_info_mgr::instance().food() <= 0)
        ftue_log_mgr::instance().set_fail_reason(ftue_enum::fail_reason::FOOD, true);
    check_fail();
}

void controller::onMazeMimicShow() {
    ns_camera::camera_shake_mgr::instance().shake_main({.amount = 0.5f, .time = 0.5f, .vibrato = 60});
    check_state_monster_make();
}

// A pending relic choice comes first. The food help is considered only when there is none, so this
// handler never asks for both popups at once.
void controller::onMazeRewardBattleResultHideSucc() {
    auto& relics = ns_maze_obj::adventure_item::adventure_item_mgr::instance();
    if (relics.is_select_pending())
        relics.show_select_popup();
    else
        ns_stage::stage_mgr::instance().check_show_food_help_popup();
}

// Acts only in CLEAR with a result held back, where NONE means that nothing is held. If the held
// result can't be shown, the scene is left instead, as the player would otherwise stay in CLEAR
// with nothing to press.
void controller::onTutoBeforeClearEnd() {
    const bool is_held =
        ns_stage::stage_mgr::instance().result_held.result != ns_battle::battle_enum::result::NONE;
    if (scene_concrete_.current_state_type() != state_type::CLEAR || !is_held) return;
    if (!ns_stage::util_result::show_held_result()) leave_after_failed_booking();
}

// Does nothing where no battle is possible. An ordinary room and the exit of a boss floor go to
// MAKE_ENEMY_TEAM at once; the exit of any other floor goes through BRIDGE first.
void controller::check_state_monster_make() {
    const auto& run = stage_info_mgr::instance();
    if (!run.is_current_pos_battle_enable()) return;
    if (!run.is_current_pos_exit() || run.is_current_floor_boss()) {
        scene_concrete_.change_state(state_type::MAKE_ENEMY_TEAM);
        return;
    }
    // The guard of the stairs waits for its banner.
    maze_mgr::instance().set_is_action_click_enable(false);
    // Clicks are switched off before the wait starts, so that the player can't act during it. The
    // last argument selects real time, which keeps the wait the same at any game speed.
    scene_concrete_.brain_concrete().set_bridge_state(state_type::MAKE_ENEMY_TEAM,
                                                      ns_maze::maze_enum::DELAY_STATE_CHANGE_EXIT, true);
}

}  // namespace ns_scene_game
