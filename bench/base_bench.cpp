// Serialization time of a large save, which is written during play.
#include <benchmark/benchmark.h>

#include "engine/base/archive.h"
#include "engine/base/packing.h"

namespace {

struct bench_item {
    int index = -1, kind = -1, team = -1, preset = -1, level = -1;
    // One list of names serves both directions: the archive decides whether a call writes the
    // field or fills it. A renamed key changes the written and the read form together.
    void fields(archive& a) {
        a("inventory_index_e_", index);
        a("equipment_index_e_", kind);
        a("team_", team);
        a("preset_", preset);
        a("compose_lv_", level);
    }
};

struct bench_save {
    std::vector<std::pair<int, bench_item>> items;
    int64_t count = 0;
    std::string name;

    // Presents the vector of pairs to the archive as keyed entries. It only borrows the vector, so
    // it must not outlive the save.
    struct by_key {
        std::vector<std::pair<int, bench_item>>& items;
        void entries(archive& a) {
            if (a.is_reading()) {
                while (auto each = a.next_entry<int, bench_item>()) items.push_back(std::move(*each));
            } else {
                for (auto& [key, item] : items) a.entry(key, item);
            }
        }
    };
    void fields(archive& a) {
        by_key keyed{items};
        a("items", keyed);
        a("record_count", count);
        a("name", name);
    }

    static bench_save of(int in_count) {
        bench_save save{.count = in_count, .name = "Wanderer"};
        // The remainders vary the values, so the entries are not all alike. Entry 100 gets kind
        // 700 % 215 = 55, team 0, preset 4 and level 1.
        for (int i = 0; i < in_count; ++i) save.items.push_back({i, {i, i * 7 % 215, 0, i % 6, i % 9}});
        return save;
    }
};

// Reports the size beside the time, in units of 1000 bytes rather than 1024.
void told(benchmark::State& state, const std::string& in_written) {
    state.counters["KB"] = static_cast<double>(in_written.size()) / 1000;
}

void writing_5000_entries_as_json(benchmark::State& state) {
    auto save = bench_save::of(5000);
    // DoNotOptimize keeps the compiler from dropping a result that nobody reads. The size is taken
    // from one more write after the loop, outside the timing.
    for (auto _ : state) benchmark::DoNotOptimize(write_json(save));
    told(state, write_json(save));
}
BENCHMARK(writing_5000_entries_as_json)->Unit(benchmark::kMicrosecond);

void writing_5000_entries_as_bytes(benchmark::State& state) {
    auto save = bench_save::of(5000);
    for (auto _ : state) benchmark::DoNotOptimize(write_bytes(save));
    told(state, write_bytes(save));
}
BENCHMARK(writing_5000_entries_as_bytes)->Unit(benchmark::kMicrosecond);

void reading_5000_entries_of_json(benchmark::State& state) {
    auto text = write_json(bench_save::of(5000));
    for (auto _ : state) {
        // A new save is needed in each iteration, because reading appends to the items. Its
        // construction and destruction are part of the measured time.
        bench_save save;
        benchmark::DoNotOptimize(read_json(text, save));
    }
    told(state, text);
}
BENCHMARK(reading_5000_entries_of_json)->Unit(benchmark::kMicrosecond);

void reading_5000_entries_of_bytes(benchmark::State& state) {
    auto bytes = write_bytes(bench_save::of(5000));
    for (auto _ : state) {
        bench_save save;
        benchmark::DoNotOptimize(read_bytes(bytes, save));
    }
    told(state, bytes);
}
BENCHMARK(reading_5000_entries_of_bytes)->Unit(benchmark::kMicrosecond);

// Compression for an upload, which handles one record per frame.
void packing_5000_entries(benchmark::State& state) {
    auto text = write_json(bench_save::of(5000));
    // Times both steps together, while the JSON is made only once beforehand. The size told below
    // is that of the base64 text, not of the gzip bytes.
    for (auto _ : state) benchmark::DoNotOptimize(base64(gzip(text)));
    told(state, base64(gzip(text)));
}
BENCHMARK(packing_5000_entries)->Unit(benchmark::kMicrosecond);

}  // namespace
