// The cost of saving to the frame in which it happens, for a player with every store full, on a real disk.
#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/base/clocks.h"
#include "engine/storage/folder.h"
#include "engine/storage/storage.h"
#include "game/economy/goods/goods_type.h"
#include "game/save/save_data_mgr.h"
#include "game/save/saved.h"
#include "game/save/stores/user_info_mgr.h"

namespace {

using ns_save_data::save_data_mgr;
using type = ns_save_data::save_data_enum::type;

// A synthetic store of a given size.
struct full_store : ns_save_data::saved<full_store> {
    struct item {
        int index = -1, kind = -1, team = 0, preset = 0, level = 1;
        void fields(archive& a) {
            a("inventory_index_e_", index), a("equipment_index_e_", kind), a("team_", team),
                a("preset_", preset);
            a("compose_lv_", level);
        }
    };
    struct saved_data {
        data_struct<int, item> items;
        // change_all() raises this number so that the data differs before each save, while the
        // number of items stays the same.
        int record_count = 0;
        void fields(archive& a) { a("items", items), a("record_count", record_count); }
    };
    explicit full_store(int in_count) {
        // The key equals the item's own index, and the other values vary by remainder. Item 100
        // gets kind 700 % 215 = 55, preset 4 and level 1.
        for (int i = 0; i < in_count; ++i) data.items.add(i, {i, i * 7 % 215, 0, i % 6, i % 9});
    }
    // The content comes from the constructor, so a call to init() leaves it as it is.
    void init() override {}
    const saved_data& make_save_data() const { return data; }
    // Loaded data is ignored and reported as accepted, so the store keeps its synthetic items
    // whatever a save holds.
    bool load_from_save_data(const saved_data&) { return true; }
    saved_data data;
};

// Puts the save manager on a real folder and a manual clock, and gives it synthetic stores for the
// kinds that have none. The folder and clock are installed before the manager is first used here.
// The destructor ends the process lifetime while both are still installed, then takes them out,
// and deletes the folder last.
struct full_player {
    full_player() {
        // Files left by an earlier run that broke off would otherwise be there at the start.
        std::filesystem::remove_all(path);
        storage::use(&disk);
        clocks::use(&clock);
        auto& saves = save_data_mgr::instance();
        for (auto& each : ns_save_data::save_types()) {
            // A kind that already has a store keeps it, and kinds whose names start with "lang_"
            // get none.
            if (saves.get_item(each.type) || each.name.starts_with("lang_")) continue;
            bool is_large = each.type == type::EQUIPMENT || each.type == type::JEWEL;
            stores.push_back(std::make_unique<full_store>(is_large ? 1000 : 50));
            // The manager is handed a reference to the store. Each store has its own heap
            // allocation, so it stays in place when the vector grows.
            saves.init_item(each.type, *stores.back());
        }
        saves.keep_state();
    }
    ~full_player() {
        process_lifetime::end();
        clocks::use(nullptr);
        storage::use(nullptr);
        std::filesystem::remove_all(path);
    }
    void change_all() {
        for (auto& each : stores) ++each->data.record_count;
        // The goods belong to user_info_mgr, which is not among the synthetic stores, so its data
        // changes as well.
        ns_user::user_info_mgr::instance().add_goods(ns_goods::goods_enum::goods_type::RUBY, 1, "bench",
                                                     {.need_after_process = false});
    }

    // Must stay declared before the disk, which is initialized from it.
    std::string path = std::filesystem::temp_directory_path() / "save_bench";
    disk_folder disk{path};
    manual_clock clock;
    std::vector<std::unique_ptr<full_store>> stores;
};

// Only save_all(false) is timed; the changes that give it something to save are made while the
// timer is paused. Its result is not looked at here, unlike in the next benchmark, which checks
// that the data was written.
void saving_everything_in_a_frame(benchmark::State& state) {
    full_player player;
    for (auto _ : state) {
        state.PauseTiming();
        player.change_all();
        state.ResumeTiming();
        save_data_mgr::instance().save_all(false);
    }
}
BENCHMARK(saving_everything_in_a_frame)->Unit(benchmark::kMicrosecond);

void saving_everything_and_waiting_for_the_disk(benchmark::State& state) {
    full_player player;
    for (auto _ : state) {
        state.PauseTiming();
        // Without this wait, writes left over from the setup or from the iteration before could
        // run into the timed part.
        save_data_mgr::instance().load(type::SAVE_DATA_INFO);  // waits until pending writes have finished
        player.change_all();
        state.ResumeTiming();
        if (!save_data_mgr::instance().save_all()) state.SkipWithError("not written");
    }
}
BENCHMARK(saving_everything_and_waiting_for_the_disk)->Iterations(10)->Unit(benchmark::kMillisecond);

// The first of the frames over which an upload is packed.
void copying_everything_for_the_server(benchmark::State& state) {
    full_player player;
    auto& saves = save_data_mgr::instance();
    for (auto _ : state) {
        // Each iteration starts from a reset server side, so that it does not follow on from the
        // upload begun by the previous one.
        saves.server().reset();
        saves.save_to_server(true);
    }
}
BENCHMARK(copying_everything_for_the_server)->Unit(benchmark::kMicrosecond);

}  // namespace
