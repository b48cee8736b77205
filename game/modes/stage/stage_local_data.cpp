/*
 * Indexes the stage and maze rows after loading, so that later lookups by stage, chapter, id or
 * floor are map searches and not scans of the table. The maps hold pointers to the rows and no
 * copies, so dispose empties them together with the base table. The event room table has no index:
 * it checks rows through make_data and filters them on every call.
 */
#include "game/modes/stage/stage_local_data.h"

#include "game/save/tables/table_registry.h"

REGISTER_TABLE(ns_stage::local_data);
REGISTER_TABLE(ns_stage::local_data_maze);
REGISTER_TABLE(ns_stage::local_data_event_room);

namespace ns_stage {

namespace {

template <class Row>
const Row* find_stage_row(const std::map<int, const Row*>& in_rows, int in_key) {
    auto found = in_rows.find(in_key);
    return found == in_rows.end() ? nullptr : found->second;
}

}  // namespace

void local_data::load_complete() {
    for (int key : index_list()) {
        const stage_data* row = get_data_using_list_index(key);
        // A row without a stage number enters neither map. One with a stage but no chapter can
        // still be found by its stage, yet counts for no chapter.
        if (row->stage < 1) continue;
        by_stage_.emplace(row->stage, row);
        if (row->chapter < 1) continue;
        // This refers to the map's own slot, which starts as null for a new chapter, so the
        // assignment below changes the map. With stages 3, 5 and 5 in a chapter the first 5 stays,
        // as it does in by_stage_; stage_mgr compares these two pointers.
        const stage_data*& last = last_by_chapter_[row->chapter];
        if (!last || row->stage > last->stage) last = row;
    }
}

void local_data::dispose() {
    local_data_abstract::dispose();
    by_stage_.clear();
    last_by_chapter_.clear();
}

const stage_data* local_data::get_data_using_stage(int in_stage) const {
    return find_stage_row(by_stage_, in_stage);
}

const stage_data* local_data::get_data_last_in_chapter(int in_chapter) const {
    return find_stage_row(last_by_chapter_, in_chapter);
}

int local_data::get_stage_max() const { return by_stage_.empty() ? -1 : by_stage_.rbegin()->first; }

std::vector<int> local_data::make_chapter_list() const {
    std::vector<int> chapters;
    for (const auto& [chapter, last] : last_by_chapter_) chapters.push_back(chapter);
    return chapters;
}

void local_data_maze::load_complete() {
    for (int key : index_list()) {
        const stage_data_maze* row = get_data_using_list_index(key);
        // An inner map is created together with its first row, so it is never empty.
        // get_data_floor_last relies on that when it takes the last entry unchecked.
        if (row->id > 0 && row->floor > 0) floors_by_id_[row->id].emplace(row->floor, row);
    }
}

void local_data_maze::dispose() {
    local_data_abstract::dispose();
    floors_by_id_.clear();
}

const stage_data_maze* local_data_maze::get_data_using_id(int in_id, int in_floor) const {
    auto floors = floors_by_id_.find(in_id);
    return floors == floors_by_id_.end() ? nullptr : find_stage_row(floors->second, in_floor);
}

const stage_data_maze* local_data_maze::get_data_floor_last(int in_id) const {
    auto floors = floors_by_id_.find(in_id);
    return floors == floors_by_id_.end() ? nullptr : floors->second.rbegin()->second;
}

std::optional<stage_data_event_room> local_data_event_room::make_data(stage_data_event_room& in_row) {
    if (!in_row.is_valid()) return std::nullopt;
    return in_row;
}

std::vector<stage_data_event_room> local_data_event_room::make_band_list(int in_floor_total) const {
    std::vector<stage_data_event_room> bands;
    for (int key : index_list()) {
        const stage_data_event_room* row = get_data_using_list_index(key);
        if (row->floor_total == in_floor_total) bands.push_back(*row);
    }
    // The sort is not stable, so rows that share a band may come in either order.
    std::ranges::sort(bands, {}, &stage_data_event_room::band);
    return bands;
}

}  // namespace ns_stage
