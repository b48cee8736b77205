/*
 * Checks that a payment and what it buys reach the files as one unit. For each action a game is
 * brought to the lobby, and the files are copied at each change while the action runs. Each copy
 * is then treated as what a kill left behind: it goes through the start-up handling of save files,
 * and the result must equal the state before the action or the one after it.
 */
#include <gtest/gtest.h>

#include "engine/storage/storage.h"
#include "game/app/game_connect_mgr.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/commerce/ads/ad_watch_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/meta/collections/roulette/roulette_info_mgr.h"
#include "game/meta/collections/roulette/roulette_mgr.h"
#include "game/meta/collections/talents/talent_mgr.h"
#include "game/meta/hero_gear/util_levelup.h"
#include "game/roster/soldiers/growth/util_transcendence.h"
#include "game/save/files/save_files.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

namespace {

using files = decltype(memory_folder::files);

// The play record, the logs and the marks of screens are saved on their own.
constexpr std::string_view OWN_WRITES[] = {"save_data_record.dat", "save_data_log_reserve.dat",
                                           "preferences.txt", "save_data_save_data_info.dat"};

// What the next start makes of the files that a kill leaves behind.
files after_restart(const files& in_left) {
    // Works on a copy in a folder of its own and points the storage at it. That folder is gone on
    // return, so the caller must set the storage again before the game writes anything.
    memory_folder folder;
    folder.files = in_left;
    storage::use(&folder);
    ns_save_data::save_files();
    // These files may change at any time for other reasons, which would make two equal states look
    // different.
    for (std::string_view each : OWN_WRITES) folder.files.erase(std::string(each));
    return folder.files;
}

bool watch_ad_for_the_wheel() {
    // The reward is a single spin. If the ad can't start, && skips the completion and the action
    // counts as failed.
    const ns_reward::reward_data spin(ns_reward::reward_enum::type::AD_ROULETTE_1, 0, 1);
    auto& ads = ns_ad::ad_watch_mgr::instance();
    return ads.ad_watch_start_real(
               {ns_ad::ad_enum::index::ROULETTE_TYPE_1, ns_reward::reward_data_list({&spin, 1})}, false) &&
           ads.ad_watch_complete();
}

bool use_up_day() {
    // Uses up a free spin and an ad view, so that the daily reset has something to put back.
    ns_roulette::roulette_info_mgr::instance().add_free_use(ns_roulette::roulette_enum::type::TYPE_1);
    return ns_ad::ad_info_mgr::instance().watch_complete(ns_ad::ad_enum::index::ROULETTE_TYPE_1);
}

bool reset_day() { return game_connect_mgr::instance().do_process_reset_daily_refresh(0, 3600, 3); }

}  // namespace

// A kill at any change of the files leaves the old state or the new one: never a payment without what it
// earned.
TEST(written_together, a_payment_and_its_progress) {
    using namespace ns_unit::soldier;
    const struct {
        const char* what;
        std::vector<std::string_view> given_lines;
        std::function<bool()> act;
        // Runs before the first copy is made, so its changes belong to the old state. For the
        // card, drawing is preparation and choosing is the action under test. Rows that need none
        // get this default.
        std::function<bool()> prepare = [] { return true; };
    } ACTIONS[] = {
        {"talent",
         {"quest Q13", "goods TALENT_CRYSTAL 900"},
         [] { return ns_talent::talent_mgr::instance().do_pick(); }},
        {"card",
         {"quest Q16", "goods PICK_KEY_BACKPACK_CARD 30"},
         [] { return ns_backpack_card::backpack_card_mgr::instance().do_pick_select(0).has_value(); },
         [] { return ns_backpack_card::backpack_card_mgr::instance().do_pick(); }},
        {"gear",
         {"quest Q10", "goods GOLD 90000", "goods EQUIPMENT_HERO_LEVELUP_ATK 900"},
         [] { return ns_equipment_hero::util_levelup::do_levelup(ns_equipment_hero::gear_part::WEAPON); }},
        {"transcendence",
         {"quest Q25", "soldier 202 pieces 500"},
         [] { return util_transcendence::do_transcendence(202, {202}); }},
        {"arena shop",
         {"quest Q37", "goods COIN_PVP 900"},
         [] {
             auto& shops = ns_shop::shop_mgr::instance();
             return shops.buy(shops.get_data(ns_shop::shop_enum::category::PVP, 201), 1);
         }},
        {"ad spin", {"quest Q11"}, watch_ad_for_the_wheel},
        {"daily reset", {"quest Q12", "goods KEY_DUNGEON_MIMIC 0"}, reset_day, use_up_day},
    };
    for (const auto& action : ACTIONS) {
        SCOPED_TRACE(action.what);
        server::service server;
        launched_game game(server);
        ASSERT_TRUE(game.reach_title());
        given("player_at 20");
        // The goods and quests are put in place between the title and the lobby, before the game
        // goes on with them.
        for (std::string_view line : action.given_lines) ASSERT_TRUE(given(line)) << line;
        ASSERT_TRUE(game.reach_lobby());
        ASSERT_TRUE(action.prepare());
        // Lets earlier writes finish, so that the first copy is a settled old state.
        game.w.seconds(3);

        std::vector<files> kills = {game.w.files.files};
        // The hook is asked about a change and allows it by returning false. It serves only to
        // copy the files at that moment.
        game.w.files.is_refused = [&](std::string_view) {
            kills.push_back(game.w.files.files);
            return false;
        };
        ASSERT_TRUE(action.act());
        // Some writes may follow the action itself, so the hook stays on a little longer.
        game.w.seconds(0.3f);
        game.w.files.is_refused = {};
        // The hook copies while a change is still being asked about, so the final state has to be
        // added by hand.
        kills.push_back(game.w.files.files);

        // Both reference states go through the same restart as the copies, so that the handling at
        // start-up doesn't show as a difference.
        const files before = after_restart(kills.front()), after = after_restart(kills.back());
        // If the action changed nothing in the files, the loop below would pass without proving
        // anything.
        EXPECT_NE(before, after);
        for (const files& each : kills) {
            const files found = after_restart(each);
            // The distance from the start of the vector is the number of the copy, so `each` has
            // to be a reference into it.
            EXPECT_TRUE(found == before || found == after) << "killed at change " << &each - kills.data();
        }
        // The storage still points at the last folder of after_restart(), which no longer exists.
        // The game needs its own back before it is shut down.
        storage::use(&game.w.files);
    }
}
