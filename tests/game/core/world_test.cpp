/*
 * Shows a small template in a test world, taps its check box and reads back the visible state.
 */
#include "tests/world.h"

#include <gtest/gtest.h>

TEST(world, plays_a_screen_with_real_touches) {
    world w;
    w.show_text(R"(
        <column anchor="center" spacing="10">
            <check name="sound" text="Sound" on="false"/>
            <text name="line" text="Hello"/>
        </column>)");
    w.frame();
    EXPECT_EQ(w.readable_text("line"), "Hello");
    // A check box reads as "on" or "off", not as its caption.
    EXPECT_EQ(w.readable_text("sound"), "off");
    w.tap("sound");
    EXPECT_EQ(w.readable_text("sound"), "on");
    EXPECT_EQ(w.count("sound"), 1);
}
