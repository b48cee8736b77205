// The busiest shipped battle in the real stage scene, at double speed: four soldiers and a full backpack
// against three monsters that hit everybody and poison. Goals for a frame, once warm: under 0.5 ms to update
// and to submit the drawing, no allocation, and at most 30 ms of processor time with the pixels,
// where there is no GPU. What still allocates: the enrage notice (a popup), the session's periodic save and
// request, and a glyph or a pooled view that is needed for the first time.
#include <benchmark/benchmark.h>

#include "bench/allocations.h"
#include "engine/host/window.h"
#include "engine/render/renderer.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "tests/given/given.h"
#include "tests/support/stage_scene.h"

namespace {

constexpr int BATTLE_FRAMES = 1800;  // 30 s

void busiest_battle(benchmark::State& state, bool in_has_pixels) {
    window::open({.is_headless = true});
    stage_scene stage({"lineup 202 203 304 101 lv 30", "run 20 floor 2 shopped", "corridor monster", "room 1",
                       "foes 1209 1206 2204 lv 39", "cells all", "item shield placed", "item bow placed",
                       "item axe placed", "item staff placed", "item staff placed", "item wand placed",
                       "item wand placed", "item sword_s placed", "item sword_s placed",
                       "item potion placed"});
    stage.wait_for("btn_action");
    game_info_mgr::instance().set_game_speed_battle_normal(game_info_mgr::GAME_SPEED_2X);
    ns_battle::battle_event_mgr::instance().event_battle_ready.raise();
    stage.wait_for(stage_scene::state_type::BATTLE);
    given("hp 60 max 10000000");
    given("hp 60 max 10000000 enemy");
    stage.w.frames(BATTLE_FRAMES);
    if (stage.w.count("monsters/model") != 3 || stage.w.count("model_sub") != 1)
        state.SkipWithError("another line-up was made");

    const long allocations_before = allocations;
    long allocating_frames = 0;
    for (auto _ : state) {
        const long before = allocations;
        stage.w.frame();
        if (in_has_pixels) renderer::pixel({});
        allocating_frames += allocations != before;
    }
    if (!ns_battle::battle_info_mgr::instance().is_battle_ing())
        state.SkipWithError("the battle ended early");
    state.counters["allocations"] = {static_cast<double>(allocations - allocations_before),
                                     benchmark::Counter::kAvgIterations};
    state.counters["allocating_frames"] = {static_cast<double>(allocating_frames),
                                           benchmark::Counter::kAvgIterations};
    state.counters["drawables"] = static_cast<double>(renderer::in_drawing_order().size());
    window::close();
}
BENCHMARK_CAPTURE(busiest_battle, update_and_submit, false)
    ->Iterations(BATTLE_FRAMES)
    ->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(busiest_battle, with_pixels, true)
    ->Iterations(BATTLE_FRAMES / 10)
    ->MeasureProcessCPUTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
