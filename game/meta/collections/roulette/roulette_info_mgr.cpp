/*
 * Keeps the player's saved wheel record: which wheels have used their free spin, and a running
 * count of spins. The three methods that change it save at once, while loading replaces the whole
 * record.
 */
#include "game/meta/collections/roulette/roulette_info_mgr.h"

#include <algorithm>

#include "game/meta/collections/roulette/roulette_mgr.h"
#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_roulette::roulette_info_mgr)

namespace ns_roulette {

void roulette_info_mgr::saved_data::fields(archive& a) {
    a("free_use_list", free_use_list), a("record_spin_count", record_spin_count);
}

bool roulette_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    ns_save_data::limit_counts(data_.record_spin_count);
    // The other methods use the list without checking for it. A save that lacks it starts again
    // from the fresh state, with the spin count back at 0.
    if (!data_.free_use_list) init();
    return true;
}

bool roulette_info_mgr::did_free_use(roulette_enum::type in_type) const {
    return std::ranges::count(*data_.free_use_list, in_type) > 0;
}

bool roulette_info_mgr::add_free_use(roulette_enum::type in_type) {
    if (did_free_use(in_type)) return false;
    data_.free_use_list->push_back(in_type);
    save();
    // Raised last, so a listener that asks did_free_use already gets true.
    roulette_mgr::instance().event_free_refresh.raise(in_type);
    return true;
}

void roulette_info_mgr::reset_free_use() {
    data_.free_use_list->clear();
    save();
}

void roulette_info_mgr::set_record_spin_count(int in_count) {
    data_.record_spin_count = in_count;
    save();
}

}  // namespace ns_roulette
