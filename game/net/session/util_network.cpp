/*
 * Splits server responses into groups of elements, turns lists and rewards into separated text,
 * and compares version numbers. The functions keep no state between calls. A caller that reads
 * several sections passes the same cursor to retrieve_packet() each time, in the order in which
 * the sections stand in the response.
 */
#include "game/net/session/util_network.h"

#include "engine/base/rng.h"
#include "engine/base/texts.h"
#include "game/core/text/util_convert.h"
#include "game/economy/rewards/reward_data_list.h"

using lib_network::response;

std::vector<response> util_network::retrieve_packet(const response& in_response, int in_group_size,
                                                    int& inout_cursor) {
    std::vector<response> groups;
    if (in_group_size < 1 || inout_cursor < 0) return groups;
    auto& elements = in_response.elements();
    while (inout_cursor + 1 < in_response.size()) {
        // With group size 2, cursor 1 and the elements r, 0, a, b, c, d, end, the groups are (a,
        // b) and (c, d). The cursor goes 1, 3, 5 and stops at 6, on "end", so the next call starts
        // behind it.
        auto first = elements.begin() + inout_cursor + 1;
        // The marker is recognized only where a group would start, so in_group_size must match the
        // section's layout.
        if (*first == "end") {
            ++inout_cursor;
            break;
        }
        if (elements.end() - first < in_group_size) {
            // Moving to the last element makes later calls with this cursor return no groups.
            inout_cursor = in_response.size() - 1;
            break;
        }
        groups.emplace_back(std::vector(first, first + in_group_size));
        inout_cursor += in_group_size;
    }
    return groups;
}

std::string util_network::convert_list_to_str(const std::vector<int>& in_numbers,
                                              std::string_view in_separator) {
    std::vector<std::string> texts;
    for (int each : in_numbers) {
        if (each >= 0) texts.push_back(std::to_string(each));
    }
    return convert_list_to_str(texts, in_separator);
}

std::string util_network::convert_list_to_str(const std::vector<std::string>& in_texts,
                                              std::string_view in_separator) {
    std::string text;
    for (auto& each : in_texts) {
        if (!text.empty()) text += in_separator;
        text += each;
    }
    return text;
}

std::string util_network::convert_reward_to_str(const ns_reward::reward_data_list& in_rewards) {
    std::vector<std::string> texts;
    for (auto& each : in_rewards.items()) {
        // The comma separates rewards, so a decimal comma within an amount would split one reward
        // into two.
        if (each.is_valid())
            texts.push_back(format_text("{}_{}_{}", each.type(), each.index(),
                                        replaced(each.value().ToString(), ",", ".")));
    }
    return joined(texts, ",");
}

logic::enums::VERSION_STATE util_network::check_version(std::string_view in_server,
                                                        std::string_view in_client) {
    using state = logic::enums::VERSION_STATE;
    auto server = split(in_server, "."), client = split(in_client, ".");
    if (server.size() != 3 || client.size() != 3) return state::INVALID;
    for (int i = 0; i < 3; ++i) {
        // Parts are compared as numbers from left to right, and the first difference decides:
        // server 1.3.0 against client 1.2.9 is a major update, while 1.2.0 against 1.10.0 gives
        // CLIENT_NEW because 2 is less than 10. Subtracting in 64 bits cannot overflow.
        int64_t difference = int64_t{convert_to_int(server, i, -1)} - convert_to_int(client, i, -1);
        if (difference < 0) return state::CLIENT_NEW;
        if (difference > 0) return i < 2 ? state::NEED_MAJOR_UPDATE : state::NEED_MINOR_UPDATE;
    }
    return state::SAME;
}

float util_network::make_delay_for_packet() { return rng::random_float(0.1f, 10.0f); }
