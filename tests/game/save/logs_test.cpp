/*
 * Checks what the game reports to its log server and to analytics, and when. A scripted server
 * records each request and gives the answer a test has set, so a test produces logs, lets seconds
 * pass and reads the fields that arrived. Goods logs and funnel rows are collected and sent in
 * batches, packets for single events go out by themselves, and analytics events wait in a queue
 * until the service is ready. Uid, token and database index are set up front, because logs can be
 * refused without them.
 */
#include <gtest/gtest.h>

#include <thread>

#include "engine/base/texts.h"
#include "engine/storage/preferences.h"
#include "game/app/game_info_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_type.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/logs/log_event_mgr.h"
#include "game/save/logs/log_reserve_info_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/tutorial/tutorial_enum.h"
#include "tests/game/net/scripted_server.h"

using ns_log::ftue_log_mgr;
using ns_log::log_connect_mgr;
using ns_log::log_event_mgr;
using ns_log::log_reserve_info_mgr;
using goods = ns_user::user_info_mgr::goods_type;
using step = ns_log::ftue_enum::step;

namespace {

// Receives logs and responds as the test scripts it.
struct log_server : scripted_server {
    // The handler reads reply when a request arrives, so a test can change the answer halfway
    // through.
    log_server() : scripted_server([this](const http_request&) { return reply; }) {
        game_info_mgr::instance().set_uid("1234567890123456");
        ns_network::session::instance().set_access_token("token");
        ns_network::session::instance().set_db_index(0);
    }
    std::string field(size_t in_request, std::string_view in_name) const {
        // A missing request gives a text of its own, so that a failed check can be told from a
        // field that is absent or empty.
        if (in_request >= requests.size()) return "no request";
        for (auto& [name, value] : requests[in_request].fields) {
            if (name == in_name) return value;
        }
        return {};
    }
    // The second number is the verdict: 1 accepts the rows, 0 leaves them undelivered, and 2 tells
    // the funnel to stop sending.
    std::optional<http_response> reply = http_response{.status = 200, .body = "0|1"};
};

}  // namespace

TEST(logs, goods_logs_are_batched_by_ten_and_skip_gold) {
    log_server server;
    auto& user = ns_user::user_info_mgr::instance();
    auto& reserve = log_reserve_info_mgr::instance();
    // Nine entries stay one short of a batch. The twenty gold entries must not fill it up, and the
    // level-up goods are kept in a list of their own.
    for (int i = 0; i < 9; ++i) user.add_goods(goods::RUBY, 50, "stage/clear,1");
    for (int i = 0; i < 20; ++i) user.add_goods(goods::GOLD, 50, "found");
    user.add_goods(goods::EQUIPMENT_HERO_LEVELUP_ATK, 1500, "");
    server.game.seconds(1);
    EXPECT_TRUE(server.requests.empty());
    EXPECT_EQ(reserve.count("log_goods_req"), 9);

    // The tenth entry completes the batch. The force flag lets the balance fall below zero, which
    // the log shows as -1 for both the change and the balance.
    user.sub_goods(goods::SOLDIER_POWDER, 1, "owed", {.is_force = true});
    server.game.seconds(1);
    ASSERT_EQ(server.requests.size(), 1u);
    EXPECT_EQ(server.requests[0].url, "https://a/log_goods_req.php");
    // Slashes separate fields and commas separate entries, so both are replaced in the reason:
    // "stage/clear,1" arrives as "stage_clear_1".
    EXPECT_TRUE(server.field(0, "param").starts_with("0/1/50/50/stage_clear_1,0/1/50/100/"));
    EXPECT_TRUE(server.field(0, "param").ends_with(",0/6/-1/-1/owed"));
    EXPECT_EQ(reserve.count("log_goods_req"), 0);
    EXPECT_EQ(reserve.count("log_goods_infinity_req"), 1);

    // Sends what is waiting without ten entries being there. The single level-up entry goes out
    // with 1500 shortened to 1.5K and a dash for its empty reason.
    reserve.do_process();
    server.game.seconds(1);
    EXPECT_EQ(server.field(1, "param"), "0/20/1.5K/1.5K/-");
    user.add_goods(goods::RUBY, 1, "x");
    // One entry does not fill a batch, but after a minute it is sent anyway.
    server.game.seconds(61);
    EXPECT_EQ(server.requests.size(), 3u);
}

