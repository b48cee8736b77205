#pragma once
#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>

#include "game/core/BBNumber.h"

// Numbers as the player reads them, with the marks of the player's language. From a million on the digits
// stand in groups: "1,234,567", "1.234.567". Other texts take numbers from engine/base/numbers.h.

std::string str_num(int64_t in_value);
std::string str_num(float in_value);  // without decimals from a million on
template <std::integral T>
std::string str_num(T in_value) {
    return str_num(static_cast<int64_t>(in_value));
}
std::string str_num(std::string_view in_digits);  // always grouped
std::string str_money(double in_value);           // "$1,234,567"

// Rounded, an exact half to the even neighbour.
float convert_decimal_point(float in_value, int in_decimals);
BBNumber convert_decimal_point(BBNumber in_value, int in_decimals);  // large ones stay as they are
std::string str_decimal_point(BBNumber in_value, int in_decimals);

float convert_percent(float in_ratio, int in_decimals);  // 0.125 -> 12.5
std::string str_percent(float in_percent, bool in_has_sign);
std::string str_percent(BBNumber in_percent, bool in_has_sign);
std::string str_percent_symbol(std::string_view in_number);  // "12.5%", "12,5 %"
// What most screens want: rounded, and with in_need_convert a ratio, 0.125 for "12.5%".
std::string str_percent_after_convert(float in_value, bool in_has_sign, bool in_need_convert,
                                      int in_decimals);
