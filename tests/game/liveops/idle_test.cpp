/*
 * Checks what a player earns while away, from the bare arithmetic up to complete claims against
 * the embedded server. The first tests call the manager with seconds and rates. The later ones
 * move timestamps in the server's database, send a time request and let half a second of game time
 * pass for the answer and the payment. Carried fractions, pending ad minutes and the paid-until
 * mark live in the info manager and must survive saving, so several tests write and reload it
 * midway.
 */
#include "game/economy/goods/goods_type.h"
#include "game/liveops/idle/offline_mode_connect_mgr.h"
#include "game/liveops/idle/offline_mode_info_mgr.h"
#include "game/liveops/idle/offline_mode_mgr.h"
#include "server/database.h"
#include "tests/game/liveops/liveops_fixture.h"
#include "tests/support/slow_disk.h"

namespace {

struct idle_test : liveops_fixture {
    static auto& idle() { return ns_offline_mode::offline_mode_mgr::instance(); }
    static auto& info() { return ns_offline_mode::offline_mode_info_mgr::instance(); }
    static auto& requests() { return ns_offline_mode::offline_mode_connect_mgr::instance(); }

    void wait_an_hour_at_stage_3() {  // 120 gold an hour
        given("cleared 3");
        // Moves the account's creation back instead of running the clock. Without a claim row the
        // server counts from that moment, so an hour is waiting at once.
        server.data().change("UPDATE accounts SET made = made - 3600");
    }
};

}  // namespace

TEST_F(idle_test, fractions_carry_over_so_three_claims_give_16_17_17) {
    // The rate is per minute, so 600 seconds earn 16.67 gold. The first claim pays 16 and carries
    // 0.67, the second has 17.33 and pays 17, the third reaches 17 with nothing left, and the
    // fourth starts over at 16.
    const ns_offline_mode::offline_mode_mgr::rate_list rates{{goods::GOLD, 100.0 / 60}};
    for (const int gold : {16, 17, 17, 16}) {
        EXPECT_EQ(idle().make_reward_list(600, rates, true).items().at(0).value_int(), gold);
        idle().commit_carry(600, rates);
        // The carry goes through the save format on each round, so a fraction lost in saving would
        // break the series.
        ASSERT_TRUE(info().load_from_data(info().save_to_data()));
    }
}

