/*
 * Keeps the record of stage progress and of the run in progress, and takes it through loading,
 * entering a floor and leaving the run. Everything lives in data_, which loading replaces whole
 * and then repairs before anything else reads it. A run counts as active only once
 * set_current_stage() has set the stage and enter_floor() has supplied the floor and the maze;
 * do_exit() undoes both. Setters skip equal values, and they save before they raise events, so
 * listeners see a state that is already stored. Each change of stage or progress also refreshes
 * the chapter held by game_info_mgr.
 */
#include "game/modes/stage/stage_info_mgr.h"

#include "engine/base/archive.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/util_operation.h"
#include "game/commerce/offers/iap_condition_mgr.h"
#include "game/liveops/attendance/attendance_connect_mgr.h"
#include "game/liveops/attendance/attendance_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_stage::stage_info_mgr)

namespace ns_stage {

// The keys are independent of the member layout: "coin" and "inven_slot" sit flat beside "food"
// although their members are inside shop. A member can move to another struct, but a changed key
// no longer finds the value stored under the old one.
void stage_info_mgr::saved_data::fields(archive& a) {
    a("last_stage", last_stage);
    a("current_stage", current_stage);
    a("current_floor", current_floor);
    a("current_pos_maze", current_pos_maze);
    a("maze_info", maze_info);
    a("coin", shop.coin);
    a("food", food);
    a("inven_slot", shop.inven_slot);
    a("did_use_food_help", did_use_food_help);
    a("shop_refresh_count", shop.shop_refresh_count);
    a("shop_refresh_count_free", shop.shop_refresh_count_free);
    a("inven_shop_goods_list", shop.inven_shop_goods_list);
    a("use_count_ability_refresh_free", use_count_ability_refresh_free);
    a("use_count_ability_refresh_ad", use_count_ability_refresh_ad);
    a("use_count_rest", use_count_rest);
    a("did_watch_shop_ad", did_watch_shop_ad);
    a("items_adventure_item", items.adventure_item);
    a("items_trap", items.trap);
    a("items_shrine", items.shrine);
    a("items_blessing", items.blessing);
    a("items_destiny", items.destiny);
    a("floor_list_blessing", floor_lists.list_blessing);
    a("floor_list_destiny", floor_lists.list_destiny);
    a("floor_list_merchant", floor_lists.list_merchant);
    a("id_list_used_destiny", floor_lists.id_list_used_destiny);
    a("id_list_used_blessing", floor_lists.id_list_used_blessing);
    a("id_list_first_entry_slot_done", id_list_first_entry_slot_done);
}

void stage_info_mgr::init() {
    data_ = {};
    // With 1 as the first stage not yet cleared, did_clear() is false for every stage. Nothing is
    // saved here.
    data_.last_stage = 1;
}

bool stage_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    ns_save_data::limit_counts(data_.last_stage, data_.current_stage, data_.current_floor, data_.food,
                               data_.use_count_rest, data_.use_count_ability_refresh_free,
                               data_.use_count_ability_refresh_ad);
    data_.shop.repair();
    data_.food = std::max(0, data_.food);
    // A record without a maze passes untouched. is_valid() comes first, so a position is looked up
    // only in a maze that holds together.
    if (data_.maze_info &&
        !(data_.maze_info->is_valid() && data_.maze_info->contains(data_.current_pos_maze)))
        drop_broken_run();
    if (data_.last_stage < 1) set_last_stage(1);
    // Runs after a possible drop, when current_stage is -1, so the chapter then comes from the
    // last playable stage and not from the dropped run.
    refresh_chapter_current();
    return true;
}

// Changes memory only: no save and no event.
void stage_info_mgr::drop_broken_run() {
    // last_stage, the use counts and the shop's goods and refresh counts stay as loaded; only what
    // ties the player to the broken maze goes.
    data_.maze_info.reset();
    data_.current_stage = data_.current_floor = -1;
    data_.current_pos_maze.reset();
    data_.shop.coin = data_.shop.inven_slot = data_.food = 0;
    data_.did_use_food_help = false;
    data_.floor_lists = {};
    data_.items = {};
}

