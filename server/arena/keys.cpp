/*
 * Keeps each account's arena keys in one row and works out the daily refill when the row is read.
 * keys::find returns the count as of today but writes nothing, so a refill lasts only once a
 * caller passes the result to keys::store. Until then, each read derives it again from the older
 * row.
 */
#include "server/arena/keys.h"

#include <algorithm>

#include "server/database.h"
#include "server/game_day.h"
#include "server/subject.h"

namespace server::arena {
namespace {

constexpr int KEYS_PER_DAY = 4, KEYS_MAX = 5;

reply get_keys(request& in) { return reply(1, keys::find(in).count); }

// The request proves no ad, so only the day's first one counts. Further ones get the count as it stands.
reply add_ad_key(request& in) {
    keys held = keys::find(in);
    if (held.ad_day != held.day) {
        held.ad_day = held.day;
        held.count = std::min(held.count + 1, KEYS_MAX);
        held.store(in);
    }
    return reply(1, held.count);
}

const subject keys_subject{
    "arena_keys",
    {"CREATE TABLE arena_keys (account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, "
     "count INTEGER NOT NULL, day INTEGER NOT NULL, ad_day INTEGER NOT NULL)"},
    {{"pvp_key_get_req", get_keys}, {"pvp_key_ad_req", add_ad_key}}};

}  // namespace

keys keys::find(request& in) {
    const auto row = in.data.query("SELECT count, day, ad_day FROM arena_keys WHERE account = ?", in.account);
    keys held{static_cast<int>(row.integer(0)), row.integer(1), row.integer(2)};
    const int64_t today = game_day::day_number(in.now);
    // A day slightly ahead of today stays, so a small step back of the clock gives no second
    // refill. A count of 1 becomes 4, while 5 stays 5.
    if (held.day < today || held.day - today > game_day::CLOCK_ERROR_MAX_DAYS) {
        held.count = std::max(held.count, KEYS_PER_DAY);
        held.day = today;
    }
    return held;
}

void keys::store(request& in) const {
    in.data.change("INSERT OR REPLACE INTO arena_keys (account, count, day, ad_day) VALUES (?, ?, ?, ?)",
                   in.account, count, day, ad_day);
}

}  // namespace server::arena
