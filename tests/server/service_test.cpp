#include "server/service.h"

#include <gtest/gtest.h>

#include "tests/server/test_client.h"

namespace {
struct service_test : testing::Test {
    service_test() { clocks::use(&clock); }
    ~service_test() override { clocks::use(nullptr); }
    set_clock clock;
    server::service service;
    test_client player{service};
};
}  // namespace

TEST_F(service_test, gives_back_what_a_player_saved) {
    player.begin();
    EXPECT_EQ(player.ask("data_load_req", {{"utc", "9"}}), "1|1|-|0|end");
    EXPECT_EQ(player.ask("data_save_req", {{"db_idx", "0"}, {"game", "A"}, {"hero", "B"}}), "1");
    EXPECT_EQ(player.ask("data_save_req", {{"db_idx", "0"}, {"hero", "C"}}), "1");
    EXPECT_EQ(player.ask("data_load_req", {{"utc", "9"}}), "1|1|2022-09-29 07:13|0|game|A|hero|C|end");
}
