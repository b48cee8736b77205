/*
 * Keeps the current day of the week, announces each setting of it, and converts days to and from
 * the server's numbers, 1 for Sunday to 7.
 */
#include "game/core/day_mgr.h"

namespace ns_day {

void day_mgr::set_current_day(day in_day) {
    // Stored first, so that listeners already find the new day here.
    current_day_ = in_day;
    event_day_refresh.raise(in_day);
}

day_mgr::day day_mgr::convert_to_day(int in_server_day) {
    if (in_server_day < 1 || in_server_day > 7) return day::NONE;
    // 2 becomes the day with value 0, and 7 the one with value 5. Sunday is set apart because 1 -
    // 2 would give -1.
    return in_server_day == 1 ? day::SUN : static_cast<day>(in_server_day - 2);
}

int day_mgr::convert_to_day_server(day in_day) {
    if (in_day <= day::NONE || in_day >= day::END) return -1;
    return in_day == day::SUN ? 1 : static_cast<int>(in_day) + 2;
}

std::string day_mgr::str_day(day) const { return {}; }
std::string day_mgr::str_day_brief(day) const { return {}; }

}  // namespace ns_day
