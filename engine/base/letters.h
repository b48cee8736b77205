#pragma once
#include <string>
#include <string_view>

// What a letter is, in any script, the same in every country.

bool is_letter(char32_t in_code);
bool is_number(char32_t in_code);       // of any kind: digits, fractions, Roman ones
bool is_white_space(char32_t in_code);  // with the one that has no width

// Each letter gives one letter, so that places in the text stay what they are: "ß" has no capital here.
char32_t upper_case(char32_t in_code);
std::string upper_case(std::string_view in_text);
