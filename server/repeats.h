#pragma once
#include <optional>
#include <string_view>

#include "server/reply.h"
#include "server/request.h"

namespace server {

// An answer can get lost on its way, and then the client asks again with the same nonce. It gets the first
// answer once more, and nothing is booked twice. What changed nothing isn't kept: it can be answered anew.
struct repeats {
    static std::optional<reply> find(const request& in_request, std::string_view in_packet, int64_t in_login);
    static void keep(const request& in_request, std::string_view in_packet, int64_t in_login,
                     const reply& in_response);
    static void forget(database& in_data, int64_t in_account);  // its last login is over
};

}  // namespace server
