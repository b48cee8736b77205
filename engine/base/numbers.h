#pragma once
#include <cstdint>
#include <string>
#include <string_view>

// Locale-independent number formatting and parsing: a decimal point and no grouping. Language-specific marks
// are applied afterwards.

// Seven significant digits (fifteen for a double) without trailing zeros: "0.5", "1234567", "1E-05",
// "1.234568E+07".
std::string number_text(float in_number);
std::string number_text(double in_number);
// A fixed number of decimals, rounding the displayed value half up: 2.675 gives "2.68".
std::string decimal_text(float in_number, int in_decimals);
std::string decimal_text(float in_number, int in_least_decimals, int in_most_decimals);
// Pads with leading zeros: "007".
std::string padded_text(int64_t in_number, int in_digits);
// Inserts a thousands separator: "1,234,567".
std::string grouped_text(std::string_view in_digits, std::string_view in_mark);

// Accepts surrounding white space and a sign. A float may have an exponent and thousands separators, or be
// "NaN" or "Infinity". Returns false, leaving the value unchanged, for anything else and on overflow.
bool read_number(std::string_view in_text, int32_t& inout_number);
bool read_number(std::string_view in_text, int64_t& inout_number);
bool read_number(std::string_view in_text, float& inout_number);
bool read_number(std::string_view in_text, double& inout_number);

// Rounds half to even. The float overload computes in single precision throughout.
float rounded_even(float in_number, int in_decimals = 0);
double rounded_even(double in_number, int in_decimals = 0);
// Rounds half away from zero.
double rounded_away(double in_number, int in_decimals = 0);
