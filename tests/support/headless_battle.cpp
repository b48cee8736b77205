/*
 * Sets up both teams in the game's shared managers and steps a battle frame by frame. Soldiers,
 * items and the maze cell come first, then make_teams() turns them into units, fight() starts the
 * battle and frame() advances it. A battle is decided in two ways, by a death that empties a team
 * or by the time limit, and both go through finish(). Since the managers are shared, the stores
 * are cleared at construction.
 */
#include "tests/support/headless_battle.h"

#include <gtest/gtest.h>

#include "engine/host/frame_loop.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/grid_limits.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/enrage/enrage_mgr.h"
#include "game/battle/flow/enrage/exhaustion_mgr.h"
#include "game/battle/flow/teams/lineups/util_make_reserved.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_dead_data.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/hero/hero_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/tables/table_registry.h"

using ns_battle::battle_info_mgr;
using ns_battle::battle_mgr;

headless_battle::headless_battle(world& inout_world, scene_index in_scene) : world_(inout_world) {
    EXPECT_TRUE(local_json_data::table_registry::load_all());
    lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
    ns_scene::scene_mgr::instance().reset_scene(in_scene);
    clear_stores();
    battle_mgr::instance().init_team();
    // The subscription is what lets a battle end before its time limit: frame() itself never
    // counts the living.
    on(ns_battle::battle_event_mgr::instance().event_unit_dead,
       [this](const ns_unit::unit_dead_data& in_dead) { onUnitDead(in_dead.team); });
}

void headless_battle::clear_stores() {
    for (auto team : {team_type::MY_TEAM, team_type::ENEMY_TEAM}) {
        ns_unit::hero::hero_info_mgr::get_info_mgr(team)->init();
        ns_unit::soldier::soldier_info_mgr::get_info_mgr(team)->init();
        ns_equipment::equipment_info_mgr::get_info_mgr(team)->init();
        ns_equipment_equip::equipment_equip_info_mgr::get_info_mgr(team)->init();
        auto& lineups = *ns_party::party_info_mgr::get_info_mgr(team);
        lineups.init();
        // The current lineup is overwritten with an empty party, so add_soldier() finds its slots
        // free.
        lineups.set_lineup(lineups.current_preset(), ns_party::party_info());
    }
}

void headless_battle::add_soldier(int in_index, int in_lv, team_type in_team, int in_transcendence) {
    auto* owned = ns_unit::soldier::soldier_info_mgr::get_info_mgr(in_team)->add_item(in_index);
    // A failed ASSERT leaves this function but not the calling test, which goes on without the
    // soldier.
    ASSERT_TRUE(owned) << "soldier " << in_index;
    owned->set_lv(in_lv);
    owned->set_transcendence(in_transcendence);
    auto& lineups = *ns_party::party_info_mgr::get_info_mgr(in_team);
    EXPECT_TRUE(lineups.equip_set(lineups.current_preset(), lineups.get_slot_empty(), in_index));
}

bool headless_battle::add_item(int in_equipment_index, int in_compose_lv, team_type in_team) {
    auto& grids = *ns_equipment_equip::equipment_equip_info_mgr::get_info_mgr(in_team);
    auto& items = *ns_equipment::equipment_info_mgr::get_info_mgr(in_team);
    const int preset = grids.current_preset();
    const auto* item = items.add_item({in_equipment_index, in_team, preset, in_compose_lv});
    if (!item) return false;

    const int inventory_index = item->inventory_index();
    const int slot_count = ns_inventory::grid_limits::of().count_slot_max();
    // The cells stay open even when the item turns out not to fit.
    for (int slot = 0; slot < slot_count; ++slot) grids.get_item(preset)->add_slot(slot);
    for (int slot = 0; slot < slot_count; ++slot) {
        // Slots are tried in ascending order and with rotation 0, so an item that would fit only
        // when turned is refused.
        if (grids.equip_set(preset, inventory_index, slot, 0)) return true;
    }
    // Takes the unplaced item out again, so that a false result leaves nothing behind in the
    // inventory.
    items.remove(inventory_index);
    return false;
}

void headless_battle::enter_cell(int in_stage, int in_floor, ns_maze::maze_enum::maze_obj_type in_type) {
    const row_col_data cell(0, 0), entrance(1, 0);
    // Two rows and one column: the entrance at (1, 0) and the wanted cell directly above it at (0,
    // 0), joined by a passage upwards. The run takes over the maze, and the party then moves from
    // the entrance to the cell.
    auto maze = std::make_unique<ns_maze::maze_info>(row_col_data(2, 1));
    maze->add_item(ns_maze::maze_obj_info::make(ns_maze::maze_enum::maze_obj_type::ENTER, entrance));
    maze->add_item(ns_maze::maze_obj_info::make(in_type, cell));
    maze->open_passage(entrance, game_enum::dir::UP);

    auto& run = ns_stage::stage_info_mgr::instance();
    run.set_current_stage(in_stage);
    run.enter_floor(in_floor, std::move(maze));
    EXPECT_TRUE(run.set_pos_maze(cell));
}

