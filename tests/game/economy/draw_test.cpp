/*
 * Plays soldier draws in a running game against an embedded server and checks what the player
 * paid, what the roster gained and what the draw records hold afterwards. A draw is paid first and
 * granted when its reveal closes, with a pending record bridging the gap, so many tests break off
 * or repeat that stretch. The fixture logs a player in with a known balance and opens the draw
 * page. Tests then start a draw by tapping or through the manager, end the reveal, let game time
 * run and compare the stores. Those stores are singletons, so the helpers look them up afresh on
 * use.
 */
#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/formula/formula_mgr.h"
#include "game/economy/gacha/pick_info_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/gacha/pick_prob_mgr.h"
#include "game/economy/gacha/pickup_soldier_mgr.h"
#include "game/economy/gacha/util_pick_count_reward.h"
#include "game/economy/goods/goods_connect_mgr.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

namespace {

using namespace ns_pick;
using ns_popup::popup_mgr;
using ns_unit::soldier::soldier_info_mgr_my;
using draw_page = pick_enum::index;
using draw_count = pick_enum::count_type;
using popup_index = ns_popup::popup_enum::index;
using result_type = ns_reward::reward_enum::type;

ns_user::user_info_mgr& purse() { return ns_user::user_info_mgr::instance(); }
pick_mgr& gacha() { return pick_mgr::instance(); }
pick_info_mgr& record() { return pick_info_mgr::instance(); }

// How many draw results the roster holds: one for each soldier but the first, and for each set of pieces.
int count_results() {
    const auto& roster = soldier_info_mgr_my::instance();
    // The first soldier is subtracted because the player has one before drawing. In the loop, the
    // division turns pieces back into draws: a full set counts as one result, while an incomplete
    // set adds nothing.
    int results = roster.live_count() - 1;
    for (const int soldier : roster.index_list())
        results += roster.get_count(soldier) /
                   ns_unit::soldier::soldier_mgr::instance().get_soul_stone_count(soldier);
    return results;
}

// Being a void function lets this use ASSERT_TRUE and still be called from the fixture's
// constructor. A failed check leaves only this helper, so the caller carries on. The last wait
// matters because the page has the banners only once their answer has arrived, and banner draws
// need them.
void open_draw_page(launched_game& in_game) {
    ASSERT_TRUE(given("draw_page"));
    ASSERT_TRUE(in_game.wait_for("btn_pick_1"));
    ASSERT_TRUE(in_game.wait_until([] { return pickup_soldier_mgr::instance().did_receive_config(); }));
}

// Starts with 3000 rubies, enough for ten draws at 300, and with a draw count of 19, so that the
// first draw of a test is the twentieth. The player is a member and is therefore fully logged in
// before the constructor body opens the page.
struct draw : testing::Test {
    draw() { open_draw_page(player); }

    void close_result() {
        // The result popup belongs to the RESULT state, so hiding it earlier would miss it. The
        // time that passes after hiding lets the game finish the draw before the caller checks
        // anything.
        ASSERT_TRUE(player.wait_until([] { return gacha().pick_state() == pick_enum::pick_state::RESULT; }));
        popup_mgr::instance().hide(popup_index::PICK_RESULT_SOLDIER);
        player.w.seconds(0.3f);
    }
    // Stores a pending record with one request and one reward, as a draw cut off before its grant
    // would leave it. No price is taken here, so tests that use it expect the full 3000 rubies.
    static void leave_journal(draw_page in_page, const ns_reward::reward_data& in_result) {
        auto journal = pick_pending_data::make(
            {{in_page, draw_count::COUNT_1}, ns_reward::reward_data_list({&in_result, 1})});
        ASSERT_TRUE(record().set_pick_pending(journal));
    }

