/*
 * Tests the conversion between numbers and text, and rounding. Tables pair an input with its
 * expected result, and many entries sit right at a limit: where exponents begin, where a type
 * overflows or where a value lies halfway between two results. The same input may be accepted as a
 * real number and refused as an integer.
 */
#include "engine/base/numbers.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

TEST(numbers, are_formatted_for_players_and_servers) {
    struct {
        float number;
        const char* text;
    } cases[] = {
        {0, "0"},
        {0.5f, "0.5"},
        {0.123456789f, "0.1234568"},
        {0.0001f, "0.0001"},
        {0.00001f, "1E-05"},
        {-0.000015f, "-1.5E-05"},
        {1234567, "1234567"},
        {12345678, "1.234568E+07"},
        {16777216, "1.677722E+07"},
        {100000, "100000"},
        {3.4028235e38f, "3.402823E+38"},
        {-std::numeric_limits<float>::infinity(), "-Infinity"},
        {std::nanf(""), "NaN"},
    };
    // Floats get up to seven significant digits, so 1234567 stays plain and 12345678 turns into
    // 1.234568E+07.
    for (auto& each : cases) EXPECT_EQ(number_text(each.number), each.text);
    // Doubles get up to fifteen digits and switch to an exponent later.
    EXPECT_EQ(number_text(1.0 / 3), "0.333333333333333");
    EXPECT_EQ(number_text(1e15), "1E+15");

    struct {
        float number;
        int least, most;
        const char* text;
    } decimal_cases[] = {
        {0, 2, 2, "0.00"},
        {2.675f, 2, 2, "2.68"},
        {0.125f, 2, 2, "0.13"},
        {12.34f, 1, 1, "12.3"},
        {9.996f, 2, 2, "10.00"},
        {-0.004f, 2, 2, "0.00"},
        {-1.05f, 1, 1, "-1.1"},
        {0.04f, 0, 1, "0"},
        {1.5f, 0, 1, "1.5"},
        {3.0f, 0, 1, "3"},
        {100, 0, 2, "100"},
        {0.95f, 0, 0, "1"},
        {1e-20f, 1, 1, "0.0"},
        {123456.7f, 2, 2, "123456.70"},
        {4e9f, 1, 1, "4000000000.0"},
    };
    for (auto& each : decimal_cases) {
        EXPECT_EQ(decimal_text(each.number, each.least, each.most), each.text) << each.number;
    }

    EXPECT_EQ(padded_text(7, 3), "007");
    // The width counts digits only; the sign comes on top.
    EXPECT_EQ(padded_text(-7, 2), "-07");
    EXPECT_EQ(padded_text(1234, 3), "1234");
    EXPECT_EQ(grouped_text("1234567", ","), "1,234,567");
    EXPECT_EQ(grouped_text("123456", " "), "123 456");
    EXPECT_EQ(grouped_text("12", ","), "12");
}

TEST(numbers, are_parsed_independently_of_the_locale) {
    // Marks a refusal in the table, and also fills the variables beforehand, so no input may have
    // this value.
    constexpr int NO = -77;
    struct {
        const char* text;
        int32_t integer;
        // Reals skip commas between digits before the point, so "1,5" is 15 and not one and a
        // half. Too small a number becomes 0, while too large a one is refused.
        double real;
    } cases[] = {
        {"12", 12, 12},
        {" 12\t", 12, 12},
        {"+12", 12, 12},
        {"-12", -12, -12},
        {"12.0", NO, 12},
        {"1,000", NO, 1000},
        {"1,5", NO, 15},
        {"1.5e3", NO, 1500},
        {".5", NO, 0.5},
        {"-1E-3", NO, -0.001},
        {"2147483648", NO, 2147483648},
        {"1e-400", NO, 0},
        {"1e400", NO, NO},
        {"", NO, NO},
        {" ", NO, NO},
        {"-", NO, NO},
        {"+-1", NO, NO},
        {"1 2", NO, NO},
        {"1.5K", NO, NO},
        {",5", NO, NO},
        {"1.5,0", NO, NO},
        {"1e", NO, NO},
        {"0x10", NO, NO},
        {"inf", NO, NO},
        {"Infinity", NO, std::numeric_limits<double>::infinity()},
    };
    for (auto& each : cases) {
        int32_t integer = NO;
        double real = NO;
        EXPECT_EQ(read_number(each.text, integer), each.integer != NO) << each.text;
        // After a refusal this still expects NO, so a failed read must leave the variable alone.
        EXPECT_EQ(integer, each.integer) << each.text;
        EXPECT_EQ(read_number(each.text, real), each.real != NO) << each.text;
        EXPECT_EQ(real, each.real) << each.text;
    }
    float narrow = NO;
    // The limits are those of the target type: 1e40 fits a double but not a float.
    EXPECT_FALSE(read_number("1e40", narrow));
    EXPECT_TRUE(read_number("-1e-50", narrow));
    EXPECT_EQ(narrow, 0);
    int64_t wide = 0;
    // The lowest value has no positive counterpart in 64 bits, so reading the digits first and
    // negating afterwards would overflow.
    EXPECT_TRUE(read_number("-9223372036854775808", wide));
    EXPECT_EQ(wide, std::numeric_limits<int64_t>::min());
}

TEST(numbers, halves_round_as_each_mode_defines) {
    EXPECT_EQ(rounded_even(2.5f), 2);
    EXPECT_EQ(rounded_even(3.5f), 4);
    EXPECT_EQ(rounded_even(-2.5f), -2);
    // 0.125 and 0.375 are exact in binary and thus true halves; they go to the even digits 2 and
    // 8.
    EXPECT_EQ(rounded_even(0.125f, 2), 0.12f);
    EXPECT_EQ(rounded_even(0.375f, 2), 0.38f);
    EXPECT_EQ(rounded_even(1.005f, 2), 1) << "a little less than a half in single precision";
    EXPECT_EQ(rounded_even(0.0625, 3), 0.062);
    EXPECT_EQ(rounded_away(2.5), 3);
    EXPECT_EQ(rounded_away(-0.125, 2), -0.13);
    // Scaling by 10^8 would exceed the digits that a double can hold, so a number this large must
    // come back unchanged.
    EXPECT_EQ(rounded_away(1e16 + 2, 8), 1e16 + 2);
}
