/*
 * Checks mails, gifts, chat and notices with two players on one server, so that what one does can
 * be seen, or must not be seen, by the other. Mails are put straight into an account's box and
 * then taken through packets, while chat goes through packets both ways. The clock moves only when
 * a test moves it, which makes lifetimes, bans and message limits exact to the second.
 */
#include <gtest/gtest.h>

#include "engine/assets/content.h"
#include "engine/base/packing.h"
#include "server/accounts.h"
#include "server/mail.h"
#include "tests/server/test_client.h"

namespace {

// The language files are made by the build, and the server reads them only once.
const bool DID_FIND_BUILT_CONTENT = (content::find_folders(), true);

class social_packets : public testing::Test {
  protected:
    static constexpr int HOUR = 3600, DAY = 24 * HOUR;
    // What a box holds after the sign-up; the tests count their own mails on top of it.
    static constexpr int WELCOME_MAILS = 3;

    void SetUp() override {
        clocks::use(&clock);
        // Only Ann gets a nickname, so Bob's messages appear with an empty name.
        ann.sign_up();
        ann.send("nickname_set_req", {{"nickname", "Ann"}});
        bob.sign_up();
    }
    void TearDown() override { clocks::use(nullptr); }

    // Mails DIA without a packet and returns the mail's number as text, ready for a list to take.
    // The request is made by hand, so its time has to be set from the test's clock. A mail with
    // the default lifetime of 0 is still there when one of an hour has ended.
    std::string mail_dia(const test_client& in_player, int in_amount, int in_lifetime_sec = 0) {
        const server::request::fields no_fields;
        server::request request(service.data(), no_fields);
        request.now = clocks::true_utc_seconds();
        const server::mail mail{.type = 1,
                                .reward_type = 0,
                                .reward_index = 2,
                                .amount = in_amount,
                                .lifetime_sec = in_lifetime_sec};
        return std::to_string(mail.send(request, server::accounts::find(request.data, in_player.uid)));
    }

    int open_mails() { return std::stoi(split(ann.send("message_box_count_get_req"), "|").at(1)); }
    std::string take(const std::string& in_list) {
        return ann.send("message_box_take_req", {{"msg_list", in_list}});
    }

    // The name sent here must never show up: readers see the nickname of the account that posted.
    static std::string post(test_client& in_player, std::string in_text, std::string in_kind = "0") {
        return in_player.send(
            "chat_add_redis_req",
            {{"type", "0"}, {"channel", "0"}, {"name", "Forged"}, {"msg", in_text}, {"msg_type", in_kind}});
    }

    // "name:text" of each row; the notice is "server".
    static std::vector<std::string> read(test_client& in_player, int in_channel, int in_count,
                                         int in_before = -1) {
        // A negative in_before asks for the newest rows, any other value for those before that
        // row. With the notice as row 0, Ann's message as 1 and Bob's as 2, one row before 2 is
        // Ann's, and nothing comes before 0.
        const auto elements =
            split(in_player.send("chat_get_redis_req", {{"type", "0"},
                                                        {"channel", std::to_string(in_channel)},
                                                        {"add_type", in_before < 0 ? "1" : "0"},
                                                        {"id", std::to_string(in_before)},
                                                        {"count", std::to_string(in_count)}}),
                  "|");
        std::vector<std::string> lines;
        // The rows start after three leading elements and stop before the closing "end". Adding to
        // i instead of subtracting from size() avoids an unsigned wrap on an empty answer.
        for (size_t i = 3; i + 1 < elements.size(); ++i) {
            const auto fields = split(elements[i], ",");
            // A comma left in a message would split it and give more than nine fields.
            EXPECT_EQ(fields.size(), 9u) << elements[i];
            lines.push_back(fields.at(5) == "2" ? "server" : fields.at(3) + ":" + fields.at(4));
        }
        return lines;
    }

    manual_clock clock;
    server::service service;
    test_client ann{service}, bob{service};
};

using chat_lines = std::vector<std::string>;

}  // namespace

TEST_F(social_packets, a_take_is_all_or_nothing_and_pays_dia_once) {
    // Each amount has a digit place of its own, so a sum tells which mails were paid: 210 is the
    // first two, without the expired 3000 or Bob's 40000.
    const auto first = mail_dia(ann, 10), second = mail_dia(ann, 200);
    const auto expired = mail_dia(ann, 3000, HOUR), foreign = mail_dia(bob, 40000);
    // Exactly the lifetime passes, so a mail is already expired in the second its time is up.
    clock.pass(HOUR);

    for (const auto& bad : {foreign, std::string("9999"), std::string("x")})
        EXPECT_EQ(take(first + "," + bad), "0") << bad;
    EXPECT_EQ(take(expired), "1|0|end");
    EXPECT_EQ(open_mails(), WELCOME_MAILS + 2);

    const std::string taken = format_text("1|210|{}|{}|end", first, second);
    // The expired mail is skipped and the repeated one counts once, whereas a foreign or unknown
    // number makes the whole list fail.
    EXPECT_EQ(take(first + "," + second + "," + expired + "," + first), taken);
    EXPECT_EQ(ann.resend(), taken) << "a resent request gets the first response";
    EXPECT_EQ(take(first), "0");
    EXPECT_EQ(ann.send("goods_dia_get_req"), "1|1|210");
    EXPECT_EQ(open_mails(), WELCOME_MAILS);
    EXPECT_EQ(split(ann.send("message_box_record_get_req"), "|").size(), 1u + 3 * 11 + 1);
}

