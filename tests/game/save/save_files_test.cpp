#include "game/save/save_files.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "engine/storage/storage.h"
#include "tests/world.h"

using ns_save_data::save_files;

namespace {

std::string all_of(save_files& in_files) {
    return in_files.read("a").value_or("-") + in_files.read("b").value_or("-") +
           in_files.read("c").value_or("-");
}

}  // namespace

TEST(save_files, a_start_finds_all_of_a_change_or_nothing) {
    world w;
    std::string last;
    for (int step = 0; last != "223"; ++step) {
        w.files.files.clear();
        w.files.is_refused = {};
        save_files().write({{"a", "1"}, {"b", "1"}, {"c", "3"}});

        // The process dies at this step; what it does from then on reaches nobody.
        w.files.is_refused = [step, count = 0](auto) mutable { return count++ >= step; };
        save_files().write({{"a", "2"}, {"b", "2"}});
        w.files.is_refused = {};
        save_files next;
        EXPECT_FALSE(next.take_fault());
        last = all_of(next);
        EXPECT_TRUE(last == "113" || last == "223") << last << " at step " << step;
        ASSERT_LT(step, 10);
    }
}

TEST(save_files, what_is_newer_wins_over_a_journal_that_was_left) {
    world w;
    {
        save_files files;
        // The disk takes the journal, and then is full.
        w.files.is_refused = [](std::string_view in_name) { return in_name.size() == 1; };
        files.write({{"a", "1"}, {"b", "1"}});
        EXPECT_EQ(all_of(files), "11-");
        files.write({{"a", "2"}});
        EXPECT_FALSE(files.take_fault());
    }
    w.files.is_refused = {};
    save_files next;
    EXPECT_EQ(all_of(next), "21-");
    EXPECT_EQ(w.files.files.size(), 2u);
}

TEST(save_files, a_full_disk_and_a_broken_journal_are_told) {
    world w;
    {
        save_files files;
        w.files.is_refused = [](auto) { return true; };
        files.write({{"a", "1"}});
        EXPECT_TRUE(files.take_fault());
        EXPECT_FALSE(files.take_fault());
        w.files.is_refused = [](std::string_view in_name) { return in_name.size() == 1; };
        files.write({{"a", "1"}, {"b", "1"}});
    }
    w.files.is_refused = {};
    ASSERT_EQ(w.files.files.size(), 1u);
    w.files.files.begin()->second[20] ^= 1;
    save_files next;
    EXPECT_TRUE(next.take_fault());
    EXPECT_EQ(w.errors.size(), 1u);
    w.errors.clear();
}

TEST(save_files, a_disk_is_written_beside_the_frames_and_in_order) {
    world w;
    std::string path = std::filesystem::temp_directory_path() / "save_files_test";
    std::filesystem::remove_all(path);
    disk_folder disk(path);
    storage::use(&disk);
    {
        save_files files;
        for (int i = 0; i < 50; ++i) files.write({{"a", std::to_string(i)}, {"b", std::to_string(i)}});
        EXPECT_EQ(all_of(files), "4949-");
        files.write({{"c", "end"}});
    }
    EXPECT_EQ(disk.read("c"), "end");
    EXPECT_EQ(disk.list(), (std::vector<std::string>{"a", "b", "c"}));
    storage::use(&w.files);
    std::filesystem::remove_all(path);
}
