/*
 * Spends food to heal the party. The checks come first, and the rest count, the party state and
 * the heal are handed to the payment as its booking. Popup, log, sound and event follow only after
 * a paid rest. The cost and the heal ratio have their own functions, which do_rest uses too, so
 * other callers get the same figures.
 */
#include "game/modes/stage/steps/util_rest.h"

#include "game/battle/abilities/ability_index.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/goods/payment.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_enum.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/steps/step_helpers.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_stage::util_rest {

bool do_rest(bool in_is_ad) {
    auto& run = stage_info_mgr::instance();
    auto& maze = ns_maze::maze_mgr::instance();
    // The number of rests that must already be used. At a count of 0 only the plain rest passes,
    // at 1 only the ad rest, and at 2 neither.
    const int rests_before = in_is_ad ? 1 : 0;
    if (run.use_count_rest() != rests_before) return ns_notice::refuse();
    if (run.is_current_pos_battle_enable()) return ns_notice::refuse("REST_FAIL_BATTLE");
    // The campfire would cut off the trap or the event room, which then could never be left.
    if (!run.is_current_pos_move_enable()) return ns_notice::refuse();

    // The count, the state and the heal belong to the payment, so the rest is not used up when the
    // food is short.
    const bool did_pay = ns_goods::pay(make_cost(), "rest", [&] {
        run.set_use_count_rest(rests_before + 1);
        maze.set_party(ns_maze::party_state::REST);
        heal_party(calc_heal_ratio());
    });
    if (!did_pay) return false;  // the shortage popup has told the player

    ns_popup::popup_mgr::instance().hide(ns_popup::popup_enum::index::STAGE_REST_CONFIRM);
    // The count has already gone up, so the log gets 1 for the plain rest and 2 for the ad rest.
    ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::REST, run.use_count_rest());
    ns_sound::sound_helper::instance().play_effect_rest();
    maze.event_rest_succ.raise();
    return true;
}

ns_reward::reward_data make_cost() {
    return {ns_goods::goods_enum::goods_type_etc::FOOD, stage_enum::FOOD_SUB_REST};
}

BBNumber calc_heal_ratio() {
    return with_team_ability(ability_index::REST_RATIO_ADD, BBNumber(stage_enum::HP_ADD_RATIO_REST));
}

}  // namespace ns_stage::util_rest
