/*
 * Keeps a battle's time: a countdown that reports its changes, and two checkers that add up frame
 * time and act once per period. Both checkers share is_check_due, each with its own counter.
 */
#include "game/scenes/battle/util_battle_time.h"

#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/scenes/battle/controller_abstract.h"

namespace ns_scene_ingame {

namespace {

// True once per period; time beyond the period is dropped.
bool is_check_due(float& inout_time, float in_time_elapsed, float in_period) {
    if (in_time_elapsed <= 0) return false;
    inout_time += in_time_elapsed;
    if (inout_time < in_period) return false;
    // With a period of 5, 4.9 plus 0.3 gives 5.2: the check is due and the next count starts at 0,
    // not 0.2.
    inout_time = 0;
    return true;
}

}  // namespace

bool util_battle_time::reset(float in_time) {
    // A refused reset leaves the previous times in place and raises no event.
    if (in_time < 1) return false;
    time_ = total_time_ = in_time;
    dispatch_refresh();
    return true;
}

bool util_battle_time::update(float in_time_elapsed) {
    // During a time stop the countdown stands still and can't expire.
    if (in_time_elapsed <= 0 || ns_battle::battle_info_mgr::instance().is_time_stop_exist()) return false;
    time_ -= in_time_elapsed;
    dispatch_refresh();
    return time_ <= 0;
}

void util_battle_time::dispatch_refresh() const {
    ns_battle::battle_event_mgr::instance().event_battle_time_refresh.raise(time_, total_time_);
}

bool util_game_end_checker::update(float in_time_elapsed, controller_abstract& inout_controller) {
    return is_check_due(time_, in_time_elapsed, TARGET_TIME) &&
           (inout_controller.check_fail() || inout_controller.check_clear());
}

void util_action_end_checker::update(float in_time_elapsed) {
    if (is_check_due(time_, in_time_elapsed, TARGET_TIME))
        ns_battle::battle_info_mgr::instance().refresh_action_ing_end();
}

}  // namespace ns_scene_ingame
