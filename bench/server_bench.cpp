// Requests per second of the embedded server on one core, with its database on disk. Client work is included.
#include <benchmark/benchmark.h>
#include <unistd.h>

#include <filesystem>

#include "tests/server/test_client.h"

namespace {

struct server_on_disk {
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("server_bench_" + std::to_string(getpid()));
    std::unique_ptr<server::service> service;
    std::unique_ptr<test_client> player;

    server_on_disk() {
        std::filesystem::create_directories(folder);
        service = std::make_unique<server::service>((folder / "server.db").string());
        player = std::make_unique<test_client>(*service);
        player->sign_up();
    }
    ~server_on_disk() {
        service.reset();
        std::filesystem::remove_all(folder);
    }
};

void login(benchmark::State& state) {
    server_on_disk server;
    for (auto _ : state) server.player->log_in();
    state.SetItemsProcessed(state.iterations());
}
BENCHMARK(login);

void request(benchmark::State& state) {
    server_on_disk server;
    for (auto _ : state)
        server.player->send("exception_info_get_req", {{"type", "save_auto"}, {"device_id", "a"}});
    state.SetItemsProcessed(state.iterations());
}
BENCHMARK(request);

// The argument is the size in KB: one minute's changes, or a player's whole progress.
void save(benchmark::State& state) {
    server_on_disk server;
    test_client::fields copies;
    for (int i = 0; i < 10; ++i)
        copies.emplace_back("copy" + std::to_string(i), std::string(state.range(0) * 100, 'x'));
    for (auto _ : state) server.player->send("data_save_req", copies);
    state.SetItemsProcessed(state.iterations());
}
BENCHMARK(save)->Arg(4)->Arg(100);

// The first request opens the database.
void opening(benchmark::State& state) {
    server_on_disk server;
    for (auto _ : state) {
        server.service = std::make_unique<server::service>((server.folder / "server.db").string());
        test_client(*server.service).send("time_get_req");
    }
}
BENCHMARK(opening)->Unit(benchmark::kMillisecond);

}  // namespace
