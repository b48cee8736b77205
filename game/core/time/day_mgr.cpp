/*
 * Keeps the current weekday, announces it when it is set, and translates between the server's
 * numbers, the enumeration and display names. The conversions and names depend only on their
 * argument, not on the stored day.
 */
#include "game/core/time/day_mgr.h"

#include "game/device/lang/lang_mgr.h"

CREATE_MANAGER(ns_day::day_mgr)

namespace ns_day {

namespace {

constexpr int DAY_COUNT = static_cast<int>(day_enum::day::END);
// Indexed by the enumeration's number, so the order must stay Monday to Sunday.
constexpr const char* DAY_KEYS[DAY_COUNT] = {"DAY_MON", "DAY_TUE", "DAY_WED", "DAY_THU",
                                             "DAY_FRI", "DAY_SAT", "DAY_SUN"};
constexpr const char* DAY_BRIEF_KEYS[DAY_COUNT] = {"DAY_BRIEF_MON", "DAY_BRIEF_TUE", "DAY_BRIEF_WED",
                                                   "DAY_BRIEF_THU", "DAY_BRIEF_FRI", "DAY_BRIEF_SAT",
                                                   "DAY_BRIEF_SUN"};

std::string text_of_day(const char* const (&in_keys)[DAY_COUNT], day_enum::day in_day) {
    // NONE is -1 and END is one past the last key; neither may reach the array.
    bool is_day = in_day > day_enum::day::NONE && in_day < day_enum::day::END;
    return is_day ? lang_mgr::instance().get_text(in_keys[static_cast<int>(in_day)]) : std::string();
}

}  // namespace

void day_mgr::set_current_day(day in_day) {
    // Stored before the event, so that a handler reading current_day() gets the new day.
    current_day_ = in_day;
    event_day_refresh.raise(in_day);
}

day_mgr::day day_mgr::convert_to_day(int in_server_day) {
    if (in_server_day < 1 || in_server_day > 7) return day::NONE;
    // Sunday moves from first to last; the others shift by 2, so 2 becomes MON (0) and 7 becomes
    // SAT (5).
    return in_server_day == 1 ? day::SUN : static_cast<day>(in_server_day - 2);
}

int day_mgr::convert_to_day_server(day in_day) {
    if (in_day <= day::NONE || in_day >= day::END) return -1;
    return in_day == day::SUN ? 1 : static_cast<int>(in_day) + 2;
}

std::string day_mgr::str_day(day in_day) { return text_of_day(DAY_KEYS, in_day); }
std::string day_mgr::str_day_brief(day in_day) { return text_of_day(DAY_BRIEF_KEYS, in_day); }

}  // namespace ns_day
