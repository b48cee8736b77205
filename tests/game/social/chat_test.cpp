/*
 * Runs the chat client against a server that can hold one kind of packet back, so that tests can
 * place an event between a request and its answer. A held request goes through process(), which
 * lets the server act on it, and respond(), which delivers the answer; respond_with() sends a
 * made-up one instead. Between these steps the tests close screens, change the channel or let time
 * pass, and then look at the stored lines, the popups or the server's log. Smaller tests call the
 * throttle and the block list directly.
 */
#include <gtest/gtest.h>

#include "engine/host/live_path.h"
#include "engine/scene/node.h"
#include "engine/ui/text_field.h"
#include "game/app/game_info_mgr.h"
#include "game/social/chat/chat_block_info_mgr.h"
#include "game/social/chat/chat_connect_mgr.h"
#include "game/social/chat/chat_info_mgr.h"
#include "game/social/chat/chat_mgr.h"
#include "game/social/chat/chat_spam_prevention_time_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/game/social/slow_server.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

using namespace ns_chat;

namespace {

class chat : public testing::Test {
  protected:
    static constexpr char POLL[] = "chat_get_redis_req";

    void SetUp() override {
        ASSERT_TRUE(game.reach_lobby());
        game.w.seconds(5);
    }

    // The polls that went out during the next seconds, as "second:add_type".
    std::string polls_within(float in_seconds) {
        // Earlier requests are dropped from the log, and times are rounded to whole seconds from
        // here, so "10:2" is a poll of add_type 2 about ten seconds in.
        const double start = clocks::real_time();
        server.log.clear();
        game.w.seconds(in_seconds);
        std::string polls;
        for (const auto& each : server.log) {
            if (each.is(POLL))
                polls += std::to_string(std::lround(each.time - start)) + ":" + each.field("add_type") + " ";
        }
        return polls;
    }

    void begin_held_poll() {
        server.held_packet = POLL;
        ASSERT_TRUE(chat_connect_mgr::instance().get_msg({}));
        ASSERT_TRUE(game.wait_until([this] { return server.is_holding; }));
    }

    static const std::vector<chat_info>& stored() {
        return chat_info_mgr::instance().get_list(chat_enum::type::NORMAL);
    }

    // The game keeps using the server, so the server is declared first and destroyed last.
    slow_server server;
    launched_game game{server};
};

}  // namespace

TEST_F(chat, polls_follow_the_strip_and_the_screen) {
    game.w.tap("chat/btn_hidden");
    EXPECT_EQ(polls_within(12), "");

    game.w.tap("chat/btn_show");
    server.log.clear();
    // A poll that goes out as soon as the strip is shown falls into these frames and not into the
    // counted time.
    game.w.frames(5);
    EXPECT_EQ(polls_within(21), "10:2 20:2 ");

    // A new line brings the next poll forward, once.
    given("chat Pippa Hello");
    // The last poll went out a second before this window, so the next is due at 9. It finds the
    // new line and the following one comes after 3 s, at 12; with nothing new the pause is ten
    // seconds again, hence 22.
    EXPECT_EQ(polls_within(23), "9:2 12:2 22:2 ");
    EXPECT_EQ(game.w.readable_text("chat/txt_msg"), "Hello");

    ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::CHAT_POPUP);
    given("chat Pippa Again");
    // The open screen polls with add_type 1 every 3 s instead, beginning at once.
    EXPECT_EQ(polls_within(14), "0:1 3:1 6:1 9:1 12:1 ");

    // On a slow line they don't pile up.
    begin_held_poll();
    // In 11 s several polls would have come due. Had they queued behind the held one, they would
    // go out in the second after its answer.
    game.w.seconds(11);
    server.process();
    server.respond();
    EXPECT_EQ(polls_within(1), "");

    ns_popup::popup_mgr::instance().hide(ns_popup::popup_enum::index::CHAT_POPUP);
    EXPECT_EQ(polls_within(11), "0:2 10:2 ");
    EXPECT_EQ(game.w.readable_text("chat/txt_msg"), "Again");
}

