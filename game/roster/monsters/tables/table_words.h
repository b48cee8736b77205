#pragma once
#include <initializer_list>
#include <string>
#include <string_view>

#include "game/battle/units/unit_enum.h"

class archive;

// The monster tables write enumerations as words, and "-" for nothing.
namespace ns_unit::monster::table_words {

std::string normalize_id(std::string_view in_text);  // trimmed; empty for "-"
// The word's position in the list, ignoring case and surrounding blanks; -1 for any other text.
int find_word(std::string_view in_text, std::initializer_list<std::string_view> in_words);

unit_enum::attack_range_type convert_attack_range_type(std::string_view in_text);
unit_enum::target_range convert_target_range(std::string_view in_text);
unit_enum::target_type convert_target_type(std::string_view in_text);

void designer_note(archive& a, std::string_view in_key);  // a text column that the game doesn't read

}  // namespace ns_unit::monster::table_words
