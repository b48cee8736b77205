/*
 * Carries a stage run from loading to its result. SETTING waits for the background, MAKE_MY_TEAM
 * builds the party, and MAKE_ETC reads the saved cell to choose between MAKE_ENEMY_TEAM and
 * MOVE_SELECT. An ordinary win passes through CLEAR and returns to MOVE_SELECT, while a boss win
 * ends the run. The states hand progress to each other through the stage and maze managers, not
 * directly, which is what lets a resumed run enter halfway. A team that can't be built or a defeat
 * that can't be booked leads to the lobby.
 */
#include "game/scenes/battle/stage/states.h"

#include "game/app/game_event_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/modes/maze_events/blessings/blessing_mgr.h"
#include "game/modes/maze_events/destiny/destiny_mgr.h"
#include "game/modes/maze_events/merchant/merchant_mgr.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/util_result.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/scenes/battle/stage/controller.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_scene_game {

namespace {

using ns_battle::battle_mgr;
using ns_log::ftue_enum;
using ns_log::ftue_log_mgr;
using ns_maze::maze_mgr;
using ns_maze::party_state;
using ns_stage::stage_info_mgr;

// Logs the reason before asking for the lobby, so the forced exits can be told apart by their
// number.
void force_lobby(ftue_enum::forced_lobby_type in_reason) {
    ftue_log_mgr::instance().step(ftue_enum::step::FORCED_LOBBY, static_cast<int>(in_reason));
    battle_mgr::instance().go_lobby();
}

bool is_popup_open(ns_popup::popup_enum::index in_index) {
    return ns_popup::popup_mgr::instance().is_show(in_index);
}

// Shows a pending relic choice again, but not over a reward battle and not when its popup is
// already up, which would open it twice.
void restore_relic_choice() {
    auto& relics = ns_maze_obj::adventure_item::adventure_item_mgr::instance();
    if (maze_mgr::instance().is_reward_battle_showing() ||
        is_popup_open(ns_popup::popup_enum::index::ADVENTURE_ITEM_SELECT))
        return;
    if (relics.is_select_pending()) relics.show_select_popup();
}

// Returns true when the room's popup is open or opening.
bool reopen_event_room(ns_maze::maze_enum::maze_obj_type in_type) {
    using enum ns_maze::maze_enum::maze_obj_type;
    using popup = ns_popup::popup_enum::index;
    using namespace ns_maze_obj;
    // In the three event rooms an open popup short-circuits show_select, so it is never shown
    // twice; a false from show_select tells restore_cell_event to fall back on the arrival
    // sequence. There is no default and no return after the switch, so a new object type needs its
    // own case.
    switch (in_type) {
        case DESTINY:
            return is_popup_open(popup::STAGE_EVENT_DESTINY) ||
                   destiny::destiny_mgr::instance().show_select();
        case BLESSING:
            return is_popup_open(popup::STAGE_EVENT_BLESSING) ||
                   blessing::blessing_mgr::instance().show_select();
        case MERCHANT:
            return is_popup_open(popup::STAGE_OBJ_SELECT_MERCHANT) ||
                   merchant::merchant_mgr::instance().show_select();
        case NONE:
        case ENTER:
        case MONSTER:
        case CHEST:
        case MIMIC:
        case SHRINE:
        case TRAP_THORN:
        case TRAP_POISON:
        case EXIT: return false;
    }
}

// An uncleared trap or event room forbids moving, so a resumed run has to play it again. The arrival sequence
// springs a trap, and clears a room whose popup refuses to open.
void restore_cell_event() {
    const auto& run = stage_info_mgr::instance();
    // A cell that allows moving has nothing left to restore, and a battle cell is handled by
    // MAKE_ETC, which sends it to MAKE_ENEMY_TEAM.
    if (run.is_current_pos_move_enable() || run.is_current_pos_battle_enable()) return;

    auto& maze = maze_mgr::instance();
    // With the popup up the party turns BUSY, replacing the FREE that state_move_select::enter set
    // just before.
    if (reopen_event_room(run.current_pos_maze_obj_type()))
        maze.set_party(party_state::BUSY);
    else
        maze.event_maze_obj_appear.raise();
}

// The order of the tests matters: the tutorial is started only after the floor and chapter 4 have
// matched. The last test makes the result true only if something is really playing, because a true
// result keeps the caller from raising event_maze_obj_appear_inven_shop.
bool start_chapter_boss_story() {
    const auto& run = stage_info_mgr::instance();
    auto& tutorial = ns_tutorial::tutorial_mgr::instance();
    return run.is_current_floor_chapter_boss() &&
           run.current_chapter() == state_move_select::CHAPTER_BOSS_READY_STORY &&
           tutorial.start(ns_tutorial::tutorial_enum::index::CHAPTER_4_BOSS_READY_STORY, false) &&
           tutorial.is_playing_anything();
}

}  // namespace

void state_setting::enter(scene_game& in_scene) { in_scene.controller_concrete().refresh_global_buff(false); }

void state_setting::execute(scene_game& in_scene, float) {
    if (!in_scene.is_bg_loading()) in_scene.change_state(state_type::MAKE_MY_TEAM);
}

void state_make_my_team::enter(scene_game&) {
    if (!battle_mgr::instance().team_my()->make_reserved_items(true))
        force_lobby(ftue_enum::forced_lobby_type::MAKE_MY_TEAM);
}

void state_make_my_team::execute(scene_game& in_scene, float in_time_elapsed) {
    if (ns_scene_ingame::make_my_team(in_time_elapsed)) in_scene.change_state(state_type::MAKE_ETC);
}

