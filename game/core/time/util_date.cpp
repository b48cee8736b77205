/*
 * Formats a calendar date as text, with the weekday on request, and passes the finished text
 * through the colour markup.
 */
#include "game/core/time/util_date.h"

#include "engine/base/format_text.h"
#include "game/core/text/markup.h"

std::string_view util_date::str_dayofweek(int in_weekday) {
    constexpr std::string_view NAMES[] = {"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
    return in_weekday >= 0 && in_weekday < 7 ? NAMES[in_weekday] : std::string_view();
}

std::string util_date::str_date(std::chrono::year_month_day in_date, std::string_view in_color,
                                bool in_use_day_of_week) {
    // The day count from sys_days determines the weekday; c_encoding gives 0 for Sunday, which
    // matches the order of NAMES.
    auto weekday = std::chrono::weekday(std::chrono::sys_days(in_date)).c_encoding();
    std::string text =
        format_text("{}/{}/{} {}", static_cast<int>(in_date.year()), static_cast<unsigned>(in_date.month()),
                    static_cast<unsigned>(in_date.day()),
                    in_use_day_of_week ? str_dayofweek(static_cast<int>(weekday)) : std::string_view());
    return str_color(text, in_color);
}
