/*
 * Signs players in under third-party names and links these names to accounts. A code from
 * issue_code is exchanged once for a ticket, which then proves the sign-in in later packets.
 * has_signed_in checks a ticket against the sign-in that the request names, linked or not, while
 * is_ticket_for also needs a link to the given account. The tables hold codes and tickets only as
 * hashes.
 */
#include "server/packets/platforms.h"

#include "engine/base/hashes.h"
#include "server/packets/saves.h"
#include "server/save_formats.h"
#include "server/subject.h"

namespace server {

namespace {

constexpr int64_t TICKET_LIFETIME_SEC = 24 * 3600;
constexpr int64_t CODE_LIFETIME_SEC = 600;

// Has no salt because rows are found by comparing hashes; the inputs that get stored are 32 random
// bytes each. Changing the hash would invalidate every stored code and ticket.
std::string ticket_hash(std::string_view in_ticket) { return hex_text(sha256(in_ticket)); }

// Exchanges the code that the sign-in page handed to the player for the name behind it and a ticket.
reply sign_in_with_platform(request& in) {
    // Deleting and reading in one statement makes a code work only once. An unknown, used or
    // expired code matches no row and leaves the name empty.
    const std::string name =
        in.data
            .query("DELETE FROM sign_in_codes WHERE hash = ? AND ends >= ? RETURNING name",
                   ticket_hash(in.text("code")), in.now)
            .text(0);
    if (name.empty()) return reply(0);
    auto ticket = hex_text(random_bytes(32));
    // Only housekeeping, as the lookups check the end themselves. A ticket issued at 1000 ends at
    // 87400: it is still accepted in that second and can be deleted from 87401 on.
    in.data.change("DELETE FROM tickets WHERE ends < ?", in.now);
    in.data.change("INSERT INTO tickets (hash, type, platform_id, ends) VALUES (?, ?, ?, ?)",
                   ticket_hash(ticket), in.number("type"), name, in.now + TICKET_LIFETIME_SEC);
    return reply(1, name, ticket);
}

// Whether the ticket belongs to the sign-in that the request names.
bool has_signed_in(const request& in) {
    return bool(
        in.data.query("SELECT 1 FROM tickets WHERE hash = ? AND type = ? AND platform_id = ? AND ends >= ?",
                      ticket_hash(in.text("ticket")), in.number("type"), in.text("platform_id"), in.now));
}

// Answers 0 without a valid ticket, -1 if the sign-in has no account yet, and otherwise the uid.
reply find_platform_uid(request& in) {
    if (!has_signed_in(in)) return reply(0);
    auto row = in.data.query(
        "SELECT uid FROM platforms JOIN accounts ON accounts.id = account WHERE type = ? AND platform_id = ?",
        in.number("type"), in.text("platform_id"));
    return row ? reply(row.text(0)) : reply(-1);
}

// A signed-in player may see the nickname and the stage of the account that would replace the one on the
// device.
reply find_platform_nickname(request& in) {
    auto uid = in.text("uid");
    auto row = in.data.query("SELECT id, nickname FROM accounts WHERE uid = ?", uid);
    // An unknown uid gets the same answer as one that the ticket isn't linked to, so the reply
    // doesn't tell whether the account exists.
    if (!row || !platforms::is_ticket_for(in, row.integer(0))) return reply(0);
    return reply(row.text(1), uid, saves::read<stage_save>(in.data, row.integer(0), "stage").last_stage);
}

reply link_platform(request& in) {
    auto type = in.number("type");
    auto id = in.text("platform_id");
    auto owner = in.data.query("SELECT account FROM platforms WHERE type = ? AND platform_id = ?", type, id);
    // A client that missed the response repeats the request, perhaps after its ticket has expired.
    if (owner && owner.integer(0) == in.account) return reply(1, id);
    // A sign-in that belongs to another account is refused even with a valid ticket; a link is
    // never taken over here.
    if (owner || !has_signed_in(in)) return reply(0);
    // The primary key allows an account several links of one type, so this deletion is what
    // replaces the former one. It has to follow the checks, or a refused request would lose the
    // old link.
    in.data.change("DELETE FROM platforms WHERE account = ? AND type = ?", in.account, type);
    in.data.change("INSERT INTO platforms (type, platform_id, account) VALUES (?, ?, ?)", type, id,
                   in.account);
    return reply(1, id);
}

// The primary key gives a sign-in at most one account. The index serves the searches by account,
// such as those of move_links and of the cascade when an account is deleted.
const subject platforms_subject{
    "platforms",
    {"CREATE TABLE IF NOT EXISTS platforms (type INTEGER NOT NULL, platform_id TEXT NOT NULL, "
     "account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, PRIMARY KEY (type, platform_id)) "
     "WITHOUT ROWID",
     "CREATE INDEX IF NOT EXISTS platforms_of_account ON platforms (account)",
     "CREATE TABLE IF NOT EXISTS tickets (hash TEXT PRIMARY KEY, type INTEGER NOT NULL, "
     "platform_id TEXT NOT NULL, ends INTEGER NOT NULL) WITHOUT ROWID",
     "CREATE TABLE sign_in_codes (hash TEXT PRIMARY KEY, name TEXT NOT NULL, ends INTEGER NOT NULL)"},
    {{"platform_auth_req", sign_in_with_platform, access::ANYBODY},
     {"uid_get_req", find_platform_uid, access::ANYBODY},
     {"nickname_get_req", find_platform_nickname, access::ANYBODY},
     {"platform_add_req", link_platform}}};

}  // namespace

// A ticket stores no account: the link is looked up at each check. A ticket issued before
// link_platform therefore proves the account afterwards, and one whose link has moved proves the
// new account.
bool platforms::is_ticket_for(const request& in_request, int64_t in_account) {
    return !in_request.text("ticket").empty() &&
           in_request.data.query(
               "SELECT 1 FROM tickets JOIN platforms USING (type, platform_id) WHERE hash = ? AND ends >= ? "
               "AND account = ?",
               ticket_hash(in_request.text("ticket")), in_request.now, in_account);
}

// The caller gets the only plain copy of the code, since the table keeps its hash.
std::string platforms::issue_code(database& in_data, std::string_view in_name, int64_t in_now) {
    std::string code = hex_text(random_bytes(32));
    in_data.change("DELETE FROM sign_in_codes WHERE ends < ?", in_now);
    in_data.change("INSERT INTO sign_in_codes (hash, name, ends) VALUES (?, ?, ?)", ticket_hash(code),
                   in_name, in_now + CODE_LIFETIME_SEC);
    return code;
}

// Moves the links of every type at once. Tickets need no change, because is_ticket_for reaches the
// account through these rows.
void platforms::move_links(database& in_data, int64_t in_from, int64_t in_to) {
    in_data.change("UPDATE platforms SET account = ? WHERE account = ?", in_to, in_from);
}

}  // namespace server
