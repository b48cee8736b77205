/*
 * Tests the queue of popups that wait for a quiet moment in the lobby. Nothing real is opened: a
 * reserved entry's callback appends its key to `shown`, so that vector gives both the order and
 * the time of opening. The queue is a singleton, and the tests steer it through the scene, open
 * popups and simulated time.
 */
#include <gtest/gtest.h>

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_reserve_mgr.h"
#include "tests/game/ui/popup_world.h"

using namespace ns_popup;
using ns_scene::scene_enum;
using ns_scene::scene_mgr;
using reserve_type = popup_enum::reserve_type;

namespace {

struct queue_world : popup_world {
    queue_world() { scene_mgr::instance().reset_scene(scene_enum::index::LOBBY); }

    popup_reserve_mgr& queue = popup_reserve_mgr::instance();
    std::vector<int> shown;

    bool add(reserve_type in_type, int in_key, bool in_waits_for_popups = true) {
        // The callback writes to this world's `shown`, so it must not run after the world is gone.
        return queue.add_data(
            {in_type, [=, this] { return shown.push_back(in_key), true; }, in_key, in_waits_for_popups});
    }
};

}  // namespace

TEST(popup_reserve, reserved_popups_wait_for_an_idle_lobby_and_open_one_by_one) {
    queue_world w;
    scene_mgr::instance().reset_scene(scene_enum::index::GAME);
    EXPECT_TRUE(w.add(reserve_type::CONTENTS_UNLOCK, 1));
    EXPECT_TRUE(w.add(reserve_type::CONTENTS_UNLOCK, 2));
    EXPECT_FALSE(w.add(reserve_type::CONTENTS_UNLOCK, 1));  // waits already
    w.seconds(6);
    EXPECT_EQ(w.shown, std::vector<int>{});

    scene_mgr::instance().reset_scene(scene_enum::index::LOBBY);
    w.queue.check_start_timer(popup_enum::reserve_timer_type::FAST);
    w.seconds(0.6f);
    EXPECT_EQ(w.shown, std::vector{1});
    w.seconds(5);
    EXPECT_EQ(w.shown, (std::vector{1, 2}));
}

TEST(popup_reserve, an_open_popup_delays_reserved_ones_until_it_closes) {
    queue_world w;
    w.popups.show_common_popup("Bag", "It is full.");
    w.seconds(0.3f);
    w.add(reserve_type::REVIEW, 1);
    w.add(reserve_type::AD_STAMP, 2, false);  // allowed over the popup, but not first in the queue
    w.seconds(6);
    EXPECT_EQ(w.shown, std::vector<int>{});
    w.popups.hide(popup_enum::index::COMMON_POPUP);
    w.seconds(0.4f);
    EXPECT_EQ(w.shown, std::vector{1});

    // Key 2 is now first in the queue, so it may open over this popup. Before, it was held up by
    // key 1, which does wait for popups.
    w.popups.show_common_popup("Bag", "It is full.");
    w.seconds(6);
    EXPECT_EQ(w.shown, (std::vector{1, 2}));
}
