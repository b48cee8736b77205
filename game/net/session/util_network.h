#pragma once
#include <string>
#include <vector>

#include "game/core/enums.h"
#include "game/net/http/response.h"

namespace ns_reward {
class reward_data_list;
}

// Help with what goes to the game server and comes from it.
struct util_network {
    // The next section of an answer: groups of so many elements, up to an "end". The cursor stands on the
    // last element read, at first on the result. A group that is cut short is left out.
    //
    //     int at = 1;
    //     for (auto& each : util_network::retrieve_packet(in_answer, 2, at)) add(each.number(0),
    //     each.text(1));
    static std::vector<lib_network::response> retrieve_packet(const lib_network::response& in_response,
                                                            int in_group_size, int& inout_cursor);

    static std::string convert_list_to_str(const std::vector<int>& in_numbers,
                                           std::string_view in_separator);  // without those below 0
    static std::string convert_list_to_str(const std::vector<std::string>& in_texts,
                                           std::string_view in_separator);

    // "4_1_2.5K,4_2_10": of each its type, its index and its amount, in every language with a point.
    static std::string convert_reward_to_str(const ns_reward::reward_data_list& in_rewards);

    // Versions are three numbers, "1.2.0". Only a newer last one makes it a minor update.
    static logic::enums::VERSION_STATE check_version(std::string_view in_server, std::string_view in_client);

    static float make_delay_for_packet();  // seconds by chance, so that not all players ask again at once
};
