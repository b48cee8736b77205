/*
 * Checks that a player is given one arm by a random draw, keeps it, and is treated as unassigned
 * when the stored arm is unknown.
 */
#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "game/app/game_info_mgr.h"
#include "game/device/ab_mgr.h"
#include "tests/world.h"

using ns_ab::ab_mgr;

TEST(ab, new_players_are_assigned_once) {
    world w;
    EXPECT_TRUE(ab_mgr::is_intro_battle_enable());
    rng::script([] { return 0.0; });
    EXPECT_TRUE(ab_mgr::assign_if_needed());
    EXPECT_FALSE(ab_mgr::is_intro_battle_enable());
    EXPECT_FALSE(ab_mgr::is_tuto_rotation_compose_enable());
    // A draw from the other end of the range must not change the arm that is already assigned.
    rng::script([] { return 1.0; });
    EXPECT_FALSE(ab_mgr::assign_if_needed());
    EXPECT_EQ(ab_mgr::arm_tuto(), ab_mgr::arm::A);

    game_info_mgr::instance().set_ab_arm(7);  // from a version that doesn't exist
    EXPECT_EQ(ab_mgr::arm_tuto(), ab_mgr::arm::NONE);
    EXPECT_TRUE(ab_mgr::is_tuto_rotation_compose_enable());
    // Removes the script, so later tests don't draw its constant 1.
    rng::script({});
}
