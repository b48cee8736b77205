// The per-frame cost of many running animations.
#include <benchmark/benchmark.h>

#include "bench/allocations.h"
#include "engine/base/clocks.h"
#include "engine/motion/motion.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/tween.h"
#include "engine/render/painter.h"
#include "engine/scene/scenes.h"

namespace {

// Animations are stepped through simulated frames of a sixtieth of a second. Each benchmark first
// builds its tweens or figures under the scene root and then hands over to motion_frames(), which
// installs a manual clock, runs three unmeasured frames and times the rest. The optional callback
// runs after the motion update of each frame, which is where the figures are painted. Cleanup
// stops the motion before its nodes go, and takes out the clock before it leaves scope.
void motion_frames(benchmark::State& state, const std::function<void()>& in_after = [] {}) {
    manual_clock clock;
    clocks::use(&clock);
    auto frame = [&] {
        clock.pass(1.0 / 60);
        clocks::begin_frame();
        motion::update();
        in_after();
    };
    for (int i = 0; i < 3; ++i) frame();
    allocations = 0;
    for (auto _ : state) frame();
    state.counters["allocations"] =
        static_cast<double>(allocations) / static_cast<double>(state.iterations());
    motion::clear();
    scenes::clear();
    clocks::use(nullptr);
}

// Fifty nodes with four tweens each make the two hundred. All of them repeat, so the load stays
// the same however many frames are run.
void two_hundred_tweens(benchmark::State& state) {
    for (int i = 0; i < 50; ++i) {
        node* moved = scenes::root().add_child();
        tween::move(moved, {100, 50}, 1).repeat().back_and_forth();
        tween::scale(moved, 1.2f, 0.5f).ease(ease::OUT_BACK).repeat();
        tween::turn(moved, 360, 2).repeat();
        tween::shake(moved, 4, 1).steady().repeat();
    }
    motion_frames(state);
}
BENCHMARK(two_hundred_tweens)->Unit(benchmark::kMicrosecond);

void twenty_figures_walk(benchmark::State& state) {
    std::vector<skeleton*> figures;
    for (int i = 0; i < 20; ++i) {
        figures.push_back(&scenes::root().add_child()->add<skeleton>());
        figures.back()->set_figure(skeleton_data::find("unit/tavi"));
        figures.back()->play("walk");
    }
    // The vector lives outside the callback because clear() keeps its capacity; once it has grown,
    // later frames can refill it without allocating.
    std::vector<quad> quads;
    motion_frames(state, [&] {
        quads.clear();
        painter p(quads);
        for (auto* each : figures) each->paint(p);
    });
}
BENCHMARK(twenty_figures_walk)->Unit(benchmark::kMicrosecond);

}  // namespace
