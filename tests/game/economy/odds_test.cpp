/*
 * Checks the rules behind the draws: the odds, the guarantees, the tables received from the
 * server, the banners and the mileage that outlives them. The fixture loads the game data, signs a
 * client up with an embedded server and feeds the server's answers to the same handlers the game
 * uses. Tests roll straight from these tables or replace them with hand-written text first. Random
 * results are compared with expected counts within a margin of about four standard deviations. The
 * last two tests need no loaded data and call pure functions.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <map>

#include "game/app/game_loop.h"
#include "game/economy/gacha/pick_connect_mgr.h"
#include "game/economy/gacha/pick_lv_data.h"
#include "game/economy/gacha/pick_prob_data.h"
#include "game/economy/gacha/util_mileage.h"
#include "game/economy/gacha/util_rate_table.h"
#include "game/economy/gacha/util_roll.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/net/http/response.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "tests/server/test_client.h"
#include "tests/world.h"

namespace {

using namespace ns_pick;
using page = pick_enum::index;

// The shipped odds and this week's banner, as the embedded server sends them.
struct odds : testing::Test {
    // The order matters: the game data has to be loaded and the client signed up before the
    // answers are requested and read. The world and the service are members, so they exist before
    // this body runs.
    odds() {
        game_loop::load_without_login();
        client.sign_up();
        receive_odds(client.send("pick_prob_get_req"));
        receive_banners(client.send("pickup_soldier_config_get_req"));
    }

    // Takes the message text without its leading "0|", so a test can pass on an answer of the
    // server or write a table by hand. The handler stores the table only if it is valid.
    static void receive_odds(const std::string& in_text) {
        pick_connect_mgr::instance().onPickProbGetAns(lib_network::response("0|" + in_text));
    }
    static void receive_banners(const std::string& in_text) {
        pick_connect_mgr::instance().onPickupSoldierConfigGetAns(lib_network::response("0|" + in_text));
    }
    static int grade_of(int in_soldier) {
        return static_cast<int>(ns_unit::soldier::soldier_mgr::instance().get_grade(in_soldier));
    }

    world w;
    server::service service;
    test_client client{service};
};

// Rolls many single draws and compares them with the odds worked out by hand, then compares the
// popup's percentages with the same odds. A difference between what is rolled and what is shown
// fails one of the two checks.
TEST_F(odds, single_draws_match_the_table_and_the_odds_popup) {
    const int featured = pickup_soldier_mgr::instance().get_soldier_index(page::SOLDIER_PICKUP_1);
    const struct {
        page where;
        int draws;
        double total, featured_share;
    } cases[] = {{page::SOLDIER_NORMAL, 200'000, 99, 0}, {page::SOLDIER_PICKUP_1, 20'000, 100, 1}};
    // Indexed by grade: the share of the grade divided by its number of soldiers. The 6, 8 and 6
    // soldiers make the 20 expected below. The shares add up to 99, which is the total for the
    // normal page. On the banner page, the featured soldier gets the missing 1 on top.
    constexpr double PERCENT_PER_SOLDIER[] = {62.0 / 6, 33.0 / 8, 4.0 / 6};

    for (const auto& [where, draws, total, featured_share] : cases) {
        std::map<int, int> counts;
        for (int i = 0; i < draws; ++i)
            ++counts[util_roll::make_results({where, pick_enum::count_type::COUNT_1}).items().at(0).index()];
        ASSERT_EQ(counts.size(), 20u);

        for (const auto& row : rate::util_rate_table::make(where).rows) {
            // Rows with a negative index name no soldier, so there is no count to compare them
            // with.
            if (row.soldier_index < 0) continue;
            const double p =
                (PERCENT_PER_SOLDIER[row.grade] + (row.soldier_index == featured) * featured_share) / total;
            // For the featured soldier p is (0.667 + 1) / 100, about 1.67%. That means 333 of
            // 20,000 draws, with a margin of about 72.
            EXPECT_NEAR(counts[row.soldier_index], draws * p, 4 * std::sqrt(draws * p * (1 - p)))
                << row.soldier_index;
            EXPECT_NEAR(row.percent, 100 * p, 1e-4) << row.soldier_index;
        }
    }
}

TEST_F(odds, the_tenth_draw_is_guaranteed_only_after_nine_of_grade_b) {
    int rescued = 0, ordinary_tenths = 0;
    for (int i = 0; i < 2000; ++i) {
        const auto results =
            util_roll::make_results({page::SOLDIER_NORMAL, pick_enum::count_type::COUNT_10}).items();
        ASSERT_EQ(results.size(), 10u);
        // The range stops before the last result, which is the one the guarantee may change.
        // Results have to stay in the order drawn for this to work.
        const bool were_all_b = std::all_of(results.begin(), results.end() - 1,
                                            [](const auto& in) { return grade_of(in.index()) == 0; });
        const bool is_tenth_b = grade_of(results.back().index()) == 0;
        EXPECT_FALSE(were_all_b && is_tenth_b);
        rescued += were_all_b;
        ordinary_tenths += is_tenth_b;
    }
    // Nine of grade 0 in a row have a chance of (62 / 99)^9, about 1.5%, so roughly 30 of the 2000
    // runs should need the guarantee. Without this check, the test could pass without meeting the
    // case.
    EXPECT_GT(rescued, 10);
    // A tenth draw of grade 0 is fine after a better one. About 1230 are expected, and far fewer
    // would mean that the guarantee also acts when it is not needed.
    EXPECT_GT(ordinary_tenths, 1000);
}

TEST_F(odds, jewel_draws_match_the_table_and_ten_hold_one_of_the_fourth_tier) {
    // Tiers count from zero, so 3 is the fourth.
    constexpr int TEN_DRAWS = 2000, GUARANTEED_TIER = 3;
    constexpr double PROB_BY_TIER[] = {0.40, 0.35, 0.18, 0.06, 0.01};
    std::map<int, int> counts;  // of the nine ordinary draws
    for (int i = 0; i < TEN_DRAWS; ++i) {
        const auto results = util_roll::make_results({page::JEWEL_NORMAL, pick_enum::count_type::COUNT_10});
        ASSERT_EQ(results.count(), 10);
        int best = 0;
        for (int position = 0; const auto& result : results.items()) {
            const auto jewel =
                ns_jewel::jewel_mgr::instance().make_jewel_info_using_reward_index(result.index());
            best = std::max(best, static_cast<int>(jewel->tier));
            // Only the first nine are counted, because the guarantee can lift the tenth and would
            // distort the odds. The position advances on every pass, also when nothing is counted.
            if (position++ < 9) ++counts[static_cast<int>(jewel->tier)];
        }
        ASSERT_GE(best, GUARANTEED_TIER);
    }
    constexpr int DRAWS = TEN_DRAWS * 9;
    for (int tier = 0; const double p : PROB_BY_TIER)
        EXPECT_NEAR(counts[tier++], DRAWS * p, 4 * std::sqrt(DRAWS * p * (1 - p)));
}

// A single roll over records can miss and then gives a null pointer, while a weight group gives an
// index, or -1 if it is empty. Index 7 is added twice, so its weights add up to 3 of 4.
TEST_F(odds, probability_lists_skip_empty_records_and_can_miss) {
    const std::vector<pick_prob_common_data> records = {{1, 0}, {2, 0.25f}};
    pick_prob_weight_group group;
    EXPECT_EQ(group.random_index(), -1);
    for (const auto& [index, weight] : {std::pair{4, 0}, {7, 1}, {9, 1}, {7, 2}})
        group.add_weight(index, weight);

    std::map<int, int> counts;
    for (int i = 0; i < 4000; ++i) {
        if (const auto* record = roll_prob_data(records)) ++counts[record->index];
        ++counts[group.random_index()];
    }
    // Only 2, 7 and 9 may turn up. The records with no chance or weight, 1 and 4, must not, and
    // neither may -1 once the group has weights.
    EXPECT_EQ(counts.size(), 3u);
    EXPECT_NEAR(counts[2], 1000, 120);
    EXPECT_NEAR(counts[7], 3000, 120);
    EXPECT_EQ(records[1].str_prob(), "index 2 : 25%");
}

TEST_F(odds, a_level_table_finds_the_first_row_of_a_level) {
    local_lv_data_base table("pick_lv");
    // Level 2 has two rows and only the first carries a reward, so a lookup that returned the last
    // one would fail the check for 50. A row without reward fields still loads, and a missing
    // level gives null.
    ASSERT_TRUE(table.load_data(R"({"infos":[{"l":1},{"l":2,"p_c":30,"r_t":0,"r_i":1,"r_v":50},{"l":2}]})"));
    EXPECT_FALSE(table.get_data(1)->reward().is_valid());
    EXPECT_EQ(table.get_data(2)->reward().value(), 50);
    EXPECT_FALSE(table.get_data(3));
}

TEST_F(odds, a_row_that_gives_nothing_is_rolled_again) {
    // Grades 7 and 99 hold 99 of the 100 parts for the normal page and yield no soldier here. Each
    // such roll must be repeated, so that the batch still has its 50 results, all of them grade 2.
    receive_odds("1|0|3|7|90|0|3|99|9|0|3|2|1|1|3|1|100|end|0|7|0|100|1|7|3|100|end");  // there is no grade 7
    const auto results =
        util_roll::make_results({page::SOLDIER_NORMAL, pick_enum::count_type::COUNT_BATCH, 50});
    ASSERT_EQ(results.count(), 50);
    int new_soldiers = 0;
    for (const auto& result : results.items()) {
        EXPECT_EQ(grade_of(result.index()), 2);
        const bool is_new = result.type() == ns_reward::reward_enum::type::SOLDIER;
        EXPECT_EQ(result.value(), is_new ? 1 : 60);
        new_soldiers += is_new;
    }
    // Grade 2 has six soldiers. A soldier drawn earlier in the same batch already counts as owned
    // for the later draws, which then give 60 pieces. Otherwise more than six would be new.
    EXPECT_EQ(new_soldiers, 6);
}

// In turn, the tables lack the second channel, name channel 2 in its place, use grade 100, have a
// weight of 0, and use reward type 0. The jewel part is sound in all of them.
TEST_F(odds, a_broken_table_is_refused_and_the_old_one_stays) {
    const std::string jewels = "|end|0|7|0|100|1|7|3|100|end";
    for (const char* soldiers : {"0|3|0|100", "0|3|0|100|2|3|1|100", "0|3|100|100|1|3|1|100",
                                 "0|3|0|0|1|3|1|100", "0|0|0|100|1|3|1|100"}) {
        receive_odds("1|" + std::string(soldiers) + jewels);
        // Each broken table has one row for the normal page, so a size of 4 can only come from the
        // table received before.
        EXPECT_EQ(pick_prob_mgr::instance().get_row_list(pick_enum::prob_channel::SOLDIER_NORMAL).size(), 4u)
            << soldiers;
    }
}

TEST_F(odds, only_started_banners_take_the_five_pages) {
    // For each soldier the text gives an on flag, the seconds until the start and the seconds
    // until the end. 301 has not started and gets no page. 302 takes the first page although it is
    // switched off. 303 is over. 304, 305, 306 and 201 fill the other pages, and 202 finds none
    // left.
    receive_banners(
        "1|301|1|30|90|302|0|0|90|303|1|0|0|304|1|0|90|305|1|0|90|306|1|0|90|201|1|0|90|202|1|0|90|end");
    const auto& banners = pickup_soldier_mgr::instance();
    EXPECT_EQ(banners.get_item(301)->pick_index, page::NONE);
    EXPECT_EQ(banners.get_soldier_index(page::SOLDIER_PICKUP_1), 302);
    // 302 holds the first page but is switched off, so the first running banner is on the second.
    EXPECT_EQ(banners.pick_index_ing_first(), page::SOLDIER_PICKUP_2);
    EXPECT_EQ(banners.get_soldier_index(page::SOLDIER_PICKUP_5), 201);
    EXPECT_FALSE(banners.get_item(303) || banners.get_item(202));
}

TEST_F(odds, the_server_always_runs_one_banner_and_rotates_through_the_s_grade) {
    std::set<int> featured;
    for (int week = 0; week < 6; ++week) {
        const auto& banners = pickup_soldier_mgr::instance();
        ASSERT_TRUE(banners.is_pickup_ing(page::SOLDIER_PICKUP_1));
        featured.insert(banners.get_soldier_index(page::SOLDIER_PICKUP_1));
        // Moves the clock exactly to the end of the current banner. The next answer must already
        // contain a running one, so a gap between two weeks would fail the assertion above.
        w.clock.pass(banners.items().at(0).remain_sec_end);
        client.log_in();
        receive_banners(client.send("pickup_soldier_config_get_req"));
    }
    EXPECT_EQ(featured, (std::set{301, 302, 303, 304, 305, 306}));
}

// Decides what happens to mileage whose banner ended at 100. It stays if the owner is still
// listed, even behind another banner. It carries over to an active banner that began before the
// end, so a start of 99 qualifies and 100 does not. Without an owner, the start does not matter.
// In the other cases it is converted.
TEST(pickup_mileage, stays_carries_over_or_converts) {
    using util_mileage::decision;
    const struct {
        int owner;
        std::vector<pickup_period> periods;
        decision expected;
    } cases[] = {{301, {{302, true, 50, 200}, {301, true, 0, 100}}, decision::NONE},
                 {301, {{302, true, 99, 200}}, decision::CARRY},
                 {301, {{302, true, 100, 200}}, decision::CONVERT},
                 {301, {{302, false, 50, 200}}, decision::CONVERT},
                 {-1, {{302, true, 100, 200}}, decision::CARRY},
                 {301, {}, decision::CONVERT}};
    for (const auto& [owner, periods, expected] : cases) {
        // A fresh period starts with the index -1, which has to remain unless the decision is to
        // carry over.
        pickup_period next;
        EXPECT_EQ(util_mileage::decide(owner, 100, periods, next), expected);
        EXPECT_EQ(next.soldier_index, expected == decision::CARRY ? 302 : -1);
    }
}

TEST(rate_table, lists_the_featured_soldier_first_and_orders_nearly_equal_rows_by_grade) {
    using namespace rate;
    constexpr auto NORMAL = pick_enum::prob_channel::SOLDIER_NORMAL;
    constexpr auto SOLDIER = ns_reward::reward_enum::type::SOLDIER;
    // Lists grade 2 in falling order to show that the table sorts by itself. Grades 0 and 99 have
    // no soldiers, so their rows appear with the index -1.
    const auto pool = [](int in_grade) {
        return in_grade == 2   ? std::vector{303, 302, 301}
               : in_grade == 1 ? std::vector{201}
                               : std::vector<int>{};
    };
    // The 3 percent of grade 2 are split among three soldiers, and 302 gets the 5 of row 99 on
    // top, which makes 6. Soldier 201 is ahead of 301 and 303 by a rounding error only, so the
    // higher grade comes first.
    const auto table = util_rate_table::make_table(pick_rate_enum::content_type::SOLDIER_PICKUP,
                                                   {{NORMAL, SOLDIER, 99, 5},
                                                    {NORMAL, SOLDIER, 1, 1.0000002f},
                                                    {NORMAL, SOLDIER, 2, 3},
                                                    {NORMAL, SOLDIER, 0, 91}},
                                                   pool, {302, 2});

    std::vector<std::pair<int, int>> rows;
    for (const auto& row : table.rows) rows.emplace_back(row.soldier_index, std::lround(row.percent));
    EXPECT_EQ(rows, (decltype(rows){{302, 6}, {-1, 91}, {301, 1}, {303, 1}, {201, 1}, {-1, 5}}));
    // The listed rows add up to 105, because the 5 percent appear both within 302 and in their own
    // last row. The total has to count them once.
    EXPECT_NEAR(table.percent_total(), 100, 1e-3);
}

}  // namespace
