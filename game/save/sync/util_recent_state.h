#pragma once
#include <string>

#include "game/save/save_data_enum.h"
#include "game/save/stores/record_brief_data.h"

namespace ns_save_data {

// Decides at login whether to continue with the local records or the server's copies. They differ if another
// device has played, or if this one lost a file.
struct util_recent_state {
    using recent_state = save_data_enum::recent_state;

    struct server_copy {
        str_items texts;  // empty if the server has none
        int login_count = -1;
        std::string save_time;  // formatted for display
        save_data_enum::db_state state = save_data_enum::db_state::NORMAL;
    };

    // Continues with one of them, or asks the player. It always ends in the login's event or in a disconnect.
    static void check_load(const server_copy& in_copy);

    static recent_state check_recent_state(const server_copy& in_copy);
    static recent_state check_state_login_count(int in_server, int in_client);
    // Replaces the player's records by the server's, except those that can't be read: one of them must not
    // lock the player out.
    static bool load_server_copy(const str_items& in_texts);
    static ns_record::record_brief_data make_record_data(const str_items& in_str_items);
};

}  // namespace ns_save_data
