/*
 * Fills placeholders by consuming the pattern from the left: the text before a brace is copied,
 * the argument appends itself, and the search goes on behind it.
 */
#include "engine/base/format_text.h"

#include <charconv>

#include "engine/base/numbers.h"

void format_arg::append_to(std::string& inout_text) const {
    switch (kind_) {
        case kind::TEXT: inout_text += text_; return;
        case kind::INTEGER: inout_text += std::to_string(integer_); return;
        // Narrowed back for seven digits: as a double, 0.1f would read 0.100000001490116.
        case kind::FLOAT: inout_text += number_text(static_cast<float>(real_)); return;
        case kind::DOUBLE: inout_text += number_text(real_); return;
    }
}

std::string format_list(std::string_view in_pattern, std::initializer_list<format_arg> in_values) {
    std::string filled;
    // A short pattern usually gives a text that fits into the string itself, without an allocation.
    if (in_pattern.size() > filled.capacity()) filled.reserve(in_pattern.size() + 16 * in_values.size());
    size_t next = 0;
    while (true) {
        size_t open = in_pattern.find('{');
        size_t close = open == std::string_view::npos ? open : in_pattern.find('}', open);
        if (close == std::string_view::npos) {
            filled += in_pattern;
            return filled;
        }

        std::string_view place = in_pattern.substr(open + 1, close - open - 1);
        size_t index = next;
        auto read = std::from_chars(place.data(), place.data() + place.size(), index);
        // An empty place keeps index at next; a number must fill the whole place, so {1x} stays
        // text.
        bool is_place = place.empty() || (read.ec == std::errc{} && read.ptr == place.data() + place.size());
        if (is_place && index < in_values.size()) {
            filled += in_pattern.substr(0, open);
            in_values.begin()[index].append_to(filled);
            // Numbered places don't advance next: "{1} {}" with a and b gives "b a".
            if (place.empty()) ++next;
        } else {
            // Only the brace is consumed, so "{{0}" still fills the inner {0}.
            close = open;  // a literal brace
            filled += in_pattern.substr(0, open + 1);
        }
        in_pattern.remove_prefix(close + 1);
    }
}
