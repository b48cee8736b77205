/*
 * Replaces an account in two steps that meet in the table new_beginnings. A reset request makes
 * the new account, stores the pair and moves the sign-ins, but leaves the old account's own data
 * alone. account_reset::finish then settles the pair by which of the two logs in: the old one
 * dissolves it, the new one takes over what carries over and deletes the old.
 */
#include "server/packets/account.h"

#include "server/accounts.h"
#include "server/packets/platforms.h"
#include "server/subject.h"

namespace server {

namespace {

// Deleting an account cascades to all its data.
void forget_account(request& in, int64_t in_account) {
    in.data.change("DELETE FROM accounts WHERE id = ?", in_account);
}

reply reset_account(request& in) {
    // A repeated request gets the account already made for this one, with a secret from
    // make_secret. The column old is UNIQUE, so a second pair could not be inserted.
    if (auto begun = in.data.query(
            "SELECT id, uid FROM new_beginnings JOIN accounts ON id = account WHERE old = ?", in.account))
        return reply(1, begun.text(1), accounts::make_secret(in.data, begun.integer(0)));
    auto made = accounts::make(in);
    in.data.change("INSERT INTO new_beginnings (account, old) VALUES (?, ?)", made.account, in.account);
    platforms::move_links(in.data, in.account, made.account);  // sign-ins now lead to the new account
    return reply(1, made.uid, made.secret);
}

reply delete_account(request& in) {
    forget_account(in, in.account);
    return reply(1);
}

const subject account_subject{
    "account",
    {"CREATE TABLE IF NOT EXISTS new_beginnings (account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE "
     "CASCADE, old INTEGER NOT NULL UNIQUE REFERENCES accounts ON DELETE CASCADE)",
     // A receipt outlives even a deleted account, so that it can never be redeemed twice.
     "CREATE TABLE receipts (order_id TEXT PRIMARY KEY, account INTEGER REFERENCES accounts ON DELETE SET "
     "NULL, "
     "product TEXT NOT NULL, time INTEGER NOT NULL) WITHOUT ROWID"},
    {{"account_reset_req", reset_account}, {"account_delete_req", delete_account}}};

}  // namespace

void account_reset::finish(request& in) {
    // The account is tried as the old half first. With old 7 and new 9, a login of 7 removes the
    // pair and moves the sign-ins from 9 back to 7; a later login of 9 finds no pair and deletes
    // nothing.
    if (auto unused = in.data.query("DELETE FROM new_beginnings WHERE old = ? RETURNING account", in.account)
                          .integer(0))
        platforms::move_links(in.data, unused, in.account);
    // Paid purchases carry over, and the name, because a second one costs rubies.
    auto before = in.data.query(
        "SELECT id, nullif(nickname, uid) FROM new_beginnings JOIN accounts ON id = old WHERE account = ?",
        in.account);
    // Ends here for an account that is not the new half of a pair, which is the case at an
    // ordinary login.
    if (!before) return;
    const int64_t old = before.integer(0);
    const std::string nickname = before.text(1);
    // This and the next two changes must come before forget_account: its cascade would take the
    // unpaid-for and the paid mails alike, and would set the receipts' account to NULL.
    in.data.change(
        "UPDATE accounts SET (purchase_value, dia) = (SELECT purchase_value, dia FROM accounts WHERE id = ?) "
        "WHERE id = ?",
        old, in.account);
    in.data.change("UPDATE receipts SET account = ? WHERE account = ?", in.account, old);
    in.data.change("UPDATE mails SET account = ? WHERE account = ? AND is_paid AND taken = 0", in.account,
                   old);
    forget_account(in, old);
    // The query turned a nickname equal to the uid into NULL, read here as empty, so a player who
    // never chose a name keeps the new account's own.
    if (!nickname.empty())
        in.data.change("UPDATE accounts SET nickname = ? WHERE id = ?", nickname, in.account);
}

}  // namespace server
