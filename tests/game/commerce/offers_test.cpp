/*
 * Checks the offers that open at a milestone and the package effects that show whether a purchase
 * is active. SetUp() swaps the shipped tables for a few rows with round numbers, and the tests
 * then go through iap_condition_mgr: check_start() opens an offer, find_iap_index() picks its
 * product by purchase tier, and do_process() carries out its result. A free result depends on the
 * server's answer, so those checks wait for it instead of reading the state at once.
 */
#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/commerce/offers/iap_condition_data.h"
#include "game/commerce/offers/iap_condition_mgr.h"
#include "game/commerce/offers/package_effect_mgr.h"
#include "game/commerce/purchases/iap_data.h"
#include "tests/support/logged_in_player.h"

namespace {

using ns_iap_condition::iap_condition_mgr;
using ns_iap_condition::offer_key;
using milestone = iap_condition_mgr::type;
using offer_result = iap_condition_mgr::result_type;

constexpr auto STAGE_OFFERS = iap_condition_mgr::condition_type::STAGE;

struct offers_test : testing::Test {
    void SetUp() override {
        ASSERT_TRUE(ns_iap_condition::local_data_stage::instance().load_data(
            R"({"infos":[{"i":0,"t":0,"v":10}, {"i":99,"t":1,"v":10}]})"));
        // The first five products belong to the stage offers, with tiers 1, 2, 2, 4 and 7. The
        // last has another "cd_t" and must never be picked for them.
        ASSERT_TRUE(ns_iap::local_iap_data::instance().load_data(R"({"infos":[
            {"i":0,"id":"a","ti":1,"cd_t":0,"b_e":1}, {"i":1,"id":"b","ti":2,"cd_t":0,"b_e":1},
            {"i":2,"id":"c","ti":2,"cd_t":0,"b_e":1}, {"i":3,"id":"d","ti":4,"cd_t":0,"b_e":1},
            {"i":4,"id":"e","ti":7,"cd_t":0,"b_e":1}, {"i":5,"id":"other","ti":3,"cd_t":1,"b_e":1}]})"));
    }

    logged_in_player player;
    iap_condition_mgr& offers = iap_condition_mgr::instance();
};

TEST_F(offers_test, a_milestone_opens_once_and_a_clear_must_go_beyond_its_value) {
    EXPECT_FALSE(offers.check_start(milestone::STAGE_CLEAR, -1, -1, 10));
    // The row's value is 10, so clearing stage 10 is not enough and 11 is. A team level opens its
    // offer at 10 itself.
    EXPECT_TRUE(offers.check_start(milestone::STAGE_CLEAR, -1, -1, 11));
    EXPECT_FALSE(offers.check_start(milestone::STAGE_CLEAR, -1, -1, 12));
    EXPECT_TRUE(offers.check_start(milestone::TEAM_LV, -1, -1, 10));
}

TEST_F(offers_test, products_follow_the_purchase_tier) {
    const struct {
        int tier, base, premium;
    } CASES[] = {{0, 0, 1}, {2, 1, 2}, {3, 1, 2}, {8, 3, 4}};
    for (const auto& each : CASES) {
        game_info_mgr::instance().set_purchase_tier(each.tier);
        EXPECT_EQ(offers.find_iap_index(STAGE_OFFERS, offer_result::IAP), each.base) << each.tier;
        EXPECT_EQ(offers.find_iap_index(STAGE_OFFERS, offer_result::IAP_PREMIUM), each.premium) << each.tier;
    }
}

