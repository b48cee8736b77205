/*
 * Drives the card pick the way a player does, by tapping through the backpack tab, and checks the
 * outcome in the card store. The fixture logs a player in with keys for one pick and walks to the
 * pick button, and each of its tests goes on from there: a choice during a pause, a lock that runs
 * out, and the automatic picker. The last test needs no login and shows a single candidate card on
 * its own.
 */
#include <gtest/gtest.h>

#include "engine/scene/node.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_loop.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/meta/collections/backpack_cards/screens/item_card_backpack_card_pick.h"
#include "game/tools/util_pick_auto_test.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/support/logged_in_player.h"

namespace pick_screen_cases {

using namespace ns_backpack_card;

struct card_pick_screen : testing::Test {
    void SetUp() override {
        // The order matters, as the second button is reached through the first. If the ASSERT
        // below fails, the test body doesn't run.
        player.tap_when_ready("btnGrowth");
        player.tap_when_ready("btnBackpack");
        ASSERT_TRUE(player.wait_for("partBackpackCard/btn_pick"));
    }
    static bool is_open() {
        return ns_popup::popup_mgr::instance().is_show(
            ns_popup::popup_enum::index::BACKPACK_CARD_PICK_RESULT);
    }

    // Ten keys pay for exactly one pick, so another pick needs more keys or has to be free. The
    // player is declared first because the two references below are fetched once it is set up.
    logged_in_player player{"cleared 6", "goods PICK_KEY_BACKPACK_CARD 10"};
    backpack_card_mgr& cards = backpack_card_mgr::instance();
    backpack_card_info_mgr& store = backpack_card_info_mgr::instance();
};

TEST_F(card_pick_screen, deals_chooses_and_closes_while_the_game_is_paused) {
    player.w.tap("btn_pick");
    ASSERT_TRUE(player.wait_for("btn_skip"));
    // The pause begins while the cards are still being dealt. Dealing, choosing and closing all
    // have to go on without the game's clock.
    game_info_mgr::instance().set_is_pause(true);
    ASSERT_TRUE(player.wait_until([&] { return player.w.count("txt_choose") > 0; }));
    player.w.tap("left/choose");
    EXPECT_TRUE(player.wait_until([] { return !is_open(); }, 3));
    EXPECT_EQ(store.get_star_total(0), 1);
}

TEST_F(card_pick_screen, an_expired_lock_reopens_the_same_choice_without_a_payment) {
    player.w.tap("btn_pick");
    // A copy, because the store's own list may change when the pick is opened again.
    const std::vector<int> paid(store.pick_pending().begin(), store.pick_pending().end());
    // One second before the lock's limit the pick is still refused. Two more seconds go past it,
    // and the pending choice comes back.
    player.w.seconds(backpack_card_mgr::PICK_LOCK_SEC_MAX - 1);
    EXPECT_FALSE(cards.do_pick());
    player.w.seconds(2);
    EXPECT_TRUE(cards.do_pick()) << "no keys are left";
    EXPECT_TRUE(std::ranges::equal(store.pick_pending(), paid));
}

TEST_F(card_pick_screen, the_soak_test_picks_through_the_screen_until_the_tab_is_left) {
    auto& tester = util_pick_auto_test::instance();
    tester.start_picks(2);
    EXPECT_TRUE(player.wait_until([&] { return !tester.is_running(); }, 20));
    EXPECT_EQ(store.pick_count(), 2) << "the second pick needs more keys";

    tester.start_picks();
    // Without a number the picker goes on until it is stopped. Waiting for the screen to close
    // leaves the tab free to be tapped.
    ASSERT_TRUE(player.wait_until([&] { return store.pick_count() == 3 && !is_open(); }));
    player.w.tap("btnAbility");
    EXPECT_FALSE(tester.is_running());
}

TEST(candidate_card, glows_from_its_third_tier_on_and_asks_to_be_chosen) {
    world w;
    game_loop::load_without_login();
    node* shown = w.show("collection/candidate_select");
    auto* card = shown->find_below<pick_select::item_card_backpack_card_pick>();
    const auto index_of = [](int in_tier) {
        return util_converter::make_reward_index({0, item_type::SWORD, in_tier});
    };
    EXPECT_FALSE(card->set_info(-1, 0) || card->set_info(index_of(0), -1));
    ASSERT_TRUE(card->set_info(index_of(1), 1));
    EXPECT_EQ(w.count("tier_glow"), 0);
    ASSERT_TRUE(card->set_info(index_of(2), 1));
    // The product is 1 only if there is one glow and one back, so the card glows while it is still
    // face down.
    EXPECT_EQ(w.count("tier_glow") * w.count("back"), 1);
    card->open();
    w.seconds(0.5f);
    EXPECT_EQ(w.count("back"), 0);

    // The using declaration makes on() callable from outside the struct. The position starts at
    // -1, which no candidate has, so a choice that never arrives fails the test.
    struct : owner {
        using owner::on;
        int position = -1;
    } screen;
    screen.on(backpack_card_mgr::instance().event_pick_select_do,
              [&](int in_position) { screen.position = in_position; });
    w.tap("choose");
    w.frames(3);
    EXPECT_EQ(screen.position, 1);
}

}  // namespace pick_screen_cases
