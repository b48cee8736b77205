// The cost of rendering the scene tree. The window is headless, and without a GPU the first two figures
// measure cpu_rasterizer.
#include <benchmark/benchmark.h>

#include "bench/allocations.h"
#include "engine/host/window.h"
#include "engine/render/image.h"
#include "engine/render/picture.h"
#include "engine/render/renderer.h"
#include "engine/render/shape.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"

namespace {

// Rendering is timed from opening a window to the first picture, and then for frames of large
// sprite grids. The first benchmark runs for a single iteration, since a second would no longer
// start from nothing; it leaves its window open, and the later ones open none themselves. They
// build their grids with many_pictures() and two_sprites(), then either read a pixel per frame or
// only call draw(). Each clears the scene when it ends.
void from_nothing_to_the_first_picture(benchmark::State& state) {
    for (auto _ : state) {
        window::open({.is_headless = true});
        scenes::root().add_child()->add<rectangle>().body().add<shape>();
        renderer::pixel({});
    }
    scenes::clear();
}
BENCHMARK(from_nothing_to_the_first_picture)->Iterations(1)->Unit(benchmark::kMillisecond);

// A grid twenty wide, 0.1 units each, cycling through the given sprites.
std::vector<node*> many_pictures(int in_count, const std::vector<const sprite*>& in_sprites) {
    std::vector<node*> made;
    for (int i = 0; i < in_count; ++i) {
        node* each = scenes::root().add_child();
        // The integer division gives the row. Picture 45 is in column 5 of row 2, which puts it at
        // x = 5 * 0.3 - 3 = -1.5 and y = 2 * 0.1 - 5 = -4.8.
        each->set_position({static_cast<float>(i % 20) * 0.3f - 3, static_cast<float>(i / 20) * 0.1f - 5});
        each->add<picture>().set_sprite(in_sprites[static_cast<size_t>(i) % in_sprites.size()]);
        made.push_back(each);
    }
    return made;
}

// The images and sprites are static because the returned pointers, and those from sprite to image,
// must outlive the call. They are built once and shared by the benchmarks.
std::vector<const sprite*> two_sprites() {
    auto gray = [] {
        // Four bytes for each of the 64 x 64 pixels, all set to 200.
        return image::from_pixels(image::format::COLOR, 64, 64, std::vector<uint8_t>(64 * 64 * 4, 200));
    };
    static const image images[] = {gray(), gray()};
    static const sprite drawn[] = {{.pixels = &images[0], .size = {40, 40}},
                                   {.pixels = &images[1], .size = {40, 40}}};
    return {&drawn[0], &drawn[1]};
}

void a_thousand_sprites_of_mixed_looks(benchmark::State& state) {
    int number = 0;
    for (node* each : many_pictures(1000, two_sprites())) {
        // The count goes up in this condition, so the next one already sees the new number.
        // Picture 3 turns gray and picture 5 gets the whitened look; picture 15 meets both
        // conditions, and the whitened look is set last.
        if (++number % 3 == 0) each->get<picture>()->set_look(material::GRAY);
        if (number % 5 == 0) each->get<picture>()->set_look({.whiten = 0.5f, .shine = 0.5f});
    }
    for (auto _ : state) renderer::pixel({});
    state.counters["draw_calls"] = renderer::draw_calls();
    scenes::clear();
}
BENCHMARK(a_thousand_sprites_of_mixed_looks)->Unit(benchmark::kMillisecond);

// The CPU side: sorting, painting and packing quads for the GPU.
void two_thousand_drawables(benchmark::State& state, int in_moving, bool in_has_new_order) {
    auto nodes = many_pictures(2000, two_sprites());
    float shift = 0.01f;
    auto frame = [&] {
        // The sign flips each frame, so the moved nodes hop back and forth by 0.01 and do not
        // drift away.
        shift = -shift;
        for (int i = 0; i < in_moving; ++i) {
            // Taking every sixth node spreads the moving ones over the grid: 300 of them reach
            // index 1794. The product must stay below the 2000 nodes, so at most 334 can move.
            node& each = *nodes[static_cast<size_t>(i * 6)];
            each.set_position(each.position() + vec2{shift, 0});
        }
        // The first frame makes the shift negative and sets order 1999, the second sets 0, and so
        // on. The order thus changes in each frame and has to be dealt with anew.
        if (in_has_new_order) nodes[1000]->set_order(shift > 0 ? 0 : 1999);
        renderer::draw();
    };
    // The first frames pay for buffers and other one-time work, so they run before the allocation
    // count is zeroed.
    for (int i = 0; i < 4; ++i) frame();
    allocations = 0;
    for (auto _ : state) frame();
    state.counters["allocations"] =
        static_cast<double>(allocations) / static_cast<double>(state.iterations());
    scenes::clear();
}
BENCHMARK_CAPTURE(two_thousand_drawables, of_which_300_move, 300, false)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(two_thousand_drawables, that_all_stand_still, 0, false)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(two_thousand_drawables, in_a_new_order_each_frame, 0, true)->Unit(benchmark::kMicrosecond);

}  // namespace
