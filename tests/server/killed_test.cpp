#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>

#include "engine/base/numbers.h"
#include "tests/server/test_client.h"

namespace {

constexpr const char* COPIES[] = {"game", "hero", "party", "skin"};

// Saves increasing numbers in all records and reports each acknowledged one.
[[noreturn]] void save_until_killed(const std::string& in_path, test_client::fields in_proof, int in_number,
                                    int in_told) {
    server::service service(in_path);
    test_client player(service);
    player.uid = in_proof[0].second;
    player.log_in({in_proof[1]});
    for (;; ++in_number) {
        test_client::fields copies;
        for (auto* each : COPIES)
            copies.emplace_back(each, std::to_string(in_number) + std::string(5000, ' '));
        if (player.ask("data_save_req", copies) != "1" ||
            write(in_told, &in_number, sizeof(int)) != sizeof(int))
            _exit(1);
    }
}

}  // namespace

TEST(killed, loses_no_save_that_was_acknowledged) {
    auto folder = std::filesystem::temp_directory_path() / ("killed_test_" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    auto path = (folder / "server.db").string();
    test_client::fields proof;
    {
        server::service service(path);
        test_client player(service);
        player.begin();
        proof = {{"uid", player.uid}, {"secret", player.secret}};
    }
    int saved = 0;
    for (int life = 0; life < 20; ++life) {
        int told[2];
        ASSERT_EQ(pipe(told), 0);
        pid_t child = fork();
        if (child == 0) save_until_killed(path, proof, saved + 1, told[1]);
        close(told[1]);
        int acknowledged = saved;
        ASSERT_EQ(read(told[0], &acknowledged, sizeof(int)), ssize_t{sizeof(int)});
        usleep(static_cast<useconds_t>(life * 1371 % 5000));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        while (read(told[0], &acknowledged, sizeof(int)) == sizeof(int)) {
        }
        close(told[0]);

        server::service service(path);
        test_client player(service);
        player.uid = proof[0].second;
        ASSERT_EQ(player.log_in({proof[1]}), "1");
        auto loaded = split(player.ask("data_load_req"), "|");
        ASSERT_EQ(loaded.size(), 4 + 2 * std::size(COPIES) + 1);
        saved = -1;
        read_number(loaded[5], saved);
        EXPECT_TRUE(saved == acknowledged || saved == acknowledged + 1) << saved << " " << acknowledged;
        for (size_t i = 5; i < loaded.size(); i += 2) EXPECT_TRUE(loaded[i] == loaded[5]) << "a partial save";
    }
    EXPECT_GT(saved, 20);
    std::filesystem::remove_all(folder);
}
