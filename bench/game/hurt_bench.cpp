// One plain hit through the whole hurt pipeline. The goal is under 2 µs and no allocation.
#include <benchmark/benchmark.h>

#include "bench/allocations.h"
#include "engine/base/rng.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "tests/support/test_battle.h"

namespace {

// One soldier and one monster trade a single kind of hit, and the flag of plain_hit() picks who
// attacks. Both get the same stats, and the buffs are granted before the units are added. The hit
// lambda restores the target and strikes once; it first runs unmeasured and then inside the timed
// loop. Allocations and landed hits are reported per iteration.
constexpr int SOLDIER_INDEX = 202;

void plain_hit(benchmark::State& state, bool in_is_soldier_attacking) {
    test_battle b;
    // A fixed seed gives each run the same sequence of random numbers, so that runs can be
    // compared.
    rng::script({});
    rng::seed(1);
    b.grant(test_battle::team_type::MY_TEAM, ability_index::DAMAGE_ADD_ALL, 10);
    b.grant(test_battle::team_type::MY_TEAM, ability_index::DAMAGE_HURT_REDUCE_ADD_ALL, 10);
    const test_unit_spec spec{.lv = 10, .hp = 1'000'000, .critical = 50, .defense = 50, .interval_sec = 3};
    test_unit_spec soldier_spec = spec;
    soldier_spec.unit_index = SOLDIER_INDEX;
    auto& soldier = b.add_soldier(soldier_spec);
    auto& monster = b.add_monster(spec);
    auto& attacker = in_is_soldier_attacking ? soldier : monster;
    auto& target = in_is_soldier_attacking ? monster : soldier;
    ns_damage_meter::damage_meter_mgr::instance().battle_start();

    // As in the game, a view writes the damage out.
    struct : owner {
    } view;
    view.on(ns_unit_obj::unit_obj_mgr::instance().event_hurt_effect,
            [](ns_unit::unit&, ns_unit::unit_enum::unit_type, BBNumber in_damage, bool) {
                // Handing the text to DoNotOptimize keeps the formatting from being dropped, so
                // its cost counts as part of the hit.
                benchmark::DoNotOptimize(in_damage.ToString());
            });

    // This is a copy, not a reference. Without writing it back before each hit, the damage would
    // add up over the iterations and wear down the 1,000,000 hp.
    const auto full_hp = target.play_stat();
    auto hit = [&] {
        target.play_stat() = full_hp;
        return b.hit(attacker, target);
    };
    for (int i = 0; i < 2000; ++i) hit();  // creates the managers, also those that only a miss needs

    // The counter has been running since before the setup, so only the difference across the loop
    // belongs to the measured hits.
    const long allocations_before = allocations;
    long landed = 0;
    for (auto _ : state) landed += hit();
    const long allocated = allocations - allocations_before;
    state.counters["allocations"] = static_cast<double>(allocated) / state.iterations();
    state.counters["landed"] = static_cast<double>(landed) / state.iterations();
}

BENCHMARK_CAPTURE(plain_hit, soldier_on_monster, true);
BENCHMARK_CAPTURE(plain_hit, monster_on_soldier, false);

}  // namespace
