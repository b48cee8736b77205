/*
 * Plays stage runs from the maze to the fight, the result and back to the lobby. The texts handed
 * to stage_scene set up the lineup, the run and the rooms ahead; a test then taps buttons or
 * raises events, lets the world's time pass and compares the scene's state, the saved run and what
 * the screen shows. Several tests also reload the scene in between, since a resumed run has to be
 * rebuilt from what was saved.
 */
#include <gtest/gtest.h>

#include "engine/host/live_path.h"
#include "engine/input/input.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/units/unit.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_local_data.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/support/stage_scene.h"

namespace {

using ns_scene_game::state_type;
using scene_index = ns_scene::scene_enum::index;

// An upper limit for fights that are fought out; a wait ends as soon as its state is reached.
constexpr float BATTLE_SEC_MAX = 120;

ns_stage::stage_info_mgr& saved_run() { return ns_stage::stage_info_mgr::instance(); }
ns_unit::unit& first_soldier() { return *ns_team::util_team_my::instance().get_soldier_all().front(); }

std::vector<int> enemy_indices() {
    std::vector<int> indices;
    for (auto* enemy : ns_team::util_team_enemy::instance().get_unit_list({.include_dead = true}))
        indices.push_back(enemy->unit_index());
    return indices;
}

void tap_when_ready(stage_scene& inout_scene, std::string_view in_path) {
    // A failed ASSERT returns from this helper alone; the calling test goes on without the tap.
    ASSERT_TRUE(inout_scene.wait_for(in_path)) << in_path;
    inout_scene.w.seconds(0.5f);  // buttons ignore taps just after they appear
    inout_scene.w.tap(in_path);
}

void grant_team(ability_index in_index, float in_ratio) {
    const ns_ability::ability_stat_data record(in_index, in_ratio,
                                               ns_skill::skill_enum::target_type::TEAM_MY);
    ASSERT_TRUE(ns_global_buff::global_buff_mgr::instance().add(
        scene_index::GAME, ns_global_buff::global_buff_enum::part::BUFF, record,
        ns_team::team_enum::team_type::MY_TEAM));
}

}  // namespace

TEST(scene_game, a_run_resumed_on_a_monster_meets_the_same_enemies) {
    stage_scene s({"lineup 202", "run 9 floor 3 shopped", "corridor monster", "room 1"});
    const std::vector<int> enemies = enemy_indices();
    // Two empty lists would also be equal, so the comparison below needs real enemies.
    ASSERT_FALSE(enemies.empty());
    for (int resumes = 0; resumes < 3; ++resumes) {
        s.reload();
        EXPECT_EQ(s.state(), state_type::MEET_MONSTER);
        EXPECT_EQ(enemy_indices(), enemies);
    }
}

TEST(scene_game, a_trap_that_cannot_be_sprung_is_cleared_also_after_a_resume) {
    stage_scene s({"lineup 202", "run 4 shopped", "corridor trap_thorn:9999", "room 1"});
    // No tap is made here: the way has to open by itself, first in the saved run and then on the
    // screen.
    ASSERT_TRUE(s.wait_until([] { return saved_run().is_current_pos_move_enable(); }));
    EXPECT_TRUE(s.wait_for("move_up"));
}

TEST(scene_game, a_run_resumed_in_a_blocking_room_plays_that_room_again) {
    // Each button belongs to the window of its room, so finding it tells that the room is played
    // again and not skipped. No move_up may be there yet, as that would let the party leave.
    const std::pair<std::string, std::string_view> rooms[] = {{"trap_poison:102", "btn_take_ok"},
                                                              {"merchant", "btn_exit"},
                                                              {"destiny", "btn_passby"},
                                                              {"blessing", "choice_0"}};
    for (const auto& [room, button] : rooms) {
        stage_scene s({"lineup 202", "run 7 floor 2 shopped", "corridor " + room, "room 1"});
        EXPECT_TRUE(s.wait_for(button)) << room;
        EXPECT_EQ(s.w.count("move_up"), 0) << room;
    }
}

