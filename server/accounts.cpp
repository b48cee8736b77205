/*
 * Keeps accounts, their secrets and their logins in the database. make() creates an account with
 * its first secret, is_secret() checks one, and log_in() issues a token that find_login() later
 * resolves. Secrets and tokens are stored only as hashes, so the plain value must be taken from
 * the return value; it can't be read back.
 */
#include "server/accounts.h"

#include "engine/base/hashes.h"
#include "engine/base/rng.h"
#include "server/mail.h"
#include "server/repeats.h"
#include "server/subject.h"

namespace server {

namespace {
constexpr int DEVICES_MAX = 10;
// 90 days, counted from the login; find_login() does not extend it.
constexpr int64_t LOGIN_LIFETIME_SEC = 90 * 24 * 3600;

// Secrets and tokens are long and random, so an unsalted hash is enough.
std::string secret_hash(std::string_view in_secret) { return hex_text(sha256(in_secret)); }
// 32 random bytes give 64 hexadecimal digits.
std::string random_secret() { return hex_text(random_bytes(32)); }
}  // namespace

accounts::fresh accounts::make(request& in_request) {
    auto& data = in_request.data;
    fresh made;
    // Draws again while the uid is taken; find() gives 0 for a free one, which ends the loop.
    do {
        made.uid.clear();
        while (made.uid.size() < UID_LENGTH) made.uid += static_cast<char>('0' + rng::random_int(0, 10));
    } while (find(data, made.uid));
    data.change("INSERT INTO accounts (uid, made, version, terms) VALUES (?, ?, ?, ?)", made.uid,
                in_request.now, in_request.short_text("version"), TERMS_TODAY);
    made.account = find(data, made.uid);
    made.secret = make_secret(data, made.account);
    mail::send_gift(in_request, made.account, "welcome");
    return made;
}

// Returns 0 for an unknown uid. That can't be a real account, since the ids count up from 1.
int64_t accounts::find(database& in_data, std::string_view in_uid) {
    return in_data.query("SELECT id FROM accounts WHERE uid = ?", in_uid).integer(0);
}

int64_t accounts::dia(database& in_data, int64_t in_account) {
    return in_data.query("SELECT dia FROM accounts WHERE id = ?", in_account).integer(0);
}

// Check and change are one statement, so no other change can come between them. With a balance of
// 30, -30 leaves 0, while -50 changes no row and returns false, as does an unknown account.
bool accounts::add_dia(database& in_data, int64_t in_account, int64_t in_amount) {
    return in_data.change("UPDATE accounts SET dia = dia + ?1 WHERE id = ?2 AND dia + ?1 >= 0", in_amount,
                          in_account) > 0;
}

std::string accounts::make_secret(database& in_data, int64_t in_account) {
    auto secret = random_secret();
    in_data.change("INSERT INTO secrets (account, hash) VALUES (?, ?)", in_account, secret_hash(secret));
    // Keeps the newest DEVICES_MAX secrets. The one just added has the highest id and so survives;
    // an eleventh pushes out the oldest.
    in_data.change(
        "DELETE FROM secrets WHERE account = ?1 AND id NOT IN "
        "(SELECT id FROM secrets WHERE account = ?1 ORDER BY id DESC LIMIT ?2)",
        in_account, DEVICES_MAX);
    return secret;
}

// The account is part of the condition, so a secret of another account does not match.
bool accounts::is_secret(database& in_data, int64_t in_account, std::string_view in_secret) {
    return !in_secret.empty() && in_data.query("SELECT 1 FROM secrets WHERE account = ? AND hash = ?",
                                               in_account, secret_hash(in_secret));
}

// Checks no secret itself: the caller must already have established whose account this is.
std::string accounts::log_in(request& inout_request, int64_t in_account) {
    auto& data = inout_request.data;
    auto token = random_secret();
    repeats::forget(data, in_account);
    // Selecting from accounts supplies the count and adds no row if the account doesn't exist.
    data.change(
        "INSERT INTO logins (token, account, count, made) "
        "SELECT ?, id, login_count + 1, ? FROM accounts WHERE id = ?",
        secret_hash(token), inout_request.now, in_account);
    // Must directly follow the insert, because last_insert_rowid() means the latest insert on this
    // connection. It makes this login the current one; older tokens keep their rows, but no longer
    // match accounts.login.
    data.change("UPDATE accounts SET login = last_insert_rowid(), must_log_in = 0 WHERE id = ?", in_account);
    // Removes expired logins of all accounts, not just this one.
    data.change("DELETE FROM logins WHERE made < ?", inout_request.now - LOGIN_LIFETIME_SEC);
    // Reads the new row back, so the rest of this request already runs as the logged-in account.
    auto made = find_login(inout_request, token);
    inout_request.account = made.account;
    inout_request.login_count = made.count;
    return token;
}

// Reports the state without judging it: a replaced login or a blocked account still gives a row,
// with the flags telling so. The account counts as blocked while the later of the two end times is
// ahead: with 0 and 150, it is blocked at 100 but not at 150. The left join keeps the row of a
// login whose account was deleted.
accounts::login accounts::find_login(const request& in_request, std::string_view in_token) {
    auto row = in_request.data.query(
        "SELECT logins.id, account, uid, count, login = logins.id, max(banned_until, closed_until) > ?2 "
        "FROM logins LEFT JOIN accounts ON accounts.id = account WHERE token = ?1",
        secret_hash(in_token), in_request.now);
    return {row.integer(0),      row.integer(1),     row.text(2), static_cast<int>(row.integer(3)),
            row.integer(4) != 0, row.integer(5) != 0};
}

// Ids are never reused: requests of a deleted account may still be in flight.
static const subject accounts_subject{
    "accounts",
    {"CREATE TABLE IF NOT EXISTS accounts (id INTEGER PRIMARY KEY AUTOINCREMENT, uid TEXT NOT NULL UNIQUE, "
     "made INTEGER NOT NULL, version TEXT NOT NULL, terms INTEGER NOT NULL, "
     "nickname TEXT UNIQUE COLLATE NOCASE, login_count INTEGER NOT NULL DEFAULT 0, "
     "login INTEGER NOT NULL DEFAULT 0, purchase_value INTEGER NOT NULL DEFAULT 0, "
     "dia INTEGER NOT NULL DEFAULT 0, banned_until INTEGER NOT NULL DEFAULT 0, "
     "is_refund_ban INTEGER NOT NULL DEFAULT 0, closed_until INTEGER NOT NULL DEFAULT 0, "
     "must_log_in INTEGER NOT NULL DEFAULT 0)",
     "CREATE TABLE IF NOT EXISTS secrets (id INTEGER PRIMARY KEY, "
     "account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, hash TEXT NOT NULL)",
     "CREATE INDEX IF NOT EXISTS secrets_of_account ON secrets (account)",
     "CREATE TABLE IF NOT EXISTS logins (id INTEGER PRIMARY KEY AUTOINCREMENT, token TEXT NOT NULL UNIQUE, "
     "account INTEGER NOT NULL, count INTEGER NOT NULL, made INTEGER NOT NULL)",
     "CREATE INDEX IF NOT EXISTS logins_by_age ON logins (made)"},
    {}};

}  // namespace server
