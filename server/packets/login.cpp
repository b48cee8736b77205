#include "server/accounts.h"
#include "server/packets/account.h"
#include "server/packets/platforms.h"
#include "server/packets/resets.h"
#include "server/subject.h"

namespace server {

namespace {

reply make_account(request& in) {
    auto made = accounts::make(in);
    return reply(1, made.uid, made.secret);
}

// The account that the request names, if a secret or a sign-in ticket authenticates it.
struct proved_account {
    int64_t account;
    bool has_secret, is_proved;
    explicit proved_account(request& in)
        : account(accounts::find(in.data, in.text("uid"))),
          has_secret(accounts::is_secret(in.data, account, in.text("secret"))),
          is_proved(has_secret || platforms::is_ticket_for(in, account)) {}
};

// The terms come before the login, so both packets bring the login's proof.
reply get_terms(request& in) {
    const proved_account who(in);
    auto row = in.data.query("SELECT terms FROM accounts WHERE id = ?", who.account);
    return reply(accounts::TERMS_TODAY, who.is_proved ? row.integer(0) : -1);
}

reply accept_terms(request& in) {
    const proved_account who(in);
    if (!who.is_proved) return reply(0);
    in.data.change("UPDATE accounts SET terms = ? WHERE id = ?", accounts::TERMS_TODAY, who.account);
    return reply(1);
}

// The client gives up on a response of fewer than seven elements.
reply log_in_again(request& in) {
    constexpr int NO_ACCOUNT = 0, REFUSED = -401;
    proved_account who(in);
    if (!who.is_proved) return reply(who.account ? REFUSED : NO_ACCOUNT, -1, -1, 0, "0.0.0", 0);
    auto token = accounts::log_in(in, who.account);
    account_reset::finish(in);
    resets::begin_session(in);
    auto row =
        in.data.query("SELECT nickname, version, purchase_value FROM accounts WHERE id = ?", who.account);
    auto nickname = row.text(0);
    reply response(1, 0, nickname.empty() ? "-1" : nickname, in.login_count, row.text(1), row.integer(2),
                   token);
    // A device that authenticated by sign-in gets its own secret.
    return who.has_secret ? response : response.add(accounts::make_secret(in.data, who.account));
}

// The first login of a newly registered account.
reply log_in_first(request& in) {
    proved_account who(in);
    if (!who.is_proved) return reply(0);
    auto token = accounts::log_in(in, who.account);
    return reply(1, 0, in.login_count, token);
}

reply count_login(request& in) {
    in.data.change("UPDATE accounts SET login_count = ? WHERE id = ?", in.login_count, in.account);
    return reply(1);
}

reply set_version(request& in) {
    in.data.change("UPDATE accounts SET version = ? WHERE id = ?", in.short_text("version"), in.account);
    return reply(1);
}

const subject login_subject{"login",
                            {},
                            {{"service_terms_get_req", get_terms, access::ANYBODY},
                             {"service_terms_set_req", accept_terms, access::ANYBODY},
                             {"account_register_req", make_account, access::ANYBODY},
                             {"register_req", log_in_first, access::ANYBODY},
                             {"login_req", log_in_again, access::ANYBODY},
                             {"login_count_add_req", count_login},
                             {"version_set_req", set_version}}};

}  // namespace

}  // namespace server
