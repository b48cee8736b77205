#include "server/packets/resets.h"

#include <chrono>

#include "server/subject.h"

namespace server {

namespace {

using namespace std::chrono;

constexpr auto RESET_OFFSET = hours(9);
sys_days game_day(int64_t in_time) {
    return floor<days>(sys_seconds(std::chrono::seconds(in_time)) + RESET_OFFSET);
}

// When the period ends in which that time lies.
int64_t end_of_period(resets::period in_period, int64_t in_time) {
    auto day = game_day(in_time);
    year_month_day date(day);
    sys_days end = day + days(1);
    if (in_period == resets::period::WEEK) end = day - (weekday(day) - Monday) + days(7);
    if (in_period == resets::period::MONTH) end = (date.year() / date.month() + months(1)) / 1;
    return (sys_seconds(end) - RESET_OFFSET).time_since_epoch().count();
}

}  // namespace

void resets::add_to(reply& inout_response, request& in, period in_period) {
    constexpr int64_t LONGEST_SAVE = 62;  // a client confirms a minute later at most
    constexpr int DUE = 0, DONE = 1;
    int64_t end = end_of_period(in_period, in.now);
    int64_t done = 0, told = 0;  // until when it has been done, and when the client was last told to
    if (auto row = in.data.query("SELECT done, told FROM resets WHERE account = ? AND period = ?", in.account,
                                 static_cast<int>(in_period))) {
        done = row.integer(0);
        told = row.integer(1);
    } else if (auto account = in.data.query("SELECT made FROM accounts WHERE id = ?", in.account)) {
        done = end_of_period(in_period, account.integer(0));  // who has just begun has nothing to reset
    }
    bool is_saving = in.now >= told && in.now - told < LONGEST_SAVE;
    bool is_due = done != end && !is_saving;  // the clock may have been far ahead for a while
    if (is_due)
        in.data.change(
            "INSERT OR REPLACE INTO resets (account, period, done, told, told_end) VALUES (?, ?, ?, ?, ?)",
            in.account, static_cast<int>(in_period), done, in.now, end);
    inout_response.add(is_due ? DUE : DONE, end - in.now);
    if (in_period == period::DAY) inout_response.add(weekday(game_day(in.now)).c_encoding() + 1);
}

namespace {

template <resets::period PERIOD>
reply refresh_period(request& in) {
    reply said(1);
    resets::add_to(said, in, PERIOD);
    return said;
}

template <resets::period PERIOD>
reply complete_period(request& in) {
    in.data.change("UPDATE resets SET done = told_end WHERE account = ? AND period = ?", in.account,
                   static_cast<int>(PERIOD));
    return reply(1);
}

using enum resets::period;
const subject resets_subject{
    {"CREATE TABLE IF NOT EXISTS resets (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, "
     "period INTEGER NOT NULL, done INTEGER NOT NULL, told INTEGER NOT NULL, told_end INTEGER NOT NULL, "
     "PRIMARY KEY (account, period)) WITHOUT ROWID"},
    {{"reset_daily_refresh_req", refresh_period<DAY>},
     {"reset_weekly_refresh_req", refresh_period<WEEK>},
     {"reset_monthly_refresh_req", refresh_period<MONTH>},
     {"reset_daily_complete_req", complete_period<DAY>},
     {"reset_weekly_complete_req", complete_period<WEEK>},
     {"reset_monthly_complete_req", complete_period<MONTH>}}};

}  // namespace

}  // namespace server
