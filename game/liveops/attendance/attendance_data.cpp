/*
 * Reads the rows of the attendance tables and finds a row by its day.
 */
#include "game/liveops/attendance/attendance_data.h"

REGISTER_TABLE(ns_attendance::local_data_daily);

namespace ns_attendance {

void attendance_data::fields(archive& a) {
    a("day", day);  // the weekday table's name for it
    a("d", day);
    a("r_t", reward_type);
    a("r_i", reward_index);
    a("r_v", reward_value);
}

ns_reward::reward_data attendance_data::reward_data() const {
    return {ns_reward::reward_enum::type{reward_type}, reward_index, reward_value};
}

// Searches by the row's day, not by its key, and returns the first match. A negative day is turned
// away first, so it cannot match a row whose day was left at -1.
const attendance_data* attendance_table::get_data_using_day(int in_day) const {
    if (in_day < 0) return nullptr;
    for (const int key : index_list()) {
        const attendance_data* row = get_data_using_list_index(key);
        if (row->day == in_day) return row;
    }
    return nullptr;
}

}  // namespace ns_attendance
