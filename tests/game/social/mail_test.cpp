/*
 * Follows mails from the server's table through the client's list, the take request and the
 * journal to the player's goods, and checks that a reward arrives exactly once. The fixture runs a
 * game against a server that outlives it, so a test can hold a packet, kill the game at a chosen
 * step and start it again with the same device state. A take is sent, processed by the server,
 * answered and then granted, and the journal carries it over an interruption. The tests after the
 * mailbox ones cover the notice board, survey, queued prompts, store page and reward text.
 */
#include <gtest/gtest.h>

#include "engine/base/texts.h"
#include "engine/device/device.h"
#include "game/app/game_info_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/liveops/mission/mission_daily_data.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/social/mail/event_connect_mgr.h"
#include "game/social/mail/message_box_connect_mgr.h"
#include "game/social/mail/message_box_info_mgr.h"
#include "game/social/mail/message_box_journal.h"
#include "game/social/mail/message_box_mgr.h"
#include "game/social/mail/util_str.h"
#include "game/social/notice/notice_game_mgr.h"
#include "game/social/prompts/review_mgr.h"
#include "game/social/prompts/survey_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"
#include "tests/game/social/slow_server.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

using namespace ns_message_box;

namespace {

class mailbox : public testing::Test {
  protected:
    static constexpr char TAKE[] = "message_box_take_req";

    // An account without the welcome gifts.
    void SetUp() override {
        game.emplace(server);
        ASSERT_TRUE(game->reach_lobby());
        server.data().change("DELETE FROM mails");
        game->w.seconds(2);
    }

    static message_box_connect_mgr& connection() { return message_box_connect_mgr::instance(); }
    static int64_t rubies() { return ns_user::user_info_mgr::instance().star(); }

    // Uses EXPECT, since a fatal assertion cannot return from a function that gives back a value.
    // The count is read after the request has ended, so it belongs to the new list.
    int fetch_list() {
        EXPECT_TRUE(connection().message_get());
        EXPECT_TRUE(game->wait_until([] { return !connection().is_message_get_send(); }));
        return message_box_info_mgr::instance().count();
    }

    // Sends one batch and waits for its end; a mailbox with more than 100 rewards needs a second
    // call.
    void take_all() {
        EXPECT_TRUE(message_box_mgr::instance().take_all());
        EXPECT_TRUE(game->wait_until([] { return !connection().is_sending_take(); }));
    }

    void begin_held_take_all() {
        server.held_packet = TAKE;
        EXPECT_TRUE(message_box_mgr::instance().take_all());
        EXPECT_TRUE(game->wait_until([this] { return server.is_holding; }));
    }

    // The device state is taken from the dying game and given to the next, so what was saved
    // survives and what was only in memory is lost. Holding stops before the restart, or the login
    // could get stuck on a held packet. The last two seconds give the lobby time to settle what
    // the journal still holds.
    void kill_and_restart() {
        const device_state device = game->kill();
        game.reset();
        server.stop_holding();
        game.emplace(server, device);
        ASSERT_TRUE(game->reach_lobby());
        game->w.seconds(2);
    }

    slow_server server;
    // Optional so that a test can destroy the game and build another while the server and its
    // mails remain.
    std::optional<launched_game> game;
};

}  // namespace

