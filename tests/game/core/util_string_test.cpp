/*
 * Checks text helpers: compression with a length prefix, level labels, uid grouping, input
 * cleaning and line wrapping. Packed text has to survive a round trip, and damaged or oversized
 * input has to come back as nullopt.
 */
#include "game/core/text/util_string.h"

#include <gtest/gtest.h>

#include "engine/base/packing.h"
#include "game/device/lang/lang_mgr.h"

using namespace util_string;

namespace {
std::string packed_with_size(std::string_view in_text, uint32_t in_size) {
    // Writes the size lowest byte first, so 5 becomes 05 00 00 00, and lets a test claim a length
    // that doesn't match the text.
    std::string size;
    for (int shift : {0, 8, 16, 24}) size += static_cast<char>(in_size >> shift);
    return base64(size + gzip(in_text));
}
}  // namespace

TEST(util_string, compresses_in_the_servers_format) {
    EXPECT_TRUE(compress("abc").starts_with("AwAAAB+LC"));
    EXPECT_EQ(compress(""), "");
    for (std::string text : {std::string(), std::string("검"), std::string(300000, 'x')})
        EXPECT_EQ(decompress(compress(text)), text);
}

TEST(util_string, does_not_allocate_for_a_forged_length) {
    // The text has 3 bytes. The first two sizes lie on either side of the signed 32-bit limit; 2
    // and 5 are slightly too small and too large.
    for (uint32_t size : {0x7fffffffu, 1u << 31, 2u, 5u})
        EXPECT_EQ(decompress(packed_with_size("abc", size)), std::nullopt) << size;
    EXPECT_EQ(decompress(compress(std::string(9 << 20, 'x'))), std::nullopt) << "larger than any record";
    for (auto* damaged : {"abc", "AwAA", "AwAAAB+LCAAA", "?"}) EXPECT_EQ(decompress(damaged), std::nullopt);
}

TEST(util_string, formats_levels) {
    lang_mgr::instance().add_item("LV", "Lv {0}", false);
    EXPECT_EQ(str_lv_max("Sword", 3, 10), "Sword(Lv 3/10)");
    EXPECT_EQ(str_lv_max("Sword", 3, 0), "Sword(Lv 3)");
    process_lifetime::end();
}

TEST(util_string, truncates_texts_to_fit) {
    EXPECT_EQ(str_uid_seperate("1234567890123456"), "1234-5678-9012-3456");
    // The marks are dropped but spaces stay, so two remain where "&" stood.
    EXPECT_EQ(convert_input_str("<b>1.5 & #2"), "b15  2");
    // Tags don't count towards the width: the visible lines are "abc", "def" and "g".
    EXPECT_EQ(wrap_auto("ab<color=#FF0000>cd</color>efg", 3), "ab<color=#FF0000>c\nd</color>ef\ng");
}
