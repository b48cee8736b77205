/*
 * Stores the rows of a battle report, each identified by source type and id, and derives the sums
 * and maxima from them on request. Lookups scan the list from the front.
 */
#include "game/battle/flow/damage_meter/damage_meter_report.h"

namespace ns_damage_meter {

namespace {

// in_value may point to a field or to a member function, since std::invoke accepts both. An empty
// list gives a default BBNumber.
template <class Value>
BBNumber largest_of_entries(const std::vector<damage_meter_entry>& in_entries, Value in_value) {
    BBNumber largest;
    for (const auto& entry : in_entries) largest = BBNumber::Max(largest, std::invoke(in_value, entry));
    return largest;
}

}  // namespace

void damage_meter_entry::set_display_equipment(int in_index, int in_lv) {
    // The first valid index wins: after (4, 1), a call with (4, 2) leaves the level at 1.
    if (in_index < 0 || equipment_index >= 0) return;
    equipment_index = in_index;
    equipment_lv = in_lv;
}

damage_meter_entry* damage_meter_report::get_or_make_entry(source_type in_type, int in_id) {
    if (in_type == source_type::NONE || in_id < 0) return nullptr;
    // find_entry returns a const pointer, so its offset in the list is used to reach the same row
    // as mutable.
    if (const auto* found = find_entry(in_type, in_id)) return &entry_list[found - entry_list.data()];
    // Adding a row may reallocate the vector, which invalidates entry pointers handed out earlier.
    return &entry_list.emplace_back(damage_meter_entry{.source_type = in_type, .source_id = in_id});
}

const damage_meter_entry* damage_meter_report::find_entry(source_type in_type, int in_id) const {
    for (const auto& entry : entry_list) {
        if (entry.source_type == in_type && entry.source_id == in_id) return &entry;
    }
    return nullptr;
}

BBNumber damage_meter_report::damage_dealt_sum(source_type in_type) const {
    BBNumber sum;
    for (const auto& entry : entry_list) {
        if (entry.source_type == in_type) sum += entry.damage_dealt;
    }
    return sum;
}

BBNumber damage_meter_report::damage_dealt_max() const {
    return largest_of_entries(entry_list, &damage_meter_entry::damage_dealt);
}

BBNumber damage_meter_report::heal_shield_sum_max() const {
    return largest_of_entries(entry_list, &damage_meter_entry::heal_shield_sum);
}

BBNumber damage_meter_report::damage_taken_sum_max() const {
    return largest_of_entries(entry_list, &damage_meter_entry::damage_taken_sum);
}

}  // namespace ns_damage_meter