TEST_F(mailbox, take_all_sends_100_then_50_and_ignores_the_lists_that_arrive_in_between) {
    given("mail RUBY 1 count 150");
    given("mail RUBY 0");
    ASSERT_EQ(fetch_list(), 151);

    // The list and the history are requested again, and arrive while the take waits behind them.
    const auto mails = message_box_info_mgr::instance().items();
    given("mail RUBY 1000");
    ASSERT_TRUE(connection().message_get() && connection().message_record_get());
    // The 151 mails noted before are put back, so the take works on them whatever the running
    // requests did to the list.
    for (const auto& mail : mails) message_box_info_mgr::instance().add_item(mail);
    begin_held_take_all();
    EXPECT_EQ(split(server.log.back().field("msg_list"), ",").size(), 100u);

    server.process();
    game->w.seconds(3);
    // The server had one more mail when it was asked for the list, so accepting that answer during
    // the take would change this count.
    EXPECT_EQ(message_box_info_mgr::instance().count(), 151);
    EXPECT_FALSE(connection().message_get());
    EXPECT_FALSE(message_box_mgr::instance().take_all());
    // The server has processed the take, but rewards are granted on its answer and not before.
    EXPECT_EQ(rubies(), 0);

    server.respond();
    game->w.frames(3);
    // The first batch held 100 of the 150 one-ruby mails. The mail with 1000 would show here if
    // the newer list had been used.
    EXPECT_EQ(rubies(), 100);
    take_all();
    EXPECT_EQ(rubies(), 150);
    EXPECT_FALSE(message_box_mgr::instance().take_all()) << "the letter without a reward stays";
}

TEST_F(mailbox, a_kill_at_any_step_of_take_all_loses_and_doubles_nothing) {
    // The order matters: a later step includes the earlier ones, which the comparisons with >=
    // below rely on.
    enum step { SENT, PROCESSED, GRANTED, UPLOADED };
    int expected = 0;
    for (const step killed_after : {SENT, PROCESSED, GRANTED, UPLOADED}) {
        SCOPED_TRACE(killed_after);
        given("mail RUBY 1 count 150");
        for (const int batch : {100, 50}) {
            // Noted before the take, to tell after the restart whether the server still has the
            // batch.
            const int waiting = fetch_list();
            begin_held_take_all();
            if (killed_after >= PROCESSED) server.process();
            if (killed_after >= GRANTED) {
                server.respond();
                EXPECT_TRUE(game->wait_until([&] { return rubies() > expected; }));
            }
            // Long enough for the granted rubies to be uploaded, so the restart begins from a save
            // that already contains them.
            if (killed_after >= UPLOADED) game->w.seconds(5);
            kill_and_restart();

            EXPECT_TRUE(message_box_journal::instance().is_empty());
            // Killed at SENT, the server never acted, so the mails are still there and nothing was
            // granted; the batch is taken again below. At the later steps the mails are gone and
            // the rubies must already be there after the restart. For the first batch of 150 that
            // means 150 mails left or 50.
            EXPECT_EQ(fetch_list(), killed_after == SENT ? waiting : waiting - batch);
            if (killed_after == SENT) take_all();
            // Runs on over all four steps, 150 rubies for each, so a loss or a double grant in one
            // of them also shows in the next.
            expected += batch;
            EXPECT_EQ(rubies(), expected);
        }
    }
}

// Otherwise the second list of a stage run swallows a tap.
TEST_F(mailbox, its_rows_stay_until_a_new_list_arrives) {
    given("mail RUBY 1");
    message_box_mgr::instance().show_manage();
    game->w.seconds(1);
    server.held_packet = "message_box_get_req";
    EXPECT_TRUE(connection().message_get());
    game->w.seconds(1);
    // The request is still unanswered, so the old row must be on screen; the empty answer below is
    // what removes it.
    EXPECT_EQ(game->w.count("Mail/mail"), 1);
    server.data().change("DELETE FROM mails");
    server.process();
    server.respond();
    game->w.seconds(1);
    EXPECT_EQ(game->w.count("Mail/mail"), 0);
}

TEST_F(mailbox, a_letter_that_is_read_while_the_list_is_fetched_again_is_taken) {
    given("mail RUBY 0");
    ASSERT_EQ(fetch_list(), 1);
    // A copy, because the list it comes from is replaced while the letter is open.
    const message_box_info letter = message_box_info_mgr::instance().items()[0];
    server.held_packet = "message_box_get_req";
    connection().message_get();
    message_box_mgr::instance().show_detail(letter);
    game->w.seconds(1);
    server.process();
    server.respond();
    game->w.seconds(1);
    // Opening a letter without a reward counts as taking it. The list fetched meanwhile still
    // contained it, and that must not cancel the take.
    EXPECT_EQ(fetch_list(), 0);
}

