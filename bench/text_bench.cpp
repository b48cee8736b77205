// The per-frame cost of labels.
#include <benchmark/benchmark.h>

#include "engine/render/painter.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/text/label.h"

namespace {

// Outlined labels are painted into a list of quads, without a window or a renderer. One benchmark
// repaints a hundred labels whose text stays fixed, the other changes a single label's text before
// each paint, so the two separate painting from preparing a new text. The quads are cleared per
// iteration, which keeps the vector from growing without end.
label& bench_label(std::string_view in_text) {
    node* made = scenes::root().add_child();
    made->add<rectangle>().set_size({300, 60});
    auto& shown = made->add<label>();
    text_style style;
    style.outline = 0.22f;
    shown.set_style(style);
    shown.set_text(in_text);
    return shown;
}

void a_hundred_labels_move(benchmark::State& state) {
    std::vector<label*> all;
    // The text mixes Latin letters, digits and Hangul, and the number makes each label's text
    // different.
    for (int i = 0; i < 100; ++i) all.push_back(&bench_label(format_text("Level {}: 배낭을 정리하세요", i)));
    std::vector<quad> quads;
    for (auto _ : state) {
        quads.clear();
        painter p(quads, 1.5f);
        for (label* each : all) each->paint(p);
    }
    scenes::clear();
}
BENCHMARK(a_hundred_labels_move)->Unit(benchmark::kMicrosecond);

void a_number_counts(benchmark::State& state) {
    label& shown = bench_label("");
    std::vector<quad> quads;
    int number = 0;
    for (auto _ : state) {
        quads.clear();
        painter p(quads, 1.5f);
        // Counting up gives a new text in each iteration, so no result for the previous text can
        // simply be used again.
        shown.set_text(format_text("{}", ++number));
        shown.paint(p);
    }
    scenes::clear();
}
BENCHMARK(a_number_counts)->Unit(benchmark::kMicrosecond);

}  // namespace
