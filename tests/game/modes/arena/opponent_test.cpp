/*
 * Loads arena opponents into the enemy side of a battle and checks that whatever loads can be
 * used. A snapshot holds four packed texts, for items, their places on the grid, soldiers and
 * lineups, and load_enemy_info takes it together with unpacked saves of the same player. The enemy
 * stores are shared instances, so the tests read them right after a load or a swap. Templates of
 * computer teams serve as good input, damaged copies of the own team's saves as bad input.
 */
#include <gtest/gtest.h>

#include <random>

#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/core/text/util_string.h"
#include "game/modes/arena/opponent/util_enemy_info_get.h"
#include "game/modes/arena/opponent/util_npc_make.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_user_info.h"
#include "game/save/save_data_mgr.h"
#include "server/arena/snapshots.h"
#include "tests/support/headless_battle.h"

using namespace ns_pvp;
using save_type = ns_save_data::save_data_enum::type;

namespace {

constexpr int ARENA_PRESET = 3;

struct arena_opponent : testing::Test {
    static team_snapshot npc_team(int in_round, int in_number) {
        const auto team = server::arena::snapshot::of_npc(in_round, in_number).value();
        return {team.equipment, team.placement, team.soldiers, team.lineups};
    }
    static const ns_equipment_equip::equipment_equip_info& enemy_grid() {
        return *ns_equipment_equip::equipment_equip_info_mgr_enemy::instance().get_item(ARENA_PRESET);
    }
    // The saves that the server sends of a player: here those of the own team.
    static ns_save_data::str_items own_saves() {
        // Types without an enemy counterpart are left out, since an opponent could not be loaded
        // from them.
        auto& saves = ns_save_data::save_data_mgr::instance();
        ns_save_data::str_items texts;
        for (const save_type type : saves.index_list()) {
            if (saves.get_item_enemy(type)) texts.add(type, saves.get_item(type)->save_to_str());
        }
        return texts;
    }

    // Must stay above battle, which takes a reference to it: members are built in the order of
    // their declaration.
    world w;
    headless_battle battle{w, ns_scene::scene_enum::index::PVP};
};

// Mostly swaps a number for an awkward one, which keeps the text valid JSON.
void mutate_save(std::string& inout_text, std::mt19937& inout_random) {
    constexpr std::string_view VALUES[] = {
        "-1", "0",   "1",   "2",     "3",          "5",           "27",          "28",    "74",
        "76", "202", "901", "10001", "2147483647", "-2147483648", "99999999999", "1e300", "null"};
    // The added one lets the position equal the size, and keeps the divisor above zero for an
    // empty text. No digit follows the end, so most changes then do nothing.
    const size_t at = inout_random() % (inout_text.size() + 1);
    const size_t digit = inout_text.find_first_of("0123456789", at);
    // One change in twenty cuts the text, one repeats a piece of it, and the others replace digits
    // from the position onward. If that falls on the 2 of 12, the value 27 gives 127. The start of
    // the copied piece is at most the position, because substr throws beyond the end.
    if (const int kind = inout_random() % 20; kind == 0)
        inout_text.resize(at);
    else if (kind == 1)
        inout_text.insert(at, inout_text.substr(inout_random() % (at + 1), inout_random() % 200));
    else if (digit != std::string::npos)
        inout_text.replace(digit, inout_text.find_first_not_of("0123456789", digit) - digit,
                           VALUES[inout_random() % std::size(VALUES)]);
}

}  // namespace

TEST_F(arena_opponent, every_template_keeps_all_its_items_on_open_cells_after_any_swap) {
    std::set<int> types_seen;
    for (int round = 1; round <= 12; ++round) {
        for (int number = 0; number < 5 * 8; ++number) {
            ASSERT_TRUE(util_enemy_info_get::load_enemy_info({}, npc_team(round, number)));
            const auto before = enemy_grid().items();
            ASSERT_GE(before.count(), 4);
            util_npc_make::transform_equipment();
            for (const auto& [index, was] : before) {
                const auto* now = enemy_grid().get_arrange_data(index);
                ASSERT_TRUE(now) << "round " << round << ", team " << number % 5;
                // A swap may change the type, which is the index divided by 4, but not the
                // remainder, the cell or the rotation. For index 6, type 1 with remainder 2, this
                // accepts 10 but not 11.
                EXPECT_EQ(std::tuple(now->base_slot_index, now->rot_index, now->equipment_index % 4),
                          std::tuple(was.base_slot_index, was.rot_index, was.equipment_index % 4));
                EXPECT_TRUE(
                    enemy_grid().is_inside(now->equipment_index, now->base_slot_index, now->rot_index));
                types_seen.insert(now->equipment_index / 4);
            }
        }
    }
    // Counted over all 480 loads, so swaps that keep falling back on a few types fail here even if
    // each team is valid.
    EXPECT_EQ(types_seen.size(), 9u);
}

