#include "game/core/BBNumber.h"

#include <gtest/gtest.h>

namespace {
struct shown_number {
    BBNumber value;
    const char* text;
    BBNumber read_back;
};
}  // namespace

TEST(BBNumber, is_shown_and_read_back) {
    const shown_number TABLE[] = {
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
        {NAN, "NaN", 0},
    };
    for (auto& [value, text, read_back] : TABLE) {
        EXPECT_EQ(value.ToString(), text);
        EXPECT_EQ(BBNumber(text), read_back) << text << " is " << BBNumber(text).str_debug();
    }
}
