// The story scripts in the real stage scene.
#include <gtest/gtest.h>

#include "engine/render/camera.h"
#include "game/app/game_loop.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/units/unit.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/tutorial/scripts/tuto_type_abstract.h"
#include "game/tutorial/scripts/tuto_type_factory.h"
#include "game/tutorial/tutorial_info_mgr.h"
#include "tests/given/given.h"
#include "tests/support/stage_scene.h"

namespace {

using namespace ns_tutorial;
using story = tutorial_enum::index;
using ns_battle::battle_info_mgr;

tutorial_mgr& teller() { return tutorial_mgr::instance(); }

// Taps through the story that plays, and skips it once it has reached in_skip_step.
void read_story(stage_scene& s, int in_skip_step) {
    // The story is remembered once, so the loop also ends when a different story follows this one.
    const story playing = teller().current_index();
    // The 400 rounds bound the loop: a story that hangs ends in the failed check below it, not in
    // an endless test.
    for (int i = 0; i < 400 && teller().is_playing({playing}); ++i) {
        if (teller().current_step() >= in_skip_step) {
            // Skipping asks for a yes first. A failed ASSERT_TRUE returns from read_story only, so
            // the calling test still goes on.
            s.w.tap("tutorial/btn_skip");
            ASSERT_TRUE(s.wait_for("yes"));
            s.w.tap("yes");
            s.wait_until([=] { return !teller().is_playing({playing}); });
        } else {
            s.w.tap_over("tutorial/mask");
            s.w.frames(3);
        }
    }
    EXPECT_FALSE(teller().is_playing({playing}));
}

// A skip step beyond the scripts: the longest one in the STEP_COUNTS table ends at 31, so with 100
// read_story taps to the end and skips nothing.
constexpr int NEVER = 100;

// One run against a chapter's boss: four stories in the order they play, and for each the step
// from which read_story skips it.
struct boss_case {
    int chapter;
    story enter, ing, clear, ending;
    int skip_enter, skip_ing, skip_clear, skip_ending;
};

class boss_scenes : public testing::TestWithParam<boss_case> {};

// Goes through the enter story, the fight, the story within it, the rest of the fight, the clear
// story, the ending and the lobby. Each stage waits for the one before, so a story that blocks the
// game when skipped or read shows up at the next wait.
TEST_P(boss_scenes, the_battle_goes_on_and_the_clear_arrives_once) {
    const boss_case& c = GetParam();
    const std::string floor = "boss_floor " + std::to_string(c.chapter);
    stage_scene s({"lineup 202 102 208 101 lv 30", floor, "tutorials_done"});
    ASSERT_TRUE(given("tutorials_on " + std::to_string(static_cast<int>(c.ending))));
    auto& run = ns_stage::stage_info_mgr::instance();
    // Read before the fight, because last_stage is later compared with this number plus one.
    const int stage = run.current_stage();
    // A count rather than a flag, so that an event raised twice would show as 2.
    int clears = 0;
    run.on(teller().event_tuto_boss_clear_end, [&] { ++clears; });
    // The polled condition also acts: each check sets the enemy's hp to 0 until the story plays,
    // and then || no longer reaches given. A given that fails ends the wait at once, which is why
    // is_playing is asked again afterwards.
    const auto weaken_boss_until = [&](story in_story) {
        return s.wait_until([=] { return teller().is_playing({in_story}) || !given("hp 0 enemy"); }, 60) &&
               teller().is_playing({in_story});
    };

    s.w.tap("move_up");
    ASSERT_TRUE(s.wait_until([&] { return teller().is_playing({c.enter}); }));
    read_story(s, c.skip_enter);
    ASSERT_TRUE(s.wait_for(stage_scene::state_type::BATTLE));
    EXPECT_TRUE(battle_info_mgr::instance().unit_boss_chapter()->unit_obj()->is_awake());
    given("hp 100 max 10000000");

    ASSERT_TRUE(weaken_boss_until(c.ing));
    read_story(s, c.skip_ing);
    if (c.chapter == 4) {  // its fight waits for the camera
        const auto& view = *ns_camera::camera_mgr::instance().camera();
        EXPECT_TRUE(s.wait_until([] { return !battle_info_mgr::instance().is_boss_skill_ani_ing(); }));
        // Taken only after the boss's skill animation has ended; from then on the camera must keep
        // this size for a second.
        const float size = view.size();
        s.w.seconds(1);
        EXPECT_FLOAT_EQ(view.size(), size);
    }
    ASSERT_TRUE(weaken_boss_until(c.clear));
    EXPECT_EQ(run.last_stage(), stage + 1);  // booked before the story
    read_story(s, c.skip_clear);

    ASSERT_TRUE(s.wait_for("btn_home"));
    EXPECT_EQ(clears, 1);
    s.w.tap("btn_home");
    ASSERT_TRUE(s.wait_until([&] { return teller().is_playing({c.ending}); }));
    read_story(s, c.skip_ending);
    EXPECT_TRUE(s.wait_for_lobby());
}

// Gives each chapter its hand-picked rows plus one run that skips everything at step 0 and one
// that reads everything. Five rows over four chapters make 5 + 4 * 2 = 13 cases.
std::vector<boss_case> boss_cases() {
    using enum story;
    // The steps to skip at lie in the middle: at a quake, an entrance, a fade.
    const boss_case MIDDLE[] = {
        {1, STAGE_BOSS_KALLIOS_ENTER, STAGE_BOSS_KALLIOS_ING, STAGE_BOSS_KALLIOS_CLEAR, CHAPTER_1_END_STORY,
         1, 1, 2, 9},
        {2, STAGE_BOSS_MORG_ENTER, STAGE_BOSS_MORG_ING, STAGE_BOSS_MORG_CLEAR, CHAPTER_2_END_STORY, 9, 3, 1,
         11},
        {3, STAGE_BOSS_AS_ENTER, STAGE_BOSS_AS_ING, STAGE_BOSS_AS_CLEAR, CHAPTER_3_END_STORY, 4, 6, 1, 7},
        {3, STAGE_BOSS_AS_ENTER, STAGE_BOSS_AS_ING, STAGE_BOSS_AS_CLEAR, CHAPTER_3_END_STORY, 9, 4, 1, 3},
        {4, STAGE_BOSS_KARNOS_ENTER, STAGE_BOSS_KARNOS_ING, STAGE_BOSS_KARNOS_CLEAR, CHAPTER_4_END_STORY, 21,
         3, 2, 7},
    };
    std::vector<boss_case> cases;
    for (boss_case each : MIDDLE) {
        // Must be worked out before the push_back, after which cases.back() would be this very
        // row. Rows of one chapter have to be neighbours: the second row of chapter 3 finds
        // chapter 3 at the back and adds no further copies.
        const bool is_new_chapter = cases.empty() || cases.back().chapter != each.chapter;
        cases.push_back(each);
        if (!is_new_chapter) continue;
        for (const int step : {0, NEVER}) {
            each.skip_enter = each.skip_ing = each.skip_clear = each.skip_ending = step;
            cases.push_back(each);
        }
    }
    return cases;
}

// Test names must be unique within a suite, and these hold only the chapter and skip_enter. Two
// rows of one chapter therefore need different enter steps, such as 4 and 9 in chapter 3, and
// neither may be 0 or 100.
INSTANTIATE_TEST_SUITE_P(skipped_early_in_the_middle_or_read, boss_scenes, testing::ValuesIn(boss_cases()),
                         [](const auto& in_info) {
                             return "chapter_" + std::to_string(in_info.param.chapter) + "_skip_" +
                                    std::to_string(in_info.param.skip_enter);
                         });

TEST(story, a_skipped_meeting_still_grants_the_soldier_once_and_clears_the_stage) {
    stage_scene s({"lineup 202 lv 30", "run 2 floor 4 shopped", "corridor", "tutorials_on"});
    s.w.tap("move_up");
    ASSERT_TRUE(s.wait_for("text_battle"));
    s.w.tap("btn_action");
    // Polls as weaken_boss_until does: the enemy is set to 0 hp at each check until the story
    // takes over.
    ASSERT_TRUE(s.wait_until(
        [] { return teller().is_playing({story::SOLDIER_TAKE_2}) || !given("hp 0 enemy"); }, 60));
    s.w.seconds(1);
    EXPECT_EQ(s.w.count("btn_action"), 0);
    read_story(s, 0);
    EXPECT_TRUE(s.wait_for("btn_home"));

    const auto& soldiers = ns_unit::soldier::soldier_info_mgr_my::instance();
    EXPECT_TRUE(soldiers.is_alive(208));
    // The whole saved roster is compared, so a second start of the story may change no other
    // soldier either.
    const std::string before = ns_unit::soldier::soldier_info_mgr_my::instance().save_to_str();
    teller().start(story::SOLDIER_TAKE_2, true);
    EXPECT_EQ(ns_unit::soldier::soldier_info_mgr_my::instance().save_to_str(), before);
}

TEST(story, the_warning_before_the_last_boss_brings_the_shop_in_when_skipped) {
    stage_scene s({"lineup 202", "boss_floor 4", "tutorials_on"});
    // Set before the reload, so that the scene is built anew with the shop unused.
    ns_stage::stage_info_mgr::instance().set_did_use_shop(false);
    s.reload();
    EXPECT_TRUE(teller().is_playing({story::CHAPTER_4_BOSS_READY_STORY}));
    int shops = 0;
    // Listening starts after the reload, so only a shop that appears while the story is read or
    // skipped is counted.
    teller().on(ns_maze::maze_mgr::instance().event_maze_obj_appear_inven_shop, [&] { ++shops; });
    read_story(s, 1);
    EXPECT_EQ(shops, 1);
}

// The first-session log reports step numbers, and a story recorded at its start survives no restart.
TEST(story, every_script_has_its_steps_and_is_recorded_at_the_right_moment) {
    // In the order of the enum, one number for each story before END. The loop's bound comes from
    // END, so a story added to the enum needs its number here at the same position.
    constexpr int STEP_COUNTS[] = {8, 3, 4,  9, 8, 10, 5, 9, 2,  2, 3, 15, 12, 13, 6, 23, 18,
                                   6, 2, 12, 6, 7, 3,  3, 3, 15, 9, 2, 9,  8,  31, 6, 4,  9};
    world w;
    game_loop::load_without_login();
    for (int i = 0; i < static_cast<int>(story::END); ++i) {
        const auto script = tuto_type_factory::make(static_cast<story>(i));
        ASSERT_TRUE(script) << i;
        EXPECT_EQ(script->step_end(), STEP_COUNTS[i]) << i;
    }
    // Looked at after each script has been made and none has been started.
    EXPECT_EQ(tutorial_info_mgr::instance().index_list(), (std::vector{6, 7, 15, 19, 28, 29, 33}));
    // NONE and END are no stories, and the factory answers them with an empty result.
    EXPECT_FALSE(tuto_type_factory::make(story::NONE));
    EXPECT_FALSE(tuto_type_factory::make(story::END));
}

}  // namespace
