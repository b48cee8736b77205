/*
 * Checks the corner and anchor helpers on a rectangle from (-2, -1) to (2, 1), with y pointing up.
 */
#include "game/core/util_transform.h"

#include <gtest/gtest.h>

using preset = logic::enums::ANCHOR_PRESET;

TEST(util_transform, finds_the_corners_of_a_rectangle) {
    area rect = {-2, -1, 4, 2};
    EXPECT_EQ(util_transform::calc_pos(preset::RIGHT_BOTTOM, rect), (vec2{2, -1}));
    // The corner with both signs turned, so adding this offset brings it to the origin.
    EXPECT_EQ(util_transform::calc_anchor(preset::RIGHT_BOTTOM, rect), (vec2{-2, 1}));
    EXPECT_EQ(util_transform::calc_pos(preset::CENTER_TOP, rect), (vec2{0, 1}));
    EXPECT_EQ(util_transform::calc_pos(preset::NONE, {5, 5, 1, 1}), vec2{});
}
