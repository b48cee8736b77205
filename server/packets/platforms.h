#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "server/request.h"

namespace server {

// Links between third-party sign-ins and our accounts.
struct platforms {
    // A sign-in issues a ticket that is valid for a day.
    static bool is_ticket_for(const request& in_request, int64_t in_account);
    static std::string issue_code(database& in_data, std::string_view in_name, int64_t in_now);
    static void move_links(database& in_data, int64_t in_from, int64_t in_to);
};

}  // namespace server