// The server knows the first offer, and refuses the other.
TEST_F(offers_test, a_free_result_closes_the_offer_only_once_its_mail_was_sent) {
    game_info_mgr::instance().set_purchase_tier(7);
    ASSERT_TRUE(offers.check_start(milestone::STAGE_CLEAR, -1, -1, 11) &&
                offers.check_start(milestone::TEAM_LV, -1, -1, 10));
    const auto is_open = [](offer_key in_offer) {
        return !ns_iap_condition::iap_condition_info_mgr::instance().get_item(in_offer)->did_expire();
    };
    const auto take = [&](offer_key in_offer) {
        offers.set_viewing_offer(in_offer);
        return offers.do_process(in_offer, offer_result::FREE);
    };
    const offer_key sent{STAGE_OFFERS, 0}, refused{STAGE_OFFERS, 99};

    // True only says that the request went out. The refusal comes later as a notice, and must
    // leave both the offer and the tier as they were.
    EXPECT_TRUE(take(refused));
    EXPECT_TRUE(player.wait_until([&] { return player.w.count("popup_layers/notice") > 0; }));
    EXPECT_TRUE(is_open(refused));
    EXPECT_EQ(game_info_mgr::instance().purchase_tier(), 7);

    EXPECT_TRUE(take(sent));
    // The answer has not arrived yet, so the offer has to be open still.
    EXPECT_TRUE(is_open(sent));
    EXPECT_TRUE(player.wait_until([&] { return !is_open(sent); }));
    // A free result that went through also lowers the tier, here from 7 to 4, the next lower one
    // in the table.
    EXPECT_EQ(game_info_mgr::instance().purchase_tier(), 4);
    EXPECT_FALSE(take(sent));
}

TEST_F(offers_test, an_offer_that_was_left_open_is_announced_once_after_a_restart) {
    // Writes the offer straight into the store, with 600 seconds left, as a loaded save would hold
    // it. check_start() is not involved, so nothing has announced it yet.
    ns_iap_condition::iap_condition_info_mgr::instance().add_item(
        {STAGE_OFFERS, 0}, game_mgr::instance().current_time_sec() + 600);
    offers.check_show_request();
    ASSERT_TRUE(player.wait_for("iap_condition_overview/close"));
    player.w.tap("iap_condition_overview/close");
    player.w.seconds(1);
    offers.check_show_request();
    // Gives a second popup the time to open, without which the count of 0 would prove nothing.
    player.w.seconds(2);
    EXPECT_EQ(player.w.count("iap_condition_overview"), 0);
}

TEST_F(offers_test, a_package_effects_button_follows_its_state) {
    using namespace ns_iap;
    using enum package_effect_enum::state;
    const auto& effects = package_effect_mgr::instance();
    EXPECT_TRUE(effects.visible_type_list().empty());
    // The last two states differ only in the flag, which offers the purchase again while time
    // remains. The open bracket stands for the remaining time that follows it. PARADE ignores the
    // state and keeps its "Go".
    const struct {
        package_effect_state state;
        const char *status, *button;
    } CASES[] = {{{NOT_APPLIED}, "Not active", "Buy"},
                 {{APPLIED}, "Active", "Yours"},
                 {{APPLIED_REMAIN, 3600, false}, "Active (", "Yours"},
                 {{APPLIED_REMAIN, 3600, true}, "Active (", "Buy"}};
    for (const auto& each : CASES) {
        EXPECT_TRUE(effects.str_state(each.state).starts_with(each.status));
        EXPECT_EQ(effects.str_btn(package_effect_enum::type::AD_FREE, each.state), each.button);
        EXPECT_EQ(effects.str_btn(package_effect_enum::type::PARADE, each.state), "Go");
    }
}

TEST_F(offers_test, an_applied_package_opens_its_detail_and_one_not_on_sale_only_a_notice) {
    using namespace ns_iap;
    using type = package_effect_enum::type;
    auto& effects = package_effect_mgr::instance();
    // END serves as a type of the test's own, with a state that is fixed to APPLIED, so no real
    // purchase is needed.
    effects.add({.type = type::END, .id = "AD_FREE", .func_state = [] {
                     return package_effect_state{package_effect_enum::state::APPLIED};
                 }});

    effects.on_click(type::SANDMAN);
    player.w.seconds(0.5f);
    // The notice has no such button, so its absence tells the notice from the detail popup.
    EXPECT_EQ(player.w.count("btn_yes"), 0);
    effects.on_click(type::END);
    ASSERT_TRUE(player.wait_for("btn_yes"));
    EXPECT_EQ(player.w.readable_text("btn_yes"), "Yours");
    EXPECT_TRUE(player.w.readable_text("popup_layers/txt_desc").ends_with("Status: Active"));
}

}  // namespace