TEST_F(mailbox, an_empty_list_is_not_said_to_be_loading_while_the_history_is) {
    server.held_packet = "message_box_get_req";
    message_box_mgr::instance().show_manage();
    ASSERT_TRUE(game->wait_until([this] { return server.is_holding; }));
    // Visiting the history tab asks for the history while the list is still on its way.
    game->tap_when_ready("tabMailRecord");
    game->tap_when_ready("tabMail");
    server.process();
    server.respond();
    // Set before the game runs on, so that the history request stays open while the list has
    // already arrived empty.
    server.held_packet = "message_box_record_get_req";
    game->w.seconds(1);
    EXPECT_EQ(game->w.readable_text("Mail/txt_help"), "No letters here.");
}

TEST_F(mailbox, what_expired_in_the_open_mailbox_is_left_out) {
    given("mail RUBY 700 lifetime 60");
    given("mail RUBY 5");
    ASSERT_EQ(fetch_list(), 2);
    // Only the mail with a lifetime has expires above 0, so the one with 5 rubies stays valid. The
    // client's list was fetched earlier and still contains both.
    server.data().change("UPDATE mails SET expires = 1 WHERE expires > 0");
    take_all();
    EXPECT_EQ(rubies(), 5);
    EXPECT_FALSE(game_info_mgr::instance().is_error());
    // The expired mail leaves the list along with the granted one, though it paid nothing.
    EXPECT_EQ(message_box_info_mgr::instance().count(), 0);
}

TEST_F(mailbox, a_refused_take_ends_the_session_and_the_next_login_can_take_again) {
    given("mail DIA 30");
    given("mail RUBY 5");
    fetch_list();
    begin_held_take_all();
    // A refusal after the client has noted the take in its journal; the server has not acted, so
    // the mails are still due.
    server.respond_with("0|0");
    game->tap_when_ready("btn_relogin");
    game->w.seconds(1);
    server.held_packet = "message_box_record_get_req";  // which would clear the journal
    ASSERT_TRUE(game->reach_lobby());
    ASSERT_TRUE(game->wait_until([this] { return server.is_holding; }));
    // The history is refused as well, so the second take meets whatever the first one left in the
    // journal. The amounts below show that the mails are paid once.
    server.respond_with("0|0");

    ASSERT_EQ(fetch_list(), 2);
    take_all();
    EXPECT_EQ(ns_user::user_info_mgr::instance().dia(), 30);
    EXPECT_EQ(rubies(), 5);
}

TEST_F(mailbox, a_grant_that_fails_is_given_at_the_next_lobby_entry) {
    given("mail RUBY 70");
    fetch_list();
    begin_held_take_all();
    server.process();
    // Nothing can be granted after an error.
    game_info_mgr::instance().set_is_error(true);
    // Confirms the mail while the error flag blocks the grant, so the entry stays in the journal
    // as confirmed but unpaid.
    message_box_journal::instance().commit({message_box_info_mgr::instance().items().at(0).no});
    game_info_mgr::instance().set_is_error(false);
    // Written to the device now, since the restart below keeps nothing else of it.
    message_box_journal::instance().save(true);
    game->w.seconds(0.5f);
    EXPECT_EQ(rubies(), 0);

    server.data().change("DELETE FROM mails");  // a confirmed entry no longer needs the history
    kill_and_restart();
    EXPECT_EQ(rubies(), 70);
    EXPECT_TRUE(message_box_journal::instance().is_empty());
}

TEST_F(mailbox, a_reward_that_cannot_be_granted_is_kept_and_reported_once_a_session) {
    // Counts in the server's log, which goes on over a restart, so the second session raises the
    // total from 1 to 2.
    const auto reports = [this] {
        return std::ranges::count_if(server.log, [](const auto& in_request) {
            return in_request.field("str").starts_with("mails not granted");
        });
    };
    given("mail RUBY 1");
    server.data().change("UPDATE mails SET reward_type = 3, reward_index = 9999");  // no such soldier
    fetch_list();
    take_all();
    message_box_journal::instance().commit({});  // a retry, as at a lobby entry
    game->w.seconds(1);
    EXPECT_EQ(reports(), 1);

    kill_and_restart();
    EXPECT_EQ(reports(), 2);
    // The entry is neither paid nor thrown away, so each new session can try it again.
    EXPECT_FALSE(message_box_journal::instance().is_empty());
}

