#include "server/accounts.h"
#include "server/packets/resets.h"
#include "server/subject.h"

namespace server {

namespace {

reply tell_time(request& in) { return reply(in.now); }

// What the player finds when they come to the lobby.
reply basic_info(request& in) {
    reply said(1);
    for (auto each : {resets::period::DAY, resets::period::WEEK, resets::period::MONTH}) {
        resets::add_to(said, in, each);
        said.end();
    }
    int letters = 0;  // to be built with the mail
    auto dia = accounts::dia(in.data, in.account);
    return said.add(letters).end().add(dia).end();
}

// Notices, rewards of seasons that wait, seasons that have ended: to be built with them.
reply basic_info_after_login(request&) { return reply(1).end().add(0).end().end(); }

const subject lobby_subject{"lobby",
                            {},
                            {{"time_get_req", tell_time, access::ANYBODY},
                             {"basic_info_get_req", basic_info},
                             {"basic_info_after_login_get_req", basic_info_after_login}}};

}  // namespace

}  // namespace server
