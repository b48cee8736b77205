/*
 * Turns seconds into display text in the player's language. str_time() splits the duration into
 * days, hours, minutes and seconds, lets plain_text() choose a layout, then adds colour and the
 * surrounding sentence. The layouts see only the split parts, so any rounding has to happen before
 * them. The stopwatch texts take a separate path that counts hundredths.
 */
#include "game/core/time/time_mgr.h"

#include <array>

#include "engine/base/format_text.h"
#include "engine/base/numbers.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_time {

namespace {

using unit_keys = std::array<std::string_view, 4>;
// Each set runs from days to seconds, the same order as PARTS in parts_text().
constexpr unit_keys LONG = {"DAY", "HOUR", "MIN", "SEC"};
constexpr unit_keys BRIEF = {"TIME_DAY_BRIEF", "TIME_HOUR_BRIEF", "TIME_MIN_BRIEF", "TIME_SEC_BRIEF"};
constexpr unit_keys BRIEF_2 = {"TIME_DAY_BRIEF2", "TIME_HOUR_BRIEF2", "TIME_MIN_BRIEF2", "TIME_SEC_BRIEF2"};

std::string two_digits(int in_number) { return padded_text(in_number, 2); }

std::string with_unit(std::string_view in_number, std::string_view in_key) {
    // The translation holds the place for the number, so a language can put the unit on either
    // side.
    return format_text(lang_mgr::instance().get_text(in_key), in_number);
}

std::string numbers_text(const time_data& in_time, bool in_has_seconds) {
    std::string text;
    if (in_time.day > 0) text = with_unit(std::to_string(in_time.day), BRIEF[0]) + " ";
    // Zero hours are kept after a day, so that the digits can't be read as minutes and seconds.
    if (in_time.day > 0 || in_time.hour > 0) text += two_digits(in_time.hour) + ":";
    text += two_digits(in_time.min);
    return in_has_seconds ? text + ":" + two_digits(in_time.sec) : text;
}

std::string words_text(const time_data& in_time, bool in_has_seconds) {
    std::string text;
    if (in_time.day > 0) text = with_unit(std::to_string(in_time.day), LONG[0]) + " ";
    if (in_time.day > 0 || in_time.hour > 0) text += with_unit(two_digits(in_time.hour), LONG[1]) + " ";
    text += with_unit(two_digits(in_time.min), LONG[2]);
    return in_has_seconds ? text + " " + with_unit(two_digits(in_time.sec), LONG[3]) : text;
}

// From the largest non-zero unit on.
std::string parts_text(const time_data& in_time, const unit_keys& in_keys, int in_count,
                       bool in_shows_zeros) {
    const int PARTS[] = {in_time.day, in_time.hour, in_time.min, in_time.sec};
    // Stops at the seconds even if they are 0, so there is always a part to show.
    size_t first = 0;
    while (first < 3 && PARTS[first] == 0) ++first;
    std::string text;
    // in_count limits the units looked at, not those shown. With 2, a day and 5 minutes gives only
    // the day: the zero hour is skipped and the minutes lie beyond the limit.
    for (size_t i = first; i < 4 && i < first + static_cast<size_t>(in_count); ++i) {
        if (i > first && PARTS[i] == 0 && !in_shows_zeros) continue;
        if (i > first) text += " ";
        text += with_unit(std::to_string(PARTS[i]), in_keys[i]);
    }
    return text;
}

std::string plain_text(time_enum::type in_type, const time_data& in_time, bool in_has_seconds) {
    using type = time_enum::type;
    switch (in_type) {
        case type::TEXT: return words_text(in_time, in_has_seconds);
        case type::BRIEF_LV_1: return parts_text(in_time, LONG, 2, false);
        case type::BRIEF_LV_3: return parts_text(in_time, BRIEF_2, 2, false);
        case type::BRIEF_LV_2:
            if (in_time.day == 0 && in_time.hour == 0) return numbers_text(in_time, true);
            return parts_text(in_time, BRIEF, 2, false);
        case type::RECORD: {
            const bool has_only_minutes = in_time.day == 0 && in_time.hour == 0 && !in_has_seconds;
            // With days: days, hours and minutes. From an hour on: hours and minutes. Below that:
            // minutes and seconds, or minutes alone when rounded up, which avoids a meaningless "0
            // seconds".
            return parts_text(in_time, BRIEF, in_time.day > 0 ? 3 : has_only_minutes ? 1 : 2, true);
        }
        default: return numbers_text(in_time, in_has_seconds);
    }
}

}  // namespace

time_data time_mgr::make_time_data(int in_seconds, bool in_need_sec_ceiling) {
    if (in_seconds < 1) return {};
    int minutes = in_seconds / MINUTE_SEC, rest = in_seconds % MINUTE_SEC;
    // Rounding before the split lets the carry reach every unit: 86399 seconds are 1439 minutes
    // and 59 seconds, which become 1440 minutes, exactly one day.
    if (in_need_sec_ceiling && rest > 0) ++minutes, rest = 0;
    return {minutes / (24 * 60), minutes / 60 % 24, minutes % 60, rest};
}

std::string time_mgr::str_time(type in_type, int in_seconds, std::string_view in_key,
                               const time_text_options& in_options) {
    if (in_seconds < 1) return {};
    std::string text = plain_text(in_type, make_time_data(in_seconds, in_options.need_sec_ceiling),
                                  !in_options.need_sec_ceiling);
    // Coloured before it is inserted, so the surrounding sentence keeps its own colour.
    if (in_options.use_color) text = str_color(text, "#4dd60c");
    text = lang_mgr::check_exception(text);
    auto& around = lang_mgr::instance().get_text(in_key);
    return around.empty() ? text : format_text(around, text);
}

std::string time_mgr::str_stopwatch(float in_seconds) {
    // Written this way to reject NaN too.
    if (!(in_seconds > 0)) return {};
    // Rounded before the split, so 5.999 becomes 600 hundredths and shows "06:00" instead of a
    // fraction of 100.
    auto hundredths = static_cast<int>(std::nearbyint(in_seconds * 100));
    return two_digits(hundredths / 100) + ":" + two_digits(hundredths % 100);
}

std::string time_mgr::str_fight_clock(float in_seconds) {
    std::string text = str_stopwatch(in_seconds);
    // 5.5 gives "05<size=70%>:50</size>". An empty text has no colon, and inserting at the
    // position not found would throw.
    return text.empty() ? text : text.insert(text.find(':'), "<size=70%>") + "</size>";
}

}  // namespace ns_time
