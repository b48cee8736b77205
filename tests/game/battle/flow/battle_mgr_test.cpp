/*
 * Checks when the battle manager turns down a start or a change of scene: after a fatal error, for
 * a scene without battles, and while another change is running.
 */
#include "game/battle/flow/battle_mgr.h"

#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "tests/support/headless_battle.h"

namespace {

using ns_battle::battle_mgr;
using scene_index = ns_scene::scene_enum::index;

TEST(battle_mgr, no_battle_starts_after_a_fatal_error) {
    world w;
    headless_battle battle(w);
    // The teams are made first, so that the error is what stops the start.
    battle.make_teams({{1101}});
    game_info_mgr::instance().set_is_error(true);
    EXPECT_FALSE(battle_mgr::instance().battle_start());
    EXPECT_FALSE(ns_battle::battle_info_mgr::instance().is_battle_ing());
}

TEST(battle_mgr, the_current_battle_scene_is_entered_again_through_the_relay) {
    world w;
    auto& scenes = ns_scene::scene_mgr::instance();
    scenes.reset_scene(scene_index::GAME);
    EXPECT_FALSE(battle_mgr::instance().next_battle_scene(scene_index::LOBBY));
    EXPECT_FALSE(scenes.is_changing());

    EXPECT_TRUE(battle_mgr::instance().next_battle_scene(scene_index::GAME));
    EXPECT_TRUE(scenes.is_changing());
    // While the change runs, the reserved scene is the one that it will end in, here the same one
    // it left.
    EXPECT_EQ(scenes.scene_index_reserved(), scene_index::GAME);
    EXPECT_FALSE(battle_mgr::instance().next_battle_scene(scene_index::PVP));  // one change at a time
}

}  // namespace
