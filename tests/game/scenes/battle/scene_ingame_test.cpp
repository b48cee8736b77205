/*
 * Checks the battle scene's shared rules for pausing, backgrounds, the end of a fight, buff
 * rebuilds, the back key and the clock. The probe scene installs a brain that sums up its time and
 * a controller that logs the outcomes it is handed. The fixture waits for the scene's first reset
 * and unhooks the battle from the death event, so that deaths are judged by the controller. Tests
 * then kill units, raise events or advance the world and read the probes.
 */
#include <gtest/gtest.h>

#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/units/unit.h"
#include "game/scenes/battle/brain_abstract.h"
#include "game/scenes/battle/controller_abstract.h"
#include "game/scenes/battle/scene_ingame_abstract.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/support/screen_battle.h"
#include "tests/world.h"

using namespace ns_scene_ingame;
using bg_index = ns_bg::bg_enum::index;

namespace {

struct probe_brain : brain_abstract {
    void update_state(float in_time_elapsed) override { time += in_time_elapsed; }
    bool is_battle_mode() const override { return true; }
    bool is_result_mode() const override { return false; }

    float time = 0;
};

struct probe_controller : controller_abstract {
    using controller_abstract::controller_abstract;
    // The comma operator logs first and then returns true. A space ends each word, so calls
    // compares as one string that also fixes the order.
    bool set_clear() override { return calls += "clear ", true; }
    bool set_fail() override { return calls += "fail ", true; }
    void take_dead_reward(const ns_unit::unit_dead_data&) override { calls += "drop "; }
    void onBattleReady() override {}
    void onGameStart() override {}
    void onGiveup(bool) override {}
    bool is_result_mode() const override { return false; }

    std::string calls;
};

struct probe_scene : scene_ingame_abstract {
    bool init_internal() override {
        brain_ = std::make_unique<probe_brain>();
        controller_ = std::make_unique<probe_controller>(*this);
        return true;
    }
    bool set_state_after_reset(bool) override { return true; }
    bool next_stage(bool, bool) override { return false; }
    void refresh_sound() override {}
};

class scene_ingame_test : public testing::Test {
  protected:
    scene_ingame_test() {
        EXPECT_TRUE(battle.play_until([&] { return scene.reset_count() == 1; }, 1));
        // The controller decides instead.
        battle.off(ns_battle::battle_event_mgr::instance().event_unit_dead);
    }

    probe_controller& controller() { return static_cast<probe_controller&>(*scene.controller()); }

    void start(const std::vector<screen_battle::monster>& in_monsters) {
        battle.add_soldier(202);
        battle.start(in_monsters);
    }

    static void kill(ns_unit::unit& inout_unit) {
        inout_unit.sub_hp(inout_unit.hp(), false);
        inout_unit.dead({.is_direct = true});
    }

    // Members are built in this order: the battle needs the world, and the scene is made last,
    // before the constructor body uses both.
    world w;
    screen_battle battle{w};
    probe_scene& scene = prefab::find("battle/scene")->make(scenes::root())->add<probe_scene>();
};

}  // namespace

TEST_F(scene_ingame_test, a_pause_stops_the_brain_without_catching_up) {
    auto& time = static_cast<probe_brain*>(scene.brain())->time;
    game_info_mgr::instance().set_is_pause(true);
    // Cleared after the pause has set in, so the second that follows must add nothing. Two frames
    // after the resume the sum has to stay below 0.05; a caught-up pause would make it about 1.
    time = 0;
    w.seconds(1);
    EXPECT_EQ(time, 0);
    game_info_mgr::instance().set_is_pause(false);
    w.frames(2);
    EXPECT_GT(time, 0);
    EXPECT_LT(time, 0.05f);
}

TEST_F(scene_ingame_test, a_background_that_cannot_load_does_not_hold_the_scene) {
    EXPECT_TRUE(scene.refresh_bg_internal(bg_index::STAGE_CH_1));
    EXPECT_TRUE(scene.is_bg_loading());
    w.frames(3);
    EXPECT_TRUE(scene.is_bg_exist(bg_index::STAGE_CH_1));
    EXPECT_TRUE(scene.refresh_bg_internal(bg_index::STAGE_CH_1));
    EXPECT_FALSE(scene.is_bg_loading());

    battle.put("prefab/background/stage/ch_2/bg.xml", "<broken");
    EXPECT_FALSE(scene.refresh_bg_internal(bg_index::STAGE_CH_2));
    EXPECT_FALSE(scene.is_bg_loading());
    EXPECT_FALSE(scene.is_bg_exist(bg_index::STAGE_CH_2));
    w.errors.clear();
}

TEST_F(scene_ingame_test, the_last_kill_clears_and_gives_no_drop) {
    start({{1101}, {1102}});
    kill(battle.enemy(0));
    // The second enemy is the last one, so its death is logged as a clear and the drop is left
    // out: one drop for two kills.
    kill(battle.enemy(1));
    EXPECT_EQ(controller().calls, "drop clear ");
}

TEST_F(scene_ingame_test, with_both_sides_wiped_out_it_is_a_fail) {
    start({{1101}});
    // The soldier falls first, which settles the fight as lost; the enemy's later death then gives
    // its drop and doesn't turn into a clear.
    kill(battle.soldier(0));
    kill(battle.enemy(0));
    EXPECT_EQ(controller().calls, "fail drop ");

    util_game_end_checker checker;
    EXPECT_TRUE(checker.update(6, controller()));
    // Had 6 - 5 = 1 second been carried over, 4.5 more would make 5.5 and raise a second fail.
    EXPECT_FALSE(checker.update(4.5f, controller()));  // the extra second was dropped
    EXPECT_EQ(controller().calls, "fail drop fail ");
}

TEST_F(scene_ingame_test, unforced_buff_rebuilds_are_three_seconds_apart) {
    EXPECT_FALSE(controller().refresh_global_buff(false));
    EXPECT_TRUE(controller().refresh_global_buff(true));
    w.seconds(3.1f);
    EXPECT_TRUE(controller().refresh_global_buff(false));
}

TEST_F(scene_ingame_test, the_back_key_opens_and_closes_the_exit_confirmation) {
    // The third round shows that closing by the key leaves it ready to open the window again. The
    // pause has to follow the window both ways.
    for (bool is_open : {true, false, true}) {
        game_event_mgr::instance().event_touch_back_btn.raise();
        w.seconds(0.5f);
        EXPECT_EQ(ns_popup::popup_mgr::instance().is_show(ns_popup::popup_enum::index::EXIT_CONFIRM),
                  is_open);
        EXPECT_EQ(game_info_mgr::instance().is_pause(), is_open);
    }
}

TEST_F(scene_ingame_test, the_clock_reports_each_step_and_runs_below_zero) {
    std::vector<float> reports;
    battle.on(ns_battle::battle_event_mgr::instance().event_battle_time_refresh,
              [&](float in_remain, float) { reports.push_back(in_remain); });
    util_battle_time clock;
    // A refused reset reports nothing, or 0.5 would head the list. From 1 the clock goes to 1 -
    // 0.5 = 0.5 and then to 0.5 - 0.75 = -0.25, where update() returns true; the step of 0 adds no
    // report of its own.
    EXPECT_FALSE(clock.reset(0.5f));
    EXPECT_TRUE(clock.reset(1));
    EXPECT_FALSE(clock.update(0));
    EXPECT_FALSE(clock.update(0.5f));
    EXPECT_TRUE(clock.update(0.75f));
    EXPECT_EQ(reports, (std::vector<float>{1, 0.5f, -0.25f}));
}