// Works in two stages: units are first queued as reserved items, then made from that queue. False
// means that at least one of them could not be queued; the others are still made.
bool headless_battle::make_teams(const std::vector<monster>& in_monsters) {
    my_team().reset();
    enemy_team().reset();
    ns_global_buff::global_buff_mgr::instance().refresh_all_force(
        ns_scene::scene_mgr::instance().current_scene_index());

    bool is_queued = my_team().make_reserved_items(false);
    if (in_monsters.empty()) is_queued &= enemy_team().make_reserved_items(false);
    for (const auto& each : in_monsters) {
        // The &= doesn't short-circuit, so the monsters after a failed one are queued as well.
        // Each call also gets the total number of monsters.
        is_queued &= ns_team::util_make_reserved_item::make_item(
            enemy_team(), each.index, each.lv, each.row, each.type, static_cast<int>(in_monsters.size()));
    }
    for (auto* team : {&my_team(), &enemy_team()}) {
        // Makes one reserved unit per call until the queue is used up. The resets below need the
        // complete team, so they come after this loop.
        while (team->make_reserved_item(false)) {
        }
        team->util_team().reset_units();
        team->util_team().reset_basic_state(true);
        team->init_equipment_battle_list();
    }
    return is_queued;
}

void headless_battle::start(const std::vector<monster>& in_monsters) {
    EXPECT_TRUE(make_teams(in_monsters));
    fight();
}

void headless_battle::fight() {
    world_.frames(2);  // delivers the stat refreshes that the set-up deferred
    // An object can fight more than once. A result left from the last battle would make frame()
    // stop before it updates anything, and the time limit has to start afresh too.
    result_ = outcome::NONE;
    battle_mgr::instance().set_battle_ready();
    EXPECT_TRUE(battle_mgr::instance().battle_start());
    time_limit_.reset();
    action_end_checker_.reset();
}

// The clock moves first, then the engine takes its step, and the battle is updated last with the
// frame time that results. Outside the normal battle state, or when that time is zero, the
// battle's own part is left out.
void headless_battle::frame() {
    world_.clock.pass(frame_sec);
    frame_loop::step();

    const float elapsed = clocks::frame_time();
    if (!battle_info_mgr::instance().is_battle_normal_ing() || elapsed <= 0) return;
    if (is_animation_skipped) skip_animations();
    // After a result, frames still run the engine and finish animations, but no longer move timers
    // or teams.
    if (result_ != outcome::NONE) return;
    if (time_limit_.update(elapsed)) return finish(outcome::FAIL);
    action_end_checker_.update(elapsed);
    ns_battle::enrage_mgr::instance().update_time(elapsed, ns_battle::battle_enum::battle_mode::NORMAL);
    ns_battle::exhaustion_mgr::instance().update_time(elapsed, ns_battle::battle_enum::battle_mode::NORMAL);
    // The player's team goes first. Nothing is checked between the two calls, so the enemy is
    // updated in this frame even if the battle has just been decided.
    my_team().update(elapsed, true);
    enemy_team().update(elapsed, true);
}

void headless_battle::seconds(float in_real_sec) {
    // Rounds to whole frames: at 1/60, half a second gives 30 frames and 0.008 seconds gives none.
    // It doesn't stop at a result.
    for (long left = std::lround(in_real_sec / frame_sec); left > 0; --left) frame();
}

// If no battle is going on, this steps nothing and returns the stored result.
headless_battle::outcome headless_battle::run() {
    while (battle_info_mgr::instance().is_battle_ing()) frame();
    return result_;
}

// Fetched anew at each call because screen_battle::leave() disposes of the teams and makes new
// ones; don't keep the reference across that.
ns_team::team_abstract& headless_battle::my_team() const { return *battle_mgr::instance().team_my(); }

ns_team::team_abstract& headless_battle::enemy_team() const { return *battle_mgr::instance().team_enemy(); }

void headless_battle::make_everybody_sturdy(BBNumber in_extra_hp) {
    for (const auto* team : {&my_team(), &enemy_team()}) {
        for (auto* unit : team->util_team().get_unit_list()) {
            // The maximum goes up first to make room for the added HP. Units that are made later
            // don't get it, so call this after make_teams().
            unit->add_hp_max(in_extra_hp);
            unit->add_hp(in_extra_hp);
        }
    }
}

void headless_battle::skip_animations() {
    // A listener means that the test shows attacks itself and will end them.
    if (ns_unit_obj::unit_obj_mgr::instance().event_ani_attack.has_listeners()) return;
    for (const auto* team : {&my_team(), &enemy_team()}) {
        for (const auto& each : team->units()) {
            if (each->is_state_attack_ing()) each->set_basic_state();
            if (each->is_state_dead_ani()) each->set_state_dead();
        }
    }
}

void headless_battle::onUnitDead(team_type in_team) {
    auto& info = battle_info_mgr::instance();
    // Deaths after the end must not replace the result.
    if (!info.is_battle_ing()) return;
    if (in_team == team_type::ENEMY_TEAM) info.set_enemy_kill_count(info.enemy_kill_count() + 1);

    // The player's team is checked first, so if both teams are wiped out the battle counts as
    // lost.
    if (my_team().get_alive_unit_count() == 0) {
        finish(outcome::FAIL);
    } else if (enemy_team().get_alive_unit_count() == 0) {
        finish(outcome::CLEAR);
    }
}

void headless_battle::finish(outcome in_result) {
    // Stored before battle_end(), so whatever that sets off already finds the result.
    result_ = in_result;
    game_info_mgr::instance().battle_end(true);
    battle_mgr::instance().reset_state_units(team_type::NONE);
}