    logged_in_player player{{"cleared 2", "summons 19", "goods RUBY 3000"}};
};

// Repeats a ten-draw and kills the game at write 0, then 1, then 2 and so on, until a run ends
// before reaching the chosen write. After each kill, a second game starts from the saved device
// state on the same server. It must show either no draw at all or ten that are paid and granted.
TEST(killed_draw, is_paid_once_and_granted_once_or_neither_after_any_write) {
    std::set<bool> outcomes;
    for (int writes = 0, is_last = false; !is_last; ++writes) {
        SCOPED_TRACE(writes);
        server::service server;
        std::optional<device_state> device;
        {
            launched_game first(server);
            ASSERT_TRUE(first.reach_lobby() && given("cleared 2") && given("goods RUBY 3000"));
            open_draw_page(first);
            // Flushes what the setup changed before the hook below is installed, so that write 0
            // is the first one after this save.
            ns_save_data::save_data_mgr::instance().save_all();
            // The hook only observes: it returns false, so no write is refused. Its counter lives
            // inside the lambda and starts at zero for each run, and the device state is taken
            // when the counter equals the number of this run.
            first.w.files.is_refused = [&, count = 0](auto) mutable {
                if (count++ == writes) device = first.kill();
                return false;
            };
            ASSERT_TRUE(gacha().do_pick({draw_page::SOLDIER_PICKUP_1, draw_count::COUNT_10}));
            // If the kill came during the call above, there is no reveal left to skip. Otherwise
            // the tap closes the reveal, and the writes that follow are counted too.
            if (!device) first.tap_when_ready("btn_skip_all");
            // An empty device means that the whole draw made too few writes to reach this number,
            // so each kill point has been tried. This run then ends with an ordinary kill and
            // serves as the undisturbed case.
            is_last = !device;
            if (is_last) device = first.kill();
            // The hook refers to local variables and could still take another device state while
            // the first game is torn down, so it is removed first.
            first.w.files.is_refused = {};
        }
        launched_game second(server, *device);
        ASSERT_TRUE(second.reach_lobby());
        second.w.seconds(0.2f);
        // By now the restarted lobby must have settled the draw that was cut off. A record that
        // stayed would be granted again on a later start.
        EXPECT_FALSE(record().has_pick_pending());
        popup_mgr::instance().hide(popup_index::PICK_RESULT_SOLDIER, false);
        open_draw_page(second);  // asks for the banners

        // A ten-draw costs 3000, so a full balance gives 0 paid draws and an empty one gives 10.
        // The checks below compare the roster, the banner mileage and the banner's draw count with
        // this number.
        const int paid_draws = static_cast<int>(3000 - purse().star()) / 300;
        outcomes.insert(paid_draws == 10);
        EXPECT_TRUE(paid_draws == 0 || paid_draws == 10);
        EXPECT_EQ(count_results(), paid_draws);
        EXPECT_EQ(purse().mileage_pickup(), paid_draws);
        EXPECT_EQ(record().get_pick_count_pickup_soldier(draw_page::SOLDIER_PICKUP_1), paid_draws);
    }
    // Both outcomes have to occur over the runs. Otherwise the kills would all have fallen on one
    // side of the payment and the test would prove little.
    EXPECT_EQ(outcomes.size(), 2u);
}

// Ends five reveals in a row, each in another way: waiting it out, skipping everything, skipping
// twice, hiding the popup twice, and hiding it with the second argument false. The doubled actions
// would expose a grant that runs once per close instead of once per draw.
TEST_F(draw, each_way_of_closing_the_reveal_commits_exactly_once) {
    const std::function<void()> ways[] = {
        [] {}, [&] { player.w.tap("btn_skip_all"); },
        [&] {
            for (int tap = 0; tap < 2; ++tap) player.w.seconds(0.4f), player.w.tap("skip_one");
        },
        [] {
            for (int close = 0; close < 2; ++close) popup_mgr::instance().hide(popup_index::PICK_ANI_SOLDIER);
        },
        [] { popup_mgr::instance().hide(popup_index::PICK_ANI_SOLDIER, false); }};
    for (int done = 0; const auto& close : ways) {
        player.tap_when_ready("btn_pick_1");
        ASSERT_TRUE(player.wait_for("btn_skip_all"));
        player.w.seconds(0.2f);
        // While the reveal is still up, the roster must not have grown. The grant belongs to the
        // closing of the reveal.
        EXPECT_EQ(count_results(), done);
        close();
        close_result();
        ++done;
        EXPECT_EQ(count_results(), done);
        EXPECT_EQ(purse().mileage(), done);
        EXPECT_EQ(record().get_pick_count(pick_enum::main_type::SOLDIER), 19 + done);
        // After the first round 2700 rubies are left, after the fifth 1500. A second commit would
        // show here or in the counters above.
        EXPECT_EQ(purse().star(), 3000 - 300 * done);
    }
    // The first round raised the count from 19 to 20, but the unlock can only show once the shop
    // page is out of the way.
    player.tap_when_ready("shop_page/close");
    EXPECT_TRUE(player.wait_for("contents_unlock")) << "what opens after 20 draws";
}

TEST_F(draw, a_draw_whose_reveal_a_scene_change_takes_away_is_granted_in_the_next_lobby) {
    player.tap_when_ready("btn_pick_1");
    ASSERT_TRUE(player.wait_for("btn_skip_all"));
    ASSERT_TRUE(ns_scene::scene_mgr::instance().change_scene(ns_scene::scene_enum::index::LOGIN,
                                                             {.uses_loading_scene = false,
                                                              .covers_first = false,
                                                              .restarts_load_time = false,
                                                              .shows_gauge = false}));
    player.w.seconds(0.2f);
    // The scene change has to end the running process, although the draw is paid and not yet
    // granted. Only the pending record carries it on.
    EXPECT_FALSE(gacha().is_pick_process_ing());
    ASSERT_TRUE(player.reach_lobby());
    // No new draw is requested after the return, so reaching the RESULT state shows that the lobby
    // itself took up the old one. The balance of 2700 then proves that it was paid once.
    close_result();
    EXPECT_EQ(count_results(), 1);
    EXPECT_EQ(purse().star(), 2700);
}

TEST_F(draw, mileage_from_a_banner_that_ended_during_the_reveal_is_converted_at_once) {
    ASSERT_TRUE(gacha().do_pick({draw_page::SOLDIER_PICKUP_1, draw_count::COUNT_10}));
    // Removes every banner while the reveal is up. The ten points of this draw then have no banner
    // to belong to and must end up as ordinary mileage, one for one.
    pickup_soldier_mgr::instance().set_config({});
    player.tap_when_ready("btn_skip_all");
    close_result();
    EXPECT_EQ(purse().mileage_pickup(), 0);
    EXPECT_EQ(purse().mileage(), 10);
}

// The two kinds are not added up: 99 and 99 make 198 but show no dot. The empty case comes right
// after a full one, so a dot that is not taken away again would fail.
TEST_F(draw, the_mileage_dot_needs_a_hundred_of_one_kind) {
    const struct {
        int mileage, pickup_mileage;
        bool has_dot;
    } cases[] = {{99, 99, false}, {100, 0, true}, {0, 0, false}, {0, 100, true}};
    for (const auto& [mileage, pickup_mileage, has_dot] : cases) {
        ASSERT_TRUE(given("goods MILEAGE_SUMMON " + std::to_string(mileage)) &&
                    given("goods MILEAGE_SUMMON_PICKUP " + std::to_string(pickup_mileage)));
        player.w.seconds(0.5f);
        EXPECT_EQ(player.w.count("btnShopAll/reward"), has_dot) << mileage << " " << pickup_mileage;
    }
}

// Such a reveal only shows rewards that are handled elsewhere, so soldier 301 must not join the
// roster. It still occupies the draw process, which is why the request made during it is refused.
TEST_F(draw, a_reveal_with_a_callback_calls_it_once_and_commits_nothing) {
    const ns_reward::reward_data soldier(result_type::SOLDIER, 301, 1);
    int calls = 0;
    ASSERT_TRUE(
        gacha().show_ani_soldier_external(ns_reward::reward_data_list({&soldier, 1}), [&] { ++calls; }));
    EXPECT_FALSE(gacha().do_pick({draw_page::SOLDIER_NORMAL, draw_count::COUNT_1}));
    player.tap_when_ready("btn_skip_all");
    player.w.seconds(0.5f);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(count_results(), 0);
    EXPECT_FALSE(gacha().is_pick_process_ing());
}

TEST_F(draw, a_recovered_soldier_who_has_joined_since_becomes_pieces) {
    leave_journal(draw_page::SOLDIER_NORMAL, {result_type::SOLDIER, 202, 1});
    // Finishes the old one instead.
    EXPECT_FALSE(gacha().do_pick({draw_page::SOLDIER_NORMAL, draw_count::COUNT_1}));
    // Soldier 202 is already in the roster, so the recovered reward turns into 25 pieces. The
    // balance stays at 3000 because neither the old draw nor the refused new one is charged here.
    EXPECT_EQ(soldier_info_mgr_my::instance().get_count(202), 25);
    EXPECT_EQ(purse().star(), 3000);
}

// Index 777 cannot be granted. Since a new request deals with the pending draw first, a record
// that stayed would stand in the way of later draws. It has to go without putting the game into
// its error state.
TEST_F(draw, a_journal_that_can_give_nothing_is_dropped_without_a_disconnect) {
    leave_journal(draw_page::SOLDIER_NORMAL, {result_type::SOLDIER, 777, 1});
    EXPECT_FALSE(gacha().check_pick_pending());
    EXPECT_FALSE(record().has_pick_pending());
    EXPECT_FALSE(game_info_mgr::instance().is_error());
}

TEST_F(draw, an_ad_draw_is_free_and_a_refused_one_counts_no_view) {
    const auto watch_ad = [] {
        ns_reward::reward_data_list granted;
        return ns_reward::reward_mgr::instance().take({result_type::AD_PICK_SOLDIER, 0, 1}, "ad", false,
                                                      granted);
    };
    auto& scenes = ns_scene::scene_mgr::instance();
    // An ad draw is refused in this scene. The view must not be counted then, or the player would
    // lose it without a draw.
    scenes.reset_scene(ns_scene::scene_enum::index::GAME);
    EXPECT_FALSE(watch_ad());
    EXPECT_EQ(record().get_ad_count(pick_enum::main_type::SOLDIER), 0);

    scenes.reset_scene(ns_scene::scene_enum::index::LOBBY);
    EXPECT_TRUE(watch_ad());
    player.tap_when_ready("btn_skip_all");
    EXPECT_EQ(record().get_ad_count(pick_enum::main_type::SOLDIER), 1);
    EXPECT_EQ(count_results(), 1);
    EXPECT_EQ(purse().star(), 3000);
}

// Covers single draws on pages without a price or a banner, batch sizes that are not offered, and
// key and ad draws asked for directly. An ad draw comes in as a reward instead, as the test above
// does it.
TEST_F(draw, requests_without_a_cost_are_refused) {
    for (const pick_request& request : {pick_request{draw_page::SOLDIER_S, draw_count::COUNT_1},
                                        pick_request{draw_page::SOLDIER_NORMAL, draw_count::COUNT_BATCH, 5},
                                        pick_request{draw_page::SOLDIER_NORMAL, draw_count::COUNT_BATCH, 20},
                                        pick_request{draw_page::SOLDIER_NORMAL, draw_count::KEY, 1},
                                        pick_request{draw_page::SOLDIER_NORMAL, draw_count::AD, 1},
                                        pick_request{draw_page::SOLDIER_PICKUP_2, draw_count::COUNT_1}}) {
        EXPECT_FALSE(gacha().do_pick(request));
        // A refusal must not leave the process marked as running, since the next request in the
        // list would then fail for that reason alone.
        EXPECT_FALSE(gacha().is_pick_process_ing());
    }
    EXPECT_EQ(purse().star(), 3000);
}

TEST_F(draw, count_rewards_are_off_until_configured_and_a_failed_grant_keeps_the_count) {
    using formula = ns_formula::formula_enum::index;
    using util_pick_count_reward::take_reward;
    const auto set = [](formula in_index, int in_value) {
        ns_formula::formula_mgr::instance().add_item_int(in_index, in_value);
    };
    // With 250 draws counted, only the missing configuration can keep the reward from being
    // available.
    record().set_pick_count(pick_enum::main_type::SOLDIER, 250);
    EXPECT_FALSE(util_pick_count_reward::is_take_enable(draw_page::SOLDIER_NORMAL));

    set(formula::PICK_COUNT_MAX_SOLDIER, 100);
    set(formula::PICK_COUNT_REWARD_TYPE_SOLDIER, static_cast<int>(result_type::TROPHY));
    set(formula::PICK_COUNT_REWARD_INDEX_SOLDIER, 1);
    set(formula::PICK_COUNT_REWARD_VALUE_SOLDIER, 7);
    // A trophy cannot be granted here, so taking the reward fails. The count is reduced only after
    // a successful grant, and the player keeps the claim.
    EXPECT_FALSE(take_reward(draw_page::SOLDIER_NORMAL));
    EXPECT_EQ(record().get_pick_count(pick_enum::main_type::SOLDIER), 250);

    set(formula::PICK_COUNT_REWARD_TYPE_SOLDIER, static_cast<int>(result_type::GOODS));
    EXPECT_TRUE(take_reward(draw_page::SOLDIER_NORMAL));
    // A count of 250 holds two full rounds of 100. Both are paid at once, 2 x 7 = 14 rubies, and
    // the remainder of 50 stays.
    EXPECT_EQ(purse().star(), 3014);
    EXPECT_EQ(record().get_pick_count(pick_enum::main_type::SOLDIER), 50);

    set(formula::PICK_COUNT_MAX_SOLDIER_PICKUP, 200);
    // A banner page pays one round per call, unlike the normal page: 450 falls to 250, then to 50,
    // which is below 200, so the third call is refused.
    record().add_pick_count_pickup_soldier(draw_page::SOLDIER_PICKUP_1, 450);
    for (const bool expected : {true, true, false})
        EXPECT_EQ(take_reward(draw_page::SOLDIER_PICKUP_1), expected);
    EXPECT_EQ(count_results(), 2);  // the soldier, then the pieces
}

TEST_F(draw, the_soak_test_repeats_draws_until_it_is_stopped) {
    auto& soak = gacha().auto_test();
    ASSERT_TRUE(
        soak.toggle(draw_page::SOLDIER_NORMAL, draw_count::COUNT_10, util_pick_auto_test::mode::FAST));
    // The count must be caught at exactly 3. Three rounds of ten give the 30 results expected
    // below, and the time that passes after the stop would reveal a fourth round.
    ASSERT_TRUE(player.wait_until([&] { return soak.count_succ() == 3; }));
    EXPECT_TRUE(soak.stop("test"));
    player.w.seconds(0.3f);
    EXPECT_EQ(count_results(), 30);
}

TEST_F(draw, the_dia_response_sets_dia_and_leaves_rubies_alone) {
    ASSERT_TRUE(given("goods DIA 9") && ns_goods::goods_connect_mgr::instance().goods_dia_get());
    // The balance of 9 was only set locally. The answer of the server replaces it with 0 and must
    // not touch the rubies.
    EXPECT_TRUE(player.wait_until([] { return purse().dia() == 0; }));
    EXPECT_EQ(purse().star(), 3000);
}

}  // namespace
