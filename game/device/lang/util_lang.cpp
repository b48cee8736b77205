/*
 * Keeps the typography of each language in one table and applies it to numbers, quotes and
 * parentheses. These functions pick a row through marks_of, and the overloads without a language
 * pass in current(), which is read again on each call. The Korean particle functions fetch texts
 * by key instead, and give nothing in other languages. The rest writes Roman numerals, shortens
 * names and chooses between text keys. Nothing is cached here, so a change of language shows at
 * the next call.
 */
#include "game/device/lang/util_lang.h"

#include "engine/base/texts.h"
#include "engine/base/utf8.h"
#include "engine/input/input.h"
#include "game/app/game_info_mgr.h"
#include "game/device/lang/lang_enum.h"
#include "game/device/lang/lang_mgr.h"

namespace {

using lang_enum::lang_type;

constexpr std::string_view SPACED_PERCENT = "\u00A0%";  // the space doesn't break a line

// The views refer to string literals, so the marks handed out stay valid for the whole run. A row
// may stop early: its percent mark is then the plain "%" and its quotes are empty.
struct lang_marks {
    std::string_view decimal_point, digit_division;
    bool is_spaced;  // "a (b)" instead of "a(b)"
    std::string_view percent = "%";
    std::string_view open_quote, close_quote;  // empty: keep the plain quotes
};
// By lang_type, from ENG on.
constexpr lang_marks LANG_MARKS[] = {
    {".", ",", true},                            // ENG
    {".", ",", false},                           // KR
    {".", ",", false},                           // ZH_CN
    {".", ",", false},                           // ZH_TW
    {".", ",", false, "%", "「", "」"},          // JP
    {",", ".", true, SPACED_PERCENT, "„", "“"},  // GER
    {",", ".", true, SPACED_PERCENT},            // FR
    {",", ".", true},                            // POR
    {",", ".", true},                            // SPN
    {".", ",", true},                            // THAI
    {",", ".", true},                            // VIET
    {",", ".", true},                            // IND
    {",", " ", true},                            // RUS
};
// This checks the number of rows but not their order: a language added in the middle of lang_type
// needs its row at the same position.
static_assert(std::size(LANG_MARKS) == static_cast<size_t>(lang_type::END));

const lang_marks& marks_of(lang_type in_lang) {
    static constexpr lang_marks OTHERS{".", ",", false};
    // The enum value itself is the index, so ENG has to be 0. Values outside the range get OTHERS
    // and never reach the table.
    return in_lang >= lang_type::ENG && in_lang < lang_type::END ? LANG_MARKS[static_cast<size_t>(in_lang)]
                                                                 : OTHERS;
}

// The length of the markup tag that the text begins with, or 0.
size_t tag_length(std::string_view in_text) {
    if (!in_text.starts_with('<')) return 0;
    // A space or "(" before the ">" means that the "<" is ordinary text. "<b>" gives 3, while "<3
    // (x)>" stops at the space and gives 0.
    const size_t end = in_text.find_first_of("> (", 1);
    return end != std::string_view::npos && in_text[end] == '>' ? end + 1 : 0;
}

// "a (b)". Markup between the two doesn't count.
std::string with_spaced_parentheses(std::string_view in_text) {
    std::string text;
    // Starting as if after a line break keeps a parenthesis at the very beginning from getting a
    // space.
    char last = '\n';
    for (size_t at = 0; at < in_text.size();) {
        // The shortest tag, "<>", has two bytes, so a length of 1 always means a plain byte.
        // Copying UTF-8 byte by byte is fine here, as "(" never occurs inside a longer sequence.
        const size_t length = std::max<size_t>(tag_length(in_text.substr(at)), 1);
        if (length == 1) {
            // Tags leave `last` alone, so "a<b>(c)" still sees the "a" and becomes "a<b> (c)",
            // while "a (b)" stays as it is.
            if (in_text[at] == '(' && last != ' ' && last != '\n') text += ' ';
            last = in_text[at];
        }
        text += in_text.substr(at, length);
        at += length;
    }
    return text;
}

// Type 1 selects the first key and any other value the second. Outside Korean the result is empty
// and no text is looked up.
std::string name_sub(int in_type, std::string_view in_key_1, std::string_view in_key_else) {
    if (util_lang::current() != lang_type::KR) return {};
    return lang_mgr::instance().get_text(in_type == 1 ? in_key_1 : in_key_else);
}

}  // namespace

lang_type util_lang::current() { return game_info_mgr::instance().lang_type(); }

std::string util_lang::str_decimal_point(float in_number) {
    return str_decimal_point(format_text("{}", in_number));
}

std::string util_lang::str_decimal_point(std::string_view in_number) {
    return replaced(in_number, ".", str_mark_decimal_point(current()));
}

