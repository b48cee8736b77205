/*
 * Tests the archive that reads and writes records as JSON and as checksummed bytes. The sample
 * records describe themselves once, in fields, entries or value, and the same method serves both
 * directions. A record with extreme values is sent through both forms and compared as text.
 * Further tests feed in JSON of other styles, damaged text and bytes, and lists whose elements
 * choose their class by a stored type. A failed read must leave the target as it was.
 */
#include "engine/base/archive.h"

#include <gtest/gtest.h>

#include <cstring>

#include <zlib.h>
#include "engine/base/records/bytes_form.h"
#include "engine/base/records/value_tree.h"

#include <cstring>
#include <limits>
#include <random>

#include "engine/base/numbers.h"

namespace {

// The values have gaps and a negative, so a position in the table of names can't stand in for a
// value.
enum class archive_grade : int { NONE = -1, C, S = 7 };
constexpr member_name<archive_grade> ARCHIVE_GRADES[] = {
    {archive_grade::NONE, "NONE"}, {archive_grade::C, "C"}, {archive_grade::S, "S"}};
// The unnamed parameter only selects the overload by the enum's type; its value is never used.
constexpr auto names_of(archive_grade) { return std::span(ARCHIVE_GRADES); }

// An insertion-ordered map, like the game's.
template <class K, class V>
struct archive_map {
    std::vector<std::pair<K, V>> items;
    bool operator==(const archive_map&) const = default;
    void entries(archive& a) {
        // Reading appends entries until next_entry returns nothing. The pairs stay in the order of
        // the input, which lets the tests compare whole texts.
        if (a.is_reading()) {
            while (auto each = a.next_entry<K, V>()) items.push_back(std::move(*each));
        } else {
            for (auto& [key, item] : items) a.entry(key, item);
        }
    }
};

// A number that is serialized as "3x".
struct archive_amount {
    int64_t count = 0;
    bool operator==(const archive_amount&) const = default;
    // Text is made from the count first, and a reading archive replaces it with what it finds.
    // Then "1500x" is checked and stored as 1500.
    void value(archive& a) {
        std::string text = std::to_string(count) + "x";
        a.value(text);
        if (!a.is_reading()) return;
        // The check for 'x' must come first: it also excludes an empty text, for which size() - 1
        // would wrap around.
        bool is_amount = text.ends_with('x') && read_number(text.substr(0, text.size() - 1), count);
        if (!is_amount) a.refuse("is not an amount");
    }
};

struct archive_place {
    // Defaults of -1 make a field that was left out distinguishable from one that was read as 0.
    int row = -1, column = -1;
    bool operator==(const archive_place&) const = default;
    void fields(archive& a) {
        a("row_", row);
        a("col_", column);
    }
};

struct archive_save {
    int lv = 1;
    int64_t lowest = 0;
    uint64_t highest = 0;
    uint8_t byte = 0;
    bool flag = false;
    float ratio = 0.5f;
    double exact = 0;
    std::string name = "-";
    archive_grade grade = archive_grade::C, named = archive_grade::C;
    archive_amount gold;
    archive_place at;
    std::vector<std::vector<archive_place>> cells;
    std::vector<bool> marks;
    std::optional<archive_place> last;
    std::shared_ptr<archive_place> shared;
    archive_map<int, archive_place> items;
    std::optional<archive_map<archive_grade, int>> counts;

    // The order of these calls is the order of the members in the written text, which the tests
    // compare literally.
    void fields(archive& a) {
        a("lv", lv);
        a("lowest", lowest);
        a("highest", highest);
        a("byte", byte);
        a("flag", flag);
        a("ratio", ratio);
        a("exact", exact);
        a("name", name);
        a("grade", grade);
        a("named", named);
        a("gold", gold);
        a("at", at);
        a("cells", cells);
        a("marks", marks);
        a("last", last);
        a("shared", shared);
        a("items", items);
        a("counts", counts);
    }
};

// Picks values that are easily lost on the way: both ends of the 64-bit ranges, fractions without
// an exact binary form, characters that need escapes, an empty row and map keys in descending
// order.
archive_save full_save() {
    archive_save save;
    save.lv = -300;
    save.lowest = std::numeric_limits<int64_t>::min();
    save.highest = std::numeric_limits<uint64_t>::max();
    save.byte = 255;
    save.flag = true;
    save.ratio = 0.1f;
    save.exact = 1.0 / 3;
    save.name = "a\"\\\n\x01 \xED\x95\x9C";
    save.grade = save.named = archive_grade::S;
    save.gold = {1500};
    save.at = {2, 3};
    save.cells = {{{0, 0}, {0, 1}}, {}};
    save.marks = {true, false};
    save.last = archive_place{4, 5};
    save.shared = std::make_shared<archive_place>(archive_place{6, 7});
    save.items = {{{202, {1, 1}}, {7, {}}}};
    save.counts = {{{archive_grade::S, 2}, {archive_grade::C, 0}}};
    return save;
}

}  // namespace

