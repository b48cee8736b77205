// The update cost of a frame without rendering, and the time to instantiate a screen.
#include <benchmark/benchmark.h>

#include "bench/allocations.h"
#include "engine/assets/content.h"
#include "engine/base/clocks.h"
#include "engine/scene/binder.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"

namespace {

// Two costs of the scene tree are measured: updating it for a frame, and making a popup from a
// prefab. For the first, scene_frame() advances a manual clock and runs the phases of a frame,
// while wanderers move their nodes by the frame time and read back the world position, so that
// working it out is included. For the second, a prefab is read once and instantiated repeatedly,
// with bench_popup binding its named parts.
struct wanderer : component {
    float at = 0;
    void update() override {
        at += clocks::frame_time();
        body().set_position({std::sin(at), std::cos(at)});
        benchmark::DoNotOptimize(body().world_position());
    }
};

// The clock must pass before begin_frame(), so that the components see the new frame time in their
// update. Routines advance between the update and the late update, and end_frame() closes the
// frame.
void scene_frame(manual_clock& inout_clock) {
    inout_clock.pass(1.0 / 60);
    clocks::begin_frame();
    scenes::update();
    routines::advance();
    scenes::late_update();
    scenes::end_frame();
}

void two_thousand_nodes_of_which_300_move(benchmark::State& state) {
    manual_clock clock;
    clocks::use(&clock);
    // Adds a component to a node without overriding update(), so these nodes have no work of their
    // own.
    struct still : component {};
    // 400 top nodes with four children each make 2000. The first 300 top nodes wander and carry
    // their 1200 children along.
    for (int i = 0; i < 400; ++i) {
        node* top = scenes::root().add_child();
        if (i < 300) top->add<wanderer>();
        for (int k = 0; k < 4; ++k) top->add_child()->add<still>();
    }
    for (int i = 0; i < 3; ++i) scene_frame(clock);
    allocations = 0;
    for (auto _ : state) scene_frame(clock);
    state.counters["allocations"] =
        static_cast<double>(allocations) / static_cast<double>(state.iterations());
    scenes::clear();
    clocks::use(nullptr);
}
BENCHMARK(two_thousand_nodes_of_which_300_move)->Unit(benchmark::kMicrosecond);

struct bench_popup : component {
    ref<node> title;
    std::vector<ref<node>> cells;
    void bind(binder& b) override {
        b.part("title", title);
        // The names match the part attributes in the popup's text: one title, and 98 cells
        // gathered into the vector.
        b.parts("cell", cells);
        b.action("onCloseClick", &bench_popup::onCloseClick);
    }
    void onCloseClick() {}
};
// The prefab text below refers to the component and the element by these names, so both are
// registered before it is read.
REGISTER_COMPONENT(bench_popup);
REGISTER_ELEMENT("bench_box", "rectangle");

void a_popup_of_100_nodes(benchmark::State& state) {
    std::string text =
        R"(<bench_box component="bench_popup" size="620 840"><bench_box part="title" anchor="top"/>)";
    // 98 cells, the title and the popup's own box add up to 100 nodes.
    for (int i = 0; i < 98; ++i)
        text += R"(<bench_box part="cell" size="80 80" at="10 -20" anchor="top_left"/>)";
    // Read once outside the loop, so the figure covers making the nodes and not parsing the text.
    auto popup = prefab::read("popup", text + "</bench_box>");
    for (auto _ : state) {
        node* made = popup->make(scenes::root());
        state.PauseTiming();
        // Removal is not timed, but it is needed: otherwise the tree would grow by 100 nodes with
        // each iteration.
        made->destroy();
        scenes::end_frame();
        state.ResumeTiming();
    }
    scenes::clear();
}
BENCHMARK(a_popup_of_100_nodes)->Unit(benchmark::kMicrosecond);

}  // namespace
