// Processor time of a frame that cpu_rasterizer draws at 720 x 1280, in a battle of the real game. Goals: 30
// ms when everything moves, 8 ms when a tenth of the screen moves, nothing for a still screen.
#include <benchmark/benchmark.h>

#include "engine/host/window.h"
#include "engine/render/renderer.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "tests/support/stage_scene.h"

namespace {

enum class moving { EVERYTHING, A_TENTH, NOTHING };

void battle_frame(benchmark::State& state, moving in_moving) {
    window::open({.is_headless = true});
    stage_scene stage({"lineup 202 203 304 101 lv 30", "run 5 floor 2 shopped", "corridor monster", "room 1",
                       "foes 1101 1102 1107 lv 39", "cells all", "item shield placed", "item bow placed",
                       "item axe placed"});
    stage.wait_for("btn_action");
    ns_battle::battle_event_mgr::instance().event_battle_ready.raise();
    stage.wait_for(stage_scene::state_type::BATTLE);
    node* tenth = stage.w.show_text(R"(<picture sprite="common/chest" size="304" at="0 100"/>)");
    renderer::set_watched(true);

    float step = 2;
    for (auto _ : state) {
        step = -step;
        if (in_moving != moving::NOTHING) tenth->set_position(tenth->position() + vec2{step, step});
        if (in_moving == moving::EVERYTHING) renderer::redraw_all();
        renderer::draw();
        if (renderer::has_new_picture()) renderer::wait_for_gpu();
    }
    state.counters["draw_calls"] = renderer::draw_calls();
    window::close();
}

#define FRAME_BENCHMARK(name, what)             \
    BENCHMARK_CAPTURE(battle_frame, name, what) \
        ->Iterations(300)                       \
        ->MeasureProcessCPUTime()               \
        ->Unit(benchmark::kMillisecond)
FRAME_BENCHMARK(everything_moves, moving::EVERYTHING);
FRAME_BENCHMARK(a_tenth_moves, moving::A_TENTH);
FRAME_BENCHMARK(still, moving::NOTHING);

}  // namespace