TEST(scene_game, hunger_and_healing_outlast_a_reload) {
    stage_scene s({"lineup 202 lv 30", "run 2 shopped", "corridor empty monster", "food 0"});
    // With no food left the step costs a tenth of the hp, 1.0 to 0.9, and the reload must not
    // bring it back.
    tap_when_ready(s, "move_up");
    s.reload();
    EXPECT_NEAR(first_soldier().hp_ratio(), 0.9f, 0.01f);

    tap_when_ready(s, "move_up");
    // Has to be in place before the win that triggers it. The soldier enters the fight hurt, so
    // full hp after the reload shows that the healing was saved.
    grant_team(ability_index::HEAL_ALL_AFTER_BATTLE_WIN, 100);
    tap_when_ready(s, "btn_action");
    ASSERT_TRUE(s.wait_for(state_type::MOVE_SELECT, BATTLE_SEC_MAX));
    s.reload();
    EXPECT_TRUE(first_soldier().is_hp_max());
    EXPECT_GE(ns_record::record_info_mgr::instance().hunt_monster_count(), 1);
}

TEST(scene_game, foes_that_fall_as_the_fight_ends_all_count) {
    for (const state_type end : {state_type::MOVE_SELECT, state_type::FAIL}) {
        stage_scene s(
            {"lineup 202", "run 2 floor 2 shopped", "corridor monster", "room 1", "foes 1101 1102 2101"});
        tap_when_ready(s, "btn_action");
        ASSERT_TRUE(s.wait_for(state_type::BATTLE));
        // All the foes die in the same frame, before their falls have played out. In the second
        // round the give-up is raised in that frame too, so the fight ends as a defeat while the
        // falls are still under way, and the count must still be 3.
        for (auto* foe : ns_team::util_team_enemy::instance().get_unit_list()) foe->dead();
        if (end == state_type::FAIL) game_event_mgr::instance().event_giveup.raise(true);
        ASSERT_TRUE(s.wait_for(end));
        s.w.seconds(2);  // they have fallen by then
        EXPECT_EQ(ns_record::record_info_mgr::instance().hunt_monster_count(), 3) << static_cast<int>(end);
    }
}

TEST(scene_game, the_run_fails_when_the_last_soldier_starves) {
    stage_scene s({"lineup 202", "run 2 shopped", "corridor empty", "food 0"});
    // Leaves 0.05 of the hp. A step without food takes about 0.1, so the very next one kills.
    first_soldier().sub_hp_ratio(BBNumber(0.95f), false);
    tap_when_ready(s, "move_up");

    ASSERT_TRUE(s.wait_for(state_type::FAIL) && s.wait_for("btn_home"));
    EXPECT_FALSE(saved_run().has_stage_active());
    EXPECT_NE(s.w.readable_text("hint").find("food"), std::string::npos);
    tap_when_ready(s, "btn_home");
    EXPECT_TRUE(s.wait_for_lobby());
}

TEST(scene_game, a_battle_cannot_be_started_from_the_maze) {
    stage_scene s({"lineup 202", "run 2 shopped"});
    ns_battle::battle_event_mgr::instance().event_battle_ready.raise();
    ns_maze::maze_mgr::instance().event_monster_make_state_set.raise();
    s.w.seconds(1);
    EXPECT_EQ(s.state(), state_type::MOVE_SELECT);
}

TEST(scene_game, a_quick_step_shows_nothing_of_the_next_room) {
    stage_scene s({"lineup 202", "run 2 shopped", "corridor empty chest"});
    auto& maze = ns_maze::maze_mgr::instance();
    // Rows count down on the way up. Asking once a frame moves the saved position faster than the
    // party walks, so ten frames after the loop the step is still being shown.
    while (saved_run().current_pos_maze().row > 1) {
        maze.event_maze_move_ask.raise(game_enum::dir::UP);
        s.w.frame();
    }
    s.w.frames(10);
    EXPECT_EQ(maze.party(), ns_maze::party_state::STEP);
    EXPECT_EQ(s.w.count("view_chest") + s.w.count("btn_action"), 0);
}

