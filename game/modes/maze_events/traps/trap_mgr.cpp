/*
 * Picks a trap id for a floor by weight and settles the step onto a trap cell. A party that can
 * disarm gets coins; otherwise the trap goes through reward_mgr like any other reward, and the
 * cell is cleared afterwards. The manager also owns the buff source that collects its abilities
 * from the run's trap items.
 */
#include "game/modes/maze_events/traps/trap_mgr.h"

#include "game/battle/abilities/ability_index.h"
#include "game/core/numbers/random.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_maze_obj::trap::trap_mgr)

namespace ns_maze_obj::trap {

namespace {

run_item_buffs::ability_list collect_trap_abilities() {
    return run_item_buffs::abilities_of(ns_stage::stage_info_mgr::instance().items_trap());
}

bool grant_and_show(const ns_reward::reward_data& in_reward, std::string_view in_reason) {
    ns_reward::reward_data_list given;
    // The event comes after a successful take, so a refused reward shows no result.
    if (!ns_reward::reward_mgr::instance().take(in_reward, in_reason, false, given)) return false;
    ns_maze::maze_mgr::instance().event_reward_battle_result_show.raise(given);
    return true;
}

// The team holds the ability as a flag without an amount, so the coins are read from the relics that grant
// it.
void pay_for_disarming() {
    int amount = 0;
    for (const auto& ability :
         run_item_buffs::abilities_of(ns_stage::stage_info_mgr::instance().items_adventure_item())) {
        // Several relics add up: ratio_int() values of 50 and 30 make one payment of 80.
        if (ability.index == ability_index::MAZE_OBJ_TRAP_REMOVE) amount += ability.ratio_int();
    }
    if (const auto coins = make_coins(amount)) grant_and_show(*coins, "game_trap_remove");
}

}  // namespace

trap_mgr::trap_mgr()
    : buffs_("global_buff_refresh_trap", run_item_buffs::source::MAZE_OBJ_TRAP,
             run_item_buffs::part::MAZE_OBJ_TRAP, collect_trap_abilities) {}

const sprite* trap_mgr::get_pic(int in_id) const {
    return get_event_pic(ns_atlas::atlas_enum::type::TRAP, in_id);
}

bool trap_mgr::is_effect_direct(int in_id) const {
    const trap_data* row = get_data(in_id);
    return row && row->is_effect_direct();
}

bool trap_mgr::is_type_poison(int in_id) const {
    // Gas is a direct trap, so its id is tested by itself. An id without a row counts as poison
    // too, because is_effect_direct() is false for it.
    return in_id == trap_enum::ID_GAS || !is_effect_direct(in_id);
}

int trap_mgr::do_make_id(int in_floor) const {
    std::vector<const trap_data*> rows = local_data::instance().rows();
    // appear_floor is inclusive: a trap with 5 can be drawn on floor 5 and on later ones.
    std::erase_if(rows, [=](const trap_data* row) { return row->appear_floor > in_floor; });
    if (rows.empty()) return -1;

    int total = 0;
    for (const trap_data* row : rows) total += row->prob_offset;
    // Each row takes a slice as wide as its weight. With weights 3 and 1, draws 0 to 2 fall below
    // zero at the first row, and draw 3 does so at the second.
    int draw = random_value(0, total);
    for (const trap_data* row : rows) {
        draw -= row->prob_offset;
        if (draw < 0) return row->id;
    }
    return -1;
}

bool trap_mgr::do_take(ns_maze::maze_obj_info_trap& inout_cell) {
    // A cleared cell is refused, so a trap can't spring twice.
    if (!inout_cell.is_valid() || inout_cell.did_clear()) return ns_notice::refuse();

    if (ns_maze::maze_mgr::instance().has_trap_remove())
        pay_for_disarming();
    else if (!grant_and_show({ns_reward::reward_enum::type::TRAP, inout_cell.make_obj_id(), 1}, "game_trap"))
        return ns_notice::refuse();
    // Cleared last: when the grant is refused, the trap stays on its cell.
    clear_cell(inout_cell);
    return true;
}

bool trap_mgr::show_take_popup(int in_id) {
    return get_data(in_id) &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::TRAP_TAKE, {in_id});
}

}  // namespace ns_maze_obj::trap
