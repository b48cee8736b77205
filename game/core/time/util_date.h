#pragma once
#include <chrono>
#include <string>
#include <string_view>

// Language-independent date formatting.
namespace util_date {

std::string_view str_dayofweek(int in_weekday);  // "Sun" for 0 to "Sat" for 6; empty for others
// "2024/3/5 Tue"; without the weekday a trailing space remains. An empty colour adds no markup.
std::string str_date(std::chrono::year_month_day in_date, std::string_view in_color, bool in_use_day_of_week);

}  // namespace util_date