std::string_view util_lang::str_mark_decimal_point(lang_type in_lang) {
    return marks_of(in_lang).decimal_point;
}

std::string_view util_lang::str_mark_digit_division(lang_type in_lang) {
    return marks_of(in_lang).digit_division;
}

std::string_view util_lang::str_mark_percent(lang_type in_lang) { return marks_of(in_lang).percent; }

std::string util_lang::str_roman(int in_number) {
    // The values must descend, and the subtractive pairs stand among them so that taking the
    // largest that fits is enough: 1994 gives M, CM, XC and IV, so "MCMXCIV".
    static constexpr std::pair<int, std::string_view> LETTERS[] = {
        {1000, "M"}, {900, "CM"}, {500, "D"}, {400, "CD"}, {100, "C"}, {90, "XC"}, {50, "L"},
        {40, "XL"},  {10, "X"},   {9, "IX"},  {5, "V"},    {4, "IV"},  {1, "I"}};
    std::string text;
    // Zero and negative numbers also give an empty text, because no value in the table fits them.
    if (in_number > 3999) return text;
    for (auto& [value, letters] : LETTERS) {
        for (; in_number >= value; in_number -= value) text += letters;
    }
    return text;
}

std::string util_lang::convert_lang(std::string_view in_text) { return convert_lang(in_text, current()); }

std::string util_lang::convert_lang(std::string_view in_text, lang_type in_lang) {
    auto& marks = marks_of(in_lang);
    auto count = std::count(in_text.begin(), in_text.end(), '\'');
    // A single quote mark can't form a pair, so it is left as an apostrophe.
    if (marks.open_quote.empty() || count < 2) return std::string(in_text);
    std::string text;
    // With three marks `last` is 2: the first two become a pair and the third is copied unchanged.
    auto last = count - count % 2;  // an unpaired one stays an apostrophe
    for (int nth = 0; char each : in_text) {
        if (each == '\'' && nth < last) {
            // `nth` counts only the marks replaced so far: an even count opens a quotation and an
            // odd one closes it.
            text += nth++ % 2 ? marks.close_quote : marks.open_quote;
        } else {
            text += each;
        }
    }
    return text;
}

std::string util_lang::str_parentheses_exception(std::string_view in_text) {
    return str_parentheses_exception(in_text, current());
}

std::string util_lang::str_parentheses_exception(std::string_view in_text, lang_type in_lang) {
    return marks_of(in_lang).is_spaced ? with_spaced_parentheses(in_text) : std::string(in_text);
}

// In all four functions type 1 takes the even-numbered key and the other type the odd number just
// before it.
std::string util_lang::str_name_sub_type1(int in_type) {
    return name_sub(in_type, "NAME_SUB_2", "NAME_SUB_1");
}
std::string util_lang::str_name_sub_type2(int in_type) {
    return name_sub(in_type, "NAME_SUB_4", "NAME_SUB_3");
}
std::string util_lang::str_name_sub_type3(int in_type) {
    return name_sub(in_type, "NAME_SUB_6", "NAME_SUB_5");
}
std::string util_lang::str_name_sub_type4(int in_type) {
    return name_sub(in_type, "NAME_SUB_8", "NAME_SUB_7");
}

// By how the number is read aloud: 2, 4, 5 and 9 end in a vowel.
int util_lang::get_name_sub_type_using_num(int in_number) {
    // 14 gives 1 and 13 gives 0. A negative number gives 0 too, since its remainder is never
    // positive.
    int last = in_number % 10;
    return last == 2 || last == 4 || last == 5 || last == 9;
}

std::string util_lang::str_click() {
    return lang_mgr::instance().get_text(input::has_mouse() ? "CLICK" : "TOUCH");
}

std::string util_lang::str_name_brief(std::string_view in_name, int in_max_length) {
    if (utf16_length(in_name) <= in_max_length) return std::string(in_name);
    // The limit counts UTF-16 units but substr counts bytes, so the position is converted first.
    // The two dots come on top of the limit: with 4, "Bartholomew" becomes "Bart..", which has six
    // units.
    return format_text("{}..", in_name.substr(0, utf16_position(in_name, in_max_length)));
}

std::string util_lang::str_not_enough_goods(int in_kind) {
    auto key = in_kind == 0 ? "NOT_ENOUGH_GOODS" : in_kind == 1 ? "NOT_ENOUGH_GOODS2" : "NOT_ENOUGH_GOODS3";
    return lang_mgr::instance().get_text(key);
}

std::string_view util_lang::get_str_equip(bool in_is_equip, int in_name_sub_type) {
    if (in_is_equip) return in_name_sub_type ? "EQUIP_NOTICE2" : "EQUIP_NOTICE";
    return in_name_sub_type ? "UNEQUIP_NOTICE2" : "UNEQUIP_NOTICE";
}
