/*
 * Checks the text helpers from the bottom up: UTF-8 conversion, the classes and cases of letters,
 * then splitting, joining, replacing and trimming. Strings are UTF-8 bytes, while lengths and
 * positions are counted in UTF-16 units, so many samples mix letters of one to four bytes.
 */
#include <gtest/gtest.h>

#include "engine/base/letters.h"
#include "engine/base/texts.h"
#include "engine/base/utf8.h"

TEST(utf8, lengths_and_offsets_count_utf16_units) {
    std::string text = "aé한😀b";
    EXPECT_EQ(utf16_length(text), 6);
    // The letters start at bytes 0, 1, 3, 6 and 10. Unit 4 falls into the middle of the emoji and
    // goes back to its start at 6; unit 7 is past the end and stops at 11.
    size_t starts[] = {0, 1, 3, 6, 6, 10, 11, 11};  // inside the emoji's surrogate pair
    for (int units = 0; units < 8; ++units) EXPECT_EQ(utf16_position(text, units), starts[units]) << units;
    EXPECT_EQ(code_points(text), U"aé한😀b");
    EXPECT_EQ(utf8_of(U"aé한😀b"), text);
}

TEST(utf8, invalid_sequences_are_detected_and_replaced) {
    struct {
        std::string_view bytes, clean;
    } cases[] = {
        {"\xF4\x8F\xBF\xBF\uFFFD", "\xF4\x8F\xBF\xBF\uFFFD"},  // the highest code point, and U+FFFD itself
        {"a\x80", "a\uFFFD"},
        {"\xC3", "\uFFFD"},
        {"\xED\x95 x", "\uFFFD\uFFFD x"},                  // truncated
        {"\xC0\xAF", "\uFFFD\uFFFD"},                      // overlong
        {"\xED\xA0\x80", "\uFFFD\uFFFD\uFFFD"},            // a lone surrogate
        {"\xF4\x90\x80\x80", "\uFFFD\uFFFD\uFFFD\uFFFD"},  // above U+10FFFF
    };
    for (auto& each : cases) {
        // One U+FFFD stands for each bad byte, not for each bad sequence: the truncated ED 95
        // gives two.
        EXPECT_EQ(utf8_of(code_points(each.bytes)), each.clean);
        EXPECT_EQ(is_utf8(each.bytes), each.bytes == each.clean) << each.clean;
    }
}

TEST(letters, are_classified_in_every_script) {
    struct {
        const char32_t* letters;
        // The zero-width space U+200B counts as white space here, although Unicode doesn't list it
        // as such.
        bool is_letter, is_number, is_white_space;
    } cases[] = {
        {U"aZßéĀжЖกㅏ한字ªʰ𠮷", true, false, false},
        {U"09٣๓½Ⅷ²", false, true, false},
        {U" \t\n\u00A0\u3000\u2009\u200B", false, false, true},
        {U"_.-*@[`{\u0E48\u0301😀€", false, false, false},  // tone marks and accents aren't letters
    };
    for (auto& each : cases) {
        for (char32_t letter : std::u32string_view(each.letters)) {
            EXPECT_EQ(is_letter(letter), each.is_letter) << std::hex << uint32_t(letter);
            EXPECT_EQ(is_number(letter), each.is_number) << std::hex << uint32_t(letter);
            EXPECT_EQ(is_white_space(letter), each.is_white_space) << std::hex << uint32_t(letter);
        }
    }
}

TEST(letters, case_mapping_keeps_character_positions) {
    // One letter maps to exactly one letter, so ß stays, as its usual capital form SS would move
    // what follows.
    EXPECT_EQ(upper_case("abz{ 1ßéÿāĀžжёωςกิ한ａ𐐨"), "ABZ{ 1ßÉŸĀĀŽЖЁΩΣกิ한Ａ𐐀");
}

TEST(texts, are_split_and_joined) {
    using parts = std::vector<std::string>;
    // Four separators make five parts, empty ones included.
    EXPECT_EQ(split("0|1||end|", "|"), (parts{"0", "1", "", "end", ""}));
    EXPECT_EQ(split("", "|"), parts{""});
    EXPECT_EQ(split("a, b", ", "), (parts{"a", "b"}));
    EXPECT_EQ(joined({"a", "", "b"}, "|"), "a||b");
    // Inserted text isn't searched again, or this would not end.
    EXPECT_EQ(replaced("{0} of {0}", "{0}", "{0}1"), "{0}1 of {0}1");
    EXPECT_EQ(replaced("abc", "", "x"), "abc");
    EXPECT_EQ(trimmed(" \t\u3000é 한\u00A0\n"), "é 한");
    EXPECT_EQ(trimmed(" \u3000 "), "");
}
