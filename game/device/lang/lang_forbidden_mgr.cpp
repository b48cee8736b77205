/*
 * Searches texts for forbidden words. build_index() groups the loaded words by first letter;
 * find_all() walks a text in capitals, tries the words filed under each letter and lets
 * is_pos_proper() judge what surrounds a match. find_str() stops at the first match, while
 * check_str() goes on and masks them all. Positions and lengths count code points, not bytes.
 */
#include "game/device/lang/lang_forbidden_mgr.h"

#include "engine/base/letters.h"
#include "engine/base/utf8.h"

CREATE_MANAGER(ns_lang_forbidden::lang_forbidden_mgr)

namespace ns_lang_forbidden {

bool lang_forbidden_mgr::build_index() {
    index_.clear();
    auto& table = local_data::instance();
    for (int key : table.index_list()) {
        auto* row = table.get_data_using_list_index(key);
        std::u32string letters = code_points(row->str);
        // front() needs at least one letter; local_data::make_data() has dropped the empty words.
        index_[letters.front()].push_back({letters, static_cast<lang_forbidden_enum::type>(row->type)});
    }
    return !index_.empty();
}

bool lang_forbidden_mgr::is_pos_proper(std::u32string_view in_text, size_t in_pos, const word& in_word,
                                       bool in_use_boundary) {
    using type = lang_forbidden_enum::type;
    size_t length = in_word.letters.size(), end = in_pos + length;
    bool is_left_open = in_pos == 0 || is_white_space(in_text[in_pos - 1]);
    bool is_right_open = end == in_text.size() || is_white_space(in_text[end]);
    // A word on its own matches whatever its type. Otherwise the type decides: with LEFT_CHECK,
    // "AB" matches in "XAB" but not in "ABX".
    if (is_left_open && is_right_open) return true;
    switch (in_word.type) {
        case type::LEFT_CHECK: return is_right_open;
        case type::RIGHT_CHECK: return is_left_open;
        case type::ALL_CHECK: return !is_left_open && !is_right_open;
        case type::EXACT: {
            if (!in_use_boundary) return true;
            // A word repeated in a row still matches.
            size_t start = in_pos;
            // For "AB" at position 2 of "ABABAB", start moves from 2 to 0 and end from 4 to 6, so
            // the whole run stands alone and matches. In "ABABX" the X after the run prevents it.
            // At the end of the text substr() is empty, which stops the second loop.
            while (start >= length && in_text.substr(start - length, length) == in_word.letters)
                start -= length;
            while (in_text.substr(end, length) == in_word.letters) end += length;
            return !(start > 0 && is_letter(in_text[start - 1])) &&
                   !(end < in_text.size() && is_letter(in_text[end]));
        }
        // Covers NORMAL and also a number in the table that has no enumerator.
        default: return true;
    }
}

// Visits each match from left to right, until the callback asks to stop.
template <class Found>
void lang_forbidden_mgr::find_all(std::u32string_view in_text, bool in_use_boundary, Found in_found) const {
    // Advances by one letter even after a match, so overlapping matches are visited too.
    for (size_t i = 0; i < in_text.size(); ++i) {
        auto words = index_.find(in_text[i]);
        if (words == index_.end()) continue;
        for (auto& each : words->second) {
            if (in_text.substr(i).starts_with(each.letters) &&
                is_pos_proper(in_text, i, each, in_use_boundary) && in_found(i, each.letters))
                return;
        }
    }
}

std::string lang_forbidden_mgr::find_str(std::string_view in_text) const {
    std::string found;
    find_all(code_points(upper_case(in_text)), false, [&](size_t, const std::u32string& in_word) {
        found = utf8_of(in_word);
        return true;
    });
    return found;
}

std::string lang_forbidden_mgr::check_str(std::string_view in_text) const {
    std::u32string text = code_points(in_text);
    bool is_changed = false;
    // The search runs on the capitals and the masking on the original text, so upper_case() has to
    // keep the number of code points for in_pos to fit both.
    find_all(code_points(upper_case(in_text)), true, [&](size_t in_pos, const std::u32string& in_word) {
        text.replace(in_pos, in_word.size(), in_word.size(), U'*');
        is_changed = true;
        return false;
    });
    // Without a match the text is returned as it came, not converted back from code points.
    return is_changed ? utf8_of(text) : std::string(in_text);
}

}  // namespace ns_lang_forbidden
