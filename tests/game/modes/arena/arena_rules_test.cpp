/*
 * Checks the arena's rules without a scene: pay, league names, strength factors, countdowns,
 * resending and the parsing of records and ranking pages. The tests put values on both sides of a
 * border and compare the results with short tables. Those that use managers or texts create a
 * world first and fill the tables they need themselves, so none relies on what another test
 * loaded.
 */
#include <gtest/gtest.h>

#include "game/device/lang/lang_mgr.h"
#include "game/modes/arena/opponent/util_npc_make.h"
#include "game/modes/arena/pvp_cooltime_info_mgr.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/arena/pvp_ratio_tables.h"
#include "game/modes/arena/pvp_standard_data_mgr.h"
#include "game/modes/arena/ranking/ranking_connect_mgr.h"
#include "game/modes/arena/scene/response_wait.h"
#include "game/modes/arena/util_battle_log.h"
#include "game/modes/arena/util_battle_ratio_pvp.h"
#include "tests/world.h"

using namespace ns_pvp;

TEST(arena_rules, coins_leagues_and_weakening_change_at_their_borders) {
    world w;
    lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
    // The pay steps up between rounds 3 and 4 and between 9 and 10; round 0, before a run starts,
    // pays nothing.
    for (const auto [round, coins] :
         {std::pair{0, 0}, {1, 75}, {3, 75}, {4, 110}, {9, 145}, {10, 180}, {13, 180}})
        EXPECT_EQ(pvp_mgr::calc_coin_using_round(round), coins) << round;
    // Five leagues make a tier, counted down from 5 to 1: league 6 opens Silver as Silver-5 and
    // league 10 closes it as Silver-1. From 21 to 27 the name has no number, and leagues outside 1
    // to 27 give an empty text.
    for (const auto [league, name] : {std::pair{0, ""},
                                      {1, "Bronze-5"},
                                      {6, "Silver-5"},
                                      {10, "Silver-1"},
                                      {20, "Diamond-1"},
                                      {21, "Master"},
                                      {27, "Master"},
                                      {28, ""}})
        EXPECT_EQ(pvp_mgr::str_league(league, false), name);
    for (const auto [league, ratio] : {std::pair{5, 0.6f}, {6, 0.65f}, {10, 0.65f}, {15, 0.6f}})
        EXPECT_EQ(util_npc_make::calc_weaken_ratio(true, league), ratio) << league;
    // Halves go to the even number: 12.5 becomes 12 and 37.5 becomes 38. The result stays within 0
    // to 100, and infinity counts as 0.
    for (const auto [ratio, percent] :
         {std::pair{0.125f, 12}, {0.375f, 38}, {1.2f, 100}, {-0.3f, 0}, {INFINITY, 0}})
        EXPECT_EQ(pvp_battle_log_data::to_pct(ratio), percent) << ratio;
}

TEST(arena_rules, strength_tables_drop_invalid_rows_and_fall_back) {
    world w;
    // Has to run before the tables are loaded, because it checks the built-in factor.
    EXPECT_FLOAT_EQ(util_battle_ratio_pvp::hp_mul(3), 1.6f) << "without tables";
    local_data_round_ratio::instance().load_data(
        R"({"infos":[{"round":5,"hp_mul":5},{"round":2,"hp_mul":2},{"round":3,"hp_mul":0},{"round":12,"hp_mul":12}]})");
    local_data_stage_ratio::instance().load_data(
        R"({"infos":[{"hero_hp":9,"backpack_potion":0},{"hero_hp":2}]})");
    // The factor is the round's hp_mul times the hero_hp of the valid stage row, 2. The rows with
    // a 0 are dropped, so round 3 has no row and takes the highest one: 12 x 2 = 24. Round 15 does
    // the same, while round 0 takes the lowest: 2 x 2 = 4.
    for (const auto [round, factor] : {std::pair{0, 4}, {2, 4}, {3, 24}, {5, 10}, {15, 24}})
        EXPECT_FLOAT_EQ(util_battle_ratio_pvp::hp_mul(round), factor) << round;
}

