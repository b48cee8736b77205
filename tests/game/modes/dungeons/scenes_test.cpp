/*
 * Plays the mimic dungeon and the tower through their real scenes, with a logged-in player and a
 * local server, and disturbs them at awkward moments: giving up, pressing back, a reset, a new
 * login or a closed dungeon. A test opens a lobby, enters a floor, raises an event and then reads
 * the texts on screen and the stored progress. Scenes change over several frames, so steps wait
 * for a named widget or let time pass before they check.
 */
#include <gtest/gtest.h>

#include "engine/host/window.h"
#include "game/app/game_connect_mgr.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/units/unit.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/modes/stage/stage_local_data.h"
#include "game/save/stores/user_info_mgr.h"
#include "server/packets/standing.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

namespace {

using scene_index = ns_scene::scene_enum::index;
using ns_dungeon_mimic::dungeon_mimic_mgr;

struct dungeon_scenes : testing::Test, logged_in_player {
    dungeon_scenes() : logged_in_player({"dungeon_player 13"}) {}

    // Waits for the enter button and then half a second more, so that the lobby has settled. A
    // failed ASSERT returns from this helper alone, and the calling test goes on.
    void open(scene_index in_scene) {
        ASSERT_TRUE(ns_battle::battle_mgr::instance().next_battle_scene(in_scene));
        ASSERT_TRUE(wait_for("btn_enter"));
        w.seconds(0.5f);
    }

    void start_run_on_top_cell() {
        open(scene_index::DUNGEON_MIMIC);
        ASSERT_TRUE(dungeon_mimic_mgr::instance().enter_game(1));
        ASSERT_TRUE(wait_for("btn_action"));
        // The cells and the last chest belong to a running maze, so they can be set only after the
        // action button has shown that the run is under way.
        ASSERT_TRUE(given("mimic_cells at 9") && given("last_chest gold"));
    }

    bool reaches_main_lobby() {
        return wait_until([] { return ns_scene::scene_mgr::instance().is_current_scene_lobby(); });
    }

