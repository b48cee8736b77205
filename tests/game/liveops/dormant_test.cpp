/*
 * Drives the live-event parts, the stage pass, the seasons, the event board and the attendance
 * requests, straight through their singletons, since several are switched off for players. Tests
 * load a table or feed a server response by hand, act, and then read the managers, the player's
 * goods or the saved text. Where the server takes part, a test first reaches the lobby, changes
 * rows in its database and lets game time run until the answer has arrived.
 */
#include "game/commerce/ads/ad_mgr.h"
#include "game/commerce/purchases/iap_connect_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/liveops/attendance/attendance_connect_mgr.h"
#include "game/liveops/attendance/attendance_mgr.h"
#include "game/liveops/event_season/event_routine_connect_mgr.h"
#include "game/liveops/event_season/event_routine_mgr.h"
#include "game/liveops/pass/parade_info_mgr_stage.h"
#include "game/liveops/pass/parade_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"
#include "server/database.h"
#include "tests/game/liveops/liveops_fixture.h"

namespace {

struct dormant_test : liveops_fixture {
    static constexpr auto STAGE = ns_parade::parade_enum::type::STAGE;
    static constexpr auto ARENA = ns_event_routine::event_routine_enum::type::PVP;

    static auto& pass() { return ns_parade::parade_mgr::instance(); }
    static auto& seasons() { return ns_event_routine::event_routine_info_mgr::instance(); }
    static void apply_seasons(std::string_view in_response) {
        // Reading starts at field 1, so the leading 0 of a response is passed over.
        int cursor = 1;
        ns_event_routine::event_routine_connect_mgr::instance().routine_config_info_retrieve(
            lib_network::response(in_response), cursor);
    }
};

}  // namespace

TEST_F(dormant_test, the_pass_is_closed_and_once_open_is_claimed_in_order) {
    ASSERT_TRUE(ns_parade::local_data_stage::instance().load_data());  // rows at stages 5, 10, 15...
    EXPECT_EQ(pass().str_title(STAGE) + ", " + pass().str_target_title(STAGE), "Stage pass, Stage");
    EXPECT_TRUE(ns_ad::ad_mgr::instance().get_data(pass().get_ad_index(STAGE)));
    // The public purchase is refused while the pass is closed, so the claims below go through
    // do_buy_real.
    EXPECT_FALSE(pass().do_buy(STAGE, 0));
    EXPECT_FALSE(pass().is_buy_enable_any(STAGE));

    // The player stands at stage 12: rows 0 (stage 5) and 1 (stage 10) are reached, row 2 (stage
    // 15) is not.
    const auto is_claimable = [](int in_row) {
        return pass().check_buy_enable(STAGE, in_row, {.is_show_enable = true, .value_current = 12}, false);
    };
    const auto claim = [](int in_row) { return pass().do_buy_real(*pass().get_data(STAGE, in_row), false); };
    const int rubies = owned(goods::RUBY);
    // Stage 10 is reached, but row 1 has to wait until row 0 has been claimed.
    EXPECT_FALSE(is_claimable(1));
    // A refused grant must not mark the row, or the claim on the next line would fail.
    EXPECT_FALSE(with_failing_grants([&] { return claim(0); }));
    EXPECT_TRUE(is_claimable(0) && claim(0));
    // With || both halves run as long as they are false, so the check and the claim itself must
    // each refuse a second time.
    EXPECT_FALSE(is_claimable(0) || claim(0));
    EXPECT_TRUE(is_claimable(1) && claim(1));
    EXPECT_FALSE(is_claimable(2));
    // The two successful claims pay 400 together. The refused one and the repeated one add
    // nothing.
    EXPECT_EQ(owned(goods::RUBY), rubies + 400);
    EXPECT_EQ(
        ns_parade::parade_info_mgr_stage::instance().save_to_str(),
        R"({"items":{"0":{"index_":0,"did_receive_":true},"1":{"index_":1,"did_receive_":true}},"record_count":2})");
}

TEST_F(dormant_test, a_pass_row_bought_with_dia_is_marked_and_arrives_only_by_mail) {
    ASSERT_TRUE(game.reach_lobby());
    // This one-row table ties row 0 to the product ruby_pouch through id_dia, which the purchase
    // below names again.
    ASSERT_TRUE(ns_parade::local_data_stage::instance().load_data(
        R"({"infos":[{"i":0,"t":5,"ct":2,"id_dia":"ruby_pouch"}]})"));
    given("server_dia 60");
    const int rubies = owned(goods::RUBY);
    // A value equal to the row's target is enough: 5 against 5.
    ASSERT_TRUE(pass().check_buy_enable(STAGE, 0, {.is_show_enable = true, .value_current = 5}, false));
    ASSERT_TRUE(ns_iap::iap_connect_mgr::instance().purchase_using_dia(
        {.product_id = "ruby_pouch", .parade_type = STAGE, .parade_index = 0}, false));
    // The purchase call returns before the row is marked, so the test lets the game run until the
    // mark appears.
    EXPECT_TRUE(
        game.wait_until([] { return ns_parade::parade_info_mgr_stage::instance().did_receive_reward(0); }));
    EXPECT_EQ(owned(goods::DIA), 0);
    // The rubies in hand stay as they were, because the reward waits in the mail.
    EXPECT_EQ(owned(goods::RUBY), rubies);
    given("mailed RUBY 300");
}

