/*
 * Gathers the tables that register themselves during static initialization and loads them at boot
 * in one fixed order. Registration stores only an accessor function; boot_tables() later calls the
 * accessors, matches each table's file name against the order list and returns the tables sorted
 * by it. load_all() then loads them one after another and merges the results into one flag. The
 * order of registration does not decide the load order, so a table that reads rows of another
 * depends only on their places in the list.
 */
#include "game/save/tables/table_registry.h"

#include "engine/base/log.h"
#include "game/save/tables/local_data_abstract.h"

namespace local_json_data {

namespace {

// Not in this list, and so switched off with their features: data_iap_condition_stage, _dungeon_day and
// _soldier (milestone offers), data_parade_stage (the stage pass), data_skin (costumes), and all formula
// tables but formula_equipment. Their classes exist: REGISTER_TABLE and a line here wake them.
constexpr std::string_view BOOT_TABLE_ORDER[] = {"buff",
                                                 "ability",
                                                 "skill_obj",
                                                 "skill_active",
                                                 "skill_passive",
                                                 "skill",
                                                 "bullet",
                                                 "bullet_unit",
                                                 "unit_hero",
                                                 "unit_soldier_active",
                                                 "unit_soldier_passive",
                                                 "unit_soldier_have",
                                                 "unit_soldier_lv",
                                                 "unit_soldier_transcendence",
                                                 "unit_soldier_soul",
                                                 "unit_soldier",
                                                 "unit_monster_skill_passive",
                                                 "unit_monster_skill_active",
                                                 "unit_monster_class_v2",
                                                 "unit_monster_v2",
                                                 "unit_monster_skill",
                                                 "unit_monster_pool_v2",
                                                 "unit_monster_stage_set",
                                                 "unit_monster_lv_v2",
                                                 "profile",
                                                 "profile_frame",
                                                 "stage",
                                                 "stage_maze",
                                                 "stage_event_room",
                                                 "enrage_exhaust_profile",
                                                 "pvp_stage_ratio",
                                                 "pvp_round_ratio",
                                                 "maze_obj_shrine",
                                                 "maze_obj_shrine_prob",
                                                 "maze_obj_adventure_item",
                                                 "maze_obj_adventure_item_prob",
                                                 "maze_obj_trap",
                                                 "maze_obj_blessing",
                                                 "maze_obj_destiny",
                                                 "shop_equipment_pool",
                                                 "shop_equipment_pool_pvp",
                                                 "shop_equipment",
                                                 "shop_first_entry_slot",
                                                 "equipment",
                                                 "equipment_type",
                                                 "equipment_hero",
                                                 "jewel",
                                                 "talent",
                                                 "shop_trading",
                                                 "shop_soldier",
                                                 "shop_vell",
                                                 "shop_pvp",
                                                 "shop_mileage",
                                                 "shop_mileage_pickup",
                                                 "dungeon_vell_floor",
                                                 "ad",
                                                 "iap",
                                                 "mission_daily",
                                                 "achievement",
                                                 "data_attendance_daily",
                                                 "data_roulette_1",
                                                 "data_roulette_2",
                                                 "lang_forbidden",
                                                 "contents_unlock",
                                                 "formula_equipment",
                                                 "quest_beta"};

// The list is a local static so that it is built on the first call. Registrations are static
// objects spread over many .cpp files, whose order of initialization is not fixed; a plain global
// vector might not be constructed yet when the first of them pushes into it.
std::vector<table_registry::accessor>& registered_tables() {
    static std::vector<table_registry::accessor> tables;
    return tables;
}

}  // namespace

// Keeps the function pointer without calling it, so registering does not itself ask for the
// table's instance while other statics may still be uninitialized. The instance is first needed
// here when boot_tables() compares names.
table_registry::table_registry(accessor in_table) { registered_tables().push_back(in_table); }

// The outer loop walks the order list and the inner one the registrations, so the result follows
// the list: with "skill" registered before "buff", "buff" still comes out first. A listed name
// that no table has registered adds nothing and is not reported.
std::vector<local_data_base*> table_registry::boot_tables() {
    std::vector<local_data_base*> ordered;
    for (std::string_view name : BOOT_TABLE_ORDER) {
        for (accessor table : registered_tables()) {
            // The match is on the name given to the table's constructor, which is also its file
            // name without .json, not on the class or its namespace. Renaming a table file
            // therefore means changing the constructor argument and the list entry together.
            if (table().filename_addr() == name) ordered.push_back(&table());
        }
    }
    // The names in the list differ, so a table is taken at most once and a smaller result means
    // that some table was not matched. With 3 registered and 2 found, the error is logged, the
    // third is left out of the result, and load_all() does not load it.
    if (ordered.size() < registered_tables().size())
        log_error("table registry", "a registered table has no place in the load order");
    return ordered;
}

// A table that fails does not stop the others. It keeps the rows it had, or stays empty on a first
// load, and tables after it that look up its rows see that state.
bool table_registry::load_all() {
    bool is_ok = true;
    // The call must stand left of &&. With the operands swapped, the first failure would
    // short-circuit the expression and skip loading all later tables. As written, results of true,
    // false, true load all three tables and give false.
    for (local_data_base* table : boot_tables()) is_ok = table->load_data() && is_ok;
    return is_ok;
}

}  // namespace local_json_data
