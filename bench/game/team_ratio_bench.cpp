// Reading one team-wide ratio from a well-filled store. The goal is under 50 ns.
#include <benchmark/benchmark.h>

#include "game/app/scenes/scene_index.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "tests/support/test_battle.h"

namespace {

using ns_global_buff::global_buff_mgr;

// Every third team-wide kind is held, in each source part.
void team_ratio(benchmark::State& state, bool in_is_held) {
    test_battle b;
    std::vector<ability_index> read;
    for (int i = 0; i < ns_ability::ABILITY_COUNT; ++i) {
        // The record serves twice: it tells whether this ability is team-wide at all, and if so it
        // is what gets added to the store.
        const ns_ability::ability_stat_data record(static_cast<ability_index>(i), 10.0f,
                                                   ns_ability::ability_stat_data::target::TEAM_MY);
        if (!record.is_global_buff()) continue;
        // The remainder is taken of the ability index, not of a count of team-wide kinds, so
        // indices such as 0, 3 and 6 are held if they are team-wide.
        const bool is_held = i % 3 == 0;
        for (int part = 0; is_held && part < ns_global_buff::global_buff_enum::PART_COUNT; ++part) {
            global_buff_mgr::instance().add(global_buff_mgr::scene_index::GAME,
                                            static_cast<global_buff_mgr::part>(part), record,
                                            test_battle::team_type::MY_TEAM);
        }
        // Both variants fill the store in the same way and differ only in what they read: kinds
        // that were added, or kinds that were not.
        if (is_held == in_is_held) read.push_back(record.index);
    }

    size_t next = 0;
    for (auto _ : state) {
        benchmark::DoNotOptimize(global_buff_mgr::instance().get_team_buff_ratio(read[next]));
        // Comparing and wrapping avoids a division, which would be noticeable in a figure of a few
        // dozen nanoseconds.
        if (++next == read.size()) next = 0;
    }
    state.counters["kinds"] = static_cast<double>(read.size());
}

BENCHMARK_CAPTURE(team_ratio, held, true);
BENCHMARK_CAPTURE(team_ratio, absent, false);

}  // namespace
