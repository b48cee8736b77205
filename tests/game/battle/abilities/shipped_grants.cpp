/*
 * Collects the abilities that the game's tables and a few builders in code grant, each with a
 * label for its source and the route it takes. A reader for each table turns a row into one or
 * more records; the collector checks that each record is there and stores a copy. It also
 * remembers which tables it has read, and a final sweep over the table files reports those that
 * name an ability but were not read. Problems are raised as GoogleTest failures, so this has to
 * run inside a test, with the tables already loaded.
 */
#include "tests/game/battle/abilities/shipped_grants.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <set>

#include "game/meta/collections/talents/talent_data.h"
#include "game/meta/hero_gear/jewels/jewel_data.h"
#include "game/modes/maze_events/blessings/blessing_data.h"
#include "game/modes/maze_events/destiny/destiny_data.h"
#include "game/modes/maze_events/merchant/merchant_mgr.h"
#include "game/modes/maze_events/relics/adventure_item_data.h"
#include "game/modes/maze_events/shrines/shrine_data.h"
#include "game/modes/maze_events/traps/trap_data.h"
#include "game/roster/monsters/tables/monster_passive_data.h"
#include "game/roster/soldiers/growth/util_awakening.h"
#include "game/roster/soldiers/tables/soldier_data_passive.h"

namespace {

class grant_collector {
  public:
    using route = shipped_grant::route;
    using record = ns_ability::ability_stat_data;

    // in_records_of returns a row's records, as optionals or pointers.
    template <class Table, class Read>
    void add_table(route in_way, Read in_records_of) {
        const auto& table = Table::instance();
        // Remembered under the name that the sweep later compares with the file names, without
        // directory and extension.
        tables_.insert(table.filename_addr());
        // An empty table would skip the loop below and pass unnoticed.
        EXPECT_GT(table.item_count(), 0) << table.filename_addr();
        for (int key : table.index_list()) {
            // The reader returns its records by value, and the range loop keeps that temporary
            // alive until its last pass.
            for (const auto& each : in_records_of(*table.get_data_using_list_index(key)))
                add(table.filename_addr() + " " + std::to_string(key), in_way, each);
        }
    }

    // Accepts anything that can be tested and dereferenced, so optionals and pointers share one
    // path.
    template <class Pointer>
    void add(const std::string& in_source, route in_way, const Pointer& in_record) {
        // The assertion leaves only this function. An empty record is reported and skipped, and
        // the caller goes on with the next one.
        ASSERT_TRUE(in_record) << in_source << " grants nothing";
        grants.push_back({in_source, in_way, *in_record});
    }

    // Tables name the kinds that they grant in columns that end in "ab_i". No rule
    // reads the abilities of any other table: pictures, frames and skins have the column, but no refresher.
    void check_remaining_tables() {
        // Captures the number after the column name. An entry that is null or negative has no
        // digit at that place, so it doesn't count as an ability.
        const std::regex column(R"(ab_i": *(\d+))");
        // The path is relative, so the test has to run from the directory that holds the content
        // folder.
        for (const auto& path : std::filesystem::directory_iterator("content/tables")) {
            const std::string name = path.path().stem();
            if (tables_.contains(name)) continue;
            std::ifstream file(path.path());
            std::smatch found;
            for (std::string line; std::getline(file, line);) {
                // The plain search comes first because it is much cheaper than the expression,
                // which then runs only on lines that have the column.
                if (line.find("ab_i\"") == line.npos || !std::regex_search(line, found, column)) continue;
                ADD_FAILURE() << "no rule reads the ability of " << name << " " << line;
            }
        }
    }

    std::vector<shipped_grant> grants;

  private:
    std::set<std::string> tables_;
};

}  // namespace

std::vector<shipped_grant> shipped_grants() {
    using namespace ns_maze_obj;
    using namespace ns_unit;
    using enum shipped_grant::route;
    using soldier::soldier_enum;
    const auto only_record = [](auto& in_row) { return std::array{in_row.ability_stat_data}; };
    // Counts the positive ratios and takes that number as the highest level: ratios of 5, 10 and 0
    // give level 2. This relies on the filled levels coming before the empty ones.
    const auto at_top_level = [](auto& in_row) {
        const auto levels =
            std::ranges::count_if(in_row.ability_ratio, [](float in_ratio) { return in_ratio > 0; });
        return std::array{in_row.get_ability_stat_data(static_cast<int>(levels))};
    };

    grant_collector all;
    all.add_table<soldier::local_data_passive>(SOLDIER, at_top_level);
    all.add_table<soldier::local_data_have>(TEAM, at_top_level);
    // Awakening is built by a helper and not read from a table here, so it is added by hand at its
    // highest level.
    all.add("awakening", TEAM,
            soldier::util_awakening::make_ability_stat_data(soldier_enum::AWAKENING_LV_MAX));
    all.add_table<monster::local_data_passive>(
        MONSTER, [](auto& in_row) { return std::array{in_row.make_ability_stat_data()}; });
    all.add_table<ns_jewel::local_data>(TEAM, [](auto& in_row) {
        return std::array{in_row.get_ability_stat_data(ns_jewel::jewel_tier::TIER_6)};
    });
    all.add_table<ns_talent::local_data>(
        TEAM, [](auto& in_row) { return std::array{in_row.get_ability_stat_data(in_row.star_max())}; });

    all.add_table<adventure_item::local_data>(RUN_ITEM, only_record);
    all.add_table<trap::local_data>(RUN_ITEM, only_record);
    // The number of parts can differ from row to row, so this returns a vector where the other
    // readers return fixed arrays. Each part is wrapped in an optional because the collector tests
    // and dereferences what it gets.
    all.add_table<shrine::local_data>(RUN_ITEM, [](auto& in_row) {
        const auto& parts = in_row.ability_stat_data_list;
        return std::vector<std::optional<grant_collector::record>>(parts.begin(), parts.end());
    });
    // Both slots have to be filled, since an empty one is reported as a source that grants
    // nothing.
    all.add_table<blessing::local_data>(
        RUN_ITEM, [](auto& in_row) { return std::array{in_row.get_ability(0), in_row.get_ability(1)}; });
    // A row grants one thing on success and another on failure, and both are collected.
    all.add_table<destiny::local_data>(RUN_ITEM, [](auto& in_row) {
        return std::array{in_row.ability_stat_data_succ, in_row.ability_stat_data_fail};
    });
    // The merchant's special items are made by its manager, so they too are added one by one.
    for (int item : {merchant::merchant_enum::SPECIAL_ID_REVIVAL, merchant::merchant_enum::SPECIAL_ID_FOOD})
        all.add("merchant", RUN_ITEM, merchant::merchant_mgr::make_ability_special_item(item));
    // Has to come after the last table is added, or that table would be reported as unread.
    all.check_remaining_tables();
    // The list is a member of a local object, so without the move it would be copied.
    return std::move(all.grants);
}
