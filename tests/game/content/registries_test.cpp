/*
 * Checks that the game's registries are complete: the save classes against the save type table,
 * and the data tables by loading them. Each test builds its own world before it touches a
 * singleton. The tables of dormant features are loaded one by one, each through its own object.
 */
#include <gtest/gtest.h>

#include "game/app/game_loop.h"
#include "game/battle/abilities/formula/formula_tables.h"
#include "game/commerce/offers/iap_condition_data.h"
#include "game/liveops/attendance/attendance_mgr.h"
#include "game/liveops/pass/parade_data.h"
#include "game/meta/collections/cosmetics/skin_mgr.h"
#include "game/save/save_data_interface.h"
#include "game/save/save_data_mgr.h"
#include "game/save/tables/local_data_abstract.h"
#include "tests/world.h"

using local_json_data::table_registry;

TEST(registries, every_store_has_its_row_in_the_save_type_table) {
    world w;
    auto& saves = ns_save_data::save_data_mgr::instance();
    EXPECT_EQ(saves.unlisted_stores(), std::vector<std::string>{});

    // Plants a class without a row to prove that the start refuses it. EXPECT_DEATH runs the start
    // in a child process, so this process goes on, and the pop_back must follow to take the
    // planted entry out of the shared list.
    ns_save_data::store_classes().push_back(&typeid(world));
    EXPECT_DEATH(game_loop::start(), "has no row in save_types.cpp");
    ns_save_data::store_classes().pop_back();
}

TEST(registries, every_boot_table_loads_and_can_be_loaded_again) {
    world w;
    EXPECT_TRUE(table_registry::load_all());
    // The second call meets tables that are already filled, so a loader that copes only with an
    // empty table fails here.
    EXPECT_TRUE(table_registry::load_all());
    auto tables = table_registry::boot_tables();
    EXPECT_TRUE(
        std::ranges::any_of(tables, [](auto* each) { return each->filename_addr() == "lang_forbidden"; }));
}

TEST(registries, the_tables_of_dormant_features_load_too) {
    world w;
    table_registry::load_all();
    auto& boards = ns_attendance::attendance_mgr::instance();
    EXPECT_TRUE(boards.newbie.table.load_data());
    EXPECT_TRUE(boards.special.table.load_data());
    EXPECT_TRUE(boards.event_board.table.load_data());
    EXPECT_TRUE(ns_parade::local_data_stage::instance().load_data());
    EXPECT_TRUE(ns_skin::local_data::instance().load_data());
    EXPECT_TRUE(ns_iap_condition::local_data_stage::instance().load_data());
    EXPECT_TRUE(ns_iap_condition::local_data_dungeon_day::instance().load_data());
    EXPECT_TRUE(ns_iap_condition::local_data_soldier::instance().load_data());
    EXPECT_TRUE(ns_formula::local_data_etc::instance().load_data());
}
