// The layout cost of a long list.
#include <benchmark/benchmark.h>

#include "bench/allocations.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/text/label.h"
#include "engine/ui/layouts.h"

namespace {

// Each with an icon, two texts one below the other, and a button.
node* a_hundred_rows() {
    std::string text = R"(<column width="600" spacing="8" stretch="width">)";
    for (int i = 0; i < 100; ++i) {
        text += format_text(R"(<row padding="8" spacing="8"><box size="64"/>
                          <column share="1" stretch="width"><text align="left" text="Wren, the {}th of her name"/>
                            <text align="left" text="Shoots farther than she sees, and never looks back for an arrow."/></column>
                          <box size="120 64"/></row>)",
                            i);
    }
    // The rows hang below the scene root, so each benchmark has to clear the scenes when it is
    // done, or the next one would lay out this list too.
    return prefab::read("list", text + "</column>")->make(scenes::root());
}

void one_text_changes(benchmark::State& state) {
    node* list = a_hundred_rows();
    // The label is taken from the 51st of the 100 rows, so there are rows both before and after
    // the one that changes.
    auto* text = list->children()[50]->find_below<label>();
    // Laying out the whole list here keeps that work out of the first iteration and out of the
    // allocation count, which is zeroed next.
    layouts::update();
    allocations = 0;
    int i = 0;
    for (auto _ : state) {
        // Odd counts set the short name and even ones the long one, so the text differs from the
        // previous iteration and its width changes too.
        text->set_text(++i % 2 ? "Aldo" : "Aldo, who came to stay");
        layouts::update();
    }
    state.counters["allocations"] =
        static_cast<double>(allocations) / static_cast<double>(state.iterations());
    scenes::clear();
}
BENCHMARK(one_text_changes)->Unit(benchmark::kMicrosecond);

// The baseline for the other figures: what an update costs when the list is already laid out and
// nothing has touched it.
void nothing_changes(benchmark::State& state) {
    a_hundred_rows();
    layouts::update();
    for (auto _ : state) layouts::update();
    scenes::clear();
}
BENCHMARK(nothing_changes)->Unit(benchmark::kMicrosecond);

// Differs from nothing_changes() only by the call to refresh() before each update, so the gap
// between the two figures is the price of a full refresh.
void everything_is_refreshed(benchmark::State& state) {
    a_hundred_rows();
    layouts::update();
    for (auto _ : state) {
        layouts::refresh();
        layouts::update();
    }
    scenes::clear();
}
BENCHMARK(everything_is_refreshed)->Unit(benchmark::kMicrosecond);

void the_list_gets_wider(benchmark::State& state) {
    node* list = a_hundred_rows();
    float width = 500;
    for (auto _ : state) {
        // The width alternates: 500 gives 600, and 600 gives 500 again, so no iteration repeats
        // the width of the one before.
        list->rect()->set_width(width = 1100 - width);
        layouts::update();
    }
    scenes::clear();
}
BENCHMARK(the_list_gets_wider)->Unit(benchmark::kMicrosecond);

}  // namespace
