/*
 * Moves the run one floor up. The next maze is built before anything is written, because that is
 * the step that can still fail. The climb is then booked in one write, followed by the forced
 * save, the log and the scene change. The food and coin formulas read the run as it is at the time
 * of the call.
 */
#include "game/modes/stage/steps/util_next_floor.h"

#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/step_helpers.h"
#include "game/modes/stage/steps/util_maze_make.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_stage::util_next_floor {

namespace {

// Meant to run inside write_together, and takes over the maze that the caller has already built.
void book_climb(int in_floor, std::unique_ptr<ns_maze::maze_info> in_maze) {
    using namespace ns_maze_obj::adventure_item;
    auto& run = stage_info_mgr::instance();
    run.enter_floor(in_floor, std::move(in_maze));
    adventure_item_mgr::instance().add_stack(adventure_item_enum::stack_trigger::FLOOR_CLEAR);
    heal_party(ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio(
        ability_index::HEAL_ALL_WHEN_NEXT_FLOOR));
    run.set_food(run.food() + calc_food_add());
    // Food is added to what is there, but calc_coin_next already returns the new total. Adding it
    // to the coins would count them twice.
    run.set_coin(calc_coin_next());
    run.reset_use_shop(false);
}

}  // namespace

bool do_next_floor() {
    auto& run = stage_info_mgr::instance();
    const bool can_change_scene = game_info_mgr::instance().is_process_enable();
    if (!can_change_scene || !run.is_next_floor_enable_anywhere()) return ns_notice::refuse();

    const int floor = run.current_floor() + 1;
    // No maze, as for a floor without a table row, ends the climb while the record is still
    // unchanged.
    auto maze = util_maze_make::do_make(run.current_stage(), floor);
    if (!maze) return ns_notice::refuse();

    auto& saves = ns_save_data::save_data_mgr::instance();
    // The lambda moves the maze out of the local pointer, so maze is empty after this line.
    saves.write_together([&] { book_climb(floor, std::move(maze)); });
    stage_mgr::instance().set_need_show_food_help_popup(false);
    saves.save_auto({.force = true});
    ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::NEXT_FLOOR, floor);

    // The record is on the new floor now, so the old scene must not stay either way.
    auto& battle = ns_battle::battle_mgr::instance();
    // The lobby is the way out when the stage scene cannot be entered. The result is true even
    // then, since the climb is booked.
    if (!battle.next_battle_scene(ns_scene::scene_enum::index::GAME)) battle.go_lobby();
    return true;
}

int calc_food_add() {
    const stage_data* stage = stage_info_mgr::instance().current_data();
    // A stage without floor food gives 0 before the ability is asked, so the ability cannot create
    // food from nothing.
    if (!stage || stage->food_floor < 1) return 0;
    return with_team_ability_rounded_up(ability_index::FOOD_ADD_WHEN_STAGE_NEXT_FLOOR, stage->food_floor);
}

int calc_coin_next() {
    const int coin = stage_info_mgr::instance().coin();
    if (coin < 1) return coin;
    // The max keeps an ability from taking coins away: if it turned 100 coins into 95, the result
    // would still be 100.
    return std::max(coin, with_team_ability_rounded_up(ability_index::COIN_ADD_WHEN_STAGE_NEXT_FLOOR, coin));
}

}  // namespace ns_stage::util_next_floor
