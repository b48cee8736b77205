/*
 * Gathers the player's state from other parts of the server into the responses a client asks for
 * in the lobby, and tells the time. Nothing is changed here directly; the order of the calls sets
 * the order of the sections.
 */
#include "server/accounts.h"
#include "server/mail.h"
#include "server/packets/event_seasons.h"
#include "server/packets/notices.h"
#include "server/packets/resets.h"
#include "server/subject.h"

namespace server {

namespace {

// The time is the first value, with no leading 1 as in the other replies.
reply server_time(request& in) { return reply(in.now); }

// The lobby's state for the player.
reply basic_info(request& in) {
    reply response(1);
    for (auto each : {resets::period::DAY, resets::period::WEEK, resets::period::MONTH}) {
        resets::add_to(response, in, each);
        response.end();
    }
    auto dia = accounts::dia(in.data, in.account);
    return response.add(mail::open_count(in)).end().add(dia).end();
}

// The notices come before the two event lists.
reply basic_info_after_login(request& in) {
    reply info(1);
    add_notice_section(info, in);
    event_seasons::add_pending_to(info, in);
    return info;
}

const subject lobby_subject{"lobby",
                            {},
                            {{"time_get_req", server_time, access::ANYBODY},
                             {"basic_info_get_req", basic_info},
                             {"basic_info_after_login_get_req", basic_info_after_login}}};

}  // namespace

}  // namespace server