TEST(scene_game, two_thumbs_that_let_go_together_open_one_window) {
    using enum ns_popup::popup_enum::index;
    const auto& popups = ns_popup::popup_mgr::instance();
    stage_scene s({"lineup 202 102", "run 2", "item sword placed", "item bow", "offers bow sword staff"});
    // Puts both fingers down before a frame runs and lifts them likewise, so two buttons see their
    // release in the same frame. The places are looked up before the first touch; only the first
    // button is waited for, so the second has to be on screen along with it.
    const auto tap_both = [&](std::string_view in_first, std::string_view in_second) {
        ASSERT_TRUE(s.wait_for(in_first));
        s.w.seconds(1.2f);
        const vec2 places[] = {live_path::on_screen(*live_path::first(in_first)),
                               live_path::on_screen(*live_path::first(in_second))};
        for (const int finger : {0, 1}) input::touch_down(finger, places[finger]);
        s.w.frame();
        for (const int finger : {0, 1}) input::touch_up(finger, places[finger]);
        s.w.seconds(1);
    };
    tap_both("btn_action", "card_1");
    EXPECT_EQ(popups.index_list(), std::vector{SHOP_EQUIPMENT});
    for (const std::string_view other : {"offer_0/goods", "packed/*", "loose/*"}) {
        tap_both("btn_start", other);
        EXPECT_EQ(popups.index_list(), (std::vector{SHOP_EQUIPMENT, COMMON_CONFIRM_POPUP})) << other;
        s.w.tap("common_confirm_popup/close");
    }
}

TEST(scene_game, a_defeat_names_the_monster_that_did_most) {
    constexpr int CAPLING = 1102;  // neither the first of them nor the strongest
    stage_scene s(
        {"lineup 202", "run 2 floor 2 shopped", "corridor monster", "room 1", "foes 1101 1102 2101 lv 60"});
    tap_when_ready(s, "btn_action");
    ASSERT_TRUE(s.wait_for(state_type::BATTLE));
    for (auto* enemy : ns_team::util_team_enemy::instance().get_unit_list()) {
        // Books 1000000 damage for Capling straight into the meter, so the answer doesn't hang on
        // who happens to hit hardest in the fight. The level 60 foes see to the defeat.
        if (enemy->unit_index() == CAPLING)
            ns_damage_meter::damage_meter_mgr::instance().on_damage(enemy, -1, -1, -1, &first_soldier(),
                                                                    1000000, 0);
    }
    ASSERT_TRUE(s.wait_for("stage_result_lose/btn_home", BATTLE_SEC_MAX));
    EXPECT_TRUE(s.w.readable_text("stage_result_lose/victor").starts_with("Today’s troublemaker: Capling\n"))
        << s.w.readable_text("stage_result_lose/victor");
}

TEST(scene_game, a_clear_that_cannot_be_booked_leads_to_the_lobby) {
    stage_scene s({"lineup 202 102 208 101 lv 60", "run 3 floor 4 shopped", "room 2"});
    // Swapped in once the run is set up, so the fight can still be played but its clear meets a
    // different stage table.
    ns_stage::local_data::instance().load_data(
        R"({"infos":[{"id":3,"st":3,"ct":1,"ct_st":3},{"id":4,"st":4,"ct":1,"ct_st":4}]})");
    tap_when_ready(s, "btn_action");
    ASSERT_TRUE(s.wait_for(state_type::CLEAR, BATTLE_SEC_MAX));

    EXPECT_TRUE(s.wait_for_lobby());
    EXPECT_TRUE(saved_run().has_stage_active());
}

