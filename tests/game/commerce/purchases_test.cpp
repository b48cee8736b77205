/*
 * Follows purchases from the store's order through the server's verification to the mail and the
 * confirmation, and breaks that chain at chosen places. The server doubles lose or hold back a
 * request, scripted_store supplies orders without a payment, and a kill hands the device state to
 * a second launched_game on the same server. The rule behind most tests is that a paid order stays
 * pending until it is confirmed, and that verifying it again does not deliver it again. Mails are
 * asked from the server through given(), while "desktop_orders" in the preferences holds the
 * orders still to be confirmed.
 */
#include <gtest/gtest.h>

#include "engine/device/device.h"
#include "engine/device/stand_in_receipt.h"
#include "engine/storage/preferences.h"
#include "game/app/game_info_mgr.h"
#include "game/commerce/purchases/iap_connect_mgr.h"
#include "game/commerce/purchases/iap_controller.h"
#include "game/commerce/purchases/iap_info_mgr.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/device/lang/lang_enum.h"
#include "game/net/session/session.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

namespace {

using ns_platform::platform_mgr;

// Loses the first request of one packet, or its response.
struct lossy_server : server::service {
    void start(http_handle in_handle, const http_request& in_request) override {
        // An empty lost_packet has to be tested first, because find() reports an empty text in any
        // address.
        if (lost_packet.empty() || in_request.url.find(lost_packet) == std::string::npos)
            return service::start(in_handle, in_request);
        // Cleared before the answer, so that the game's next attempt gets through. Tests also read
        // the empty text as proof that the packet was lost.
        lost_packet.clear();
        // Decides which half is lost: when handled, the server has done its work and only the game
        // does not know it; otherwise the server never saw the request. The game gets the same 504
        // in both cases.
        if (is_handled) handle(in_request);
        http::finish(in_handle, {.status = 504});
    }

    std::string lost_packet;
    bool is_handled = true;
};

// Holds the first verification back, for the test to handle.
struct holding_server : server::service {
    void start(http_handle in_handle, const http_request& in_request) override {
        // held stays set after the first verification, so later ones, such as those after a
        // restart, go straight through.
        if (held || !in_request.url.ends_with("play_store_verify.php"))
            return service::start(in_handle, in_request);
        held.emplace(in_handle, in_request);
    }

    std::optional<std::pair<http_handle, http_request>> held;
};

// A store that answers through device::post(), so its events arrive after the call that asked for
// them has returned. The posted functions keep a pointer to it, so a test declares the store
// before the game.
struct scripted_store : billing {
    void connect() override {
        ++connects;
        // is_down is read when the posted function runs and not when connect() is called.
        device::post([this] { is_down ? event_disconnected.raise("down") : event_connected.raise(); });
    }
    void fetch_products(std::vector<store_product> in_wanted) override {
        device::post([=, this] { event_products.raise(in_wanted); });
    }
    void fetch_orders() override {
        // Raises all orders at each fetch, even those already confirmed; confirm() only keeps a
        // list.
        for (const auto& each : orders) device::post([=, this] { event_pending.raise(each); });
    }
    void buy(const store_product&) override {}
    void confirm(const store_order& in_order) override { confirmed.push_back(in_order.id); }

