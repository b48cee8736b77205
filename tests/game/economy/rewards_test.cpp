/*
 * Checks how rewards are granted, paid for, written as text and shown on screen. The fixture loads
 * the game data without a login and collects what was granted in one list, which grows from call
 * to call. Most tests set balances with text commands, grant or pay through the managers and then
 * read the stores directly. Tables of cases often run against the same balance, so a case depends
 * on what the earlier ones left. The last tests build small pieces of interface and watch them
 * follow these events.
 */
#include <gtest/gtest.h>

#include <climits>

#include "engine/scene/node.h"
#include "game/app/game_loop.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/goods/payment.h"
#include "game/economy/goods/util_str.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/economy/rewards/screens/amount_slider.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/economy/rewards/screens/reward_fly_effect.h"
#include "game/meta/hero_gear/jewels/jewel_data.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "tests/given/given.h"
#include "tests/world.h"

namespace {

using namespace ns_reward;
using ns_goods::goods_mgr;
using ns_unit::soldier::soldier_info_mgr_my;
using ns_user::user_info_mgr;
using goods = ns_goods::goods_enum::goods_type;
using run_goods = ns_goods::goods_enum::goods_type_etc;
using reward_type = reward_enum::type;
using mark = reward_enum::receive_type;

struct rewards : testing::Test, owner {
    rewards() { game_loop::load_without_login(); }

    // Grants one reward and adds what really arrived to the shared list. A test that wants to look
    // at a single grant has to reset the list first.
    bool take(const reward_data& in_reward, bool in_is_check_max = false) {
        return reward_mgr::instance().take(in_reward, "test", in_is_check_max, granted);
    }

