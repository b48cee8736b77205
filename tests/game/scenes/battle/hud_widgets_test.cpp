/*
 * Tests the small widgets around a battle in the maze: action button, move arrows, speed button,
 * rewards, notices and the trap flash. The fixture puts the party on a cell of a chosen kind and
 * shows the widgets, and the tests then raise game events or tap. After that they let time pass
 * and count what is on the screen. Many checks depend on timing, so the waits add up within a test
 * and can't be changed one by one.
 */
#include <gtest/gtest.h>

#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/economy/goods/goods_enum.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_type.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/maze/maze_obj_info.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/scenes/battle/util_action_after_move.h"
#include "tests/support/screen_battle.h"
#include "tests/world.h"

using obj_type = ns_maze::maze_enum::maze_obj_type;

namespace {

class hud_widgets_test : public testing::Test {
  protected:
    hud_widgets_test() {
        // Counts the requests for a battle, so a test can tell a tap that was ignored from one
        // that worked.
        battle.on(ns_battle::battle_event_mgr::instance().event_battle_ready, [this] { ++battle_requests; });
    }

    void show_on(obj_type in_cell) {
        // The cell is entered before the widgets are shown, and the refresh then makes them follow
        // it. Half a second lets them settle before a test looks.
        battle.enter_cell(2, 1, in_cell);
        battle.show(
            R"(<use template="battle/btn_action"/><use template="battle/move_arrows"/><use template="battle/btn_speed"/>
            <use template="battle/rewards"/><use template="battle/notices"/><use template="battle/screen_effects"/>)");
        maze.event_maze_refresh.raise();
        w.seconds(0.5f);
    }

    // Looks up the current cell on each call. It may be used only after a cell has been entered,
    // since the result is dereferenced unchecked.
    static ns_maze::maze_obj_info& cell() {
        return *ns_maze::maze_common_mgr::instance().current_pos_maze_obj();
    }

    // The screen is built on the world, so the world has to come first.
    world w;
    screen_battle battle{w};
    ns_maze::maze_mgr& maze = ns_maze::maze_mgr::instance();
    int battle_requests = 0;
};

}  // namespace

TEST_F(hud_widgets_test, a_move_starts_the_event_of_the_cell) {
    using ns_scene_ingame::util_action_after_move::do_action;
    std::string events;
    battle.on(maze.event_monster_make_state_set, [&] { events += "monsters "; });
    battle.on(maze.event_maze_obj_appear, [&] { events += "object "; });
    battle.on(maze.event_obj_next_floor_refresh, [&] { events += "stairs "; });
    // Events are collected in one string, so the last column repeats the one before it. An exit
    // that isn't cleared gives "stairs " at once and adds "monsters " within the next second.
    const std::tuple<obj_type, bool, const char*, const char*> cases[] = {
        // the cell, cleared, events at once, events after a second
        {obj_type::MONSTER, false, "monsters ", "monsters "},
        {obj_type::MIMIC, false, "object ", "object "},
        {obj_type::CHEST, true, "", ""},
        {obj_type::EXIT, false, "stairs ", "stairs monsters "},
        {obj_type::EXIT, true, "object ", "object "},
    };
    for (const auto& [type, is_cleared, at_once, later] : cases) {
        battle.enter_cell(2, 1, type);
        cell().set_did_clear(is_cleared);
        // Drops whatever entering and marking the cell raised, so that only do_action() is
        // measured.
        events.clear();
        do_action();
        w.frames(3);
        EXPECT_EQ(events, at_once);
        w.seconds(1);
        EXPECT_EQ(events, later);
    }
}

TEST_F(hud_widgets_test, the_action_button_ignores_a_burst_of_taps) {
    show_on(obj_type::MONSTER);
    EXPECT_EQ(w.count("text_battle"), 1);
    game_mgr::instance().btn_click();  // a move arrow
    // The taps come 0.2, 0.4 and 0.6 seconds after the arrow, and all are ignored. The later one,
    // after a pause of 0.35 seconds, works. So an ignored tap starts the wait again: a wait
    // counted from the arrow alone would have let the tap at 0.6 through.
    for (int i = 0; i < 3; ++i) {
        w.seconds(0.2f);
        w.tap("btn_action");
    }
    EXPECT_EQ(battle_requests, 0);
    w.seconds(0.35f);
    w.tap("btn_action");
    EXPECT_EQ(battle_requests, 1);
    EXPECT_EQ(w.count("btn_action"), 0);
}

