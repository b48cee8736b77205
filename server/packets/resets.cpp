#include "server/packets/resets.h"

#include "server/subject.h"

namespace server {

void resets::add_to(reply& inout_response, request& in, period in_period) {
    // Less than the minute after which a client asks again if it could not process the response.
    constexpr int64_t SAVE_SEC_MAX = 55;
    constexpr int DUE = 0, DONE = 1;
    int64_t end = game_day::end_of(in_period, in.now);
    // The period up to which it is done, when the client was last told to reset, and the period that its next
    // confirmation counts for.
    int64_t done = 0, told = 0, told_end = 0;
    if (auto row = in.data.query("SELECT done, told, told_end FROM resets WHERE account = ? AND period = ?",
                                 in.account, static_cast<int>(in_period))) {
        done = row.integer(0);
        told = row.integer(1);
        told_end = row.integer(2);
    } else if (auto account = in.data.query("SELECT made FROM accounts WHERE id = ?", in.account)) {
        done = told_end = game_day::end_of(in_period, account.integer(0));  // a new player needs no reset
    }
    bool is_saving =
        in.now >= told && in.now - told < SAVE_SEC_MAX && game_day::end_of(in_period, told) == end;
    // A clock that was wrong for a while may return to any period, but none is reset twice.
    bool was_played = static_cast<bool>(
        in.data.query("SELECT 1 FROM reset_history WHERE account = ? AND period = ? AND period_end = ?",
                      in.account, static_cast<int>(in_period), end));
    bool is_due = done != end && !was_played && !is_saving;
    // A confirmation doesn't name its period, so it counts for the oldest that this session was told of. A
    // late one would otherwise cost the player today's reset.
    bool is_older_pending = told_end != done;
    if (is_due)
        in.data.change(
            "INSERT OR REPLACE INTO resets (account, period, done, told, told_end) VALUES (?, ?, ?, ?, ?)",
            in.account, static_cast<int>(in_period), done, in.now, is_older_pending ? told_end : end);
    inout_response.add(is_due ? DUE : DONE, end - in.now);
    if (in_period == period::DAY) inout_response.add(game_day::weekday(in.now));
}

void resets::begin_session(request& in) {
    in.data.change("UPDATE resets SET told = 0, told_end = done WHERE account = ?", in.account);
}

namespace {

template <resets::period PERIOD>
reply refresh_period(request& in) {
    reply response(1);
    resets::add_to(response, in, PERIOD);
    return response;
}

template <resets::period PERIOD>
reply complete_period(request& in) {
    in.data.change(
        "INSERT OR IGNORE INTO reset_history (account, period, period_end) "
        "SELECT account, period, done FROM resets WHERE account = ? AND period = ?",
        in.account, static_cast<int>(PERIOD));
    in.data.change("UPDATE resets SET done = told_end WHERE account = ? AND period = ?", in.account,
                   static_cast<int>(PERIOD));
    return reply(1);
}

using enum resets::period;
const subject resets_subject{
    "resets",
    {"CREATE TABLE IF NOT EXISTS resets (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, "
     "period INTEGER NOT NULL, done INTEGER NOT NULL, told INTEGER NOT NULL, told_end INTEGER NOT NULL, "
     "PRIMARY KEY (account, period)) WITHOUT ROWID",
     "CREATE TABLE reset_history (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, "
     "period INTEGER NOT NULL, period_end INTEGER NOT NULL, PRIMARY KEY (account, period, period_end)) "
     "WITHOUT ROWID"},
    {{"reset_daily_refresh_req", refresh_period<DAY>},
     {"reset_weekly_refresh_req", refresh_period<WEEK>},
     {"reset_monthly_refresh_req", refresh_period<MONTH>},
     {"reset_daily_complete_req", complete_period<DAY>},
     {"reset_weekly_complete_req", complete_period<WEEK>},
     {"reset_monthly_complete_req", complete_period<MONTH>}}};

}  // namespace

}  // namespace server
