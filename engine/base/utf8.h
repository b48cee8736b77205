#pragma once
#include <string>
#include <string_view>

// Every text is UTF-8. What counts or changes letters does so by code points; lengths that rules of the game
// name are in 16-bit units, where a letter beyond the basic plane (an emoji) counts twice.

constexpr char32_t UNREADABLE = 0xFFFD;  // stands for each byte that is no UTF-8

// Takes the first code point off a text that isn't empty.
char32_t take_code_point(std::string_view& inout_text);
void append_code_point(std::string& inout_text, char32_t in_code);

std::u32string code_points(std::string_view in_text);
std::string utf8_of(std::u32string_view in_codes);

bool is_utf8(std::string_view in_text);
std::string clean_utf8(std::string_view in_text);  // with UNREADABLE for what isn't

int utf16_length(std::string_view in_text);
// The byte where so many 16-bit units have passed, never inside a letter; the text's size when it is shorter.
size_t utf16_position(std::string_view in_text, int in_units);
