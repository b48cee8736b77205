#pragma once
#include <string>
#include <string_view>

// All strings are UTF-8 and are processed by code point. The game's length limits count UTF-16 units, in
// which an emoji counts twice.

constexpr char32_t UNREADABLE = 0xFFFD;  // replaces each invalid byte

// Removes and returns the first code point of a non-empty text.
char32_t take_code_point(std::string_view& inout_text);
void append_code_point(std::string& inout_text, char32_t in_code);

std::u32string code_points(std::string_view in_text);
std::string utf8_of(std::u32string_view in_codes);

bool is_utf8(std::string_view in_text);

int utf16_length(std::string_view in_text);
// The byte offset after that many UTF-16 units, never inside a code point; at most the text's size.
size_t utf16_position(std::string_view in_text, int in_units);
