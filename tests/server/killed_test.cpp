/*
 * Kills a saving process at varying moments and checks that the database file still holds what was
 * acknowledged. A forked child saves rising numbers and reports each accepted one through a pipe.
 * The parent kills it, drains the pipe, reopens the same file and compares. The number found is
 * where the next round starts, so the file carries over through all twenty rounds.
 */
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>

#include "engine/base/numbers.h"
#include "tests/server/test_client.h"

namespace {

// One save puts the same number in these four records, so differing numbers after a kill reveal a
// save that was only partly written.
constexpr const char* COPIES[] = {"game", "hero", "party", "skin"};

// Saves increasing numbers in all records and reports each acknowledged one.
[[noreturn]] void save_until_killed(const std::string& in_path, test_client::fields in_credentials,
                                    int in_number, int in_pipe) {
    // The child opens the file itself after the fork. The parent's services are closed by then,
    // because an SQLite connection must not be carried across a fork.
    server::service service(in_path);
    test_client player(service);
    player.uid = in_credentials[0].second;
    player.log_in({in_credentials[1]});
    for (;; ++in_number) {
        test_client::fields copies;
        for (auto* each : COPIES)
            copies.emplace_back(each, std::to_string(in_number) + std::string(5000, ' '));
        // The number goes into the pipe only after the server has answered 1, so the parent never
        // counts a save that was not acknowledged.
        if (player.send("data_save_req", copies) != "1" ||
            write(in_pipe, &in_number, sizeof(int)) != sizeof(int))
            _exit(1);
    }
}

}  // namespace

TEST(killed, loses_no_save_that_was_acknowledged) {
    auto folder = std::filesystem::temp_directory_path() / ("killed_test_" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    auto path = (folder / "server.db").string();
    test_client::fields credentials;
    {
        server::service service(path);
        test_client player(service);
        player.sign_up();
        credentials = {{"uid", player.uid}, {"secret", player.secret}};
    }
    int saved = 0;
    for (int attempt = 0; attempt < 20; ++attempt) {
        int pipe_ends[2];
        ASSERT_EQ(pipe(pipe_ends), 0);
        pid_t child = fork();
        if (child == 0) save_until_killed(path, credentials, saved + 1, pipe_ends[1]);
        // Without this the parent would itself keep the pipe open for writing, and the draining
        // loop below would wait forever.
        close(pipe_ends[1]);
        int acknowledged = saved;
        // Waits for the first acknowledged save, so the kill cannot come before there is something
        // to lose. If the child gives up early, the read returns 0 and the test fails here.
        ASSERT_EQ(read(pipe_ends[0], &acknowledged, sizeof(int)), ssize_t{sizeof(int)});
        // The delays spread over 0 to 4999 microseconds: 0, 1371, 2742, 4113, then 484.
        usleep(static_cast<useconds_t>(attempt * 1371 % 5000));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        // Numbers written before the kill are still in the pipe. The last one read stays in the
        // variable, and the loop ends because no writer is left.
        while (read(pipe_ends[0], &acknowledged, sizeof(int)) == sizeof(int)) {
        }
        close(pipe_ends[0]);

        server::service service(path);
        test_client player(service);
        player.uid = credentials[0].second;
        ASSERT_EQ(player.log_in({credentials[1]}), "1");
        auto loaded = split(player.send("data_load_req"), "|");
        // Four leading elements, a name and a value for each record and the closing word make 13.
        // The values stand at 5, 7, 9 and 11.
        ASSERT_EQ(loaded.size(), 4 + 2 * std::size(COPIES) + 1);
        // If no number can be read, -1 stays and fails the comparison.
        saved = -1;
        read_number(loaded[5], saved);
        // One more than acknowledged is right too: the child may die after the save was stored but
        // before it wrote to the pipe.
        EXPECT_TRUE(saved == acknowledged || saved == acknowledged + 1) << saved << " " << acknowledged;
        for (size_t i = 5; i < loaded.size(); i += 2) EXPECT_TRUE(loaded[i] == loaded[5]) << "a partial save";
    }
    std::filesystem::remove_all(folder);
}
