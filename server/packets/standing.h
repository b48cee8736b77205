#pragma once
#include <cstdint>
#include <string_view>

#include "server/database.h"

namespace server {

// Restrictions set by operators: maintenance, bans and locks. Clients check before every important step, and
// all other requests of a banned or locked account are refused.
struct standing {
    static constexpr int64_t FOREVER = INT64_MAX;
    enum class maintenance : int { NONE, STOP, NOTICE };

    static maintenance find_maintenance(database& in_data);
    static void set_maintenance(database& in_data, maintenance in_state);
    static void ban(database& in_data, std::string_view in_uid, int64_t in_until, bool in_is_refund = false);
    static void ban_device(database& in_data, std::string_view in_device, int64_t in_until);
    // Locks it while an operator edits it.
    static void close(database& in_data, std::string_view in_uid, int64_t in_until);
    static void ask_to_log_in(database& in_data, std::string_view in_uid);
};

}  // namespace server
