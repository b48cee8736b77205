#pragma once
#include <string>
#include <string_view>
#include <vector>

// String splitting, joining and trimming.

// Keeps empty parts.
std::vector<std::string> split(std::string_view in_text, std::string_view in_mark);
// Removes and returns the part before the mark, and removes the mark, too; without one it takes all.
std::string_view take_until(std::string_view& inout_text, char in_mark);
std::string joined(const std::vector<std::string>& in_parts, std::string_view in_mark);
std::string replaced(std::string_view in_text, std::string_view in_what, std::string_view in_with);
std::string_view trimmed(std::string_view in_text);  // without leading and trailing white space
