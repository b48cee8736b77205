#pragma once
#include <string>

#include "game/save/stores/record_brief_data.h"
#include "game/save/save_data_enum.h"

namespace ns_save_data {

// At every login there are two copies of the player's records: the device's and the server's. They differ
// when another device played, or when this one lost something. Here it is decided with which to go on.
struct util_recent_state {
    using recent_state = save_data_enum::recent_state;

    struct server_copy {
        str_items texts;  // empty: the server has none
        int login_count = -1;
        std::string save_time;  // as the player reads it
        save_data_enum::db_state state = save_data_enum::db_state::NORMAL;
    };

    // Goes on with one of them, or asks the player. Either way the login ends in its event, or the session
    // does.
    static void check_load(const server_copy& in_copy);

    static recent_state check_recent_state(const server_copy& in_copy);
    static recent_state check_state_login_count(int in_server, int in_client);
    static ns_record::record_brief_data make_record_data(const str_items& in_str_items);
};

}  // namespace ns_save_data