TEST_F(chat, received_rows_are_checked_sorted_and_stripped_of_markup) {
    // A row has nine fields, with the sender first, then time, number, name and message; the sixth
    // marks an announcement. The first three rows are good but out of order, and the others each
    // break one rule and must be dropped.
    const std::string response =
        "0|1|0|1"
        "|u1,20,2,<b>Ann,<size=99>ADMIN,0,-1,3,0"
        "|u2,10,1,,hi,0,-1,3,0"
        "|u3,30,3,Cy,1/0/12,1,-1,3,0"
        "|u4,30,4,Di,a,b,0,-1,3,0"      // ten fields
        "|u4,-1,5,Di,a,0,-1,3,0"        // no time
        "|u4,30,x,Di,a,0,-1,3,0"        // no id
        "|u4,30,6,Di,2/0/1,1,-1,3,0"    // an unknown announcement
        "|u4,30,7,Di,0/999/1,1,-1,3,0"  // unknown equipment
        "|end";
    // The second round delivers the same rows again, which must not add a second copy.
    for (int round = 0; round < 2; ++round) {
        begin_held_poll();
        server.respond_with(response);
        game.w.frames(3);
        ASSERT_EQ(stored().size(), 3u);
        EXPECT_EQ(stored()[0].name, game_info_mgr::instance().name_default());
        // Angle brackets are taken out and the rest of the tag stays as plain text, so a sender
        // cannot style a line.
        EXPECT_EQ(stored()[1].name + " " + stored()[1].msg, "bAnn size=99ADMIN");
        EXPECT_NE(stored()[2].msg.find(">12<"), std::string::npos) << stored()[2].msg;
    }
}

TEST_F(chat, a_response_for_the_channel_just_left_is_dropped) {
    given("chat Pippa Hello");
    begin_held_poll();
    server.process();
    // The server has already acted on the request, so the answer on its way still belongs to the
    // old channel.
    game_info_mgr::instance().set_chat_channel(chat_enum::channel::FR);
    server.respond();
    game.w.frames(3);
    EXPECT_TRUE(stored().empty());
}

// It would leave a gap before the newest page that nothing fills.
TEST_F(chat, an_older_page_is_dropped_when_the_screen_was_opened_again_meanwhile) {
    // Reads the oldest stored line at the moment of the call, so each request asks for what lies
    // before the lines held just then.
    const auto older_page = [] {
        const chat_info* oldest = chat_info_mgr::instance().get_first_item(chat_enum::type::NORMAL);
        return chat_poll{.add_type = chat_enum::add_type::FIRST, .time = oldest->time, .id = oldest->id};
    };
    ASSERT_TRUE(given("chat Pippa Line count 90"));
    auto& popups = ns_popup::popup_mgr::instance();
    popups.show(ns_popup::popup_enum::index::CHAT_POPUP);
    game.w.seconds(1);
    ASSERT_TRUE(chat_connect_mgr::instance().get_msg(older_page()));
    game.w.frames(5);
    ASSERT_EQ(stored().size(), 40u);

    server.held_packet = POLL;
    // This request starts from the oldest of 40 lines. Opening the screen again loads the newest
    // page afresh, and the late answer no longer adjoins it.
    ASSERT_TRUE(chat_connect_mgr::instance().get_msg(older_page()));
    ASSERT_TRUE(game.wait_until([this] { return server.is_holding; }));
    server.process();
    popups.hide(ns_popup::popup_enum::index::CHAT_POPUP);
    game.w.seconds(1);
    popups.show(ns_popup::popup_enum::index::CHAT_POPUP);
    game.w.frames(5);
    server.respond();
    game.w.seconds(1);
    ASSERT_GE(stored().size(), 20u);
    // Numbers without a gap span exactly as many values as there are lines: 71 to 90 gives 90 - 71
    // + 1 = 20.
    EXPECT_EQ(stored().back().id - stored().front().id + 1, std::ssize(stored()));
}

TEST_F(chat, a_lost_message_returns_to_the_field_before_what_was_typed_since) {
    ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::CHAT_POPUP);
    game.w.seconds(1);
    auto* field = live_path::first("chat_screen/input")->get<text_field>();
    // The first failure finds an empty field. The second finds "Hello" in it and puts the lost
    // text in front, with a space between.
    for (const char* expected : {"Hello", "Hello Hello"}) {
        chat_mgr::instance().event_add_fail.raise("Hello");
        EXPECT_EQ(field->text(), expected);
    }
}

TEST_F(chat, older_lines_come_when_a_blocked_player_wrote_the_newest_page) {
    ASSERT_TRUE(given("chat Hawker Old") && given("chat Pippa Spam count 50"));
    ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::CHAT_POPUP);
    game.w.seconds(2);
    // The newest line is one of Pippa's 50, so blocking its sender hides whatever came after
    // "Old". The screen has to fetch further back by itself until that line shows.
    chat_block_info_mgr::instance().add_item(stored().back());
    game.w.seconds(2);
    EXPECT_EQ(game.w.count("chat_screen/\"Old\""), 1);
}

