/*
 * Carries out one step of the party through the maze. All checks come first, and each of them can
 * end the call with a notice or a hint. After them the position changes, the step is paid in food
 * or HP, and the log gets the food that is left. True comes back only when the party has moved.
 */
#include "game/modes/stage/steps/util_maze_move.h"

#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/units/unit.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_stage::util_maze_move {

namespace {

// All three must hold. While the shop is unused or an object is unexplored, the player can keep
// walking without being sent upstairs.
bool is_nothing_left_on_floor() {
    const auto& run = stage_info_mgr::instance();
    return run.is_next_floor_enable_anywhere() && run.did_use_shop() && run.count_unexplored_maze_obj() < 1;
}

// Shows a hint in place of the move, and returns false.
bool show_hint(std::string_view in_text_key, std::string_view in_button_key,
               std::function<void()> in_on_confirm) {
    const auto& lang = lang_mgr::instance();
    const bool is_shown = ns_popup::popup_mgr::instance().show_common_confirm_popup(
        lang.get_text("NEXT_FLOOR"), lang.get_text(in_text_key), stage_mgr::instance(),
        std::move(in_on_confirm), lang.get_text(in_button_key));
    // If the popup did not open, the refusal notice takes its place, so the player gets an answer
    // in both cases.
    return is_shown ? false : ns_notice::refuse();
}

void unit_hp_sub_when_food_shortage() {
    bool did_anyone_die = false;
    for (ns_unit::unit* soldier : ns_team::util_team_my::instance().get_unit_list()) {
        soldier->sub_hp_ratio(BBNumber(stage_enum::HP_SUB_WHEN_FOOD_SHORTAGE), false);
        if (!soldier->is_dead()) continue;
        soldier->dead();
        did_anyone_die = true;
    }
    // Done once, after the loop, when the HP loss and death of each soldier are settled.
    ns_unit::soldier::soldier_mgr::instance().set_play_stat_backup();
    // Raised once, however many soldiers died in this step.
    if (did_anyone_die) stage_mgr::instance().event_unit_dead_after_move.raise();

    const std::string percent =
        str_percent_after_convert(stage_enum::HP_SUB_WHEN_FOOD_SHORTAGE, {.decimals = 2, .has_sign = false});
    ns_notice::notice_mgr::instance().show_notice(
        format_text(lang_mgr::instance().get_text("FOOD_SHORTAGE_PENALTY"), str_emphasis(percent)));
}

void pay_for_move() {
    auto& run = stage_info_mgr::instance();
    // Read before paying, because the payment changes the food. If a step costs 1 and 1 is left,
    // this step takes the food down to 0 and spares the HP; the next one starts at 0 and costs HP.
    const bool is_starving = run.food() <= 0;
    if (is_starving)
        unit_hp_sub_when_food_shortage();
    else
        run.set_food(run.food() - stage_enum::FOOD_SUB_MOVE);
    // Only the step that uses up the last food asks for the help popup. Later steps are already
    // starving and do not ask again.
    const bool did_just_run_out = !is_starving && run.food() == 0;
    if (did_just_run_out) stage_mgr::instance().set_need_show_food_help_popup(true);
}

}  // namespace

bool do_move(game_enum::dir in_dir) {
    auto& run = stage_info_mgr::instance();
    if (ns_battle::battle_info_mgr::instance().is_battle_ing() || !run.is_current_pos_move_enable())
        return ns_notice::refuse();
    // The popup only informs here, so its confirm callback is empty.
    if (run.is_current_pos_exit_reward_enable())
        return show_hint("STAGE_EXIT_CHEST_NEED_TAKE_DESC", "CONFIRM", [] {});
    // Tested before the direction, so the hint comes even for a step towards a wall, and it
    // replaces each move for as long as the floor has nothing left.
    if (is_nothing_left_on_floor()) {
        return show_hint("STAGE_GO_UPSTAIR_CONFIRM_DESC_NONE", "STAGE_GO_UPSTAIR",
                         [] { stage_mgr::instance().check_go_upstair(); });
    }
    if (!run.is_move_maze_enable(in_dir)) return ns_notice::refuse();

    // The position changes before the payment, because starving can raise the death event, and its
    // listeners should find the party on the new cell.
    run.set_pos_maze(ns_maze::step_towards(run.current_pos_maze(), in_dir));
    pay_for_move();
    ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::MOVE, run.food());
    return true;
}

}  // namespace ns_stage::util_maze_move
