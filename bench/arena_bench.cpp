// The arena's look-ups among 100,000 ranked accounts, with the database on disk. Each should take under 5 ms.
#include <benchmark/benchmark.h>
#include <unistd.h>

#include <filesystem>

#include "server/arena/snapshots.h"
#include "tests/server/test_client.h"

namespace {

// All accounts are in one league group and ahead of the player, which is the worst case for a rank.
struct crowded_arena {
    // The process id in the name gives each run its own database, so two runs at once do not share
    // a file.
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("arena_bench_" + std::to_string(getpid()));
    std::unique_ptr<server::service> service;
    std::unique_ptr<test_client> player;

    crowded_arena() {
        std::filesystem::create_directories(folder);
        service = std::make_unique<server::service>((folder / "server.db").string());
        player = std::make_unique<test_client>(*service);
        player->sign_up();
        player->send("pvp_start_req");

        // One NPC team is reused for all the snapshots below, since only their number and spread
        // matter here.
        const auto team = *server::arena::snapshot::of_npc(4, 0);
        auto& data = service->data();
        // One transaction spans the bulk statements, so the database commits to disk once instead
        // of after each of them.
        data.begin();
        data.change(
            "WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 100000) "
            "INSERT INTO accounts (uid, made, version, terms, nickname) SELECT 'u' || i, 0, '', 1, 'name' || "
            "i FROM n");
        // Scores repeat from 1000 to 1499: id 1 gets 1000, id 500 gets 1499 and id 501 gets 1000
        // again. About 200 accounts therefore tie on each score.
        data.change(
            "INSERT INTO arena_scores (account, season, score, wins, losses) "
            "SELECT id, 1, 1000 + (id - 1) % 500, 1, 1 FROM accounts");
        // Leagues 1 to 5 are dealt out by id, so id 7 lands in league 3. The lot is a random
        // number from 0 to 2^30 - 1.
        data.change(
            "INSERT INTO arena_snapshots (account, round, league, lot, equipment, placement, soldiers, "
            "lineups) "
            "SELECT id, 4, 1 + id % 5, abs(random()) % (1 << 30), ?, ?, ?, ? FROM accounts",
            team.equipment, team.placement, team.soldiers, team.lineups);
        // Moves the run to round 4, the round that the snapshots above are stored under.
        data.change("UPDATE arena_runs SET round = 4");
        data.commit();
    }
    ~crowded_arena() {
        // The service has to let go of the database before its folder is deleted.
        service.reset();
        std::filesystem::remove_all(folder);
    }

    // The first call builds the arena, and later benchmarks share it. Each benchmark calls this
    // ahead of its timed loop, because filling the database would otherwise count as part of the
    // first iteration.
    static crowded_arena& get() {
        static crowded_arena arena;
        return arena;
    }
};

void send(benchmark::State& state, const std::string& in_packet, const test_client::fields& in_fields = {}) {
    // A reply that starts with "1|" counts as success. Anything else marks the benchmark as
    // failed, so that a quick refusal cannot pass for a quick look-up.
    if (!crowded_arena::get().player->send(in_packet, in_fields).starts_with("1|"))
        state.SkipWithError("refused");
}

// Includes withdrawing the last offer, so that every search picks anew.
void opponent_search(benchmark::State& state) {
    auto& data = crowded_arena::get().service->data();
    for (auto _ : state) {
        data.change("UPDATE arena_runs SET offer_account = 0");
        send(state, "pvp_find_enemy_req");
    }
}
BENCHMARK(opponent_search)->Unit(benchmark::kMillisecond);

void rank_lookup(benchmark::State& state) {
    crowded_arena::get();
    for (auto _ : state) send(state, "pvp_record_get_redis_req");
}
BENCHMARK(rank_lookup)->Unit(benchmark::kMillisecond);

void ranking_page(benchmark::State& state) {
    crowded_arena::get();
    for (auto _ : state)
        send(state, "ranking_pvp_get_redis_req",
             {{"start_index", "40"}, {"league_group", "1"}, {"count", "20"}});
}
BENCHMARK(ranking_page)->Unit(benchmark::kMillisecond);

}  // namespace
