/*
 * Checks BBNumber, a significand with a power of ten, through its text forms, arithmetic,
 * rounding, conversions and saving. Comparison works to nine digits, so an expected value may
 * differ from the result beyond them, and checks that need more digits read the significand
 * directly. The display language is shared state, which is why the test that switches it ends the
 * process lifetime afterwards.
 */
#include "game/core/numbers/BBNumber.h"

#include <gtest/gtest.h>

#include <limits>
#include <ostream>

#include "engine/base/archive.h"
#include "engine/base/texts.h"
#include "game/app/game_info_mgr.h"

// GoogleTest finds this overload by argument type and uses it to print a BBNumber in failure
// messages.
static void PrintTo(BBNumber in_value, std::ostream* out) { *out << in_value.str_debug(); }

namespace {

// The text keeps two decimals at most from 1000 up, so read_back is often not value: 1234.5 is
// shown as 1.23K and reads as 1230.
struct shown_number {
    BBNumber value;
    const char* text;
    BBNumber read_back;
};
// The unit is picked before rounding, so 999999.6 gives 1000K, not 1M. After T come letters, one
// step per three powers of ten: 1e15 is a, 1e90 is z, 1e93 is aa. Exact ties go to the even digit:
// 1.125 becomes 1.12, 1.375 becomes 1.38.
const shown_number SHOWN[] = {
    {0, "0", 0},
    {5, "5", 5},
    {12.5, "12.5", 12.5},
    {999.999, "1000", 1000},
    {1000, "1K", 1000},
    {1050, "1.05K", 1050},
    {1234.5, "1.23K", 1230},
    {1125, "1.12K", 1120},
    {1375, "1.38K", 1380},
    {12345, "12.35K", 12350},
    {712500, "712.5K", 712500},
    {999999.6, "1000K", 1000000},
    {123456789, "123.46M", 123460000},
    {2147483647, "2.15B", 2.15e9},
    {1e14, "100T", 1e14},
    {1e15, "1a", 1e15},
    {1e90, "1z", 1e90},
    {1e93, "1aa", 1e93},
    {1e300, "1cr", 1e300},
    {BBNumber(4.977, 381), "4.98ds", BBNumber(4.98, 381)},
    {BBNumber(1, 1000), "10lq", BBNumber(1, 1000)},
    {BBNumber(1, 2118), "1zz", BBNumber(1, 2118)},
    {BBNumber(1, 2121), "1aaa", BBNumber(1, 2121)},
    {-1234.5, "-1.23K", 0},
    {0.5, "0.5", 0.5},
    {0.123456789, "0.1234568", 0.1234568},
    {0.00001, "1E-05", 0.00001},
    {-0.000015, "-1.5E-05", -0.000015},
    {std::numeric_limits<double>::quiet_NaN(), "NaN", 0},
};

}  // namespace

TEST(BBNumber, is_shown_and_read_back_in_every_language) {
    for (auto lang : {lang_enum::lang_type::ENG, lang_enum::lang_type::GER}) {
        game_info_mgr::instance().set_lang_type(lang);
        bool has_comma = lang == lang_enum::lang_type::GER;
        for (auto& [value, text, read_back] : SHOWN) {
            // Below one, where the exponent is negative, the point stays even in German.
            std::string shown = has_comma && value.exponent >= 0 ? replaced(text, ".", ",") : text;
            EXPECT_EQ(value.ToString(), shown);
            EXPECT_EQ(BBNumber(shown), read_back) << shown;
        }
    }
    process_lifetime::end();
}

TEST(BBNumber, parses_player_server_and_table_formats) {
    // A comma is a decimal sign here, so 1,234K is 1234. Case matters: K is a thousand, but k is
    // the eleventh letter unit, 15 + 10 * 3 = 45. An e followed by digits is an exponent. A minus
    // is accepted only with an exponent: -1.5E3 is read, -5 gives 0.
    const std::pair<const char*, BBNumber> TEXTS[] = {
        {"1,5K", 1500},
        {"+1.5K", 1500},
        {" 7 ", 7},
        {"12aa", BBNumber(1.2, 94)},
        {"1.5k", 1.5e45},
        {"1.5E10", 1.5e10},
        {"1.5e10", 1.5e10},
        {"-1.5E3", -1500},
        {"1e3K", 1e6},
        {"1,234K", 1234},
        {"-5", 0},
        {"", 0},
        {"K", 0},
        {"1.5 K", 0},
        {"1.5X", 0},
        {"1.2.3K", 0},
        {"1zzzzzzzzzzz", 0},
        {"1E", 0},
        {"1.5E-400", 0},
        {"1.5E400", BBNumber(1.5, 400)},
    };
    for (auto& [text, value] : TEXTS) EXPECT_EQ(BBNumber(text), value) << text;
    EXPECT_FALSE(BBNumber("1E9000000000000000000").ToString().empty()) << "an out-of-range exponent";
}

