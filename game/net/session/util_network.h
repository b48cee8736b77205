#pragma once
#include <string>
#include <vector>

#include "game/core/enums.h"
#include "game/net/http/response.h"

namespace ns_reward {
class reward_data_list;
}

// Helpers for building requests and parsing responses.
struct util_network {
    // Parses the next section of a response: groups of in_group_size elements up to "end". The cursor is on
    // the last element read, initially the result. An incomplete group is dropped.
    //
    //     int at = 1;
    //     for (auto& each : util_network::retrieve_packet(in_response, 2, at))
    //         add(each.number(0), each.text(1));
    static std::vector<lib_network::response> retrieve_packet(const lib_network::response& in_response,
                                                              int in_group_size, int& inout_cursor);

    // Drops negative values.
    static std::string convert_list_to_str(const std::vector<int>& in_numbers, std::string_view in_separator);
    static std::string convert_list_to_str(const std::vector<std::string>& in_texts,
                                           std::string_view in_separator);

    // "4_1_2.5K,4_2_10": each reward's type, index and amount, always with a decimal point.
    static std::string convert_reward_to_str(const ns_reward::reward_data_list& in_rewards);

    // Compares versions like "1.2.0". A difference in only the last number is a minor update.
    static logic::enums::VERSION_STATE check_version(std::string_view in_server, std::string_view in_client);

    static float make_delay_for_packet();  // random seconds, so that clients don't all retry at once
};
