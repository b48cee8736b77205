/*
 * Checks that saved files and preferences survive a reload, stay inside their folder and come
 * through failed writes. The tests install a folder with storage::use and then work through static
 * calls, so the installed folder and the log reader are state of the whole process that the
 * fixture must undo. Some tests use a real directory under the temporary folder, others a folder
 * in memory whose steps can be refused. A second folder object, or a second storage::use, stands
 * for the next start of the game.
 */
#include <gtest/gtest.h>
#include <sys/stat.h>

#include <csignal>
#include <filesystem>
#include <fstream>

#include "engine/storage/folder.h"
#include "engine/storage/preferences.h"
#include "engine/storage/storage.h"
#include "tests/support/full_disk.h"

namespace {

struct storage_test : testing::Test {
    // The members are initialized in this order, and path needs top, as disk needs path.
    std::filesystem::path top =
        std::filesystem::temp_directory_path() / ("storage_test_" + std::to_string(getpid()));
    std::string path = top / "games" / "this";
    disk_folder disk{path};
    std::vector<std::string> errors;
    storage_test() {
        logger::set_reader([this](log_level, std::string_view line) { errors.emplace_back(line); });
    }
    // This body runs while disk and errors still exist, so nothing keeps pointing at them
    // afterwards.
    ~storage_test() {
        storage::use(nullptr);
        logger::set_reader({});
        std::filesystem::remove_all(top);
    }
    static mode_t permissions(const std::string& in_path) {
        struct stat found{};
        return stat(in_path.c_str(), &found) == 0 ? found.st_mode & 0777 : 0;
    }
};

const std::string LONG_TEXT(100'000, 'x');

}  // namespace

TEST_F(storage_test, files_persist_and_are_private_to_the_user) {
    // With no mask, the modes checked below are the ones that the storage itself asks for.
    umask(0);
    EXPECT_EQ(disk.take(), "");
    storage::use(&disk);
    EXPECT_FALSE(storage::read("save.dat"));
    // The explicit length keeps the null byte; without it the string would end after "a".
    std::string bytes("a\0b\n", 4);
    EXPECT_TRUE(storage::write("save.dat", bytes));
    EXPECT_TRUE(storage::write("other.dat", ""));
    EXPECT_EQ(permissions(path), 0700u);
    EXPECT_EQ(permissions(path + "/save.dat"), 0600u);

    disk_folder later(path);
    // The path is still taken by disk, so this gives a reason instead of "", yet reading works.
    EXPECT_NE(later.take(), "");
    storage::use(&later);
    EXPECT_EQ(storage::read("save.dat"), bytes);
    EXPECT_EQ(storage::read("other.dat"), "");
    std::ofstream(path + "/My notes.txt") << "not the game's";
    EXPECT_EQ(storage::list(), (std::vector<std::string>{"other.dat", "save.dat"}));
    EXPECT_TRUE(storage::remove("other.dat"));
    // Removing a file that is already gone counts as success.
    EXPECT_TRUE(storage::remove("other.dat"));
    EXPECT_EQ(storage::list().size(), 1u);
}

TEST_F(storage_test, a_folder_that_cannot_be_written_says_why) {
    storage::use(&disk);
    ASSERT_TRUE(storage::write("file", ""));
    std::string inside_file = path + "/file/data";
    EXPECT_EQ(disk_folder(inside_file).take(),
              "The game can't write its files to " + inside_file + ": Not a directory.");
    {
        const full_disk full(1000);
        EXPECT_NE(disk_folder(path).take(), "");
    }
    EXPECT_EQ(disk_folder(path).take(), "");
}

TEST_F(storage_test, a_write_that_ends_midway_leaves_the_file_as_it_was) {
    storage::use(&disk);
    ASSERT_TRUE(storage::write("save.dat", "old"));
    // The death test runs in a child process: the signal ends only the child, but its files stay
    // on the disk for the checks below.
    EXPECT_EXIT(
        {
            const full_disk full(1000);
            std::signal(SIGXFSZ, SIG_DFL);  // kills the process in the middle of the write
            storage::write("save.dat", LONG_TEXT);
        },
        testing::KilledBySignal(SIGXFSZ), "");
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(path), {}), 2)
        << "the partial file is still there";
    EXPECT_EQ(storage::read("save.dat"), "old");
    EXPECT_EQ(storage::list().size(), 1u);

    {
        const full_disk full(1000);
        EXPECT_FALSE(storage::write("save.dat", LONG_TEXT));
    }
    EXPECT_EQ(errors.size(), 1u);
    EXPECT_EQ(storage::read("save.dat"), "old");
    EXPECT_TRUE(storage::write("save.dat", LONG_TEXT));
    EXPECT_EQ(storage::read("save.dat"), LONG_TEXT);
}

TEST_F(storage_test, a_scripted_fault_can_stop_writing_at_any_step) {
    memory_folder memory;
    storage::use(&memory);
    storage::write("a", "1");
    // The first question finds 1 <= 0 false and is let through; from then on the counter is 0 or
    // less and refuses.
    memory.is_refused = [left = 1](auto) mutable { return left-- <= 0; };
    EXPECT_TRUE(storage::write("a", "2"));
    EXPECT_FALSE(storage::write("b", "2"));
    EXPECT_FALSE(storage::remove("a"));
    EXPECT_EQ(memory.files, (decltype(memory.files){{"a", "2"}}));
}

TEST_F(storage_test, names_do_not_leave_the_folder) {
    storage::use(&disk);
    for (const char* name :
         {"", "..", "../save.dat", "a/b", "/tmp/save.dat", ".hidden", "Save.dat", "save.dat~"}) {
        EXPECT_FALSE(storage::write(name, "x")) << name;
        EXPECT_FALSE(storage::read(name)) << name;
        EXPECT_FALSE(storage::remove(name)) << name;
    }
    // A write creates the folder when needed, so its absence shows that the names were refused
    // before the disk was touched.
    EXPECT_FALSE(std::filesystem::exists(path));
}

TEST_F(storage_test, preferences_persist_once_flushed) {
    memory_folder memory;
    storage::use(&memory);
    EXPECT_EQ(preferences::integer("login", 7), 7);
    // A real line break beside a written-out backslash and n: an encoding that confuses the two
    // would not restore this.
    std::string odd = "a=b\nc\\n\\";
    preferences::set("odd", odd);
    preferences::set("login", -2);
    preferences::set("gone", "x");
    preferences::remove("gone");
    EXPECT_TRUE(preferences::flush());
    preferences::set("odd", "not flushed");

    // Installing the folder again drops what was set after the flush.
    storage::use(&memory);
    EXPECT_EQ(preferences::text("odd"), odd);
    EXPECT_EQ(preferences::integer("login"), -2);
    EXPECT_EQ(preferences::integer("odd", 3), 3);
    EXPECT_FALSE(preferences::has("gone"));
    EXPECT_EQ(preferences::text("gone", "none"), "none");
}
