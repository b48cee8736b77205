/*
 * Cuts, joins and trims strings. Replacing is splitting at one text and joining with the other, so
 * an empty search text changes nothing.
 */
#include "engine/base/texts.h"

#include <algorithm>

#include "engine/base/letters.h"
#include "engine/base/utf8.h"

std::vector<std::string> split(std::string_view in_text, std::string_view in_mark) {
    std::vector<std::string> parts;
    size_t end = 0;
    // An empty mark would match at 0 forever, so it yields the whole text as one part. "a,,b"
    // split at a comma gives "a", "" and "b".
    while (!in_mark.empty() && (end = in_text.find(in_mark)) != std::string_view::npos) {
        parts.emplace_back(in_text.substr(0, end));
        in_text.remove_prefix(end + in_mark.size());
    }
    parts.emplace_back(in_text);
    return parts;
}

std::string_view take_until(std::string_view& inout_text, char in_mark) {
    const std::string_view taken = inout_text.substr(0, inout_text.find(in_mark));
    // Without a mark, the minimum stops the extra 1 from reaching past the end.
    inout_text.remove_prefix(std::min(taken.size() + 1, inout_text.size()));
    return taken;
}

std::string joined(const std::vector<std::string>& in_parts, std::string_view in_mark) {
    std::string text;
    for (auto& each : in_parts) {
        // Compares addresses, so a later part equal to the first still gets its mark.
        if (&each != &in_parts.front()) text += in_mark;
        text += each;
    }
    return text;
}

std::string replaced(std::string_view in_text, std::string_view in_what, std::string_view in_with) {
    return joined(split(in_text, in_what), in_with);
}

std::string_view trimmed(std::string_view in_text) {
    for (std::string_view rest = in_text; !rest.empty() && is_white_space(take_code_point(rest));)
        in_text = rest;
    while (!in_text.empty()) {
        // Steps back over continuation bytes to where the last letter begins.
        size_t start = in_text.size() - 1;
        while (start > 0 && (in_text[start] & 0xC0) == 0x80) --start;
        std::string_view letter = in_text.substr(start);
        if (!is_white_space(take_code_point(letter))) break;
        in_text.remove_suffix(in_text.size() - start);
    }
    return in_text;
}
