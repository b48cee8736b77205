// What a screen computes in each frame of a drag over a full 7 x 4 grid with runes: all four strength numbers
// and the held weapon's tier-4 cells. Goal: under 100 microseconds.
#include <benchmark/benchmark.h>

#include "game/backpack/model/bonuses/util_power.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "tests/support/drawn_backpack.h"
#include "tests/support/test_battle.h"

namespace {

// One iteration stands for one frame of the drag. Everything up to the loop is set-up, and the
// loop only reads it, so each iteration computes the same preview.
void placement_preview(benchmark::State& state) {
    using namespace item_index;
    using ns_inventory::util_power;
    constexpr auto MY_TEAM = ns_equipment::team_type::MY_TEAM;

    test_battle battle;
    // The abilities are granted before anything is computed, so that the previews also have
    // bonuses to work through.
    for (const auto ability :
         {ability_index::RATIO_ADD_BACKPACK_WEAPON, ability_index::ATK_ADD_ALL,
          ability_index::RUNE_RATIO_ADD_IF_RUNE_EXIST, ability_index::COOLTIME_SUB_EQUIPMENT_WAND}) {
        battle.grant(MY_TEAM, ability, 10);
    }
    // Each string is a row of the grid, and cells with the same letter form one item: 'a' covers
    // two cells, one above the other. The table says what each letter stands for; the digits are
    // runes, one cell each. No cell is left empty.
    const drawn_backpack bag({"a1b2cxx", "a3b4cx5", "sss6dSS", "ee7pdSS"},
                             {{'a', {SWORD_SHORT + ROYAL}},
                              {'b', {SWORD_SHORT + ROYAL, 0, 1}},
                              {'c', {WAND + ROYAL}},
                              {'d', {WAND + ROYAL}},
                              {'e', {WAND + 2, 3}},
                              {'s', {SWORD + ROYAL, 1, 2}},
                              {'x', {AXE + ROYAL}},
                              {'S', {SHIELD + 1}},
                              {'p', {POTION}},
                              {'1', {TWINS}},
                              {'2', {FORCE}},
                              {'3', {RESONANCE}},
                              {'4', {SPEED}},
                              {'5', {FORCE}},
                              {'6', {RESONANCE}},
                              {'7', {SPEED}}});
    auto& drag = ns_inventory::inventory_mgr::instance().drag;
    // The held staff is made but not placed, as the grid has no room for it. The drag knows it by
    // its inventory index.
    drag.set_inventory_index_drag(
        ns_equipment::equipment_mgr::instance().make_equipment(STAFF + ROYAL, 0, 0)->inventory_index());
    // The staff hovers turned over slot 2 and would push out the sword 's'. The bag is asked for
    // that sword's index, since the drawing knows it only by its letter.
    drag.set_drag_power_preview({.preset = 0,
                                 .base_slot_index = 2,
                                 .rot_index = 3,
                                 .replace_list = {bag.index('s')},
                                 .is_enable = true});

    for (auto _ : state) {
        using kind = util_power::power_type;
        // Four strength numbers and one look for tier-4 cells make five calculations for each
        // iteration, and the goal applies to their sum.
        for (const auto type : {kind::ATK, kind::SHIELD, kind::ARMOR, kind::POTION})
            benchmark::DoNotOptimize(util_power::calc_power_preview(MY_TEAM, 0, type).value());
        benchmark::DoNotOptimize(util_power::calc_t4_condition_cell_state_preview(MY_TEAM, 0).value());
    }
}
BENCHMARK(placement_preview)->Unit(benchmark::kMicrosecond);

}  // namespace
