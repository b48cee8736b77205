/*
 * Checks how screens are classified by their aspect ratio, and how rectangles follow when the
 * window or its safe area changes. Each test sets the renderer's screen first and reads the
 * results afterwards. Rectangles are read after a frame has passed, which gives the layout the
 * chance to take up the new size.
 */
#include <gtest/gtest.h>

#include "engine/render/camera.h"
#include "engine/render/renderer.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "game/device/screen/resolution_setting.h"
#include "tests/world.h"

using lib_resolution_checker::resolution_setting;

TEST(screens, are_classified_by_aspect_ratio) {
    struct {
        vec2 pixels;
        // The widths fit a canvas 1280 high: 1000 / 1700 * 1280 is 752.94. A narrower screen keeps
        // 720, as 1080 / 2400 * 1280 would be just 576.
        float width;  // of a canvas
        bool is_low, is_long;
        // The long screen sees more by its extra height: 2400 / 1920 * 6.4 is 8.
        float camera_size;
    } const TABLE[] = {
        {{1080, 1920}, 720, false, false, 6.4f},
        {{1536, 2048}, 960, true, false, 6.4f},
        {{1000, 1700}, 752.94f, false, false, 6.4f},  // a little wider is no tablet
        {{1080, 2400}, 720, false, true, 8},
    };
    for (auto& each : TABLE) {
        world w;
        renderer::set_screen(each.pixels);
        EXPECT_NEAR(resolution_setting::ui_resolution(), each.width, 0.01f);
        EXPECT_EQ(resolution_setting::is_resolution_low(), each.is_low);
        EXPECT_EQ(resolution_setting::is_resolution_long(), each.is_long);

        node* seen = scenes::root().add_child("camera");
        seen->set_tag("main_camera");
        seen->add<camera>();
        w.show_text(R"(<node component="lib_resolution_checker::camera_exception_p"/>)");
        // A second one changes nothing.
        w.show_text(R"(<node component="lib_resolution_checker::camera_exception_p"/>)");
        EXPECT_FLOAT_EQ(seen->get<camera>()->size(), each.camera_size);
    }
}

TEST(screens, rectangles_follow_a_resized_window) {
    world w;
    node* full = w.show_text(
        R"(<box anchor="fill"><with component="lib_resolution_checker::ui_resizer_resolution_low_p"/></box>)");
    node* bar = w.show_text(
        R"(<box anchor="top_edge" height="80"><with component="lib_safe_area::position_resizer" side="top"/></box>)");
    ASSERT_TRUE(full && bar);
    w.frame();
    EXPECT_FLOAT_EQ(full->rect()->size().x, 720);
    renderer::set_screen({1536, 2048});
    w.frame();
    EXPECT_FLOAT_EQ(full->rect()->size().x, 720);  // of 960
    renderer::set_screen({1080, 2340});
    renderer::set_safe_area({0, 0, 1080, 2244});
    w.frame();
    EXPECT_FLOAT_EQ(full->rect()->size().x, 720);
    // 2340 pixels at 720 / 1080 units each.
    EXPECT_FLOAT_EQ(full->rect()->size().y, 1560);
    // The safe area ends 96 pixels below the top, which are 64 units.
    EXPECT_FLOAT_EQ(bar->rect()->offset_max().y, -64);
}
