/*
 * Checks collision tests and the interpolation, distance, angle and time helpers with small shapes
 * and numbers that can be worked out by hand, often from a 3-4-5 triangle. Several cases sit
 * exactly on a limit, where touching and overlapping differ.
 */
#include "game/core/numbers/util_math.h"

#include <gtest/gtest.h>

#include "game/core/numbers/util_collision.h"

using lib_area::circle;
using lib_area::circular_sector;
using util_collision::is_collision;

TEST(util_collision, tells_edges_from_corners) {
    area square = {0, 0, 1, 1};
    EXPECT_TRUE(is_collision(square, circle{{2, 0.5f}, 1})) << "touches an edge";
    // The nearest corner (1, 1) is 3 and 4 away, so the distance equals the radius of 5, which
    // isn't enough at a corner.
    EXPECT_FALSE(is_collision(square, circle{{4, 5}, 5})) << "touches a corner";
    EXPECT_FALSE(is_collision(square, circle{{0.5f, 0.5f}, 0}));
    EXPECT_FALSE(is_collision(circle{{0, 0}, 1}, circle{{2, 0}, 1}));

    using util_collision::is_collision_for_attack;
    EXPECT_TRUE(is_collision_for_attack(square, circle{{2, 2}, 1}, true)) << "an attack needs less distance";
    EXPECT_FALSE(is_collision_for_attack(square, circle{{9, 2}, 1}, true));
    EXPECT_TRUE(is_collision_for_attack(square, circle{{9, 2}, 1}, false));

    constexpr float RIGHT_ANGLE = 1.5707963f;
    // The centre is 2.83 from the origin at 45 degrees: inside radius 3, but beyond 2.5 even with
    // its own 0.1. Swapped angles describe the other three quarters of the circle.
    circle on_bisector = {{2, 2}, 0.1f};
    EXPECT_TRUE(is_collision(on_bisector, circular_sector({}, 0, RIGHT_ANGLE, 3)));
    EXPECT_FALSE(is_collision(on_bisector, circular_sector({}, RIGHT_ANGLE, 0, 3)));
    EXPECT_FALSE(is_collision(on_bisector, circular_sector({}, 0, RIGHT_ANGLE, 2.5f)));
    EXPECT_TRUE(is_collision(circle{{2, -0.5f}, 1}, circular_sector({}, 0, RIGHT_ANGLE, 3)))
        << "over its edge";
}

TEST(util_math, measures_distances_and_ranges) {
    using namespace util_math;
    EXPECT_EQ(interpolate(0, 10, 5, 5, 7), 0);
    EXPECT_EQ(interpolate(0, 10, 5, 9, 7), 5);
    EXPECT_EQ(interpolate(10, 0, 0.25f), 7);
    // 2^53 + 1, which a double can't represent, so the end value has to come back without passing
    // through one.
    constexpr int64_t FAR = 9'007'199'254'740'993;
    EXPECT_EQ(interpolate(int64_t{1}, FAR, int64_t{0}, int64_t{5}, int64_t{5}), FAR);
    EXPECT_EQ(calc_dir({1, 1}, {4, 5}, true), (vec2{0.6f, 0.8f}));
    EXPECT_EQ(interpolate(2.0f, 4.0f, 0.0f, 1.0f, 7.0f), 4);
    EXPECT_EQ(calc_time({}, {}, 2, -1, -1), 0.05f);
    // 5 / 1 is cut to the maximum of 2; in the next line a speed of 0 gives the minimum.
    EXPECT_EQ(calc_time({}, {3, 4}, 1, 0, 2), 2);
    EXPECT_EQ(calc_time({}, {3, 4}, 0, 0.5f, 2), 0.5f);
    EXPECT_EQ(calc_vel({}, {3, 4}, 2), 2.5f);
    EXPECT_NEAR(calc_angle({}, {0, 1}, true), 90, 1e-4);
    EXPECT_NEAR(calc_angle({}, {0, 1}, false), 270, 1e-4);
    EXPECT_TRUE(approximately(0.1f + 0.2f, 0.3f));
    EXPECT_FALSE(approximately(0, 1e-30f));
}
