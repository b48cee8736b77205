#pragma once
#include <chrono>
#include <string>
#include <string_view>

// Days of the calendar as text, the same in every language.
namespace util_date {

std::string_view str_dayofweek(int in_weekday);  // "Sun" for 0 to "Sat" for 6; empty for others
// "2024/3/5 Tue"; without the weekday a space stays at the end. No colour: none is written.
std::string str_date(std::chrono::year_month_day in_date, std::string_view in_color, bool in_use_day_of_week);

}  // namespace util_date
