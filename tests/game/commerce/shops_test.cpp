/*
 * Checks what a shop row costs, grants and allows, and which rows a player gets to see. Most tests
 * use five small rows that SetUp() loads in place of the trading shop's own, while the other shops
 * keep their shipped rows. Purchases go through shop_mgr, which takes the payment, grants the
 * reward and counts the purchase in the category's store; the tests compare the balances and
 * counts after it. The last test loads the shipped trading rows back and walks through the
 * catalogue.
 */
#include <gtest/gtest.h>

#include "engine/base/format_text.h"
#include "game/commerce/purchases/iap_data.h"
#include "game/commerce/shops/shop_info_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/commerce/shops/shop_pvp_mgr.h"
#include "game/commerce/shops/util_buy.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/save/stores/user_info_mgr.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

namespace {

using namespace ns_shop;
using enum shop_enum::category;
using reward_type = ns_reward::reward_enum::type;

struct shops_test : testing::Test {
    // Rows of the trading shop, which is always open. All cost rubies and give summon keys, but for 4 and 5.
    void SetUp() override {
        // Row 1 has a limit of 5 and a daily reset, row 3 is disabled, and rows 2 and 4 belong to
        // one show type each. A row without "t" is shown under any show type, and one without
        // "b_c" has no limit of its own.
        ASSERT_TRUE(ns_shop::local_data<TRADING>::instance().load_data(R"({"infos":[
            {"i":1, "c_t":1, "c":41, "b_c":5, "b_e":1, "rs_t":1, "r_t":0, "r_i":8, "r_v":2},
            {"i":2, "c_t":1, "c":1, "b_e":1, "rs_t":2, "r_t":0, "r_i":8, "r_v":1, "t":0},
            {"i":3, "c_t":1, "c":1, "b_e":0, "r_t":0, "r_i":8, "r_v":1},
            {"i":4, "c_t":1, "c":7, "b_e":1, "r_t":9, "r_i":0, "r_v":1, "t":1},
            {"i":5, "c_t":9999, "c":1, "b_c":1, "b_e":1, "r_t":0, "r_i":12, "r_v":3}]})"));
    }
    const shop_data& row(int in_index) { return *shops.get_data(TRADING, in_index); }

    // Declared first, so the player is logged in before the references to the managers are taken.
    logged_in_player player;
    shop_mgr& shops = shop_mgr::instance();
    ns_user::user_info_mgr& user = ns_user::user_info_mgr::instance();
};

TEST_F(shops_test, the_affordable_count_is_exact_and_within_the_limit) {
    const struct {
        // At 41 rubies each, 122 pay for two and 123 for exactly three. 9999 would pay for 243,
        // which the limit cuts to 5; row 2 has no limit and stops at 1000.
        int index, held, count;
    } CASES[] = {{1, 40, 0}, {1, 41, 1}, {1, 122, 2}, {1, 123, 3}, {1, 9999, 5}, {2, 9999, 1000}};
    for (const auto& each : CASES) {
        given(format_text("goods RUBY {}", each.held));
        EXPECT_EQ(shops.calc_buy_count_max(row(each.index)), each.count) << each.held;
    }
}

TEST_F(shops_test, a_refused_purchase_changes_nothing_and_a_failed_grant_is_refunded) {
    given("goods RUBY 200");
    // Three for 123 rubies leave 77 and give six keys. A further three would make 6 of 5; a
    // further two fit the limit but cost 82.
    ASSERT_TRUE(shops.buy(&row(1), 3));
    EXPECT_FALSE(shops.buy(&row(1), 3)) << "beyond the limit";
    EXPECT_FALSE(shops.buy(&row(1), 2)) << "too dear";
    EXPECT_FALSE(shops.buy(&row(1), -1));
    // The 14 rubies are there, so this one fails only at the grant. The balance and the count must
    // return to what they were.
    EXPECT_FALSE(shops.buy(&row(4), 2)) << "a trophy, which nothing grants";
    EXPECT_EQ(user.star(), 77);
    EXPECT_EQ(user.pick_key_soldier(), 6);
    EXPECT_EQ(shops.str_buy_count(row(1)), "3/5");
    EXPECT_EQ(shops.get_buy_count(row(4)), 0);
}

TEST_F(shops_test, an_ad_reward_buys_its_row_without_payment) {
    ns_reward::reward_data_list given;
    const ns_reward::reward_data ad_reward(reward_type::AD_SHOP_TRADING, 5, 1);
    EXPECT_TRUE(ns_reward::reward_mgr::instance().take(ad_reward, "ad", false, given));
    // The row's limit of 1 holds for rewards too, although no payment is involved.
    EXPECT_FALSE(ns_reward::reward_mgr::instance().take(ad_reward, "ad", false, given)) << "sold out";
    EXPECT_EQ(user.get_goods(ns_goods::goods_enum::goods_type::PICK_KEY_JEWEL), 3);
}