TEST(arena_rules, a_league_follows_the_score_and_for_masters_the_rank) {
    world w;
    auto& standards = pvp_standard_data_mgr::instance();
    // The rows go in from the highest league down, so the search can't rely on a rising order.
    standards.add_item({.league = 22, .score = 3100, .ranks = {1, 10}});
    standards.add_item({.league = 21, .score = 3000});
    standards.add_item({.league = 2, .score = 1100});
    standards.add_item({.league = 1, .score = 1000});
    // Below the lowest score there is no league, hence -1. At 3000 points the rank decides: 10 is
    // within 1 to 10 and gives 22, although that row asks for 3100, while 11 and the missing rank
    // 0 give 21. A good rank doesn't lift a low score.
    for (const auto [score, rank, league] :
         {std::tuple{999, 1, -1}, {1099, 1, 1}, {1100, 1, 2}, {3000, 0, 21}, {3000, 10, 22}, {3000, 11, 21}})
        EXPECT_EQ(standards.find_league(score, rank), league) << score << " at rank " << rank;
}

TEST(arena_rules, countdowns_give_the_phase_and_keep_time_over_days) {
    world w;
    auto& countdowns = pvp_cooltime_info_mgr::instance();
    countdowns.set_info_cooltime(100, 5000, 9000);
    EXPECT_TRUE(countdowns.is_ready_ing() && !countdowns.is_playing() && !countdowns.is_shop_ing());
    countdowns.set_info_cooltime(0, 0, 9000);
    EXPECT_TRUE(countdowns.is_settlement_ing());
    // 400,000 seconds are more than four days. After 10.5 of them 399,989.5 remain, which is
    // rounded up to 399,990.
    countdowns.set_info_cooltime(0, 400'000, 403'600);
    w.seconds(10.5f);
    EXPECT_TRUE(countdowns.is_playing() && !countdowns.is_settlement_ing());
    EXPECT_EQ(countdowns.remain_sec_int_end(), 399'990);
}

TEST(arena_rules, a_record_with_missing_or_negative_counts_loads_with_zeros) {
    world w;
    auto& run = pvp_info_mgr::instance();
    ASSERT_TRUE(run.load_from_str(R"({"inven_slot":-1,"shop_show_count":-1})", true));
    // The bitwise or is 0 only if all four counts are 0; a single -1 would set every bit.
    EXPECT_EQ(run.coin() | run.inven_slot() | run.shop_show_count() | run.shop_refresh_count(), 0);
}

TEST(arena_rules, a_wait_resends_twice_and_then_gives_up) {
    using ns_scene_pvp::response_wait;
    // Feeds one second at a time and notes each action other than waiting with its second. Running
    // on to 60 shows that nothing follows the stop.
    const auto actions = [](bool in_is_pending) {
        response_wait wait({.retry_sec = 12, .giveup_sec = 45});
        std::string seen;
        for (int second = 1; second <= 60; ++second) {
            const auto action = wait.update(1, in_is_pending);
            if (action != response_wait::action::WAIT)
                seen += (action == response_wait::action::RESEND ? " resend " : " stop ") +
                        std::to_string(second);
        }
        return seen;
    };
    // Without a pending request each 12 seconds end an attempt: two resends, then the stop at 36.
    // A pending request is never resent and only meets the limit of 45.
    EXPECT_EQ(actions(false), " resend 12 resend 24 stop 36");
    EXPECT_EQ(actions(true), " stop 45");
}

TEST(arena_rules, a_ranking_page_drops_only_its_broken_rows) {
    world w;
    // Bob's last field has four parts where Ann's has five, and Cy's row has 51 where the others
    // have 1 and 2. Both are dropped without taking Ann's row with them.
    const auto rows = ns_ranking::ranking_connect_mgr::ranking_pvp_retrieve(lib_network::response(
        "0|1|a|0|1|1500|6|0,Ann,12,3,7|b|1|2|1400|5|0,Bob,1,1|c|2|51|1000|1|0,Cy,1,1,1|end"));
    ASSERT_EQ(rows.size(), 1u);
    EXPECT_EQ(std::tie(rows[0].name, rows[0].score, rows[0].profile), std::tuple("Ann", 1500, 7));
}
