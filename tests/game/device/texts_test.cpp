/*
 * Tests the text tables, the punctuation and shortening rules of the languages, the mapping of
 * language codes and the cache that belongs to each language. Texts arrive in two steps: a base
 * table comes first, and the full table is laid over it, replacing the keys that both contain and
 * keeping the others. The helpers for punctuation, names and numbers need no world, as their
 * results depend on their arguments alone.
 */
#include <gtest/gtest.h>

#include "engine/assets/content.h"
#include "engine/device/device.h"
#include "game/device/lang/lang_catalogue.h"
#include "game/device/lang/lang_info_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"
#include "game/save/save_data_mgr.h"
#include "tests/world.h"

using lang_enum::lang_type;

TEST(texts, the_full_table_overrides_the_base_table) {
    world w;
    content::put(
        "lang/base/lang_base_ger.json",
        R"({"infos":[{"i":"A","s":"base a"},{"i":"B","s":"base b"},{"i":"","s":"x"},{"i":"C","s":""}]})");
    // The key occurs twice in this table, and the later entry wins.
    content::put("lang/lang_ger.json", R"({"infos":[{"i":"B","s":"first"},{"i":"B","s":"full b"}]})");
    auto& texts = lang_mgr::instance();
    // Before a table is loaded, a lookup gives an empty text and no error.
    EXPECT_EQ(texts.get_text("A"), "");
    ASSERT_TRUE(texts.init_base(false, lang_type::GER));
    w.show_text(R"(<text name="said" text="@B"/>)");
    EXPECT_EQ(w.readable_text("said"), "base b");
    ASSERT_TRUE(texts.init_asset_using_resource(lang_type::GER));
    // The node was shown before the full table came and isn't shown again, so a text on the screen
    // has to follow its key to the new table.
    EXPECT_EQ(w.readable_text("said"), "full b");
    EXPECT_EQ(texts.get_text("A"), "base a");
    EXPECT_EQ(texts.get_text("C"), "");

    EXPECT_FALSE(texts.init_base(false, lang_type::GER));  // there already
    // A second full table is refused.
    EXPECT_FALSE(texts.init_asset(R"({"infos":[{"i":"A","s":"late"}]})"));
    EXPECT_TRUE(texts.did_init_asset());

    // An unreadable file changes nothing and is logged.
    content::put("lang/base/lang_base_fra.json", "{");
    // With true the call goes ahead although a base table is there, reads the broken file and
    // fails. The German texts and the current language must survive that.
    EXPECT_FALSE(texts.init_base(true, lang_type::FR));
    ASSERT_EQ(w.errors.size(), 1u);
    EXPECT_NE(w.errors[0].find("lang_base_fra"), std::string::npos) << w.errors[0];
    // This error was expected, so it is taken off the list.
    w.errors.clear();
    EXPECT_EQ(texts.get_text("B"), "full b");
    EXPECT_EQ(texts.current_lang_type(), lang_type::GER);
    content::clear_overrides();
}

TEST(texts, languages_have_their_punctuation) {
    struct rule {
        lang_type lang;
        const char *quoted, *bracketed, *decimal, *group;
    };
    const rule TABLE[] = {
        {lang_type::ENG, "'a' 'b' c'", "A (B)", ".", ","},
        {lang_type::KR, "'a' 'b' c'", "A(B)", ".", ","},
        {lang_type::ZH_CN, "'a' 'b' c'", "A(B)", ".", ","},
        {lang_type::JP, "「a」 「b」 c'", "A(B)", ".", ","},
        {lang_type::GER, "„a“ „b“ c'", "A (B)", ",", "."},
        {lang_type::THAI, "'a' 'b' c'", "A (B)", ".", ","},
        {lang_type::RUS, "'a' 'b' c'", "A (B)", ",", " "},
        {lang_type::NONE, "'a' 'b' c'", "A(B)", ".", ","},
    };
    for (auto& each : TABLE) {
        // The mark after c has no partner, so it is an apostrophe and stays as it is even where
        // pairs of quotes are replaced.
        EXPECT_EQ(util_lang::convert_lang("'a' 'b' c'", each.lang), each.quoted);
        EXPECT_EQ(util_lang::str_parentheses_exception("A(B)", each.lang), each.bracketed);
        EXPECT_EQ(util_lang::str_mark_decimal_point(each.lang), each.decimal);
        EXPECT_EQ(util_lang::str_mark_digit_division(each.lang), each.group);
    }

    // Markup around them takes no part in it.
    constexpr std::string_view COLORED = "A <b>(B)</b> C\n<b>(D)</b>";
    // A space and a line break already precede the brackets, outside the tags, so nothing may be
    // added.
    EXPECT_EQ(util_lang::str_parentheses_exception(COLORED, lang_type::GER), COLORED);
    // Here only a tag lies between the letter and the bracket. The space goes directly before the
    // bracket, inside the tag.
    EXPECT_EQ(util_lang::str_parentheses_exception("A<b>(B)</b>", lang_type::GER), "A<b> (B)</b>");
}