TEST_F(shops_test, only_enabled_rows_of_the_current_show_type_are_shown) {
    // By default row 2 is left out for its show type. Type 0 brings it in, while row 4, of type 1,
    // stays hidden in both lists.
    EXPECT_EQ(shops.get_shown_rows(TRADING), (std::vector{&row(1), &row(5)}));
    shops.set_show_type(TRADING, 0);
    EXPECT_EQ(shops.get_shown_rows(TRADING), (std::vector{&row(1), &row(2), &row(5)}));
}

TEST_F(shops_test, only_players_who_can_own_dia_see_what_costs_some) {
    const size_t others = shops.get_shown_rows(MILEAGE).size();
    given("server_dia 1");
    EXPECT_EQ(shops.get_shown_rows(MILEAGE).size(), others + 1);
}

TEST_F(shops_test, a_reset_forgets_only_rows_of_its_type_and_the_record_keeps_its_form) {
    auto& store = *shop_mgr::get_info_mgr(TRADING);
    // Row 1 resets daily and row 2 does not, while 77 is in no table and must survive, since its
    // reset type is unknown.
    for (const int index : {1, 2, 77}) store.add_buy_count(index, 2);
    shops.reset_items(shop_enum::reset_type::DAILY);
    // record_count stays at 6, three rows with two purchases each, because a reset does not lower
    // it. The text is compared whole, as saved games have to stay readable.
    EXPECT_EQ(store.save_to_str(),
              R"({"items":{"2":{"category_":0,"index_":2,"buy_count_e_":2},)"
              R"("77":{"category_":0,"index_":77,"buy_count_e_":2}},"record_count":6,"period":0})");
}

TEST_F(shops_test, the_arena_shop_restocks_an_hour_before_each_season_but_the_first) {
    using ns_shop_pvp::shop_pvp_mgr;
    const shop_data& seasonal = *shops.get_data(PVP, 202);
    shop_mgr::get_info_mgr(PVP)->set_period(0);  // the lobby has learned the real one
    shops.add_buy_count(seasonal, 1);
    // From period 0 the first check reports a change but keeps the count. After it, one second
    // above the hour does nothing, and 3600 seconds clear the count.
    EXPECT_TRUE(shop_pvp_mgr::check_period(0, 4, 0));
    EXPECT_FALSE(shop_pvp_mgr::check_period(0, 5, 3601));
    EXPECT_EQ(shops.get_buy_count(seasonal), 1);
    EXPECT_TRUE(shop_pvp_mgr::check_period(0, 5, 3600));
    EXPECT_EQ(shops.get_buy_count(seasonal), 0);
}

TEST_F(shops_test, only_the_first_copy_of_a_missing_soldier_stays_a_soldier) {
    ns_reward::reward_data_list three;
    three.add_item({reward_type::SOLDIER, 301, 3});
    const auto missing = util_buy::convert_soldier_owned(three);
    EXPECT_EQ(missing.get_value_int(reward_type::SOLDIER, 301), 1);
    // The first copy stays a soldier and each of the other two becomes 60 pieces. Once the soldier
    // is owned, all three turn into pieces, which makes 180 and a single entry.
    EXPECT_EQ(missing.get_value_int(reward_type::SOLDIER_PIECE, 301), 120);
    given("soldier 301");
    const auto owned = util_buy::convert_soldier_owned(three);
    EXPECT_EQ(owned.count(), 1);
    EXPECT_EQ(owned.get_value_int(reward_type::SOLDIER_PIECE, 301), 180);
}

TEST_F(shops_test, every_shipped_row_has_a_price_and_a_picture_and_agrees_with_the_server_on_its_limit) {
    // Without a text, load_data() brings the shipped rows back in place of those from SetUp().
    ASSERT_TRUE(ns_shop::local_data<TRADING>::instance().load_data());
    for (const auto category : {TRADING, SOLDIER_SHOP, PVP, VELL_SHOP, MILEAGE, MILEAGE_PICKUP}) {
        for (const int index : shops.get_index_list(category)) {
            const shop_data& each = *shops.get_data(category, index);
            if (!each.is_valid()) continue;
            SCOPED_TRACE(index);
            EXPECT_TRUE(each.cost_data().is_valid());
            EXPECT_TRUE(ns_reward::reward_mgr::instance().get_pic(each.reward_data()));
            // Rows paid in DIA are also products with terms of their own. If the two limits or
            // reset types differed, the shop would offer what the purchase then refuses, or the
            // other way round.
            if (!each.is_cost_dia()) continue;
            const auto& terms = ns_iap::local_iap_data::instance().get_data(each.dia_product_id)->terms();
            EXPECT_EQ(terms.buy_count_limit, each.buy_count_limit);
            EXPECT_EQ(terms.reset_type, each.reset_type);
        }
    }
}

}  // namespace
