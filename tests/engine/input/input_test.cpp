/*
 * Feeds raw touch and key events into the global input state and checks, frame by frame, that
 * begin_frame() loses no press or release that came between two frames.
 */
#include "engine/input/input.h"

#include <gtest/gtest.h>

namespace {

struct input_test : testing::Test {
    // Input state is global, so fingers and keys left down by one test would still be down in the
    // next.
    ~input_test() { input::clear(); }

    // "0 BEGAN at 10" and so on, for every touch of the next frame.
    static std::string next_frame() {
        // Indexed by the numeric value of a touch's state, so the order has to match that
        // enumeration.
        constexpr std::string_view PHASES[] = {"", "began", "moved", "ended", "canceled", "rests"};
        input::begin_frame();
        std::string seen;
        for (auto& each : input::touches())
            seen += format_text("{}{} {} at {}", seen.empty() ? "" : ", ", each.finger,
                                PHASES[static_cast<int>(each.state)], each.position.x);
        return seen;
    }
};

}  // namespace

TEST_F(input_test, rapid_taps_are_queued_across_frames) {
    input::touch_down(0, {10, 0});
    input::touch_up(0, {12, 0});
    input::touch_down(0, {50, 0});  // a double tap, all since the last frame
    input::touch_down(1, {70, 0});
    EXPECT_EQ(next_frame(), "0 began at 10, 1 began at 70");
    EXPECT_EQ(next_frame(), "0 ended at 12, 1 rests at 70");
    input::touch_move(1, {71, 0});
    input::touch_move(1, {75, 0});
    // The second press of finger 0 waited until its first touch had ended, so it now comes after
    // finger 1. Both moves of finger 1 merge into the last position.
    EXPECT_EQ(next_frame(), "1 moved at 75, 0 began at 50");
    input::touch_down(2, {90, 0});
    input::cancel_touches();
    // Finger 2 went down and was canceled since the last frame, so its cancel follows one frame
    // after its begin.
    EXPECT_EQ(next_frame(), "1 canceled at 75, 0 canceled at 50, 2 began at 90");
    EXPECT_EQ(next_frame(), "2 canceled at 90");
    EXPECT_EQ(next_frame(), "");
}

TEST_F(input_test, keys_pressed_and_released_between_two_frames_are_seen_as_both) {
    input::key_down("a");
    input::key_up("a");
    input::key_down("tab");
    input::key_down("tab");  // a repeat
    input::type("ab");
    input::key_down("backspace");
    input::key_down("backspace");
    input::key_down("enter");
    input::key_down("enter");  // held
    input::begin_frame();
    EXPECT_TRUE(input::is_pressed("a") && input::is_released("a") && !input::is_held("a"));
    EXPECT_TRUE(input::is_pressed("tab") && input::is_held("tab") && !input::is_released("tab"));
    // Each backspace adds a \b, but the second enter adds no newline.
    EXPECT_EQ(input::typed(), "ab\b\b\n") << "a held enter submits once";
    input::begin_frame();
    EXPECT_TRUE(!input::is_pressed("tab") && input::is_held("tab") && input::typed().empty());
}