TEST_F(hud_widgets_test, an_opened_mimic_attacks_without_another_tap) {
    show_on(obj_type::MIMIC);
    // The first tap only opens the mimic. The refresh that follows must start the battle by
    // itself.
    w.tap("btn_action");
    EXPECT_EQ(battle_requests, 0);
    maze.event_btn_action_refresh.raise(0);
    EXPECT_EQ(battle_requests, 1);
}

TEST_F(hud_widgets_test, rewards_replace_the_navigation_for_a_moment) {
    show_on(obj_type::CHEST);
    ns_stage::stage_info_mgr::instance().set_did_use_shop(true);
    maze.set_party(ns_maze::party_state::FREE);
    w.seconds(0.3f);
    EXPECT_EQ(w.count("move_down"), 1);
    EXPECT_EQ(w.count("move_up"), 0);

    ns_reward::reward_data_list rewards;
    rewards.add_item({ns_reward::reward_enum::type::GOODS_ETC,
                      static_cast<int>(ns_goods::goods_enum::goods_type_etc::COIN), 12});
    rewards.add_item({ns_reward::reward_enum::type::SOLDIER, 202, 1});
    maze.event_reward_battle_result_show.raise(rewards);
    // A refresh of the party while the rewards are up must not bring the arrows back early.
    maze.set_party(ns_maze::party_state::FREE);
    w.seconds(0.4f);
    // Two rewards go in, but one entry is expected, and it shows the 12 coins.
    EXPECT_EQ(w.count("rewards/*"), 1);
    EXPECT_EQ(w.readable_text("item_coin/txt_value"), "12");
    // Counts can't be negative, so a sum of 0 means that neither is there.
    EXPECT_EQ(w.count("move_arrows") + w.count("btn_action"), 0);

    // That makes 1.9 seconds since the rewards appeared: they are gone and the navigation is back.
    w.seconds(1.5f);
    EXPECT_EQ(w.count("rewards"), 0);
    EXPECT_EQ(w.count("move_down") + w.count("btn_action"), 2);
}

TEST_F(hud_widgets_test, a_burst_of_notices_is_typed_in_turn_and_leaves_together) {
    show_on(obj_type::CHEST);
    game_info_mgr::instance().set_game_speed(1);
    maze.dispatch_battle_notice("replaced", true);
    // The false starts a new series and removes the notice before it, while true adds to the
    // series. That leaves the a's and the b's. Twenty letters in 0.6 seconds are 0.03 seconds a
    // letter.
    maze.dispatch_battle_notice(std::string(20, 'a'), false);  // 0.6 s each
    maze.dispatch_battle_notice(std::string(20, 'b'), true);
    w.seconds(0.5f);
    // After 0.5 seconds the first is still being typed, so the second must not have a plate yet.
    // After 3 seconds both are there, and by 3.4 seconds both are gone.
    EXPECT_EQ(w.count("notices/plate"), 1);
    w.seconds(2.5f);
    EXPECT_EQ(w.count("notices/plate"), 2);
    w.seconds(0.4f);
    EXPECT_EQ(w.count("notices/*"), 0);
}

TEST_F(hud_widgets_test, the_speed_button_shows_in_battle_and_toggles) {
    auto& game = game_info_mgr::instance();
    show_on(obj_type::MONSTER);
    EXPECT_EQ(w.count("btn_speed"), 0);
    game.set_game_speed_battle_normal(2);
    battle.add_soldier(202);
    battle.start({{1101}});
    // From the setting of 2 the first tap leads to 1.3, and further taps switch between 1.3 and
    // 2.6.
    for (float speed : {1.3f, 2.6f, 1.3f}) {
        w.tap("btn_speed");
        w.frames(2);
        EXPECT_FLOAT_EQ(game.game_speed(), speed);
        // The comparison counts as 1 or 0, so the lit mark is expected at 2.6 alone.
        EXPECT_EQ(w.count("speed_on"), speed > 2);
    }
}

TEST_F(hud_widgets_test, the_trap_flash_shows_once_and_leaves_in_a_pause_too) {
    show_on(obj_type::CHEST);
    // The second event comes while the flash is already showing and must not add another.
    for (int i = 0; i < 2; ++i) game_event_mgr::instance().event_effect_hp_low_visible.raise(true);
    EXPECT_EQ(w.count("screen_effects/*"), 1);
    // The game stands still from here, so the flash can leave only if its time doesn't depend on
    // the game's.
    game_info_mgr::instance().set_is_pause(true);
    w.seconds(3.1f);
    EXPECT_EQ(w.count("screen_effects/*"), 0);
}