void state_make_etc::enter(scene_game& in_scene) {
    ns_scene_ingame::refresh_field();
    ns_loading::loading_helper::instance().hide_when_ready();
    const auto& run = stage_info_mgr::instance();
    // Phones may close the game during the ad for food, so a resumed run offers it once more.
    if (run.did_use_shop()) ns_stage::stage_mgr::instance().set_need_show_food_help_popup(true);
    // The state declares no execute, so it has to choose its successor here, on entry.
    in_scene.change_state(run.is_current_pos_battle_enable() ? state_type::MAKE_ENEMY_TEAM
                                                             : state_type::MOVE_SELECT);
}

void state_move_select::enter(scene_game&) {
    auto& maze = maze_mgr::instance();
    const auto& run = stage_info_mgr::instance();
    // Must come before restore_cell_event, which may set BUSY; the other way round the party would
    // be FREE under an open popup.
    maze.set_party(party_state::FREE);
    restore_relic_choice();
    restore_cell_event();
    // CLEAR leads back here after each ordinary win. Once the shop has been used, a return only
    // refreshes the maze and checks the food help, and skips the boss story, the floor log and the
    // shop tutorial below.
    if (run.did_use_shop()) {
        maze.event_maze_refresh.raise();
        ns_stage::stage_mgr::instance().check_show_food_help_popup();
        return;
    }

    if (!start_chapter_boss_story()) maze.event_maze_obj_appear_inven_shop.raise();
    ftue_log_mgr::instance().floor_enter(run.current_floor());
    if (run.current_floor() == ns_stage::stage_enum::FLOOR_START)
        ns_tutorial::tutorial_mgr::instance().start(ns_tutorial::tutorial_enum::index::SHOP_INVEN, false);
}

void state_move_select::execute(scene_game& in_scene, float in_time_elapsed) {
    in_scene.update_game(in_time_elapsed, false);
}

// Takes back the FREE given on entry, whichever state follows.
void state_move_select::exit(scene_game&) { maze_mgr::instance().set_party(party_state::BUSY); }

void state_make_enemy_team::enter(scene_game&) {
    ns_scene_ingame::hide_maze_controls();
    if (!battle_mgr::instance().team_enemy()->make_reserved_items(true))
        force_lobby(ftue_enum::forced_lobby_type::MAKE_ENEMY_TEAM_RESERVED);
}

void state_make_enemy_team::execute(scene_game& in_scene, float in_time_elapsed) {
    // Polled each frame until the team is complete; counting earlier would miss monsters that are
    // still to be made.
    if (!ns_scene_ingame::make_enemy_team(in_time_elapsed)) return;
    const int count = battle_mgr::instance().team_enemy()->util_team().get_alive_unit_count();
    if (count < 1) force_lobby(ftue_enum::forced_lobby_type::MAKE_ENEMY_TEAM_EMPTY);
    ns_stage::stage_mgr::instance().set_monster_count_battle(count);
    in_scene.change_state(state_type::MEET_MONSTER);
}

void state_meet_monster::enter(scene_game&) {
    ftue_log_mgr::instance().battle_meet();
    ns_scene_ingame::show_maze_monsters();
}

void state_battle::enter(scene_game& in_scene) {
    ftue_log_mgr::instance().battle_start();
    ns_scene_ingame::state_battle<scene_game>::enter(in_scene);
}

void state_battle::exit(scene_game& in_scene) {
    in_scene.controller_concrete().count_falling_enemies();
    ns_scene_ingame::state_battle<scene_game>::exit(in_scene);
}

void state_clear::enter(scene_game& in_scene) {
    // Without this, a second entry into the same object would start at 0.5 or more and leave on
    // its first frame.
    time_ = 0;
    // Read before set_clear books the win and kept for execute, which must not depend on what the
    // booking changes.
    is_boss_ = stage_info_mgr::instance().is_current_pos_boss();
    ns_scene_ingame::stand_down_after_win(is_boss_);

    controller& control = in_scene.controller_concrete();
    ftue_log_mgr::instance().battle_win(control.battle_time);
    // A win that couldn't be booked raises none of the events below; the controller takes over the
    // way out.
    if (!ns_stage::util_result::set_clear(is_boss_)) return control.leave_after_failed_booking();

    auto& events = game_event_mgr::instance();
    if (is_boss_) {
        maze_mgr::instance().end_run();
        events.event_bgm_set.raise();
    }
    maze_mgr::instance().event_stage_clear.raise();
    // Uses the same 0.5 seconds after which execute returns to the maze, so the collecting and the
    // end of this state stay in step. Changing TIME_MAX moves both.
    events.event_reward_obj_collect.raise_after(TIME_MAX);
}

void state_clear::execute(scene_game& in_scene, float in_time_elapsed) {
    if (is_boss_) return;
    in_scene.update_game(in_time_elapsed, true);
    time_ += in_time_elapsed;
    // With frames of 0.2 seconds the sum goes 0.2, 0.4, 0.6, so the third frame leaves.
    if (time_ >= TIME_MAX) in_scene.change_state(state_type::MOVE_SELECT);
}

void state_clear::exit(scene_game& in_scene) {
    in_scene.controller_concrete().reset_reward_collect_all();
    maze_mgr::instance().event_stage_clear_after.raise();
}

void state_fail::enter(scene_game&) {
    maze_mgr::instance().end_run();
    // If the defeat can't be booked, the lobby is the way out of this state, which has no execute
    // of its own.
    if (!ns_stage::util_result::set_fail()) force_lobby(ftue_enum::forced_lobby_type::STATE_FAIL);
}

}  // namespace ns_scene_game
