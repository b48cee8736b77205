// From the first frame of a launch to the title taking input, with all shipped tables and a late-game save,
// through the embedded server. The clock is simulated, so waits cost only their frames; nothing is drawn.
// Goals: under 0.5 s, and under 200 MB in the lobby.
#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include "game/save/save_data_mgr.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

namespace {

device_state play_to_late_game(server::service& in_server) {
    launched_game game(in_server);
    game.reach_lobby();
    given("cleared 29");
    for (const auto [first, last] : {std::pair{101, 106}, {201, 208}, {301, 306}}) {
        for (int index = first; index <= last; ++index)
            given(format_text("soldier {} lv 60 transcendence 2", index));
    }
    given("lineup 302 301 303 304");
    ns_save_data::save_data_mgr::instance().save_to_server_direct(true);
    game.w.seconds(1);
    return game.kill();
}

void launch_to_title(benchmark::State& state) {
    server::service server;
    device_state device = play_to_late_game(server);
    for (auto _ : state) {
        launched_game game(server, device);
        if (!game.reach_title()) return state.SkipWithError("the boot did not reach the title");
        state.PauseTiming();
        game.reach_lobby();
        device = game.kill();
        state.ResumeTiming();
    }
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    state.counters["peak_MB"] = static_cast<double>(usage.ru_maxrss) / 1024;
}
BENCHMARK(launch_to_title)->Unit(benchmark::kMillisecond)->Iterations(5);

}  // namespace
