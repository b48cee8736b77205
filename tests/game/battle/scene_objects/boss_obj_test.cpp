/*
 * Plays fights against the chapter bosses on a simulated screen and checks skills, the change to
 * phase 2, stories and death as they appear there. A test calls start() for a chapter, may push
 * the boss on with enter_phase_2(), and then moves time with battle.seconds(), battle.frame() or
 * battle.play_until(). Results are read from the boss unit, its figure, the node tree and shared
 * managers such as battle_info_mgr and bg_mgr. Some tests run several rounds on one fixture, so
 * whatever a round leaves in those managers is carried into the next.
 */
#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "engine/render/camera.h"
#include "engine/render/renderer.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/backgrounds/bg_mgr.h"
#include "game/battle/scene_objects/camera/camera_shake_mgr.h"
#include "game/battle/scene_objects/models/unit_obj_model_skel.h"
#include "game/battle/scene_objects/monsters/monster_obj_as.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/unit.h"
#include "game/tutorial/tutorial_mgr.h"
#include "tests/support/screen_battle.h"
#include "tests/world.h"

using ns_battle::battle_info_mgr;
using ns_bg::bg_mgr;
using ns_unit_obj::monster_obj::monster_obj_chapter_boss;

namespace {

class boss_obj_test : public testing::Test {
  protected:
    boss_obj_test() { battle.add_soldier(202); }
    // The scripted 0.5 is not owned by the fixture, so an empty script replaces it here before
    // another test draws random numbers.
    ~boss_obj_test() override { rng::script({}); }

    void start(int in_chapter) {
        battle.meet_chapter_boss(in_chapter);
        rng::script([] { return 0.5; });  // no misses and no critical hits
        battle.fight();
        battle.make_everybody_sturdy();
    }

    // Looks the enemy up at each call instead of storing it, because a test may call start() again
    // and meet another boss.
    ns_unit::unit& boss() { return battle.enemy(0); }

    void enter_phase_2() {
        // A blow of exactly the remaining hp uses up phase 1, and the change is then awaited over
        // the following frames. A failed ASSERT_TRUE leaves only this helper, so the calling test
        // would still go on.
        boss().hurt(boss().hp());
        ASSERT_TRUE(battle.play_until([&] { return boss().phase() == 2; }));
    }

    // Plays the boss's next skill to its end and returns how often it was used, counted by attack groups.
    int uses_of_next_skill() {
        // Stops just before the skill is due, so that the id taken next is older than the ids of
        // the cast.
        EXPECT_TRUE(battle.play_until(
            [&] { return !boss().is_state_attack() && boss().skill_gauge_remain_cooltime() < 0.03f; }));
        // Asking for an id also uses one up. With no attack in between, the later call gives
        // group_before + 1 and the result is 0; a cast that takes one id makes it group_before +
        // 2, and the result is 1.
        const int group_before = boss().data().make_attack_group_id();
        // Carries the battle over the last 0.03 s of cooldown. Without this step the next wait
        // could succeed at once, on the idle moment before the cast.
        battle.seconds(0.1f);
        EXPECT_TRUE(battle.play_until(
            [&] { return !boss().is_state_attack() && !boss().is_boss_active_casting(); }, 3));
        EXPECT_FALSE(battle_info_mgr::instance().is_boss_skill_ani_ing());
        return boss().data().make_attack_group_id() - group_before - 1;
    }

    // Must stay above battle, which is constructed from it: members are built in this order and
    // destroyed in reverse.
    world w;
    screen_battle battle{w};
};

}  // namespace

TEST_F(boss_obj_test, each_boss_uses_its_skill_once_per_cast_in_both_phases) {
    for (int chapter = 1; chapter <= 4; ++chapter) {
        SCOPED_TRACE(chapter);
        start(chapter);
        EXPECT_EQ(uses_of_next_skill(), 1);
        enter_phase_2();
        // The blow in enter_phase_2() took the boss's whole hp, so the units are strengthened
        // again before the second cast is timed.
        battle.make_everybody_sturdy();
        EXPECT_EQ(uses_of_next_skill(), 1);
        battle.seconds(0.5f);
        EXPECT_NEAR(camera::main()->size(), 6.4f, 0.001f);
    }
}

TEST_F(boss_obj_test, a_skill_lands_once_with_a_keyless_or_missing_clip_or_a_short_timeline) {
    for (const std::string name : {"keyless", "missing"}) {
        SCOPED_TRACE(name);
        // The keyless figure has a skill clip of 0.5 s without any event in it; the missing one
        // has just an idle clip, so the skill has nothing to play.
        battle.put("motion/unit/skill_" + name + ".skeleton",
                   name == "keyless" ? "clip skill 0.5\n" : "clip idle loop 1\n");
        battle.put(
            "prefab/unit/monster/boss_chapter/lord_gloam.xml",
            R"(<use template="unit/common/monster" component="ns_unit_obj::monster_obj::monster_obj_kallios"
                           figure="skill_)" +
                name + R"("/>)");
        start(1);
        EXPECT_EQ(uses_of_next_skill(), 1);
    }
    battle.put("motion/short_timeline.clips", "clip short 0.3\n");
    battle.put("prefab/background/boss/rockfall.xml",
               R"(<node part="timeline_skill" component="timeline" clips="short_timeline" shown="false"/>)");
    start(2);
    EXPECT_EQ(uses_of_next_skill(), 1);
}