TEST(texts, names_are_truncated_between_characters) {
    EXPECT_EQ(util_lang::str_name_brief("Aldo", 4), "Aldo");
    // The limit counts characters, not bytes: the first letter takes two bytes in UTF-8 but counts
    // once. The dots come on top of the limit.
    EXPECT_EQ(util_lang::str_name_brief("Élodie", 4), "Élod..");
    // The letter takes one unit, so a limit of 2 would split the emoji, which is left out whole
    // instead.
    EXPECT_EQ(util_lang::str_name_brief("A🗡🗡", 2), "A..");  // the sword emoji is two UTF-16 units
}

TEST(texts, roman_numbers) {
    // M, CM, XC and IV: 1000 + 900 + 90 + 4.
    EXPECT_EQ(util_lang::str_roman(1994), "MCMXCIV");
    EXPECT_EQ(util_lang::str_roman(3999), "MMMCMXCIX");
    // Numbers outside 1 to 3999 give an empty text.
    EXPECT_EQ(util_lang::str_roman(0), "");
    EXPECT_EQ(util_lang::str_roman(4000), "");
}

TEST(texts, device_and_server_language_codes_are_mapped) {
    using system = lang_enum::system_type;
    EXPECT_EQ(lang_mgr::convert_str_to_lang_type("chinesetraditional"), lang_type::ZH_TW);
    // A code that isn't recognized falls back to English, as does the unlisted system language
    // below.
    EXPECT_EQ(lang_mgr::convert_str_to_lang_type("Korean"), lang_type::ENG);
    EXPECT_EQ(lang_mgr::convert_str_to_lang_type(""), lang_type::NONE);
    EXPECT_EQ(lang_mgr::convert_system_to_lang_type(system::CHINESE), lang_type::ZH_CN);
    EXPECT_EQ(lang_mgr::convert_system_to_lang_type(static_cast<system>(21)), lang_type::ENG);  // Italian
    EXPECT_EQ(name_of(lang_mgr::convert_lang_type_to_system(lang_type::ZH_CN)), "ChineseSimplified");

    // The script decides before the region, so zh-Hant-CN is traditional in spite of its region.
    // Without a script the region decides, and zh alone is simplified.
    constexpr std::pair<const char*, lang_type> DEVICES[] = {
        {"pt-BR", lang_type::POR},        {"it-IT", lang_type::ENG},   {"zh-Hans-HK", lang_type::ZH_CN},
        {"zh-Hant-CN", lang_type::ZH_TW}, {"zh-TW", lang_type::ZH_TW}, {"zh", lang_type::ZH_CN}};
    for (auto [tag, lang] : DEVICES) {
        device::set_language(tag);
        EXPECT_EQ(lang_mgr::convert_system_to_lang_type(), lang) << tag;
    }
    // The device keeps its language beyond this test, so it is set back.
    device::set_language(device::DEFAULT_LANGUAGE);
}

TEST(texts, every_language_has_its_own_cache) {
    world w;
    auto& saves = ns_save_data::save_data_mgr::instance();
    for (int i = 0; i < static_cast<int>(lang_type::END); ++i) {
        auto lang = static_cast<lang_type>(i);
        auto type = static_cast<ns_save_data::save_data_enum::type>(lang_mgr::get_save_type(lang));
        // Both ways have to lead to the same object. A save type that belongs to another
        // language's cache would show up here.
        EXPECT_EQ(saves.get_item(type), ns_lang::lang_info_mgr::get_info_mgr(lang)) << name_of(lang);
    }
    EXPECT_EQ(ns_lang::lang_info_mgr::get_info_mgr(lang_type::NONE), nullptr);
    EXPECT_EQ(lang_mgr::get_save_type(lang_type::END), -1);
}
