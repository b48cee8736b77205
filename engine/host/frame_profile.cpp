/*
 * Wraps one frame of the loop in processor-time readings and splits the result into game time and
 * drawing time. Game time goes to the loading or the playing totals, drawing time to totals of its
 * own. A frame whose game time is over the budget is printed at once, and the summary at the end.
 */
#include "engine/host/frame_profile.h"

#include <sys/resource.h>

#include <algorithm>
#include <cstdio>

#include "engine/base/cpu_time.h"
#include "engine/host/frame_loop.h"
#include "engine/render/renderer.h"
#include "engine/scene/scenes.h"

void frame_profile::totals::add(double in_ms) {
    ++frames;
    // Exactly 16 ms is still within the budget.
    slow_frames += in_ms > BUDGET_MS;
    slowest_ms = std::max(slowest_ms, in_ms);
}

void frame_profile::totals::print(const char* in_title) const {
    std::printf("%s: %ld of %ld frames over %.0f ms, slowest %.1f ms\n", in_title, slow_frames, frames,
                BUDGET_MS, slowest_ms);
}

void frame_profile::step() {
    frame_loop::set_drawing(true);  // also in a play that turns it off to run faster
    // With pixels_every at 3, frames 0, 3 and 6 are rendered.
    renderer::set_watched(drawing_.frames % options_.pixels_every == 0);
    // Discards what was counted before this frame, so the second call below gets this frame's
    // drawing alone.
    renderer::take_drawing_ms();
    const bool was_loading = options_.is_loading();
    const double start_ms = thread_cpu_ms();
    frame_loop::step();
    // The step includes its drawing, so that is subtracted: 20 ms with 6 ms of drawing leaves 14
    // ms for the game.
    const double drawing_ms = renderer::take_drawing_ms(), game_ms = thread_cpu_ms() - start_ms - drawing_ms;

    // Asked before and after the step, so the frames that begin and end a loading screen both
    // count as loading.
    const bool is_loading = was_loading || options_.is_loading();
    (is_loading ? loading_ : playing_).add(game_ms);
    drawing_.add(drawing_ms);
    if (game_ms > BUDGET_MS) {
        std::printf("%s: a frame of %s took %.0f ms%s, and its drawing %.0f ms\n", place.c_str(),
                    scenes::current().c_str(), game_ms, is_loading ? " while loading" : "", drawing_ms);
    }
    // Comes after both readings, so the wait is in neither.
    renderer::wait_for_gpu();
}

void frame_profile::print_summary() const {
    playing_.print("in play");
    loading_.print("while loading");
    drawing_.print("drawing");
    // Linux gives ru_maxrss in kilobytes; dividing by 1024 prints megabytes.
    if (rusage usage; getrusage(RUSAGE_SELF, &usage) == 0)
        std::printf("peak memory: %ld MB\n", usage.ru_maxrss / 1024);
}