TEST_F(dormant_test, a_season_starts_when_its_countdown_has_fetched_the_configuration_again) {
    ASSERT_TRUE(game.reach_lobby());
    EXPECT_FALSE(seasons().is_playing(ARENA));
    // This row is for the second fetch. The first configuration comes from the text below, which
    // is handed to the parser directly.
    server.data().change("INSERT INTO event_seasons VALUES (1, 1, 4, 2, 0, ?1, ?1)",
                         clocks::utc_seconds() + 500);

    apply_seasons("0|1|1|1|4|2|2|500|300|0|0|7|1|0|500|500|end");
    // While the start is still counting down, the season is neither playing nor in its shop phase.
    EXPECT_FALSE(seasons().is_playing(ARENA) || seasons().is_shop_ing(ARENA));
    EXPECT_TRUE(ns_event_routine::event_routine_mgr::instance()
                    .str_cooltime_season(ARENA, false)
                    .starts_with("Starts in"));
    constexpr auto DISABLED = ns_event_routine::event_routine_enum::type::DUNGEON_DAY;
    // The record's season is stored even though the record does not count as playing.
    EXPECT_EQ(seasons().get_season(DISABLED), 7);
    EXPECT_FALSE(seasons().is_playing(DISABLED));

    // Nothing here calls the parser again. The season can start only after the countdown has ended
    // and the game has fetched the row inserted above.
    EXPECT_TRUE(game.wait_until([] { return seasons().is_playing(ARENA); }, 14));
}

TEST_F(dormant_test, a_reset_stops_the_countdowns_of_the_records_that_it_drops) {
    // With this row on the server, a stray fetch after the reset would bring the season back and
    // the last check would see it.
    server.data().change("INSERT INTO event_seasons VALUES (1, 1, 4, 2, 0, 0, 0)");
    apply_seasons("0|1|1|1|4|2|0|2|2|end");
    ASSERT_TRUE(seasons().is_playing(ARENA));
    ns_event_routine::event_routine_info_mgr::instance().reset();
    // As long as the test above allows for a countdown and its fetch, so one that survived the
    // reset would have shown itself.
    game.w.seconds(14);
    EXPECT_EQ(seasons().get_season(ARENA), -1);  // a countdown that ended would have fetched it again
}

TEST_F(dormant_test, the_event_board_has_fourteen_days_and_stays_switched_off) {
    auto& boards = ns_attendance::attendance_mgr::instance();
    auto& board = boards.event_board;
    ASSERT_TRUE(board.table.load_data());
    // Days before the current one count as received, and the current one only once taken. On day
    // 14 untaken, day 1 is received and day 14 is not. Taking it sets day 14, yet did_receive_all
    // stays false until the state moves on to day 15.
    const struct {
        int day;
        bool is_taken, first, last, all;
    } CASES[] = {{1, false, false, false, false},
                 {14, false, true, false, false},
                 {14, true, true, true, false},
                 {15, false, true, true, true}};
    for (const auto& each : CASES) {
        board.set_state(each.day, each.is_taken);
        EXPECT_EQ(board.did_receive(1), each.first) << each.day;
        EXPECT_EQ(board.did_receive(14), each.last) << each.day;
        EXPECT_EQ(board.did_receive_all(), each.all) << each.day;
    }
    // The board stays off although its table is loaded and its last state was a finished one.
    EXPECT_FALSE(boards.is_event_ing() || boards.show_event());
}

TEST_F(dormant_test, a_board_without_its_table_or_a_valid_day_queues_nothing) {
    auto& requests = ns_attendance::attendance_connect_mgr::instance();
    auto& boards = ns_attendance::attendance_mgr::instance();
    EXPECT_FALSE(requests.do_process_newbie_refresh(1, false, true));  // not in the lobby
    ASSERT_TRUE(game.reach_lobby());
    // Drops what entering the lobby may have queued, so the check at the end sees only what these
    // requests add.
    ns_popup::popup_reserve_mgr::instance().reset();

    // The invalid day -1 still completes the request and marks the packet as received, but the
    // board then reads day 1 and its reward can't be taken.
    EXPECT_TRUE(requests.do_process_newbie_refresh(-1, false, true));
    EXPECT_TRUE(boards.newbie.is_packet_received);
    EXPECT_EQ(boards.newbie.current_day(), 1);
    EXPECT_FALSE(requests.take_newbie());
    // The daily board refuses the response as a whole: the call returns false and the received
    // flag stays unset.
    EXPECT_FALSE(requests.do_process_daily_refresh(lib_network::response("0|1|8|0|0|0|0|0|0|0"), 2, true));
    EXPECT_FALSE(boards.is_packet_received_daily);
    EXPECT_FALSE(ns_popup::popup_reserve_mgr::instance().is_exist());
}
