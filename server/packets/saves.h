#pragma once
#include "server/reply.h"
#include "server/request.h"

namespace server {

// The server's copies of a player's records.
struct saves {
    // Stores the request's records for `in_request.account`. False if they exceed the limits.
    static bool store(request& in_request);
    static reply& add_all(reply& inout_response, database& in_data, int64_t in_account);  // name, text pairs
    // Makes the player's next login continue with these copies, and ends a session that is still running.
    static void force_server_copy(database& in_data, int64_t in_account);
};

}  // namespace server
