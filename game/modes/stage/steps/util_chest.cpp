/*
 * Opens chests in the maze and behind an exit. Both entry points check their object and then hand
 * open_chest a base amount and a function that marks the object as opened. open_chest scales the
 * coins by floor, grants them, saves the run and raises the events for the display.
 */
#include "game/modes/stage/steps/util_chest.h"

#include "engine/base/numbers.h"
#include "game/core/numbers/random.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/step_helpers.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_stage::util_chest {

namespace {

using ns_maze_obj::adventure_item::adventure_item_enum;

// Grants the coins, then lets in_mark_open change the object; both reach the disk together.
bool open_chest(int in_coin_base, bool in_is_exit, const std::function<void()>& in_mark_open) {
    auto& run = stage_info_mgr::instance();
    if (!run.current_maze_data()) return ns_notice::refuse();

    ns_reward::reward_data_list coins, granted;
    coins.add_item(ns_reward::reward_data(ns_goods::goods_enum::goods_type_etc::COIN,
                                          calc_coin(run.current_floor(), in_coin_base)));
    // The function given to claim groups the relic stack, the opened mark and the save with the
    // grant. Marking the object outside it could leave a paid chest closed on disk.
    const bool did_grant = ns_reward::claim(coins, "game_chest", granted, [&] {
        ns_maze_obj::adventure_item::adventure_item_mgr::instance().add_stack(
            adventure_item_enum::stack_trigger::CHEST_OPEN);
        in_mark_open();
        run.save();
    });
    if (!did_grant) return ns_notice::refuse();

    ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::CHEST, in_is_exit);
    // The events come after the grant and the save, so listeners find the object already opened.
    auto& maze = ns_maze::maze_mgr::instance();
    maze.event_reward_battle_result_show.raise(granted);
    maze.event_maze_refresh.raise();
    return true;
}

}  // namespace

bool do_take(ns_maze::maze_obj_info* in_obj) {
    if (!in_obj || in_obj->type() != ns_maze::maze_enum::maze_obj_type::CHEST || in_obj->did_clear())
        return ns_notice::refuse();
    const int base =
        random_value(stage_enum::COIN_BASE_CHEST_NORMAL_MIN, stage_enum::COIN_BASE_CHEST_NORMAL_MAX, true);
    return open_chest(base, false, [in_obj] { in_obj->set_did_clear(true); });
}

bool do_take_using_exit(ns_maze::maze_obj_info* in_obj) {
    // The cast gives null for a null pointer and for an object that is not an exit, so one test
    // covers both.
    auto* exit = dynamic_cast<ns_maze::maze_obj_info_exit*>(in_obj);
    if (!exit || !exit->is_chest_waiting()) return ns_notice::refuse();
    return open_chest(stage_enum::COIN_BASE_CHEST_ELITE, true, [exit] {
        // The relic choice is drawn before open_chest saves, so the offers are stored with the
        // opened chest and need not be drawn again.
        exit->did_take_chest = true;
        exit->adventure_item_select_id_list =
            draw_relic_offers(adventure_item_enum::take_source::CHEST_ELITE);
    });
}

// With a base of 100, floor 1 gives 100 and a floor below 1 gives 0. Higher floors add
// COIN_BONUS_PER_FLOOR of the base per floor above the first, and the product is rounded before
// the cast would cut it off.
int calc_coin(int in_floor, int in_coin_base) {
    return static_cast<int>(
        rounded_even(stage_mgr::calc_bonus_floor(in_floor) * static_cast<float>(in_coin_base)));
}

}  // namespace ns_stage::util_chest
