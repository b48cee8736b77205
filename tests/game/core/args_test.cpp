/*
 * Covers reading typed values out of a mixed argument list and out of text received as strings. In
 * both cases the caller passes a default, which comes back when the value is absent or can't be
 * converted. For args a wrong type is also logged, so the first test collects log lines and counts
 * them.
 */
#include "game/core/containers/args.h"

#include <gtest/gtest.h>

#include "engine/base/log.h"
#include "game/core/numbers/BBNumber.h"
#include "game/core/text/util_convert.h"

namespace {
enum class args_kind : int { NONE = -1, ONE = 1, THREE = 3 };
// Shares the value 3 with args_kind, so only the type can tell the two apart.
enum class args_other : int { THREE = 3 };
}  // namespace

static_assert(!std::is_constructible_v<args, node*>, "a popup may open after the node is gone");
static_assert(std::is_constructible_v<args, ref<node>>);

TEST(args, numbers_and_strings_convert_and_other_types_are_logged) {
    std::vector<std::string> errors;
    // The reader refers to the local vector, so it has to be removed before the test returns.
    logger::set_reader([&](log_level, std::string_view line) { errors.emplace_back(line); });
    int calls = 0;
    args values = {args_kind::THREE, 3, "12", BBNumber(1500), [&calls] { ++calls; }, 2.5f, true, nullptr, ""};

    EXPECT_EQ(convert_to_type(values, 0, args_kind::NONE), args_kind::THREE);
    // An enumeration converts to int, as checked below, but an int doesn't convert to an
    // enumeration.
    EXPECT_EQ(convert_to_type(values, 1, args_kind::NONE), args_kind::NONE);
    EXPECT_EQ(convert_to_type(values, 0, args_other{}), args_other{}) << "of another enumeration";
    EXPECT_EQ(convert_to_type(values, 0, -1), 3);
    EXPECT_EQ(convert_to_type(values, 2, -1), 12);
    EXPECT_EQ(convert_to_type<BBNumber>(values, 3), 1500);
    EXPECT_EQ(convert_to_type<BBNumber>(values, 2), 0) << "a string doesn't convert to BBNumber";
    convert_to_type<std::function<void()>>(values, 4)();
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(convert_to_type(values, 5, -1), 2) << "halves round to even";
    EXPECT_TRUE(convert_to_type(values, 6, false));
    EXPECT_EQ(convert_to_type(values, 6, 0), 1);
    EXPECT_EQ(convert_to_type<std::string>(values, 5), "2.5");
    // The three are the int read as args_kind, the args_kind read as args_other and the string
    // read as BBNumber.
    EXPECT_EQ(errors.size(), 3);
    // Positions -1 and 9 lie outside the list, and 7 holds nullptr.
    for (int missing : {-1, 7, 8, 9})
        EXPECT_EQ(convert_to_type<std::string>(values, missing, "none"), "none");
    EXPECT_EQ(errors.size(), 3) << "a missing argument is no error";
    logger::set_reader({});
}

TEST(util_convert, unparsable_text_returns_the_default) {
    text_list response = {"12", " 12 ", "+12", "12.0", "1,000", "99999999999", ""};
    std::vector<int> read;
    // Runs one position past both ends, which also yields the default.
    for (int i = -1; i < 8; ++i) read.push_back(convert_to_int(response, i, -7));
    EXPECT_EQ(read, (std::vector{-7, 12, 12, 12, -7, -7, -7, -7, -7}));
    EXPECT_EQ(convert_to_float("1.5e3", 0), 1500);
    // For floats a comma is dropped as a separator, while the integer parser above refuses 1,000.
    EXPECT_EQ(convert_to_float("1,5", 0), 15);
    EXPECT_EQ(convert_to_float("1e40", -1), -1);
    EXPECT_TRUE(convert_to_bool("01"));
    EXPECT_FALSE(convert_to_bool("true"));
}
