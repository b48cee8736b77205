/*
 * Runs the clock and the end checks of one battle, frame by frame. enter() starts the battle and
 * resets the timers, execute() advances them and returns early once the battle is decided or
 * skipped ahead, and exit() closes the battle. The simulation itself is the last step of
 * execute(), so it does not run in a frame that ended the battle.
 */
#include "game/scenes/battle/battle_runner.h"

#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/enrage/enrage_mgr.h"
#include "game/battle/flow/enrage/exhaustion_mgr.h"
#include "game/battle/flow/teams/team_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/scenes/battle/controller_abstract.h"
#include "game/scenes/battle/scene_ingame_abstract.h"

namespace ns_scene_ingame {

void battle_runner::enter(scene_ingame_abstract& in_scene) {
    in_scene.controller()->battle_time = 0;
    ns_battle::battle_mgr::instance().battle_start();
    ns_team::team_mgr::instance().reset_attack_none_time();
    util_battle_time_.reset();
    util_game_end_checker_.reset();
    util_action_end_checker_.reset();
}

void battle_runner::execute(scene_ingame_abstract& in_scene, float in_time_elapsed) {
    controller_abstract& control = *in_scene.controller();
    auto& battle = ns_battle::battle_mgr::instance();
    const bool is_skipping = battle.update_battle_skip();
    // While skipping, the frame's own time is dropped and only the skipped time counts: 10 skipped
    // seconds add exactly 10. Otherwise the frame time is added on top.
    const float time_passed = battle.consume_battle_skip_time() + (is_skipping ? 0 : in_time_elapsed);
    control.battle_time += time_passed;

    // Comes before the time limit, so a battle that this check ends is not also failed as out of
    // time.
    if (!is_skipping && util_game_end_checker_.update(in_time_elapsed, control)) return;
    // Gets the skipped time too, so skipping uses up the time limit.
    if (util_battle_time_.update(time_passed)) {
        ns_log::ftue_log_mgr::instance().set_fail_reason(ns_log::ftue_enum::fail_reason::TIME_OVER, true);
        control.set_fail();
        return;
    }
    if (is_skipping) return;
    // A false result here fails the battle, without setting a fail reason at this point.
    if (!ns_team::team_mgr::instance().update_attack_none_time(in_time_elapsed)) {
        control.set_fail();
        return;
    }

    constexpr auto MODE = ns_battle::battle_enum::battle_mode::NORMAL;
    util_action_end_checker_.update(in_time_elapsed);
    ns_battle::enrage_mgr::instance().update_time(in_time_elapsed, MODE);
    ns_battle::exhaustion_mgr::instance().update_time(in_time_elapsed, MODE);
    in_scene.update_game(in_time_elapsed, true);
}

void battle_runner::exit() {
    game_info_mgr::instance().battle_end(true);
    ns_unit::soldier::soldier_mgr::instance().set_play_stat_backup();
}

}  // namespace ns_scene_ingame
