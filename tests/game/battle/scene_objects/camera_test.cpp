/*
 * Checks the battle camera's framing, zooms and shakes through camera_mgr and camera_shake_mgr.
 * The fixture shows the battle screen first, then the tests start an effect, let time pass and
 * compare edges, sizes or offsets. At rest the orthographic size is 6.4, half the visible height
 * of 12.8, and most expected numbers follow from it.
 */
#include "engine/render/camera.h"

#include <gtest/gtest.h>

#include "engine/render/renderer.h"
#include "engine/scene/scenes.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/battle/scene_objects/camera/camera_shake_mgr.h"
#include "tests/support/screen_battle.h"
#include "tests/world.h"

namespace {

class battle_camera_test : public testing::Test {
  protected:
    battle_camera_test() { battle.show(); }

    // The largest offset of the shaken parent during so many seconds.
    float largest_shake(float in_seconds) {
        float most = 0;
        // The comma expression records the largest offset and then yields false, so the wait runs
        // for its full time and its result is of no interest.
        battle.play_until(
            [&] { return most = std::max(most, view.obj_camera_parent_shake()->position().length()), false; },
            in_seconds);
        return most;
    }

    world w;
    screen_battle battle{w};
    ns_camera::camera_mgr& view = ns_camera::camera_mgr::instance();
    ns_camera::camera_shake_mgr& shakes = ns_camera::camera_shake_mgr::instance();
};

}  // namespace

TEST_F(battle_camera_test, tall_screens_gain_at_the_top_and_wide_ones_at_the_sides) {
    // At 1080x1920 the width is 12.8 * 1080 / 1920 = 7.2, and at 1536x2048 it is 12.8 * 0.75 =
    // 9.6. At 1080x2400 the width stays 7.2, so the height becomes 7.2 * 2400 / 1080 = 16; with
    // the bottom fixed at -6.4 the top lies at 9.6.
    const std::tuple<vec2, float, float> cases[] = {
        {{1080, 1920}, 7.2f, 6.4f}, {{1536, 2048}, 9.6f, 6.4f}, {{1080, 2400}, 7.2f, 9.6f}};
    for (const auto& [screen, width, top] : cases) {
        renderer::set_screen(screen);
        w.frame();
        EXPECT_NEAR(view.camera_width(), width, 0.001f);
        EXPECT_NEAR(view.camera_top(), top, 0.001f);
        EXPECT_NEAR(view.camera_bottom(), -6.4f, 0.001f);
    }
}

TEST_F(battle_camera_test, a_zoom_stays_inside_the_background_and_returns) {
    node* focus = scenes::root().add_child();
    // Lies far outside the view, so the zoom is stopped by the edges: the right one at 7.2 / 2 =
    // 3.6 and the bottom one at -6.4.
    focus->set_position({50, -50});
    ASSERT_TRUE(view.zoom_in_attack(focus, 0.5f, 0.2f));
    w.seconds(0.3f);
    EXPECT_FLOAT_EQ(view.orthographic_size_scale(), 0.5f);
    EXPECT_NEAR(view.camera_right(), 3.6f, 0.001f);
    EXPECT_NEAR(view.camera_bottom(), -6.4f, 0.001f);
    EXPECT_NEAR(view.camera_top_using_bg(), 6.4f, 0.001f);

    view.zoom_out_attack(0.2f);
    w.seconds(0.3f);
    EXPECT_FLOAT_EQ(view.orthographic_size(), 6.4f);
    EXPECT_NEAR(view.camera_center_x(), 0, 0.001f);

    ASSERT_TRUE(view.zoom_in_attack(nullptr, 3, 0.2f));  // widens only as far as the art reaches
    w.seconds(0.3f);
    // Three times the normal height would be 38.4, but the view stops at 16.
    EXPECT_NEAR(view.camera_height(), 16, 0.02f);
    EXPECT_NEAR(view.camera_bottom(), -6.4f, 0.02f);
}

TEST_F(battle_camera_test, a_pause_in_the_middle_of_a_zoom_does_not_keep_half_of_it) {
    view.zoom_in_attack(nullptr, 0.5f, 0.2f);
    w.seconds(0.3f);
    view.zoom_out_attack(1);
    w.seconds(0.3f);
    // The zoom-out has run for 0.3 s of its 1 s here, so the size is still between 3.2 and 6.4 and
    // must jump to the end value.
    view.stop_tween();
    EXPECT_FLOAT_EQ(view.orthographic_size(), 6.4f);
}

TEST_F(battle_camera_test, a_new_shake_cancels_a_pending_one) {
    ASSERT_TRUE(shakes.shake_main({.amount = 1, .time = 1, .delay = 0.3f}));
    ASSERT_TRUE(shakes.shake_main({.amount = 0.1f, .time = 0.1f}));
    EXPECT_GT(largest_shake(0.2f), 0);
    // Covers the time from 0.2 s to 1.2 s, in which the first shake would have started at 0.3 s.
    EXPECT_EQ(largest_shake(1), 0);
}

TEST_F(battle_camera_test, a_shake_is_capped_and_ends_at_rest_when_stopped) {
    shakes.shake_main({.amount = 50, .time = 1});
    // The bound is the length of an offset of 2 on both axes, far below the requested 50.
    EXPECT_LE(largest_shake(0.3f), 2 * std::sqrt(2.0f));
    EXPECT_TRUE(shakes.stop_shake_all());
    EXPECT_EQ(largest_shake(0.3f), 0);
}

TEST_F(battle_camera_test, a_fast_skip_refuses_zooms_and_shakes) {
    ns_battle::battle_info_mgr::instance().set_battle_mode(ns_battle::battle_enum::battle_mode::SKIP);
    EXPECT_FALSE(view.zoom_in_attack(nullptr, 0.5f, 0.2f));
    EXPECT_FALSE(shakes.shake_main({.amount = 1, .time = 1}));
}
