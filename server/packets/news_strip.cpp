/*
 * Keeps a short feed of players' feats in one table and hands it to clients. A client's report
 * passes the range and rate checks of add_to_strip_feed before it reaches news_strip::add, whereas
 * server code that calls news_strip::add directly skips both. Each addition also trims the table,
 * which is why the feed can be read without a limit of its own.
 */
#include "server/packets/news_strip.h"

#include "server/subject.h"

namespace server {
namespace {

// Serves both as the size that clients are told and as the number of rows that news_strip::add
// keeps.
constexpr int STRIP_POOL_MAX = 30;
constexpr int STRIP_FEED_LIMIT_SEC = 60;    // between two entries of one player
constexpr int STRIP_REPORTED_TYPE_MAX = 2;  // higher feed types are the server's own
constexpr int STRIP_PARAM_MAX = 9999;

// No notices, feed patterns or tips: the client then takes them from its language table.
reply get_strip_texts(request&) {
    return reply(1)
        .add("enabled", 1, "pool_max", STRIP_POOL_MAX, "feed_limit_sec", STRIP_FEED_LIMIT_SEC)
        .end()
        .end()
        .end()
        .end();
}

// An account without a chosen name carries its uid as one, which other players must not see.
reply get_strip_feed(request& in) {
    reply feed(1);
    // COALESCE makes a missing nickname count as an empty one; both, like the uid, are shown as
    // "-".
    for (auto row = in.data.query("SELECT time, strip_feed.id, CASE WHEN COALESCE(nickname, '') IN ('', uid) "
                                  "THEN '-' ELSE nickname END, "
                                  "type, param1, param2 FROM strip_feed JOIN accounts ON accounts.id = "
                                  "account ORDER BY strip_feed.id DESC");
         row; row.next())
        feed.add(row.integer(0), row.integer(1), row.text(2), row.integer(3), row.integer(4), row.integer(5));
    return feed.end();
}

reply add_to_strip_feed(request& in) {
    const int64_t type = in.number("feed_type"), param1 = in.number("param1"), param2 = in.number("param2");
    // A param2 of -1 is let through because it is the default of news_strip::add for a feat with
    // one parameter.
    const bool is_valid = type >= 0 && type <= STRIP_REPORTED_TYPE_MAX && param1 >= 0 &&
                          param1 <= STRIP_PARAM_MAX && param2 >= -1 && param2 <= STRIP_PARAM_MAX;
    // The server's own entries count towards the limit too, since the type isn't compared. At time
    // 1000, an entry from 941 to 1000 blocks and one from 940 doesn't. Entries later than now are
    // ignored, so a clock that was set back doesn't lock a player out.
    if (!is_valid || in.data.query("SELECT 1 FROM strip_feed WHERE account = ? AND time > ? AND time <= ?",
                                   in.account, in.now - STRIP_FEED_LIMIT_SEC, in.now))
        return reply(0);
    news_strip::add(in, type, param1, param2);
    return reply(1);
}

// AUTOINCREMENT never reuses an id, so the order of ids is the order of insertion, whatever the
// clock did.
const subject news_strip_subject{
    "news_strip",
    {"CREATE TABLE strip_feed (id INTEGER PRIMARY KEY AUTOINCREMENT, "
     "account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, time INTEGER NOT NULL, "
     "type INTEGER NOT NULL, param1 INTEGER NOT NULL, param2 INTEGER NOT NULL)"},
    {{"lobby_strip_get_req", get_strip_texts, access::ANYBODY},
     {"strip_feed_get_redis_req", get_strip_feed, access::ANYBODY},
     {"strip_feed_add_redis_req", add_to_strip_feed}}};

}  // namespace

void news_strip::add(request& in, int64_t in_type, int64_t in_param1, int64_t in_param2) {
    in.data.change("INSERT INTO strip_feed (account, time, type, param1, param2) VALUES (?, ?, ?, ?, ?)",
                   in.account, in.now, in_type, in_param1, in_param2);
    // Trims after the insert, so that the new row is among those kept. The limit spans all
    // players: a 31st entry pushes out the oldest, whoever it belongs to.
    in.data.change(
        "DELETE FROM strip_feed WHERE id NOT IN (SELECT id FROM strip_feed ORDER BY id DESC LIMIT ?)",
        STRIP_POOL_MAX);
}

}  // namespace server
