/*
 * Exercises data_struct, a keyed container that remembers the order in which keys were added. The
 * tests cover order under many insertions and removals, replacement of known keys, lookups that
 * find nothing, and saving as JSON and as bytes. How a lookup reports a missing key depends on the
 * value type: plain values come back as their default, structures and pointers as nullptr.
 */
#include "game/core/containers/data_struct.h"

#include <gtest/gtest.h>

namespace {

// HEAD is 0, so a value-initialised map_part is HEAD and not NONE.
enum class map_part : int { NONE = -1, HEAD, FEET };

struct map_info {
    int lv = 1;
    bool operator==(const map_info&) const = default;
    void fields(archive& a) { a("lv", lv); }
};

// Has one container for each kind of key, int, string and enumeration, since JSON must turn them
// all into strings.
struct map_save {
    data_struct<int, map_info> infos;
    data_struct<std::string, bool> marks;
    data_struct<map_part, BBNumber> amounts;
    void fields(archive& a) {
        a("infos", infos);
        a("marks", marks);
        a("amounts", amounts);
    }
};

}  // namespace

TEST(data_struct, keeps_the_order_of_its_keys_however_many_there_are) {
    data_struct<int, int64_t> map;
    std::vector<int> order;
    for (int i = 0; i < 3000; ++i) {
        // 7919 and 3000 share no factor, so the 3000 keys are distinct and each add is a new one.
        int key = (i * 7919) % 3000 * 1024;  // keys differ only in their high bits
        EXPECT_TRUE(map.add(key, key + 1));
        order.push_back(key);
        if (i % 500 == 499) {
            // Copied before the erase. At i = 499 this is the key made at i = 250: 250 * 7919 %
            // 3000 = 2750, times 1024.
            int removed = order[order.size() / 2];
            EXPECT_TRUE(map.remove(removed));
            std::erase(order, removed);
            EXPECT_FALSE(map.has_item(removed));
        }
    }
    EXPECT_EQ(map.index_list(), order);
    for (int key : order) ASSERT_EQ(map.get_item(key), key + 1);
}

TEST(data_struct, a_known_key_keeps_its_place_and_a_removed_one_comes_back_last) {
    data_struct<std::string, map_info> map;
    for (auto* key : {"c", "a", "b"}) map.add(key, {});
    // Replaces the value but leaves the key at index 1.
    map.add("a", {5});
    EXPECT_EQ(map.get_item_using_list_index(1)->lv, 5);
    EXPECT_TRUE(map.remove("a"));
    // The index operator creates the item again with lv 1, so the result is 2, with nothing left
    // of the earlier 5.
    map["a"].lv += 1;
    EXPECT_EQ(map.index_list(), (std::vector<std::string>{"c", "b", "a"}));
    EXPECT_EQ(map.get_item("a")->lv, 2);
    map.reset();
    map.add("z", {});
    EXPECT_EQ(map.index_list(), std::vector<std::string>{"z"});
}

TEST(data_struct, a_missing_item_returns_the_default_value) {
    data_struct<map_part, map_part> parts;
    EXPECT_EQ(parts.get_item(map_part::FEET), map_part::HEAD);
    EXPECT_EQ((data_struct<int, BBNumber>().get_item(1)), BBNumber::Zero);
    EXPECT_EQ((data_struct<int, std::string>().get_item(1)), "");
    EXPECT_EQ((data_struct<int, map_info>().get_item_using_list_index(-1)), nullptr);

    map_info info{3};
    data_struct<int, const map_info*> rows;
    data_struct<int, std::unique_ptr<map_info>> owned;
    EXPECT_TRUE(rows.add(1, &info));
    // A null pointer is refused and the stored one stays, as the next line confirms.
    EXPECT_FALSE(rows.add(1, nullptr));
    EXPECT_EQ(rows.get_item(1), &info);
    EXPECT_EQ(rows.get_item(2), nullptr);
    EXPECT_TRUE(owned.add(1, std::make_unique<map_info>()));
    EXPECT_FALSE(owned.add(1, nullptr));
    EXPECT_EQ(owned.get_item(1)->lv, 1);
    // For a key that isn't there, remove returns false with these owned pointers but true with the
    // enumeration values below.
    EXPECT_FALSE(owned.remove(2));
    EXPECT_TRUE(parts.remove(map_part::FEET));
}

TEST(data_struct, round_trips_through_text_and_bytes) {
    map_save save;
    save.infos.add(7, {2});
    save.infos.add(3, {4});
    save.marks.add("seen", true);
    save.amounts.add(map_part::FEET, 1500);
    std::string text = write_json(save);
    // Key 7 stays before 3 because it was added first. FEET is written as its number, and 1500 in
    // its short form, which loses nothing here.
    EXPECT_EQ(text, R"({"infos":{"7":{"lv":2},"3":{"lv":4}},"marks":{"seen":true},"amounts":{"1":"1.5K"}})");
    for (bool is_text : {true, false}) {
        map_save read;
        EXPECT_TRUE(is_text ? read_json(text, read) : read_bytes(write_bytes(save), read));
        EXPECT_EQ(read.infos.index_list(), (std::vector{7, 3}));
        EXPECT_EQ(*read.infos.get_item(3), map_info{4});
        EXPECT_TRUE(read.marks.get_item("seen"));
        EXPECT_EQ(read.amounts.get_item(map_part::FEET), 1500);
    }
}