TEST_F(idle_test, time_has_a_minimum_and_a_cap_and_ad_minutes_come_on_top) {
    // Below ten minutes the result is -1, and seconds are cut to whole minutes: 659 gives 10.
    // 50,000 seconds would be 833 minutes and stop at the cap of 720.
    EXPECT_EQ(idle().calc_minute_total(599), -1);
    EXPECT_EQ(idle().calc_minute_total(659), 10);
    EXPECT_EQ(idle().calc_minute_total(50'000), 720);
    info().set_pending_bonus_minute(120);
    // The bonus is added after the cap, 720 + 120, but does not lift a time below the minimum.
    EXPECT_EQ(idle().calc_minute_total(50'000), 840);
    EXPECT_EQ(idle().calc_minute_total(599), -1);
}

TEST_F(idle_test, a_full_night_pays_the_last_cleared_stage_and_splits_the_stones) {
    given("cleared 5");
    // Only the sum of the three kinds is fixed, as each stone's kind is drawn separately.
    const auto stones = [] {
        return owned(goods::EQUIPMENT_HERO_LEVELUP_ATK) + owned(goods::EQUIPMENT_HERO_LEVELUP_DEF) +
               owned(goods::EQUIPMENT_HERO_LEVELUP_HIT);
    };
    const int gold_before = owned(goods::GOLD), stones_before = stones();
    // Had the refused claim kept its carry of 0.5, the next one would reach 2.0 boxes and leave 0
    // instead of 0.5.
    EXPECT_FALSE(with_failing_grants([] { return idle().do_process(50'000, 0); }));
    EXPECT_EQ(info().get_carry(static_cast<int>(goods::JEWEL_BOX)), 0);

    ASSERT_TRUE(idle().do_process(50'000, 0));
    // 50,000 seconds are capped at 12 hours, here at 200 gold and 2 stones an hour.
    EXPECT_EQ(owned(goods::GOLD), gold_before + 12 * 200);
    EXPECT_EQ(stones(), stones_before + 12 * 2);
    EXPECT_NEAR(info().get_carry(static_cast<int>(goods::JEWEL_BOX)), 0.5, 1e-6);  // one in eight hours
}

// Otherwise a kill in between would lose the hours.
TEST_F(idle_test, a_claim_is_on_disk_before_the_server_restarts_its_count) {
    wait_an_hour_at_stage_3();
    // Lets earlier writes finish, so that a difference from the snapshot stems from the claim.
    game.w.seconds(1);
    const auto before = game.w.files.files;
    slow_disk disk(game.w);
    // Stays empty if the request never arrives, which fails the last check as well.
    std::optional<bool> is_written;
    server.on_response = [&](std::string_view in_packet, http_response&) {
        if (in_packet == "offline_time_set_req") is_written = game.w.files.files != before;
    };
    ASSERT_TRUE(requests().time_get(true));
    game.w.seconds(0.5f);
    EXPECT_EQ(is_written, true);
}

TEST_F(idle_test, an_ad_is_paid_once_although_a_request_for_the_time_is_under_way) {
    wait_an_hour_at_stage_3();
    const int gold = owned(goods::GOLD);
    ASSERT_TRUE(requests().time_get(false));
    ASSERT_TRUE(idle().do_process_after_ad(120));
    // A second request is refused while the first is still under way.
    EXPECT_FALSE(requests().time_get(false));
    game.w.seconds(0.5f);
    // One hour away plus 120 ad minutes makes three hours at 120 gold, paid once.
    EXPECT_EQ(owned(goods::GOLD), gold + 3 * 120);
    EXPECT_EQ(info().pending_bonus_minute(), 0);

    server.data().change("UPDATE idle_claims SET claimed = claimed - 3600");
    // Without this the paid-until mark could hold back the payment, and the test would prove
    // nothing about a plain time request.
    info().set_paid_until(0);
    ASSERT_TRUE(requests().time_get(false));
    game.w.seconds(0.5f);
    EXPECT_EQ(owned(goods::GOLD), gold + 3 * 120) << "it was no claim";
}

TEST_F(idle_test, a_claim_whose_report_was_lost_is_not_paid_again) {
    wait_an_hour_at_stage_3();
    ASSERT_TRUE(given("quest Q07"));
    const int gold = owned(goods::GOLD);
    for (int attempt = 0; attempt < 2; ++attempt) {
        ASSERT_TRUE(requests().time_get(true));
        game.w.seconds(0.5f);
        EXPECT_EQ(owned(goods::GOLD), gold + 120);
        EXPECT_TRUE(given("counted Q07 1"));
        // The server forgets the claim and offers the same hour again. Only the player's reloaded
        // record can now tell that it was paid.
        server.data().change("DELETE FROM idle_claims");
        ASSERT_TRUE(info().load_from_data(info().save_to_data()));
    }
}

TEST_F(idle_test, a_saved_record_drops_impossible_values) {
    // A negative index, a carry of zero and a carry of 1e15 are dropped, and the negative bonus
    // becomes 0. Only the 0.25 is kept.
    ASSERT_TRUE(
        info().load_from_str(R"({"carry_list":[{"goods_index":-1,"carry":0.5},{"goods_index":1,"carry":0},)"
                             R"({"goods_index":0,"carry":0.25},{"goods_index":7,"carry":1e15}],)"
                             R"("pending_bonus_minute":-5})"));
    EXPECT_EQ(info().save_to_str(),
              R"({"carry_list":[{"goods_index":0,"carry":0.25}],"pending_bonus_minute":0,"paid_until":0})");
    ASSERT_TRUE(info().load_from_str(R"({"pending_bonus_minute":900000000})"));
    EXPECT_LE(info().pending_bonus_minute(), 24 * 60) << "a claim draws each stone by itself";
}
