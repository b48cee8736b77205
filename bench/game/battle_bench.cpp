// Ten minutes of battle without a view: four soldiers against three monsters at 60 frames a second.
// Goal: under 200 ms, with or without a full backpack, and no allocation in a frame in which nothing is hit.
// Frames that allocate without a hit are counted by what happens in them. An attack allocates its target
// list and timers when it starts, some frames before its hit, and an enrage stack shows a notice. What is
// left as idle is the application's periodic saves and requests.
#include <benchmark/benchmark.h>

#include "bench/allocations.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/effects/effect_mgr.h"
#include "game/battle/flow/enrage/enrage_mgr.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/unit.h"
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

bool is_attack_under_way(const headless_battle& in_battle) {
    const auto is_attacking = [](const auto& in_unit) {
        return !in_unit->is_hero() && in_unit->is_state_attack();
    };
    return ns_battle::battle_info_mgr::instance().is_action_ing() ||
           std::ranges::any_of(in_battle.my_team().units(), is_attacking) ||
           std::ranges::any_of(in_battle.enemy_team().units(), is_attacking);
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

    long frames = 0, allocating_in_attack = 0, allocating_in_notice = 0, allocating_idle = 0;
    long notice_frame = -1;  // a notice appears in the frame after its stack
    for (auto _ : state) {
        battle.start({{1103, 30}, {1106, 30}, {1109, 30, 2}});
        battle.make_everybody_sturdy();
        game_info_mgr::instance().set_game_speed(1);
        for (; battle.result() == headless_battle::outcome::NONE; ++frames) {
            const long allocations_before = allocations;
            const int stacks_before = ns_battle::enrage_mgr::instance().stack_count();
            const bool was_attacking = is_attack_under_way(battle);
            is_hit = false;
            battle.frame();
            if (ns_battle::enrage_mgr::instance().stack_count() != stacks_before) notice_frame = frames + 1;
            if (is_hit || allocations == allocations_before) continue;

            if (was_attacking || is_attack_under_way(battle)) {
                ++allocating_in_attack;
            } else if (frames <= notice_frame) {
                ++allocating_in_notice;
            } else {
                ++allocating_idle;
            }
        }
        if (!battle.is_time_over()) state.SkipWithError("the battle ended early");
    }
    const auto per_battle = [](long in_count) {
        return benchmark::Counter(in_count, benchmark::Counter::kAvgIterations);
    };
    state.counters["frames"] = per_battle(frames);
    state.counters["allocating_in_attack"] = per_battle(allocating_in_attack);
    state.counters["allocating_in_notice"] = per_battle(allocating_in_notice);
    state.counters["allocating_idle"] = per_battle(allocating_idle);
}
BENCHMARK(ten_minutes_of_battle)->ArgName("backpack")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

}  // namespace
