/*
 * Keeps a list of reserved popups without duplicates. is_same decides what counts as the same
 * entry, for adding, finding and removing alike.
 */
#include "game/ui/popup_reserve_mgr.h"

#include <algorithm>

namespace ns_popup {

// False for an entry that is already reserved; the older one keeps its place.
bool popup_reserve_mgr::add_data(reserve_data in_data) {
    if (is_exist_data(in_data)) return false;
    items_.push_back(std::move(in_data));
    return check_start_timer(popup_enum::reserve_timer_type::FAST);
}

// Returns whether something was removed, so an unknown entry is no error but gives false.
bool popup_reserve_mgr::remove_data(const reserve_data& in_data) {
    return std::erase_if(items_, [&](auto& each) { return each.is_same(in_data); }) > 0;
}

bool popup_reserve_mgr::is_exist_data(const reserve_data& in_data) const {
    return std::ranges::any_of(items_, [&](auto& each) { return each.is_same(in_data); });
}

bool popup_reserve_mgr::check_start_timer(popup_enum::reserve_timer_type) { return !items_.empty(); }

bool popup_reserve_mgr::do_process() { return false; }

bool popup_reserve_mgr::is_process_enable(const reserve_data&) const { return false; }

}  // namespace ns_popup
