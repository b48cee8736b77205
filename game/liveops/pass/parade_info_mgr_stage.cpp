/*
 * Keeps the claimed rows of the pass by index, and derives from those records whether a row is
 * still locked. Claims are only added here, and each one ends with a save.
 */
#include "game/liveops/pass/parade_info_mgr_stage.h"

#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_parade::parade_info_mgr_stage)

namespace ns_parade {

void parade_info::fields(archive& a) {
    a("index_", index);
    a("did_receive_", did_receive);
}

void parade_info_mgr_stage::saved_data::fields(archive& a) {
    a("items", items);
    a("record_count", record_count);
}

bool parade_info_mgr_stage::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    ns_save_data::limit_counts(data_.record_count);
    return true;
}

bool parade_info_mgr_stage::did_receive_reward(int in_index) const {
    const parade_info* info = data_.items.get_item(in_index);
    return info && info->did_receive;
}

// Walks up from row 0, so row 3 stays locked until 0, 1 and 2 are claimed. Row 0 is open from the
// start, and a negative index counts as locked.
bool parade_info_mgr_stage::is_lock(int in_index) const {
    for (int earlier = 0; earlier < in_index; ++earlier) {
        if (!did_receive_reward(earlier)) return true;
    }
    return in_index < 0;
}

void parade_info_mgr_stage::set_receive(int in_index) {
    if (!data_.items.has_item(in_index)) ++data_.record_count;
    data_.items.add(in_index, {in_index, true});
    save();
}

}  // namespace ns_parade
