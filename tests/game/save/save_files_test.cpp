/*
 * Checks that save_files makes each group of files appear whole or not at all after a restart,
 * with a journal to complete what was interrupted. Some tests use the world's files, where
 * is_refused fails chosen writes; others use a real folder, one of them with a child process that
 * gets killed. storage::use() selects the disk, and tests that switch to the real folder switch
 * back at their end.
 */
#include "game/save/files/save_files.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <set>

#include "engine/base/numbers.h"
#include "engine/storage/storage.h"
#include "tests/world.h"

using ns_save_data::save_files;

namespace {

// Puts the contents in the order a, b, c, with "-" for a missing file, so "4949-" means 49 in both
// a and b and no c.
std::string all_of(save_files& in_files) {
    return in_files.read("a").value_or("-") + in_files.read("b").value_or("-") +
           in_files.read("c").value_or("-");
}

}  // namespace

// For every point at which the disk is briefly full or the process dies.
TEST(save_files, the_next_start_finds_a_consistent_snapshot) {
    world w;
    // These are the states after each of the four writes. Something like "211" would be half of
    // the second one.
    const std::set<std::string> SNAPSHOTS = {"111", "221", "223", "423"};
    constexpr int STEPS = 14, NEVER = 100;
    for (int full = 0; full < STEPS; ++full) {
        for (int dead : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, NEVER}) {
            w.files.files.clear();
            w.files.is_refused = {};
            save_files().write({{"a", "1"}, {"b", "1"}, {"c", "1"}});
            // Attempt number full fails alone, and from number dead on all of them fail. Counting
            // starts at 1, so a full of 0 means that the disk is never briefly full.
            w.files.is_refused = [=, step = 0](auto) mutable { return ++step == full || step >= dead; };
            {
                save_files files;
                files.write({{"a", "2"}, {"b", "2"}});
                files.write({{"c", "3"}});
                files.write({{"a", "4"}});
                // Reads must return the latest write even if the disk has refused it.
                EXPECT_EQ(all_of(files), "423");
                files.write({});
                // With NEVER at most one attempt fails, so finish() must still get everything onto
                // the disk.
                if (dead == NEVER) EXPECT_TRUE(files.finish()) << full;
            }
            // Also if the disk has no room beyond what was in use.
            w.files.is_refused = [](std::string_view in_name) { return in_name == "save_journal.dat"; };
            // all_of takes a non-const reference, which can't bind to a temporary. Dereferencing
            // the pointer gives it an object that lasts until the end of the statement.
            std::string found = all_of(*std::make_unique<save_files>());
            EXPECT_TRUE(SNAPSHOTS.contains(found)) << found << " after " << full << " " << dead;
            if (dead == NEVER) EXPECT_EQ(found, "423") << full;
        }
    }
}

TEST(save_files, a_broken_journal_is_reported_once) {
    world w;
    w.files.files["save_journal.dat"] = "half of it";
    EXPECT_TRUE(save_files().was_broken());
    EXPECT_EQ(w.errors.size(), 1u);
    w.errors.clear();
    // Each save_files() acts as a new start, so the first one must not leave the broken journal
    // behind.
    EXPECT_FALSE(save_files().was_broken());
}

namespace {

struct disk_under_test {
    disk_under_test() { std::filesystem::remove_all(path); }
    ~disk_under_test() { std::filesystem::remove_all(path); }
    // The process id keeps simultaneous runs apart. path has to be declared before disk, which is
    // built from it.
    std::string path = std::filesystem::temp_directory_path() / ("save_files_" + std::to_string(getpid()));
    disk_folder disk{path};
};

// Reports each number once it is durable.
[[noreturn]] void write_until_killed(folder& in_disk, int in_number, int in_pipe) {
    storage::use(&in_disk);
    save_files files;
    for (;; ++in_number) {
        auto text = std::to_string(in_number);
        files.write({{"a", text}, {"b", text}, {"c", text}});
        // A number may be reported only after finish(), because the parent takes it as a promise
        // that the files are on the disk.
        files.finish();
        if (write(in_pipe, &in_number, sizeof(int)) != sizeof(int)) _exit(1);
    }
}

}  // namespace

TEST(save_files, a_killed_process_loses_no_completed_write) {
    world w;
    disk_under_test real;
    int number = 0;
    for (int attempt = 0; attempt < 20; ++attempt) {
        int pipe_ends[2];
        ASSERT_EQ(pipe(pipe_ends), 0);
        pid_t child = fork();
        if (child == 0) write_until_killed(real.disk, number + 1, pipe_ends[1]);
        // Without this the parent would hold the pipe open itself, and the loop that reads until
        // its end would never finish.
        close(pipe_ends[1]);
        int counted = number;
        // Waits for the first completed write, so that the kill hits a child that is already at
        // work.
        ASSERT_EQ(read(pipe_ends[0], &counted, sizeof(int)), ssize_t{sizeof(int)});
        // Spreads the kills over 5 milliseconds: attempt 1 waits 1371 microseconds and attempt 4,
        // with 5484, waits 484.
        usleep(static_cast<useconds_t>(attempt * 1371 % 5000));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        // Empties the pipe, so counted ends as the last number that the child reported.
        while (read(pipe_ends[0], &counted, sizeof(int)) == sizeof(int)) {
        }
        close(pipe_ends[0]);

        storage::use(&real.disk);
        {
            save_files files;
            ASSERT_TRUE(read_number(files.read("a").value_or(""), number));
            // The child can die between finishing a write and reporting it, so the disk may be one
            // ahead. It may never be behind.
            EXPECT_TRUE(number == counted || number == counted + 1) << number << " after " << counted;
            EXPECT_EQ(files.read("b"), files.read("a"));
            EXPECT_EQ(files.read("c"), files.read("a"));
        }
        storage::use(&w.files);
    }
}

TEST(save_files, writes_run_in_order_on_a_worker_thread) {
    world w;
    disk_under_test real;
    storage::use(&real.disk);
    {
        save_files files;
        for (int i = 0; i < 50; ++i) files.write({{"a", std::to_string(i)}, {"b", std::to_string(i)}});
        EXPECT_EQ(all_of(files), "4949-");
        files.write({{"c", "end"}});
    }
    // Reads the folder directly once files is gone, so its destructor must have waited for the
    // queued writes. The list below also shows that no journal remains.
    EXPECT_EQ(real.disk.read("c"), "end");
    EXPECT_EQ(real.disk.list(), (std::vector<std::string>{"a", "b", "c"}));
    storage::use(&w.files);
}
