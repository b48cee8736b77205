/*
 * Tells players about event seasons, pays their results by mail and remembers which ends they have
 * confirmed. add_pending_to reports what is still open for an account. Each reward request then
 * settles one routine and deletes its rows from event_results, and each confirmation writes the
 * season to event_resets, which takes the routine off the list.
 */
#include "server/packets/event_seasons.h"

#include <algorithm>

#include "server/mail.h"
#include "server/subject.h"

namespace server {

// Counts routines, not rows, because one reward request pays a whole routine: three rows for
// routine 2 and one for routine 5 count as 2.
void event_seasons::add_pending_to(reply& inout_response, request& in) {
    inout_response
        .add(in.data.query("SELECT count(DISTINCT routine) FROM event_results WHERE account = ?", in.account)
                 .integer(0))
        .end();
    // A confirmation holds for one season number. After season 3 is confirmed, the same routine is
    // listed again once its season 4 has ended.
    for (auto row = in.data.query(
             "SELECT routine FROM event_seasons s WHERE enabled AND ends <= ? AND NOT EXISTS (SELECT 1 FROM "
             "event_resets r WHERE r.account = ? AND r.routine = s.routine AND r.season = s.season)",
             in.now, in.account);
         row; row.next())
        inout_response.add(row.integer(0));
    inout_response.end();
}

namespace {

reply get_season_config(request& in) {
    reply response(1);
    for (auto row = in.data.query(
             "SELECT routine, enabled, season, shop_show_type, starts, ends, shop_ends FROM event_seasons");
         row; row.next()) {
        // Times are sent as seconds from now, with 0 for a moment that has passed and INT32_MAX as
        // the limit. At 1000, a start of 900 gives 0 and an end of 1600 gives 600.
        const auto seconds_until = [&](int in_column) {
            return std::clamp<int64_t>(row.integer(in_column) - in.now, 0, INT32_MAX);
        };
        response.add(row.integer(0), row.integer(1), row.integer(2), row.integer(3), seconds_until(4),
                     seconds_until(5), seconds_until(6));
    }
    return response.end();
}

// Mails the rewards of one routine. A result has one row for each reward.
reply take_season_reward(request& in) {
    // Picks the account's lowest routine number, so several results are paid one request at a
    // time.
    auto row = in.data.query(
        "SELECT routine, value, rank, mail_type, reward_type, reward_index, amount FROM event_results "
        "WHERE account = ?1 AND routine = (SELECT min(routine) FROM event_results WHERE account = ?1)",
        in.account);
    if (!row) return reply(0);

    // Copied because the loop below moves the row to its end, and the DELETE still needs the
    // routine.
    const int64_t routine = row.integer(0);
    reply response(1, routine, row.integer(1), row.integer(2));
    // The initializer closes the section with the result before the first reward is added; value
    // and rank come from the first row alone.
    for (response.end(); row; row.next()) {
        // The lifetime stays 0, so these mails never expire.
        const mail reward{.type = static_cast<int>(row.integer(3)),
                          .reward_type = static_cast<int>(row.integer(4)),
                          .reward_index = static_cast<int>(row.integer(5)),
                          .amount = row.integer(6)};
        reward.send(in, in.account);
        response.add(reward.reward_type, reward.reward_index, reward.amount);
    }
    // Without this, the next request would mail the same rewards again.
    in.data.change("DELETE FROM event_results WHERE account = ? AND routine = ?", in.account, routine);
    return response.end();
}

// The season number comes from the table, not from the client. A routine that is unknown or has
// not ended selects no row, so nothing is stored, though the reply is still 1.
reply confirm_season_end(request& in) {
    in.data.change(
        "INSERT OR REPLACE INTO event_resets (account, routine, season) "
        "SELECT ?, routine, season FROM event_seasons WHERE routine = ? AND ends <= ?",
        in.account, in.number("type"), in.now);
    return reply(1);
}

const subject event_seasons_subject{
    "event_seasons",
    {"CREATE TABLE event_seasons (routine INTEGER PRIMARY KEY, enabled INTEGER NOT NULL, season INTEGER NOT "
     "NULL, "
     "shop_show_type INTEGER NOT NULL, starts INTEGER NOT NULL, ends INTEGER NOT NULL, shop_ends INTEGER NOT "
     "NULL)",
     "CREATE TABLE event_results (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, "
     "routine INTEGER NOT NULL, value INTEGER NOT NULL, rank INTEGER NOT NULL, mail_type INTEGER NOT NULL, "
     "reward_type INTEGER NOT NULL, reward_index INTEGER NOT NULL, amount INTEGER NOT NULL)",
     "CREATE INDEX event_results_by_account ON event_results (account)",
     "CREATE TABLE event_resets (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, "
     "routine INTEGER NOT NULL, season INTEGER NOT NULL, PRIMARY KEY (account, routine)) WITHOUT ROWID"},
    {{"event_routine_config_get_req", get_season_config},
     {"event_routine_reward_take_req", take_season_reward},
     {"event_routine_reset_complete_req", confirm_season_end}}};

}  // namespace

}  // namespace server
