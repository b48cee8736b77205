/*
 * Checks when the event hub delivers a raise, refuses it or puts it off. Listeners write what they
 * receive into a log, and the tests compare the log's content and order after moving the clock.
 */
#include <gtest/gtest.h>

#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "tests/world.h"

namespace {
struct hub_listener : owner {
    std::vector<std::string> log;
};
}  // namespace

TEST(game_event_mgr, rejects_raises_with_invalid_arguments) {
    world w;
    hub_listener listener;
    auto& hub = game_event_mgr::instance();
    listener.on(hub.event_tooltip_show, [&](const std::string& in_text) { listener.log.push_back(in_text); });
    listener.on(hub.event_reward_obj_remove, [&](auto...) { listener.log.push_back("removed"); });
    EXPECT_FALSE(hub.event_tooltip_show.raise(""));
    EXPECT_TRUE(hub.event_tooltip_show.raise("+3"));
    using type = game_event_mgr::reward_type;
    // The amount may be 0 but not negative, and NONE is refused whatever the amount. A refused
    // raise reaches no listener, so the log ends up with two entries.
    EXPECT_FALSE(hub.event_reward_obj_remove.raise(type::NONE, 1));
    EXPECT_FALSE(hub.event_reward_obj_remove.raise(type::GOODS, -1));
    EXPECT_TRUE(hub.event_reward_obj_remove.raise(type::GOODS, 0));
    EXPECT_EQ(listener.log, (std::vector<std::string>{"+3", "removed"}));
}

TEST(game_event_mgr, debounces_raises_except_while_paused) {
    world w;
    hub_listener listener;
    auto& hub = game_event_mgr::instance();
    auto& info = game_info_mgr::instance();
    info.set_game_speed(2);
    w.frame();
    using part = game_event_mgr::part_type;
    EXPECT_FALSE(hub.event_part_menu_select.raise_after(0.5f, part::SHOP, 2, 0)) << "no listeners";
    listener.on(hub.event_part_menu_select, [&](part in_part, int in_sub, int) {
        listener.log.push_back(format_text("{} {}", static_cast<int>(in_part), in_sub));
    });
    listener.on(hub.event_do_action, [&] { listener.log.push_back("clicked"); });
    listener.on(hub.event_bgm_set, [&] { listener.log.push_back("music"); });

    // Time counts double here. The first raise would be due after 0.25 seconds, but the second
    // replaces it at 0.1 and starts the delay anew. At 0.3 only 0.4 of its 0.5 have passed; at 0.4
    // it is delivered, and just once.
    hub.event_part_menu_select.raise_after(0.5f, part::SHOP, 2, 0);
    w.seconds(0.1f);  // at double speed
    hub.event_part_menu_select.raise_after(0.5f, part::SOLDIER, 1, 0);
    w.seconds(0.2f);
    EXPECT_TRUE(listener.log.empty());
    w.seconds(0.1f);
    EXPECT_EQ(listener.log, std::vector<std::string>{"2 1"});
    // With no delay the listener runs before the call returns.
    hub.event_part_menu_select.raise_after(0, part::SHOP, 2, 0);
    EXPECT_EQ(listener.log.back(), "4 2");
    listener.log.clear();

    // Each click restarts the delay, so a quick series delivers nothing until it ends.
    for (int i = 0; i < 10; ++i) {
        EXPECT_TRUE(game_mgr::instance().btn_click());
        w.seconds(0.05f);
    }
    EXPECT_TRUE(listener.log.empty());
    hub.event_bgm_set.raise();
    // Both raises are still pending and are kept, not lost, during the pause. Afterwards the music
    // comes first although the clicks were made earlier.
    info.set_is_pause(true);
    w.seconds(1);
    EXPECT_TRUE(listener.log.empty());
    info.set_is_pause(false);
    w.seconds(0.1f);
    EXPECT_EQ(listener.log, (std::vector<std::string>{"music", "clicked"}));
}