TEST(archive, a_record_round_trips_through_text_and_bytes) {
    archive_save full = full_save(), fresh;
    // The record has no operator==, so the written text serves as the measure of equality. Note
    // the short 0.1 for a float and enums written as numbers.
    std::string text = write_json(full);
    EXPECT_EQ(
        text,
        R"({"lv":-300,"lowest":-9223372036854775808,"highest":18446744073709551615,"byte":255,"flag":true,)"
        R"("ratio":0.1,"exact":0.3333333333333333,"name":"a\"\\\n\u0001 한","grade":7,"named":7,"gold":"1500x",)"
        R"("at":{"row_":2,"col_":3},"cells":[[{"row_":0,"col_":0},{"row_":0,"col_":1}],[]],"marks":[true,false],)"
        R"("last":{"row_":4,"col_":5},"shared":{"row_":6,"col_":7},)"
        R"("items":{"202":{"row_":1,"col_":1},"7":{"row_":-1,"col_":-1}},"counts":{"7":2,"0":0}})");
    archive_save of_text, of_bytes;
    ASSERT_TRUE(read_json(text, of_text));
    EXPECT_EQ(write_json(of_text), text);
    ASSERT_TRUE(read_bytes(write_bytes(full), of_bytes));
    EXPECT_EQ(write_json(of_bytes), text);

    // And back to an empty record.
    ASSERT_TRUE(read_bytes(write_bytes(fresh), of_bytes));
    EXPECT_EQ(write_json(of_bytes), write_json(fresh));
    EXPECT_EQ(
        write_json(fresh),
        R"({"lv":1,"lowest":0,"highest":0,"byte":0,"flag":false,"ratio":0.5,"exact":0.0,"name":"-","grade":0,)"
        R"("named":0,"gold":"0x","at":{"row_":-1,"col_":-1},"cells":[],"marks":[],"last":null,"shared":null,)"
        R"("items":null,"counts":null})");
}

TEST(archive, reads_equivalent_json_from_other_writers) {
    archive_save save;
    // Covers a byte order mark, an unknown nested member, integers written as 12.0 or 1e3, quoted
    // numbers, enum names and null for lists and numbers.
    ASSERT_TRUE(
        read_json("\xEF\xBB\xBF { \"name\" : 1.50e3, \"new\":[{\"a\":[1,{}]}],\r\n\t\"lv\" :12.0, "
                  "\"grade\":\"NONE\",\"named\":7, "
                  "\"ratio\":\"0.25\", \"exact\":\"NaN\", \"highest\":1e3, \"at\":{\"col_\":4}, \"last\":{}, "
                  "\"cells\":null, \"byte\":null, "
                  "\"items\":{\"3\":null}, \"counts\":null, \"lowest\":-0, \"gold\":\"\\u0032x\"}",
                  save));
    EXPECT_EQ(save.name, "1.50e3") << "a string member takes a number verbatim";
    EXPECT_EQ(save.lv, 12);
    EXPECT_EQ(save.grade, archive_grade::NONE);
    EXPECT_EQ(save.named, archive_grade::S);
    EXPECT_EQ(save.ratio, 0.25f);
    EXPECT_TRUE(std::isnan(save.exact));
    EXPECT_EQ(save.highest, 1000u);
    // Only col_ was given, so row_ keeps its default.
    EXPECT_EQ(save.at, (archive_place{-1, 4}));
    // An empty object is present, unlike null: the optional holds a place with default fields.
    EXPECT_EQ(save.last, archive_place{});
    // A null item keeps its key and gets a default value.
    EXPECT_EQ(save.items.items, (std::vector<std::pair<int, archive_place>>{{3, {}}}));
    EXPECT_EQ(save.gold.count, 2);

    EXPECT_TRUE(save.counts) << "an empty map is written as null";
    ASSERT_TRUE(read_json(R"({"named":"7"})", save)) << "a quoted number, as in a map's key";
    EXPECT_EQ(save.named, archive_grade::S);
    ASSERT_TRUE(read_json("{}", save));
    EXPECT_FALSE(save.counts) << "an omitted member is missing";

    std::string letters;
    ASSERT_TRUE(read_json(R"("\u00e9\/\ud83d\ude00\ud83dx\udc00\ud83d\u0041")", letters));
    EXPECT_EQ(letters, "é/😀\uFFFDx\uFFFD\uFFFDA") << "a lone surrogate is no character";
}

