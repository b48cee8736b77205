/*
 * Lets the party try to flee from a monster before the battle starts. do_escape checks the
 * position, the food and the chance, then pays, rolls, marks the monster as cleared on success and
 * saves. The log, the notice and the events follow the save, so they report a settled outcome.
 */
#include "game/modes/stage/steps/util_escape.h"

#include "game/battle/abilities/ability_index.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/core/numbers/random.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/step_helpers.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_stage::util_escape {

bool is_escape_enable() {
    const auto& run = stage_info_mgr::instance();
    return !ns_battle::battle_info_mgr::instance().is_battle_ing() && run.is_current_pos_battle_enable() &&
           run.current_pos_maze_obj_type() == ns_maze::maze_enum::maze_obj_type::MONSTER;
}

float calc_prob() {
    const BBNumber raised =
        with_team_ability(ability_index::ESCAPE_PROB_ADD, BBNumber(stage_enum::PROB_ESCAPE));
    // Starting from 0 makes an untouched value recognizable: at 0 or below, the raised base chance
    // is used. If this comes out as 1, the result is 1 whatever the raised chance was.
    const BBNumber fixed = with_team_ability(ability_index::ESCAPE_PROB_SET, 0);
    return static_cast<float>(fixed.IsZeroOrBelow() ? raised : fixed);
}

bool do_escape() {
    auto& run = stage_info_mgr::instance();
    if (!is_escape_enable()) return ns_notice::refuse();
    if (run.food() < stage_enum::FOOD_SUB_ESCAPE) return ns_notice::refuse("FOOD_SHORTAGE_NOTI");
    const float prob = calc_prob();
    // Tested before the food is taken, so an attempt without a chance costs nothing.
    if (prob <= 0) return ns_notice::refuse();

    run.set_food(run.food() - stage_enum::FOOD_SUB_ESCAPE);
    const bool is_succ = is_random_prob_ok(prob);
    if (is_succ) run.current_pos_maze_obj()->set_did_clear(true);
    // One save after both changes stores the price together with the outcome. A failed attempt is
    // saved too, as its food is gone.
    run.save();

    ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::ESCAPE, is_succ);
    ns_notice::notice_mgr::instance().show_notice(
        lang_mgr::instance().get_text(is_succ ? "ESCAPE_NOTI_SUCC" : "ESCAPE_NOTI_FAIL"));
    stage_mgr::instance().event_escape_result.raise(is_succ);
    ns_maze::maze_mgr::instance().event_maze_refresh.raise();
    return true;
}

}  // namespace ns_stage::util_escape
