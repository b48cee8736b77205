/*
 * Turns the words in table cells into ids and enumeration values. The three converters go through
 * find_word and cast the position it returns straight to the enumerator, so the order of each word
 * list is tied to the numeric values in unit_enum, and an unknown word arrives there as -1.
 */
#include "game/roster/monsters/tables/table_words.h"

#include <algorithm>
#include <cctype>

#include "engine/base/archive.h"
#include "engine/base/texts.h"

namespace ns_unit::monster::table_words {

std::string normalize_id(std::string_view in_text) {
    const std::string_view id = trimmed(in_text);
    return std::string(id == "-" ? "" : id);
}

int find_word(std::string_view in_text, std::initializer_list<std::string_view> in_words) {
    // The unsigned char parameter keeps std::toupper defined for bytes above 127, which a signed
    // char would pass as negative numbers.
    auto upper = [](unsigned char in_letter) { return std::toupper(in_letter); };
    for (int position = 0; std::string_view word : in_words) {
        if (std::ranges::equal(trimmed(in_text), word, {}, upper, upper)) return position;
        ++position;
    }
    return -1;
}

unit_enum::attack_range_type convert_attack_range_type(std::string_view in_text) {
    const int position = find_word(in_text, {"MELEE", "RANGED", "RANGE"});
    // "RANGED" and "RANGE" sit at 1 and 2 and both give RANGE; "melee" gives 0 and an unknown word
    // -1, which are cast as they are.
    return position > 0 ? unit_enum::attack_range_type::RANGE
                        : static_cast<unit_enum::attack_range_type>(position);
}

unit_enum::target_range convert_target_range(std::string_view in_text) {
    return static_cast<unit_enum::target_range>(find_word(in_text, {"FRONT", "BACK", "ALL"}));
}

unit_enum::target_type convert_target_type(std::string_view in_text) {
    return static_cast<unit_enum::target_type>(find_word(in_text, {"RANDOM", "LOWEST_HP", "ALL"}));
}

void designer_note(archive& a, std::string_view in_key) {
    std::string unused;
    a(in_key, unused);
}

}  // namespace ns_unit::monster::table_words