TEST(archive, damaged_text_is_rejected_and_leaves_the_record_unchanged) {
    struct {
        const char* text;
        const char* error;
    } cases[] = {
        {"", "line 1: unexpected end of input"},
        {"{\"lv\":5,\n\"name\":\"a", "line 2: unexpected end of input"},
        {"{\"lv\":5 \"name\":1}", "line 1: a comma is missing"},
        {"{\"lv\":5,}", "line 1: a name is missing"},
        {"{\"lv\":05}", "line 1: invalid value"},
        {"{\"lv\":1.}", "line 1: expected a digit"},
        {"{\"name\":\"a\nb\"}", "line 1: unterminated string"},
        {"{\"name\":\"\\u12x4\"}", "line 1: expected four hex digits"},
        {"{\"lv\":5} {", "line 1: trailing characters after the value"},
        {"[]", "is not a record"},
        {"null", "is not a record"},
        {"{\"lv\":5,\"at\":{\"row_\":1.5}}", "at.row_ is not an integer"},
        {"{\"lv\":3000000000}", "lv is out of range"},
        {"{\"byte\":256}", "byte is out of range"},
        {"{\"highest\":-1}", "highest is out of range"},
        {"{\"highest\":18446744073709551616}", "highest is not an integer"},
        {"{\"ratio\":1e40}", "ratio is not a number"},
        {"{\"flag\":1}", "flag is not a boolean"},
        {"{\"name\":{}}", "name is not a text"},
        {"{\"named\":\"X\"}", "named is an unknown name"},
        {"{\"gold\":\"5\"}", "gold is not an amount"},
        {"{\"cells\":[[],[{},{\"row_\":{}}]]}", "cells[1][1].row_ is not an integer"},
        {"{\"items\":{\"1\":{},\"x\":{}}}", "items.x is not an integer"},
        {"{\"items\":[]}", "items is not a map"},
    };
    for (auto& each : cases) {
        archive_save save;
        // Several cases hold a valid "lv":5 ahead of the fault. The 77 shows that nothing is
        // stored unless the whole text is accepted.
        save.lv = 77;
        std::string error;
        EXPECT_FALSE(read_json(each.text, save, &error)) << each.text;
        EXPECT_EQ(error, each.error) << each.text;
        EXPECT_EQ(save.lv, 77) << each.text;
    }
    archive_save save;
    // A million open brackets must be refused; a parser that recursed once per bracket could
    // exhaust the stack.
    EXPECT_FALSE(read_json(std::string(1'000'000, '['), save));
}

TEST(archive, damaged_bytes_and_other_record_types_are_rejected) {
    std::string bytes = write_bytes(full_save());
    archive_save save;
    std::string error;
    for (size_t i = 0; i < bytes.size(); ++i) {
        std::string damaged = bytes;
        // Flips a single bit, which a CRC-32 is certain to notice in the data it covers. Together
        // with the prefixes, this tries damage and truncation at each position.
        damaged[i] ^= 0x10;
        EXPECT_FALSE(read_bytes(damaged, save)) << i;
        EXPECT_FALSE(read_bytes(bytes.substr(0, i), save)) << i;
    }
    archive_place other;
    // The bytes are intact here but carry the name of the record type that wrote them, so another
    // type refuses them.
    EXPECT_FALSE(read_bytes(bytes, other, &error));
    EXPECT_EQ(error, "holds a (anonymous namespace)::archive_save");
    EXPECT_EQ(other, archive_place{});

    // Random payloads with a valid checksum must not crash or allocate more than their size allows.
    std::mt19937 random(1);
    for (int round = 0; round < 20'000; ++round) {
        std::string damaged = bytes;
        for (int i = 0; i < 3; ++i)
            damaged[8 + random() % (damaged.size() - 8)] = static_cast<char>(random());
        auto sum = static_cast<uint32_t>(crc32(0, reinterpret_cast<const Bytef*>(damaged.data()) + 8,
                                               static_cast<uInt>(damaged.size()) - 8));
        // With a matching checksum, the damage gets past the first check and reaches the parser.
        // The result is ignored, since some changed payloads may still be valid.
        std::memcpy(damaged.data() + 4, &sum, sizeof sum);
        read_bytes(damaged, save);
    }
}