    std::vector<store_order> orders;
    std::vector<std::string> confirmed;
    bool is_down = false;
    int connects = 0;
};

// A failed ASSERT in here leaves only this function, and the calling test goes on to its own
// checks.
void pay_for_first_pack(launched_game& game) {
    ASSERT_TRUE(game.reach_lobby());
    ASSERT_TRUE(game.wait_until([] { return platform_mgr::instance().did_iap_init(); }));
    ASSERT_TRUE(platform_mgr::instance().iap_buy("dia_1"));
    game.tap_when_ready("\"Buy\"");
}

void expect_one_delivery_after_restart(server::service& in_server, const device_state& in_device) {
    launched_game game(in_server, in_device);
    ASSERT_TRUE(game.reach_lobby());
    // The entry is emptied when the last order is confirmed, which is the end of the chain. The
    // mail is checked after it, so that a late second delivery would be seen.
    EXPECT_TRUE(game.wait_until([] { return preferences::text("desktop_orders").empty(); }))
        << "never confirmed";
    EXPECT_TRUE(given("mailed DIA 60"));
}

TEST(purchases, a_paid_order_is_delivered_once_at_whichever_step_the_game_is_killed) {
    // The order of the steps matters: the comparisons with >= below let a later step include what
    // the earlier ones did.
    enum step { PAID, VERIFIED_BY_SERVER, CONFIRMATION_NOT_STORED, COMPLETE };
    for (const step killed_at : {PAID, VERIFIED_BY_SERVER, CONFIRMATION_NOT_STORED, COMPLETE}) {
        SCOPED_TRACE(killed_at);
        holding_server server;
        // Lives outside the block, so the saved state outlasts the game that is killed.
        device_state device;
        {
            launched_game game(server);
            pay_for_first_pack(game);
            ASSERT_TRUE(game.wait_until([&] { return server.held.has_value(); }));
            // Takes the device state while the verification is still held. The game object runs
            // on, so what it stores from here on is missing from this copy.
            device = game.kill();
            if (killed_at >= VERIFIED_BY_SERVER) {
                // Handling alone sends the mail on the server. Without the finish() below the game
                // never hears of it, as if it had died before the response came.
                const http_response response = server.handle(server.held->second);
                if (killed_at >= CONFIRMATION_NOT_STORED) http::finish(server.held->first, response);
            }
            game.w.seconds(0.5f);
            // At CONFIRMATION_NOT_STORED the running game knows the purchase, but the copy from
            // before does not. The restart therefore offers a paid and mailed order for
            // verification once more.
            EXPECT_EQ(ns_iap::iap_info_mgr::instance().is_purchased("dia_1"),
                      killed_at >= CONFIRMATION_NOT_STORED);
            EXPECT_TRUE(given(killed_at == PAID ? "mailed DIA 0" : "mailed DIA 60"));
            // Only this step restarts from the state after the confirmation, where nothing is left
            // to deliver.
            if (killed_at == COMPLETE) device = game.kill();
        }
        expect_one_delivery_after_restart(server, device);
    }
}

TEST(purchases, a_paid_order_is_delivered_once_when_its_verification_or_the_response_is_lost) {
    for (const bool is_handled : {false, true}) {
        lossy_server server;
        server.lost_packet = "play_store_verify";
        server.is_handled = is_handled;
        device_state device;
        {
            launched_game game(server);
            pay_for_first_pack(game);
            // The button can be reached only once the failed verification has released the input.
            EXPECT_TRUE(game.wait_for("btn_adventure")) << "input is still blocked";
            EXPECT_TRUE(server.lost_packet.empty());
            device = game.kill();
        }
        expect_one_delivery_after_restart(server, device);
    }
}

TEST(purchases, an_order_that_could_not_be_verified_arrives_at_the_next_visit_to_the_lobby) {
    lossy_server server;
    server.lost_packet = "play_store_verify";
    server.is_handled = false;
    launched_game game(server);
    pay_for_first_pack(game);
    ASSERT_TRUE(game.wait_for("btn_adventure"));
    EXPECT_TRUE(given("mailed DIA 0"));
    // Leaves the lobby and comes back within the same game, as the visit itself has to start the
    // new attempt. The server lost only the first one.
    ASSERT_TRUE(given("run 1") && given("run_scene"));
    game.w.seconds(3);
    ASSERT_TRUE(given("lobby_scene"));
    EXPECT_TRUE(game.wait_until([] { return preferences::text("desktop_orders").empty(); }));
    EXPECT_TRUE(given("mailed DIA 60"));
}

TEST(purchases, of_two_orders_for_one_product_only_the_verified_one_is_confirmed) {
    scripted_store store;
    // Both orders name the same product, so the confirmation must go by the order and not by the
    // product.
    store.orders = {stand_in_receipt::make_order("paid", "dia_1"),
                    {.id = "forged", .product = "dia_1", .receipt = "forged dia_1 00"}};
    server::service server;
    launched_game game(server);
    // Replaces the device before the lobby is reached, where the game would connect to its own
    // store.
    device::use({.store = &store, .reminders = &device::reminders()});
    ASSERT_TRUE(game.reach_lobby());
    game.w.seconds(3);
    EXPECT_EQ(store.confirmed, std::vector<std::string>{"paid"});
    EXPECT_TRUE(given("mailed DIA 60"));
}

TEST(purchases, the_app_store_is_verified_by_its_signed_receipt) {
    scripted_store store;
    store.orders = {stand_in_receipt::make_order("signed", "dia_1"),
                    stand_in_receipt::make_order("unsigned", "dia_2")};
    // Each order keeps one kind of proof: the first only the signed receipt, the second only the
    // plain one. Their products differ, so the mail also shows which was accepted.
    store.orders[0].receipt.clear();
    store.orders[1].signed_receipt.clear();
    server::service server;
    launched_game game(server);
    device::use({.store = &store, .reminders = &device::reminders()});
    ASSERT_TRUE(game.reach_title());  // where the game's own controller has not connected yet

    ns_platform::iap::iap_controller_app_store controller;
    controller.init();
    game.w.seconds(2);
    EXPECT_EQ(store.confirmed, std::vector<std::string>{"signed"});
    EXPECT_TRUE(given("mailed DIA 60"));
}

TEST(purchases, a_free_product_needs_no_store_stops_at_its_limit_and_makes_nobody_a_buyer) {
    // The shipped catalogue has no free product, so this server grants any.
    struct generous_server : server::service {
        void start(http_handle in_handle, const http_request& in_request) override {
            if (in_request.url.find("purchase_free_req") == std::string::npos)
                return service::start(in_handle, in_request);
            http::finish(in_handle, {.status = 200, .body = "0|1|gift|0"});
        }
    } server;
    launched_game game(server);
    ASSERT_TRUE(game.reach_title());
    auto& table = ns_iap::local_iap_data::instance();
    ASSERT_TRUE(table.load_data(R"({"infos":[{"i":0,"id":"gift","ct":2,"b_e":1}]})"));
    // The limit of 1 is set on the loaded row, so the second iap_buy() is refused and no free
    // product remains.
    table.terms(*table.get_data("gift")).buy_count_limit = 1;

    EXPECT_TRUE(ns_iap::iap_mgr::instance().is_purchase_enable_free_all());
    ASSERT_TRUE(platform_mgr::instance().iap_buy("gift"));
    EXPECT_TRUE(game.wait_until([] { return ns_iap::iap_info_mgr::instance().is_purchased("gift"); }));
    EXPECT_FALSE(platform_mgr::instance().iap_buy("gift"));
    EXPECT_FALSE(ns_iap::iap_mgr::instance().is_purchase_enable_free_all());
    EXPECT_FALSE(ns_record::record_info_mgr::instance().did_buy_iap());
}

TEST(purchases, a_store_that_is_down_is_retried_three_times_and_then_only_on_request) {
    scripted_store store;
    store.is_down = true;
    server::service server;
    launched_game game(server);
    device::use({.store = &store, .reminders = &device::reminders()});
    ASSERT_TRUE(game.reach_lobby());
    game.w.seconds(25);
    // One attempt at the start and three retries. The 25 seconds leave time for a fifth, which
    // must not come.
    EXPECT_EQ(store.connects, 4);
    EXPECT_FALSE(platform_mgr::instance().iap_buy("dia_1"));

    store.is_down = false;
    platform_mgr::instance().iap_init();
    EXPECT_TRUE(game.wait_until([] { return platform_mgr::instance().did_iap_init(); }));
}

TEST(purchases, a_dia_row_whose_response_is_lost_is_charged_counted_and_mailed_once) {
    lossy_server server;
    launched_game game(server);
    ASSERT_TRUE(game.reach_lobby());
    // A row costs 60: three would take 180, one more than the 179 held, while two take 120 and
    // leave 59.
    ASSERT_TRUE(given("cleared 2") && given("server_dia 179"));
    auto& shops = ns_shop::shop_mgr::instance();
    const auto* row = shops.get_data(ns_shop::shop_enum::category::MILEAGE, 404);
    EXPECT_FALSE(shops.buy(row, 3)) << "one DIA short";

    // is_handled is true by default, so the server has charged before the response is lost. The
    // repeated request must not charge, count or mail a second time.
    server.lost_packet = "purchase_using_dia_req";
    ASSERT_TRUE(shops.buy(row, 2));
    EXPECT_TRUE(game.wait_until([&] { return shops.get_buy_count(*row) == 2; }));
    EXPECT_EQ(ns_user::user_info_mgr::instance().dia(), 59);
    EXPECT_EQ(ns_user::user_info_mgr::instance().star(), 0) << "the rubies come by mail only";
    EXPECT_TRUE(given("mailed RUBY 600"));
}

TEST(purchases, a_refused_count_request_does_not_hold_the_login_up) {
    logged_in_player player;
    struct listener : owner {
        listener() : owner(true) {}
    } login;
    bool did_finish = false;
    auto& session = ns_network::session::instance();
    player.w.seconds(1);
    session.reset_basic_info();
    login.on(session.event_basic_info_get_succ, [&] { did_finish = true; });
    EXPECT_TRUE(ns_iap::iap_connect_mgr::instance().purchase_info_get(true));
    // The second call follows before the first can be answered and is turned down. The event must
    // be raised all the same, since the login waits for it.
    EXPECT_FALSE(ns_iap::iap_connect_mgr::instance().purchase_info_get(true));
    EXPECT_TRUE(player.wait_until([&] { return did_finish; }));
}

TEST(purchases, a_bonus_is_written_as_in_the_language) {
    world w;
    EXPECT_EQ(ns_iap::iap_mgr::str_bonus(1.5f), "x1.5");
    // A factor of 1 is no bonus and gives no text.
    EXPECT_EQ(ns_iap::iap_mgr::str_bonus(1), "");
    game_info_mgr::instance().set_lang_type(lang_enum::lang_type::GER);
    // German changes both the decimal sign and the side on which the x stands.
    EXPECT_EQ(ns_iap::iap_mgr::str_bonus(1.5f), "1,5x");
}

}  // namespace