TEST_F(social_packets, gifts_are_mailed_once_and_offers_once_each) {
    const auto take_offer = [&](const std::string& in_offer, const std::string& in_sub_type) {
        return ann.send("message_box_add_req",
                        {{"type", "10074"}, {"sub_type", in_sub_type}, {"offer", in_offer}});
    };
    // Returns how many mails there are beyond the welcome mails. Repeated requests still get a
    // positive answer, so only this count shows that nothing was mailed again.
    const auto request_all = [&] {
        EXPECT_EQ(ann.send("coupon_cross_add_req", {{"type", "1"}}), "1");
        EXPECT_EQ(ann.send("message_box_add_req", {{"type", "10072"}, {"sub_type", "0"}}), "1|10072");
        EXPECT_EQ(take_offer("0_0", "1"), "1|10074");
        return open_mails() - WELCOME_MAILS;
    };
    EXPECT_EQ(request_all(), 3);
    EXPECT_EQ(request_all(), 3);
    // Another sub-type doesn't make it a new offer, so the count below stays at 3; offer 1_0 then
    // raises it to 4.
    EXPECT_EQ(take_offer("0_0", "0"), "1|10074");
    EXPECT_EQ(request_all(), 3);
    EXPECT_EQ(take_offer("1_0", "0"), "1|10074");
    EXPECT_EQ(request_all(), 4);
    EXPECT_EQ(take_offer("0_99", "0"), "0");
    EXPECT_EQ(ann.send("message_box_add_req", {{"type", "10001"}, {"sub_type", "0"}}), "0");
    EXPECT_EQ(ann.send("coupon_cross_add_req", {{"type", "2"}}), "0");
}

TEST_F(social_packets, two_accounts_read_each_other_under_their_own_names) {
    EXPECT_EQ(post(ann, "a|end|b, c"), "1");
    EXPECT_EQ(post(bob, "hello"), "1");
    EXPECT_EQ(post(bob, "0/1/1", "1"), "0") << "announcements are not a player's to post";
    EXPECT_EQ(post(bob, "|,"), "0");

    // The separators of the answers, "|" and ",", are removed from messages, so "a|end|b, c" can't
    // end the list early and arrives as "aendb c". A message of separators alone becomes empty and
    // is refused.
    const chat_lines expected{"server", "Ann:aendb c", ":hello"};
    EXPECT_EQ(read(ann, 0, 20), expected);
    EXPECT_EQ(read(bob, 0, 20), expected);
    EXPECT_EQ(read(bob, 0, 1), chat_lines{":hello"});
    EXPECT_EQ(read(bob, 0, 1, 2), chat_lines{"Ann:aendb c"});
    EXPECT_EQ(read(bob, 0, 20, 0), chat_lines{});
    EXPECT_EQ(read(bob, 4, 20), chat_lines{"server"});
}

TEST_F(social_packets, a_flood_of_messages_and_a_huge_list_are_refused) {
    std::string results;
    for (int i = 0; i < 8; ++i) results += post(ann, "hello");
    // Six messages pass and the next two are refused. The limit is per account, as Bob can still
    // post.
    EXPECT_EQ(results, "11111100");
    EXPECT_EQ(post(bob, "hello"), "1");
    clock.pass(11);
    EXPECT_EQ(post(ann, "hello"), "1");
    clock.pass(-HOUR);
    EXPECT_EQ(post(ann, "hello"), "1") << "the others were sent while the clock was ahead";

    const auto mail = mail_dia(ann, 10);
    // Leading zeros don't change the number, so only the length of the list can be the reason for
    // the refusal; the same mail is taken right after.
    EXPECT_EQ(take(std::string(5000, '0') + mail), "0");
    EXPECT_EQ(take(mail), "1|10|" + mail + "|end");
}

TEST_F(social_packets, a_chat_ban_refuses_messages_until_it_ends) {
    auto& data = service.data();
    // The ban is written straight to the table and ends 60 seconds from now, which the answer
    // gives as the time left.
    data.change("INSERT INTO chat_bans (account, until) VALUES (?, ?)", server::accounts::find(data, ann.uid),
                clocks::true_utc_seconds() + 60);
    EXPECT_EQ(ann.send("chat_block_get_req"), "1|60");
    EXPECT_EQ(post(ann, "hello"), "0");
    clock.pass(61);
    EXPECT_EQ(ann.send("chat_block_get_req"), "1|0");
    EXPECT_EQ(post(ann, "hello"), "1");
}

TEST_F(social_packets, every_weeks_notices_have_a_caption_a_text_and_a_picture) {
    for (int week = 0; week < 6; ++week, clock.pass(7 * DAY)) {
        const auto list = split(ann.send("notice_get_req", {{"lang_type", "0"}}), "|");
        // The result, three notices of two elements each and "end" make eight. The second element
        // of a notice is the picture's address, with the caption after "#".
        ASSERT_EQ(list.size(), 1u + 3 * 2 + 1);
        for (size_t i = 1; i + 1 < list.size(); i += 2) {
            const auto address = split(list[i + 1], "#");
            EXPECT_NE(address.at(1), "") << address[0];
            EXPECT_TRUE(service.handle({.url = address[0]}).body.starts_with("\x89PNG")) << address[0];
            EXPECT_NE(split(ann.send("notice_detail_get_req", {{"type", list[i]}}), "|").at(2), "")
                << address[0];
        }
    }
    // A name that leads out of the pictures' folder gets an empty body.
    EXPECT_EQ(service.handle({.url = "https://here/notice_picture?name=../notices/welcome"}).body, "");
}