namespace {

struct archive_object {
    int type = 0;
    bool is_clear = false;
    std::vector<int> monsters;
    virtual ~archive_object() = default;
    virtual void fields(archive& a) {
        a("type_", type);
        a("did_clear_", is_clear);
        // An empty list is left out when writing, but reading has to ask for it regardless, as the
        // new object's list is still empty then.
        if (a.is_reading() || !monsters.empty()) a("monster_list_", monsters);
    }
    // Chooses the class for a list element before its fields are read. Null makes the element null
    // instead of failing the read.
    static std::unique_ptr<archive_object> made(archive& a);
};
struct archive_chest : archive_object {
    int coins = 0;
    void fields(archive& a) override {
        // The base writes first, so coins_ follows the shared members in the text.
        archive_object::fields(a);
        a("coins_", coins);
    }
};
std::unique_ptr<archive_object> archive_object::made(archive& a) {
    int type = 0;
    // Finds the type wherever it stands in the record; the first sample has it last. A record
    // without it fails the read, unlike one with an unknown type.
    a.required("type_", type);
    if (type == 1) return std::make_unique<archive_object>();
    if (type == 3) return std::make_unique<archive_chest>();
    return nullptr;
}

}  // namespace

TEST(archive, a_list_holds_polymorphic_records) {
    std::vector<std::shared_ptr<archive_object>> objects;
    ASSERT_TRUE(read_json(
        R"([{"did_clear_":true,"coins_":5,"type_":3},{"type_":1,"monster_list_":[8]},{"type_":9},null])",
        objects));
    ASSERT_EQ(objects.size(), 4u);
    EXPECT_EQ(objects[2], nullptr) << "an unknown record type";
    // The record of type 9 is written back as null, so its content doesn't survive a round trip.
    std::string text =
        R"([{"type_":3,"did_clear_":true,"coins_":5},{"type_":1,"did_clear_":false,"monster_list_":[8]},null,null])";
    EXPECT_EQ(write_json(objects), text);
    std::vector<std::shared_ptr<archive_object>> of_bytes;
    ASSERT_TRUE(read_bytes(write_bytes(objects), of_bytes));
    EXPECT_EQ(write_json(of_bytes), text);

    std::string error;
    EXPECT_FALSE(read_json(R"([{"type_":1},{"coins_":5}])", objects, &error));
    EXPECT_EQ(error, "[1] lacks type_");
    // The failed read leaves the four earlier objects in the list.
    EXPECT_EQ(objects.size(), 4u);
}

TEST(archive, a_list_as_a_map_key_is_rejected) {
    // Wraps a value in a valid mark, checksum and type name, so that only the value's own bytes
    // decide the outcome. "sum." merely reserves the four bytes that memcpy overwrites.
    auto parses = [](std::string in_value) {
        std::string body = "\x01k" + in_value, head = std::string(bytes_form::MARK) + "sum.", error;
        uint32_t sum = bytes_form::checksum(body);
        std::memcpy(head.data() + bytes_form::MARK.size(), &sum, sizeof sum);
        return value_tree().parse_bytes(head + body, "k", error);
    };
    // An accepted value comes first, to show that the wrapping isn't what gets the second one
    // refused.
    EXPECT_TRUE(parses({0x0a, 0x11, 0x00, 0x0b}));
    EXPECT_FALSE(parses({0x0a, 0x08, 0, 0, 0, 0, 0, 0x0b, 0x00, 0x0b}));
}
