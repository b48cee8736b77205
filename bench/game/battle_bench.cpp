// Ten minutes of battle without a view: four soldiers against three monsters at 60 frames a second.
// Goal: under 200 ms, with or without a full backpack, and no allocation in a frame in which nothing is hit.
#include <benchmark/benchmark.h>

#include "bench/allocations.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/effects/effect_mgr.h"
#include "game/battle/flow/enrage/enrage_mgr.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "tests/support/headless_battle.h"

namespace {

void fill_backpack(headless_battle& inout_battle) {
    constexpr int TYPE_COUNT = 9, TIER_COUNT = 4;
    for (bool did_add = true; did_add;) {
        did_add = false;
        for (int type = 0; type < TYPE_COUNT; ++type)
            did_add |= inout_battle.add_item(type * TIER_COUNT + 1, 1);
    }
}

void ten_minutes_of_battle(benchmark::State& state) {
    world w;
    headless_battle battle(w);
    for (int soldier : {202, 102, 203, 101})
        battle.add_soldier(soldier, 30, headless_battle::team_type::MY_TEAM, 5);
    if (state.range(0)) fill_backpack(battle);

    bool is_hit = false;
    battle.on(ns_unit_obj::unit_obj_mgr::instance().event_hp_gauge_refresh,
              [&](auto&, auto) { is_hit = true; });
    battle.on(ns_unit_obj::unit_obj_mgr::instance().event_shield_gauge_refresh,
              [&](auto&, auto) { is_hit = true; });
    battle.on(ns_effect::effect_mgr::instance().event_make_damage_string2,
              [&](vec2, auto, auto) { is_hit = true; });

    long frames = 0, hit_frames = 0, allocating_quiet_frames = 0;
    for (auto _ : state) {
        battle.start({{1103, 30}, {1106, 30}, {1109, 30, 2}});
        battle.make_everybody_sturdy();
        game_info_mgr::instance().set_game_speed(1);
        while (battle.result() == headless_battle::outcome::NONE) {
            const long before = allocations;
            is_hit = false;
            battle.frame();
            ++frames;
            hit_frames += is_hit;
            allocating_quiet_frames += !is_hit && allocations != before;
        }
        if (!battle.is_time_over()) state.SkipWithError("the battle ended early");
    }
    const auto per_battle = [](long in_count) {
        return benchmark::Counter(in_count, benchmark::Counter::kAvgIterations);
    };
    state.counters["frames"] = per_battle(frames);
    state.counters["hit_frames"] = per_battle(hit_frames);
    state.counters["allocating_quiet_frames"] = per_battle(allocating_quiet_frames);
}
BENCHMARK(ten_minutes_of_battle)->ArgName("backpack")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

}  // namespace
