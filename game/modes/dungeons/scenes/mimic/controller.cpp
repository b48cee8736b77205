/*
 * Binds maze and game events to the mimic scene's state machine, so that battles, rewards and
 * give-ups turn into state changes. The constructor makes the subscriptions, and the handlers then
 * look at the scene's state and at what the current maze position holds before they move the
 * scene. Battles begin in check_state_monster_make, a win goes to KILL, and CLEAR follows when a
 * reward closes, or the player gives up, with the next floor open.
 */
#include "game/modes/dungeons/scenes/mimic/controller.h"

#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/scene_objects/camera/camera_shake_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/dungeons/scenes/mimic/scene_dungeon_mimic.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/scenes/battle/util_action_after_move.h"
#include "game/ui/popups/popup_index.h"

namespace ns_scene_dungeon_mimic {

using ns_dungeon_mimic::dungeon_mimic_info_mgr;

controller::controller(scene_dungeon_mimic& in_scene)
    : controller_dungeon(in_scene, ns_popup::popup_enum::index::DUNGEON_MIMIC_RESULT),
      scene_concrete_(in_scene) {
    auto& game = game_event_mgr::instance();
    on(game.event_stage_reset, [this] { scene_.next_stage(false, true); });
    on(game.event_reward_take_popup_hide_succ,
       [] { ns_maze::maze_mgr::instance().do_action_after_move_event_end(); });

    auto& maze = ns_maze::maze_mgr::instance();
    on(maze.event_monster_make_state_set, &controller::check_state_monster_make);
    on(maze.event_maze_move_succ, [] { ns_scene_ingame::util_action_after_move::do_action(); });
    on(maze.event_mimic_show, &controller::onMazeMimicShow);
    on(maze.event_reward_battle_result_hide_succ, &controller::onMazeRewardBattleResultHideSucc);
}

// A won battle goes to KILL rather than CLEAR: CLEAR ends the maze's run, while KILL can return to
// MOVE_SELECT for the next mimic.
bool controller::set_clear() { return scene_concrete_.change_state(state_type::KILL); }

bool controller::set_fail() { return scene_concrete_.change_state(state_type::FAIL); }

void controller::onBattleReady() {
    game_info_mgr::instance().set_is_pause(false);
    scene_concrete_.change_state(state_type::BATTLE_READY, state_type::MEET_MONSTER);
}

void controller::onGameStart() {
    game_info_mgr::instance().set_is_pause(false);
    scene_concrete_.change_state(state_type::MAKE_MY_TEAM, state_type::LOBBY);
}

void controller::onGiveup(bool in_is_all) {
    // With the last chest open the run is won.
    if (is_run_ing() && dungeon_mimic_info_mgr::instance().is_current_pos_next_floor_enable()) {
        scene_concrete_.change_state(state_type::CLEAR);
        return;
    }
    // Recorded before the base handler runs, and false when no run is going.
    ns_dungeon_mimic::dungeon_mimic_mgr::instance().is_giveup = is_run_ing();
    controller_dungeon::onGiveup(in_is_all);
}

std::string controller::str_exit_desc() const { return lang_mgr::instance().get_text("EXIT_DUNGEON_MIMIC"); }

void controller::onMazeMimicShow() {
    ns_camera::camera_shake_mgr::instance().shake_main({.amount = 0.5f, .time = 0.5f, .vibrato = 60});
    check_state_monster_make();
}

// Not after a give-up, which may have come while the reward was showing.
void controller::onMazeRewardBattleResultHideSucc() {
    // An ordinary kill is back in MOVE_SELECT after half a second, while a boss kill stays in KILL
    // until this handler moves it on, so both states have to be accepted.
    const state_type state = scene_concrete_.current_state_type();
    if (state != state_type::MOVE_SELECT && state != state_type::KILL) return;
    if (dungeon_mimic_info_mgr::instance().is_current_pos_next_floor_enable())
        scene_concrete_.change_state(state_type::CLEAR);
}

// Two maze events end here, and a position without a battle or an event outside a run leaves the
// state as it is.
void controller::check_state_monster_make() {
    if (is_run_ing() && dungeon_mimic_info_mgr::instance().is_current_pos_battle_enable())
        scene_concrete_.change_state(state_type::MAKE_ENEMY_TEAM);
}

}  // namespace ns_scene_dungeon_mimic
