#pragma once
#include <optional>
#include <string_view>

#include "server/reply.h"
#include "server/request.h"

namespace server {

// Makes requests idempotent. A client whose response was lost retries with the same nonce and gets the stored
// response, so nothing is booked twice. Responses to read-only requests aren't stored.
struct repeats {
    static std::optional<reply> find(const request& in_request, std::string_view in_packet, int64_t in_login);
    static void keep(const request& in_request, std::string_view in_packet, int64_t in_login,
                     const reply& in_response);
    static void forget(database& in_data, int64_t in_account);  // called when its session ends
};

}  // namespace server
