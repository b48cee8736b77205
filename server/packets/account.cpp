#include "server/accounts.h"
#include "server/packets/platforms.h"
#include "server/subject.h"

namespace server {

namespace {

// All that belongs to an account goes with it.
void forget_account(question& in) { in.data.change("DELETE FROM accounts WHERE id = ?", in.account); }

// The player begins anew. What they sign in with and what they have paid for stay theirs.
reply reset_account(question& in) {
    auto made = accounts::make(in);
    in.data.change(
        "UPDATE accounts SET (purchase_value, dia) = (SELECT purchase_value, dia FROM accounts WHERE id = ?) "
        "WHERE id = ?",
        in.account, made.account);
    platforms::move_links(in.data, in.account, made.account);
    forget_account(in);
    return reply(1, made.uid, made.secret);
}

reply delete_account(question& in) {
    forget_account(in);
    return reply(1);
}

const subject account_subject{{},
                              {{"account_reset_req", reset_account}, {"account_delete_req", delete_account}}};

}  // namespace

}  // namespace server
