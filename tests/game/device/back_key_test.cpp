/*
 * Presses the back key while several things that react to it are open, and checks which one
 * responds. The main test stacks a page, a common popup and a story viewer under a loading cover
 * and an error state, then peels them off press by press until the scene itself gets the event.
 * The order of the steps matters, since each expectation builds on what the presses before it have
 * closed.
 */
#include <gtest/gtest.h>

#include "engine/assets/content.h"
#include "engine/input/input.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_index.h"
#include "game/device/input/esc_input_checker.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/question.h"
#include "tests/game/ui/popup_world.h"

using popup_index = ns_popup::popup_enum::index;

// Every kind of back-key handler is open at once; each press closes one.
TEST(back_key, handlers_are_tried_in_a_fixed_order) {
    // Both get a minimal dialog with a known close action, so the test doesn't depend on their
    // real templates.
    for (auto* each : {"story/story_viewer", "soldier/soldier_manage"}) {
        content::put(format_text("prefab/{}.xml", each),
                     R"(<popup component="ns_popup::common_popup"><dialog close="onCloseClick"/></popup>)");
    }
    popup_world w;
    std::string log;
    struct : owner {
    } scene, story;
    auto& hub = game_event_mgr::instance();
    scene.on(hub.event_touch_back_btn, [&] { log = "scene"; });
    scene.on(hub.event_part_menu_hide, [&] { log += "menu"; });
    story.on(hub.event_skip_confirm, [&] { log = "skip"; });
    auto press = [&] {
        log = "";
        input::key_down("escape");
        input::key_up("escape");
        // Gives a closing popup time to disappear, so the signs below show the settled state.
        w.seconds(0.3f);
        // A "+" marks a popup that is still shown, in the order page, common popup, story: "++-"
        // means that the story alone is closed.
        for (popup_index each :
             {popup_index::SOLDIER_MANAGE, popup_index::COMMON_POPUP, popup_index::STORY_VIEWER})
            log += w.popups.is_show(each) ? '+' : '-';
        return log;
    };

    const args words{ns_popup::question{.title = "Once", .text = "upon a time"}};
    w.popups.show(popup_index::SOLDIER_MANAGE, words, ns_popup::popup_enum::layer::POPUP);
    w.seconds(0.3f);
    w.popups.show_common_popup("Bag", "It is full.");
    w.seconds(0.3f);
    w.popups.show(popup_index::STORY_VIEWER, words);
    w.popups.show(popup_index::DISCONNECT, {"gone", false});
    w.seconds(0.3f);
    auto& covers = ns_loading::loading_helper::instance();
    covers.show_loading_tween(ns_scene::scene_enum::index::NONE, 0, 0);
    w.frame();
    EXPECT_EQ(press(), "+++") << "while loading";
    covers.hide_all();
    game_info_mgr::instance().set_is_error(true);
    EXPECT_EQ(press(), "+++") << "after the session has ended";
    w.popups.remove_item(popup_index::DISCONNECT);
    game_info_mgr::instance().set_is_error(false);
    // The skip listener takes the press, so the story viewer stays open until that listener is
    // removed below.
    EXPECT_EQ(press(), "skip+++");
    story.off(hub.event_skip_confirm);
    EXPECT_EQ(press(), "++-");
    w.popups.show(popup_index::SOLDIER_MANAGE, words);  // keeps its place
    EXPECT_EQ(press(), "++-") << "while a page opens";
    ns_notice::notice_mgr::instance().show_tooltip(w.show_text("<panel/>"), "a hint");
    w.seconds(0.3f);
    EXPECT_EQ(press(), "++-") << "hides a tooltip first";
    // The common popup closes before the page, which shows that showing the page a second time
    // didn't raise it above.
    EXPECT_EQ(press(), "+--");
    // The same press closes the page and reports the hidden menu, but doesn't reach the scene yet.
    EXPECT_EQ(press(), "menu---");
    EXPECT_EQ(press(), "scene---");
    // The replaced templates would otherwise still be served to later tests in this process.
    content::clear_overrides();
}

TEST(back_key, closes_an_open_dropdown_first) {
    world w;
    w.show_text(R"(<dropdown name="choice" options="One|Two"/>)");
    w.tap("choice");
    ASSERT_EQ(w.count("\"Two\""), 1);
    // True tells the caller that the press was used up by closing the list.
    EXPECT_TRUE(ns_input_checker::esc_input_checker::instance().check_cancel());
    EXPECT_EQ(w.count("\"Two\""), 0);
}
