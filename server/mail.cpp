#include "server/mail.h"

#include <algorithm>

#include "server/content_table.h"
#include "server/game_day.h"
#include "server/subject.h"

namespace server {

namespace {

struct mail_gift_row {
    std::string gift;
    bool is_daily = false;
    mail contents;

    void fields(archive& a) {
        a.required("gift", gift);
        a.required("daily", is_daily);
        a.required("mail_type", contents.type);
        a.required("r_t", contents.reward_type);
        a.required("r_i", contents.reward_index);
        a.required("r_v", contents.amount);
        a.required("lifetime_sec", contents.lifetime_sec);
    }
};

}  // namespace

int64_t mail::send(request& in, int64_t in_account) const {
    return in.data
        .query(
            "INSERT INTO mails (account, type, reward_type, reward_index, amount, text_1, text_2, text_3, "
            "sent, "
            "expires, is_paid) VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?) RETURNING no",
            in_account, type, reward_type, reward_index, amount, texts[0], texts[1], texts[2], in.now,
            lifetime_sec > 0 ? in.now + lifetime_sec : 0, is_paid)
        .integer(0);
}

bool mail::send_gift(request& in, int64_t in_account, std::string_view in_gift) {
    static const auto rows = read_table<mail_gift_row>("mail_gift", read_mode::STRICT);
    const auto first = std::ranges::find(rows, in_gift, &mail_gift_row::gift);
    if (first == rows.end()) return false;
    constexpr int DAYS_AHEAD_MAX = 7;  // a day further ahead was noted while the clock was wrong
    const int64_t day = first->is_daily ? game_day::day_number(in.now) : 0;
    const bool is_due = in.data.change(
                            "INSERT INTO mail_gifts (account, gift, day) VALUES (?, ?, ?) "
                            "ON CONFLICT DO UPDATE SET day = excluded.day "
                            "WHERE excluded.day > day OR day > excluded.day + ?",
                            in_account, in_gift, day, DAYS_AHEAD_MAX) > 0;
    for (const auto& row : rows) {
        if (is_due && row.gift == in_gift) row.contents.send(in, in_account);
    }
    return true;
}

int64_t mail::open_count(request& in) {
    return in.data
        .query("SELECT count(*) FROM mails WHERE account = ? AND taken = 0 AND (expires = 0 OR expires > ?)",
               in.account, in.now)
        .integer(0);
}

// `expires` and `taken` are times, 0 for never and not yet. Numbers are never reused.
static const subject mail_store_subject{
    "mail_store",
    {"CREATE TABLE mails (no INTEGER PRIMARY KEY AUTOINCREMENT, "
     "account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, type INTEGER NOT NULL, "
     "reward_type INTEGER NOT NULL, reward_index INTEGER NOT NULL, amount INTEGER NOT NULL, "
     "text_1 TEXT NOT NULL, text_2 TEXT NOT NULL, text_3 TEXT NOT NULL, sent INTEGER NOT NULL, "
     "expires INTEGER NOT NULL, is_paid INTEGER NOT NULL, is_new INTEGER NOT NULL DEFAULT 1, "
     "taken INTEGER NOT NULL DEFAULT 0)",
     "CREATE INDEX mails_of_account ON mails (account, taken)",
     "ALTER TABLE mails ADD take_order INTEGER NOT NULL DEFAULT 0",
     "CREATE TABLE mail_gifts (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, "
     "gift TEXT NOT NULL, day INTEGER NOT NULL, PRIMARY KEY (account, gift)) WITHOUT ROWID"},
    {}};

}  // namespace server
