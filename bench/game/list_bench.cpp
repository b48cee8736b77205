// Scrolling must cost the same however long a list is.
#include <benchmark/benchmark.h>

#include "bench/allocations.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/ui/layouts.h"
#include "engine/ui/scroll_view.h"
#include "game/tools/list_view_test.h"

namespace {

using list = ns_list_view::list_view_test_controller;

// A list is built from an inline prefab, filled with the requested number of records and laid out,
// and then either scrolled row by row or sent to distant indices. Each step is followed by
// layouts::update(), so the figures include the layout work that the move causes. Both benchmarks
// clear the scene at the end, which keeps one list from weighing on the next.
list* a_list_of(int in_records) {
    node* made = prefab::read("list", R"(
        <scroll component="ns_list_view::list_view_test_controller" size="600 900">
            <column part="content" anchor="top_edge" spacing="8" stretch="width"><rows part="row">
                <box component="ns_list_view::list_view_test" height="112">
                    <text part="nIndex" anchor="left" width="80"/><text part="txtName" anchor="right" width="400"/>
                </box>
            </rows></column>
        </scroll>)")
                     ->make(scenes::root());
    made->get<list>()->LoadData(in_records);
    // The layout has to run before the list is returned, because a_list_scrolls() derives its step
    // from the size of the content.
    layouts::update();
    return made->get<list>();
}

// Each step scrolls one new row into view.
void a_list_scrolls(benchmark::State& state) {
    list* shown = a_list_of(static_cast<int>(state.range(0)));
    scroll_view& view = *shown->scroll_rect();
    // A row takes 112 units plus 8 of spacing, and 900 is the height of the view. With 100 rows
    // the content would be 11,992 high, which leaves 11,092 to scroll and gives a step of about
    // 0.011.
    float step = 120 / (view.content()->size().y - 900), at = 1;
    allocations = 0;
    for (auto _ : state) {
        at = at > step ? at - step : 1;
        view.set_position_y(at);
        layouts::update();
    }
    state.counters["allocations"] =
        static_cast<double>(allocations) / static_cast<double>(state.iterations());
    state.counters["rows"] = shown->item_count();
    scenes::clear();
}
BENCHMARK(a_list_scrolls)->Arg(100)->Arg(10'000)->Arg(100'000)->Unit(benchmark::kMicrosecond);

void a_list_jumps(benchmark::State& state) {
    list* shown = a_list_of(static_cast<int>(state.range(0)));
    int index = 0;
    for (auto _ : state) {
        // 7919 shares no factor with 100 or 100,000, so each index is reached before one repeats.
        // With 100 records the jumps go to 19, 38, 57, 76, 95, 14 and so on.
        index = (index + 7919) % shown->data_count();
        shown->scroll_to_index(index);
        layouts::update();
    }
    scenes::clear();
}
BENCHMARK(a_list_jumps)->Arg(100)->Arg(100'000)->Unit(benchmark::kMicrosecond);

}  // namespace
