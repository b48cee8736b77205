// A climb: booking the next floor, saving, and reloading the scene until the party stands in the new maze.
// The clock is simulated, so waits cost only their frames. Goal: under 100 ms.
#include <benchmark/benchmark.h>

#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/steps/util_next_floor.h"
#include "tests/given/given.h"
#include "tests/support/stage_scene.h"

namespace {

void next_floor(benchmark::State& state) {
    using ns_scene_game::state_type;
    stage_scene scene({"lineup 202 102 208 101", "run 20 floor 3"});
    for (auto _ : state) {
        state.PauseTiming();
        given("run 20 floor 3");
        auto* exit = ns_stage::stage_info_mgr::instance().maze_info()->get_item(
            ns_maze::maze_enum::maze_obj_type::EXIT);
        exit->set_did_clear(true);
        static_cast<ns_maze::maze_obj_info_exit*>(exit)->did_take_chest = true;
        state.ResumeTiming();

        const bool did_arrive = ns_stage::util_next_floor::do_next_floor() &&
                                scene.wait_for(state_type::NONE) && scene.wait_for(state_type::MOVE_SELECT);
        if (!did_arrive) return state.SkipWithError("the party did not reach the next floor");
    }
}
BENCHMARK(next_floor)->Unit(benchmark::kMillisecond);

}  // namespace
