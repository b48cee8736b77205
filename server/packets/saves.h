#pragma once
#include "engine/base/archive.h"
#include "engine/base/packing.h"
#include "server/database.h"
#include "server/reply.h"
#include "server/request.h"

namespace server {

// The server's copies of a player's records.
struct saves {
    // Stores the request's records for `in_request.account`. False if they exceed the limits.
    static bool store(request& in_request);
    static reply& add_all(reply& inout_response, database& in_data, int64_t in_account);  // name, text pairs
    // The fields of a copy that `Part` names, or their defaults.
    template <class Part>
    static Part read(database& in_data, int64_t in_account, std::string_view in_name) {
        constexpr size_t LONGEST = 1024 * 1024;
        Part part;
        const auto copy =
            in_data.query("SELECT text FROM saves WHERE account = ? AND name = ?", in_account, in_name);
        if (copy) read_json(unpack_text(copy.text(0), LONGEST).value_or(""), part);
        return part;
    }
    // Makes the player's next login continue with these copies, and ends a session that is still running.
    static void force_server_copy(database& in_data, int64_t in_account);
};

}  // namespace server
