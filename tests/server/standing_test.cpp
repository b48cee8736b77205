/*
 * Checks what a restricted account or device is told and whether it can still save. A table pairs
 * each restriction with the expected status text and save result, and a fresh service and client
 * are built for each row, so no restriction carries over into the next. A second part follows one
 * ban past its end. The manual clock stands still unless told to pass, which makes the remaining
 * seconds exact.
 */
#include "server/packets/standing.h"

#include <gtest/gtest.h>

#include "tests/server/test_client.h"

using server::standing;

// For each restriction: what the client is told, and whether it can still save.
TEST(standing, a_restricted_account_changes_nothing) {
    // The clock is a local, so it has to be unhooked with clocks::use(nullptr) before the test
    // returns.
    manual_clock clock;
    clocks::use(&clock);
    int64_t now = clocks::utc_seconds();
    struct {
        const char* what;
        std::function<void(server::database&, const std::string& uid)> restrict;
        const char* status;
        const char* saved;
    } const CASES[] = {
        {"nothing", [](auto&, auto&) {}, "0|end|-999|0|0|end|1|0|end|0|end|0|end|-999|0|0|end", "1"},
        {"a ban after a refund", [=](auto& data, auto& uid) { standing::ban(data, uid, now + 60, true); },
         "0|end|60|0|1|end|1|0|end|0|end|0|end|-999|0|0|end", "0"},
        {"a permanent ban", [](auto& data, auto& uid) { standing::ban(data, uid, standing::FOREVER); },
         "0|end|0|1|0|end|1|0|end|0|end|0|end|-999|0|0|end", "0"},
        {"a ban until 2286", [](auto& data, auto& uid) { standing::ban(data, uid, 9'999'999'999); },
         "0|end|0|1|0|end|1|0|end|0|end|0|end|-999|0|0|end", "0"},
        {"a ban that is over", [=](auto& data, auto& uid) { standing::ban(data, uid, now); },
         "0|end|0|0|0|end|1|0|end|0|end|0|end|-999|0|0|end", "1"},
        {"an operator has locked the account",
         [=](auto& data, auto& uid) { standing::close(data, uid, now + 60); },
         "0|end|-999|0|0|end|1|0|end|1|end|0|end|-999|0|0|end", "0"},
        {"a forced relogin", [](auto& data, auto& uid) { standing::ask_to_log_in(data, uid); },
         "0|end|-999|0|0|end|1|0|end|0|end|1|end|-999|0|0|end", "1"},
        {"a ban of the device", [=](auto& data, auto&) { standing::ban_device(data, "phone", now + 60); },
         "0|end|-999|0|0|end|1|0|end|0|end|0|end|60|0|0|end", "1"},
        {"maintenance, soon",
         [](auto& data, auto&) { standing::set_maintenance(data, standing::maintenance::NOTICE); },
         "2|end|-999|0|0|end|1|0|end|0|end|0|end|-999|0|0|end", "1"},
    };
    for (auto& each : CASES) {
        SCOPED_TRACE(each.what);
        server::service service;
        test_client player(service);
        player.sign_up();
        each.restrict(service.data(), player.uid);
        // The client strips the filler element, so the expected text begins with the result and
        // the echoed type.
        EXPECT_EQ(player.send("exception_info_get_req", {{"type", "spin"}, {"device_id", "phone"}}),
                  "1|spin|" + std::string(each.status));
        EXPECT_EQ(player.send("data_save_req", {{"game", "A"}}), each.saved);
    }

    server::service service;
    test_client player(service);
    player.sign_up();
    standing::ban(service.data(), player.uid, now + 60);
    EXPECT_EQ(player.send("ban_end_req"), "0") << "the ban has not expired";
    // This lands exactly on the end of the ban, which already counts as expired.
    clock.pass(60);
    EXPECT_EQ(player.send("ban_end_req"), "1");
    // The group is back to -999 and not 0, so ban_end_req has removed the ban. No type was sent,
    // hence the empty element.
    EXPECT_EQ(player.send("exception_info_get_req"), "1||" + std::string(CASES[0].status));
    clocks::use(nullptr);
}
