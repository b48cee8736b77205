/*
 * Holds the dungeon's progress and its current run, and answers questions about the cell the
 * player stands on. The progress setters write the save when a value really changes, and loading
 * pulls the numbers back into range, so later arithmetic on floors can rely on them. The run
 * starts with start_run, which has to come first: without a maze the cell queries answer null or
 * false, and moving is refused. Changes to the run raise events where a screen has to follow, but
 * never save.
 */
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"

#include <algorithm>
#include <limits>

#include "game/core/time/day_mgr.h"
#include "game/modes/dungeons/hub/dungeon_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_dungeon_mimic::dungeon_mimic_info_mgr)

namespace ns_dungeon_mimic {

void dungeon_mimic_info_mgr::saved_data::fields(archive& a) {
    a("is_new", is_new);
    a("stage", stage);
    a("boss_mimic_pity_count", boss_mimic_pity_count);
    a("stage_cleared", stage_cleared);
}

void dungeon_mimic_info_mgr::init() {
    data_ = {};
    end_run();
}

dungeon_mimic_info_mgr::saved_data dungeon_mimic_info_mgr::make_save_data() const {
    saved_data record = data_;
    record.is_new = is_new();
    return record;
}

// A damaged record is repaired here, not rejected, so the result is true in every case.
bool dungeon_mimic_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = in_data;
    ns_save_data::limit_counts(data_.boss_mimic_pity_count);
    data_.boss_mimic_pity_count = std::max(data_.boss_mimic_pity_count, 0);
    // A damaged record can hold any stage, and its main stage has to fit into a number, too.
    constexpr int LIMIT = std::numeric_limits<int>::max() / dungeon_mimic_enum::MAIN_STAGE_PER_FLOOR - 1;
    // With a 32-bit int the limit is 2147483647 / 5 - 1 = 429496728, and five times that,
    // 2147483640, still fits.
    data_.stage = std::clamp(data_.stage, dungeon_mimic_enum::STAGE_MIN, LIMIT);
    data_.stage_cleared = std::clamp(data_.stage_cleared, 0, LIMIT);
    return true;
}

// ---- progress

bool dungeon_mimic_info_mgr::is_new() const {
    return data_.is_new && dungeon_mimic_mgr::instance().check_unlock(false);
}

void dungeon_mimic_info_mgr::set_is_new(bool in_is) {
    // The exchange stores the new value and hands back the old one, so an unchanged flag causes
    // neither a save nor an event.
    if (std::exchange(data_.is_new, in_is) == in_is) return;
    save();
    ns_dungeon::dungeon_mgr::instance().event_new_obj_refresh.raise(dungeon_mimic_mgr::SCENE_INDEX);
}

void dungeon_mimic_info_mgr::set_stage(int in_stage) {
    if (in_stage <= data_.stage) return;
    data_.stage = in_stage;
    save();
}

void dungeon_mimic_info_mgr::set_stage_cleared(int in_stage) {
    if (in_stage <= data_.stage_cleared) return;
    data_.stage_cleared = in_stage;
    save();
}

int dungeon_mimic_info_mgr::stage_max() {
    const int main_stage_max = ns_stage::stage_mgr::instance().get_stage_max();
    // Whole floors count: main stage 23 gives floor 4, and main stages 1 to 4 give 0.
    return main_stage_max < 1 ? -1 : main_stage_max / dungeon_mimic_enum::MAIN_STAGE_PER_FLOOR;
}

void dungeon_mimic_info_mgr::set_boss_mimic_pity_count(int in_count) {
    // Clamped before the comparison, so a negative count on top of a stored 0 does not save.
    const int count = std::max(in_count, 0);
    if (std::exchange(data_.boss_mimic_pity_count, count) != count) save();
}

// ---- the run

void dungeon_mimic_info_mgr::start_run(std::unique_ptr<ns_maze::maze_info> in_maze) {
    end_run();
    // The maze must not be null, and it has to be in place before set_pos_maze, which refuses
    // without one.
    run_.maze = std::move(in_maze);
    run_.day = ns_day::day_mgr::instance().current_day();
    set_pos_maze(run_.maze->pos_enter());
    set_coin(dungeon_mimic_enum::COIN_DEFAULT);
    dungeon_mimic_mgr::instance().event_take_count_refresh.raise();
}

bool dungeon_mimic_info_mgr::set_pos_maze(row_col_data in_pos) {
    if (!run_.maze || !run_.maze->contains(in_pos)) return false;
    run_.pos = in_pos;
    run_.maze->add_move_list(in_pos);
    return true;
}

ns_maze::maze_obj_info* dungeon_mimic_info_mgr::current_pos_maze_obj() const {
    return run_.maze ? run_.maze->get_item(run_.pos) : nullptr;
}

ns_maze::maze_obj_info_exit* dungeon_mimic_info_mgr::current_pos_exit() const {
    // The cast passes null on, so no run, an empty cell and an ordinary object all give null.
    return dynamic_cast<ns_maze::maze_obj_info_exit*>(current_pos_maze_obj());
}

bool dungeon_mimic_info_mgr::is_current_pos_battle_enable() const {
    const auto* obj = current_pos_maze_obj();
    return obj && obj->is_battle_enable();
}

bool dungeon_mimic_info_mgr::is_current_pos_exit_reward_enable() const {
    const auto* exit = current_pos_exit();
    return exit && exit->is_chest_waiting();
}

bool dungeon_mimic_info_mgr::is_current_pos_next_floor_enable() const {
    const auto* exit = current_pos_exit();
    return exit && exit->is_stairs_open();
}

// The member pointer picks the counter to raise. boss_misses has the same type and would compile
// too, but it is set through set_boss_misses.
void dungeon_mimic_info_mgr::add_take_count(int take_counts::* in_kind) {
    ++(run_.taken.*in_kind);
    dungeon_mimic_mgr::instance().event_take_count_refresh.raise();
}

}  // namespace ns_dungeon_mimic
