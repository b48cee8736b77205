#pragma once
#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>

#include "game/core/numbers/BBNumber.h"

class decimal;
namespace lang_enum {
enum class lang_type : int;
}

// Number formatting for display, with the language's separators. Digits are grouped from a million on:
// "1,234,567", "1.234.567". For other texts use engine/base/numbers.h.

constexpr int STR_NUM_MIN = 1'000'000;  // smaller numbers are not grouped

// Grouped whatever the size, but never in French. Overloads without a language use the player's.
std::string str_num(std::string_view in_digits);
std::string str_num(std::string_view in_digits, lang_enum::lang_type in_lang);
template <std::integral T>
std::string str_num(T in_value) {
    std::string digits = std::to_string(in_value);
    return in_value < STR_NUM_MIN ? digits : str_num(digits);
}
std::string str_num(float in_value);  // without decimals from a million on
std::string str_num(const decimal& in_value);
template <std::integral T>
std::string str_money(T in_value) {  // "$1,234,567"
    return "$" + str_num(in_value);
}
inline std::string str_money(double in_value) { return "$" + str_num(static_cast<float>(in_value)); }

// Rounds half to even.
float convert_decimal_point(float in_value, int in_decimals);
BBNumber convert_decimal_point(BBNumber in_value, int in_decimals);  // large values are unchanged
decimal convert_decimal_point(const decimal& in_value, int in_decimals);
std::string str_decimal_point(BBNumber in_value, int in_decimals);

float convert_percent(float in_ratio, int in_decimals);  // 0.125 -> 12.5
std::string str_percent(float in_percent, bool in_has_sign);
std::string str_percent(BBNumber in_percent, bool in_has_sign);
std::string str_percent_symbol(std::string_view in_number);  // "12.5%", "12,5 %"
std::string str_percent_symbol(std::string_view in_number, lang_enum::lang_type in_lang);

struct percent_options {
    int decimals = 0;      // at most
    bool is_ratio = true;  // 0.125 is 12.5%
    bool has_sign = true;
};
std::string str_percent_after_convert(float in_value, const percent_options& in_options);  // rounds