TEST(BBNumber, calculates_in_nine_digits) {
    EXPECT_EQ(BBNumber(1500) + 2500, 4000);
    // Read through the significand because == ignores the tenth digit and would accept 1 as well.
    EXPECT_DOUBLE_EQ((BBNumber(1e9) + 1).significand, 1.000000001)
        << "nine orders of magnitude apart: still added";
    EXPECT_EQ((BBNumber(1e10) + 1).significand, BBNumber(1e10).significand);
    EXPECT_EQ(1 - BBNumber(1e20), -1e20);
    EXPECT_TRUE((BBNumber(5) + -5).IsZero());
    // The remainder is 1e-11 of the operands and counts as zero; the next line leaves 1e-10, which
    // is kept.
    EXPECT_TRUE((1000.00000001 - BBNumber(1000)).IsZero());
    EXPECT_FALSE((1000.0000001 - BBNumber(1000)).IsZero());
    EXPECT_EQ(BBNumber(2) / 4, 0.5);
    EXPECT_EQ(BBNumber(7) / 0, 0);
    EXPECT_TRUE((BBNumber(1, -200) * BBNumber(1, -200)).IsZero());
    EXPECT_EQ(BBNumber::Pow(9, 400), BBNumber(4.97741412, 381));
    EXPECT_EQ(BBNumber::Pow(0, 0), 1);
    EXPECT_EQ(BBNumber::Log(2, 1024), 10);

    // To nine digits both are 1.00000000 and therefore equal, while 1.000000006 becomes 1.00000001
    // and is greater than 1.
    EXPECT_EQ(BBNumber(1.000000004), 1.000000001);
    EXPECT_GT(BBNumber(1.000000006), 1);
    EXPECT_LT(BBNumber(-300), -2);
    EXPECT_LT(BBNumber(-1), 0);
    // With the limits reversed, the last argument wins.
    EXPECT_EQ(BBNumber::Clamp(5, 8, 3), 3);
}

TEST(BBNumber, rounds_and_becomes_a_plain_number) {
    // An excess of 1e-11 is taken as noise and doesn't push the result up to 3, whereas 1e-7 does.
    EXPECT_EQ(BBNumber::Ceiling(2.00000000001), 2);
    EXPECT_EQ(BBNumber::Ceiling(2.0000001), 3);
    EXPECT_EQ(BBNumber::Floor(2.9999999999), 3);
    EXPECT_EQ(BBNumber::Floor(-2.5), -3);
    EXPECT_EQ(BBNumber::Round(-2.5), -3);
    EXPECT_EQ(BBNumber::RoundDown(1.239, 2), 1.23);
    EXPECT_EQ(BBNumber::RoundUp(1.231, 2), 1.24);
    EXPECT_EQ(BBNumber::RoundDown(1234567890.5).significand, BBNumber(1234567890.5).significand);

    // Integers stay exact, whatever operations produced them.
    EXPECT_EQ(static_cast<int>(BBNumber(36) / 12), 3);
    EXPECT_EQ(static_cast<int>(BBNumber(43) * 45), 1935);
    // In binary 8.45 - 8.32 is slightly below 0.13, so plain truncation of the scaled significand
    // would give 12.
    EXPECT_EQ(static_cast<int>(BBNumber(845) - 832), 13);
    EXPECT_EQ(static_cast<int64_t>(BBNumber("0.05K")), 50);
    EXPECT_EQ(static_cast<int64_t>(BBNumber("378.21M")), 378210000);
    EXPECT_EQ(static_cast<int>(BBNumber(-2.9)), -2);

    // Values beyond the target type stop at its limit instead of overflowing.
    EXPECT_EQ(static_cast<int>(BBNumber(3e9)), std::numeric_limits<int>::max());
    EXPECT_EQ(static_cast<int64_t>(BBNumber(-1e19)), std::numeric_limits<int64_t>::min());
    EXPECT_EQ(static_cast<float>(BBNumber(1, 50)), std::numeric_limits<float>::max());
    EXPECT_EQ(static_cast<double>(BBNumber(1, -320)), 1e-320);
    // The float is taken by its short decimal form; widening it to double would give 1.10000002.
    EXPECT_EQ(BBNumber(1.1f).significand, 1.1);
}

TEST(BBNumber, keeps_all_digits_in_the_local_save) {
    for (BBNumber value :
         {BBNumber(1234567.0), BBNumber(-1234567.0), BBNumber(4.977412345, 381), BBNumber(0.125)}) {
        BBNumber read;
        EXPECT_TRUE(read_bytes(write_bytes(value), read));
        EXPECT_EQ(read, value);
    }
    // Starts at 7 so that a read which leaves its target untouched is noticed. JSON holds the
    // short text 1.23M, hence 1230000, while bytes keep the digits.
    BBNumber read = 7;
    EXPECT_TRUE(read_json(write_json(BBNumber(1234567.0)), read));
    EXPECT_EQ(read, 1230000);
    EXPECT_TRUE(read_json(write_json(BBNumber(-1234567.0)), read));
    EXPECT_FALSE(read_json("\"much\"", read));
}

TEST(BBNumber, differences_of_whole_amounts_are_exact) {
    EXPECT_GE(BBNumber(10) - BBNumber(9), BBNumber(1));
    EXPECT_EQ(static_cast<int64_t>(BBNumber::Floor(BBNumber(49'288'721) - BBNumber(47'840'581))), 1'448'140);
    // The two amounts differ by about a 97th, so leading digits cancel; staying under 900 million
    // keeps both within nine digits.
    for (int64_t have = 1, paid = 0; have < 900'000'000; have += have / 7 + 1, paid = have - have / 97)
        ASSERT_EQ(static_cast<int64_t>(BBNumber::Floor(BBNumber(have) - BBNumber(paid))), have - paid)
            << have;
    BBNumber almost_one = BBNumber::One;
    // Set field by field to get a value just under one with another exponent, so equality has to
    // work across a power of ten.
    almost_one.significand = 9.999999999999998, almost_one.exponent = -1;
    EXPECT_EQ(almost_one, BBNumber::One);
}

TEST(BBNumber, what_is_not_finite_parses_as_zero) {
    for (std::string_view text : {"NaNE5", "InfinityE1"}) EXPECT_EQ(BBNumber(text).significand, 0) << text;
}
