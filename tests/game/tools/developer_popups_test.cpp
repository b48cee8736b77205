/*
 * Checks the developer tools against the running game: which of their popups open, what resetting
 * or replaying an arm does, and what the damage page says about an item. The popup and arm tests
 * call the popup manager and the arm helpers directly, while the damage test goes through the
 * page's own button in a battle. Where a test needs player state, it sets this up with given()
 * before the call it examines, because the helpers and the page work on the state they find.
 */
#include <gtest/gtest.h>

#include "engine/host/live_path.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "game/app/game_loop.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/tools/test/ab_test_reset.h"
#include "game/tutorial/tutorial_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"
#include "tests/support/test_battle.h"

namespace {

TEST(developer_popups, refuse_to_open) {
    using index = ns_popup::popup_enum::index;
    world w;
    game_loop::load_without_login();
    w.show_text("<popup_layers/>");
    auto& popups = ns_popup::popup_mgr::instance();
    for (const index each : {index::TEST_MANAGE, index::TEST_DAMAGE}) popups.show(each);
    // An ordinary popup follows the two refused ones. It proves that popups can open in this
    // setup, so the missing tab list really means a refusal.
    popups.show_common_popup("", "This one opens.");
    w.seconds(0.5f);
    EXPECT_TRUE(popups.is_show(index::COMMON_POPUP));
    EXPECT_EQ(w.count("tab_list"), 0);
}

TEST(developer_popups, resetting_an_arm_forgets_only_its_tutorials) {
    using namespace ns_test::manage::etc;
    world w;
    game_loop::load_without_login();
    given("tutorials_done");
    given("cleared 5");
    const int done = ns_tutorial::tutorial_info_mgr::instance().count();
    // The result is the number of tutorials forgotten. A second reset finds none left and gives 0,
    // and the other arm gives 6, so the total falls by 7 + 6 = 13.
    EXPECT_EQ(item_intro_ab::reset_record(), 7);
    EXPECT_EQ(item_intro_ab::reset_record(), 0);
    EXPECT_EQ(item_tuto_ab::reset_record(), 6);
    EXPECT_EQ(ns_tutorial::tutorial_info_mgr::instance().count(), done - 13);
    // The stage progress from "cleared 5" does not survive the resets either.
    EXPECT_EQ(ns_stage::stage_info_mgr::instance().last_stage(), 1);
}

TEST(developer_popups, an_arm_replays_its_own_scene) {
    using namespace ns_test::manage::etc;
    using arm = ns_ab::ab_enum::arm;
    const std::pair<std::string, std::function<bool()>> CASES[] = {
        {"intro", [] { return item_intro_ab::do_enter_intro(arm::A); }},
        {"intro_battle", [] { return item_intro_ab::do_enter_intro(arm::B); }},
        {"game", item_tuto_ab::do_enter_stage}};
    for (const auto& [scene, enter] : CASES) {
        // A new player for each case keeps the scene reached by the previous case from satisfying
        // the wait below.
        logged_in_player player({"player_at 1"});
        EXPECT_TRUE(enter()) << scene;
        EXPECT_TRUE(player.wait_until([&] { return scenes::current() == scene; })) << scene;
    }
}

TEST(developer_popups, the_damage_page_explains_each_kind_of_item) {
    // The last two rows are the cases without a calculation: an item type that the page does not
    // support, and no equipment at all. Both are answered with a message.
    const std::pair<std::string, std::string> CASES[] = {{"item sword", "[CRITICAL]"},
                                                         {"item shield", "shield"},
                                                         {"item armor", "hp_max"},
                                                         {"item potion", "heal"},
                                                         {"item rune_force", "unsupported main_type"},
                                                         {"coins 0", "equipment_info is null"}};
    for (const auto& [item, expected] : CASES) {
        test_battle battle;
        ASSERT_TRUE(given(item));
        battle.add_hero();
        battle.w.show("test/test_damage");
        battle.w.seconds(0.3f);
        battle.w.tap("btn_apply");
        const std::string result = battle.w.readable_text("txt_desc");
        EXPECT_NE(result.find(expected), result.npos) << item << ": " << result;
    }
}

}  // namespace
