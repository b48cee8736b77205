/*
 * Puts a new run into the record and opens the stage scene. make_run does the work, and do_start
 * adds the party check, the notices, the forced save and the scene change. The order matters: the
 * floor lists come first because the maze depends on them, and the maze comes before the reset
 * because it can fail. Record, backpack and party are then reset in one write.
 */
#include "game/modes/stage/steps/util_start.h"

#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/step_helpers.h"
#include "game/modes/stage/steps/util_floor_list_make.h"
#include "game/modes/stage/steps/util_maze_make.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_stage::util_start {

namespace {

// Resets each value that a run carries, so a new per-run value needs its start here, or it would
// carry over from the run before.
void reset_record(const stage_data& in_stage, std::unique_ptr<ns_maze::maze_info> in_maze) {
    auto& run = stage_info_mgr::instance();
    run.set_current_stage(in_stage.stage);
    run.enter_floor(stage_enum::FLOOR_START, std::move(in_maze));
    run.set_coin(calc_coin());
    run.set_food(calc_food(in_stage.food));
    run.set_inven_slot(0);
    run.set_use_count_ability_refresh_free(0);
    run.set_use_count_ability_refresh_ad(0);
    run.set_use_count_rest(0);
    run.set_did_watch_shop_ad(false);
    // The start of a run passes true here, while a climb passes false.
    run.reset_use_shop(true);
    run.reset_items_buff();
    run.save();
}

void reset_party(int in_stage) {
    // The reset comes before the starting sword, so that the sword goes into a fresh backpack.
    ns_inventory::inventory_mgr::instance().reset_equipment(ns_scene::scene_enum::index::GAME, true);
    ns_unit::soldier::soldier_mgr::instance().reset_backup();
    ns_damage_meter::damage_meter_mgr::instance().reset();
    if (!stage_mgr::instance().is_stage_1_tuto_ing_current(in_stage))  // the tutorial sells the first one
        make_starting_sword(ns_equipment_preset::equipment_preset_mgr::instance().preset_proper());
}

}  // namespace

bool make_run(int in_stage) {
    const auto& stages = stage_mgr::instance();
    const stage_data* row = stages.get_data(in_stage);
    // A table row alone is not enough, since the table may hold stages beyond the last playable
    // one.
    if (!row || in_stage > stages.get_stage_last_playable()) return false;

    auto& run = stage_info_mgr::instance();
    // A copy, not a reference, because the next line overwrites the lists in the run.
    const floor_list_set lists_before = run.floor_lists();
    // Set before the maze is made, which asks the run whether this floor has a merchant, a
    // blessing or a destiny card.
    run.set_floor_lists(util_floor_list_make::do_make(in_stage));
    auto maze = util_maze_make::do_make(in_stage, stage_enum::FLOOR_START);
    if (!maze) {
        run.set_floor_lists(lists_before);  // a saved run can still be resumed
        return false;
    }

    // From here on nothing can refuse, and the old run is replaced.
    ns_save_data::save_data_mgr::instance().write_together([&] {
        reset_record(*row, std::move(maze));
        reset_party(in_stage);
    });
    stage_mgr::instance().set_need_show_food_help_popup(false);
    return true;
}

bool do_start(int in_stage) {
    auto& funnel = ns_log::ftue_log_mgr::instance();
    if (!stage_mgr::instance().get_data(in_stage)) return ns_notice::refuse();
    // An empty party is sent to the lineup and gets its own notice. The record is not touched yet.
    if (ns_party::party_info_mgr_my::instance().is_party_empty()) {
        funnel.step(ns_log::ftue_enum::step::PARTY_EMPTY);
        ns_party::party_mgr::instance().show_lineup();
        return ns_notice::refuse("STAGE_START_FAIL_SOLDIER_EMPTY");
    }
    // Covers a stage that is not playable yet as well as a floor without a maze.
    if (!make_run(in_stage)) return ns_notice::refuse();

    ns_save_data::save_data_mgr::instance().save_auto({.force = true});
    funnel.run_start();
    // The new run is already saved here, so a false result does not bring the old one back.
    return ns_battle::battle_mgr::instance().next_battle_scene(ns_scene::scene_enum::index::GAME);
}

void make_starting_sword(int in_preset) {
    auto& items = ns_equipment::equipment_mgr::instance();
    // Without a matching sword in the table the backpack simply stays without one.
    if (const auto* sword =
            items.get_data(ns_equipment::equipment_enum::type::SWORD, items.generation_current(), 0))
        items.make_equipment(sword->index, in_preset, 0);
}

int calc_coin() {
    return with_team_ability_rounded_up(ability_index::COIN_ADD_WHEN_STAGE_START, stage_enum::COIN_DEFAULT);
}

int calc_food(int in_food) {
    // A stage without food stays at 0, whatever the ability would add.
    return in_food < 1 ? 0 : with_team_ability_rounded_up(ability_index::FOOD_ADD_WHEN_STAGE_START, in_food);
}

}  // namespace ns_stage::util_start
