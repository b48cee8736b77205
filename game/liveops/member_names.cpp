/*
 * Trims and upper-cases only the text, not the names, so a name containing lower-case letters
 * would never match.
 */
#include "game/liveops/member_names.h"

#include <algorithm>
#include <string>

#include "engine/base/letters.h"
#include "engine/base/texts.h"

int find_member_name(std::span<const std::string_view> in_names, std::string_view in_text) {
    const auto found = std::ranges::find(in_names, upper_case(trimmed(in_text)));
    return found == in_names.end() ? -1 : static_cast<int>(found - in_names.begin());
}