TEST(logs, packets_carry_their_fields_in_order) {
    log_server server;
    auto& logs = log_connect_mgr::instance();
    auto& record = ns_record::record_info_mgr::instance();
    record.set_play_time(77);
    record.add_compose_count();
    EXPECT_TRUE(logs.stage_clear_log(3));
    ns_reward::reward_data_list drawn;
    // A draw without rewards is refused. Of the three items added next, the one with an amount of
    // 0 is left out of the packet.
    EXPECT_FALSE(logs.pick_log(drawn));
    drawn.add_item({ns_reward::reward_enum::type::SOLDIER, 202, 2});
    drawn.add_item({ns_reward::reward_enum::type::GOODS, 1, 0});
    drawn.add_item({ns_reward::reward_enum::type::GOODS, 0, 1500});
    EXPECT_TRUE(logs.pick_log(drawn));
    EXPECT_FALSE(logs.ad_watch_log(-1));
    server.game.seconds(1);
    std::string names;
    for (auto& each : server.requests.at(0).fields) names += each.first + "=" + each.second + " ";
    EXPECT_TRUE(names.starts_with(
        "uid=1234567890123456 stage=3 play_time=77 test=0 cc=1 rc=0 ab=-1 ab2=-1 db_idx=0 "))
        << names;
    EXPECT_EQ(server.field(1, "str_list"), "3|202|2,0|0|1500");

    game_info_mgr::instance().set_uid("");
    EXPECT_FALSE(logs.stage_clear_log(3));
    // A debug log may go out without a uid, but it needs an address. This one has none, while the
    // next uses the default address and writes "empty" for the uid.
    EXPECT_FALSE(logs.debug_log("nobody to tell"));
    lib_network::ip_info_mgr::instance().set_default_ip("https://a/main");
    EXPECT_TRUE(logs.debug_log("dis : onSaveAns"));
    server.game.seconds(1);
    EXPECT_EQ(server.requests.back().url, "https://a/main/log_debug_req.php");
    EXPECT_EQ(server.field(2, "uid"), "empty");
}

TEST(funnel, rows_wait_for_the_gate_and_go_in_batches) {
    log_server server;
    auto& funnel = ftue_log_mgr::instance();
    funnel.boot();
    // The second boot adds no row: the pending text holds a single row for step 100, followed by
    // the one for step 110.
    funnel.boot();
    funnel.step(step::GATE_OK, 0, " #Shop 12, Lock!");
    server.game.seconds(20);
    EXPECT_TRUE(server.requests.empty());
    // Rows wait in the preferences, so they outlive the process. The free text is cleaned, as
    // commas and bars separate rows and fields: " #Shop 12, Lock!" becomes "Shop_12_Lock".
    EXPECT_EQ(preferences::text("ftue_pending"), "1|1|100|1|0|0||0,1|2|110|0|0|0|Shop_12_Lock|0");

    funnel.on_server_data_loaded();
    server.game.seconds(9);
    EXPECT_TRUE(server.requests.empty());
    for (int i = 0; i < 60; ++i) funnel.step(step::MOVE, i);
    server.game.seconds(1);
    ASSERT_EQ(server.requests.size(), 1u);
    // Rows are separated by commas, so their number is the commas plus one. The batches of 30 and
    // 33 make 63: two rows from before the gate, sixty moves, and one that the funnel adds itself.
    EXPECT_EQ(std::ranges::count(server.field(0, "str_list"), ',') + 1, 30);
    server.game.seconds(11);
    ASSERT_EQ(server.requests.size(), 2u);
    EXPECT_EQ(std::ranges::count(server.field(1, "str_list"), ',') + 1, 33);
    EXPECT_FALSE(preferences::has("ftue_pending"));
}

