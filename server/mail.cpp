#include "server/mail.h"

#include "server/subject.h"

namespace server {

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

// `expires` and `taken` are times, 0 for never and not yet. Numbers are never reused.
static const subject mail_store_subject{
    "mail_store",
    {"CREATE TABLE mails (no INTEGER PRIMARY KEY AUTOINCREMENT, "
     "account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, type INTEGER NOT NULL, "
     "reward_type INTEGER NOT NULL, reward_index INTEGER NOT NULL, amount INTEGER NOT NULL, "
     "text_1 TEXT NOT NULL, text_2 TEXT NOT NULL, text_3 TEXT NOT NULL, sent INTEGER NOT NULL, "
     "expires INTEGER NOT NULL, is_paid INTEGER NOT NULL, is_new INTEGER NOT NULL DEFAULT 1, "
     "taken INTEGER NOT NULL DEFAULT 0)",
     "CREATE INDEX mails_of_account ON mails (account, taken)"},
    {}};

}  // namespace server
