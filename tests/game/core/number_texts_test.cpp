/*
 * Covers the text made from numbers, prices, percentages and durations. The fixture registers its
 * own unit texts and selects English before each test, and ends the process lifetime after it.
 * Tests that switch the language therefore don't affect the next one.
 */
#include "game/core/text/number_texts.h"

#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/core/numbers/decimal.h"
#include "game/core/text/markup.h"
#include "game/core/text/util_convert.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_mgr.h"

using lang_enum::lang_type;

namespace {

// Units of their own, so that the tests don't depend on translations.
struct number_texts : testing::Test {
    number_texts() {
        for (auto* key : {"DAY", "HOUR", "MIN", "SEC"}) {
            // Turns the first letter of the key into lower case, so DAY gives {0}d. The full text
            // doubles the letter, the brief one has it once and the second brief one adds a 2, so
            // a result shows which text was used.
            std::string unit = std::string("{0}") + static_cast<char>(key[0] + 'a' - 'A');
            lang_mgr::instance().add_item(key, unit + unit.back(), false);
            lang_mgr::instance().add_item(format_text("TIME_{}_BRIEF", key), unit, false);
            lang_mgr::instance().add_item(format_text("TIME_{}_BRIEF2", key), unit + "2", false);
        }
        lang_mgr::instance().add_item("ENDS", "Ends in {0}", false);
        set_language(lang_type::ENG);
    }
    ~number_texts() override { process_lifetime::end(); }
    static void set_language(lang_type in_lang) { game_info_mgr::instance().set_lang_type(in_lang); }
};

}  // namespace

TEST_F(number_texts, use_the_separators_of_the_language) {
    struct {
        lang_type lang;
        const char *number, *percent;
    } TABLE[] = {
        {lang_type::ENG, "1,234,567", "12.5%"},       {lang_type::KR, "1,234,567", "12.5%"},
        {lang_type::GER, "1.234.567", "12,5\u00A0%"}, {lang_type::FR, "1234567", "12,5\u00A0%"},
        {lang_type::RUS, "1 234 567", "12,5%"},
    };
    for (auto& [lang, number, percent] : TABLE) {
        set_language(lang);
        EXPECT_EQ(str_num(1234567), number);
        // The ratio is multiplied by 100 first: 0.125 becomes 12.5.
        EXPECT_EQ(str_percent_after_convert(0.125f, {.decimals = 1}), percent);
    }
    set_language(lang_type::GER);
    EXPECT_EQ(str_apostrophe("Axt"), "„Axt“");
}

TEST_F(number_texts, group_and_round_only_what_needs_it) {
    // Six digits stay ungrouped while seven are grouped below, except in a negative number.
    EXPECT_EQ(str_num(999999), "999999");
    EXPECT_EQ(str_num(-1500000), "-1500000");
    EXPECT_EQ(str_num(0.5f), "0.5");
    // The fraction is dropped once the number is grouped.
    EXPECT_EQ(str_num(1234567.8f), "1,234,567");
    // An exact tie goes to the even digit, down to 0.12 here and up to 0.38 in the next line.
    EXPECT_EQ(convert_decimal_point(0.125f, 2), 0.12f);
    EXPECT_EQ(convert_decimal_point(0.375f, 2), 0.38f);
    EXPECT_EQ(str_decimal_point(BBNumber(1.25), 1), "1.2");
    // -0.01 rounds to zero, which is shown without a sign or decimals.
    EXPECT_EQ(str_percent_after_convert(-0.0001f, {.decimals = 1}), "0%");
}

TEST_F(number_texts, keep_the_decimals_of_prices) {
    // A parsed price keeps its trailing zeros until it is rounded: 1.50 becomes 1.5. A minus may
    // follow the number, and commas are skipped.
    struct {
        const char *text, *shown, *rounded;  // to two decimals
    } TABLE[] = {
        {"1.50", "1.50", "1.5"},
        {" 0.125 ", "0.125", "0.12"},
        {"0.375-", "-0.375", "-0.38"},
        {"1,234.5", "1234.5", "1234.5"},
        {"1234567.899", "1,234,567", "1,234,567"},
        {"99.999", "99.999", "100"},
        {"1e5", "7", "7"},
        {"1.2.3", "7", "7"},
        {"-", "7", "7"},
        {"99999999999999999999999999999", "7", "7"},
    };
    // The default for text that can't be read; no valid row yields 7, so it marks a refusal.
    decimal seven = convert_to_decimal("7", {});
    for (auto& [text, shown, rounded] : TABLE) {
        decimal price = convert_to_decimal(text, seven);
        EXPECT_EQ(str_num(price), shown);
        EXPECT_EQ(str_num(convert_decimal_point(price, 2)), rounded);
    }
    EXPECT_EQ(str_money(123456789), "$123,456,789");
}

TEST_F(number_texts, format_durations) {
    using ns_time::time_mgr;
    using type = time_mgr::type;
    // 90061 is 86400 + 3600 + 60 + 1, one of each unit. BRIEF_LV_1 leaves out zero units and, for
    // 86460, the minute after an empty hour. RECORD keeps a zero in its smaller units but gives no
    // text for 0 seconds.
    struct {
        type how;
        int seconds;
        const char* text;
    } TABLE[] = {
        {type::NUM, 59, "00:59"},
        {type::NUM, 3725, "01:02:05"},
        {type::NUM, 90061, "1d 01:01:01"},
        {type::TEXT, 3600, "01hh 00mm 00ss"},
        {type::TEXT, 65, "01mm 05ss"},
        {type::BRIEF_LV_1, 3600, "1hh"},
        {type::BRIEF_LV_1, 3660, "1hh 1mm"},
        {type::BRIEF_LV_1, 86460, "1dd"},
        {type::BRIEF_LV_2, 59, "00:59"},
        {type::BRIEF_LV_2, 3600, "1h"},
        {type::BRIEF_LV_3, 61, "1m2 1s2"},
        {type::RECORD, 90000, "1d 1h 0m"},
        {type::RECORD, 60, "1m 0s"},
        {type::RECORD, 0, ""},
    };
    for (auto& [how, seconds, text] : TABLE)
        EXPECT_EQ(time_mgr::str_time(how, seconds, {.use_color = false}), text);

    // Rounds up to whole minutes and leaves out the seconds, so 61 seconds count as two minutes.
    constexpr ns_time::time_text_options STANDING{.need_sec_ceiling = true, .use_color = false};
    EXPECT_EQ(time_mgr::str_time(type::NUM, 61, STANDING), "02");
    EXPECT_EQ(time_mgr::str_time(type::RECORD, 61, STANDING), "2m");
    EXPECT_EQ(time_mgr::str_time(type::NUM, 61, "ENDS"), "Ends in <color=#4dd60c>01:01</color>");
    // Rounding up carries through the units: 86399 seconds become 1440 minutes and so exactly one
    // day.
    EXPECT_EQ(time_mgr::make_time_data(86399, true), (ns_time::time_data{1}));
    EXPECT_EQ(time_mgr::make_time_data(3599, true), (ns_time::time_data{0, 1}));
    // The part after the colon is hundredths of a second.
    EXPECT_EQ(time_mgr::str_stopwatch(5.5f), "05:50");
    EXPECT_EQ(time_mgr::str_fight_clock(5.5f), "05<size=70%>:50</size>");
    set_language(lang_type::JP);
    // Japanese puts no space between the units.
    EXPECT_EQ(time_mgr::str_time(type::BRIEF_LV_1, 3660, {.use_color = false}), "1hh1mm");
}
