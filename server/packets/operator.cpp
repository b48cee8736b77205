// The operator endpoint (docs/operator_tool.md). Its packets carry no proof of the sender, so the service
// refuses all of them unless its own configuration enables the endpoint.
#include "server/accounts.h"
#include "server/game_day.h"
#include "server/packets/saves.h"
#include "server/packets/standing.h"
#include "server/subject.h"

namespace server {

namespace {

constexpr int64_t OPERATOR_LOCK_SEC = 3600;

// Runs a handler on the account that the field "uid" names.
template <reply (*HANDLER)(request&)>
reply for_named_account(request& in) {
    in.account = accounts::find(in.data, in.text("uid"));
    return in.account ? HANDLER(in) : reply(0);
}

reply op_enable(request&) { return reply(1); }

reply op_find_uid(request& in) {
    constexpr int DB_INDEX = 0;
    auto row = in.data.query("SELECT uid FROM accounts WHERE nickname = ?", in.text("nickname"));
    return row ? reply(1, row.text(0), DB_INDEX) : reply(0);
}

reply op_get_nickname(request& in) {
    return reply(1, in.data.query("SELECT nickname FROM accounts WHERE id = ?", in.account).text(0));
}

// The account state is 1 while a reset waits for the new account's first login. Deleted accounts have no row.
reply op_load(request& in) {
    auto row = in.data.query(
        "SELECT nickname, version, banned_until > ?, id IN (SELECT old FROM new_beginnings), made "
        "FROM accounts WHERE id = ?",
        in.now, in.account);
    reply response(1, row.text(0), row.text(1), row.integer(2), row.integer(3),
                   game_day::time_text(row.integer(4), 0) + " UTC");
    response.add("unused", "");  // the account copy skips the first pair
    return saves::add_all(response, in.data, in.account);
}

reply op_lock(request& in) {
    standing::close(in.data, in.text("uid"), in.now + OPERATOR_LOCK_SEC);
    return reply(1);
}

reply op_unlock(request& in) {
    standing::close(in.data, in.text("uid"), 0);
    return reply(1);
}

reply op_force_server_copy(request& in) {
    saves::force_server_copy(in.data, in.account);
    return reply(1);
}

// It forces the server's copy itself, because the tool unlocks the account before it asks for that.
reply op_save(request& in) {
    const bool is_locked =
        bool(in.data.query("SELECT 1 FROM accounts WHERE id = ? AND closed_until > ?", in.account, in.now));
    return is_locked && saves::store(in) ? op_force_server_copy(in) : reply(0);
}

const subject operator_subject{
    "operator",
    {},
    {{"op/enable_req", op_enable, access::OPERATOR},
     {"op/uid_get_using_nickname_req", op_find_uid, access::OPERATOR},
     {"op/nickname_get_req", for_named_account<op_get_nickname>, access::OPERATOR},
     {"op/data_load_req", for_named_account<op_load>, access::OPERATOR},
     {"op/data_save_req", for_named_account<op_save>, access::OPERATOR},
     {"op/user_maintenance_start_req", for_named_account<op_lock>, access::OPERATOR},
     {"op/user_maintenance_end_req", for_named_account<op_unlock>, access::OPERATOR},
     {"op/user_save_data_state_set_req", for_named_account<op_force_server_copy>, access::OPERATOR}}};

}  // namespace

}  // namespace server
