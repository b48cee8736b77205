#include "server/accounts.h"
#include "server/request.h"
#include "tests/given/given.h"
#include "tests/given/on_server.h"

// Another device signs in to the player's account.
GIVEN(other_device) {
    return on_server([](server::request& in) { server::accounts::log_in(in, in.account); });
}
