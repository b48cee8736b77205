/*
 * Sends unsigned operator requests about a signed-up player and checks when they may touch the
 * account. An edit takes three steps: start maintenance, upload while that lock lasts, and end it.
 * The tests cover the switch that enables operators, the expiry of the lock, the player's own
 * session during and after an edit, and the states reported for an account.
 */
#include <gtest/gtest.h>

#include "server/subject.h"
#include "tests/server/test_client.h"

namespace {

struct operator_endpoint : testing::Test {
    operator_endpoint() {
        clocks::use(&clock);
        server.is_operator_enabled = true;
        player.sign_up();
        player.send("data_save_req", {{"user", "old"}});
    }
    ~operator_endpoint() override { clocks::use(nullptr); }

    // An unsigned request about the player. The path is below the server's root.
    std::string post(std::string_view in_path, test_client::fields in_fields = {}) {
        // The uid is read at each call, so a test can aim at another account by changing the
        // player's uid first.
        in_fields.emplace_back("uid", player.uid);
        return player.response_to({.url = "https://here/tavi_server/" + std::string(in_path) + ".php",
                                   .how = http_request::method::POST,
                                   .fields = std::move(in_fields)});
    }

    manual_clock clock;
    server::service server;
    test_client player{server};
};

TEST_F(operator_endpoint, the_default_configuration_refuses_every_packet) {
    EXPECT_FALSE(server::service().is_operator_enabled);
    // Shows that the request works while operators are enabled, so the refusals below come from
    // the switch. It also takes the lock, which rules out a missing lock as the reason for the
    // last refusal.
    ASSERT_EQ(post("op/user_maintenance_start_req"), "1");
    server.is_operator_enabled = false;
    // Walks through the registered packets, so a new operator packet is covered without a change
    // here.
    for (const auto* each : server::subject::packets()) {
        if (each->who == server::access::OPERATOR) EXPECT_EQ(post(each->name), "0") << each->name;
    }
    EXPECT_EQ(post("game/data_save_req", {{"user", "new"}}), "0");
}

TEST_F(operator_endpoint, an_upload_needs_the_lock_which_lasts_one_hour) {
    for (const char* path : {"game/data_save_req", "op/data_save_req"}) {
        EXPECT_EQ(post(path, {{"user", "refused"}}), "0") << path;
        post("op/user_maintenance_start_req");
        // 3599 seconds is just inside the hour, and two more make 3601, just past it. The second
        // path therefore starts without a lock again.
        clock.pass(3599);
        EXPECT_EQ(post(path, {{"user", path}, {"update_offline", "0"}}), "1") << path;
        clock.pass(2);
        EXPECT_EQ(post(path, {{"user", "refused"}}), "0") << path;
        // Each accepted upload stores its own path, so the load shows that neither refused upload
        // replaced it.
        EXPECT_TRUE(post("op/data_load_req").ends_with("|unused||user|" + std::string(path) + "|end"));
    }
}

TEST_F(operator_endpoint, a_session_from_before_the_edit_cannot_overwrite_it) {
    post("op/user_maintenance_start_req");
    // The lock shuts out the player's signed session as well, not just other operators.
    EXPECT_EQ(player.send("data_save_req", {{"user", "stale"}}), "0");
    post("game/data_save_req", {{"user", "edited"}});
    post("op/user_maintenance_end_req");
    // Ending the maintenance does not revive the old session. It still holds data from before the
    // edit, so the player has to log in and load first.
    EXPECT_EQ(player.send("data_save_req", {{"user", "stale"}}), "0");

    player.log_in();
    EXPECT_TRUE(player.send("data_load_req").ends_with("|2|user|edited|end")) << "2 forces the server's copy";
    EXPECT_EQ(player.send("data_save_req", {{"user", "played"}}), "1");
}

TEST_F(operator_endpoint, a_pending_reset_is_state_1_and_an_unknown_uid_fails) {
    // The fifth element of the loaded answer is the account's state, and asking for a reset turns
    // it from 0 to 1.
    EXPECT_EQ(split(post("op/data_load_req"), "|").at(4), "0");
    player.send("account_reset_req");
    EXPECT_EQ(split(post("op/data_load_req"), "|").at(4), "1");
    player.uid = "nobody";
    EXPECT_EQ(post("op/data_load_req"), "0");
    EXPECT_EQ(post("op/user_maintenance_start_req"), "0");
}

}  // namespace
