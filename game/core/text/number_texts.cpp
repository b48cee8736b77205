/*
 * Turns numbers into display text in two stages: rounding, done by the convert functions, and then
 * the marks of a language, taken from util_lang. The str_num overloads check whether a number is
 * large enough to group and pass its whole digits on to the version that takes a language.
 * Percentages get their decimal mark first and their symbol last.
 */
#include "game/core/text/number_texts.h"

#include "engine/base/numbers.h"
#include "game/core/numbers/decimal.h"
#include "game/device/lang/util_lang.h"

namespace {

std::string percent_text(std::string_view in_number, bool in_has_sign) {
    std::string text = util_lang::str_decimal_point(in_number);
    return in_has_sign ? str_percent_symbol(text) : text;
}

}  // namespace

std::string str_num(float in_value) {
    // Negative values of any size and NaN also leave here, ungrouped; values below a million keep
    // their decimals.
    if (!(in_value >= STR_NUM_MIN)) return number_text(in_value);
    return str_num(decimal_text(std::floor(in_value), 0));
}

std::string str_num(const decimal& in_value) {
    std::string text = in_value.text();
    // The length of the whole part decides: "999999.50" has six digits and is returned as it is,
    // while "1234567.50" has seven, loses its decimals and is grouped.
    std::string_view whole = std::string_view(text).substr(0, text.find('.'));
    bool is_small = whole.starts_with('-') || whole.size() < std::to_string(STR_NUM_MIN).size();
    return is_small ? text : str_num(whole);
}

std::string str_num(std::string_view in_digits) { return str_num(in_digits, util_lang::current()); }
std::string str_num(std::string_view in_digits, lang_enum::lang_type in_lang) {
    if (in_lang == lang_enum::lang_type::FR) return std::string(in_digits);
    return grouped_text(in_digits, util_lang::str_mark_digit_division(in_lang));
}

float convert_decimal_point(float in_value, int in_decimals) {
    return rounded_even(in_value, in_decimals) + 0.0f;  // never "-0"
}

BBNumber convert_decimal_point(BBNumber in_value, int in_decimals) {
    constexpr int LARGEST_EXPONENT = 10;
    // From 1e11 on, decimals no longer matter, and the cast to float below would keep only about
    // seven digits.
    if (in_value.exponent > LARGEST_EXPONENT) return in_value;
    return convert_decimal_point(static_cast<float>(in_value), in_decimals);
}

decimal convert_decimal_point(const decimal& in_value, int in_decimals) {
    return in_value.rounded(in_decimals);
}

std::string str_decimal_point(BBNumber in_value, int in_decimals) {
    // Below 1, ToString writes a point in every language.
    return util_lang::str_decimal_point(convert_decimal_point(in_value, in_decimals).ToString());
}

float convert_percent(float in_ratio, int in_decimals) {
    return convert_decimal_point(in_ratio * 100, in_decimals);
}

std::string str_percent(float in_percent, bool in_has_sign) {
    return percent_text(number_text(in_percent), in_has_sign);
}

std::string str_percent(BBNumber in_percent, bool in_has_sign) {
    return percent_text(in_percent.ToString(), in_has_sign);
}

std::string str_percent_symbol(std::string_view in_number) {
    return str_percent_symbol(in_number, util_lang::current());
}
std::string str_percent_symbol(std::string_view in_number, lang_enum::lang_type in_lang) {
    return std::string(in_number).append(util_lang::str_mark_percent(in_lang));
}

std::string str_percent_after_convert(float in_value, const percent_options& in_options) {
    // With the default options 0.125 becomes 12.5, which rounds half to even and shows as 12%.
    // With is_ratio off, the value is taken as a percentage already.
    const float percent = in_options.is_ratio ? in_value * 100 : in_value;
    return str_percent(convert_decimal_point(percent, in_options.decimals), in_options.has_sign);
}
