/*
 * Two players and a client without a session report to the public news feed under a manual clock.
 * The test follows the reports into the feed to check whose name appears, which reports are
 * refused, how often a player may report and how long the list grows.
 */
#include <gtest/gtest.h>

#include "tests/server/test_client.h"

TEST(news_strip, the_feed_names_the_signed_account_and_limits_each_player) {
    manual_clock clock;
    clocks::use(&clock);
    server::service service;
    test_client ann(service), unnamed(service), stranger(service);
    ann.sign_up();
    ann.send("nickname_set_req", {{"nickname", "Ann"}});
    unnamed.sign_up();
    // A nickname equal to the uid counts as no name, and the feed shows "-" for it.
    unnamed.send("nickname_set_req", {{"nickname", unnamed.uid}});
    const auto report = [](test_client& in_client, std::string in_type) {
        return in_client.send(
            "strip_feed_add_redis_req",
            {{"feed_type", in_type}, {"param1", "301"}, {"param2", "-1"}, {"name", "Forged"}});
    };

    EXPECT_EQ(report(ann, "3"), "0") << "arena feats are not the client's to report";
    // The refused report just before did not use up Ann's minute, so this one passes.
    EXPECT_EQ(report(ann, "0"), "1");
    EXPECT_EQ(report(ann, "1"), "0") << "one a minute";
    EXPECT_EQ(report(unnamed, "1"), "1");
    stranger.uid = ann.uid;
    EXPECT_NE(report(stranger, "0"), "1");
    // The newest entry comes first. Ann appears under her own nickname, not under the "Forged" one
    // that was sent.
    EXPECT_EQ(ann.send("strip_feed_get_redis_req"),
              format_text("1|{0}|2|-|1|301|-1|{0}|1|Ann|0|301|-1|end", clocks::utc_seconds()));

    for (int i = 0; i < 35; ++i) {
        clock.pass(60);
        report(ann, "0");
    }
    // 35 further reports leave 30 entries of six elements, plus the leading 1 and the closing
    // word: 182.
    EXPECT_EQ(split(ann.send("strip_feed_get_redis_req"), "|").size(), 1u + 30 * 6 + 1);
    clocks::use(nullptr);
}
