#pragma once
#include <string>
#include <string_view>

#include "server/request.h"

namespace server {

// Whoever plays proves with every packet that it comes from them, whole and just now. The key is the access
// token that their login brought them; it comes along in "tk".
struct signature {
    static constexpr int64_t LONGEST_WAY = 300;  // seconds by which a packet's clock may differ from ours

    static bool holds(const request& in_request, std::string_view in_packet);
    // The same for all tries of one packet, and for nothing else.
    static std::string digest(const request& in_request, std::string_view in_packet);
};

}  // namespace server
