/*
 * Pins down the rules for the player's goods: what may be added or spent, how amounts are rounded
 * and capped, who is told of a change and how the record is saved and loaded. The tests work on
 * the one user store in a fresh world and read the amounts back after each step. Results build on
 * each other within a test, so the order of the calls matters.
 */
#include "game/save/stores/user_info_mgr.h"

#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "tests/world.h"

using ns_user::user_info_mgr;
using goods = user_info_mgr::goods_type;

namespace {

// Writes each event down as "goods:change ", so one string shows which events came, how many and
// in what order.
struct goods_listener : owner {
    goods_listener() {
        on(ns_goods::goods_mgr::instance().event_goods_refresh, [this](goods in_goods, auto in_change) {
            changes += format_text("{}:{} ", static_cast<int>(in_goods), static_cast<int>(in_change));
        });
    }
    std::string changes;
};

}  // namespace

TEST(user_info, goods_are_added_and_spent_by_their_rules) {
    world w;
    auto& user = user_info_mgr::instance();
    EXPECT_EQ(user.save_to_log(), "");

    EXPECT_FALSE(user.add_goods(goods::RUBY, 0, "none"));
    EXPECT_TRUE(user.add_goods(goods::RUBY, 7, "found"));
    EXPECT_FALSE(user.sub_goods(goods::RUBY, 10, "dear"));
    EXPECT_TRUE(user.has_goods(goods::RUBY, 7));
    EXPECT_FALSE(user.has_goods(goods::RUBY, int64_t{0}));
    // Force skips the check of what is there: 7 - 10 leaves -3.
    EXPECT_TRUE(user.sub_goods(goods::RUBY, 10, "owed", {.is_force = true}));
    EXPECT_EQ(user.star(), -3);
    user.set_goods(goods::RUBY, INT64_MAX, "");
    // One more would overflow, so the amount stays at the largest value.
    user.add_goods(goods::RUBY, 1, "more than there is");
    EXPECT_EQ(user.star(), INT64_MAX);

    EXPECT_TRUE(user.add_goods(goods::GOLD, 12.9, "found"));
    EXPECT_EQ(user.gold(), 12);
    EXPECT_FALSE(user.sub_goods(goods::GOLD, 13, "dear"));
    // Gold is kept whole and rounded down: 12 - 2.5 is 9.5, which leaves 9.
    EXPECT_TRUE(user.add_goods(goods::GOLD, -2.5, "a debt"));
    EXPECT_EQ(user.gold(), 9);
    // Here the fee is rounded, not the rest: 2.5 becomes 2 and 9 - 2 is 7. Rounding 6.5 down would
    // have left 6.
    EXPECT_TRUE(user.sub_goods(goods::GOLD, 2.5, "a fee, rounded down"));
    EXPECT_EQ(user.gold(), 7);
    EXPECT_TRUE(user.set_goods(goods::GOLD, 7, "announced all the same"));

    EXPECT_FALSE(user.add_goods(goods::AD, 1, "no goods"));
    EXPECT_FALSE(user.add_goods(goods::DIA, 5, "not from the server"));
    EXPECT_EQ(user.dia(), 0);
}

TEST(user_info, keys_are_refilled_to_their_maximum) {
    world w;
    auto& user = user_info_mgr::instance();
    user.set_goods(goods::KEY_PVP, 4, "");
    // 4 + 3 would be 7, but this way of adding stops at the maximum of 5.
    EXPECT_TRUE(user.add_goods_using_max(goods::KEY_PVP, 3, "reward"));
    EXPECT_EQ(user.key_pvp(), 5);
    EXPECT_FALSE(user.key_pvp_add(1, "cooltime", 5));
    // Plain adding ignores the maximum, so bought keys go to 6. The refill below is refused and
    // must not cut them back.
    EXPECT_TRUE(user.add_goods(goods::KEY_PVP, 1, "bought"));
    EXPECT_FALSE(user.key_pvp_add(1, "cooltime", 4));
    EXPECT_EQ(user.key_pvp(), 6);
}

TEST(user_info, displays_are_notified_of_their_own_goods_only) {
    world w;
    auto& user = user_info_mgr::instance();
    goods_listener listener;
    user.add_goods(goods::RUBY, 5, "the caller tells", {.need_after_process = false});
    user.add_goods(goods::RUBY, 5, "");
    user.sub_goods(goods::GOLD, 0, "");
    EXPECT_TRUE(user.dia_set(3));
    EXPECT_FALSE(user.dia_set(3));
    // The first call was told to stay silent and the repeated dia_set(3) changed nothing, which
    // leaves three events: ruby added (1:0), gold spent (0:1), dia set (2:2). Spending 0 gold is
    // announced too.
    EXPECT_EQ(listener.changes, "1:0 0:1 2:2 ");
    game_info_mgr::instance().set_is_error(true);
    EXPECT_FALSE(user.dia_set(4));
    game_info_mgr::instance().set_is_error(false);
}

TEST(user_info, older_records_get_defaults_for_new_fields) {
    world w;
    auto& user = user_info_mgr::instance();
    EXPECT_TRUE(
        user.load_from_str(R"({"goods":{"items_":{"1":{"goods_type_":1,"value_e_":50}}},"did_init":true})"));
    EXPECT_EQ(user.star(), 50);
    EXPECT_EQ(user.gold(), 0);
    EXPECT_TRUE(user.add_goods(goods::JEWEL_BOX, 2, ""));
    EXPECT_TRUE(user.add_goods(goods::GOLD, 1234567.0, ""));
    // Entries are goods and amount, sorted by number and joined with "|". Goods without an amount,
    // such as dia, are left out.
    EXPECT_EQ(user.save_to_log(), "0_1.23M|1_50|40_2");

    std::string text = user.save_to_str(), bytes = user.save_to_data();
    EXPECT_NE(text.find(R"("40":{"goods_type_":40,"value_e_":2}})"), std::string::npos) << text;
    EXPECT_NE(text.find(R"({"0":{"goods_type_":0,"value_":"1.23M"})"), std::string::npos) << text;
    user.init();
    // The text shortens gold to 1.23M, so the full amount is checked after loading the bytes.
    user.load_from_data(bytes);
    EXPECT_EQ(user.gold(), 1234567);
    EXPECT_FALSE(user.check_exception());
}
