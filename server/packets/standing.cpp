#include "server/packets/standing.h"

#include <algorithm>

#include "server/subject.h"

namespace server {

standing::maintenance standing::find_maintenance(database& in_data) {
    return static_cast<maintenance>(
        in_data.query("SELECT value FROM service_state WHERE name = 'maintenance'").integer(0));
}
void standing::set_maintenance(database& in_data, maintenance in_state) {
    in_data.change("INSERT OR REPLACE INTO service_state (name, value) VALUES ('maintenance', ?)",
                   static_cast<int>(in_state));
}
void standing::ban(database& in_data, std::string_view in_uid, int64_t in_until, bool in_is_refund) {
    in_data.change("UPDATE accounts SET banned_until = ?, is_refund_ban = ? WHERE uid = ?", in_until,
                   in_is_refund, in_uid);
}
void standing::ban_device(database& in_data, std::string_view in_device, int64_t in_until) {
    in_data.change("INSERT OR REPLACE INTO banned_devices (device, until) VALUES (?, ?)", in_device,
                   in_until);
}
void standing::close(database& in_data, std::string_view in_uid, int64_t in_until) {
    in_data.change("UPDATE accounts SET closed_until = ? WHERE uid = ?", in_until, in_uid);
}
void standing::ask_to_log_in(database& in_data, std::string_view in_uid) {
    in_data.change("UPDATE accounts SET must_log_in = 1 WHERE uid = ?", in_uid);
}

namespace {

// Adds the seconds left, whether the ban is permanent, and whether a refund caused it. Clients read an int,
// so a ban for more seconds than that counts as permanent.
void add_ban(reply& inout_response, int64_t in_until, int64_t in_now, bool in_is_refund) {
    constexpr int NO_BAN = -999;
    bool is_forever = in_until - in_now > INT32_MAX;
    int64_t left = is_forever ? 0 : std::max<int64_t>(in_until - in_now, 0);
    inout_response.add(in_until ? left : NO_BAN, is_forever, in_until && in_is_refund).end();
}

// No list may be empty, or the client stops parsing.
reply standing_info(request& in) {
    reply response(1, in.text("type"));
    response.add(static_cast<int>(standing::find_maintenance(in.data))).end();

    auto account = in.data.query(
        "SELECT banned_until, is_refund_ban, purchase_value, closed_until, must_log_in FROM accounts "
        "WHERE id = ?",
        in.account);
    add_ban(response, account.integer(0), in.now, account.integer(1));
    // A login count other than the client's own means that another device has logged in since.
    response.add(in.is_latest_login ? in.login_count : in.login_count + 1, account.integer(2)).end();
    response.add(account.integer(3) > in.now).end();
    response.add(account.integer(4)).end();

    auto device = in.data.query("SELECT until FROM banned_devices WHERE device = ? AND until > ?",
                                in.text("device_id"), in.now);
    add_ban(response, device.integer(0), in.now, false);
    return response;
}

reply end_ban(request& in) {
    int ended = in.data.change("UPDATE accounts SET banned_until = 0 WHERE id = ? AND banned_until <= ?",
                               in.account, in.now);
    return reply(ended);
}

const subject standing_subject{
    "standing",
    {"CREATE TABLE IF NOT EXISTS service_state (name TEXT PRIMARY KEY, value INTEGER NOT NULL) WITHOUT ROWID",
     "CREATE TABLE IF NOT EXISTS banned_devices (device TEXT PRIMARY KEY, until INTEGER NOT NULL) WITHOUT "
     "ROWID"},
    {{"exception_info_get_req", standing_info, access::SHUT_OUT},
     {"ban_end_req", end_ban, access::SHUT_OUT}}};

}  // namespace

}  // namespace server
