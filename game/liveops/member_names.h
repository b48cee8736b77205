#pragma once
#include <span>
#include <string_view>

// The position of a table text among upper-case enumerator names, ignoring letter case and surrounding
// blanks; -1 if it is none of them.
int find_member_name(std::span<const std::string_view> in_names, std::string_view in_text);
