/*
 * Sends shop requests from a test client to a server in the same process and checks the answers,
 * the account's DIA and the total of paid mails. Each test starts with a newly signed-up account
 * that holds 400 DIA. Purchased goods arrive as mails, so a refused purchase has to leave both the
 * balance and the mail total as they were.
 */
#include <gtest/gtest.h>

#include "engine/device/stand_in_receipt.h"
#include "server/accounts.h"
#include "tests/server/test_client.h"

namespace {

struct purchases_test : testing::Test {
    // The DIA can be added only after the sign-up, because account() finds the account by the
    // player's uid.
    purchases_test() {
        clocks::use(&clock);
        player.sign_up();
        server::accounts::add_dia(service.data(), account(), 400);
    }
    ~purchases_test() override { clocks::use(nullptr); }

    int64_t account() { return server::accounts::find(service.data(), player.uid); }
    int64_t dia() { return server::accounts::dia(service.data(), account()); }
    int64_t mailed() {
        // SQLite's total() gives 0 when no row matches, where sum() would give NULL. The query
        // spans all accounts, so a second delivery to another player would show as well.
        return service.data().query("SELECT total(amount) FROM mails WHERE is_paid").integer(0);
    }
    std::string buy_rubies(const std::string& in_count) {
        return player.send("purchase_using_dia_req", {{"product_id", "ruby_pouch"}, {"cnt", in_count}});
    }

    manual_clock clock;
    server::service service;
    test_client player{service};
    const std::string receipt = stand_in_receipt::make_order("order", "dia_1").receipt;
};

}  // namespace

TEST_F(purchases_test, a_receipt_delivers_once_whoever_brings_it) {
    EXPECT_EQ(player.send("play_store_verify", {{"product_id", "dia_1"}, {"receipt", receipt}}), "1|dia_1");
    EXPECT_EQ(player.send("app_store_verify", {{"product_id", "dia_1"}, {"jws", receipt}}), "999|dia_1");
    test_client other(service);
    other.sign_up();
    EXPECT_EQ(other.send("play_store_verify", {{"product_id", "dia_1"}, {"receipt", receipt}}), "999|dia_1");
    EXPECT_EQ(mailed(), 60);
}

// The cases share one account, so the sums at the end also catch a purchase that was answered with
// 0 but still charged or delivered.
TEST_F(purchases_test, dishonest_requests_get_nothing) {
    const struct {
        const char* packet;
        test_client::fields fields;
    } CASES[] = {
        {"play_store_verify", {{"product_id", "dia_1"}, {"receipt", "order dia_1 00"}}},
        {"play_store_verify", {{"product_id", "dia_6"}, {"receipt", receipt}}},
        {"play_store_verify", {{"product_id", "dia_6"}, {"receipt", replaced(receipt, "dia_1", "dia_6")}}},
        {"play_store_verify", {{"product_id", "dia_1"}, {"receipt", replaced(receipt, "order", "again")}}},
        {"purchase_using_dia_req", {{"product_id", "ruby_pouch"}, {"cnt", "-3"}}},
        {"purchase_using_dia_req", {{"product_id", "ruby_pouch"}, {"cnt", "0"}}},
        {"purchase_using_dia_req", {{"product_id", "ruby_pouch"}, {"cnt", "9223372036854775807"}}},
        {"purchase_using_dia_req",
         {{"product_id", "ruby_pouch"}, {"cnt", "6"}}},  // affordable, but over the limit
        {"purchase_using_dia_req", {{"product_id", "dia_6"}, {"cnt", "1"}}},
        {"purchase_free_req", {{"product_id", "dia_6"}, {"is_force", "1"}}},
        {"purchase_enable_req", {{"product_id", "unknown"}}},
    };
    for (const auto& each : CASES)
        EXPECT_EQ(player.send(each.packet, each.fields), "0") << each.fields.back().second;

    test_client thief(service);
    thief.sign_up();
    // The uid is now the player's while the token still belongs to the thief's own account.
    thief.uid = player.uid;
    EXPECT_EQ(thief.send("purchase_using_dia_req", {{"product_id", "ruby_pouch"}, {"cnt", "1"}}), "-401");
    EXPECT_EQ(dia(), 400);
    EXPECT_EQ(mailed(), 0);
}

// A pouch costs 60 DIA: five take 400 to 100, two more would need 120, and one leaves 40. The
// sixth on the first day is affordable and fails only because of the limit. Each pouch mails 300,
// so six make 1800.
TEST_F(purchases_test, dia_is_charged_once_and_a_daily_limit_ends_with_the_day) {
    EXPECT_EQ(buy_rubies("5"), "1|ruby_pouch|5|100|-1|-1|-1|-1");
    EXPECT_EQ(player.resend(), "1|ruby_pouch|5|100|-1|-1|-1|-1");
    EXPECT_EQ(buy_rubies("1"), "0");
    EXPECT_EQ(player.send("purchase_info_get_req"), "1|ruby_pouch|5|end");

    clock.ticks += 24 * 3600 * clocks::TICKS_A_SECOND;
    EXPECT_EQ(player.send("purchase_info_get_req"), "1|end");
    EXPECT_EQ(buy_rubies("2"), "0") << "20 DIA short";
    EXPECT_EQ(buy_rubies("1"), "1|ruby_pouch|1|40|-1|-1|-1|-1");
    player.send("message_box_remove_req", {{"type", "0"}, {"idx", "1"}});
    EXPECT_EQ(mailed(), 1800) << "what was paid for is never removed";
}
