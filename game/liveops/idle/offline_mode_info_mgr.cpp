/*
 * Keeps what one idle claim leaves for the next and moves it to and from the save. Loading sends
 * each stored value through the same range checks that apply during play. The carries are a map
 * keyed by goods index in memory and a plain list in the save.
 */
#include "game/liveops/idle/offline_mode_info_mgr.h"

#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_offline_mode::offline_mode_info_mgr)

namespace ns_offline_mode {

void offline_mode_info_mgr::carry_data::fields(archive& a) {
    a("goods_index", goods_index);
    a("carry", carry);
}

void offline_mode_info_mgr::saved_data::fields(archive& a) {
    a("carry_list", carry_list);
    a("pending_bonus_minute", pending_bonus_minute);
    a("paid_until", paid_until);
}

offline_mode_info_mgr::saved_data offline_mode_info_mgr::make_save_data() const {
    saved_data data{.pending_bonus_minute = pending_bonus_minute_, .paid_until = paid_until_};
    for (const auto& [goods_index, carry] : carry_) data.carry_list.push_back({goods_index, carry});
    return data;
}

bool offline_mode_info_mgr::load_from_save_data(saved_data in_data) {
    // Without this, carries from before the load would survive, because the loop below touches
    // only the goods in the list.
    init();
    ns_save_data::limit_counts(in_data.pending_bonus_minute, in_data.paid_until);
    pending_bonus_minute_ = std::clamp(in_data.pending_bonus_minute, 0, BONUS_MINUTE_MAX);
    paid_until_ = in_data.paid_until;
    for (const carry_data& each : in_data.carry_list) set_carry(each.goods_index, each.carry);
    return true;
}

// Stores only a fraction strictly between 0 and 1. A carry of 0, 1 or NaN removes the entry
// instead.
void offline_mode_info_mgr::set_carry(int in_goods_index, double in_carry) {
    if (in_goods_index >= 0 && in_carry > 0 && in_carry < 1)
        carry_.add(in_goods_index, in_carry);
    else
        carry_.remove(in_goods_index);
}

void offline_mode_info_mgr::set_pending_bonus_minute(int in_minute) {
    pending_bonus_minute_ = std::clamp(in_minute, 0, BONUS_MINUTE_MAX);
    save();
}

}  // namespace ns_offline_mode
