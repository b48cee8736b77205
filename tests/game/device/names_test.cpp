/*
 * Checks nickname validation and the masking of forbidden words in messages. Both read the same
 * word list, which a test fills through forbid() with a few rows or loads in full from the game's
 * own data. Nicknames yield a result code and the offending word, while messages come back with
 * the matches replaced by asterisks. A world is built before the list is loaded, so that each test
 * or row starts from a clean state.
 */
#include <gtest/gtest.h>

#include "game/device/lang/lang_forbidden_mgr.h"
#include "game/device/lang/nickname_mgr.h"
#include "tests/world.h"

using ns_lang_forbidden::lang_forbidden_mgr;
using ns_nickname::nickname_mgr;

namespace {
void forbid(std::string_view in_rows) {
    // A failed ASSERT leaves this helper alone; the calling test carries on.
    ASSERT_TRUE(
        ns_lang_forbidden::local_data::instance().load_data(format_text(R"({"infos":[{}]})", in_rows)));
}
}  // namespace

TEST(names, nickname_rules) {
    world w;
    // Words match without regard to case, also outside ASCII, and are reported in upper case:
    // "Bad" is found in "xbadx" and returned as "BAD".
    forbid(R"({"t":0,"s":"Bad"},{"t":0,"s":"ÖDE"})");
    using result = ns_nickname::nickname_enum::CHECK_RESULT;
    // A name needs 2 to 16 letters, counted as characters and not as bytes. Length is judged
    // before spaces, as the name made of a single space shows.
    struct {
        const char* name;
        result expected;
        const char* forbidden = "";
    } const TABLE[] = {
        {"", result::ERROR_EMPTY},
        {" ", result::ERROR_LENGTH},
        {"x", result::ERROR_LENGTH},
        {"xy", result::SUCC},
        {"ß", result::ERROR_LENGTH},  // one letter, although its upper case is two
        {"Straßenkäfer", result::SUCC},
        {"ÉlodieNoémieAnaï", result::SUCC},  // 16 letters in 20 bytes
        {"ÉlodieNoémieAnaïs", result::ERROR_LENGTH},
        {"e\u0301lodie", result::SUCC},  // a combining accent
        {"ผู้กล้าหาญ", result::SUCC},       // with marks above and below
        {"용사바르트", result::SUCC},
        {"Ⅷ½", result::SUCC},
        {"🗡", result::ERROR_SPECIAL_CHARACTER},  // a surrogate pair, and not a letter
        {"a b", result::ERROR_SPACE},
        {"a\u3000b", result::ERROR_SPECIAL_CHARACTER},  // a full-width space
        {"Bart\n", result::ERROR_SPECIAL_CHARACTER},
        {"a_b", result::ERROR_SPECIAL_CHARACTER},
        {"xbadx", result::ERROR_FORBIDDEN, "BAD"},
        {"blödes", result::ERROR_FORBIDDEN, "ÖDE"},
    };
    for (auto& each : TABLE) {
        // Starts with text in it, because a check that finds no word has to clear it.
        std::string forbidden = "left over";
        EXPECT_EQ(nickname_mgr::check_exception(each.name, forbidden), each.expected) << each.name;
        EXPECT_EQ(forbidden, each.forbidden) << each.name;
    }
}

TEST(names, harmless_words_pass_the_real_table) {
    world w;
    ASSERT_TRUE(ns_lang_forbidden::local_data::instance().load_data());
    std::string forbidden;
    for (auto* name :
         {"Yoshitaka", "Scunthorpe", "Cassandra", "Diputada", "Badminton", "Salopette", "Барсука", "Страхуй"})
        EXPECT_EQ(nickname_mgr::check_exception(name, forbidden),
                  ns_nickname::nickname_enum::CHECK_RESULT::SUCC)
            << name << " has " << forbidden;
    // Harmless words that contain forbidden ones
    for (auto* message : {"đèn lồng", "โหดเหี้ยม", "memekakkan telinga", "que porrada", "请联系客服"})
        EXPECT_EQ(lang_forbidden_mgr::instance().check_str(message), message);
}

TEST(names, forbidden_words_are_masked) {
    // The type t says where a match counts: 0 anywhere, 1 at the end of a word, 2 at its start, 3
    // inside it, 4 as a whole word; types 1 to 3 also hit the entire word. A digit doesn't extend
    // a word, so type 4 masks "bad" in "1bad". Overlapping matches are found in the unmasked text
    // and joined: "ab" and "bc" turn "abcd" into "***d".
    struct {
        const char *rows, *text, *masked;
    } const TABLE[] = {
        {R"({"t":0,"s":"bad"})", "abcBADdéf", "abc***déf"},
        {R"({"t":4,"s":"bad"})", "BAD BAD", "*** ***"},
        {R"({"t":4,"s":"bad"})", "badbad", "******"},
        {R"({"t":4,"s":"bad"})", "1bad", "1***"},
        {R"({"t":4,"s":"bad"})", "xbad badly", "xbad badly"},
        {R"({"t":1,"s":"cat"})", "bobcat catalog scatter cat", "bob*** catalog scatter ***"},
        {R"({"t":2,"s":"cat"})", "bobcat catalog scatter cat", "bobcat ***alog scatter ***"},
        {R"({"t":3,"s":"cat"})", "bobcat catalog scatter cat", "bobcat catalog s***ter ***"},
        {R"({"t":0,"s":"ab"},{"t":0,"s":"bc"})", "abcd", "***d"},
        {R"({"t":1,"s":"cat"},{"t":0,"s":"CAT"})", "catalog", "catalog"},  // a word's first row wins
    };
    for (auto& each : TABLE) {
        // A new world drops the rows of the previous case; the first check relies on it, since
        // text passes unchanged while no words are loaded.
        world w;
        EXPECT_EQ(lang_forbidden_mgr::instance().check_str(each.text), each.text);
        forbid(each.rows);
        EXPECT_EQ(lang_forbidden_mgr::instance().check_str(each.text), each.masked) << each.rows;
    }
}