TEST_F(boss_obj_test, a_skill_cut_short_reports_one_end_and_releases_the_battle) {
    int hits = 0, ends = 0;
    auto& game = game_info_mgr::instance();
    battle.on(bg_mgr::instance().event_boss_skill_hit, [&] { hits += !game.is_pause(); });
    battle.on(bg_mgr::instance().event_boss_skill_end, [&] { ++ends; });
    start(2);
    // The condition plays an additional paused frame at each poll. A hit raised in such a frame
    // would add 0 to the counter, so reaching 1 shows that the hit came in a running frame.
    ASSERT_TRUE(battle.play_until([&] {
        game.set_is_pause(true);  // a hit during a pause would be lost
        battle.frame();
        game.set_is_pause(false);
        return hits == 1;
    }));
    // Stops the skill between its hit and its own end. One second later a count of 0 would mean a
    // lost report, and 2 would mean that the stopped skill reported again.
    bg_mgr::instance().event_boss_skill_stop.raise();
    battle.seconds(1);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(battle_info_mgr::instance().is_boss_skill_ani_ing());

    // Leaves at the very moment of the next hit, so that the background skill and the shake
    // strength have to be put back by leaving and not by the skill's normal end.
    ASSERT_TRUE(battle.play_until([&] { return hits == 2; }));
    battle.leave();
    EXPECT_FALSE(bg_mgr::instance().is_boss_skill_playing());
    EXPECT_EQ(ns_camera::camera_shake_mgr::instance().amount_multiply(), 1);
}

TEST_F(boss_obj_test, the_second_body_drops_in_while_the_battle_waits) {
    start(3);
    auto& figure = dynamic_cast<ns_unit_obj::monster_obj::monster_obj_as&>(*boss().unit_obj());
    // Taken before the phase change, because the second body starts above the view and has to come
    // down to this height.
    const vec2 home = figure.pos();
    enter_phase_2();
    battle.frame();
    EXPECT_TRUE(figure.is_appear_ani_playing());
    EXPECT_GT(figure.pos().y, camera::main()->view().top());
    EXPECT_TRUE(battle_info_mgr::instance().is_action_ing());

    EXPECT_TRUE(battle.play_until([&] { return !figure.is_appear_ani_playing(); }, 2));
    EXPECT_NEAR(figure.pos().y, home.y, 0.001f);
    EXPECT_EQ(w.count("monsters/model_phase_2"), 1);
    EXPECT_EQ(w.count("monsters/model"), 0);
    EXPECT_FALSE(battle_info_mgr::instance().is_boss_skill_ani_ing());
}

TEST_F(boss_obj_test, a_phase_story_holds_the_battle_until_it_makes_the_boss_appear) {
    auto& info = battle_info_mgr::instance();
    start(3);
    auto& figure = dynamic_cast<ns_unit_obj::monster_obj::monster_obj_as&>(*boss().unit_obj());
    battle.frame();
    boss().hurt(boss().hp());
    figure.set_enabled(false);  // until the story is marked as due
    ASSERT_TRUE(battle.play_until([&] { return boss().phase() == 2; }));
    // The phase changes inside play_until(), before the test gets control back. The figure is
    // disabled over that gap, so it first sees phase 2 together with the pending story.
    info.set_is_boss_phase_story_pending(true);
    figure.set_enabled(true);

    // The drop without a story has to finish within 2 s in the test above, so a battle that is
    // still held after 4 s is waiting for the story.
    battle.seconds(4);
    EXPECT_TRUE(info.is_action_ing());
    EXPECT_EQ(w.count("monsters/model_phase_2"), 0);
    // The story's calls depend on their order: hiding removes the first body, appearing starts the
    // second one and returns a positive value, and the battle then resumes. Nothing is held any
    // more by that time, so the release returns false.
    EXPECT_TRUE(figure.do_phase_story_hide());
    EXPECT_EQ(w.count("monsters/model"), 0);
    EXPECT_GT(figure.do_phase_story_appear(), 0);
    EXPECT_TRUE(battle.play_until([&] { return !info.is_action_ing(); }, 2));
    EXPECT_FALSE(figure.do_phase_story_release());
}

TEST_F(boss_obj_test, a_beaten_boss_falls_once_and_after_its_last_words_if_a_story_follows) {
    auto& tutorials = ns_tutorial::tutorial_mgr::instance();
    for (const bool has_story : {false, true}) {
        SCOPED_TRACE(has_story);
        tutorials.set_enabled(has_story);
        start(1);
        enter_phase_2();
        auto& figure = *boss().unit_obj();
        int falls = 0;
        battle.on(figure.body().find_below<ns_unit_obj::unit_obj_model_skel>()->event_dead_ani_end,
                  [&] { ++falls; });
        boss().hurt(boss().hp());
        boss().dead();
        // With a story the boss counts as landed at once, since its fall is put off until
        // ani_dead() is called. Without one it counts as landed after the fall, somewhere in the
        // next 3 s.
        EXPECT_EQ(monster_obj_chapter_boss::has_landed(), has_story);
        battle.seconds(3);
        EXPECT_TRUE(monster_obj_chapter_boss::has_landed());
        EXPECT_EQ(falls, has_story ? 0 : 1);
        if (has_story) figure.ani_dead();
        // Gives the delayed fall time to end, and in the round without a story it gives a second
        // fall time to show up.
        battle.seconds(3);
        EXPECT_EQ(falls, 1);

        renderer::set_screen({768, 1024});  // a new window shape is no new arrival
        battle.seconds(2);
        EXPECT_FLOAT_EQ(camera::main()->size(), 6.4f);
    }
}
