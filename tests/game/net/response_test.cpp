/*
 * Checks how a response body is cut into elements, how sections are read from them one after the
 * other, and how version numbers are compared.
 */
#include "game/net/http/response.h"

#include <gtest/gtest.h>

#include "game/net/session/util_network.h"

using lib_network::response;

TEST(response, is_extracted_from_surrounding_output) {
    // Line breaks around the body are dropped, but the empty element before the first bar stays,
    // since positions count. A closing bar adds no element, and a body with nothing but a bar has
    // none.
    const std::pair<const char*, std::vector<std::string>> CASES[] = {
        {"\r\n\n|1|ok|\n", {"", "1", "ok"}}, {"a||b", {"a", "", "b"}}, {"\r\n|\n", {}}, {"", {}}};
    for (auto& [body, elements] : CASES) EXPECT_EQ(response(body).elements(), elements) << body;
}

TEST(response, sections_are_parsed_in_order) {
    response parsed("x|1|a|b|c|d|end|end|7|end|cut");
    // Reading starts behind this position. The first call takes a, b and c, d and moves it to the
    // first "end", so the next call finds an empty section.
    int at = 1;
    auto pairs = util_network::retrieve_packet(parsed, 2, at);
    ASSERT_EQ(pairs.size(), 2);
    EXPECT_EQ(pairs[1].text(0), "c");
    EXPECT_EQ(util_network::retrieve_packet(parsed, 2, at).size(), 0) << "an empty section";
    EXPECT_EQ(util_network::retrieve_packet(parsed, 1, at).at(0).number(0), 7);
    EXPECT_EQ(util_network::retrieve_packet(parsed, 2, at).size(), 0) << "a truncated section";
    EXPECT_EQ(util_network::retrieve_packet(parsed, 1, at).size(), 0) << "no section is left";
}

TEST(util_network, compares_versions_without_overflow) {
    using enum logic::enums::VERSION_STATE;
    // 1.2.10 is newer than 1.2.9 because the parts are compared as numbers. The extreme value is
    // the smallest int, from which subtracting 1 would overflow.
    const std::tuple<const char*, const char*, logic::enums::VERSION_STATE> CASES[] = {
        {"1.2.3", "1.2.3", SAME},
        {"1.2.10", "1.2.9", NEED_MINOR_UPDATE},
        {"1.2", "1.2.3", INVALID},
        {"-2147483648.0.0", "1.0.0", CLIENT_NEW},
        {"1.0.0", "-2147483648.0.0", NEED_MAJOR_UPDATE},
    };
    for (auto [server, client, expected] : CASES)
        EXPECT_EQ(util_network::check_version(server, client), expected) << server << " " << client;
}
