#pragma once
#include <cstdint>
#include <string>
#include <string_view>

// Numbers to texts and back, the same in every country: a point before the decimals, nothing between the
// groups. What a language wants otherwise is put in afterwards.

// Seven significant digits, fifteen for a double, no zeros at the end: "0.5", "1234567", "1E-05",
// "1.234568E+07".
std::string number_text(float in_number);
std::string number_text(double in_number);
// So many decimals; a half of what is read as the last one goes up: 2.675 is "2.68" with two.
std::string decimal_text(float in_number, int in_decimals);
std::string decimal_text(float in_number, int in_least_decimals, int in_most_decimals);
// Zeros in front up to that many digits: "007".
std::string padded_text(int64_t in_number, int in_digits);
// A mark between the groups of three: "1,234,567".
std::string grouped_text(std::string_view in_digits, std::string_view in_mark);

// White space around the number and a sign are fine; reals may have an exponent, and commas among their whole
// digits, which say nothing. False for anything else and for what the type can't hold, and the value stays.
bool read_number(std::string_view in_text, int32_t& inout_number);
bool read_number(std::string_view in_text, int64_t& inout_number);
bool read_number(std::string_view in_text, float& inout_number);
bool read_number(std::string_view in_text, double& inout_number);

// To the nearest, an exact half to the even neighbour. The float form keeps to single precision all along.
float rounded_even(float in_number, int in_decimals = 0);
double rounded_even(double in_number, int in_decimals = 0);
// An exact half away from zero.
double rounded_away(double in_number, int in_decimals = 0);
