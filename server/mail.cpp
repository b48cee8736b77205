/*
 * Stores mails as database rows and sends the gifts that a content table describes. send_gift
 * first records the gift or its occasion in mail_gifts and calls send only if that record is new,
 * so a repeated call sends nothing more.
 */
#include "server/mail.h"

#include <algorithm>

#include "server/content_table.h"
#include "server/subject.h"

namespace server {

namespace {

// One mail of a gift. Texts and is_paid are not columns here and keep the defaults of mail.
struct mail_gift_row {
    std::string gift;
    mail contents;

    void fields(archive& a) {
        a.required("gift", gift);
        a.required("mail_type", contents.type);
        a.required("r_t", contents.reward_type);
        a.required("r_i", contents.reward_index);
        a.required("r_v", contents.amount);
        a.required("lifetime_sec", contents.lifetime_sec);
    }
};

}  // namespace

// Returns the new mail's number, or 0 if the insert fails. A lifetime of 0 or less is stored as
// expiry 0. The cursor ends with the statement, so that send_gift can run the same SQL again for
// its next row.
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

bool mail::send_gift(request& in, int64_t in_account, std::string_view in_gift,
                     std::string_view in_occasion) {
    static const auto rows = read_table<mail_gift_row>("mail_gift", read_mode::STRICT);
    // Checked before anything is recorded, so an unknown gift doesn't use up its occasion. False
    // means only this; a gift that was already sent returns true.
    if (std::ranges::find(rows, in_gift, &mail_gift_row::gift) == rows.end()) return false;
    // The insert changes one row the first time and none after that. An occasion replaces the
    // gift's name as the key, so different gifts under the same occasion would block each other.
    const bool is_due = in.data.change("INSERT OR IGNORE INTO mail_gifts (account, gift) VALUES (?, ?)",
                                       in_account, in_occasion.empty() ? in_gift : in_occasion) > 0;
    for (const auto& row : rows) {
        if (is_due && row.gift == in_gift) row.contents.send(in, in_account);
    }
    return true;
}

// A mail that expires at 1600 still counts at 1599 but not at 1600.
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
     "gift TEXT NOT NULL, day INTEGER NOT NULL, PRIMARY KEY (account, gift)) WITHOUT ROWID",
     "ALTER TABLE mail_gifts DROP COLUMN day"},
    {}};

}  // namespace server