void stage_info_mgr::set_last_stage(int in_stage) {
    if (in_stage <= data_.last_stage) return;

    auto& attendance = ns_attendance::attendance_mgr::instance();
    // Has to be read before last_stage rises. Read afterwards, it would equal the second check
    // below, and the boards would never be refreshed.
    const bool was_attendance_open = attendance.is_contents_open();

    // The old value is kept because the unlock check takes both ends of the rise: going from 3 to
    // 5 passes 5 and 3, so a jump over several stages is visible to it.
    const int stage_before = std::exchange(data_.last_stage, in_stage);
    save();
    refresh_chapter_current();
    stage_mgr::instance().event_stage_last_refresh.raise();

    ns_contents_unlock::contents_unlock_mgr::instance().check_unlock_using_stage(in_stage, stage_before);
    ns_iap_condition::iap_condition_mgr::instance().check_start(
        ns_iap_condition::iap_condition_enum::type::STAGE_CLEAR, -1, -1, in_stage);

    // Goes on only if this very rise opened attendance: closed before, open now.
    if (was_attendance_open || !attendance.is_contents_open()) return;
    auto& boards = ns_attendance::attendance_connect_mgr::instance();
    if (!attendance.did_receive_today_daily()) boards.refresh_daily(false);
    if (!attendance.newbie.did_receive_today()) boards.refresh_newbie(false);
}

void stage_info_mgr::refresh_chapter_current() const {
    auto& stages = stage_mgr::instance();
    // A run's own stage decides the chapter, even when the player replays an early one. If no row
    // is found, or its chapter is below 1, the previous chapter stays in place.
    const stage_data* row = current_data();
    if (!row) row = stages.get_data(stages.get_stage_last_playable());
    if (row && row->chapter >= 1) game_info_mgr::instance().set_chapter_current(row->chapter);
}

bool stage_info_mgr::has_stage_active() const {
    return current_stage() > 0 && current_floor() > 0 && maze_info();
}

void stage_info_mgr::set_current_stage(int in_stage) {
    if (in_stage == data_.current_stage) return;
    data_.current_stage = in_stage;
    save();
    refresh_chapter_current();
}

const stage_data* stage_info_mgr::current_data() const {
    return stage_mgr::instance().get_data(current_stage());
}

int stage_info_mgr::current_chapter() const {
    const stage_data* row = current_data();
    return row ? row->chapter : -1;
}

const stage_data_maze* stage_info_mgr::current_maze_data() const {
    return stage_mgr::instance().get_maze_data(current_stage(), current_floor());
}

// in_maze must not be null and must contain its entrance. The only save is the one inside
// set_pos_maze(), so floor, maze and help flag are set first and reach the record together with
// the position.
void stage_info_mgr::enter_floor(int in_floor, std::unique_ptr<ns_maze::maze_info> in_maze) {
    data_.current_floor = in_floor;
    data_.maze_info = std::move(in_maze);
    data_.did_use_food_help = false;
    set_pos_maze(data_.maze_info->pos_enter());
}

void stage_info_mgr::do_exit() {
    // This already saves, while the maze is still there, but has_stage_active() is false from here
    // on because the stage is -1.
    set_current_stage(-1);
    data_.current_floor = -1;
    data_.maze_info.reset();
    data_.current_pos_maze.reset();
    data_.did_use_food_help = false;
    data_.floor_lists = {};
    data_.items = {};
    set_coin(0);
    set_food(0);
    set_inven_slot(0);
    // Needed even after the setters: set_food(0) returns without saving when the food is already
    // 0, and the maze and lists were cleared by plain assignment.
    save();
}

void stage_info_mgr::set_food(int in_food) {
    if (in_food == data_.food) return;
    // With 2 food left, a cost of 3 gives -1, which is stored as 0.
    data_.food = std::max(0, in_food);
    save();
    stage_mgr::instance().event_food_refresh.raise();
}

int stage_info_mgr::calc_shop_refresh_count_free() const {
    // Starts from 0, so the free refreshes come from abilities alone.
    BBNumber count = 0;
    ns_ability::util_operation::calc_operation_real(ability_index::SHOP_EQUIPMENT_REFRESH_FREE_ADD, count);
    return static_cast<int>(count);
}

}  // namespace ns_stage
