#pragma once
#include <string>
#include <string_view>

#include "server/request.h"

namespace server {

// A player's request is signed, which proves its sender, integrity and freshness. The key is the access
// token from the login, sent in "tk".
struct signature {
    static constexpr int64_t CLOCK_SKEW_MAX_SEC = 300;

    static bool holds(const request& in_request, std::string_view in_packet);
    // Equal for all retries of one request, and unique otherwise.
    static std::string digest(const request& in_request, std::string_view in_packet);
};

}  // namespace server
