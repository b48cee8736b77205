/*
 * Checks how a table turns JSON rows into keyed records and what it does with bad input. A small
 * table type with its own filter and key rule stands in for the game's tables, and its text comes
 * from a content file or straight from the test. Reloads matter most: a bad text must change
 * nothing, and a good one must not invalidate pointers that callers hold.
 */
#include "game/save/tables/local_data_abstract.h"

#include <gtest/gtest.h>

#include "engine/assets/content.h"
#include "game/app/game_event_mgr.h"
#include "game/core/numbers/BBNumber.h"
#include "tests/world.h"

namespace {

// A column that is absent leaves the default in place, so an index of -1 means that the row has no
// index column.
struct goods_row {
    int index = -1;
    int price = 0;
    std::string amount;
    void fields(archive& a) { a("i", index), a("p", price), a("v", amount); }
};

// Keeps the rows that have a price, keyed by their index column if they have one.
class goods_table : public manager<goods_table>, public local_json_data::local_data_abstract<goods_row> {
  public:
    goods_table() : local_data_abstract("goods") {}
    int price(int in_key) const {
        auto* row = get_data_using_list_index(in_key);
        return row ? row->price : 0;
    }

    void reset_str() override { ++languages; }
    int languages = 0;

  protected:
    // Returning nothing drops the row. Its position still counts, so the keys of later rows do not
    // move up.
    std::optional<goods_row> make_data(goods_row& in_row) override {
        return in_row.price > 0 ? std::optional(in_row) : std::nullopt;
    }
    int get_key(int in_order, const goods_row& in_row) const override {
        return in_row.index >= 0 ? in_row.index : in_order;
    }
};

}  // namespace

CREATE_MANAGER(goods_table)

TEST(local_data, rows_are_keyed_by_position_or_index_column) {
    world w;
    auto& table = goods_table::instance();
    EXPECT_EQ(table.index_last(), -1);
    content::put(
        "tables/goods.json",
        R"({"infos":[{"p":1}, {"p":0}, null, {"p":3,"v":1.5e12}, {"i":7,"p":4}, {"p":5}, {"i":7,"p":6}]})");
    ASSERT_TRUE(table.load_data());
    // Positions 1 and 2 are dropped, and the rows at 3 and 5 keep their positions as keys. The
    // second row with index 7 replaces the first but stays in its place in the list.
    EXPECT_EQ(table.index_list(), (std::vector{0, 3, 7, 5}));
    EXPECT_EQ(table.price(7), 6);
    EXPECT_EQ(table.price(1), 0);
    EXPECT_EQ(table.get_data_using_list_index(3)->amount,
              "1.5e12");  // too large for a number, whole as a text
}

TEST(local_data, a_failed_reload_keeps_the_rows_and_a_good_one_keeps_pointers_valid) {
    world w;
    auto& table = goods_table::instance();
    ASSERT_TRUE(table.load_data(R"({"infos":[{"p":1},{"p":2}]})"));
    const goods_row* row = table.get_data_using_list_index(1);

    // The last text has a good first row and a bad second one. The price of row 0 must still be 1
    // afterwards and not 9, so rows may be swapped in only once all of them have been read.
    for (auto* broken : {"", "{", R"({"infos":[]})", R"({"infos":[{"p":9},{"p":"dear"}]})"}) {
        EXPECT_FALSE(table.load_data(broken));
    }
    EXPECT_EQ(w.errors.size(), 4u);
    EXPECT_NE(w.errors.back().find("goods.json: infos[1].p"), std::string::npos) << w.errors.back();
    w.errors.clear();
    EXPECT_EQ(table.price(0), 1);

    ASSERT_TRUE(table.load_data(R"({"infos":[{"p":7}]})"));
    EXPECT_EQ(table.item_count(), 1);
    // The new table has a single row, yet the old pointer must still read 2. Replaced rows
    // therefore have to stay in memory.
    EXPECT_EQ(row->price, 2);

    game_event_mgr::instance().event_local_data_str_reset.raise();
    EXPECT_EQ(table.languages, 1);
}

TEST(local_data, a_mistake_in_a_table_is_reported_with_its_file_and_row) {
    struct cost_row {
        BBNumber cost;
        void fields(archive& a) { a("cost", cost); }
    };
    struct cost_table : local_json_data::local_data_abstract<cost_row> {
        cost_table() : local_data_abstract("costs") {}
    };
    const std::pair<const char*, const char*> CASES[] = {
        {R"({"infos":[{"cost":"1"},{"cots":"2"}]})", "costs.json: infos[1].cots is an unknown"},
        {R"({"infos":[{"cost":"-5K"}]})", "costs.json: infos[0].cost is not a number"},
        {R"({"infos":[]})", "costs.json: has no rows"},
        {"", "costs.json: "},
    };
    for (auto [text, error] : CASES) {
        // A new world for each case starts with an empty error list, so the count of 1 belongs to
        // this text alone.
        world w;
        EXPECT_FALSE(cost_table().load_data(text)) << text;
        ASSERT_EQ(w.errors.size(), 1u) << text;
        EXPECT_NE(w.errors[0].find(error), std::string::npos) << w.errors[0];
        w.errors.clear();
    }
}
