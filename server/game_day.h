#pragma once

#include <cstdint>
#include <string>

// The game's calendar: days begin at midnight in UTC+9, weeks on Monday. Times are seconds since 1970.
namespace server::game_day {

enum class period : int { DAY, WEEK, MONTH };

int64_t day_number(int64_t in_time);   // since 1970; rises by one at each daily reset
int64_t week_number(int64_t in_time);  // rises by one each Monday
int weekday(int64_t in_time);          // 1 for Sunday to 7 for Saturday
int64_t end_of(period in_period, int64_t in_time);

// A saved time that lies further ahead than this was written while the clock was wrong, and is ignored.
// Nearer ones hold, so that turning the clock back pays nothing twice.
constexpr int64_t CLOCK_ERROR_MAX_DAYS = 7;
constexpr int64_t CLOCK_ERROR_MAX_SEC = CLOCK_ERROR_MAX_DAYS * 24 * 3600;
constexpr bool is_from_wrong_clock(int64_t in_time, int64_t in_now) {
    return in_time - CLOCK_ERROR_MAX_SEC > in_now;
}

std::string time_text(int64_t in_time, int64_t in_utc_hours);  // "2025-03-01 09:30" in that time zone

}  // namespace server::game_day
