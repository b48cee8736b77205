#pragma once
#include <concepts>
#include <string>
#include <string_view>

namespace ns_time {

namespace time_enum {
enum class type : int {
    NUM,         // 1d 02:03:05, 02:03:05, 03:05
    TEXT,        // 02h 03m 05s, all parts from the largest on
    BRIEF_LV_1,  // the two largest, in full words
    BRIEF_LV_2,  // the two largest; below an hour 03:05
    BRIEF_LV_3,  // the two largest, in the shortest words
    RECORD       // without seconds from an hour on
};
}

struct time_data {
    int day = 0, hour = 0, min = 0, sec = 0;
    bool operator==(const time_data&) const = default;
};

struct time_text_options {
    bool need_sec_ceiling = false;  // rounds up to whole minutes
    bool use_color = true;
};

// Formats durations for display. An elapsed one is the empty text.
class time_mgr {
  public:
    using type = time_enum::type;
    static constexpr int SEC = 1, MINUTE_SEC = 60, HOUR_SEC = 3600, DAY_SEC = 86400;

    // With in_need_sec_ceiling, rounds up to whole minutes, for a time that isn't counted down on the screen.
    static time_data make_time_data(int in_seconds, bool in_need_sec_ceiling);

    static std::string str_time(type in_type, int in_seconds, const time_text_options& in_options = {}) {
        return str_time(in_type, in_seconds, std::string_view(), in_options);
    }
    // Inserts it into the text of a key, such as "Ends in {0}".
    static std::string str_time(type in_type, int in_seconds, std::string_view in_key,
                                const time_text_options& in_options = {});
    static std::string str_stopwatch(float in_seconds);  // "05:50" for 5.5
    // The same with small hundredths, so that nobody reads them as seconds.
    static std::string str_fight_clock(float in_seconds);

    // The UTC offset in hours at which the server's day begins.
    static constexpr int utc_offset() { return 9; }
};

}  // namespace ns_time