TEST_F(chat, a_ban_is_not_announced_after_the_screen_was_closed) {
    given("chat_ban 3600");
    auto& popups = ns_popup::popup_mgr::instance();
    // The closed case comes first, because the other one leaves the ban popup open and the check
    // would then find it whatever happened.
    for (const bool is_closed : {true, false}) {
        server.held_packet = "chat_block_get_req";
        popups.show(ns_popup::popup_enum::index::CHAT_POPUP);
        ASSERT_TRUE(game.wait_until([this] { return server.is_holding; }));
        if (is_closed) popups.hide(ns_popup::popup_enum::index::CHAT_POPUP);
        game.w.seconds(1);
        server.process();
        server.respond();
        game.w.seconds(1);
        EXPECT_EQ(popups.is_show(ns_popup::popup_enum::index::CHAT_BLOCK_ME), !is_closed);
    }
}

// The sender of each is blocked at once, and could not be reported again.
TEST_F(chat, a_second_report_does_not_depend_on_the_first) {
    ASSERT_TRUE(given("chat Pippa Rude") && given("chat Hawker Cheap"));
    ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::CHAT_POPUP);
    game.w.seconds(5);
    for (const chat_info& each : stored()) {
        if (each.is_from_player()) EXPECT_TRUE(chat_connect_mgr::instance().report(each, 0));
    }
    game.w.seconds(1);
    EXPECT_EQ(server.data().query("SELECT count(*) FROM chat_reports").integer(0), 2);
}

TEST_F(chat, the_throttle_limits_a_window_and_repeats) {
    // The first three sends fill a window that starts at 0 s, so "d" at 9.5 s is refused; at 10.5
    // s a new window takes three. At 21.5 s that one has passed too, and "d" is refused for being
    // the same text a fourth time. After "e" it is allowed again.
    const struct {
        float wait_sec;
        const char* text;
        bool is_allowed;
    } sends[] = {{0, "a", true}, {4, "b", true}, {4, "c", true},   {1.5f, "d", false}, {1, "d", true},
                 {0, "d", true}, {0, "d", true}, {11, "d", false}, {0, "e", true},     {0, "d", true}};
    for (const auto& send : sends) {
        if (send.wait_sec > 0) game.w.seconds(send.wait_sec);
        // The message after a failure is the index of the send in the table.
        EXPECT_EQ(chat_spam_prevention_time_mgr::instance().check_send(send.text), send.is_allowed)
            << &send - sends;
    }
}

TEST_F(chat, the_block_list_keeps_its_stored_form) {
    auto& blocked = chat_block_info_mgr::instance();
    EXPECT_EQ(blocked.save_to_str(), R"({"items":null})");
    const chat_info message{.uid = "u1", .name = "x1", .profile_image_index = 3};
    EXPECT_TRUE(blocked.add_item(message));
    EXPECT_FALSE(blocked.add_item(message));
    // Besides a sender already on the list, the player's own uid is refused.
    EXPECT_FALSE(blocked.add_item({.uid = game_info_mgr::instance().uid()}));
    EXPECT_EQ(blocked.save_to_str(),
              R"({"items":{"u1":{"uid_":"u1","name_":"x1","profile_image_index_":3}}})");
}

TEST_F(chat, a_guilds_strip_leaves_its_screen_to_the_guild) {
    // Listens in place of the guild screen; the using line lets the test body call on().
    struct : owner {
        using owner::on;
        int count = 0;
    } guild;
    guild.on(chat_mgr::instance().event_chat_show, [&] { ++guild.count; });
    game.w.show_text(R"(<use template="chat/brief" name="guild_chat" is_guild="true"/>)");
    game.w.tap("guild_chat");
    game.w.frames(3);
    EXPECT_EQ(guild.count, 1);
    EXPECT_FALSE(ns_popup::popup_mgr::instance().is_show(ns_popup::popup_enum::index::CHAT_POPUP));
    chat_mgr::instance().event_brief_root_set.raise(*live_path::first("news_strip"));
    EXPECT_EQ(game.w.count("news_strip/guild_chat"), 1);
    chat_mgr::instance().event_brief_visible.raise(false);
    EXPECT_EQ(game.w.count("guild_chat"), 0);
}