TEST(funnel, drops_undeliverable_rows_and_reports_their_count) {
    log_server server;
    auto& funnel = ftue_log_mgr::instance();
    funnel.on_server_data_loaded();
    server.reply = http_response{.status = 200, .body = "0|0"};
    for (int i = 0; i < 4; ++i) {
        funnel.step(step::MOVE, i);
        // Eleven seconds are longer than the pause between two sends, so each turn of the loop
        // makes one attempt.
        server.game.seconds(11);
    }
    // By the fourth attempt four rows have been given up. Row 990 carries their number, so that
    // the loss can be seen on the server.
    EXPECT_NE(server.field(3, "str_list").find("|990|4|0|"), std::string::npos)
        << server.field(3, "str_list");

    server.reply = http_response{.status = 200, .body = "0|2"};  // not wanted
    funnel.step(step::MOVE);
    server.game.seconds(11);
    size_t count = server.requests.size();
    funnel.step(step::RUN_START);
    server.game.seconds(11);
    // After the refusal a new step causes no request at all, however long the wait.
    EXPECT_EQ(server.requests.size(), count);
}

TEST(funnel, ends_with_the_second_stage) {
    log_server server;
    auto& funnel = ftue_log_mgr::instance();
    funnel.on_server_data_loaded();
    ns_stage::stage_info_mgr::instance().set_current_stage(1);
    funnel.run_start();
    funnel.result_close(1);
    funnel.on_scene_enter(10, 100);
    funnel.stage_clear(2);
    funnel.tuto_end(static_cast<int>(ns_tutorial::tutorial_enum::index::SOLDIER_TAKE_2), false);
    funnel.step(step::MOVE);
    funnel.on_scene_enter(10, 100);
    server.game.seconds(30);
    std::string steps;
    for (size_t i = 0; i < server.requests.size(); ++i) {
        // The third field of a row is its step number.
        for (auto& row : split(server.field(i, "str_list"), ",")) steps += split(row, "|")[2] + " ";
    }
    // Step 300 appears once although the scene is entered twice, and nothing follows 590. The end
    // is stored in the preferences, so it also holds for the next start.
    EXPECT_EQ(steps, "170 400 482 490 300 580 578 590 ");
    EXPECT_EQ(preferences::integer("ftue_off"), 1);
}

TEST(services, events_are_queued_until_the_services_are_ready) {
    world w;
    struct recorder : owner {
        recorder() {
            on(log_event_mgr::instance().event_analytics,
               [this](const std::string& in_name) { events_seen += in_name + " "; });
        }
        std::string events_seen;
    } analytics;
    auto& events = log_event_mgr::instance();
    EXPECT_TRUE(events.send("app_start"));
    EXPECT_TRUE(events.send_stage_clear(45));
    // Not every stage is reported: 45 is, 11 is not. Quests are filtered too, and their number is
    // raised by one, so quest 2 is sent as guide_3.
    EXPECT_FALSE(events.send_stage_clear(11));
    EXPECT_TRUE(events.send_quest_clear(2));
    EXPECT_FALSE(events.send_quest_clear(3));
    for (int i = 0; i < 100; ++i) events.send("x");
    EXPECT_EQ(analytics.events_seen, "");
    events.set_did_init_analytics(true);
    EXPECT_TRUE(analytics.events_seen.starts_with("app_start stage_45 guide_3 x"));
    // Each name ends in a space, so this counts events. The queue holds 64 and keeps the oldest:
    // the first three and 61 of the hundred that follow.
    EXPECT_EQ(std::ranges::count(analytics.events_seen, ' '), 64);
    events.send("later");
    EXPECT_TRUE(analytics.events_seen.ends_with("x later "));
    EXPECT_FALSE(events.send_ad_revenue({}));
}

TEST(log_event_mgr, calls_from_another_thread_run_on_the_main_one) {
    world w;
    auto& events = ns_log::log_event_mgr::instance();
    std::thread([&] { events.set_did_init_analytics(true); }).join();
    // The thread has finished, yet nothing has changed, because its call is put off until the main
    // thread runs a frame.
    EXPECT_FALSE(events.did_init_analytics());
    w.frame();
    EXPECT_TRUE(events.did_init_analytics());
}
