#pragma once
#include <string>
#include <string_view>

// Markup and bracket helpers. Labels support <color>, <size> and <b>; escape player input with label::plain
// first.

std::string str_color(std::string_view in_text, std::string_view in_color);  // "#FFF999"
std::string str_emphasis(std::string_view in_text);                          // in the highlight colour
std::string str_emphasis(int in_value);
std::string str_alert(std::string_view in_text);  // in red, for warnings and shortages
std::string str_size(std::string_view in_text, int in_size);
std::string str_bold(std::string_view in_text);

std::string str_label(std::string_view in_label, std::string_view in_value);  // "Name: Tavi"

std::string str_apostrophe(std::string_view in_text);    // 'text', in the quotes of the player's language
std::string str_line(std::string_view in_text);          // - text
std::string str_bracket(std::string_view in_text);       // (text)
std::string str_bracket_hard(std::string_view in_text);  // <text>
std::string str_bracket_line(std::string_view in_text);  // - text -
