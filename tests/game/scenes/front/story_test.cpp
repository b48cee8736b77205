/*
 * Plays the story scene page by page and checks which buttons it offers, when it leaves and when
 * the story counts as seen. The fixture reserves a story, loads the scene and then taps it like a
 * player, while story_info_mgr holds the seen marks that the tests compare. The last test uses a
 * stage scene instead and checks how a timed bridge state passes in real and in game time.
 */
#include <gtest/gtest.h>

#include "engine/input/input.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_loop.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/scenes/front/intro/scene_story_chapter_start.h"
#include "game/scenes/front/story/story_info_mgr.h"
#include "game/scenes/front/story/story_mgr.h"
#include "tests/support/stage_scene.h"

namespace {

using ns_scene::scene_enum;
using ns_story::story_enum;
using ns_story::story_info_mgr;

struct story_scene : testing::Test {
    // The story is reserved after the game data is loaded and before the scene is, so that the
    // scene finds it when it starts.
    void open(story_enum::index in_story) {
        game_loop::load_without_login();
        ns_story::story_mgr::instance().reserved_story_index = in_story;
        scenes::load("story");
        w.seconds(0.4f);
    }
    // Each shown button adds its name and one space, in the fixed order of the list, so expected
    // strings end with a space.
    std::string buttons() const {
        std::string shown;
        for (const char* name : {"prev", "next", "skip", "start"}) {
            if (w.count(std::string("btn_") + name)) shown += std::string(name) + " ";
        }
        return shown;
    }
    static bool is_leaving() { return ns_scene::scene_mgr::instance().is_changing(); }

    world w;
};

}  // namespace

TEST_F(story_scene, pages_turn_and_the_last_one_marks_the_story_as_seen) {
    open(story_enum::index::CHAPTER_1);
    EXPECT_EQ(story_info_mgr::instance().save_to_str(), R"({"items":null})");
    EXPECT_EQ(buttons(), "next skip ");
    w.tap("btn_next");
    EXPECT_EQ(buttons(), "prev next skip ");
    w.tap("btn_prev");
    // Back on the first page, three steps reach the last of four, where start takes the place of
    // next and skip.
    for (int page = 0; page < 3; ++page) w.tap("btn_next");
    EXPECT_EQ(buttons(), "prev start ");
    EXPECT_EQ(w.count("page"), 1);
    EXPECT_FALSE(is_leaving());
    w.tap("btn_start");
    EXPECT_TRUE(is_leaving());
    EXPECT_EQ(story_info_mgr::instance().save_to_str(), R"({"items":{"0":true}})");
}

TEST_F(story_scene, the_back_key_opens_and_closes_the_skip_question) {
    open(story_enum::index::CHAPTER_1);
    // The key toggles: the first press asks, the second withdraws the question, the third asks
    // again so that "yes" can be tapped. A frame runs between key down and key up so that the game
    // can see the press.
    for (const int questions : {1, 0, 1}) {
        input::key_down("escape");
        w.frame();
        input::key_up("escape");
        w.seconds(0.4f);
        EXPECT_EQ(w.count("yes"), questions);
    }
    w.tap("yes");
    w.seconds(0.3f);
    // Skipping marks the story as seen just as reading to the end does.
    EXPECT_TRUE(story_info_mgr::instance().is_exist(story_enum::index::CHAPTER_1));
}

TEST_F(story_scene, without_a_story_it_goes_straight_on) {
    open(story_enum::index::NONE);
    EXPECT_TRUE(is_leaving());
    EXPECT_FALSE(story_info_mgr::instance().is_exist(story_enum::index::CHAPTER_1));
}

TEST(chapter_start_scene, builds_the_own_team_and_bridges_in_real_or_game_time) {
    using ns_scene_story_chapter_start::state_type;
    stage_scene s({"lineup 202 102"}, scene_enum::index::STORY_CHAPTER_START);
    auto& scene = *scenes::root().find_below<ns_scene_story_chapter_start::scene_story_chapter_start>();
    EXPECT_EQ(scene.current_state_type(), state_type::READY);
    EXPECT_EQ(ns_battle::battle_mgr::instance().team_my()->unit_count(), 3) << "the hero and the lineup";

    game_info_mgr::instance().set_game_speed(2);
    // The bridge lasts 2 s and the game runs at double speed. In real time it is still on at 1.2 s
    // and over at 2.2 s. In game time 2 s pass within 1 s, so the scene is already READY at the
    // first check.
    for (const bool is_real_time : {true, false}) {
        EXPECT_TRUE(scene.set_bridge_state(state_type::READY, 2, is_real_time));
        s.w.seconds(1.2f);
        EXPECT_EQ(scene.current_state_type(), is_real_time ? state_type::BRIDGE : state_type::READY);
        s.w.seconds(1);
        EXPECT_EQ(scene.current_state_type(), state_type::READY);
    }
}