TEST_F(arena_opponent, a_computer_team_loses_its_runes) {
    constexpr int SWORD = 4, FORCE_RUNE = 72;
    for (const int item : {SWORD, FORCE_RUNE})
        battle.add_item(item, 0, headless_battle::team_type::ENEMY_TEAM);
    util_npc_make::transform_equipment();
    EXPECT_EQ(ns_equipment::equipment_info_mgr_enemy::instance().count(), 1);
}

TEST_F(arena_opponent, a_pair_with_one_unreadable_text_is_not_applied) {
    constexpr int SWORD = 4;
    battle.add_item(SWORD);
    team_snapshot forged = npc_team(12, 1);
    // Spoils the placement text without changing its length. Items and placement count as one
    // pair, so the intact item text must be dropped too, and the single sword from the own saves
    // remains.
    forged.str_data_equipment_equip.replace(0, 4, "////");
    ASSERT_TRUE(util_enemy_info_get::load_enemy_info(own_saves(), forged))
        << "the other pair brings the soldiers";
    const auto items = ns_equipment::equipment_info_mgr_enemy::instance().make_info_list_all(ARENA_PRESET);
    ASSERT_EQ(items.size(), 1u);
    EXPECT_EQ(items[0]->equipment_index(), SWORD);
}

// Every team that loads is made, and one in fifty fights to the end.
TEST_F(arena_opponent, ten_thousand_mutated_snapshots_neither_crash_nor_hang) {
    for (const int soldier : {202, 102, 303})
        battle.add_soldier(soldier, 5, headless_battle::team_type::MY_TEAM, 1);
    for (const int item : {7, 72, 12, 24, 32}) battle.add_item(item);
    battle.frame_sec = 0.25;
    pvp_info_mgr::instance().set_round(1);
    const auto saves = own_saves();
    // Same order as the fields of team_snapshot, because packed(0) to packed(3) fill them by
    // position.
    constexpr save_type SNAPSHOT[] = {save_type::EQUIPMENT, save_type::EQUIPMENT_EQUIP, save_type::SOLDIER,
                                      save_type::PARTY};

    // A fixed seed repeats the same changes, so the index in a failure message leads back to its
    // snapshot.
    std::mt19937 random(1);
    int loaded = 0;
    for (int i = 0; i < 10'000; ++i) {
        auto mutated = saves;
        for (int changes = 1 + random() % 4; changes > 0; --changes)
            mutate_save(
                mutated[random() % 4 ? SNAPSHOT[random() % 4] : saves.index_list()[random() % saves.count()]],
                random);
        const auto packed = [&](int in_part) {
            std::string text = util_string::compress(mutated[SNAPSHOT[in_part]]);
            if (!text.empty() && random() % 40 == 0)
                text[random() % 8] = '/';  // its length, or the gzip header
            return text;
        };
        if (!util_enemy_info_get::load_enemy_info(mutated, {packed(0), packed(1), packed(2), packed(3)}))
            continue;
        ASSERT_TRUE(battle.make_teams()) << i;
        ASSERT_GE(battle.enemy_team().util_team().get_alive_unit_count(), 1) << i;
        // Counts loaded teams, not attempts: the 50th, the 100th and so on fight. Above 3000 loads
        // that makes at least 60 fights.
        if (++loaded % 50 != 0) continue;
        battle.fight();
        EXPECT_NE(battle.run(), headless_battle::outcome::NONE) << i;
    }
    // Without this lower bound the test would also pass if nearly every snapshot were refused and
    // nothing were tried.
    EXPECT_GT(loaded, 3000);
    w.errors.clear();
}