    world w;
    reward_data_list granted;
};

TEST_F(rewards, a_shortage_shows_in_the_digits) {
    const auto text_of = [](int in_owned, int in_needed, bool in_is_exact) {
        const auto [owned, needed] =
            ns_goods::util_str::str_owned_and_needed(in_owned, in_needed, in_is_exact);
        return owned + "/" + needed;
    };
    EXPECT_EQ(text_of(2500, 3000, false), "2.5K/3K");
    EXPECT_EQ(text_of(2500, 3000, true), "2500/3000");
    // Shortened, 2996 could hardly be told from 3000, so both numbers are written out although no
    // exact text was asked for. With 2500, the short form already shows the shortage.
    EXPECT_EQ(text_of(2996, 3000, false), "2996/3000");
    EXPECT_EQ(text_of(3000, 3000, false), "3K/3K");
}

TEST(reward_data_list, merging_rounds_up_and_keeps_the_first_mark) {
    reward_data_list list;
    // An amount of zero is refused, which leaves the list empty and therefore invalid.
    EXPECT_FALSE(list.add_item({goods::GOLD, 0}));
    EXPECT_FALSE(list.is_valid());
    list.add_item({goods::GOLD, 1.5}, true, mark::FIRST);
    list.add_item({goods::RUBY, 1}, true);
    list.add_item({goods::GOLD, 1.2}, true, mark::CLEAR);
    list.add_item({goods::GOLD, 10}, false);

    ASSERT_EQ(list.count(), 3);
    // Merging adds before it rounds: 1.5 + 1.2 = 2.7, which becomes 3. Rounding the parts first
    // would give 4. The last gold entry was added without merging and stays separate, so there are
    // three entries and 13 gold in total.
    EXPECT_EQ(list.items()[0].value(), 3);
    EXPECT_EQ(list.items()[0].receive_type(), mark::FIRST);
    EXPECT_EQ(list.get_value_total(reward_type::GOODS, 0), 13);
    // A clone keeps the rewards but not their marks.
    EXPECT_EQ(list.clone().items()[0].receive_type(), mark::NONE);
}

TEST_F(rewards, a_mixed_list_reaches_the_real_stores) {
    // Food belongs to a run, so one has to be started before its amount can be read and increased.
    ASSERT_TRUE(given("run 2"));
    const int food = ns_stage::stage_info_mgr::instance().food();
    const reward_data mixed[] = {{goods::GOLD, 1500},
                                 {goods::RUBY, 40},
                                 {goods::DIA, 7},
                                 {goods::EQUIPMENT_HERO_LEVELUP_RANDOM, 5},
                                 {reward_type::EQUIPMENT, 0, 1},
                                 {reward_type::SOLDIER, 301, 1},
                                 {reward_type::SOLDIER, 301, 1},
                                 {reward_type::SOLDIER_PIECE, 301, 25},
                                 {run_goods::FOOD, 3}};
    EXPECT_TRUE(reward_mgr::instance().take(reward_data_list(mixed), "test", false, granted));

    const auto& user = user_info_mgr::instance();
    ASSERT_EQ(granted.count(), 7);  // not the item, and the soldier only once
    EXPECT_EQ(user.gold(), 1500);
    EXPECT_EQ(user.star(), 40);
    // The 7 dia are among the granted entries, but the local balance stays at 0. It changes when
    // the server answers, not through a grant.
    EXPECT_EQ(user.dia(), 0);
    // The random kind is replaced by a real one during the grant. Since only the granted entry
    // names it, the test takes the index from there.
    EXPECT_EQ(user.get_goods_infinity(static_cast<goods>(granted.items()[3].index())), 5);
    EXPECT_TRUE(soldier_info_mgr_my::instance().is_alive(301));
    // These are the 25 pieces of the list alone. The second copy of the soldier adds none.
    EXPECT_EQ(soldier_info_mgr_my::instance().get_count(301), 25);
    EXPECT_EQ(ns_stage::stage_info_mgr::instance().food(), food + 3);
}

TEST_F(rewards, a_list_with_one_invalid_entry_gives_nothing) {
    reward_data_list list;
    list.add_item({goods::RUBY, 40});
    list.add_item({goods::GOLD, 10});
    // Spoils the second entry after it was accepted. Passed as a list, the rewards are checked as
    // a whole, so the valid rubies are held back too. Passed as a span, they are granted one by
    // one, and the valid entry goes through.
    list.items()[1].set_index(-1);
    EXPECT_FALSE(reward_mgr::instance().take(list, "test", false, granted));
    EXPECT_EQ(user_info_mgr::instance().star(), 0);

    EXPECT_TRUE(reward_mgr::instance().take(std::span(list.items()), "test", false, granted));
    EXPECT_EQ(user_info_mgr::instance().star(), 40);
}

TEST_F(rewards, what_gives_nothing_reports_failure) {
    ASSERT_TRUE(given("goods KEY_PVP 5"));
    // Five keys are already at the limit. That counts only when the caller asks for the check, so
    // the same grant succeeds without it below.
    EXPECT_FALSE(take({goods::KEY_PVP, 1}, true));
    // Half a box does not make a whole one, so nothing is opened and the grant reports failure.
    EXPECT_FALSE(take({goods::JEWEL_BOX, 0.5}));
    EXPECT_EQ(granted.count(), 0);
    EXPECT_TRUE(take({goods::KEY_PVP, 1}));

    granted.reset();
    ns_jewel::local_data::instance().dispose();  // a box has nothing to hold
    EXPECT_FALSE(take({goods::JEWEL_BOX, 3}));
    EXPECT_EQ(granted.count(), 0);
}

TEST_F(rewards, jewel_boxes_are_granted_as_the_jewels_inside) {
    ASSERT_TRUE(take({goods::JEWEL_BOX, 3}));
    ASSERT_EQ(granted.count(), 3);
    for (const auto& jewel : granted.items()) EXPECT_EQ(jewel.type(), reward_type::JEWEL);
    // The boxes are opened at once and do not pass into the balance.
    EXPECT_EQ(user_info_mgr::instance().get_goods(goods::JEWEL_BOX), 0);
}

// The check and the payment must agree in each case, and a refused cost must leave the amount as
// it was. The cases share their balances: the first fails with 11 rubies and leaves the 10 that
// the second one uses up.
TEST_F(rewards, costs_are_taken_whole_or_not_at_all) {
    ASSERT_TRUE(given("run 2") && given("food 5") && given("pieces 301 3") && given("goods RUBY 10"));
    const struct {
        reward_data cost;
        bool can_pay;
        int64_t left;
    } cases[] = {{{goods::RUBY, 11}, false, 10},
                 {{goods::RUBY, 10}, true, 0},
                 {{run_goods::FOOD, 2.3}, true, 2},
                 {{reward_type::SOLDIER_PIECE, 301, 5}, false, 3},
                 {{goods::CASH, 1}, false, 0}};
    auto& purse = goods_mgr::instance();
    for (const auto& [cost, can_pay, left] : cases) {
        SCOPED_TRACE(cost.str_debug());
        EXPECT_EQ(purse.has_goods(cost, false), can_pay);
        EXPECT_EQ(purse.sub_goods(cost, "test", false), can_pay);
        EXPECT_EQ(purse.get_value(cost.type(), cost.index()), left);
    }
    // An ad counts as affordable although none was given, since it is watched and not taken from a
    // balance.
    EXPECT_TRUE(purse.has_goods({goods::AD, 1}, false));
}

TEST_F(rewards, a_payment_takes_all_of_its_costs_or_none) {
    ASSERT_TRUE(given("goods GOLD 100") && given("goods RUBY 10"));
    const struct {
        std::vector<reward_data> costs;
        bool is_paid;
        int gold_left;
    } cases[] = {{{{goods::GOLD, 60}, {goods::RUBY, 11}}, false, 100},
                 {{{goods::GOLD, 60}, {goods::GOLD, 60}}, false, 100},
                 {{{goods::GOLD, 60}, {goods::RUBY, 10}}, true, 40}};
    for (const auto& [costs, is_paid, gold_left] : cases) {
        bool did_apply = false;
        // What was bought is applied inside the payment, so the callback must run exactly when the
        // costs were taken.
        EXPECT_EQ(ns_goods::pay(reward_data_list(costs), "test", [&] { did_apply = true; }), is_paid);
        EXPECT_EQ(did_apply, is_paid);
        EXPECT_EQ(user_info_mgr::instance().gold(), gold_left);
    }
}

TEST_F(rewards, a_purchase_that_grants_nothing_is_refunded) {
    using enum ns_goods::buy_result;
    ASSERT_TRUE(given("goods RUBY 10"));
    const struct {
        reward_data reward;
        ns_goods::buy_result result;
        int rubies_left;
    } cases[] = {{{goods::JEWEL_BOX, 0.5}, NOT_GRANTED, 10},
                 {{goods::GOLD, 5}, OK, 4},
                 {{goods::GOLD, 5}, NOT_PAID, 4}};
    int purchases = 0;
    for (const auto& [reward, result, rubies_left] : cases) {
        EXPECT_EQ(ns_goods::buy({goods::RUBY, 6}, reward_data_list({&reward, 1}), "test", granted,
                                [&] { ++purchases; }),
                  result);
        EXPECT_EQ(user_info_mgr::instance().star(), rubies_left);
    }
    // The callback belongs to a completed purchase. It must not run for the refunded or the unpaid
    // one.
    EXPECT_EQ(purchases, 1);
    EXPECT_EQ(user_info_mgr::instance().gold(), 5);
}

TEST_F(rewards, every_currency_has_a_picture_a_name_and_a_description) {
    const auto& service = reward_mgr::instance();
    // These three are not part of the goods enum that the loop below walks through, so they are
    // added by hand. A new kind of goods is covered without changing the test.
    std::vector<reward_data> all = {
        {run_goods::COIN, 1}, {run_goods::FOOD, 1}, {reward_type::SOLDIER_PIECE, 202, 1}};
    for (const auto& each : names_of(ns_goods::goods_enum::NONE)) {
        if (each.value < goods::END) all.emplace_back(each.value, 1);
    }
    for (const auto& each : all) {
        SCOPED_TRACE(each.index());
        EXPECT_TRUE(service.get_pic(each));
        EXPECT_NE(service.str_reward(each, false), "");
        EXPECT_NE(service.str_desc(each.type(), each.index()), "");
    }
}

TEST_F(rewards, amounts_are_written_by_their_kind) {
    const auto& service = reward_mgr::instance();
    // Idle loot is given in minutes and written in whole hours, rounded down but at least one: 30
    // becomes 1 h and 150 becomes 2 h. A rest is written without its amount.
    const std::pair<reward_data, std::string> cases[] = {
        {{goods::GOLD, 1'500'000}, "1.5M Gold"},
        {{goods::PICK_KEY_SOLDIER, 10}, "Summon key x10"},
        {{reward_type::AD_OFFLINE_MODE, 0, 30}, "1 h of idle loot"},
        {{reward_type::AD_OFFLINE_MODE, 0, 150}, "2 h of idle loot"},
        {{reward_type::AD_STAGE_REST, 0, 4}, "Rest"}};
    for (const auto& [reward, text] : cases) EXPECT_EQ(service.str_reward(reward, true), text);
    EXPECT_EQ(service.str_value({goods::RUBY, 999}), "999");
    EXPECT_EQ(service.str_value({goods::RUBY, 1500}), "1.5K");

    const reward_data logged[] = {{goods::GOLD, 100}, {reward_type::SOLDIER, 12, 1}};
    // Each reward is logged as type, index and value, joined by underscores without a separator
    // between rewards: 0_0_100 for the gold, then 3_12_1 for the soldier.
    EXPECT_EQ(reward_mgr::str_log_reward(reward_data_list(logged)), "0_0_100_3_12_1");
}

TEST_F(rewards, a_counter_follows_its_goods_also_after_being_hidden) {
    node* counter = w.show_text(R"(<use template="goods/counter" goods="GOLD"/>)");
    take({goods::GOLD, 1200});
    take({goods::RUBY, 3});
    EXPECT_EQ(w.readable_text("count"), "1.2K");
    // The gold changes while the counter is inactive. It must catch up when it is shown again, or
    // it would still read 1.2K. The rubies granted before must not affect it.
    counter->set_active(false);
    take({goods::GOLD, 100});
    counter->set_active(true);
    EXPECT_EQ(w.readable_text("count"), "1.3K");
}

TEST_F(rewards, a_tile_shows_the_badges_of_its_mark) {
    auto* tile = w.show_text(R"(<use template="reward/tile" use_receive_type="true"/>)")->get<list_reward>();
    // The same tile is used for all three marks, starting with the most badges. Any badge left
    // over from the previous mark would be counted.
    for (const auto& [receive_type, badges] :
         {std::pair{mark::EVENT_X2, 2}, {mark::FIRST, 1}, {mark::NONE, 0}}) {
        reward_data reward(goods::GOLD, 5);
        reward.set_receive_type(receive_type);
        tile->set_info(reward);
        EXPECT_EQ(w.count("receive_types/*"), badges);
    }
}

TEST_F(rewards, a_swarm_of_icons_arrives_once_and_is_reused) {
    node* effect = w.show_text(R"(<box component="ns_reward::reward_fly_effect"/>)");
    int arrivals = 0;
    on(reward_mgr::instance().event_fly_effect_arrive, [&](const reward_data&) { ++arrivals; });
    // A flight consists of many icons but reports one arrival, so the reward is not announced once
    // per icon.
    for (int flight = 1; flight <= 2; ++flight) {
        reward_mgr::instance().event_fly_effect_show.raise({}, {1, 1}, {run_goods::COIN, 5});
        w.seconds(1);
        EXPECT_EQ(arrivals, flight);
    }
    // After two flights there are still only ten icons. They stay as hidden children and the
    // second flight uses them again.
    EXPECT_EQ(effect->children().size(), 10u);
    EXPECT_EQ(w.count("fly_icon"), 0);
}

TEST_F(rewards, the_amount_slider_stops_at_its_ends_and_does_not_overflow) {
    auto* amount = w.show("reward/amount_slider")->get<ns_item::amount_slider>();
    ASSERT_TRUE(amount->set_info(2));
    int changes = 0;
    on(amount->event_value_changed, [&](int) { ++changes; });
    w.frame();
    w.tap("btn_minus");
    w.tap("btn_minus");
    // The slider starts at its maximum of 2. The first tap lowers it to 1 and the second has no
    // effect, so only one change is reported.
    EXPECT_EQ(amount->value_current(), 1);
    EXPECT_EQ(changes, 1);

    // With the largest int as the maximum, adding one or the display offset of 10 would overflow.
    // Both the value and the text must stop at the limit instead.
    ASSERT_TRUE(amount->set_info(INT_MAX));
    w.tap("btn_plus");
    EXPECT_EQ(amount->value_current(), INT_MAX);
    amount->set_value_show_offset(10);
    EXPECT_EQ(w.readable_text("txt_value"), "2,147,483,647");
}

}  // namespace
