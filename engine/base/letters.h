#pragma once
#include <string>
#include <string_view>

// Unicode character classes, independent of the locale.

bool is_letter(char32_t in_code);
bool is_number(char32_t in_code);       // digits, fractions and Roman numerals
bool is_white_space(char32_t in_code);  // including the zero-width space

// Maps one code point to one, so that positions are preserved: "ß" stays as it is.
char32_t upper_case(char32_t in_code);
std::string upper_case(std::string_view in_text);
