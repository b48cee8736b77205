// The public chat, one list for each language channel. Clients poll it.
#include <algorithm>

#include "engine/base/format_text.h"
#include "engine/base/utf8.h"
#include "server/accounts.h"
#include "server/subject.h"
#include "server/texts.h"

namespace server {

namespace {

constexpr int CHAT_PUBLIC = 0;
constexpr int CHAT_PLAYER_MESSAGE = 0, CHAT_NOTICE = 2;
constexpr int CHAT_OLDER = 0, CHAT_NEWER = 1, CHAT_NEWEST_ONE = 2;  // "add_type"
constexpr int CHAT_PAGE_MAX = 100, CHAT_KEPT_PER_CHANNEL = 500;
constexpr size_t CHAT_LETTERS_MAX = 100;
// Twice what the client allows, so that an honest player never meets this limit.
constexpr int CHAT_MESSAGES_MAX = 6, CHAT_WINDOW_SEC = 10;
constexpr int CHAT_PROFILE_MAX = 9999, CHAT_REPORT_REASON_MAX = 3;
// The "lang_type" of each channel. Both forms of Chinese share one.
constexpr int CHAT_CHANNEL_LANGUAGES[] = {0, 1, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12};

bool is_chat_channel(const request& in) {
    const int64_t channel = in.number("channel");
    return in.number("type") == CHAT_PUBLIC && channel >= 0 && channel < std::ssize(CHAT_CHANNEL_LANGUAGES);
}

// A bar would split the response, a comma the row, and a control character the line on the screen.
std::string chat_field(std::string_view in_text) {
    std::u32string letters = code_points(in_text);
    std::erase_if(letters, [](char32_t c) { return c < U' ' || c == U'|' || c == U','; });
    return utf8_of(letters);
}

std::string shortened_chat_text(std::string_view in_text) {
    return utf8_of(code_points(chat_field(in_text)).substr(0, CHAT_LETTERS_MAX));
}

std::string chat_row(std::string_view in_uid, int64_t in_time, int64_t in_id, std::string_view in_name,
                     std::string_view in_text, int in_kind, int64_t in_profile) {
    return format_text("{},{},{},{},{},{},-1,{},0", in_uid, in_time, in_id, chat_field(in_name),
                       chat_field(in_text), in_kind, in_profile);
}

int64_t chat_ban_remain_sec(request& in) {
    const auto ban = in.data.query("SELECT until FROM chat_bans WHERE account = ?", in.account);
    return std::max<int64_t>(ban.integer(0) - in.now, 0);
}

// What was sent while the clock was ahead doesn't count, or it would shut the player out until then.
bool is_flooding_chat(request& in) {
    return in.data
               .query("SELECT count(*) FROM chat_messages WHERE account = ? AND time > ? AND time <= ?",
                      in.account, in.now - CHAT_WINDOW_SEC, in.now)
               .integer(0) >= CHAT_MESSAGES_MAX;
}

// The sender's name is the account's, whatever the request says.
reply add_chat_message(request& in) {
    const std::string text = shortened_chat_text(in.short_text("msg"));
    if (!is_chat_channel(in) || in.number("msg_type") != CHAT_PLAYER_MESSAGE || text.empty() ||
        chat_ban_remain_sec(in) > 0 || is_flooding_chat(in))
        return reply(0);
    const int64_t channel = in.number("channel");
    // Clients sort by time, so it must not go back with the clock. They read it as an int.
    const int64_t newest =
        in.data.query("SELECT max(time) FROM chat_messages WHERE channel = ?", channel).integer(0);
    const int64_t time = std::min<int64_t>(std::max(in.now, newest), INT32_MAX);
    in.data.change("INSERT INTO chat_messages (channel, account, time, text, profile) VALUES (?, ?, ?, ?, ?)",
                   channel, in.account, time, text,
                   std::clamp<int64_t>(in.number("profile"), 0, CHAT_PROFILE_MAX));
    in.data.change(
        "DELETE FROM chat_messages WHERE channel = ?1 AND id NOT IN "
        "(SELECT id FROM chat_messages WHERE channel = ?1 ORDER BY id DESC LIMIT ?2)",
        channel, CHAT_KEPT_PER_CHANNEL);
    return reply(1);
}

// The newest messages, or those before "id", oldest first. Each channel begins with a notice whose id is 0.
// A client that names its last message gets all that followed, so that a burst leaves no gap in its list.
reply get_chat_messages(request& in) {
    const int64_t add_type = in.number("add_type"), channel = in.number("channel");
    if (!is_chat_channel(in) || add_type < CHAT_OLDER || add_type > CHAT_NEWEST_ONE) return reply(0);
    const int64_t before = add_type == CHAT_OLDER ? in.number("id") : INT64_MAX;
    const int64_t after = add_type == CHAT_NEWER ? in.number("last_id") : -1;
    const int64_t count =
        after >= 0 ? CHAT_PAGE_MAX : std::clamp<int64_t>(in.number("count"), 1, CHAT_PAGE_MAX);

    std::vector<std::string> rows;
    for (auto row = in.data.query(
             "SELECT uid, time, chat_messages.id, nickname, text, profile FROM chat_messages "
             "JOIN accounts ON accounts.id = account WHERE channel = ? AND chat_messages.id < ? "
             "AND chat_messages.id > ? "
             "ORDER BY chat_messages.id DESC LIMIT ?",
             channel, before, after, count);
         row; row.next()) {
        rows.push_back(chat_row(row.text(0), row.integer(1), row.integer(2), row.text(3), row.text(4),
                                CHAT_PLAYER_MESSAGE, row.integer(5)));
    }
    if (std::ssize(rows) < count && before > 0 && after < 0) {
        const auto& notice = localized_text(CHAT_CHANNEL_LANGUAGES[channel], "SERVER_CHAT_LOCAL");
        rows.push_back(chat_row("server", 0, 0, "server", notice, CHAT_NOTICE, -1));
    }

    reply page(1, CHAT_PUBLIC, add_type);
    for (auto row = rows.rbegin(); row != rows.rend(); ++row) page.add(*row);
    return page.end();
}

reply remove_chat_messages(request& in) {
    in.data.change("DELETE FROM chat_messages WHERE account = ?", in.account);
    return reply(1);
}

reply get_chat_ban(request& in) { return reply(1, std::min<int64_t>(chat_ban_remain_sec(in), INT32_MAX)); }

// Keeps a player's latest report of each other player, for an operator to read.
reply report_chat_message(request& in) {
    const int64_t reported = accounts::find(in.data, in.text("report_uid")), reason = in.number("type");
    if (!reported || reported == in.account || reason < 0 || reason > CHAT_REPORT_REASON_MAX) return reply(0);
    in.data.change(
        "INSERT OR REPLACE INTO chat_reports (account, reported, reason, text, time) VALUES (?, ?, ?, ?, ?)",
        in.account, reported, reason, shortened_chat_text(in.short_text("msg")), in.now);
    return reply(1, shortened_chat_text(in.short_text("name")));
}

// The channel of an operator's request, which names it by its language.
int64_t operator_chat_channel(const request& in) {
    const auto found = std::ranges::find(CHAT_CHANNEL_LANGUAGES, in.number("lang_type"));
    return in.number("type") == CHAT_PUBLIC && found != std::end(CHAT_CHANNEL_LANGUAGES)
               ? found - std::begin(CHAT_CHANNEL_LANGUAGES)
               : -1;
}

reply op_get_chat(request& in) {
    reply messages(1);
    for (auto row = in.data.query(
             "SELECT uid, nickname, text, time, chat_messages.id, profile FROM chat_messages "
             "JOIN accounts ON accounts.id = account WHERE channel = ? ORDER BY chat_messages.id",
             operator_chat_channel(in));
         row; row.next()) {
        const std::string name = chat_field(row.text(1));
        messages.add(format_text("{},{},{},{},{},{},-1,{}", row.text(0), name.empty() ? row.text(0) : name,
                                 chat_field(row.text(2)), row.integer(3), row.integer(4), CHAT_PLAYER_MESSAGE,
                                 row.integer(5)));
    }
    return messages.end();
}

reply op_delete_chat(request& in) {
    in.data.change("DELETE FROM chat_messages WHERE channel = ?", operator_chat_channel(in));
    return reply(1);
}

const subject chat_subject{
    "chat",
    {"CREATE TABLE chat_messages (id INTEGER PRIMARY KEY AUTOINCREMENT, channel INTEGER NOT NULL, "
     "account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, time INTEGER NOT NULL, "
     "text TEXT NOT NULL, profile INTEGER NOT NULL)",
     "CREATE INDEX chat_messages_of_channel ON chat_messages (channel, id)",
     "CREATE TABLE chat_bans (account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, "
     "until INTEGER NOT NULL)",
     "CREATE TABLE chat_reports (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, "
     "reported INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, reason INTEGER NOT NULL, "
     "text TEXT NOT NULL, time INTEGER NOT NULL, PRIMARY KEY (account, reported)) WITHOUT ROWID"},
    {{"chat_add_redis_req", add_chat_message},
     {"chat_get_redis_req", get_chat_messages, access::ANYBODY},
     {"chat_remove_redis_req", remove_chat_messages},
     {"chat_block_get_req", get_chat_ban},
     {"chat_report_req", report_chat_message},
     {"op/chat_get_all_redis_req", op_get_chat, access::OPERATOR},
     {"op/chat_reset_redis_req", op_delete_chat, access::OPERATOR}}};

}  // namespace

}  // namespace server
