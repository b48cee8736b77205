// The time since a player's last idle claim, or since the account was made.
#include "server/game_day.h"
#include "server/subject.h"

namespace server {

namespace {

void set_idle_since(request& in, int64_t in_time) {
    in.data.change("INSERT OR REPLACE INTO idle_claims (account, claimed) VALUES (?, ?)", in.account,
                   in_time);
}

int64_t idle_since(request& in) {
    return in.data
        .query(
            "SELECT coalesce((SELECT claimed FROM idle_claims WHERE account = id), made) FROM accounts "
            "WHERE id = ?",
            in.account)
        .integer(0);
}

// The server's time follows the seconds, so that a client can leave out what it has paid but not reported.
reply get_idle_time(request& in) {
    const int64_t since = idle_since(in);
    // After a claim with a wrong clock the time counts anew from now: the hours before it were paid.
    if (game_day::is_from_wrong_clock(since, in.now)) set_idle_since(in, in.now);
    return reply(1, std::max<int64_t>(in.now - since, 0), in.now);
}

// The mark never moves back, so a clock that does cannot pay the same hours again.
reply restart_idle_time(request& in) {
    set_idle_since(in, std::max(in.now, idle_since(in)));
    return reply(1);
}

const subject idle_time_subject{
    "idle_time",
    {"CREATE TABLE idle_claims (account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, "
     "claimed INTEGER NOT NULL)"},
    {{"offline_time_get_req", get_idle_time}, {"offline_time_set_req", restart_idle_time}}};

}  // namespace

}  // namespace server