TEST_F(mailbox, the_second_copy_of_a_soldier_becomes_pieces) {
    constexpr int MIREL = 101;
    given("mail RUBY 1 count 2");
    server.data().change("UPDATE mails SET reward_type = 3, reward_index = ?", MIREL);
    fetch_list();
    take_all();
    const auto& soldiers = ns_unit::soldier::soldier_info_mgr_my::instance();
    EXPECT_TRUE(soldiers.is_alive(MIREL));
    // The first mail gives the soldier, the second turns into 10 pieces because he is already
    // there.
    EXPECT_EQ(soldiers.get_count(MIREL), 10);
}

TEST_F(mailbox, malformed_rows_are_dropped_and_only_unknown_types_ask_for_their_text) {
    server.held_packet = "message_box_get_req";
    connection().message_get();
    ASSERT_TRUE(game->wait_until([this] { return server.is_holding; }));
    // A row has eleven fields: number, type, the reward's type, index and amount, the state, two
    // more numbers and three texts. Mails 1, 5 and 6 stay. The last two are kept as letters,
    // although an amount of 0 and a reward type of -1 make their rewards invalid.
    server.respond_with(
        "0|1|1|10071|0|1|5|1|0|-1|a|b|c"
        "|1|1|0|1|5|1|0|-1|a|b|c"   // the number is listed
        "|-2|1|0|1|5|1|0|-1|a|b|c"  // no number
        "|3|-1|0|1|5|1|0|-1|a|b|c"  // no type
        "|4|1|0|1|5|2|0|-1|a|b|c"   // a state of the history
        "|5|2003|0|1|0|0|0|-1|a|b|c|6|2003|-1|1|5|0|0|-1|a|b|c|end");
    server.log.clear();
    game->w.frames(10);

    const auto& mails = message_box_info_mgr::instance().items();
    ASSERT_EQ(mails.size(), 3u);
    EXPECT_TRUE(mails[0].is_reward_valid());
    EXPECT_FALSE(mails[1].is_reward_valid() || mails[2].is_reward_valid());
    ASSERT_EQ(server.log.size(), 1u);
    // Two mails have type 2003, yet it is asked for once, and 10071 not at all because its text is
    // known.
    EXPECT_EQ(server.log[0].field("msg_list"), "2003");
    EXPECT_EQ(util_str::str_title(mails[0]), "A gift for you");
    EXPECT_EQ(util_str::str_title(mails[1]), "Welcome, porter!");
    // The line break and the tag turn into "a b ", and the text is cut after 45 characters: these
    // 4 and 41 of the 46 c's, followed by two dots.
    EXPECT_EQ(util_str::convert_desc("a\r\n<b>b</b>\n" + std::string(46, 'c')),
              "a b " + std::string(41, 'c') + "..");
}

TEST_F(mailbox, texts_of_the_history_are_requested_while_those_of_the_list_are_pending) {
    server.held_packet = "message_box_get_req";
    connection().message_get();
    connection().message_record_get();
    ASSERT_TRUE(game->wait_until([this] { return server.is_holding; }));
    server.respond_with("0|1|1|2003|0|1|5|0|0|-1|a|b|c|end");
    server.held_packet = "message_box_record_get_req";
    ASSERT_TRUE(game->wait_until([this] { return server.is_holding; }));
    server.respond_with("0|1|2|today|2002|0|1|5|1|0|a|b|c|end");
    server.log.clear();
    game->w.seconds(1);
    std::string types;
    for (const auto& each : server.log) types += each.field("msg_list");
    // The types of both answers are asked for, one after the other: 2003 from the list, then 2002
    // from the history. The second must not be dropped because the first is still pending.
    EXPECT_EQ(types, "20032002");
}