    // Raises the event itself, so it also arrives at moments when no button for it is on screen.
    static void press_back() { game_event_mgr::instance().event_touch_back_btn.raise(); }
    static void give_up() { game_event_mgr::instance().event_giveup.raise(true); }
    static int64_t keys() { return dungeon_mimic_mgr::instance().key_count(); }
};

TEST_F(dungeon_scenes, giving_up_while_the_last_reward_shows_books_the_clear) {
    start_run_on_top_cell();
    ASSERT_TRUE(dungeon_mimic_mgr::instance().do_action_in_exit());
    // Long enough for the last reward to appear, too short for the result window to open, so
    // giving up falls in between.
    w.seconds(0.2f);
    give_up();
    w.seconds(2);
    EXPECT_EQ(w.readable_text("txt_result"), "Cleared");
    EXPECT_EQ(keys(), 4);
    // A count of 1 means that the run was booked as a clear, and booked once.
    EXPECT_EQ(ns_dungeon_mimic::dungeon_mimic_info_mgr::instance().boss_mimic_pity_count(), 1);
}

TEST_F(dungeon_scenes, a_cleared_run_cannot_be_given_up) {
    start_run_on_top_cell();
    ASSERT_TRUE(dungeon_mimic_mgr::instance().do_action_in_exit());
    ASSERT_TRUE(wait_for("btn_continue_result"));
    give_up();
    // Gives the event a few frames to do harm. Checked at once, the unchanged text would prove
    // nothing.
    w.frames(3);
    EXPECT_EQ(w.readable_text("txt_result"), "Cleared");
    press_back();
    w.frames(3);
    // With the result open, back must close it and lead to the dungeon lobby without asking
    // whether to abandon the run.
    EXPECT_EQ(w.count("exit_confirm"), 0);
    EXPECT_TRUE(wait_for("btn_enter"));
    EXPECT_EQ(keys(), 4);
}

TEST_F(dungeon_scenes, a_clear_that_cannot_be_booked_leads_to_the_main_lobby) {
    start_run_on_top_cell();
    // Taken away after the run has begun, so entering succeeds and the booking at the exit lacks
    // its key.
    ASSERT_TRUE(given("goods KEY_DUNGEON_MIMIC 0"));
    ASSERT_TRUE(dungeon_mimic_mgr::instance().do_action_in_exit());
    EXPECT_TRUE(reaches_main_lobby());
}

TEST_F(dungeon_scenes, a_tower_result_that_cannot_be_booked_leads_to_the_main_lobby) {
    open(scene_index::DUNGEON_VELL);
    ASSERT_TRUE(ns_dungeon_vell::dungeon_vell_mgr::instance().enter_game(1));
    ASSERT_TRUE(wait_for("offers/btn_buy"));
    ns_stage::local_data::instance().dispose();  // no stages, so no valid floor
    give_up();
    // No frame runs between giving up and this reload, so the test relies on the booking being
    // tried inside the raised event. The main lobby then finds its stages again.
    ASSERT_TRUE(ns_stage::local_data::instance().load_data());
    EXPECT_TRUE(reaches_main_lobby());
}

TEST_F(dungeon_scenes, the_back_key_leaves_a_lobby_without_booking_anything) {
    open(scene_index::DUNGEON_VELL);
    // No try is running in the lobby, so this must be ignored. Booked as a defeat, it could put
    // soldiers on the disabled list checked below.
    give_up();
    press_back();
    EXPECT_TRUE(reaches_main_lobby());
    EXPECT_TRUE(ns_dungeon_vell::dungeon_vell_info_mgr::instance().soldier_disable_list().empty());
}

TEST_F(dungeon_scenes, a_tower_fight_given_up_before_its_first_blow_leaves_no_top_bar) {
    open(scene_index::DUNGEON_VELL);
    ASSERT_TRUE(ns_dungeon_vell::dungeon_vell_mgr::instance().enter_game(1));
    ASSERT_TRUE(wait_for("offers/btn_buy"));
    ns_shop_equipment::shop_equipment_mgr::instance().event_shop_hide.raise();
    // The floor bar appears before the fight counts as begun. The next check makes sure that the
    // test has caught this gap.
    ASSERT_TRUE(wait_until([this] { return w.count("hud/floor") > 0; }));
    ASSERT_FALSE(ns_battle::battle_info_mgr::instance().is_battle_ing());
    give_up();
    ASSERT_TRUE(wait_for("btn_continue_result"));
    EXPECT_EQ(w.count("hud/floor"), 0);
}

TEST_F(dungeon_scenes, a_tower_monster_that_falls_with_the_party_is_not_healed) {
    open(scene_index::DUNGEON_VELL);
    ASSERT_TRUE(ns_dungeon_vell::dungeon_vell_mgr::instance().enter_game(1));
    ASSERT_TRUE(wait_for("offers/btn_buy"));
    ns_shop_equipment::shop_equipment_mgr::instance().event_shop_hide.raise();
    ASSERT_TRUE(wait_until([] { return ns_battle::battle_info_mgr::instance().is_battle_ing(); }));
    // The monster has to fall first. The soldiers follow while it is still falling, so the fight
    // ends as a defeat with a monster that has no health left. It must keep 1 percent, neither
    // going back to 100 nor counting as beaten.
    ns_team::util_team_enemy::instance().get_alive_unit()->dead();
    w.frames(5);  // it is still falling
    for (auto* soldier : ns_team::util_team_my::instance().get_unit_list()) soldier->dead();
    ASSERT_TRUE(wait_for("btn_continue_result"));
    EXPECT_EQ(w.readable_text("txt_result"), "Defeat");
    EXPECT_EQ(ns_dungeon_vell::dungeon_vell_info_mgr::instance().monster_hp(), 1);
    EXPECT_EQ(w.readable_text("txt_monster_hp"), "Monster’s HP: from 100% to 1%");
}

TEST_F(dungeon_scenes, a_new_week_replaces_the_monster_behind_the_tower_lobby) {
    auto& progress = ns_dungeon_vell::dungeon_vell_info_mgr::instance();
    // Set before the lobby opens, so that the monster of floor 5 stands behind it.
    progress.set_floor(5);
    open(scene_index::DUNGEON_VELL);
    ASSERT_EQ(w.readable_text("boss_bars/txt_name"), "Lord Gloam");
    progress.reset_season();
    // Lets the old lobby go first, as the wait below would otherwise find its button at once.
    w.seconds(0.5f);
    ASSERT_TRUE(wait_for("btn_enter"));
    EXPECT_EQ(w.readable_text("txt_floor"), "Floor 1");
    EXPECT_NE(w.readable_text("boss_bars/txt_name"), "Lord Gloam");
}

TEST_F(dungeon_scenes, a_phone_that_wakes_in_a_dungeon_lobby_begins_the_new_day) {
    open(scene_index::DUNGEON_MIMIC);
    ASSERT_TRUE(given("goods KEY_DUNGEON_MIMIC 1"));
    constexpr int64_t DAY_SEC = 24 * 60 * 60;
    // The clock has to jump before the resume event, which is what makes the game look at the day
    // again. With one key left, a count of 5 can come only from the new day.
    w.clock.ticks += DAY_SEC * clocks::TICKS_A_SECOND;
    window::event_resume.raise();
    w.seconds(2);
    EXPECT_EQ(keys(), 5);
}

TEST_F(dungeon_scenes, a_weekly_reset_that_arrives_during_a_try_in_the_tower_waits_for_its_end) {
    auto& progress = ns_dungeon_vell::dungeon_vell_info_mgr::instance();
    progress.set_floor(5);
    open(scene_index::DUNGEON_VELL);
    auto& tower = ns_dungeon_vell::dungeon_vell_mgr::instance();
    ASSERT_TRUE(tower.enter_game(5));
    // False reports that the reset was not carried out, and the floor stays at 5. Once show_lobby
    // has ended the try, the same call succeeds and the tower starts again at floor 1.
    EXPECT_FALSE(game_connect_mgr::instance().do_process_reset_weekly_refresh(0, 100));
    EXPECT_EQ(progress.floor(), 5);
    tower.show_lobby();
    constexpr int NOT_REPEATED = 1;  // the server waits a minute before it asks for the same reset again
    EXPECT_TRUE(game_connect_mgr::instance().do_process_reset_weekly_refresh(NOT_REPEATED, 90));
    EXPECT_EQ(progress.floor(), 1);
}

TEST_F(dungeon_scenes, a_saved_tower_monster_that_the_table_has_lost_is_drawn_anew) {
    constexpr int UNKNOWN_MONSTER = 98765;
    // Stored before the scene opens, so the lobby meets the unknown index while it is being built.
    // One name label shows that another monster has taken its place.
    ns_dungeon_vell::dungeon_vell_info_mgr::instance().set_monster_index(UNKNOWN_MONSTER);
    open(scene_index::DUNGEON_VELL);
    EXPECT_TRUE(wait_for("btn_enter"));
    EXPECT_EQ(w.count("boss_bars/txt_name"), 1);
}

// Uses logged_in_player directly, because the fixture would load a prepared player instead of a
// new account.
TEST(dungeon_keys, a_new_account_gets_the_first_days_keys_once) {
    logged_in_player player;
    EXPECT_EQ(dungeon_mimic_mgr::instance().key_count(), 5);
    EXPECT_EQ(ns_user::user_info_mgr::instance().key_pvp(), 4);
    // Lowered so that a second gift at the next login would show: the count must still be 1
    // afterwards.
    ASSERT_TRUE(given("goods KEY_DUNGEON_MIMIC 1"));
    game_mgr::instance().relogin();
    player.w.seconds(2);
    ASSERT_TRUE(player.reach_lobby());
    EXPECT_EQ(dungeon_mimic_mgr::instance().key_count(), 1);
}

TEST_F(dungeon_scenes, a_result_booked_while_a_language_change_leaves_the_scene_does_not_disconnect) {
    open(scene_index::DUNGEON_VELL);
    ASSERT_TRUE(ns_dungeon_vell::dungeon_vell_mgr::instance().enter_game(1));
    ASSERT_TRUE(wait_for("offers/btn_buy"));
    w.seconds(30);  // past the cooldown of the automatic upload
    // The login starts to leave the scene, and no frame runs before the result is booked and the
    // upload is forced. All three therefore meet in the same moment, which must not end in an
    // error.
    game_mgr::instance().relogin();
    give_up();
    window::event_pause.raise();  // uploads at once
    w.seconds(2);
    EXPECT_FALSE(game_info_mgr::instance().is_error());
    EXPECT_TRUE(reach_lobby());
}

TEST_F(dungeon_scenes, a_closed_dungeon_sends_the_player_back) {
    open(scene_index::DUNGEON_MIMIC);
    ::server::standing::set_maintenance(server.data(), ::server::standing::maintenance::STOP);
    dungeon_mimic_mgr::instance().show_lobby();  // asks again
    ASSERT_TRUE(wait_for("\"Closed for mending\""));
    ::server::standing::set_maintenance(server.data(), ::server::standing::maintenance::NONE);
    // The server is open again by now, so it is the answer already received, and not a second
    // refusal, that sends the player to the main lobby.
    tap_when_ready("yes");
    EXPECT_TRUE(reaches_main_lobby());
}

}  // namespace
