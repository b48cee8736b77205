#include "game/net/session/session.h"
#include "server/packets/standing.h"
#include "server/request.h"
#include "tests/given/given.h"
#include "tests/given/on_server.h"

// maintenance_notice on|off: the server announces a maintenance or cancels it, and the game checks at once
GIVEN(maintenance_notice) {
    using server::standing;
    const auto state =
        in_words.is_first_of(0, "on", "off") ? standing::maintenance::NOTICE : standing::maintenance::NONE;
    if (!on_server([&](server::request& in) { standing::set_maintenance(in.data, state); })) return false;
    ns_network::session::instance().check_exception("by_play_time", {}, {.resend = true, .force = true});
    return true;
}