TEST_F(mailbox, requested_mails_light_the_badge_and_a_removal_counts_again) {
    const auto& mails = message_box_info_mgr::instance();
    // Fetches no list, so the count has to change through what the client asks for by itself.
    const auto badge_becomes = [&](int in_count) {
        return game->wait_until([&] { return mails.alarm_count() == in_count; });
    };
    ASSERT_EQ(fetch_list(), 0);
    ASSERT_TRUE(ns_event::event_connect_mgr::instance().coupon_cross_add(1));
    EXPECT_TRUE(badge_becomes(1));

    ASSERT_EQ(fetch_list(), 1);
    ASSERT_TRUE(connection().message_add(message_box_enum::type::IAP_CONDITION, 0, "0_0"));
    // Refused because the request before it is still on its way.
    EXPECT_FALSE(connection().message_add(message_box_enum::type::IAP_CONDITION, 1, "0_1"));
    EXPECT_TRUE(badge_becomes(1));

    // Both mails hold rubies.
    ASSERT_TRUE(connection().message_remove({ns_goods::goods_enum::goods_type::RUBY, 1}));
    EXPECT_TRUE(badge_becomes(0));
    EXPECT_EQ(fetch_list(), 0);
}

TEST_F(mailbox, the_event_refresh_fetches_the_count_only_in_a_stage_run) {
    auto& events = ns_event::event_connect_mgr::instance();
    EXPECT_FALSE(events.event_refresh());
    given("run 2");
    given("run_scene");
    ASSERT_TRUE(game->wait_for("btn_action", 20));
    given("mail RUBY 1 count 2");
    EXPECT_TRUE(events.event_refresh());
    // The list is not fetched in between; the refresh alone brings the number of the two new
    // mails.
    EXPECT_TRUE(game->wait_until([] { return message_box_info_mgr::instance().alarm_count() == 2; }));
}

TEST_F(mailbox, a_season_mail_names_its_league) {
    const message_box_info mail{.type = message_box_enum::type{10113}};
    // Asked from the arena rather than written out, so the test holds whatever the league is
    // called. It must not be empty, or the comparison below would say nothing about the name.
    const std::string league = ns_pvp::pvp_mgr::instance().str_league(2, false);
    ASSERT_FALSE(league.empty());
    EXPECT_EQ(util_str::str_title(mail), "Arena reward");
    EXPECT_EQ(util_str::str_desc(mail), league + ": Season reward");
}

TEST_F(mailbox, the_mails_that_a_client_may_request_can_be_granted) {
    for (const auto type : {message_box_enum::type::EVENT_TEAM_LV, message_box_enum::type::IAP_CONDITION}) {
        ASSERT_TRUE(connection().message_add(type, 0, "0_0"));
        // A second request is refused while the first is under way, so each gets time to finish.
        game->w.seconds(0.5f);
    }
    ASSERT_EQ(fetch_list(), 2);
    take_all();
    // Empty means that neither reward was left behind as impossible to grant.
    EXPECT_TRUE(message_box_journal::instance().is_empty());
}

TEST_F(mailbox, membership_mails_count_for_their_mission) {
    using namespace ns_mission::daily;
    // The target of 5 lies above the two claims, so the mission cannot complete. The third mail
    // has another type and must not count, which leaves a progress of 2.
    ASSERT_TRUE(local_data::instance().load_data(
        R"({"infos":[{"mission_id":"D_S1","slot":1,"condition_type":"oskeld_daily_claim",)"
        R"("condition_value":5,"reward_ruby":1}]})"));
    given("mail RUBY 1 count 2 type 1026");
    given("mail RUBY 1");
    fetch_list();
    take_all();
    EXPECT_EQ(mission_daily_info_mgr::instance().get_item("D_S1").progress_value, 2);
}

