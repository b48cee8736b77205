/*
 * Maps times to the game's calendar by moving them nine hours ahead and cutting them to whole days
 * in date_of, on which all but time_text build.
 */
#include "server/game_day.h"

#include <algorithm>
#include <chrono>
#include <ctime>

namespace server::game_day {

namespace chrono = std::chrono;

namespace {
constexpr auto RESET_OFFSET = chrono::hours(9);

// Rounds down, also before 1970. 54000, which is 15:00 UTC, becomes 86400 and so day 1.
chrono::sys_days date_of(int64_t in_time) {
    return chrono::floor<chrono::days>(chrono::sys_seconds(chrono::seconds(in_time)) + RESET_OFFSET);
}
}  // namespace

int64_t day_number(int64_t in_time) { return date_of(in_time).time_since_epoch().count(); }

// Day 0 was a Thursday: it gives 3 / 7 = 0, and Monday, day 4, gives 7 / 7 = 1.
int64_t week_number(int64_t in_time) {
    constexpr int DAYS_FROM_MONDAY_TO_1970 = 3;
    return (day_number(in_time) + DAYS_FROM_MONDAY_TO_1970) / 7;
}

int weekday(int64_t in_time) { return static_cast<int>(chrono::weekday(date_of(in_time)).c_encoding()) + 1; }

int64_t end_of(period in_period, int64_t in_time) {
    auto day = date_of(in_time);
    chrono::year_month_day date(day);
    chrono::sys_days end = day + chrono::days(1);
    // The difference of weekdays is 0 to 6, so a Sunday ends its week.
    if (in_period == period::WEEK) end = day - (chrono::weekday(day) - chrono::Monday) + chrono::days(7);
    if (in_period == period::MONTH) end = (date.year() / date.month() + chrono::months(1)) / 1;
    return (chrono::sys_seconds(end) - RESET_OFFSET).time_since_epoch().count();
}

std::string time_text(int64_t in_time, int64_t in_utc_hours) {
    std::time_t time = in_time + std::clamp<int64_t>(in_utc_hours, -14, 14) * 3600;
    std::tm parts{};
    gmtime_r(&time, &parts);
    char text[32];
    std::strftime(text, sizeof(text), "%Y-%m-%d %H:%M", &parts);
    return text;
}

}  // namespace server::game_day
