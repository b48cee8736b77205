#include "server/packets/saves.h"

#include <algorithm>

#include "server/game_day.h"
#include "server/subject.h"

namespace server {

namespace {
constexpr int CHOICE_SERVER = 2;
}

// Every field other than the standard ones is a copy of a client record. They are stored verbatim and
// together form one consistent snapshot.
bool saves::store(request& in) {
    // No client needs more.
    constexpr size_t MOST_COPIES = 200, LONGEST_NAME = 32, LONGEST_TEXT = 1024 * 1024;
    auto kept = in.data.query("SELECT count(*) FROM saves WHERE account = ?", in.account).integer(0);
    auto is_too_long = [](auto& in_field) {
        return in_field.first.size() > LONGEST_NAME || in_field.second.size() > LONGEST_TEXT;
    };
    if (static_cast<size_t>(kept) + in.all().size() > MOST_COPIES ||
        std::ranges::any_of(in.all(), is_too_long))
        return false;

    for (auto& [name, text] : in.all()) {
        constexpr std::string_view OWN[] = {"uid", "db_idx", "update_offline", "tk", "ts", "nonce",
                                            "sig", "end"};
        if (std::ranges::count(OWN, name) || text.empty()) continue;
        in.data.change("INSERT OR REPLACE INTO saves (account, name, text) VALUES (?, ?, ?)", in.account,
                       name, text);
    }
    in.data.change("INSERT OR REPLACE INTO saved (account, time) VALUES (?, ?)", in.account, in.now);
    return true;
}

reply& saves::add_all(reply& inout_response, database& in_data, int64_t in_account) {
    for (auto row = in_data.query("SELECT name, text FROM saves WHERE account = ?", in_account); row;
         row.next())
        inout_response.add(row.text(0), row.text(1));
    return inout_response.end();
}

void saves::force_server_copy(database& in_data, int64_t in_account) {
    in_data.change("UPDATE saved SET choice = ? WHERE account = ?", CHOICE_SERVER, in_account);
    in_data.change("UPDATE accounts SET must_log_in = 1 WHERE id = ?", in_account);
}

namespace {

// A session that began before an operator's edit would overwrite it.
reply save_copies(request& in) {
    const bool is_stale = bool(in.data.query(
        "SELECT 1 FROM saved JOIN accounts ON id = account WHERE id = ? AND choice = ? AND must_log_in",
        in.account, CHOICE_SERVER));
    return reply(!is_stale && saves::store(in));
}

reply load_copies(request& in) {
    auto saved = in.data.query("SELECT time, choice FROM saved WHERE account = ?", in.account);
    reply response(1, in.login_count,
                   saved ? game_day::time_text(saved.integer(0), in.number("utc", 0)) : "-",
                   saved.integer(1));
    return saves::add_all(response, in.data, in.account);
}

// An operator's `choice` forces the copy that the client continues with: 1 local, 2 server. The next save
// clears it.
const subject saves_subject{
    "saves",
    {"CREATE TABLE IF NOT EXISTS saves (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, "
     "name TEXT NOT NULL, text TEXT NOT NULL, PRIMARY KEY (account, name)) WITHOUT ROWID",
     "CREATE TABLE IF NOT EXISTS saved (account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, "
     "time INTEGER NOT NULL, choice INTEGER NOT NULL DEFAULT 0)"},
    {{"data_save_req", save_copies}, {"data_load_req", load_copies}}};

}  // namespace

}  // namespace server