TEST(notice_board, a_banner_that_is_no_picture_shows_the_default_one) {
    slow_server server;
    launched_game game(server);
    ASSERT_TRUE(game.reach_lobby());
    server.held_packet = "notice_picture?name=welcome";
    ASSERT_TRUE(ns_notice_game::notice_game_mgr::instance().show_manage(true, true));
    ASSERT_TRUE(game.wait_until([&] { return server.is_holding; }));
    // The answer arrives normally but holds a web page where picture data is expected.
    server.respond_with("<html>Sign in to this network</html>");
    game.w.seconds(1);
    EXPECT_EQ(game.w.count("banner/img_default"), 1);
    EXPECT_EQ(game.w.count("banner/img"), 2);
    // Takes the errors out of the list while counting them, so the one expected here does not
    // remain.
    EXPECT_EQ(std::exchange(game.w.errors, {}).size(), 1u);
}

TEST(survey, a_failed_grant_is_offered_again_and_a_good_one_is_paid_once) {
    logged_in_player player({"cleared 10", "prompts_due"});
    auto& survey = ns_survey::survey_mgr::instance();
    const int64_t before = ns_user::user_info_mgr::instance().star();

    // With the error flag set the grant fails, and the survey must not be marked as done.
    game_info_mgr::instance().set_is_error(true);
    survey.show_survey();
    game_info_mgr::instance().set_is_error(false);
    EXPECT_TRUE(survey.is_survey_enable(false));

    survey.show_survey();
    // The second call follows a paid survey and adds nothing, so the total rises by 3000 once.
    survey.show_survey();
    EXPECT_EQ(ns_user::user_info_mgr::instance().star(), before + 3000);
    EXPECT_FALSE(survey.is_survey_enable(false));
}

TEST(prompts, what_the_player_opened_by_hand_does_not_open_by_itself_again) {
    using enum ns_popup::popup_enum::index;
    logged_in_player game({"cleared 10"});
    given("prompts_due");
    auto& popups = ns_popup::popup_mgr::instance();
    popups.show_common_popup("Bag", "It is full.");  // the queue waits behind it
    game.w.seconds(1);
    ns_popup::popup_reserve_mgr::instance().add_data(ns_popup::reserve_data_notice_game(false));
    // From here the notice board and the survey both wait in the queue. Opening them by hand below
    // has to take them out of it.
    ASSERT_TRUE(ns_survey::survey_mgr::instance().check_show_request());

    ns_notice_game::notice_game_mgr::instance().show_manage(true, true);
    game.w.seconds(1);
    ns_survey::survey_mgr::instance().show_survey();
    game.w.seconds(2);
    game.w.tap("\"All right\"");
    // Closes what is open with a pause after each, so that the queue gets its chance to bring
    // something up. The common popup goes last, since the queue waits behind it.
    for (const auto each : {REWARD_TAKE_RESULT, NOTICE_GAME_MANAGE, COMMON_POPUP}) {
        popups.hide(each);
        game.w.seconds(1);
    }
    EXPECT_FALSE(popups.is_show(NOTICE_GAME_MANAGE));
    EXPECT_FALSE(popups.is_show(COMMON_CONFIRM_POPUP));
}

TEST(store_review, every_scene_can_open_the_store_page) {
    // There is no login and no scene here, just the popup layers.
    world w;
    w.show("ui/popup_layers");
    EXPECT_TRUE(ns_review::review_mgr::instance().show_review_play_store());
    EXPECT_FALSE(device::opened().empty());
}

TEST(mail_texts, rewards_become_one_text_in_every_language) {
    using ns_goods::goods_enum;
    constexpr auto make_str_reward = message_box_connect_mgr::make_str_reward;
    ns_reward::reward_data_list rewards;
    EXPECT_EQ(make_str_reward(rewards), "");
    rewards.add_item({goods_enum::goods_type::RUBY, 30});
    rewards.add_item({goods_enum::goods_type::GOLD, BBNumber(1500)});
    // Each reward becomes type, index and amount, joined by commas in the order they were added.
    // Ruby and gold are both goods, type 0, with index 1 and 0, and the large number is shortened
    // to 1.5K.
    EXPECT_EQ(make_str_reward(rewards), "0|1|30,0|0|1.5K");
}