TEST(scene_game, the_climb_ends_in_real_time_and_happens_once) {
    stage_scene s({"lineup 202", "run 2 shopped", "corridor empty", "room 2 cleared"});
    dynamic_cast<ns_maze::maze_obj_info_exit&>(*saved_run().current_pos_maze_obj()).did_take_chest = true;
    tap_when_ready(s, "btn_action");
    s.w.seconds(0.5f);
    // Slow motion sets in while the climb is under way; the climb must still be done within 2.5
    // seconds.
    game_info_mgr::instance().set_is_slow(true);

    ASSERT_TRUE(s.wait_until([] { return saved_run().current_floor() == 2; }, 2.5f));
    // A second climb in these seconds would show as floor 3.
    s.w.seconds(5);
    EXPECT_EQ(saved_run().current_floor(), 2);
    EXPECT_EQ(s.w.readable_text("floor/txt"), "The Mossy Halls-2\nFloor 2");
}

TEST(scene_game, the_minimap_shows_unvisited_monsters_only_with_the_ability) {
    stage_scene s({"lineup 202", "run 5 floor 2 shopped", "corridor empty monster mimic"});
    EXPECT_EQ(s.w.count("minimap/icon"), 1);  // the entrance
    EXPECT_EQ(s.w.count("minimap/near_current"), 1);

    grant_team(ability_index::MAZE_OBJ_SHOW_MONSTER, 1);
    ns_maze::maze_mgr::instance().event_maze_refresh.raise();
    s.w.frames(2);
    // The entrance and one more: of the monster and the mimic ahead, one stays hidden. The single
    // bg shows that the refresh has not left a second map behind.
    EXPECT_EQ(s.w.count("minimap/icon"), 2);
    EXPECT_EQ(s.w.count("minimap/bg"), 1);
}

TEST(scene_game, hiding_all_popups_does_not_give_up_the_saved_run) {
    stage_scene s({"lineup 202", "run 2"}, scene_index::LOBBY);
    ns_scene::scene_mgr::instance().reset_scene(scene_index::LOGIN);
    auto& popups = ns_popup::popup_mgr::instance();
    popups.show(ns_popup::popup_enum::index::STAGE_CONTINUE_CONFIRM);
    ASSERT_TRUE(s.wait_for("btn_continue"));

    // Hiding is no answer to the question the popup asks, so the run stays until the button itself
    // is tapped.
    popups.hide_all(false, false);
    s.w.seconds(1);
    EXPECT_TRUE(saved_run().has_stage_active());

    s.w.tap("btn_give_up");
    EXPECT_FALSE(saved_run().has_stage_active());
    EXPECT_TRUE(s.wait_for_lobby());
}

TEST(scene_game, a_start_that_fails_behind_the_lobby_door_brings_the_hud_back) {
    stage_scene s({"lineup 202", "cleared 1"}, scene_index::LOBBY);
    struct lobby_door : owner {
    } door;
    std::function<void()> on_open;
    bool is_hud_visible = true;
    auto& events = game_event_mgr::instance();
    // Plays the door: it keeps the callback instead of calling it, which holds the start between
    // the tap and the moment the door is open.
    events.event_lobby_door_enter.add(door, [&](std::function<void()> in_on_open) { on_open = in_on_open; });
    events.event_hud_visible.add(door, [&](bool in_is_visible, bool) { is_hud_visible = in_is_visible; });

    ns_stage::stage_mgr::instance().show_select();
    tap_when_ready(s, "btn_start");
    s.w.seconds(0.3f);
    ASSERT_TRUE(on_open);
    EXPECT_FALSE(is_hud_visible);

    // With the maze table gone the start fails inside on_open(), after the HUD has been hidden.
    // The failure has to show the HUD again and may leave no half-started run.
    ns_stage::local_data_maze::instance().dispose();
    on_open();
    EXPECT_TRUE(is_hud_visible);
    EXPECT_FALSE(saved_run().has_stage_active());
}
