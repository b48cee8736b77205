// Ten minutes of battle without a view: four soldiers against three monsters at 60 frames a second.
// Goal: under 200 ms, with or without a full backpack, and no allocation in a frame in which nothing is hit.
// A first battle fills the block pool. After it, frames that allocate without a hit are counted by cause:
//   allocating_in_battle  the battle's rules; must be 0
//   allocating_in_notice  an enrage stack opens its notice popup
//   allocating_in_app     the application saves the play time or sends its server check of the minute
#include <benchmark/benchmark.h>

#include "bench/allocations.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/effects/effect_mgr.h"
#include "game/battle/flow/enrage/enrage_mgr.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "tests/support/headless_battle.h"

namespace {

constexpr int RETRY_FRAMES = 35;  // the server check makes a second request half a second after its first

void fill_backpack(headless_battle& inout_battle) {
    constexpr int TYPE_COUNT = 9, TIER_COUNT = 4;
    for (bool did_add = true; did_add;) {
        did_add = false;
        for (int type = 0; type < TYPE_COUNT; ++type)
            did_add |= inout_battle.add_item(type * TIER_COUNT + 1, 1);
    }
}

void start_sturdy_battle(headless_battle& inout_battle) {
    inout_battle.start({{1103, 30}, {1106, 30}, {1109, 30, 2}});
    inout_battle.make_everybody_sturdy();
    game_info_mgr::instance().set_game_speed(1);
    inout_battle.frame();  // the first frame starts the music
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

    start_sturdy_battle(battle);
    battle.run();

    const auto& record = ns_record::record_info_mgr::instance();
    const auto& enrage = ns_battle::enrage_mgr::instance();
    long frames = 0, allocating_in_battle = 0, allocating_in_notice = 0, allocating_in_app = 0;
    long notice_frame = -1;  // a notice appears in the frame after its stack
    long app_frame = -1;
    for (auto _ : state) {
        start_sturdy_battle(battle);
        for (; battle.result() == headless_battle::outcome::NONE; ++frames) {
            const long allocations_before = allocations;
            const int stacks_before = enrage.stack_count();
            const auto play_time_before = record.play_time();
            is_hit = false;
            battle.frame();
            if (enrage.stack_count() != stacks_before) notice_frame = frames + 1;
            if (record.play_time() != play_time_before && allocations != allocations_before)
                app_frame = frames + RETRY_FRAMES;
            const bool is_over = battle.result() != headless_battle::outcome::NONE;
            if (is_hit || is_over || allocations == allocations_before) continue;

            if (frames <= notice_frame) {
                ++allocating_in_notice;
            } else if (frames <= app_frame) {
                ++allocating_in_app;
            } else {
                ++allocating_in_battle;
            }
        }
        if (!battle.is_time_over()) state.SkipWithError("the battle ended early");
    }
    const auto per_battle = [](long in_count) {
        return benchmark::Counter(in_count, benchmark::Counter::kAvgIterations);
    };
    state.counters["frames"] = per_battle(frames);
    state.counters["allocating_in_battle"] = per_battle(allocating_in_battle);
    state.counters["allocating_in_notice"] = per_battle(allocating_in_notice);
    state.counters["allocating_in_app"] = per_battle(allocating_in_app);
}
BENCHMARK(ten_minutes_of_battle)->ArgName("backpack")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

}  // namespace
